using TessaSort.Board;

namespace TessaSort.DevTools;

static class LevelCells
{
    public static IEnumerable<CellData> NeighboursOf(this List<CellData> cells, CellData cell) =>
        CellUtilities.GetCellNeighborsFromIndex(cell.Index).Select(cells.At).OfType<CellData>();

    public static CellData? At(this List<CellData> cells, (int Row, int Col) index) => cells.Find(cell => cell.Index == index);

    /// <summary>Stacks can be cleared beside the cell, one day at least.</summary>
    public static bool IsServed(this List<CellData> cells, CellData cell) => cells.NeighboursOf(cell).Any(CellUtilities.CanBecomeFree);
}
