using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using TessaSort.Social;
using static TessaSort.Events.CloudQuestEventMacroState;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// A hundred players jump from stone to stone up to a treasure, which takes so many wins in a row within two hours. Whoever loses a level
/// falls, and those who are left at the end share what is there.
/// </summary>
public sealed class CloudQuestEventSystem : IGameEvent
{
    /// <summary>Players at the start, the player among them.</summary>
    public const int MaxUsers = 100;

    public const int MaxLevelsToComplete = 7;

    const int SecondsOfDay = 24 * 60 * 60;
    const string Prize = "prize";

    // Of two records, the one with the treasure is further, however often the other has lost and gone on.
    const int ProgressOfPrize = 10_000;

    readonly LiveOpsSystem _liveOps;
    readonly LevelContent _level;
    readonly UserProfileAvatars _avatars;
    readonly CloudQuestField _field;
    readonly DBString _recordJson = new("CloudQuestEvent", DBCollection.LiveoOps) { Join = Join.Run };
    readonly DBInt _lifetimeJoins = new("CloudQuestEventLifetimeJoins", DBCollection.LiveoOps) { Join = Join.Count };
    LevelGain? _gain;

    public CloudQuestEventSystem(LiveOpsSystem liveOps, LevelContent level, UserProfileAvatars avatars, Random random)
    {
        (_liveOps, _level, _avatars, _field) = (liveOps, level, avatars, new(avatars, random));
        liveOps.Add(this);
        Rewards.AddRuns<CloudQuestRecord>(_recordJson, Feature.TreasureQuest, StepsOf);
        level.Gains.Add(_ => (_gain, _gain = null).Item1);
        level.Board.DDSystem.CloudQuest = Ease;
        var wins = level.UserStats.LifetimeTreasureQuestWins;
        level.UserStats.Figures.Add(
            new(new Art("diamond"), StatsViewTreasureQuestTxt, wins.GetValue, nameof(PlayerCounts.LifetimeTreasureQuestWins))
        );
        var options = level.App.DebuggerOptions;
        const string category = "Treasure Quest Event";
        options.CreateAction("DebugLevelComplete", LevelComplete, isCheating: true, category);
        options.CreateAction("DebugEventComplete", DebugEventComplete, isCheating: true, category);
        options.CreateAction(
            "DebugExpireState",
            () => Change(static run => run.StateEndTime = ServerTime.NowEpoch + 10),
            category: category
        );
        options.CreateAction(
            "DebugChangeToInvitePendingState",
            () =>
            {
                Rewards.DebugReset<CloudQuestRecord>(_recordJson, Feature.TreasureQuest);
                Change(static run => (run.State, run.StateEndTime) = (InvitePending, ServerTime.Now.EndOfDay().ToEpoch()));
            },
            category: category
        );
        options.CreateAction(
            "DebugChangeToInActiveState",
            () => Rewards.DebugReset<CloudQuestRecord>(_recordJson, Feature.TreasureQuest),
            category: category
        );
    }

    public CloudQuestEventRemoteConfig RemoteConfig { get; } = new();

    /// <summary>The player has been shown what the stones and the treasure are.</summary>
    public DBBool CloudQuestEventFtueShown { get; } = new("CloudQuestEventFtueShown", DBCollection.UserState) { Join = Join.Record };

    public GameEventType Type => GameEventType.TreasureQuest;

    public GameEventLook Look =>
        field ??= new(
            TreasureQuestEventViewTxt1,
            TreasureQuestInviteViewTxt2.With(MaxLevelsToComplete),
            CloudQuestPictures.Treasure,
            Color.Rgb(0x7FB8FF)
        )
        {
            Piece = CloudQuestPictures.Stone,
        };

    public Picture Icon => CloudQuestPictures.Stone;

    public string ButtonName => "treasure_quest_mm_icon";

    /// <summary>A copy of the player's record.</summary>
    public CloudQuestRecord UserData => _recordJson.Read<CloudQuestRecord>();

