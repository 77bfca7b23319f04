namespace TessaSort.Analytics;

/// <summary>What was in a pack: the names of its cards, and how many stars each has.</summary>
public sealed record CollectionCardPackAnalyticsData(
    IReadOnlyList<(string Name, int Stars)> NewCards,
    IReadOnlyList<(string Name, int Stars)> OldCards
);
