using System.Globalization;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.Social;
using static TessaSort.LiveOps.LevelStreakEventMacroState;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.LiveOps;

/// <summary>
/// A tower to be climbed by winning levels in a row. On one day of the week the player is invited. From then on each won level takes him a step
/// up, and a lost one back to his last chest. What he has not taken when it ends, he gets then.
/// </summary>
public sealed class LevelStreakSystem(LiveOpsSystem liveOps, GameEventsConfig schedule, LevelContent level, UserProfileAvatars avatars)
    : IGameEvent
{
    const int SecondsOfDay = 24 * 60 * 60;

    // Of two records, the one with more chests is further, however many levels the other has seen won and lost.
    const int ProgressOfChest = 10_000;

    readonly DBString _userStateJson = new("LevelStreakEvent", DBCollection.LiveoOps) { Join = Join.Run };
    readonly DBInt _bestStreakCount = new("LifetimeBestStreakCount", DBCollection.LiveoOps) { Join = Join.Record };

    public GameEventType Type => GameEventType.Streak;

    public LevelStreakRemoteConfig RemoteConfig { get; } = new(level.App.Level);

    /// <summary>The player has yet to be shown where the rules are.</summary>
    public DBBool CanShowStreakRushFTUE { get; } = new("CanShowStreakRushFTUE", DBCollection.UserState, true) { Join = Join.Least };

    public GameEventLook Look =>
        field ??= new(StackStreakEventTitle, StackStreakCompleteWithoutLosingLevels, StackStreakPictures.Head, Color.Rgb(0x8FA6FF));

    public Picture Icon => Look.Toy;

    public string ButtonName => "streak_rush_mm_icon";

    /// <summary>A copy of the player's record.</summary>
    public LevelStreakRecord UserData => _userStateJson.Read<LevelStreakRecord>();

    /// <summary>A run ends with its time, also over an open menu, and goes on if only the clock was wrong.</summary>
    public LevelStreakEventMacroState State => StateOf(UserData);

    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            if (StateOf(run) is Inactive or InvitePending)
                return new() { IsNew = true, ExpiryTime = EndOfInvite() };
            var next = GetCheckpoint(run.Rules, run.StreakCheckPointIndex);
            return new()
            {
                ExpiryTime = run.StreakLastTime,
                Collected = run.StreakCount,
                Value = run.HasFailStarted ? 0 : run.StreakCountForCheckPoint,
                Most = next.Count,
                Next = RewardsOf(next).FirstOrDefault(),
                Waiting = OwedBy(run).Count(),
                Reached = run.StreakCheckPointIndex,
                Steps = run.Rules.CheckPointRewards.Length,
            };
        }
    }

    /// <summary>What waits at the top.</summary>
    public IReadOnlyList<IAPReward> Prizes => Rules is var rules ? RewardsOf(GetCheckpoint(rules, int.MaxValue)) : [];

    public IReadOnlyList<IAPReward> OwedRewards =>
        UserData is var run ? StepsOf(run, OwedBy(run)).SelectMany(static step => step.Rewards).SumByType() : [];

    public bool IsActive => State is Active or RewardPending;

    public bool IsOwing => OwedBy(UserData).Any();

    public int UnlockLevel => RemoteConfig.UnlockLevel;

    /// <summary>The steps that would be lost, as in "x3".</summary>
    public string Stake =>
        UserData is { Rules.HasFailPenalty: true, StreakCountForCheckPoint: > 0 and var steps } run && StateOf(run) == Active
            ? $"x{steps}"
            : "";

    /// <summary>The rules of the run, or of the next one.</summary>
    public LevelStreakConfig Rules => UserData is var run && StateOf(run) != Inactive ? run.Rules : RemoteConfig.Data;

    /// <summary>The highest step from which the player has fallen, or on which a run has ended.</summary>
    public int BestStreakCountBefore => _bestStreakCount;

    public int LifetimeBestStreakCount => Math.Max(_bestStreakCount, UserData.StreakCount);

    internal MainMenuFeatures Menu => level.App.MainMenu;

    bool IsEventAvailable => RemoteConfig is { IsEnabled: true, HasLevel: true };

    // Who has joined this one does not begin it again, however it ended.
    bool CanStartNewEvent =>
        UserData is var run
        && StateOf(run) == Inactive
        && IsEventAvailable
        && RemoteConfig.IsValidEventStartDay
        && (run.StreakEventState == InvitePending || run.Run != EndOfRun());

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements)
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.DeeplinkOfferSystem.Add("streak", Popup);
        liveOps.Add(this);
        level.Economy.RewardManager.AddRuns<LevelStreakRecord>(_userStateJson, Feature.StackStreak, run => StepsOf(run, OwedBy(run)));
        analytics.Tracker.Blocks.Add(Report);
        achievements.LifetimeCounts[AchievementKey.BlazinThroughI] = level.UserStats.LifetimeTessaBlazeWon.GetValue;
        level.UserStats.Figures.Add(
            new(
                new Art("cloud"),
                StatsViewTessaBlazeTxt,
                level.UserStats.LifetimeTessaBlazeWon.GetValue,
                nameof(PlayerCounts.LifetimeTessaBlazeWon)
            )
        );
        var options = level.App.DebuggerOptions;
        const string category = "StreakRush";
        options.CreateIntOption("StreakCount", () => UserData.StreakCount, DebugSetCount, isCheating: true, category);
        options.CreateAction("StreakLevelComplete", LevelComplete, isCheating: true, category);
        options.CreateAction("CompleteStreak", DebugCompleteStreak, isCheating: true, category);
        options.CreateAction(
            "StreakExpireState",
            () => Change(static run => run.StreakLastTime = ServerTime.NowEpoch + 10),
            category: category
        );
    }

    public bool CanStart(bool isItsDay) => State == InvitePending || isItsDay && CanStartNewEvent;

    public bool CanShowAsLocked(bool isItsDay) =>
        isItsDay && RemoteConfig is { IsEnabled: true, HasLevel: false, IsValidEventStartDay: true };

    public MainMenuButton MakeButton(bool isLocked) => new GameEventButton(this, isLocked);

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        if (CanStartNewEvent)
            yield return Wait.For(Menu.Show(Invite));
        else if (State == RewardPending)
            yield return Wait.For(Menu.Show(() => State == RewardPending ? Popup() : null));
    }

    public void MainMenuIconPressed()
    {
        // Who asks for it himself need not wait for his invitation.
        if (CanStartNewEvent)
            ChangeToInvitePending();
        UIView.Open(Popup);
    }

    public void InviteAccepted()
    {
        if (State != InvitePending)
            return;
        Change(run =>
        {
            (run.StreakEventState, run.StreakLastTime, run.Progress) = (Active, run.Run, 1);
            (run.LastStreakPlayedTime, run.LastStreakPlayedLevel) = (ServerTime.NowEpoch, level.App.Level);
        });
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.ParticipateInEvent, WeeklyQuestMissionSubType.TessaBlazeStreak, 1);
        Menu.Refill();
    }

    /// <summary>Also without a time that can be trusted a lost level is lost.</summary>
    public bool HearsWithoutTime(LevelEnd end) => end != LevelEnd.Complete;

    public void LevelComplete()
    {
        var run = UserData;
        if (StateOf(run) != Active)
            return;
        int count = GetCheckpoint(run.Rules, run.StreakCheckPointIndex).Count;
        level.Gained(new(Icon, 1) { Before = run.StreakCountForCheckPoint, Room = count });
        run.Progress++;
        run.StreakCountForCheckPoint++;
        bool hasReachedChest = run.StreakCountForCheckPoint >= count;
        if (hasReachedChest)
        {
            (run.StreakCountForCheckPoint, run.StreakCheckPointIndex) = (0, run.StreakCheckPointIndex + 1);
            run.Progress += ProgressOfChest;
            run.Owed.TryAdd($"{run.StreakCount}", run.StreakCheckPointIndex - 1);
        }
        _userStateJson.Write(run);
        if (!hasReachedChest)
            return;
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.TessaBlaze, WeeklyQuestMissionSubType.CompleteBlazeCheckpoints, 1);
        if (IsEventComplete(run))
            level.UserStats.IncrementLifetimeTessaBlazeWins();
    }

    public void LevelFailStart() => ChangeStake(static run => run.HasFailStarted = true);

    public void LevelRevive() => ChangeStake(static run => run.HasFailStarted = false);

    public void LevelFail() => ChangeStake(static run => (run.StreakCountForCheckPoint, run.HasFailStarted) = (0, false));

    /// <summary>The player has seen himself on a step, and need not be shown how he got there.</summary>
    public void Saw(int rank) => Change(run => run.StackEventStreakLastSeenRank = rank);

    /// <summary>What a chest holds now: something else while there are cards for the player.</summary>
    public StreakCheckPoint GetCheckpoint(LevelStreakConfig rules, int index)
    {
        index = Math.Clamp(index, 0, rules.CheckPointRewards.Length - 1);
        var withCards = Array.Find(rules.CollectionRewards, other => other.Index == index)?.CheckPoint;
        return withCards is not null && level.Economy.RewardManager.CanGiveCardPacks(Feature.StackStreak)
            ? withCards
            : rules.CheckPointRewards[index];
    }

    /// <summary>The player opens a chest that he has reached. What it holds is his in this frame, and then shown.</summary>
    /// <param name="rank">Its step.</param>
    public void OpenRewardChest(int rank, ChestSetupConfig chest)
    {
        var run = UserData;
        var owed = OwedBy(run).Where(owed => owed.Key == $"{rank}").ToArray();
        if (owed is [{ Value: var index }])
            Give(run, owed, $"streak_chest_{index + 1}", chest);
    }

    /// <summary>It is over, and what the player has not taken comes to him.</summary>
    public void EvenEnded()
    {
        if (State != RewardPending)
            return;
        var run = UserData;
        var owed = OwedBy(run).ToArray();
        int last = run.Rules.CheckPointRewards.Length - 1;
        (run.StreakEventState, run.Progress) = (Inactive, EventRun.AtEnd);
        bool hasTop = owed.Any(owed => owed.Value == last);
        Give(run, owed, hasTop ? $"streak_chest_{last + 1}" : "streak_rush_pending_rewards", new(ChestType.Gold));
        Menu.Refill();
    }

    public static IReadOnlyList<IAPReward> RewardsOf(StreakCheckPoint checkPoint) => LiveOpsRewardData.GetRewardList(checkPoint.Rewards);

    static bool IsEventComplete(LevelStreakRecord run) => run.StreakCheckPointIndex >= run.Rules.CheckPointRewards.Length;

    // What was paid on whatever device is not owed again.
    static IEnumerable<KeyValuePair<string, int>> OwedBy(LevelStreakRecord run) => run.Owed.Where(owed => !run.Paid.Contains(owed.Key));

    LevelStreakEventMacroState StateOf(LevelStreakRecord run) =>
        run.StreakEventState is InvitePending or Active
        // No run is longer than a week. The clock was ahead when such a one began.
        && run.StreakLastTime - ServerTime.NowEpoch is >= 0 and < 7 * SecondsOfDay
        && (IsEventAvailable || RemoteConfig.IsUnknown)
        && !IsEventComplete(run)
            ? run.StreakEventState
        : OwedBy(run).Any() ? RewardPending
        : Inactive;

    StackStreakEventPopup? Popup() => State != Inactive ? new(this, new AvatarCard(avatars).Init()) : null;

    // A morning's invitation is gone at noon, and comes again.
    static int EndOfInvite() =>
        ServerTime.Now is { Hour: < 12 } morning ? morning.Date.AddHours(12).ToEpoch() - 1 : ServerTime.Now.EndOfDay().ToEpoch();

    int EndOfRun()
    {
        var now = ServerTime.Now;
        return now.AddDays((RemoteConfig.Data.EventEndDay - now.DayOfWeek + 7) % 7).EndOfDay().ToEpoch();
    }

    UIView? Invite()
    {
        // He may come by the button first, or play on at once.
        if (!CanStartNewEvent || !liveOps.TryInvite())
            return null;
        ChangeToInvitePending();
        return Popup();
    }

    void ChangeToInvitePending()
    {
        var last = UserData;
        _bestStreakCount.SetValue(LifetimeBestStreakCount);
        _userStateJson.Write(
            new LevelStreakRecord
            {
                // On whatever device he joins it, it is the same one.
                Run = EndOfRun(),
                StreakEventState = InvitePending,
                StreakLastTime = EndOfInvite(),
                StackStreakActiveThemeType = (int)schedule.GetEventThemeForTypeIfAvailable(Type),
                LastStreakPlayedTime = last.LastStreakPlayedTime,
                LastStreakPlayedLevel = last.LastStreakPlayedLevel,
                Rules = RemoteConfig.Data,
            }
        );
    }

    void ChangeStake(Action<LevelStreakRecord> change)
    {
        if (Stake.Length == 0)
            return;
        _bestStreakCount.SetValue(LifetimeBestStreakCount);
        Change(run =>
        {
            run.Progress++;
            change(run);
        });
    }

    void Change(Action<LevelStreakRecord> change) => _userStateJson.Change(change);

    IReadOnlyList<OwedStep> StepsOf(LevelStreakRecord run, IEnumerable<KeyValuePair<string, int>> owed) =>
        [.. owed.Select(owed => new OwedStep(owed.Key, RewardsOf(GetCheckpoint(run.Rules, owed.Value))))];

    void Give(LevelStreakRecord run, KeyValuePair<string, int>[] owed, string placement, ChestSetupConfig chest)
    {
        var look = new RewardOptions(Feature.StackStreak)
        {
            Placement = placement,
            AnimationType = RewardAnimationType.Chest,
            ChestSetupConfig = chest,
        };
        var rewards = level.Economy.RewardManager;
        rewards.Pay(rewards.Take(_userStateJson, run, look, StepsOf(run, owed)));
    }

    // He has opened the chests on his way.
    void DebugSetCount(int count) =>
        Change(run =>
        {
            int chests = 0;
            while (chests < run.Rules.CheckPointRewards.Length - 1 && run.Rules.CountUntil(chests) <= count)
                chests++;
            (run.StreakCheckPointIndex, run.HasFailStarted) = (chests, false);
            run.StreakCountForCheckPoint = Math.Max(0, count - run.Rules.CountUntil(chests - 1));
        });

    void DebugCompleteStreak()
    {
        while (State == Active)
            LevelComplete();
    }

    StackStreakValues Report()
    {
        var run = UserData;
        bool isActive = StateOf(run) == Active;
        var joined = DateTime.UnixEpoch.AddSeconds(run.LastStreakPlayedTime);
        return new()
        {
            IsActive = isActive,
            Count = isActive ? run.StreakCount : 0,
            LifetimeBestCount = LifetimeBestStreakCount,
            LastPlayedDate = run.LastStreakPlayedTime > 0 ? joined.ToString(@"yyyy\-MM\-dd hh\:mm\:ss", CultureInfo.InvariantCulture) : "",
            LastPlayedLevel = run.LastStreakPlayedLevel,
            CurrentDay = isActive ? (ServerTime.Now - joined.Date).Days + 1 : 0,
        };
    }
}
