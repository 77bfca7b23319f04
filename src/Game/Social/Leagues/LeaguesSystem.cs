using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Level;

namespace TessaSort.Social;

/// <summary>
/// A competition that goes on for ever: who wins many levels in a period goes up into the next league, and who wins few goes down. The next
/// period begins when the player wants it to.
/// </summary>
public sealed class LeaguesSystem(LevelContent level, SocialContent social)
{
    // The places that bring a chest.
    public const int TOP_POS_COUNT = 3;

    const int RankOfNobody = 200;

    readonly DBString _recordJson = new("LeagueRecord", DBCollection.LiveoOps) { IsRun = true };

    public LeaguesConfig LeaguesConfig { get; } = new();

    /// <summary>The player has seen the rules.</summary>
    public DBBool LeagueInfoPopupShown { get; } = new("LeagueInfoPopupShown", DBCollection.UserState);

    /// <summary>A copy of what is kept of the period.</summary>
    public LeagueRecord Record => _recordJson.Read<LeagueRecord>();

    /// <summary>The player is not far enough, or there are no leagues.</summary>
    public bool IsLeagueLocked => !LeaguesConfig.IsEnabled || Record.Run == 0 && level.App.Level < LeaguesConfig.Data.MinLevel;

    /// <summary>He has a league. Between the two lies the win that starts his first one.</summary>
    public bool IsLeagueUnlocked => LeaguesConfig.IsEnabled && Record.Run > 0;

    /// <summary>The level from which on there are leagues.</summary>
    public int GetLeagueUnlockLevel => LeaguesConfig.Data.MinLevel;

    /// <summary>The period's time is over: wins do not count any more, and the player sees how it ended.</summary>
    public bool IsEventExpired => !IsLeagueUnlocked || LeaguesTimer.IsEventExpired;

    public LeaguesTimer LeaguesTimer => default;

    /// <summary>All leagues, the lowest first, by the rules of this period.</summary>
    public IReadOnlyList<LeaguesInfo> Leagues => Record.Rules.LeaguesInfos;

    /// <summary>That of this period.</summary>
    public LeaguesInfo? ActiveLeague => Leagues.ElementAtOrDefault(Record.CurrentLeague);

    /// <summary>
    /// The table as it is now, a new one after each win and each visit to the menu. What the last win has changed lies between it and its
    /// <see cref="LeagueRankings.CreateLastRankings"/>.
    /// </summary>
    public LeagueRankings? Rankings { get; private set; }

    public int UserProgress => Record.LeagueProgress;

    public int UserRank => Rankings?.CurrentRank ?? RankOfNobody;

    /// <summary>The position of the league in which the player goes on.</summary>
    public int NextLeagueId => 0;

    /// <summary>He has won something in a period that is over, and has not taken it.</summary>
    public bool HasRewards => false;

    /// <summary>What the chest of a place holds; nothing from the fourth on.</summary>
    public IReadOnlyList<IAPReward> GetPositionRewards(int rank) => [];

    /// <summary>What the player gets for his promotion.</summary>
    public IReadOnlyList<IAPReward> GetRewards() => GetPromotionRewards(NextLeagueId);

    /// <summary>What waits for who comes up into a league.</summary>
    public IReadOnlyList<IAPReward> GetPromotionRewards(int league) => [];

    public void Connect(RemoteContent remote) => remote.FirebaseRemoteData.Add(LeaguesConfig);

    /// <summary>Brings the rivals to the present, and makes a new table.</summary>
    public void UpdateLeagueRankings()
    {
        var run = Record;
        Rankings = new(
            run.Bots.BotDetails.Select(static bot => new LeagueRankInfo(bot.ToUser(), 0, bot.Score, IsUser: false, bot.LevelsPerDay)),
            social.UserProfile.UserInfo,
            run.LeagueProgress
        );
    }

    /// <summary>A league that is over pays what it owes, all of it in this frame, and shows it: first the chest of the place, then the promotion.</summary>
    /// <param name="callback">Everything has been shown.</param>
    public void RewardClaimed(Action? callback = null) => callback?.Invoke();

    /// <summary>The player goes on, in the league that he has earned.</summary>
    /// <param name="isFromLevelComplete">The win that he has just made counts already.</param>
    public void StartNewLeague(bool isFromLevelComplete) { }
}
