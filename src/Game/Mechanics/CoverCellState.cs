using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// Something that covers a cell in as many layers as its cost. Each clear beside it and each hit takes one; with the last the cell is open
/// and its goal counts.
/// </summary>
abstract class CoverCellState(CellStateSetup setup) : ACellState(setup)
{
    public sealed override void NeighbourCellMerged(Cell cell, HexType type, int count) => TakeLayer();

    public sealed override void PowerUpUsed() => TakeLayer();

    /// <summary>Shows that a layer has gone, and how many are left.</summary>
    protected abstract void LayerTaken(int left);

    void TakeLayer()
    {
        if (Cost <= 0)
            return;
        Cost--;
        LayerTaken(Cost);
        if (Cost > 0)
            return;
        GoalTracker.CellStateChanged(Setup.State);
        Cell.SetState(CellState.Open);
    }
}
