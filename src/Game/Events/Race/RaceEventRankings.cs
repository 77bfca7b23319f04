using TessaSort.Social;

namespace TessaSort.Events;

/// <summary>Who is where: the player first, then his rivals, always in the same order.</summary>
public sealed class RaceEventRankings
{
    public RaceEventRankings(RaceEventRecord run, UserProfile profile)
    {
        RaceEventRankInfos[] rows =
        [
            new()
            {
                Name = profile.Name,
                AvatarId = profile.AvatarId,
                IsUser = true,
                Score = run.Score,
                LastShownScore = run.LastShownScore,
                FinishedIndex = run.FinishRank,
            },
            .. run.Bots.BotDetails.Select(static bot => new RaceEventRankInfos
            {
                Name = bot.UserName,
                AvatarId = bot.AvatarId,
                Score = bot.Score,
                LastShownScore = bot.LastShownScore,
                FinishedIndex = bot.FinishedIndex,
            }),
        ];
        // Who has crossed the line is before all who have not, however far they came since. Of two who are level the player is ahead.
        var order = rows.OrderBy(static row => row.FinishedIndex > 0 ? row.FinishedIndex : int.MaxValue)
            .ThenByDescending(static row => row.Score)
            .ToList();
        RankInfos = [.. rows.Select(row => row with { Rank = order.IndexOf(row) + 1 })];
    }

    public IReadOnlyList<RaceEventRankInfos> RankInfos { get; }

    /// <summary>The player's place.</summary>
    public int CurrentRank => GetUserRankInfo().Rank;

    public RaceEventRankInfos GetUserRankInfo() => RankInfos[0];
}
