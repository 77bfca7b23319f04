namespace TessaSort.Economy;

/// <summary>Something that was bought with coins, as the reports name it.</summary>
public sealed record RewardAnalyticsData(string Name, int Amount, string Type);
