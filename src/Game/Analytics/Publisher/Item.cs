namespace TessaSort.Analytics;

/// <summary>A thing in a <see cref="Product"/>.</summary>
public sealed record Item(string itemName, string itemType, int itemAmount);
