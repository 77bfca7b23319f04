using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Routines;
using TessaSort.Level;

namespace TessaSort.Social;

/// <summary>
/// A competition that goes on for ever: who wins many levels in a period goes up into the next league, and who wins few goes down. The next
/// period begins when the player wants it to.
/// </summary>
public sealed partial class LeaguesSystem
{
    /// <summary>So many places bring a chest.</summary>
    public const int TOP_POS_COUNT = 3;

    /// <summary>Nobody stands so low.</summary>
    internal const int RankOfNobody = 200;

    // By this name a period remembers that it has paid, and by the others what.
    const string Rewards = "rewards";
    const string Place = "place";
    const string Promotion = "promotion";

    readonly DBString _recordJson = new("LeagueRecord", DBCollection.LiveoOps) { Join = Join.Run };
    readonly DBString _statsJson = new("LeagueUserStats", DBCollection.UserState)
    {
        Join = Join.Of<LeagueUserStatsInfo>(LeagueUserStatsInfo.Join),
    };
    readonly DBInt _bestRank = new("LeagueLifetimeBestRank", DBCollection.UserState, RankOfNobody) { Join = Join.Least };
    readonly DBInt _bestLeague = new("LeagueLifetimeBestLeague", DBCollection.UserState) { Join = Join.Record };
    readonly LevelContent _level;
    readonly SocialContent _social;
    readonly LeaguesRealUsersSystem _realUsers;
    string? _parsed;
    LeagueRecord _record = new();
    LeagueRankings? _rankings;

    public LeaguesSystem(LevelContent level, SocialContent social, BotNames names)
    {
        (_level, _social) = (level, social);
        _realUsers = new(social, LeaguesConfig, names);
    }

    public LeaguesConfig LeaguesConfig { get; } = new();

    /// <summary>How many periods he has ended among the first three.</summary>
    public DBInt LeagueLifetimeWins { get; } = new("LeagueLifetimeWins", DBCollection.UserState) { Join = Join.Count };

    /// <summary>The player has been on their page.</summary>
    public DBBool LeagueBarFtueShown { get; } = new("LeagueBarFtueShown", DBCollection.UserState) { Join = Join.Record };

    /// <summary>The player has seen the rules.</summary>
    public DBBool LeagueInfoPopupShown { get; } = new("LeagueInfoPopupShown", DBCollection.UserState) { Join = Join.Record };

    /// <summary>The period, or the last one. Only <see cref="Change"/> changes it.</summary>
    public LeagueRecord Record
    {
        get
        {
            if (!ReferenceEquals(_parsed, _recordJson.Value))
                (_parsed, _record, _rankings) = (_recordJson.Value, _recordJson.Read<LeagueRecord>(), null);
            return _record;
        }
    }

    /// <summary>The player is not far enough, or there are no leagues.</summary>
    public bool IsLeagueLocked => !IsLeagueUnlocked && (!LeaguesConfig.IsEnabled || _level.App.Level < GetLeagueUnlockLevel);

    /// <summary>
    /// He has a league. Between the two lies the win that starts his first one. When there are to be no more leagues, his is played to its end, and
    /// stays until it has paid.
    /// </summary>
    public bool IsLeagueUnlocked => Record.Run > 0 && (LeaguesConfig.IsEnabled || !IsOver || HasRewards);

    /// <summary>The level from which on there are leagues.</summary>
    public int GetLeagueUnlockLevel => LeaguesConfig.Data.MinLevel;

    /// <summary>The period's time is over: wins do not count any more, and the player sees how it has ended.</summary>
    public bool IsEventExpired => !IsLeagueUnlocked || IsOver;

    public LeaguesTimer LeaguesTimer => Record.Timer;

    /// <summary>All leagues, the lowest first, by the rules of this period.</summary>
    public IReadOnlyList<LeaguesInfo> Leagues => Record.Rules.LeaguesInfos;

    /// <summary>The league of this period.</summary>
    public LeaguesInfo? ActiveLeague => Leagues.ElementAtOrDefault(Record.CurrentLeague);

    /// <summary>
    /// The table as it is now, a new one whenever something in it has changed. What the last win has done lies between it and its
    /// <see cref="LeagueRankings.CreateLastRankings"/>.
    /// </summary>
    public LeagueRankings? Rankings
    {
        get
        {
            var run = Record;
            return _rankings ??= GetRankings(run, static bot => bot.Score);
        }
    }

    /// <summary>The player goes up, even if he wins nothing more and his rivals play to the end.</summary>
    public bool IsPromotionCertain => GetRankings(Record, bot => bot.GetScoreAtEnd(LeaguesTimer)) is { IsUserPromoted: true };

