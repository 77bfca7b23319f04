using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A gem, which any clear beside it and any hit collects. What was on the cell before comes back then.</summary>
sealed class GemCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Gem)
    {
        Icon = new(() => GemHex.Icon),
        HammerHeight = 1,
        // The first clear takes the one in the middle, the second the other.
        Demonstration =
        [
            new() { State = CellState.Gem, Cost = 1 },
            new()
            {
                Row = -1,
                Col = 1,
                State = CellState.Gem,
                Cost = 1,
            },
        ],
    };

    readonly GemHex _gem;

    public GemCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        _gem = Show(setup.View as GemHex ?? new());
        if (setup.View is not null)
            Queue(_gem.Arrive());
    }

    public override void NeighbourCellMerged(Cell cell, HexType type, int count) => Collect();

    public override void PowerUpUsed() => Collect();

    void Collect()
    {
        if (Cost <= 0)
            return;
        Cost = 0;
        Earn();
        _gem.Leap(stone => FlyToGoal(stone));
        Cell.ChangeCellDataToNextState();
        Cell.StateReAssign();
        Cell.SetCellMeshState(isShown: true, animate: true, isNormalUnlock: false, isLocked: false);
        ReValidateSorting();
    }
}
