using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// A cell that is not there yet. Its cost is one of the level's totals at which a cell comes, its own number the weight with which it is drawn.
/// </summary>
sealed class WaitingBlockCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.WaitingCell)
    {
        MechanicState = CellState.WaitingCellStack,
        Demonstration = WaitingTileCellState.Settings.Demonstration,
    };

    public WaitingBlockCellState(CellStateSetup setup)
        : base(setup)
    {
        Cost = Math.Max(1, Cost);
        Cell.SetCellMeshState(isShown: false, animate: false, isNormalUnlock: false, isLocked: true);
    }
}
