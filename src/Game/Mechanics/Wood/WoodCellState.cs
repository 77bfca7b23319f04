/*
 * Covers a cell with boards according to its cost, and lets WoodHex break them as layers are taken
 * away.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>Up to three boards nailed over a cell.</summary>
sealed class WoodCellState : CoverCellState
{
    public static readonly CellStateProperties Settings = new(CellState.Wood)
    {
        Icon = new(() => new Portrait(WoodHex.Cross)),
        TrailColor = Color.Rgb(0xD9A066),
        Demonstration = [new() { State = CellState.Wood, Cost = 2 }],
    };

    readonly WoodHex _wood;

    public WoodCellState(CellStateSetup setup)
        : base(setup) => _wood = Show(new WoodHex(Cost, Cell.Blocks.Count));

    protected override IEnumerator<Wait> LayerTaken(int left)
    {
        _wood.Break(left);
        // Only the last layer flies to the goal, and the boards' node is still there to give its
        // place.
        if (left == 0)
            FlyToGoal(_wood.WorldPosition);
        // As long as the broken halves are in flight.
        yield return Wait.Seconds(0.5f);
    }
}
