/*
 * Builds the picture of toppled stacks that GameResetView and LevelFailView show. The heap does
 * not depend on the board, so one portrait serves every call of Show, and only the tag on top is
 * made from the given board.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>Stacks that have fallen over: the picture of every loss.</summary>
static class LostBoard
{
    /// <summary>
    /// Made once, when the class is first used, and shared from then on.
    /// </summary>
    static readonly Picture Heap = new Portrait(MakeHeap(), 44);

    /// <summary>As wide as a popup's picture.</summary>
    public static Showcase Show(BoardContent board) =>
        new(Niche.Evening(500), foot: 760)
        {
            Children =
            [
                new Widget
                {
                    Size = new(760),
                    Offset = new(0, -6),
                    Picture = Heap,
                },
                new HardLevelTag(board) { Anchor = Anchor.Top, Offset = new(0, 22) },
            ],
        };

    /// <summary>
    /// Three cells stand side by side at -1, 0 and 1 times X_DELTA, the middle one shifted by
    /// Z_DELTA, each with a stack. Five loose tiles are then laid around them by hand.
    /// </summary>
    static Node MakeHeap()
    {
        var heap = new Node();
        string[] colors = ["22", "4", "55"];
        for (int i = 0; i < colors.Length; i++)
            heap.Add(Pieces.EmptyCell(new(HexFlatTop.X_DELTA * (i - 1), 0, i == 1 ? HexFlatTop.Z_DELTA : 0))).Add(Pieces.Stack(colors[i]));
        // What lay on top lies about.
        Lay(0, (-0.2f, 0.3f, -1.7f), (0, 20, 0));
        Lay(0, (0.5f, 0.62f, -1.5f), (14, 50, -16));
        Lay(3, (-1.5f, 0.5f, -1.9f), (-24, 10, 18));
        Lay(3, (1.9f, 0.4f, -1.6f), (30, -20, 12));
        Lay(1, (2.9f, 0.2f, -0.9f), (0, 12, -34));
        return heap;

        // The place is relative to the middle of the heap, and the turn is in degrees.
        void Lay(int color, (float X, float Y, float Z) place, (float X, float Y, float Z) turn) =>
            heap.Add(
                new Model
                {
                    Mesh = Pieces.Tile,
                    Color = BlockColorConfig.GetStyleForIndex(color).Color,
                    Position = new(place.X, place.Y, place.Z),
                    Angles = new(turn.X, turn.Y, turn.Z),
                }
            );
    }
}
