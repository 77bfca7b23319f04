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
public sealed class RaceEventSystem(LiveOpsContent liveOps, LevelContent level, SocialContent social)
    : ADayEventSystem<RaceEventRecord>(liveOps.LiveOpsSystem, level, "RaceEvent", Feature.RaceEvent),
        IGameEvent
{
    public const int NITRO_LEVEL_INCREASE = 2;

    const string Category = "RaceEvent";

    static readonly ChestType[] Chests = [ChestType.Gold, ChestType.Silver, ChestType.Bronze];

    // In this session, towards today's race.
    readonly DBInt _joiningRvWatched = new("RaceEventJoiningRvWatched", DBCollection.Local);

    // The day on which he was asked. The game may be open for several.
    int _invitedOn;
    RaceEventView? _view;

    public RaceEventConfig Config { get; } = new(level.App.Level);

    /// <summary>Races that the player has joined.</summary>
    public DBInt RaceEventLifetimeParticipated { get; } = new("RaceEventLifetimeParticipated", DBCollection.LiveoOps) { Join = Join.Count };

    /// <summary>Races in which he was first.</summary>
    public DBInt RaceEventLifetimeWon { get; } = new("RaceEventLifetimeWon", DBCollection.LiveoOps) { Join = Join.Count };

    /// <summary>The player has read the rules once.</summary>
    public DBBool RaceEventInfoPopupShown { get; } = new("RaceEventInfoPopupShown", DBCollection.UserState) { Join = Join.Record };

    public SocialContent Social => social;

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

    public bool HasNews =>
        UserData is { CanShowFinishView: true } run && StateOf(run) is Claimable or Finished && (IsOwing || IsUnseen(run));

    public override int UnlockLevel => Config.Data.MinLevel;

    public string Stake => UserData is { IsNitroEnabled: true } run && StateOf(run) == Active ? $"x{NITRO_LEVEL_INCREASE}" : "";

    /// <summary>The level with which the player would cross the line, if he wins all until then.</summary>
    public int TargetLevel =>
        Level.App.Level
        - 1
        + (
            UserData is var run && StateOf(run) == Active
                ? run.Race.LevelsToComplete - run.Score
                : Config.GetCurrentRaceInfo()?.LevelsToComplete ?? RaceEventInfo.UsualLevels
        );

    /// <summary>Films that he has watched to join, and how many there are.</summary>
    public (int Watched, int Total) JoiningRvs => (_joiningRvWatched, Config.Data.ToJoinRvCount);

    public override IReadOnlyCollection<DayOfWeek> Days => Config.Days;

    protected override bool IsEnabled => Config.IsEnabled;

    protected override bool HasLevel => Config.HasLevel;

    public void Connect(RemoteContent remote, AnalyticsContent analytics, AchievementSystem achievements, WeeklyQuestSystem quest)
    {
        remote.FirebaseRemoteData.Add(Config);
        remote.DeeplinkOfferSystem.Add("race", MakeMainView);
        liveOps.LiveOpsSystem.Add(this);
        liveOps.PinataSystem.IsRaceOn = () => State != InActive;
        liveOps.GhostSystem.PercentageChanges = () => Config.Data.PercentageChanges;
        liveOps.GhostSystem.CountToResetGhost = () => Config.Data.CountToResetGhost;
        ApplicationUserState.NewSessionStarted += ForgetFilms;
        ApplicationUserState.NewDayStarted += ForgetFilms;
        achievements.LifetimeCounts[AchievementKey.RaceChampionI] = RaceEventLifetimeWon.GetValue;
        Level.UserStats.Figures.Add(
            new(new Art("race"), StatsViewRacesWonTxt, RaceEventLifetimeWon.GetValue, nameof(PlayerCounts.RacesWon))
        );
        AddMission(WeeklyQuestMissionSubType.GetFirstPosition, WeeklyQuestWinRace);
        AddMission(WeeklyQuestMissionSubType.GetTop3Position, WeeklyQuestWinRaceTopThree);
        analytics.Tracker.Blocks.Add(new RaceEventValuesReader(this, liveOps.GhostSystem).Read);
        var options = Level.App.DebuggerOptions;
        options.CreateAction("ScoreIncrement", DebugWinLevels, isCheating: true, Category);
        options.CreateAction("RaceNextHour", () => Change(static run => run.StartAt(run.StartTimeEpoch - 60 * 60)), category: Category);
        options.CreateAction("RaceEventEnd", () => Change(static run => run.EndTimeEpoch = ServerTime.NowEpoch), category: Category);
        options.CreateAction("RaceClearLastEvent", DebugReset, isCheating: true, Category);

        void AddMission(WeeklyQuestMissionSubType place, LocalizationKeywords text) =>
            quest.Add(
                WeeklyQuestMissionType.Race,
                place,
                new(text, static () => Karts.Icon) { UnlockLevel = () => UnlockLevel, IsAvailable = () => Config.IsEnabled }
            );
    }

    public bool CanStart(bool isItsDay) => isItsDay && State == InvitePending;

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
        RecordJson.Write(run);
    }

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        yield return Wait.For(Menu.Show(() => HasNews ? MakeView() : Invite()));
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
        var random = Level.App.World.Random;
        var rewards = Config.RollRewards(race, random);
        var ghost = liveOps.GhostSystem;
        ghost.NewLeagueStarted();
        var bots = RaceEventBotData.GenerateBots(race.LevelsToComplete, ghost.GhostIndex, social, liveOps.BotNames, random);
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
        RecordJson.Write(run);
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
        Level.Gained(new(Icon, run.Score - before) { Before = before, Room = most });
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
        RecordJson.Write(run);
        if (hasFinished)
            ReportPlace(run.FinishRank);
        // All steps of the podium are taken, and so the race is over.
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
    public void RaceViewOpened()
    {
        Change(static run =>
        {
            run.LastShownScore = run.Score;
            foreach (var bot in run.Bots.BotDetails)
                bot.LastShownScore = bot.Score;
            run.CanShowFinishView &= run.State is Active;
        });
        // Of yesterday's race there is no more to see.
        if (State is InActive or InvitePending)
            Menu.Refill();
    }

    /// <summary>What is in the chest of a place.</summary>
    /// <param name="place">From 1.</param>
    public IReadOnlyList<IAPReward> GetPositionRewards(RaceEventRecord run, int place) => GetGift(run.RewardsOf(place));

    public static ChestType ChestOf(int place) => Chests[place - 1];

    /// <summary>The player has seen how it has ended, and takes what he has won.</summary>
    public void EvenEnded() => ClaimRewards(null);

    /// <param name="chestPlace">Where on the canvas the player has seen his chest.</param>
    public void ClaimRewards(Vector2? chestPlace)
    {
        if (UserData.State == InActive || State == Active)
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
        var gift = Rewards.Take(RecordJson, run, look, [.. Settle(run)]);
        if (run.FinishRank == 1)
        {
            liveOps.GhostSystem.UpdateGhostForNextEvent();
            liveOps.GhostSystem.RaceEventUserLostStreak.SetValue(0);
        }
        Rewards.Pay(gift);
        Menu.Refill();
    }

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

    protected override bool HasTime(RaceEventRecord run, int time) => run.EndTimeEpoch > time;

    protected override IEnumerable<OwedStep> Settle(RaceEventRecord run) =>
        run.HasPendingRewards ? [new(RaceEventRecord.Chest, run.RewardsOf(run.OwedPlace))] : [];

    RaceEventState StateOf(RaceEventRecord run)
    {
        if (run.State == Active && IsRunning(run))
            return Active;
        if (run.HasPendingRewards || run.State != InActive && (run.Run == Today || IsUnseen(run)))
            return run.State == Claimable ? Claimable : Finished;
        // Once a day, and never beside a piñata.
        return IsOpen && run.Run != Today && !liveOps.PinataSystem.IsActive ? InvitePending : InActive;
    }

    // Who has won no level need not hear of it.
    static bool IsUnseen(RaceEventRecord run) => run is { CanShowFinishView: true, Score: > 0 } && IsNews(run.EndTimeEpoch);

    // A race ends with its time, and at the latest with its day for who has come in.
    void ValidateEventState()
    {
        if (!ServerTime.IsValidSessionTime)
            return;
        var run = UserData;
        // The clock was ahead when it began, and nobody shall lose by that.
        if (run.State == Active && run.StartTimeEpoch > ServerTime.NowEpoch && !ServerTime.IsInDoubt)
            Change(static run => run.StartAt(ServerTime.NowEpoch));
        else if (run.State == Active && !IsRunning(run) || run.State == Claimable && run.Run != Today)
            EventFinished();
    }

    void EventFinished()
    {
        var run = UserData;
        if (run.State is not (Active or Claimable))
            return;
        // A race that its time has ended is further than any that still runs; only the step in which the player is paid comes after it.
        run.Progress = run.State == Active ? EventRun.AtEnd - 1 : run.Progress + 1;
        run.State = Finished;
        run.EndTimeEpoch = Math.Min(run.EndTimeEpoch, ServerTime.NowEpoch);
        run.Bots.UpdateScore(run.Race.Time, liveOps.GhostSystem.GetLevelsCompletedInDuration);
        RecordJson.Write(run);
        liveOps.GhostSystem.EventEnded(run.FinishRank);
        liveOps.PinataSystem.ChangeToRaceEventEnded();
    }

    RaceEventView? MakeView() => State is InActive or InvitePending ? null : _view = new(this, hasJustJoined: false);

    UIView? MakeMainView() => State == InvitePending ? new RaceEventInviteView(this) : MakeView();

    RaceEventInviteView? Invite()
    {
        // He may come by the button first, or play on at once.
        bool isEarly = Level.App.ApplicationUserState.LevelsCompletedInSession < Config.Data.LevelsPerSessionForAutoPopup;
        if (_invitedOn == Today || isEarly || State != InvitePending || !LiveOps.TryInvite())
            return null;
        _invitedOn = Today;
        return new(this);
    }

    void ForgetFilms() => _joiningRvWatched.SetValue(0);
}
