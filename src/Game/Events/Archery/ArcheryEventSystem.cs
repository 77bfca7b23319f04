using System.Diagnostics.CodeAnalysis;
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Social;
using static TessaSort.LiveOps.GameEventState;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>
/// Archery: on some days each win in a row hits more points. They bring gifts on the way, and at the end of the day a place among those whom
/// the server has chosen. A day that is over waits for the player, however long he stays away, and nothing that he has won in it is lost.
/// </summary>
public sealed class ArcheryEventSystem(LiveOpsSystem liveOps, LevelContent level, SocialContent social, RemoteContent remote)
    : ADayEventSystem<ArcheryEventUserData>(liveOps, level, "ArcheryEventUserData", Feature.DartDash),
        IGameEvent,
        IArcheryEventSystem
{
    const string REWARD_PLACEMENT = "arrow_hunt";
    const string Category = "Arrow Hunt";
    const int LostGroupTime = 7 * 24 * 60 * 60;

    // Won while the server looks for a group.
    int _joiningWins;
    bool _isEnding;
    bool _wantsToPlay;
    ArcheryButton? _button;

    // His places on days that were over before this device heard of them.
    readonly Dictionary<int, int> _earlierRanks = [];

    ArcheryEventGroups Groups => field ??= new(remote, social.LeaderboardSystem, RecordJson);

    public ArcheryEventConfig Config { get; } = new(level.App.Level);

    public ArcheryEventCareer Career { get; } = new(remote.MMRConfig);

    public SocialContent Social => social;

    public GameEventState State => StateOf(UserData);

    public GameEventType Type => GameEventType.Archery;

    // It takes a moment to make.
    public GameEventLook Look =>
        field ??= new(DartDashEventViewTxt1, ArrowHuntInviteViewDescription, Bullseye.Icon, Color.Rgb(0x45B9F2))
        {
            ToySize = 0.94f,
            WholeToy = Bullseye.Of(2),
        };

    public Picture Icon => Look.Toy;

    public string ButtonName => $"{REWARD_PLACEMENT}_mm_icon";

    public GameEventStanding Standing
    {
        get
        {
            var run = UserData;
            if (StateOf(run) is Inactive or InvitePending)
                return new() { IsNew = true, ExpiryTime = Today };
            var next = run.Rules.GetCheckpointRewardAtIndex(run.CheckpointIndex);
            return new()
            {
                ExpiryTime = run.Run,
                Collected = run.Score,
                Value = next is null ? 0 : run.CurrentCheckpointScore,
                Most = next?.Key ?? 0,
                Next = next is null ? null : GetIAPRewards(next).FirstOrDefault(),
                Waiting = run.Owed.Count,
                Reached = run.CheckpointIndex,
                Steps = run.Rules.CheckpointRewards.Count,
            };
        }
    }

    public IReadOnlyList<IAPReward> Prizes =>
        [.. Rules.PositionRewards.OrderBy(static reward => reward.Key).Take(3).SelectMany(reward => GetIAPRewards(reward).Take(1))];

    public IReadOnlyList<IAPReward> OwedRewards => GetGift(UserData.OwedRewards);

    // Until he has seen how it has ended.
    public bool IsActive => State is Active or RewardPending or Finished;

    public bool IsOwing => UserData.Owed.Count > 0;

    public bool HasNews => UserData is var run && (StateOf(run) is RewardPending or Finished || run.State == Active && !IsRunning(run));

    public override int UnlockLevel => Config.Data.MinLevel;

    public override IReadOnlyCollection<DayOfWeek> Days => Config.Data.DaysOfWeek;

    protected override bool IsEnabled => Config.IsFeatureEnabled;

    protected override bool HasLevel => Config.HasLevel;

    public string Stake =>
        UserData is var run
        && IsPlaying(run)
        && run.Rules.GetMultiplierAtIndex(Math.Max(run.MultiplierIndex, run.PrevActiveMultiplierIndex)) is > 1 and var multiplier
            ? $"x{multiplier}"
            : "";

    public string CurrentEventDivision => UserData is { State: Active or RewardPending } run ? run.CurrentEventKey : "";

    public int CurrentScore => UserData.Score;

    /// <summary>The rules of his day, or of the next one.</summary>
    ArcheryEventConfigData Rules => UserData is { State: Active or RewardPending or Finished } run ? run.Rules : Config.Data;

    public void Connect(AnalyticsContent analytics)
    {
        remote.FirebaseRemoteData.Add(Config);
        social.LeaderboardSystem.ArcheryEventSystem = this;
        LiveOps.Add(this);
        Level.UserStats.Figures.Add(
            new(new Art("target"), StatsViewDartDashTxt, Career.ArcheryEventWins.GetValue, nameof(PlayerCounts.ArcheryWon))
        );
        analytics.Tracker.Blocks.Add(new ArcheryEventValuesReader(this).Read);
        var options = Level.App.DebuggerOptions;
        options.CreateAction("ArcheryLevelComplete", LevelComplete, isCheating: true, Category);
        options.CreateAction("ArcheryEventEnd", () => Change(static run => run.Run = ServerTime.NowEpoch), category: Category);
        options.CreateAction("DebugResetUserData", DebugReset, isCheating: true, Category);
        options.CreateAction("DebugPrintInfo", () => Log.Info(Category, RecordJson), category: Category);
        options.CreateTextOption("DebugPrintEventMMR", () => $"Event MMR = {Career.CurrentEventMMR}", Category);
    }

    public bool CanStart(bool isItsDay) => State == InvitePending || isItsDay && CanBegin;

    public MainMenuButton MakeButton(bool isLocked) => _button = new ArcheryButton(this, isLocked);

    public void MainMenuInit(bool isLevelComplete)
    {
        TryEnding();
        // The player will soon want to see his place, so that the server is asked for it already.
        if (State == Active)
            _ = GetPlayers();
    }

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        yield return Wait.For(EndDay());
        // Where he has won nothing, it can wait for a quieter visit.
        if (State == Finished && !isLevelComplete && Menu.Queue.HasShown)
            yield break;
        if (State is RewardPending or Finished)
            yield return Wait.For(Menu.Show(() => State is RewardPending or Finished ? new ArcheryEventView(this) : null));
        else if (State == Active)
        {
            // Nothing lies over it then.
            yield return Wait.Until(() => Menu.Queue.CanOpenView);
            if (_button.IsThere())
                yield return Wait.For(_button.ShowNews());
            yield return Wait.For(Menu.Show(MakeCollectView));
        }
        else
            yield return Wait.For(Menu.Show(Invite));
    }

    public void MainMenuIconPressed()
    {
        // Who asks for it himself need not wait for his invitation.
        TryActivation();
        UIView.Open<UIView>(() =>
            State switch
            {
                Inactive => null,
                InvitePending => MakeInviteView(),
                _ => (UIView?)MakeCollectView() ?? new ArcheryEventView(this),
            }
        );
    }

    /// <summary>Asks the server how a day has ended. Without an answer it stays as it is.</summary>
    public IEnumerator<Wait> EndDay()
    {
        TryEnding();
        yield return Wait.Until(() => !_isEnding);
    }

    /// <summary>He wants to begin at once. The first level that he wins leads him into a group.</summary>
    public void InviteAccepted() => _wantsToPlay = true;

    // The rankings tell of it, so that the server hears of the new score with the same win.
    void ILiveOpsEvent.LevelComplete() { }

    public void LevelComplete()
    {
        var run = UserData;
        if (StateOf(run) == Inactive)
        {
            if (LiveOps.IsEventActive(Type))
                TryActivation();
        }
        else if (StateOf(run) == InvitePending)
            Join();
        else if (IsPlaying(run))
        {
            var (before, room) = (run.CurrentCheckpointScore, run.Rules.GetCheckpointRewardAtIndex(run.CheckpointIndex)?.Key ?? 0);
            Level.Gained(new(Icon, AddWin(run)) { Before = before, Room = room });
            RecordJson.Write(run);
        }
    }

    public void LevelFailStart() =>
        ChangeRunning(static run =>
        {
            (run.PrevActiveMultiplierIndex, run.MultiplierIndex) = (run.MultiplierIndex, 0);
            run.ApplyInactivityPenalty();
        });

    public void LevelRevive() =>
        ChangeRunning(static run => (run.MultiplierIndex, run.PrevActiveMultiplierIndex) = (run.PrevActiveMultiplierIndex, 0));

    // Also one that he has given up.
    public void LevelFail() => ChangeRunning(static run => (run.MultiplierIndex, run.PrevActiveMultiplierIndex) = (0, 0));

    /// <inheritdoc cref="ArcheryEventGroups.GetPlayers"/>
    public Task<IReadOnlyList<LeaderboardPlace>?> GetPlayers() => Groups.GetPlayers();

    public IReadOnlyList<IAPReward> GetIAPRewards(ArcheryEventReward reward) => GetGift(ArcheryEventUserData.RewardsOf(reward.Rewards));

    /// <summary>The player takes the gifts that he has reached. They are his in this frame, and then shown.</summary>
    public void CollectRewards()
    {
        var run = UserData;
        Take(run, run, RewardAnimationType.Economy);
    }

    /// <summary>He has seen how the day has ended, and takes all that he has won.</summary>
    public void EvenEnded()
    {
        var run = UserData;
        if (run.State is not (RewardPending or Finished))
            return;
        var over = new ArcheryEventUserData
        {
            Run = run.Run,
            Progress = EventRun.AtEnd,
            Paid = run.Paid,
            Earlier = run.Earlier,
        };
        Take(run, over, RewardAnimationType.Chest);
        Menu.Refill();
    }

    /// <summary>The gifts that the player has reached and not taken.</summary>
    public ArcheryEventRewardCollectView? MakeCollectView() =>
        State == Active && OwedRewards.Count > 0 ? new ArcheryEventRewardCollectView(this) : null;

    bool CanBegin => IsOpen && UserData is var run && run.Run != Today && StateOf(run) == Inactive;

    protected override bool HasTime(ArcheryEventUserData run, int time) => run.HasTimeAt(time);

    bool IsPlaying(ArcheryEventUserData run) => run.State == Active && IsRunning(run);

    // Who was only invited has nothing to be told when the day is over.
    GameEventState StateOf(ArcheryEventUserData run) =>
        run.State == InvitePending && (run.Run != Today || !Config.IsEnabled) ? Inactive : run.State;

    void ChangeRunning(Action<ArcheryEventUserData> change)
    {
        if (IsPlaying(UserData))
            Change(change);
    }

    void TryActivation()
    {
        if (CanBegin)
            RecordJson.Write(
                new ArcheryEventUserData
                {
                    Run = Today,
                    State = InvitePending,
                    Earlier = UserData.Earlier,
                }
            );
    }

    int AddWin(ArcheryEventUserData run)
    {
        Groups.Forget();
        run.ApplyInactivityPenalty();
        return run.AddWin();
    }

    async void Join()
    {
        if (_joiningWins++ > 0)
            return;
        int day = UserData.Run;
        string group = await Groups.Join(day);
        (int wins, _joiningWins) = (_joiningWins, 0);
        // Whoever is not let in tries again with his next win.
        if (group.Length == 0 || UserData is not { State: InvitePending } run || run.Run != day)
            return;
        run.State = Active;
        (run.CurrentEventKey, run.UserId) = (group, remote.App.UserId);
        (run.JoinLevel, run.LastPlayTimeEpoch) = (Level.App.Level, ServerTime.NowEpoch);
        run.Rules = Config.Data;
        for (int i = 0; i < wins; i++)
            AddWin(run);
        RecordJson.Write(run);
        social.LeaderboardSystem.SaveLeaderboard();
        Menu.Refill();
    }

    // A day ends when the server has said how. Until then nothing is lost.
    async void TryEnding()
    {
        if (_isEnding || UserData is not { State: Active } run || IsRunning(run))
            return;
        _isEnding = true;
        try
        {
            Groups.Forget();
            // It may have missed his last win.
            social.LeaderboardSystem.SaveLeaderboard();
            if (HasEnded(UserData, await GetPlayers()))
                End();
        }
        finally
        {
            _isEnding = false;
        }
    }

    // One that is empty may be there again tomorrow, but not for ever.
    static bool HasEnded(ArcheryEventUserData run, [NotNullWhen(true)] IReadOnlyList<LeaderboardPlace>? players) =>
        players is { Count: > 0 } || players is not null && ServerTime.NowEpoch - run.Run > LostGroupTime;

    // Of a day that he has left on one device, when another had begun the next, the server says how it has ended, too.
    protected override IReadOnlyList<OwedStep>? Settle(ArcheryEventUserData run)
    {
        if (run.State == Active && !_earlierRanks.TryGetValue(run.Run, out run.Rank))
        {
            Ask();
            return null;
        }
        if (run.State == Active)
            run.End();
        return run.OwedSteps;

        async void Ask()
        {
            var players = await Groups.Read(run);
            if (!HasEnded(run, players))
                return;
            _earlierRanks[run.Run] = ArcheryEventGroups.RankOfUser(players);
            Rewards.PayEarlierRuns();
        }
    }

    void End()
    {
        var run = UserData;
        if (run is not { State: Active, HasTimeExpired: true })
            return;
        run.End();
        RecordJson.Write(run);
        Career.Add(run);
        Menu.Refill();
    }

    UIView? Invite()
    {
        // He may come by the button first, or play on at once.
        if (!CanStart(isItsDay: true) || UserData.WasInvited || !LiveOps.TryInvite())
            return null;
        TryActivation();
        return MakeInviteView();
    }

    GameEventInviteView MakeInviteView()
    {
        _wantsToPlay = false;
        return new(this)
        {
            Closed = () =>
            {
                Change(static run => run.WasInvited = true);
                if (_wantsToPlay)
                    Play();
            },
        };
    }

    /// <param name="next">What is kept of the day from now on.</param>
    void Take(ArcheryEventUserData run, ArcheryEventUserData next, RewardAnimationType animation)
    {
        var steps = run.OwedSteps;
        bool hasPlace = run.Owed.ContainsKey(ArcheryEventUserData.Position);
        var look = new RewardOptions(Feature.DartDash)
        {
            Placement = $"{REWARD_PLACEMENT}_{(hasPlace ? $"position_{run.Rank}" : steps.LastOrDefault()?.Name)}",
            AnimationType = animation,
            ChestSetupConfig = new(ArcheryRewardElement.ChestOf(run.Rank)),
        };
        Rewards.Pay(Rewards.Take(RecordJson, next, look, steps));
    }
}
