using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A cup of popcorn, which any clear beside it and any hit collects. What was on the cell before comes back then.</summary>
sealed class PopcornCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Popcorn)
    {
        Icon = new(() => PopcornHex.Icon),
        HammerHeight = 0.5f,
        MechanicState = CellState.PopcornMaker,
        Demonstration = [new() { State = CellState.Popcorn, Cost = 1 }],
    };

    readonly PopcornHex _cup;

    public PopcornCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _cup = Show(setup.View as PopcornHex ?? new());
        if (setup.View is not null)
            Queue(_cup.Arrive());
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Collect();

    public override void PowerUpUsed() => Collect();

    void Collect()
    {
        if (Cost <= 0)
            return;
        Cost = 0;
        Earn();
        _cup.Leap(cup => FlyToGoal(cup));
        Cell.LockCellForSeconds(0.4f);
        Cell.ChangeCellDataToNextState();
        Cell.StateReAssign();
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        ReValidateSorting();
    }
}
