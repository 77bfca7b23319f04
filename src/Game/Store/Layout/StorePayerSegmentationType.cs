namespace TessaSort.Store;

/// <summary>How much a player has spent so far.</summary>
public enum StorePayerSegmentationType
{
    Low = 0,
    Mid = 1,
    High = 2,
}