    /// <summary>It follows the clock by itself, also over an open menu.</summary>
    public CloudQuestEventMacroState State => StateOf(UserData);

    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            var standing = new GameEventStanding
            {
                Prize = (RewardTypes.Coins.Icon, CustomUtilities.FormatNumberWithSpaces(TotalRewardAmount)),
            };
            return StateOf(run) switch
            {
                Active => standing with
                {
                    ExpiryTime = run.StateEndTime,
                    Collected = run.StreakCount,
                    Value = run.StreakCount,
                    Most = MaxLevelsToComplete,
                },
                Complete => standing with { Value = MaxLevelsToComplete, Most = MaxLevelsToComplete, Collected = MaxLevelsToComplete },
                Fail or EventOver => standing with { Words = LocalizeString.Get(TreasureQuestEventViewTxt3) },
                Cooldown => standing with { ExpiryTime = run.StateEndTime },
                _ => standing with { IsNew = true, ExpiryTime = EndOfDay },
            };
        }
    }

    public IReadOnlyList<IAPReward> Prizes => [new(TotalRewardAmount, RewardTypes.Coins)];

    public IReadOnlyList<IAPReward> OwedRewards => [.. StepsOf(UserData).SelectMany(static step => step.Rewards)];

    public bool IsActive => State is not (Inactive or InvitePending);

    public bool IsOwing => ShareOf(UserData) > 0;

    public int UnlockLevel => RemoteConfig.Data.MinLevel;

    /// <summary>The steps that would be lost, as in "3/7".</summary>
    public string Stake => UserData is var run && StateOf(run) == Active ? $"{run.StreakCount}/{MaxLevelsToComplete}" : "";

    /// <summary>What all who reach the treasure share.</summary>
    public int TotalRewardAmount => (State == Inactive ? RemoteConfig.Data : UserData.Rules).RewardCoinsAmount;

    MainMenuFeatures Menu => _level.App.MainMenu;

    RewardManager Rewards => _level.Economy.RewardManager;

    bool IsEventDay => IsEventDayAt(ServerTime.Now);

    bool IsEventAvailable => ServerTime.IsAvailable && RemoteConfig.Data.IsFor(_level.App.Level) && IsEventDay;

    // What has ended today is not over before its rest is.
    bool CanInvite =>
        UserData is var run
        && StateOf(run) == Inactive
        && (run.StateEndTime < ServerTime.NowEpoch || run.StateEndTime > EndOfDay)
        && IsEventAvailable;

    static int EndOfDay => ServerTime.Now.EndOfDay().ToEpoch();

    static int Today => ServerTime.Now.Date.ToEpoch();

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quest)
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.DeeplinkOfferSystem.Add("treasurequest", () => _liveOps.IsEventActive(Type) ? MakeMainView() : null);
        analytics.Tracker.Blocks.Add(Report);
        achievements.LifetimeCounts[AchievementKey.TreasureHunterI] = _level.UserStats.LifetimeTreasureQuestWins.GetValue;
        quest.Add(
            WeeklyQuestMissionType.TreasureQuest,
            WeeklyQuestMissionSubType.CompleteTreasureQuest,
            new(WeeklyQuestCompleteTreasureQuest, static () => CloudQuestPictures.Treasure)
            {
                UnlockLevel = () => UnlockLevel,
                IsAvailable = () => RemoteConfig.Data.IsEnabled,
            }
        );
    }

    public bool CanStart(bool isItsDay) => isItsDay && (CanInvite || State == InvitePending && IsEventAvailable);

    public bool CanShowAsLocked(bool isItsDay) =>
        isItsDay && RemoteConfig.Data is { IsEnabled: true } rules && _level.App.Level < rules.MinLevel && IsEventDay;

    public MainMenuButton MakeButton(bool isLocked) => new GameEventButton(this, isLocked);

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        if (!RemoteConfig.Data.CanAutoOpenViews && !IsOwing)
            yield break;
        // Who has fallen today begins again when he likes.
        if (CanInvite && UserData.Run < Today)
            yield return Wait.For(Menu.Show(Invite));
        else if (HasNews)
            yield return Wait.For(Menu.Show(() => HasNews ? MakeMainView() : null));
    }

    public void MainMenuIconPressed() => UIView.Open(MakeMainView);

    /// <summary>The player joins, and the others with him.</summary>
    public void InviteAccepted()
    {
        var run = UserData;
        if (StateOf(run) != InvitePending)
            return;
        if (run.LastJoinDate != Today)
            run.JoinedStreak = run.LastJoinDate == Today - SecondsOfDay ? run.JoinedStreak + 1 : 1;
        (run.State, run.Progress, run.LastJoinDate) = (Active, 1, Today);
        run.StateEndTime = Math.Min(ServerTime.NowEpoch + Math.Min(run.Rules.EventDuration, SecondsOfDay), EndOfEventDays());
        run.UserCount = run.LastSeenUserCount = MaxUsers;
        run.Entities = _field.Draw(CloudQuestField.MostOthers, []);
        _recordJson.Write(run);
        _lifetimeJoins.ApplyChange(1);
        Menu.Refill();
        UIView.Open(MakeMainView);
    }

    /// <summary>The player takes his share. It is his in this frame, and then shown.</summary>
    public void EvenEnded()
    {
        var run = UserData;
        if (ShareOf(run) <= 0)
            return;
        var look = new RewardOptions(Feature.TreasureQuest)
        {
            Placement = "treasure_quest_complete_reward",
            AnimationType = RewardAnimationType.Economy,
        };
        Rewards.Pay(Rewards.Take(_recordJson, run, look, StepsOf(run)));
        Menu.Refill();
    }

    public void LevelComplete()
    {
        var run = UserData;
        if (StateOf(run) != Active)
            return;
        _gain = new(Icon, 1) { Before = run.StreakCount, Room = MaxLevelsToComplete };
        run.Progress++;
        run.UserCount = _field.DrawUserCount(run, ++run.StreakCount);
        bool isWon = run.StreakCount >= MaxLevelsToComplete;
        if (isWon)
        {
            run.Progress += ProgressOfPrize;
            run.WinStreak++;
            run.Owed[Prize] = run.Rules.RewardCoinsAmount / run.UserCount;
            // The next one comes on another day.
            (run.State, run.StateEndTime) = (Complete, EndOfDay);
        }
        _recordJson.Write(run);
        if (!isWon)
            return;
        _level.UserStats.IncrementLifetimeTreasureQuestWins();
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.TreasureQuest, WeeklyQuestMissionSubType.CompleteTreasureQuest, 1);
    }

    /// <summary>Only now: as long as he may go on with his level, nothing is lost.</summary>
    public void LevelFail()
    {
        if (State == Active)
            Change(static run => (run.State, run.Progress) = (Fail, run.Progress + 1));
    }

    /// <summary>What has happened since the player saw the quest last.</summary>
    public CloudQuestAdvance Advance()
    {
        var run = UserData;
        var state = StateOf(run);
        int known = run.LastSeenUserCount;
        var reason = state switch
        {
            Fail => EventViewOpenReason.LevelFail,
            EventOver => EventViewOpenReason.EventOver,
            _ when run is { LastSeenStreakCount: < 0, StreakCount: 0 } => EventViewOpenReason.InviteAccepted,
            _ when run.LastSeenStreakCount < run.StreakCount => EventViewOpenReason.LevelComplete,
            Complete => EventViewOpenReason.EventCompleted,
            _ => EventViewOpenReason.None,
        };
        int stone = run.StreakCount - (reason == EventViewOpenReason.LevelComplete ? 1 : 0);
        // The others go on without him.
        if (reason == EventViewOpenReason.LevelFail)
            run.UserCount = Math.Min(_field.DrawUserCount(run, run.StreakCount + 1), known - 1);
        List<CloudQuestEventEntityData> before = [.. run.Entities];
        if (reason is EventViewOpenReason.LevelComplete or EventViewOpenReason.LevelFail)
            run.Entities = _field.Survive(run, known, hasPlayer: reason == EventViewOpenReason.LevelComplete);
        (run.LastSeenStreakCount, run.LastSeenUserCount) = (run.StreakCount, run.UserCount);
        if (state is Fail or EventOver)
            Rest(run);
        return new(reason, stone, before, run, known);
    }

    /// <summary>The player sees it. He need not be shown it again, and if he has fallen, his rest begins.</summary>
    public void Saw(CloudQuestAdvance advance)
    {
        // Another device may have gone on meanwhile. Then he is shown that the next time.
        if (
            UserData is var run
            && (run.Run, run.Progress, run.Paid.Count) == (advance.Run.Run, advance.Run.Progress, advance.Run.Paid.Count)
        )
            _recordJson.Write(advance.Run);
        Menu.Refill();
    }

    /// <summary>The way into the next level.</summary>
    public void Play() => Menu.View?.PlayLevel();

    public AvatarCard CardOf(CloudQuestEventEntityData? other) =>
        other is null
            ? new AvatarCard(_avatars).Init()
            : new AvatarCard(_avatars).Init(new UserInfo { AvatarId = other.AvatarID, FrameId = other.FrameID });

    static IReadOnlyList<OwedStep> StepsOf(CloudQuestRecord run) =>
        ShareOf(run) is > 0 and var share ? [new(Prize, [new(share, RewardTypes.Coins)])] : [];

    static int ShareOf(CloudQuestRecord run) => run.Paid.Contains(Prize) ? 0 : run.Owed.GetValueOrDefault(Prize);

    static CloudQuestEventMacroState StateOf(CloudQuestRecord run)
    {
        if (ShareOf(run) > 0)
            return Complete;
        int left = run.StateEndTime - ServerTime.NowEpoch;
        // What ended on an earlier day is forgotten, and what ends later than tomorrow began while the clock was ahead.
        if (run.StateEndTime < Today || left > SecondsOfDay)
            return Inactive;
        return run.State switch
        {
            Active => left <= 0 ? EventOver : Active,
            Fail => Fail,
            InvitePending or Cooldown when left >= 0 => run.State,
            _ => Inactive,
        };
    }

    bool IsEventDayAt(DateTime date) => RemoteConfig.Data.ActiveDaysOfWeek.Contains(date.DayOfWeek);

    // A run that begins late has its full time where tomorrow is another of its days.
    int EndOfEventDays() => ServerTime.Now.AddDays(IsEventDayAt(ServerTime.Now.AddDays(1)) ? 1 : 0).EndOfDay().ToEpoch();

    bool HasNews =>
        UserData is var run
        && StateOf(run) is var state
        && (state is Complete or Fail || state == Active && run.LastSeenStreakCount < run.StreakCount);

    UIView? Invite() => CanInvite && _liveOps.TryInvite() ? MakeMainView() : null;

    UIView? MakeMainView()
    {
        if (CanInvite)
            ChangeToInvitePending();
        return State switch
        {
            Inactive => null,
            InvitePending => new GameEventInviteView(this) { UIName = "treasure_quest_invite_view" },
            Cooldown => new CloudQuestEventCooldownView(this),
            _ => new CloudQuestEventView(this),
        };
    }

    void ChangeToInvitePending()
    {
        var last = UserData;
        _recordJson.Write(
            new CloudQuestRecord
            {
                // A day may have several. On whatever device, the first of them is the same one.
                Run = Math.Max(Today, last.Run + 1),
                State = InvitePending,
                StateEndTime = EndOfDay,
                Rules = RemoteConfig.Data,
                // He may not have come back to see himself fall.
                WinStreak = last.State is Active or Fail ? 0 : last.WinStreak,
                JoinedStreak = last.JoinedStreak,
                LastJoinDate = last.LastJoinDate,
            }
        );
    }

    // The next quest of the day begins in a while, if there is enough left of the day.
    static void Rest(CloudQuestRecord run)
    {
        int end = ServerTime.NowEpoch + run.Rules.CoolDownDuration;
        (run.State, run.StateEndTime) = end <= EndOfDay ? (Cooldown, end) : (Inactive, EndOfDay);
        run.WinStreak = 0;
    }

    float? Ease(LevelConfig level)
    {
        var run = UserData;
        if (StateOf(run) != Active)
            return null;
        bool isInRolodex = _level.Board.IsInRolodex;
        return
            run.Rules.DDEnabledForAllLevels
            || isInRolodex && run.Rules.DDEnabledForRolodexLevels && level.IsRolodexEnabled
            || isInRolodex && run.Rules.DDEnabledForReservedDDLevels && level.IsDDEnabled
            ? run.Rules.GetUpdatedHexPercentage(run.StreakCount)
            : null;
    }

    void Change(Action<CloudQuestRecord> change) => _recordJson.Change(change);

    void DebugEventComplete()
    {
        while (State == Active)
            LevelComplete();
    }

    TreasureQuestValues Report()
    {
        var run = UserData;
        return new()
        {
            IsActive = StateOf(run) == Active,
            LifetimeWins = _level.UserStats.LifetimeTreasureQuestWins,
            LifetimeJoins = _lifetimeJoins,
            CurrentStreak = run.StreakCount,
            JoinedStreak = run.LastJoinDate >= Today - SecondsOfDay ? run.JoinedStreak : 0,
            WinStreak = run.WinStreak,
        };
    }
}
