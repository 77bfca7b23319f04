namespace TessaSort.Analytics;

/// <summary>What the player can buy round his album.</summary>
public sealed class CollectionsDealsValues
{
    public IReadOnlyList<string> Available { get; init; } = [];
}
