using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>
/// The event with the piñata, which lasts an evening. Won levels bring sweets, so many of them fill a piñata, and the player breaks it
/// himself. What he has not broken when it is over bursts at his next visit.
/// </summary>
public sealed class PinataSystem : IGameEvent
{
    const string Category = "Pinata";
    const int SecondsOfHour = 60 * 60;
    const int SecondsOfDay = 24 * SecondsOfHour;

    readonly LiveOpsSystem _liveOps;
    readonly GameEventsConfig _schedule;
    readonly LevelContent _level;
    readonly DBString _recordJson = new("PinataRecord", DBCollection.LiveoOps) { Join = Join.Run };

    // What a level has just brought, until it has been said.
    int _rewardAmount;

    public PinataSystem(LiveOpsSystem liveOps, GameEventsConfig schedule, LevelContent level)
    {
        (_liveOps, _schedule, _level) = (liveOps, schedule, level);
        liveOps.Add(this);
        RewardManager.AddRuns<PinataRecord>(_recordJson, Feature.Pinata, static run => run.StepsOf(run.Owed.Keys));
        level.Gains.Add(_ => GetGain());
        level.UserStats.Figures.Add(
            new(new Art("gift"), StatsViewPinataTxt, level.UserStats.PinataBrokenLifetime.GetValue, nameof(PlayerCounts.PinataBroken))
        );
        var options = level.App.DebuggerOptions;
        options.CreateAction("PinataLevelComplete", LevelComplete, isCheating: true, Category);
        options.CreateAction(
            "PinataExpireEvent",
            () => Change(run => run.EventEndTimeEpoch = ServerTime.NowEpoch + 10),
            category: Category
        );
        options.CreateAction(
            "PinataResetEvent",
            () => RewardManager.DebugReset<PinataRecord>(_recordJson, Feature.Pinata),
            isCheating: true,
            Category
        );
    }

    public PinataConfig PinataConfig { get; } = new("PinataConfig");

    public PinataConfig PinataHalloweenConfig { get; } = new("PinataHalloweenConfig");

    /// <summary>There is a race for the player. The two never run together.</summary>
    public Func<bool> IsRaceOn { get; set; } = static () => Unset.Answer(false);

    /// <summary>A copy of the player's record.</summary>
    public PinataRecord UserData => _recordJson.Read<PinataRecord>();

    public GameEventType Type => GameEventType.Pinata;

    public Picture Icon => Toy.Head;

