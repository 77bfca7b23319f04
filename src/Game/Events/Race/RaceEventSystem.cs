using System.Numerics;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Quests;
using TessaSort.Social;
using static TessaSort.Events.RaceEventState;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// The race: on some days the player drives against four others, one of whom repeats his own last victory. Each won level takes him on, and the
/// first three over the line find a chest. One that he has won waits for him, however long he stays away.
/// </summary>
public sealed class RaceEventSystem(LiveOpsContent liveOps, LevelContent level, SocialContent social) : IGameEvent
{
    public const int NITRO_LEVEL_INCREASE = 2;

    const string Category = "RaceEvent";

    static readonly ChestType[] Chests = [ChestType.Gold, ChestType.Silver, ChestType.Bronze];

    readonly DBString _recordJson = new("RaceEvent", DBCollection.LiveoOps) { Join = Join.Run };

    // In this session, towards today's race.
    readonly DBInt _joiningRvWatched = new("RaceEventJoiningRvWatched", DBCollection.Local);

    // The day on which he was asked. The game may be open for several.
    int _invitedOn;
    LevelGain? _gain;
    RaceEventView? _view;

    public RaceEventConfig Config { get; } = new(level.App.Level);

    /// <summary>Races that the player has joined.</summary>
    public DBInt RaceEventLifetimeParticipated { get; } = new("RaceEventLifetimeParticipated", DBCollection.LiveoOps) { Join = Join.Count };

    /// <summary>Races in which he was first.</summary>
    public DBInt RaceEventLifetimeWon { get; } = new("RaceEventLifetimeWon", DBCollection.LiveoOps) { Join = Join.Count };

    /// <summary>The player has read the rules once.</summary>
    public DBBool RaceEventInfoPopupShown { get; } = new("RaceEventInfoPopupShown", DBCollection.UserState) { Join = Join.Record };

    public SocialContent Social => social;

    /// <summary>A copy of the player's record.</summary>
    public RaceEventRecord UserData => _recordJson.Read<RaceEventRecord>();

    /// <summary>Time runs, also over an open menu.</summary>
    public RaceEventState State => StateOf(UserData);

    public GameEventType Type => GameEventType.Race;

    public string ButtonName => "race_event_mm_icon";

    // It takes a moment to make.
    public GameEventLook Look => field ??= new(RaceEventTitle, RaceEventInviteDescription, Karts.Icon, Color.Rgb(0x8FD98A));

