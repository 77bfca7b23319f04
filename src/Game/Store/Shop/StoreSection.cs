namespace TessaSort.Store;

/// <summary>A part of a page of the store, with what can be bought there now.</summary>
public sealed record StoreSection(SectionData Data, IReadOnlyList<TessaIAPItem> Items);
