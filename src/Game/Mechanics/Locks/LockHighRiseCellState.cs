using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A glass box over a stack. It opens when the level's total of cleared tiles reaches the number on its lock.</summary>
sealed class LockHighRiseCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.LockHighRise) { IsGlobalLockedState = true };

    readonly LockHighRiseHex _box;
    bool _isOpening;

    public LockHighRiseCellState(CellStateSetup setup)
        : base(setup)
    {
        _box = Cell.GetTransform().Add(new LockHighRiseHex(Cell.GetBlocks().Count, Cost));
        if (!setup.IsTutorial)
            Board.Cell.Merged += OnCellMerge;
    }

    public override bool InTransitionState => _isOpening && CurrentState == CellState.LockHighRise;

    public override void PostInit(ISorting? sorting, IGoalView? goalView)
    {
        base.PostInit(sorting, goalView);
        OpenWhenDue();
    }

    public override void RotationBasedOnBoard() => _box.Rotate();

    public override void FtueUse(Cell current, Cell other) => _box.Open(() => { });

    public override void OnDestroy()
    {
        Board.Cell.Merged -= OnCellMerge;
        _box.Destroy();
    }

    void OnCellMerge(ICellStateContext? cell, HexType type, int count) => OpenWhenDue();

    void OpenWhenDue()
    {
        if (_isOpening || GoalTracker.TotalHexMerged < Cost)
            return;
        _isOpening = true;
        Board.Cell.Merged -= OnCellMerge;
        _box.Open(() =>
        {
            Cell.ChangeState(CellState.Open);
            Sounds.PlayTileUnlockSound();
            ReValidateSorting();
        });
    }
}