    public Picture Icon => Look.Toy;

    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            if (StateOf(run) is InActive or InvitePending)
                return new() { IsNew = true, ExpiryTime = Today };
            return new()
            {
                ExpiryTime = run.EndTimeEpoch,
                Collected = run.Score,
                Value = run.Score,
                Most = run.Race.LevelsToComplete,
                Next = GetPositionRewards(run, Math.Min(GetRankings(run).CurrentRank, RaceEventRecord.Places)).FirstOrDefault(),
            };
        }
    }

    /// <summary>The best of each chest.</summary>
    public IReadOnlyList<IAPReward> Prizes
    {
        get
        {
            var run = UserData;
            if (StateOf(run) is InActive or InvitePending)
                run = new() { CurrentRaceRewardData = Config.GetCurrentRaceInfo()?.RewardData ?? [] };
            return [.. Enumerable.Range(1, RaceEventRecord.Places).SelectMany(place => GetPositionRewards(run, place).Take(1))];
        }
    }

    public IReadOnlyList<IAPReward> OwedRewards =>
        UserData is var run && run.HasPendingRewards ? GetPositionRewards(run, run.OwedPlace) : [];

    public bool IsActive => State is Active or Claimable or Finished;

    public bool IsOwing => UserData is var run && run.HasPendingRewards && StateOf(run) != Active;

    public int UnlockLevel => Config.Data.MinLevel;

    public string Stake => UserData is { IsNitroEnabled: true } run && StateOf(run) == Active ? $"x{NITRO_LEVEL_INCREASE}" : "";

    /// <summary>The level with which the player would cross the line, if he wins all until then.</summary>
    public int TargetLevel =>
        level.App.Level
        - 1
        + (
            UserData is var run && StateOf(run) == Active
                ? run.Race.LevelsToComplete - run.Score
                : Config.GetCurrentRaceInfo()?.LevelsToComplete ?? RaceEventInfo.UsualLevels
        );

    /// <summary>Films that he has watched to join, and how many there are.</summary>
    public (int Watched, int Total) JoiningRvs => (_joiningRvWatched, Config.Data.ToJoinRvCount);

    MainMenuFeatures Menu => level.App.MainMenu;

    RewardManager Rewards => level.Economy.RewardManager;

    // The last second of the day. Whoever joins today, on whatever device, is in the same race.
    static int Today => ServerTime.Now.EndOfDay().ToEpoch();

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quest)
    {
        remote.FirebaseRemoteData.Add(Config);
        remote.DeeplinkOfferSystem.Add("race", MakeMainView);
        liveOps.LiveOpsSystem.Add(this);
        Rewards.AddRuns<RaceEventRecord>(_recordJson, Feature.RaceEvent, StepsOf);
        liveOps.PinataSystem.IsRaceOn = () => State != InActive;
        liveOps.GhostSystem.PercentageChanges = () => Config.Data.PercentageChanges;
        liveOps.GhostSystem.CountToResetGhost = () => Config.Data.CountToResetGhost;
        level.Gains.Add(_ => (_gain, _gain = null).Item1);
        ApplicationUserState.NewSessionStarted += ForgetFilms;
        ApplicationUserState.NewDayStarted += ForgetFilms;
        achievements.LifetimeCounts[AchievementKey.RaceChampionI] = RaceEventLifetimeWon.GetValue;
        level.UserStats.Figures.Add(
            new(new Art("race"), StatsViewRacesWonTxt, RaceEventLifetimeWon.GetValue, nameof(PlayerCounts.RacesWon))
        );
        AddMission(WeeklyQuestMissionSubType.GetFirstPosition, WeeklyQuestWinRace);
        AddMission(WeeklyQuestMissionSubType.GetTop3Position, WeeklyQuestWinRaceTopThree);
        analytics.Tracker.Blocks.Add(new RaceEventValuesReader(this, liveOps.GhostSystem).Read);
        var options = level.App.DebuggerOptions;
        options.CreateAction("ScoreIncrement", DebugWinLevels, isCheating: true, Category);
        options.CreateAction("RaceNextHour", () => Change(static run => run.StartAt(run.StartTimeEpoch - 60 * 60)), category: Category);
        options.CreateAction("RaceEventEnd", () => Change(static run => run.EndTimeEpoch = ServerTime.NowEpoch), category: Category);
        options.CreateAction(
            "RaceClearLastEvent",
            () => Rewards.DebugReset<RaceEventRecord>(_recordJson, Feature.RaceEvent),
            isCheating: true,
            Category
        );

        void AddMission(WeeklyQuestMissionSubType place, LocalizationKeywords text) =>
            quest.Add(
                WeeklyQuestMissionType.Race,
                place,
                new(text, static () => Karts.Icon) { UnlockLevel = () => UnlockLevel, IsAvailable = () => Config.IsEnabled }
            );
    }

    public bool CanStart(bool isItsDay) => isItsDay && State == InvitePending;

    public bool CanShowAsLocked(bool isItsDay) =>
        isItsDay
        && Config is { IsEnabled: true, HasLevel: false }
        && level.App.Level < UnlockLevel
        && Config.GetCurrentRaceInfo() is not null;

    public MainMenuButton MakeButton(bool isLocked) => new RaceEventMainMenuButton(this, isLocked);

    public void MainMenuInit(bool isLevelComplete) => MainMenuOpened();

    /// <summary>The others do not wait for the player.</summary>
    public void MainMenuOpened()
    {
        ValidateEventState();
        if (State != Active || !ServerTime.IsValidSessionTime)
            return;
        var run = UserData;
        run.Bots.UpdateScore(run.ElapsedSeconds, liveOps.GhostSystem.GetLevelsCompletedInDuration);
        _recordJson.Write(run);
    }

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        yield return Wait.For(Menu.Show(() => UserData is { CanShowFinishView: true } && IsOwing ? MakeView() : Invite()));
        // Who has joined sees how it starts.
        yield return Wait.Until(() => !_view.IsThere());
    }

    public void MainMenuIconPressed()
    {
        MainMenuOpened();
        UIView.Open(MakeMainView);
    }

    public void InviteAccepted()
    {
        if (State != InvitePending || Config.GetCurrentRaceInfo() is not { } race)
            return;
        // All that can fail comes before anything changes.
        var rewards = Config.RollRewards(race, Statics.Device.World.Random);
        var ghost = liveOps.GhostSystem;
        ghost.NewLeagueStarted();
        var bots = RaceEventBotData.GenerateBots(race.LevelsToComplete, ghost.GhostIndex, social, liveOps.BotNames);
        var run = new RaceEventRecord
        {
            Run = Today,
            Progress = 1,
            State = Active,
            Race = race,
            CurrentRaceRewardData = rewards,
            Bots = bots,
            NitrosAvailable = Config.Data.NitrosAvailable,
        };
        run.StartAt(ServerTime.NowEpoch);
        _recordJson.Write(run);
        ForgetFilms();
        RaceEventLifetimeParticipated.ApplyChange(1);
        Menu.Refill();
        _view = UIView.Open(() => new RaceEventView(this, hasJustJoined: true));
    }

    /// <summary>A film towards joining was watched.</summary>
    public void WatchedToJoin() => _joiningRvWatched.ApplyChange(1);

    /// <summary>The next won level counts double.</summary>
    public void ArmNitro() =>
        Change(static run =>
        {
            if (run.IsNitroAvailable)
                run.IsNitroEnabled = true;
        });

    void DebugWinLevels()
    {
        for (int level = 0; level < 5; level++)
            LevelComplete();
    }

    public void LevelComplete()
    {
        ValidateEventState();
        var run = UserData;
        if (StateOf(run) != Active)
            return;
        int before = run.Score;
        int most = run.Race.LevelsToComplete;
        int count = run.IsNitroEnabled ? NITRO_LEVEL_INCREASE : 1;
        run.Score = Math.Min(before + count, most);
        run.Progress++;
        run.SpendNitro();
        _gain = new(Icon, run.Score - before) { Before = before, Room = most };
        bool hasFinished = run.Score >= most;
        if (hasFinished)
            run.Finish();
        int seconds = run.ElapsedSeconds;
        for (int i = 0; i < count; i++)
        {
            if (before + i < most)
                liveOps.GhostSystem.LevelCompleted(seconds);
            run.Bots.UpdateScore(seconds, liveOps.GhostSystem.GetLevelsCompletedInDuration);
        }
        _recordJson.Write(run);
        if (hasFinished)
            ReportPlace(run.FinishRank);
        // All steps are taken.
        if (!run.Bots.CanUpdateBotScores)
            EventFinished();
    }

    /// <summary>An armed nitro is gone, and nobody is any farther.</summary>
    public void LevelFail()
    {
        if (Stake.Length > 0)
            Change(static run => run.SpendNitro());
    }

    /// <summary>Where everybody is now.</summary>
    public RaceEventRankings GetRankings(RaceEventRecord run) => new(run, social.UserProfile);

    /// <summary>The player has seen everybody where he is now. Next time they move from there.</summary>
    public void RaceViewOpened() =>
        Change(static run =>
        {
            run.LastShownScore = run.Score;
            foreach (var bot in run.Bots.BotDetails)
                bot.LastShownScore = bot.Score;
            run.CanShowFinishView &= run.State is Active;
        });

    /// <summary>What is in the chest of a place.</summary>
    /// <param name="place">From 1.</param>
    public IReadOnlyList<IAPReward> GetPositionRewards(RaceEventRecord run, int place) =>
        Rewards.GetFilteredRewards(run.RewardsOf(place), Feature.RaceEvent);

    public static ChestType ChestOf(int place) => Chests[place - 1];

    /// <summary>The player has seen how it has ended, and takes what he has won.</summary>
    public void EvenEnded() => ClaimRewards(null);

    /// <param name="chestPlace">Where on the canvas the player has seen his chest.</param>
    public void ClaimRewards(Vector2? chestPlace)
    {
        if (State is not (Claimable or Finished))
            return;
        EventFinished();
        var run = UserData;
        int place = run.OwedPlace;
        (run.State, run.Progress) = (InActive, EventRun.AtEnd);
        var look = new RewardOptions(Feature.RaceEvent)
        {
            Placement = $"race_event_chest_{place}",
            AnimationType = RewardAnimationType.Chest,
        };
        if (place > 0)
            look = look with
            {
                ChestSetupConfig = new(ChestOf(place)) { StartPosition = chestPlace, StartScale = chestPlace is null ? 1 : 0.3f },
            };
        var gift = Rewards.Take(_recordJson, run, look, StepsOf(run));
        if (run.FinishRank == 1)
        {
            liveOps.GhostSystem.UpdateGhostForNextEvent();
            liveOps.GhostSystem.RaceEventUserLostStreak.SetValue(0);
        }
        Rewards.Pay(gift);
        Menu.Refill();
    }

    /// <summary>Keeps what has happened in the race.</summary>
    public void Change(Action<RaceEventRecord> change) => _recordJson.Change(change);

    /// <summary>Into the next level.</summary>
    public void Play() => Menu.View?.PlayLevel();

    void ReportPlace(int place)
    {
        if (place <= RaceEventRecord.Places)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Race, WeeklyQuestMissionSubType.GetTop3Position, 1);
        if (place > 1)
            return;
        RaceEventLifetimeWon.ApplyChange(1);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.Race, WeeklyQuestMissionSubType.GetFirstPosition, 1);
        foreach (var key in AchievementFamily.Of(AchievementKey.RaceChampionI).Keys)
            AchievementEvents.ReportAchievementProgress(key, 1);
    }

    RaceEventState StateOf(RaceEventRecord run) =>
        run.State == Active && run.IsRunning ? Active
        : run.HasPendingRewards || run.State != InActive && run.Run == Today
            ? run.State == Claimable ? Claimable
                : Finished
        : CanJoin(run) ? InvitePending
        : InActive;

    // Once a day, and never beside a piñata.
    bool CanJoin(RaceEventRecord run) =>
        ServerTime.IsAvailable
        && Config is { IsEnabled: true, HasLevel: true }
        && run.Run != Today
        && Config.GetCurrentRaceInfo() is not null
        && !liveOps.PinataSystem.IsActive;

    // A race ends with its time, and at the latest with its day for who has come in.
    void ValidateEventState()
    {
        if (!ServerTime.IsValidSessionTime)
            return;
        var run = UserData;
        // The clock was ahead when it began, and nobody shall lose by that.
        if (run.State == Active && run.StartTimeEpoch > ServerTime.NowEpoch && !ServerTime.IsInDoubt)
            Change(static run => run.StartAt(ServerTime.NowEpoch));
        else if (run.State == Active && !run.IsRunning || run.State == Claimable && run.Run != Today)
            EventFinished();
    }

    void EventFinished()
    {
        var run = UserData;
        if (run.State is not (Active or Claimable))
            return;
        // Where the time has ended it, only the last step is further.
        run.Progress = run.State == Active ? EventRun.AtEnd - 1 : run.Progress + 1;
        run.State = Finished;
        run.EndTimeEpoch = Math.Min(run.EndTimeEpoch, ServerTime.NowEpoch);
        run.Bots.UpdateScore(run.Race.Time, liveOps.GhostSystem.GetLevelsCompletedInDuration);
        _recordJson.Write(run);
        liveOps.GhostSystem.EventEnded(run.FinishRank);
        liveOps.PinataSystem.ChangeToRaceEventEnded();
    }

    RaceEventView? MakeView() => State is InActive or InvitePending ? null : _view = new(this, hasJustJoined: false);

    UIView? MakeMainView() => State == InvitePending ? new RaceEventInviteView(this) : MakeView();

    RaceEventInviteView? Invite()
    {
        // He may come by the button first, or play on at once.
        bool isEarly = level.App.ApplicationUserState.LevelsCompletedInSession < Config.Data.LevelsPerSessionForAutoPopup;
        if (_invitedOn == Today || isEarly || State != InvitePending || !liveOps.LiveOpsSystem.TryInvite())
            return null;
        _invitedOn = Today;
        return new(this);
    }

    static IReadOnlyList<OwedStep> StepsOf(RaceEventRecord run) =>
        run.HasPendingRewards ? [new(RaceEventRecord.Chest, run.RewardsOf(run.OwedPlace))] : [];

    void ForgetFilms() => _joiningRvWatched.SetValue(0);
}
