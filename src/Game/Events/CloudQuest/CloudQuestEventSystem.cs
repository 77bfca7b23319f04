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
public sealed class CloudQuestEventSystem : ADayEventSystem<CloudQuestRecord>, IGameEvent
{
    /// <summary>Players at the start, the player among them.</summary>
    public const int MaxUsers = 100;

    public const int MaxLevelsToComplete = 7;

    const string Prize = "prize";

    // Of two records, the one with the treasure is further, however often the other has lost and gone on.
    const int ProgressOfPrize = 10_000;

    readonly UserProfileAvatars _avatars;
    readonly CloudQuestField _field;
    readonly DBInt _lifetimeJoins = new("CloudQuestEventLifetimeJoins", DBCollection.LiveoOps) { Join = Join.Count };

    public CloudQuestEventSystem(LiveOpsSystem liveOps, LevelContent level, UserProfileAvatars avatars, Random random)
        : base(liveOps, level, "CloudQuestEvent", Feature.TreasureQuest)
    {
        (_avatars, _field) = (avatars, new(avatars, random));
        liveOps.Add(this);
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
                DebugReset();
                Change(static run => (run.State, run.StateEndTime) = (InvitePending, ServerTime.Now.EndOfDay().ToEpoch()));
            },
            category: category
        );
        options.CreateAction("DebugChangeToInActiveState", DebugReset, category: category);
    }

    public CloudQuestEventRemoteConfig RemoteConfig { get; } = new();

    /// <summary>The player has been shown what the stones and the treasure are.</summary>
    public DBBool CloudQuestEventFtueShown { get; } = new("CloudQuestEventFtueShown", DBCollection.UserState) { Join = Join.Record };

    public GameEventType Type => GameEventType.TreasureQuest;

    public GameEventLook Look =>
        new(
            TreasureQuestEventViewTxt1,
            TreasureQuestInviteViewTxt2.With(MaxLevelsToComplete, Duration),
            CloudQuestPictures.Treasure,
            Color.Rgb(0x7FB8FF)
        )
        {
            Piece = CloudQuestPictures.Stone,
        };

    public Picture Icon => CloudQuestPictures.Stone;

    public string ButtonName => "treasure_quest_mm_icon";

    /// <summary>It follows the clock by itself, also over an open menu.</summary>
    public CloudQuestEventMacroState State => StateOf(UserData);

    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            var standing = new GameEventStanding
            {
                Prize = (RewardTypes.Coins.Icon, CustomUtilities.FormatNumberWithSpaces(RulesOf(run).RewardCoinsAmount)),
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
                Fail or EventOver => standing with { IsOver = true },
                Cooldown => standing with { ExpiryTime = run.StateEndTime, IsPause = true },
                _ => standing with { IsNew = true, ExpiryTime = Today },
            };
        }
    }

    public IReadOnlyList<IAPReward> Prizes => [new(TotalRewardAmount, RewardTypes.Coins)];

    public IReadOnlyList<IAPReward> OwedRewards => [.. Settle(UserData).SelectMany(static step => step.Rewards)];

    public bool IsActive => State is not (Inactive or InvitePending);

    public bool IsOwing => ShareOf(UserData) > 0;

    public bool HasNews =>
        UserData is var run
        && StateOf(run) switch
        {
            Complete or Fail => true,
            Active => run.LastSeenStreakCount < run.StreakCount,
            EventOver => run.StreakCount > 0,
            _ => false,
        };

    public override int UnlockLevel => RemoteConfig.Data.MinLevel;

    public override IReadOnlyCollection<DayOfWeek> Days => RemoteConfig.Data.ActiveDaysOfWeek;

    /// <summary>The steps that would be lost, as in "3/7".</summary>
    public string Stake => UserData is var run && StateOf(run) == Active ? $"{run.StreakCount}/{MaxLevelsToComplete}" : "";

    /// <summary>What all who reach the treasure share.</summary>
    public int TotalRewardAmount => Rules.RewardCoinsAmount;

    /// <summary>How long a run lasts, as in "2h".</summary>
    public LocalizedText Duration => CustomUtilities.TimeInLargestUnit(Rules.EventDuration);

    CloudQuestEventRemoteData Rules => RulesOf(UserData);

    protected override bool IsEnabled => RemoteConfig.Data.IsEnabled;

    protected override bool HasLevel => RemoteConfig.Data.IsFor(Level.App.Level);

    // What has ended today is not over before its rest is.
    bool CanInvite =>
        UserData is var run && StateOf(run) == Inactive && (run.StateEndTime < ServerTime.NowEpoch || run.StateEndTime > Today) && IsOpen;

    // The first second of the day.
    static int Morning => Today + 1 - SecondsOfDay;

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quest)
    {
        remote.FirebaseRemoteData.Add(RemoteConfig);
        remote.DeeplinkOfferSystem.Add("treasurequest", () => LiveOps.IsEventActive(Type) ? MakeMainView() : null);
        analytics.Tracker.Blocks.Add(Report);
        achievements.LifetimeCounts[AchievementKey.TreasureHunterI] = Level.UserStats.LifetimeTreasureQuestWins.GetValue;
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

    public bool CanStart(bool isItsDay) => isItsDay && (CanInvite || State == InvitePending && IsOpen);

    public MainMenuButton MakeButton(bool isLocked) => new GameEventButton(this, isLocked);

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        if (!RemoteConfig.Data.CanAutoOpenViews && !IsOwing)
            yield break;
        // Who has fallen today begins again when he likes.
        if (CanInvite && UserData.Run < Morning)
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
        if (run.LastJoinDate != Morning)
            run.JoinedStreak = run.LastJoinDate == Morning - SecondsOfDay ? run.JoinedStreak + 1 : 1;
        (run.State, run.Progress, run.LastJoinDate) = (Active, 1, Morning);
        run.StateEndTime = ServerTime.NowEpoch + Math.Min(run.Rules.EventDuration, SecondsOfDay);
        run.UserCount = run.LastSeenUserCount = MaxUsers;
        run.Entities = _field.Draw(CloudQuestField.MostOthers, []);
        RecordJson.Write(run);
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
        Rewards.Pay(Rewards.Take(RecordJson, run, look, [.. Settle(run)]));
        Menu.Refill();
    }

    public void LevelComplete()
    {
        var run = UserData;
        if (StateOf(run) != Active)
            return;
        Level.Gained(new(Icon, 1) { Before = run.StreakCount, Room = MaxLevelsToComplete });
        run.Progress++;
        run.UserCount = _field.DrawUserCount(run, ++run.StreakCount);
        bool isWon = run.StreakCount >= MaxLevelsToComplete;
        if (isWon)
        {
            run.Progress += ProgressOfPrize;
            run.WinStreak++;
            run.Owed[Prize] = run.Rules.RewardCoinsAmount / run.UserCount;
            // The next one comes on another day than this one began.
            (run.State, run.StateEndTime) = (Complete, run.Run - run.Run % SecondsOfDay + SecondsOfDay - 1);
        }
        RecordJson.Write(run);
        if (!isWon)
            return;
        Level.UserStats.IncrementLifetimeTreasureQuestWins();
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.TreasureQuest, WeeklyQuestMissionSubType.CompleteTreasureQuest, 1);
    }

    /// <summary>Only now: as long as he may go on with his level, nothing is lost.</summary>
    public void LevelFail()
    {
        if (State == Active)
            Change(static run => (run.State, run.Progress, run.StateEndTime) = (Fail, run.Progress + 1, ServerTime.NowEpoch));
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
            RecordJson.Write(advance.Run);
        Menu.Refill();
    }

    public AvatarCard CardOf(CloudQuestEventEntityData? other) =>
        other is null
            ? new AvatarCard(_avatars).Init()
            : new AvatarCard(_avatars).Init(new UserInfo { AvatarId = other.AvatarID, FrameId = other.FrameID });

    protected override bool HasTime(CloudQuestRecord run, int time) => run.StateEndTime - time is > 0 and <= SecondsOfDay;

    protected override IEnumerable<OwedStep> Settle(CloudQuestRecord run) =>
        ShareOf(run) is > 0 and var share ? [new(Prize, [new(share, RewardTypes.Coins)])] : [];

    static int ShareOf(CloudQuestRecord run) => run.Paid.Contains(Prize) ? 0 : run.Owed.GetValueOrDefault(Prize);

    CloudQuestEventRemoteData RulesOf(CloudQuestRecord run) => StateOf(run) == Inactive ? RemoteConfig.Data : run.Rules;

    CloudQuestEventMacroState StateOf(CloudQuestRecord run)
    {
        if (ShareOf(run) > 0)
            return Complete;
        int left = run.StateEndTime - ServerTime.NowEpoch;
        return run.State switch
        {
            Active when IsRunning(run) => Active,
            // What ends later than tomorrow began while the clock was ahead.
            _ when left > SecondsOfDay => Inactive,
            // Who had won no level, or has lost one, need not hear of it on another day.
            Active when run.StateEndTime >= Morning || run.StreakCount > 0 && IsNews(run.StateEndTime) => EventOver,
            Fail when run.StateEndTime >= Morning => Fail,
            InvitePending or Cooldown when left >= 0 => run.State,
            _ => Inactive,
        };
    }

    UIView? Invite() => CanInvite && LiveOps.TryInvite() ? MakeMainView() : null;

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
        RecordJson.Write(
            new CloudQuestRecord
            {
                // A day may have several. On whatever device, the first of them is the same one.
                Run = Math.Max(Morning, last.Run + 1),
                State = InvitePending,
                StateEndTime = Today,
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
        int end = Math.Min(run.StateEndTime, ServerTime.NowEpoch) + run.Rules.CoolDownDuration;
        (run.State, run.StateEndTime) = end <= Today ? (Cooldown, end) : (Inactive, Today);
        run.WinStreak = 0;
    }

    float? Ease(LevelConfig level)
    {
        var run = UserData;
        if (StateOf(run) != Active)
            return null;
        bool isInRolodex = Level.Board.IsInRolodex;
        return
            run.Rules.DDEnabledForAllLevels
            || isInRolodex && run.Rules.DDEnabledForRolodexLevels && level.IsRolodexEnabled
            || isInRolodex && run.Rules.DDEnabledForReservedDDLevels && level.IsDDEnabled
            ? run.Rules.GetUpdatedHexPercentage(run.StreakCount)
            : null;
    }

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
            LifetimeWins = Level.UserStats.LifetimeTreasureQuestWins,
            LifetimeJoins = _lifetimeJoins,
            CurrentStreak = run.StreakCount,
            JoinedStreak = run.LastJoinDate >= Morning - SecondsOfDay ? run.JoinedStreak : 0,
            WinStreak = run.WinStreak,
        };
    }
}
