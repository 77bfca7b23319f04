namespace TessaSort.Board;

/// <summary>A move, and what the board is worth at the end of the best line that begins with it.</summary>
public record struct SortDataValue
{
    /// <summary>The places of both cells in the list that was searched; -1 when there is no move.</summary>
    public int SourceIndex;
    public int DestinationIndex;

    /// <summary>Clears that help the cells beside them.</summary>
    public int TotalNeighboursAffected;

    /// <summary>Clears on cells that need them.</summary>
    public int TotalCellsAffected;

    /// <summary>The tiles of all runs that are long enough to be cleared.</summary>
    public int TotalMerges;

    /// <summary>How many moves follow the first.</summary>
    public int IterationCount;

    /// <summary>Free road ahead of the cars.</summary>
    public int MovementDistance;

    /// <summary>Cells that are empty or will be after their clear.</summary>
    public int TotalEmptyCells;

    /// <summary>1 when the first move uncovers a colour that waits in the tray.</summary>
    public int SecondTypeTrayMatches;

    /// <summary>1 when the first move leaves tiles behind.</summary>
    public int TilesFreed;

    /// <summary>1 when the first move leaves the stack alone that the player has just put down.</summary>
    public int SourceLastPlaced;

    public static SortDataValue NoMove => new() { SourceIndex = -1, DestinationIndex = -1 };

    public readonly bool IsValid => SourceIndex != -1 && DestinationIndex != -1;

    /// <summary>What two parts of a line gain together. How much is empty is said by the left one.</summary>
    public static SortDataValue operator +(SortDataValue left, SortDataValue right) =>
        new()
        {
            TotalNeighboursAffected = left.TotalNeighboursAffected + right.TotalNeighboursAffected,
            TotalCellsAffected = left.TotalCellsAffected + right.TotalCellsAffected,
            TotalMerges = left.TotalMerges + right.TotalMerges,
            IterationCount = left.IterationCount + right.IterationCount,
            MovementDistance = left.MovementDistance + right.MovementDistance,
            TotalEmptyCells = left.TotalEmptyCells,
        };

    /// <summary>Above 0 when this is the better one.</summary>
    /// <param name="prioritizeEmptyCells">The board is nearly full, so that room counts.</param>
    /// <param name="prioritizeEmptyCellsOverIterations">Room counts for more than a long line.</param>
    public readonly int CompareTo(in SortDataValue other, bool prioritizeEmptyCells, bool prioritizeEmptyCellsOverIterations)
    {
        int order = TotalNeighboursAffected - other.TotalNeighboursAffected;
        if (order == 0)
            order = TotalCellsAffected - other.TotalCellsAffected;
        if (order == 0)
            order = TotalMerges - other.TotalMerges;
        if (order == 0)
            order = MovementDistance - other.MovementDistance;
        if (order == 0 && prioritizeEmptyCells && prioritizeEmptyCellsOverIterations)
            order = TotalEmptyCells - other.TotalEmptyCells;
        if (order == 0)
            order = IterationCount - other.IterationCount;
        if (order == 0 && prioritizeEmptyCells)
            order = TotalEmptyCells - other.TotalEmptyCells;
        if (order == 0)
            order = TilesFreed - other.TilesFreed;
        if (order == 0)
            order = SecondTypeTrayMatches - other.SecondTypeTrayMatches;
        return order != 0 ? order : SourceLastPlaced - other.SourceLastPlaced;
    }
}
