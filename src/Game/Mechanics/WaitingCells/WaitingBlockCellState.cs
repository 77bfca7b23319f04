using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>A cell that is not there yet. Its cost is a total of cleared tiles at which one of them comes, its own number how likely that is it.</summary>
sealed class WaitingBlockCellState : ACellState
{
    public static readonly CellStateProperties Settings = new(CellState.WaitingCell)
    {
        MechanicState = CellState.WaitingCellStack,
        MostNumber = 1000,
        Demonstration = WaitingTileCellState.Settings.Demonstration,
    };

    public WaitingBlockCellState(CellStateSetup setup)
        : base(setup) => Cell.SetCellMeshState(isShown: false, animate: false, isNormalUnlock: false, isLocked: true);

    public override void PostInit()
    {
        foreach (var cell in Grid.Cells.Values)
            (cell.ACellStateObject as WaitingTileCellState)?.TakeNewcomer();
    }
}
