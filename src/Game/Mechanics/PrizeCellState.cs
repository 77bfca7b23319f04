using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A thing that any clear beside it and any hit collects. What was on the cell before comes back then.</summary>
abstract class PrizeCellState<THex> : ACellState
    where THex : PrizeHex, new()
{
    protected PrizeCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        Prize = Show(setup.View as THex ?? new());
        if (setup.View is not null)
            Queue(Prize.Arrive());
    }

    protected THex Prize { get; }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Collect();

    public override void PowerUpUsed() => Collect();

    void Collect()
    {
        if (Cost <= 0)
            return;
        Cost = 0;
        Earn();
        Prize.Leap(prize => FlyToGoal(prize));
        Cell.LockCellForSeconds(0.4f);
        Cell.ChangeCellDataToNextState();
        Cell.StateReAssign();
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        ReValidateSorting();
    }
}
