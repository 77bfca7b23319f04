namespace TessaSort.Board;

/// <summary>
/// The older way to choose a move: every stack proposes one, and chance decides between equals. It also steps in when the search finds
/// nothing.
/// </summary>
public sealed class TessaSortAlgoLegacy(GridSystem grid, Random random)
{
    /// <summary>A stack that fits a hole goes before everything else.</summary>
    const int IntoHole = 99;

    /// <summary>Each neighbour that waits for the colour below the moving one.</summary>
    const int Uncovers = 5;

    /// <summary>A whole stack that would make room on a nearly full board.</summary>
    const int MakesRoom = 3;

    public (Cell Source, Cell Destination)? Sort()
    {
        var moves = grid
            .Cells.Values.Where(cell => IsOpen(cell) && cell.Blocks.Count > 0 && cell.TopType != HexType.Car)
            .Select(GetSortDataForCell)
            .OfType<SortData>()
            .ToList();
        if (moves.Exists(move => move.IsSingle))
        {
            moves.RemoveAll(move => !move.IsSingle);
            int highest = moves.Max(move => move.Priority);
            moves.RemoveAll(move => move.Priority < highest);
        }
        if (moves.Count == 0)
            return null;
        var chosen = moves[random.Next(moves.Count)];
        return (chosen.Source, chosen.Destination);
    }

    SortData? GetSortDataForCell(Cell cell)
    {
        var hole = cell
            .Neighbours.Where(other => other.State == CellState.Hole && other.RequiredType == cell.TopType)
            .MinBy(other => other.Cost);
        if (hole is not null)
            return new(IntoHole, cell, hole, IsSingle: true);
        var same = GetNeighoursWithType(cell, cell.TopType);
        if (same.Count == 0)
            return null;
        bool isSingle = same.Count == 1;
        int priority = -1;
        if (isSingle && cell.DistributionCount > 1)
            priority = Uncovers * GetNeighoursWithType(cell, cell.SecondType).Count(other => other != same[0]);
        else if (isSingle && grid.EmptyCellCount < 3)
            priority = MakesRoom;
        return new(priority, cell, same[random.Next(same.Count)], isSingle);
    }

    static List<Cell> GetNeighoursWithType(Cell cell, HexType type) =>
        [.. cell.Neighbours.Where(other => IsOpen(other) && other.TopType == type)];

    static bool IsOpen(Cell cell) => cell is { State: CellState.Open, IsTemporaryLocked: false };

    readonly record struct SortData(int Priority, Cell Source, Cell Destination, bool IsSingle);
}
