using System.Numerics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Level;

namespace TessaSort.Shots;

/// <summary>
/// A special cell in fifteen moments side by side: at rest, with a stack held beside it, and then while three stacks are cleared beside it.
/// Each moment is a small board of its own that began earlier or later.
/// </summary>
sealed class CellPage : Node
{
    /// <summary>When its picture is to be taken.</summary>
    public const float Second = 11;

    const int Columns = 3;

    // Seconds between two clears.
    const float Round = 3;

    // Seconds after the first clear, which the first two do not see.
    static readonly float[] Moments = [0, 0, 0.1f, 0.25f, 0.4f, 0.55f, 0.7f, 0.85f, 1, 1.2f, 1.5f, 2, 3.3f, 6.4f, 8];

    readonly BoardContent _board;

    public CellPage(Device device, CellState state)
    {
        var app = new AppContent(device);
        _board = new LevelContent(device, new(device, app), new(device, app), new()).Board;
        Add(new Ground());
        var camera = Add(new Camera { Position = new(0, 26.33f, -12.28f), Angles = new(65, 0, 0) });
        var captions = Add(new Canvas { Order = 1 });
        for (int i = 0; i < Moments.Length; i++)
        {
            var place = new Vector2(i % Columns - 1, 2 - i / Columns);
            var board = Add(new GameplayFtueAnimation(_board) { Position = new(place.X * 5.6f, 0, place.Y * 6.6f) });
            captions.Add(
                new Label
                {
                    Offset = new(place.X * 414, place.Y * 440 - 200),
                    Text = i switch
                    {
                        0 => "Idle",
                        1 => "Notices",
                        _ => $"{Moments[i]:0.0#} s",
                    },
                    Style = new(36, Engine.Pictures.Color.White),
                }
            );
            board.Run(i < 2 ? Rest(board, state, isNoticing: i == 1) : Live(board, state, Moments[i]));
        }
        camera.Size = 5.6f * Columns / 2 * 2208 / 1242;
    }

    static IEnumerator<Wait> Rest(GameplayFtueAnimation board, CellState state, bool isNoticing)
    {
        var cells = board.SetUp(state).Cells;
        yield return Wait.Seconds(Second - 1);
        if (isNoticing)
            cells[(0, -1)].EnableHighlight();
    }

    static IEnumerator<Wait> Live(GameplayFtueAnimation board, CellState state, float moment)
    {
        yield return Wait.Seconds(Second - moment - 2);
        board.SetUp(state);
        yield return Wait.Seconds(2);
        for (int i = 0; i < 3; i++)
        {
            board.Clear();
            yield return Wait.Seconds(Round);
        }
    }
}