    public int UserProgress => Record.LeagueProgress;

    public int UserRank => Rankings?.CurrentRank ?? RankOfNobody;

    /// <summary>The position of the league in which the player goes on.</summary>
    public int NextLeagueId => LeagueAfter(Record, Rankings);

    /// <summary>He has won something in a period that is over, and has not taken it.</summary>
    public bool HasRewards => IsOver && StepsOf(Record, Rankings).Count > 0;

    /// <summary>What the chest of a place holds; nothing from the fourth on.</summary>
    public IReadOnlyList<IAPReward> GetPositionRewards(int rank) => Filter(ChestOf(Record, rank));

    /// <summary>What the player gets for his promotion.</summary>
    public IReadOnlyList<IAPReward> GetRewards() => GetPromotionRewards(NextLeagueId);

    /// <summary>What waits for who comes up into a league.</summary>
    /// <param name="league">Its position among all.</param>
    public IReadOnlyList<IAPReward> GetPromotionRewards(int league) => Filter(PrizeOf(Record, league));

    /// <summary>Brings the rivals to the present.</summary>
    public void UpdateLeagueRankings()
    {
        if (!IsLeagueUnlocked)
            return;
        Change(run => Update(run, hasWon: false));
        KeepBest();
    }

    /// <summary>Counts a won level. The one that brings the player to the leagues is the first of his first period.</summary>
    public void LevelCompleted()
    {
        if (IsLeagueLocked)
            return;
        if (Record.Run == 0)
            InitLeague(0);
        bool isCounted = !IsEventExpired;
        Change(run => Update(run, isCounted));
        KeepBest();
        if (isCounted && UserRank == 1)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.WinPosition, WeeklyQuestMissionSubType.None, 1);
    }

    /// <summary>
    /// A league that is over pays what it owes, all of it in this frame, and shows it: first the chest of the place, then the promotion.
    /// </summary>
    /// <param name="callback">Everything has been shown.</param>
    public void RewardClaimed(Action? callback = null)
    {
        if (!HasRewards)
            return;
        string placement = GetCurrentLeagueName.Replace(' ', '_').ToLowerInvariant();
        var chest = new RewardOptions(Feature.Leagues)
        {
            Placement = $"{placement}_position_chest",
            AnimationType = RewardAnimationType.Chest,
            ChestSetupConfig = new((ChestType)Math.Max(0, TOP_POS_COUNT - UserRank)),
        };
        var promotion = new RewardOptions(Feature.Leagues) { Placement = $"{placement}_chest", AnimationType = RewardAnimationType.Chest };
        var manager = _level.Economy.RewardManager;
        var run = _recordJson.Read<LeagueRecord>();
        var steps = StepsOf(run, Rankings);
        (run.Progress, run.Paid) = (EventRun.AtEnd, [Rewards]);
        // Both are his before he sees the first.
        var shows = steps
            .Select(step => manager.Take(_recordJson, run, step.Name == Place ? chest : promotion, [step]))
            .Select(manager.PayRoutine)
            .ToArray();
        _level.App.World.Root.Run(Show());

        IEnumerator<Wait> Show()
        {
            foreach (var show in shows)
                yield return Wait.For(show);
            callback.Tell();
        }
    }

    /// <summary>The player goes on, in the league that he has earned.</summary>
    /// <param name="isFromLevelComplete">The win that he has just made counts already.</param>
    public void StartNewLeague(bool isFromLevelComplete)
    {
        if (!IsOver)
            return;
        // Nobody leaves without what is his.
        RewardClaimed();
        if (!LeaguesConfig.IsEnabled)
            return;
        var (last, next, position) = (Record.CurrentLeague, NextLeagueId, UserRank);
        if (next > last || next == Leagues.Count - 1)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.LeaguePromotion, WeeklyQuestMissionSubType.None, 1);
        if (position <= TOP_POS_COUNT)
        {
            LeagueLifetimeWins.ApplyChange(1);
            _statsJson.Change<LeagueUserStatsInfo>(stats => stats.Add(position, last));
        }
        if (position == 1)
            AchievementEvents.ReportAchievementProgress(AchievementKey.ShineBright, 1);
        InitLeague(next);
        if (isFromLevelComplete)
            Change(static run => run.Progress = run.LeagueProgress = 1);
        KeepBest();
    }

    // The time of a period is over. One that has paid does not go on, whatever the clock says.
    bool IsOver => Record.Run > 0 && (Record.Progress == EventRun.AtEnd || LeaguesTimer.IsEventExpired);

    LeagueRankings? GetRankings(LeagueRecord run, Func<BotInfo, int> scoreOf) =>
        run is { Run: > 0, Bots.BotDetails: { Count: > 0 } bots }
            ? new(
                bots.Select(bot => new LeagueRankInfo(bot.User, 0, scoreOf(bot), IsUser: false, bot.LevelsPerDay)),
                _social.UserProfile.UserInfo,
                run.LeagueProgress
            )
            : null;

    static int LeagueAfter(LeagueRecord run, LeagueRankings? table) =>
        table is { IsUserPromoted: true } ? Math.Min(run.CurrentLeague + 1, run.Rules.LeaguesInfos.Count - 1)
        : table is { IsUserDemoted: true } ? Math.Max(run.CurrentLeague - 1, 0)
        : run.CurrentLeague;

    // What a period owes that is over.
    static IReadOnlyList<OwedStep> StepsOf(LeagueRecord run, LeagueRankings? table) =>
        table is not null && (table.CurrentRank <= TOP_POS_COUNT || table.IsUserPromoted) && !run.Paid.Contains(Rewards)
            ? [new(Place, ChestOf(run, table.CurrentRank)), new(Promotion, PrizeOf(run, LeagueAfter(run, table)))]
            : [];

    // One that was left on this device, when another had begun the next.
    IReadOnlyList<OwedStep> Settle(LeagueRecord run)
    {
        Update(run, hasWon: false);
        var table = GetRankings(run, static bot => bot.Score);
        int league = LeagueAfter(run, table);
        // He had gone up, and did not know it there.
        if (Record.Run == run.Run + 1 && Record.Progress != EventRun.AtEnd && league > Record.CurrentLeague)
            Change(next =>
            {
                (next.CurrentLeague, next.Bots) = (league, new());
                Update(next, hasWon: false);
            });
        return StepsOf(run, table);
    }

    // As the rules have it.
    static IReadOnlyList<IAPReward> ChestOf(LeagueRecord run, int rank) =>
        rank <= TOP_POS_COUNT
        && run.Rules.LeaguesInfos.ElementAtOrDefault(run.CurrentLeague)?.PositionDetailsList.ElementAtOrDefault(rank - 1) is { } place
            ?
            [
                .. place.Coins > 0 ? [new IAPReward(place.Coins, RewardTypes.Coins)] : Array.Empty<IAPReward>(),
                .. place.LiveOpsReward is { } more ? LiveOpsRewardData.GetRewardList(more) : [],
            ]
            : [];

    static IReadOnlyList<IAPReward> PrizeOf(LeagueRecord run, int league) =>
        [
            .. (run.Rules.LeaguesInfos.ElementAtOrDefault(league)?.PromotionReward.RewardsList ?? [])
                .Select(static item => LiveOpsRewardData.GetIAPReward($"{item.Type}", item.Amount))
                .OfType<IAPReward>(),
        ];

    IReadOnlyList<IAPReward> Filter(IReadOnlyList<IAPReward> rewards) => _level.Economy.RewardManager.GetGift(rewards, Feature.Leagues);

    void InitLeague(int league)
    {
        var rules = LeaguesConfig.Data;
        // A newer document may have fewer of them.
        league = Math.Min(league, rules.LeaguesInfos.Count - 1);
        var run = new LeagueRecord
        {
            Run = Record.Run + 1,
            CurrentLeague = league,
            Rules = rules,
        };
        run.Begin();
        Update(run, hasWon: false);
        _recordJson.Write(run);
    }

    void Update(LeagueRecord run, bool hasWon)
    {
        if (run.Rules.LeaguesInfos.ElementAtOrDefault(run.CurrentLeague) is not { } league)
            return;
        // A clock that was put back neither ends a period before its rivals have played it, nor lets it go on for years.
        if (run.Timer.IsToCome && run.Progress != EventRun.AtEnd && !ServerTime.IsInDoubt)
            run.Begin();
        var (timer, random) = (run.Timer, _level.App.World.Random);
        if (run.Bots.BotDetails.Count == 0)
        {
            run.Bots = BotData.GenerateBots(league, timer.TotalDays, random);
            _realUsers.SetUserNames(run.Bots.BotDetails);
        }
        run.Bots.UpdateScores(timer);
        _realUsers.KeepApart(run.Bots.BotDetails);
        if (!hasWon)
            return;
        run.Progress = ++run.LeagueProgress;
        run.Bots.TemperRubberBanding(run.LeagueProgress, timer, league, random);
    }

    void KeepBest()
    {
        _social.CurrentLeague.SetValue(Record.CurrentLeague);
        _bestLeague.SetValue(Math.Max(_bestLeague, Record.CurrentLeague));
        _bestRank.SetValue(Math.Min(_bestRank, UserRank));
    }

    internal void Change(Action<LeagueRecord> change) => _recordJson.Change(change);
}
