/*
 * Holds a snapshot set at creation; without values it describes a player in no league, with "Not
 * Joined", empty texts and zeros.
 */
namespace TessaSort.Analytics;

/// <summary>How the player does in his league.</summary>
public sealed class LeaguesValues
{
    public int Trophies { get; init; }

    public int Rank { get; init; }

    public string Name { get; init; } = "";

    public int BestRank { get; init; }

    public string Status { get; init; } = "Not Joined";

    public string Id { get; init; } = "";

    public int BestLeague { get; init; }

    public string StartTime { get; init; } = "";
}
