/*
 * Leads a ClamHex through its round: it opens on a pearl in the colour kept in Cell.ParamOne,
 * gives it for a matching clear or a hit, shuts, and opens on a new colour until the goal is
 * completed. GivePearl counts at once, while the animation follows in the queue.
 */
using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>A clam with a pearl, which it gives for a clear in the pearl's colour beside it, or for a hit. The cell's own number is that colour.</summary>
sealed class ClamCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Pearl)
    {
        Icon = new(() => ClamHex.Icon),
        HammerHeight = 2,
        Demonstration = [new() { State = CellState.Pearl, Probability = 2 }],
    };

    readonly ClamHex _clam;

    public ClamCellState(CellStateSetup setup)
        : base(setup)
    {
        // Numbers from 0 to 7 are kept; any other, such as -1, is replaced by a random colour.
        if (Cell.ParamOne is < 0 or > 7)
            Cell.ParamOne = RandomColor();
        _clam = Show(new ClamHex());
        if (!IsGoalCompleted)
            Queue(_clam.Open(Cell.ParamOne));
    }

    public override HexType RequiredTypeForAlgo => HexTypes.TypeFromInt(Cell.ParamOne);

    public override void NeighbourCellMerged(Cell cell, HexType type, int count)
    {
        if (type == RequiredTypeForAlgo)
            GivePearl();
    }

    public override void PowerUpUsed() => GivePearl();

    public override void GoalCompleted() => Queue(_clam.Close());

    void GivePearl()
    {
        if (IsGoalCompleted)
            return;
        Earn();
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        yield return Wait.For(_clam.ThrowPearl());
        FlyToGoal(_clam.TakePearl());
        yield return Wait.For(_clam.Close());
        // Asked again because the goal may have been completed during the waits; then the clam
        // stays shut.
        if (IsGoalCompleted)
            yield break;
        Cell.ParamOne = RandomColor();
        yield return Wait.For(_clam.Open(Cell.ParamOne));
    }
}
