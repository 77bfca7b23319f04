namespace TessaSort.Social;

/// <summary>The table of a league at one moment. It never changes: after the next win there is another one.</summary>
public sealed class LeagueRankings
{
    public const float PromotionPercent = 0.3f;
    public const float DemotionPercent = 0.7f;

    /// <param name="rivals">In any order; their ranks do not matter.</param>
    public LeagueRankings(IEnumerable<LeagueRankInfo> rivals, UserInfo player, int score)
        : this([new(player, 0, score, IsUser: true), .. rivals]) { }

    // Who comes first in the list comes first in the table among those with the same score.
    LeagueRankings(IEnumerable<LeagueRankInfo> rows)
    {
        RankInfos = [.. rows.OrderByDescending(static row => row.Score).Select(static (row, index) => row with { Rank = index + 1 })];
        CurrentRank = RankInfos.First(static row => row.IsUser).Rank;
    }

    /// <summary>The first one first.</summary>
    public IReadOnlyList<LeagueRankInfo> RankInfos { get; }

    /// <summary>Where the player stands.</summary>
    public int CurrentRank { get; }

    /// <summary>He would go up if the league ended now.</summary>
    // Single precision decides: of 50 players the fifteenth still goes up.
    public bool IsUserPromoted => CurrentRank < (float)(RankInfos.Count * PromotionPercent);

    public bool IsUserDemoted => CurrentRank > (float)(RankInfos.Count * DemotionPercent);

    /// <summary>
    /// The table as it was before the player's last win. He stood below everybody with the same score then, and stands above them now: between
    /// the two tables he passes exactly those whom this win has overtaken.
    /// </summary>
    public LeagueRankings CreateLastRankings()
    {
        var player = RankInfos[CurrentRank - 1];
        return new([.. RankInfos.Where(static row => !row.IsUser), player with { Score = player.Score - 1 }]);
    }
}
