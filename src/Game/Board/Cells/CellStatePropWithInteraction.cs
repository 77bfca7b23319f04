namespace TessaSort.Board;

/// <summary>The properties of a special thing that picks other cells, and which cells it may pick.</summary>
public record CellStatePropWithInteraction(CellState State) : CellStateProperties(State)
{
    public bool InteractWithBlocks { get; init; }

    public bool InteractWithCar { get; init; }

    /// <summary>If there are any, only these.</summary>
    public IReadOnlyList<CellState> InteractableCellStates { get; init; } = [];

    public IReadOnlyList<CellState> NonInteractableCellStates { get; init; } = [];

    public List<Cell> FilterInteractableCells(IEnumerable<Cell> cells) =>
        [
            .. cells.Where(cell =>
                !IsBusy(cell, tempLock: true, globalLock: true, mergeable: true)
                && (InteractableCellStates.Count == 0 || InteractableCellStates.Contains(cell.State))
                && IsWelcome(cell)
            ),
        ];

    /// <summary>The same, but the caller says what is left out. Without a list of states nothing remains.</summary>
    public List<Cell> FilterCellsWithOption(
        IEnumerable<Cell> cells,
        bool removeTempLock = false,
        bool removeGlobalLock = false,
        bool removeMergable = false
    ) =>
        [
            .. cells.Where(cell =>
                !IsBusy(cell, removeTempLock, removeGlobalLock, removeMergable)
                && InteractableCellStates.Contains(cell.State)
                && IsWelcome(cell)
            ),
        ];

    static bool IsBusy(Cell cell, bool tempLock, bool globalLock, bool mergeable) =>
        tempLock && (cell.IsTemporaryLocked || cell.IsBeingLeft)
        || globalLock && cell.IsGlobalLocked
        || mergeable && cell.IsMergeAble(TessaSortMerge.MergeTarget);

    bool IsWelcome(Cell cell) =>
        !NonInteractableCellStates.Contains(cell.State)
        && (InteractWithBlocks || cell.Blocks.Count == 0)
        && (InteractWithCar || cell.TopType != HexType.Car);
}
