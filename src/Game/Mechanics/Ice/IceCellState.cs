/*
 * Puts the stack of a cell into an IceHex as thick as the cost, then has it melt to the number of
 * layers left whenever LayerTaken runs.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>The whole stack is frozen, in up to three layers of ice.</summary>
sealed class IceCellState : CoverCellState
{
    public static readonly CellStateProperties Settings = new(CellState.Ice)
    {
        Icon = new(() => new Portrait(IceHex.Ice, Color.Rgb(0x9DE4FF))),
        TrailColor = Color.Rgb(0x9DE4FF),
        Demonstration =
        [
            new()
            {
                State = CellState.Ice,
                Cost = 2,
                Types = [HexType.Red, HexType.Red, HexType.Red, HexType.Red],
            },
        ],
    };

    readonly IceHex _ice;

    public IceCellState(CellStateSetup setup)
        : base(setup) => _ice = Show(new IceHex(Cell.Blocks, Cost));

    protected override IEnumerator<Wait> LayerTaken(int left)
    {
        yield return Wait.Seconds(0.3f);
        _ice.Melt(left);
        // One flight to the goal stands for the whole cover, so it waits for the last layer. Top
        // can still be read after Melt, since the ice node outlives its thaw by 1.5 seconds.
        if (left == 0)
            FlyToGoal(_ice.Top);
    }
}