    /// <summary>It shows the piñata that can be broken next.</summary>
    public GameEventLook Look
    {
        get
        {
            var run = UserData;
            var (toy, theme) = (ToyOf(run), ThemeOf(run));
            return new(PinataTitleTxt, PinataViewBeatMoreLevels, toy.Head, theme.Ground)
            {
                // It takes a moment to make, and only the goodbye shows it.
                WholeToy = StateOf(run) == PinataMacroState.RewardPending ? toy.Whole : toy.Head,
                Piece = theme.ThemeCollectionIcon,
            };
        }
    }

    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            if (!IsIn(run))
                return new() { IsNew = true, ExpiryTime = EndOfEvent };
            var next = run.PinataCheckPoints.ElementAtOrDefault(run.CheckPointIndex);
            return new()
            {
                ExpiryTime = run.EventEndTimeEpoch,
                IsNew = run.IsPinataFirstTimeOpening,
                Collected = run.Progress,
                Value = run.CheckPointLevelCount,
                Most = next?.LevelsRequired ?? 0,
                Next = next is null ? null : GetIAPRewards([next.Rewards]).FirstOrDefault(),
                Waiting = run.Owed.Count,
                Reached = run.CheckPointIndex,
                Steps = run.PinataCheckPoints.Count,
            };
        }
    }

    public IReadOnlyList<IAPReward> Prizes => GetIAPRewards(PinataCheckPoints.Select(static one => one.Rewards).Reverse());

    public IReadOnlyList<IAPReward> OwedRewards => GetIAPRewards(UserData.Owed.Values);

    /// <summary>An evening ends with its time, also over an open menu. Nobody needs to be told that he has won nothing.</summary>
    public PinataMacroState State => StateOf(UserData);

    public bool IsActive => IsIn(UserData);

    public bool IsOwing => UserData.Owed.Count > 0;

    public int UnlockLevel => Config.Data.MinLevel;

    /// <summary>How it looks while it runs, or would if it began now.</summary>
    public PinataThemesInfo GetPinataThemesInfo => ThemeOf(UserData);

    /// <summary>The piñata that he can break next, or fills now.</summary>
    public PinataToy Toy => ToyOf(UserData);

    public string Stake =>
        UserData is var run
        && StateOf(run) == PinataMacroState.Active
        && !run.HasFilledAll
        && Math.Max(run.MultiplierValue, run.PreviousMultiplierValue) is > 1 and var stake
            ? $"x{stake}"
            : "";

    MainMenuFeatures Menu => _level.App.MainMenu;

    RewardManager RewardManager => _level.Economy.RewardManager;

    GameEventTheme ScheduledTheme => _schedule.GetEventThemeForTypeIfAvailable(Type);

    /// <summary>Says when it comes, and to whom. What can be won always stands in <see cref="PinataConfig"/>.</summary>
    public PinataConfig Config => ScheduledTheme == GameEventTheme.Halloween ? PinataHalloweenConfig : PinataConfig;

    List<PinataCheckPoint> PinataCheckPoints =>
        UserData is var run && IsIn(run) ? run.PinataCheckPoints : PinataConfig.GetCheckPoints(ServerTime.Now.DayOfWeek);

    bool HasLevel => _level.App.Level >= UnlockLevel;

    bool IsEventEnabled => ServerTime.IsAvailable && Config.Data.IsFeatureEnabled && ServerTime.NowEpoch < EndOfEvent;

    // An hour before midnight, whenever it begins.
    static int EndOfEvent => ServerTime.Now.EndOfDay().ToEpoch() - SecondsOfHour;

    bool IsInvitePending => State == PinataMacroState.Active && UserData.IsPinataFirstTimeOpening;

    bool IsOver => State == PinataMacroState.RewardPending;

    // One that has ended today does not come again today.
    bool IsItsDay =>
        IsEventEnabled
        && Config.IsValidDay(ServerTime.Now.DayOfWeek)
        && PinataCheckPoints.Count > 0
        && UserData.EventEndTimeEpoch / SecondsOfDay != ServerTime.NowEpoch / SecondsOfDay;

    // After a race it has its turn on any day, be it to say that it does not come.
    public bool CanStart(bool isItsDay) =>
        !IsActive && HasLevel && (State == PinataMacroState.RaceEventEnded ? IsEventEnabled : isItsDay && IsItsDay);

    public bool CanShowAsLocked(bool isItsDay) => isItsDay && !HasLevel && IsItsDay;

    public MainMenuButton? MakeButton(bool isLocked) =>
        State == PinataMacroState.RaceEventEnded || State == PinataMacroState.Active && UserData.HasCollectedAllRewards
            ? null
            : new GameEventButton(this, isLocked);

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        if (IsOver)
        {
            yield return Wait.For(Menu.Show(() => IsOver ? new GameEventEndView(this) : null));
            // The next one is there at once, and invites him at his next visit: others have their turn before it.
            if (!IsOver)
                TryStart();
            yield break;
        }
        TryStart();
        yield return Wait.For(Menu.Show(() => IsInvitePending && _liveOps.TryInvite() ? new PinataView(this, isInvitePopup: true) : null));
    }

    public void MainMenuIconPressed()
    {
        // Who asks for it himself need not wait for his invitation.
        TryStart();
        UIView.Open<UIView>(() => IsOver ? new GameEventEndView(this) : MakeMainView());
    }

    /// <summary>Nobody is in it who has not begun it, and it begins by itself.</summary>
    public void InviteAccepted() { }

    /// <summary>The player has seen that it is over. What he has not broken bursts now.</summary>
    public void EvenEnded()
    {
        Break("pinata_pending_rewards", arrives: true, [.. UserData.Owed.Keys]);
        End(UserData.StateIndex == PinataMacroState.RaceEventEnded ? PinataMacroState.RaceEventEnded : PinataMacroState.Inactive);
    }

    /// <summary>The player breaks the piñata that he has filled first.</summary>
    public void ClaimPendingRewards()
    {
        if (UserData.FirstPending is not { } index)
            return;
        if (Break($"pinata_stage_{index}", arrives: false, $"{index}"))
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Pinata, WeeklyQuestMissionSubType.BreakPinatas, 1);
        Menu.Refill();
    }

    /// <summary>A race is over, and this event comes next. What was filled before it still bursts.</summary>
    public void ChangeToRaceEventEnded()
    {
        if (State != PinataMacroState.RaceEventEnded)
            End(PinataMacroState.RaceEventEnded);
    }

    public void LevelComplete()
    {
        if (State != PinataMacroState.Active)
            return;
        _rewardAmount = 0;
        Change(run =>
        {
            if (run.HasFilledAll)
            {
                run.StateIndex = PinataMacroState.RewardPending;
                return;
            }
            run.Progress += _rewardAmount = run.MultiplierValue;
            (run.MultiplierValue, run.PreviousMultiplierValue) = (run.PinataMultiplier, 0);
            var filling = run.PinataCheckPoints[run.CheckPointIndex];
            if (run.CheckPointLevelCount < filling.LevelsRequired)
                return;
            string name = $"{run.CheckPointIndex++}";
            if (!run.Paid.Contains(name))
                run.Owed.TryAdd(name, filling.Rewards);
        });
        if (_rewardAmount > 0)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Pinata, WeeklyQuestMissionSubType.CollectCandies, _rewardAmount);
    }

    public void LevelFailStart() =>
        ChangeRunning(static run =>
            (run.PreviousMultiplierValue, run.MultiplierValue) = (run.MultiplierValue, Math.Max(1, run.MultiplierValue - 1))
        );

    public void LevelRevive() =>
        ChangeRunning(static run =>
        {
            if (run.PreviousMultiplierValue > 0)
                (run.MultiplierValue, run.PreviousMultiplierValue) = (run.PreviousMultiplierValue, 0);
        });

    // Who was asked to go on has paid already.
    public void LevelFail() =>
        ChangeRunning(static run =>
        {
            if (run.PreviousMultiplierValue == 0)
                run.MultiplierValue = Math.Max(1, run.MultiplierValue - 1);
            run.PreviousMultiplierValue = 0;
        });

    /// <summary>The way into the next level, where there are more sweets.</summary>
    public void Play() => Menu.View?.PlayLevel();

    /// <summary>Keeps what the player has won or seen.</summary>
    public void Change(Action<PinataRecord> change) => _recordJson.Change(change);

    /// <summary>What some piñatas bring together.</summary>
    public IReadOnlyList<IAPReward> GetIAPRewards(IEnumerable<LiveOpsReward> rewards) =>
        RewardManager.GetGift(rewards.SelectMany(LiveOpsRewardData.GetRewardList).SumByType(), Feature.Pinata);

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements)
    {
        remote.FirebaseRemoteData.Add(PinataConfig);
        remote.FirebaseRemoteData.Add(PinataHalloweenConfig);
        remote.DeeplinkOfferSystem.Add("pinata", MakeMainView);
        analytics.Tracker.Blocks.Add(new PinataValuesReader(this).Read);
        achievements.LifetimeCounts[AchievementKey.PinataMasterI] = _level.UserStats.PinataBrokenLifetime.GetValue;
    }

    static PinataMacroState StateOf(PinataRecord run) =>
        run.StateIndex == PinataMacroState.Active && !HasEventExpire(run) ? PinataMacroState.Active
        : run.Owed.Count > 0 ? PinataMacroState.RewardPending
        : run.StateIndex == PinataMacroState.RaceEventEnded ? PinataMacroState.RaceEventEnded
        : PinataMacroState.Inactive;

    static bool IsIn(PinataRecord run) => StateOf(run) is PinataMacroState.Active or PinataMacroState.RewardPending;

    PinataThemesInfo ThemeOf(PinataRecord run) =>
        PinataThemesConfig.GetCurrentThemeInfo(IsIn(run) ? run.PinataActiveThemeType : ScheduledTheme);

    PinataToy ToyOf(PinataRecord run) => ThemeOf(run).GetCheckPoint(IsIn(run) ? run.FirstPending ?? run.CheckPointIndex : 0);

    // Nobody plays for longer than a day. The clock was ahead when such an event began.
    static bool HasEventExpire(PinataRecord run) => run.EventEndTimeEpoch - ServerTime.NowEpoch is < 0 or > SecondsOfDay;

    void ChangeRunning(Action<PinataRecord> change)
    {
        if (State == PinataMacroState.Active)
            Change(change);
    }

    // It begins by itself, and the player's first win counts before he has seen it.
    void TryStart()
    {
        if (!CanStart(isItsDay: true) || !_liveOps.IsEventActive(Type))
            return;
        var day = ServerTime.Now.DayOfWeek;
        bool isAfterRace = State == PinataMacroState.RaceEventEnded;
        if (isAfterRace)
        {
            if (IsRaceOn())
                return;
            day = (DayOfWeek)(((int)day + 1) % 7);
        }
        var config = Config;
        var checkPoints = config.IsValidDay(day) ? PinataConfig.GetCheckPoints(day) : [];
        if (checkPoints.Count == 0)
        {
            End(PinataMacroState.Inactive);
            // Long after the race, today may be a day of its own.
            if (isAfterRace)
                TryStart();
            return;
        }
        _recordJson.Write(
            new PinataRecord
            {
                // On whatever device he plays, it is the same one. One that follows a race may be the second of its day.
                Run = EndOfEvent + (isAfterRace ? 1 : 0),
                StateIndex = PinataMacroState.Active,
                EventEndTimeEpoch = EndOfEvent,
                PinataActiveThemeType = ScheduledTheme,
                PinataCheckPoints = checkPoints,
                PinataMultiplier = config.PinataMultiplier,
                MultiplierValue = config.PinataMultiplier,
            }
        );
        Menu.Refill();
    }

    void End(PinataMacroState state)
    {
        Change(run =>
        {
            run.StateIndex = state;
            if (state == PinataMacroState.Inactive)
                run.Progress = EventRun.AtEnd;
        });
        Menu.Refill();
    }

    PinataView? MakeMainView() =>
        State == PinataMacroState.Active && !UserData.HasCollectedAllRewards ? new PinataView(this, isInvitePopup: false) : null;

    bool Break(string placement, bool arrives, params IReadOnlyList<string> names)
    {
        var (run, toy) = (UserData, Toy);
        var broken = run.StepsOf(names);
        if (broken.Count == 0)
            return false;
        var gift = RewardManager.Take(_recordJson, run, new(Feature.Pinata) { Placement = placement }, broken);
        _level.UserStats.PinatasBroken(broken.Count);
        _level.App.World.Root.Run(Show(gift, toy, arrives));
        return true;
    }

    IEnumerator<Wait> Show(RewardOptions gift, PinataToy toy, bool arrives)
    {
        var shown = RewardManager.GetFilteredRewards(gift.Rewards, gift.Feature);
        // This pays. What is left of it are card packs, which are opened when he has seen everything else.
        var packs = RewardManager.PayRoutine(gift);
        var view = UIView.Open(() => new PinataRewardAnimation(shown, toy, arrives, UserData.HasCollectedAllRewards));
        yield return Wait.Until(() => !view.IsThere());
        yield return Wait.For(packs);
    }

    LevelGain? GetGain()
    {
        int gain = _rewardAmount;
        _rewardAmount = 0;
        if (gain == 0)
            return null;
        var run = UserData;
        int before = run.Progress - gain;
        // It may have filled one, and begun the next.
        int index = Math.Min(run.CheckPointIndex, run.PinataCheckPoints.Count - 1);
        while (index > 0 && before < run.GetCombinedLevelCount(index))
            index--;
        return new(GetPinataThemesInfo.ThemeCollectionIcon, gain)
        {
            Before = before - run.GetCombinedLevelCount(index),
            Room = run.PinataCheckPoints[index].LevelsRequired,
        };
    }
}
