using TessaSort.Board;

namespace TessaSort.DevTools;

static class LevelCells
{
    public static IEnumerable<CellData> NeighboursOf(this List<CellData> cells, CellData cell) =>
        CellUtilities.GetCellNeighborsFromIndex(cell.Index).Select(cells.At).OfType<CellData>();

    public static CellData? At(this List<CellData> cells, (int Row, int Col) index) => cells.Find(cell => cell.Index == index);

    /// <summary>Stacks can be cleared beside the cell, one day at least.</summary>
    public static bool IsServed(this List<CellData> cells, CellData cell)
    {
        var ways = cells.NeighboursOf(cell).Where(CellUtilities.CanBecomeFree).ToList();
        // Covers that have nothing but covers around them stay closed.
        for (int i = 0; i < ways.Count; i++)
        {
            if (OpensByItself(ways[i].State))
                return true;
            ways.AddRange(cells.NeighboursOf(ways[i]).Where(CellUtilities.CanBecomeFree).Except(ways).ToList());
        }
        return false;
    }

    // It is open, or opens when enough tiles have been cleared anywhere.
    static bool OpensByItself(CellState state) =>
        state
            is CellState.Open
                or CellState.Grass
                or CellState.Cost
                or CellState.LockHighRise
                or CellState.Curtain
                or CellState.WaitingCell
                or CellState.PopcornMaker
                or CellState.TeslaBulb
                or CellState.Candy;
}
