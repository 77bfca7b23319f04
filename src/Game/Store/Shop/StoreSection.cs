namespace TessaSort.Store;

/// <summary>A part of a page of the store, with what can be bought there now.</summary>
public sealed record StoreSection(SectionData Data, IReadOnlyList<TessaIAPItem> Items)
{
    /// <summary>When all of it changes, in seconds since 1970; 0 for never.</summary>
    public int EndTime { get; init; }
}
