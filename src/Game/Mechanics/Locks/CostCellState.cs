using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A locked cell that opens when enough tiles have been cleared anywhere. Its number is the level's total at which that happens.
/// </summary>
sealed class CostCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.Cost) { IsGlobalLockedState = true };

    readonly LockAnimator _lock;
    readonly int _total;

    public CostCellState(CellStateSetup setup)
        : base(setup)
    {
        _total = GoalTracker.TotalHexMerged + Cost;
        Cell.SetCellMeshState(isShown: true, animate: false, isNormalUnlock: false, isLocked: true);
        _lock = Cell.GetTransform()
            .Add(new LockAnimator(_total) { Position = new(0, 2 * Block.YDelta + Cell.GetBlocks().Count * Block.YDelta, 0) });
        if (!setup.IsTutorial)
            Board.Cell.Merged += OnCellMerge;
    }

    public override void RotationBasedOnBoard() => _lock.Rotate();

    public override void FtueUse(Cell current, Cell other) => Open();

    public override void OnDestroy()
    {
        Board.Cell.Merged -= OnCellMerge;
        _lock.Destroy();
    }

    void OnCellMerge(ICellStateContext? cell, HexType type, int count)
    {
        Cost = Math.Max(0, Cost - count);
        if (Cost == 0)
            Open();
    }

    void Open()
    {
        Board.Cell.Merged -= OnCellMerge;
        _lock.PlayUnlockAnimation();
        _lock.After(0.8f, Sounds.PlayTileUnlockSound);
        Cell.ChangeState(CellState.Open);
        GoalTracker.CellStateChanged(CellState.Cost);
    }
}
