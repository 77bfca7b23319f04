using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// A glass box over a stack. It opens when the level's total of cleared tiles reaches its cost; the number on its lock is how many are left.
/// </summary>
sealed class LockHighRiseCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.LockHighRise)
    {
        Demonstration =
        [
            new()
            {
                State = CellState.LockHighRise,
                Cost = 20,
                Types = [HexType.Yellow, HexType.Yellow, HexType.Yellow, HexType.Yellow],
            },
        ],
    };

    readonly LockHighRiseHex _box;
    bool _isOpening;

    public LockHighRiseCellState(CellStateSetup setup)
        : base(setup) => _box = Show(new LockHighRiseHex(Cell.Blocks.Count, Cell.TopType, Left));

    int Left => Math.Max(0, Cost - GoalTracker.TotalHexMerged);

    public override void PostInit() => OpenWhenDue();

    public override void RotationBasedOnBoard() => _box.Rotate();

    public override void AnyCellMerged(Cell? cell, HexType type, int count)
    {
        if (!_isOpening)
            _box.CountDown(Left);
        OpenWhenDue();
    }

    void OpenWhenDue()
    {
        if (_isOpening || Left > 0)
            return;
        _isOpening = true;
        Queue(Steps());
    }

    IEnumerator<Wait> Steps()
    {
        yield return Wait.For(_box.Open());
        Cell.SetState(CellState.Open);
        Sounds.PlayTileUnlockSound();
        ReValidateSorting();
    }
}
