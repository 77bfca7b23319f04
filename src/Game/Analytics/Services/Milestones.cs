namespace TessaSort.Analytics;

/// <summary>The counts that campaigns are judged by: each has a report of its own.</summary>
static class Milestones
{
    static readonly int[] First = [1, 2, 3, 4];
    static readonly int[] Common = [5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100];

    public static IReadOnlyList<int> Levels { get; } = [.. First, .. Common];

    public static IReadOnlyList<int> RewardedVideos => Levels;

    public static IReadOnlyList<int> Interstitials => Common;

    public static IReadOnlyList<int> PowerUps { get; } = [5, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100];

    /// <summary>What all advertisements together have earned, in dollars.</summary>
    public static IReadOnlyList<int> AdRevenue { get; } = [.. Enumerable.Range(1, 20)];

    /// <summary>A count as reports write it, so that their names sort: 0007, 0042, 12345.</summary>
    public static string GetCountStringForEvent(int count) => $"{count:0000}";
}
