/*
 * Pairs each tip with a picture, either an icon or a small scene built from strings of digits.
 * Board and Tray place the stacks, and both let Stack turn each string into tiles. The list is
 * built with the object, and the icons take their colours from the palette of that moment.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>What the player may learn while the game loads.</summary>
public sealed class ToolTipsData
{
    public IReadOnlyList<ToolTips> ToolTipsList { get; init; } =
    [
        new("Neighbours of one colour flow together.", Board("000", "0")),
        new("Ten of one colour on top, and they clear.", Board("1111111111")),
        new("Look at all three stacks before you place the first.", Tray("022", "33", "551")),
        new("The middle has six neighbours. Keep it free!", Board("", "22", "00", "33", "11", "44", "55")),
        new("Peek below the top colour: it comes up next.", Board("4433311")),
        new("New stacks come once the tray is empty.", Tray("11", "44", "33")),
        new("Short of room? Bring one colour together first.", Board("2", "22", "0", "33", "222", "44", "2")),
        new("A stack may grow beyond ten. Every tile counts.", Board("3333333333333")),
        new("Two stacks in the wrong place? Swap them.", new RoundIcon(new("swap"), Palette.Current.Green)),
        new("One stack too many? The hammer clears it.", new RoundIcon(new("hammer"), Palette.Current.Red)),
        new("Every level you win helps to build your world.", new RoundIcon(new("home"), Palette.Current.Yellow)),
        new("Nothing fits? Shuffle brings easier stacks.", new RoundIcon(new("shuffle"), Palette.Current.Blue)),
    ];

    // The first stack is in the middle, the others go round it; cells come as far as stacks do.
    static Portrait Board(params string[] stacks)
    {
        var board = new Node();
        for (int i = 0; i < stacks.Length; i++)
        {
            // The neighbours stand 60 degrees apart, beginning at 30: i = 1 gives 30, i = 2 gives
            // 90, i = 6 gives 330. An eighth string would come to 390 and land on the second, so
            // seven is the most.
            var (sin, cos) = MathF.SinCos(MathF.PI / 3 * (i - 0.5f));
            var place = i == 0 ? Vector3.Zero : 2 * HexFlatTop.Z_DELTA * new Vector3(cos, 0, sin);
            // An empty string still gets its cell, which is how a tip shows a free middle.
            board.Add(Pieces.EmptyCell(place));
            board.Add(Stack(stacks[i])).Position = place;
        }
        return new(board);
    }

    static Portrait Tray(params string[] stacks)
    {
        var tray = new Node();
        // Stacks stand one unit apart along X; the second alone is moved along Z, out of the row.
        for (int i = 0; i < stacks.Length; i++)
            tray.Add(Stack(stacks[i])).Position = new(i, 0, i == 1 ? -1.9f : 0);
        return new(tray);
    }

    static Node Stack(string colors)
    {
        var stack = new Node();
        // One character is one tile, and its digit the colour number: "022" gives colour 0 at
        // index 0, then 2 at 1 and 2. Numbers above 9 cannot be written so.
        for (int i = 0; i < colors.Length; i++)
            stack.Add(Pieces.TileAt(i, colors[i] - '0'));
        return stack;
    }
}
