using TessaSort.Board;
using TessaSort.Engine.Routines;

namespace TessaSort.Mechanics;

/// <summary>
/// Something that covers a cell in as many layers as its cost. Each clear beside it and each hit takes one; with the last the cell is open
/// and its goal counts.
/// </summary>
abstract class CoverCellState : ACellState
{
    readonly ColorSymbol? _sign;

    protected CoverCellState(CellStateSetup setup)
        : base(setup) => _sign = ShowSign(Cell.Blocks.Count);

    public sealed override void NeighbourCellMerged(Cell cell, HexType type, int count) => TakeLayer();

    public sealed override void PowerUpUsed() => TakeLayer();

    /// <summary>Shows that a layer goes, and how many are left; layers go one after the other.</summary>
    protected abstract IEnumerator<Wait> LayerTaken(int left);

    void TakeLayer()
    {
        if (Cost <= 0)
            return;
        Cost--;
        Queue(LayerTaken(Cost));
        if (Cost > 0)
            return;
        _sign?.Destroy();
        GoalTracker.CellStateChanged(Setup.State);
        Cell.SetState(CellState.Open);
    }
}
