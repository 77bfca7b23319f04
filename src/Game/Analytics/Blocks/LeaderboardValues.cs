namespace TessaSort.Analytics;

/// <summary>The player's place among all; -1 where he has none.</summary>
public sealed class LeaderboardValues
{
    public int GlobalRank { get; init; } = -1;

    /// <summary>In his country.</summary>
    public int LocalRank { get; init; } = -1;
}
