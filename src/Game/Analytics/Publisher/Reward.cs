namespace TessaSort.Analytics;

/// <summary>What the player got, and from where.</summary>
public sealed record Reward(string? rewardName, Product rewardProducts);
