namespace TessaSort.Board;

/// <summary>Looks ahead for the best next move of a board.</summary>
public sealed class TessaSortAlgoRecursive
{
    // Kept from one search to the next.
    readonly List<SortingCell> _copies = [];

    /// <summary>Of equal moves those are better that uncover a colour waiting in the tray.</summary>
    public bool IsTrayMatchesEnabled { get; init; } = true;

    /// <summary>How many positions are looked at.</summary>
    public int RecursionCountCap { get; init; } = 1000;

    /// <summary>The move to play now: the top run of the source goes to the destination.</summary>
    public (Cell Source, Cell Destination)? Sort(GridSystem grid, List<HexType> trayTypes)
    {
        var copies = Copy(grid);
        bool isRoomFirst = grid.IsPrioritizeEmptyCellsOverIterations;
        var value = Sort(copies, trayTypes, grid.IsClaustrophobia, isRoomFirst, grid.LastIndexAdded);
        return value.IsValid ? (grid.Cells.GetAt(value.SourceIndex).Value, grid.Cells.GetAt(value.DestinationIndex).Value) : null;
    }

    public SortDataValue Sort(
        List<SortingCell> cells,
        List<HexType> trayTypes,
        bool prioritizeEmpty,
        bool prioritizeEmptyOverIterations,
        (int Row, int Col) lastIndexPlaced
    ) =>
        new TessaSortingAlgorithm(
            cells,
            trayTypes,
            prioritizeEmpty,
            prioritizeEmptyOverIterations,
            lastIndexPlaced,
            RecursionCountCap,
            IsTrayMatchesEnabled
        ).Sort();

    /// <summary>The board in its order to try something on; the next copy takes the place of this one.</summary>
    public List<SortingCell> Copy(GridSystem grid)
    {
        var cells = grid.Cells;
        while (_copies.Count < cells.Count)
            _copies.Add(new());
        _copies.RemoveRange(cells.Count, _copies.Count - cells.Count);
        for (int i = 0; i < cells.Count; i++)
        {
            var cell = cells.GetAt(i).Value;
            _copies[i].Copy(cell);
            Link(_copies[i].Neighbors, cell.Neighbours);
            Link(_copies[i].MovementPath, cell.MovementPath);
        }
        return _copies;

        void Link(List<SortingCell> links, IReadOnlyList<Cell> others)
        {
            links.Clear();
            for (int i = 0; i < others.Count; i++)
                links.Add(_copies[cells.IndexOf(others[i].Index)]);
        }
    }
}
