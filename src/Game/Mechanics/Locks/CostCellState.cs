using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A locked cell that opens when enough tiles have been cleared anywhere. Its cost, and its number, is how many are left.
/// </summary>
sealed class CostCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Cost)
    {
        Demonstration = [new() { State = CellState.Cost, Cost = 20 }],
    };

    readonly LockAnimator _lock;

    public CostCellState(CellStateSetup setup)
        : base(setup)
    {
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _lock = Show(new LockAnimator(Cost) { Position = new(0, (2 + Cell.Blocks.Count) * Block.YDelta, 0) });
    }

    public override void RotationBasedOnBoard() => _lock.Rotate();

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        Cost = Math.Max(0, Cost - count);
        _lock.CountDown(Cost);
        if (Cost == 0)
            Open();
    }

    void Open()
    {
        _lock.PlayUnlockAnimation();
        _lock.After(0.8f, Sounds.PlayTileUnlockSound);
        Cell.SetState(CellState.Open);
        GoalTracker.CellStateChanged(CellState.Cost);
    }
}
