using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;

namespace TessaSort.LiveOps;

/// <summary>
/// An event that comes back on some days of each week. The player is invited, plays, and takes what he has won, at the latest when it is
/// over. An event derives from it, and says what a won level brings, when something is won, and what its screens are.
/// </summary>
/// <typeparam name="TRules">Its document. A run keeps the one with which it began.</typeparam>
/// <typeparam name="TRecord">What it keeps of the player.</typeparam>
public abstract class AGameEventSystem<TRules, TRecord>(
    LiveOpsSystem liveOps,
    EconomyContent economy,
    FirebaseJsonRemoteConfig<TRules> remoteConfig,
    DBString userStateJson
) : IGameEvent
    where TRules : GameEventRemoteData, new()
    where TRecord : GameEventRecord<TRules>, new()
{
    const int SecondsOfWeek = 7 * 24 * 60 * 60;

    public abstract GameEventType Type { get; }

    /// <inheritdoc/>
    public abstract GameEventLook Look { get; }

    public Picture Icon => Look.Toy;

    public GameEventStanding Standing => StandingOf(UserData);

    /// <inheritdoc/>
    public abstract IReadOnlyList<IAPReward> Prizes { get; }

    public IReadOnlyList<IAPReward> OwedRewards => economy.RewardManager.GetGift(Sum(OwedBy(UserData)), Feature);

    public FirebaseJsonRemoteConfig<TRules> RemoteConfig => remoteConfig;

    /// <summary>A copy of the player's record, made at each look; <see cref="Change"/> makes changes count.</summary>
    public TRecord UserData => userStateJson.Read<TRecord>();

    public GameEventState State => StateOf(UserData);

    /// <summary>The rules of the run, or of the next one.</summary>
    public TRules Rules => UserData is var run && StateOf(run) != GameEventState.Inactive ? run.Rules : remoteConfig.Data;

    public bool IsActive => State is GameEventState.Active or GameEventState.RewardPending;

    public bool IsOwing => OwedBy(UserData).Any();

    public bool HasStateTimeExpired => HasExpired(UserData);

    public int UnlockLevel => remoteConfig.Data.MinLevel;

    public IReadOnlyCollection<DayOfWeek> Days =>
        remoteConfig.Data is { FeatureEnabled: true, StartDay: >= 0, EndDay: >= 0 } rules
            ? [.. Enumerable.Range(rules.StartDay, (rules.EndDay - rules.StartDay + 7) % 7 + 1).Select(static day => (DayOfWeek)(day % 7))]
            : [];

    /// <summary>What a won level counts now.</summary>
    public int MultiplierValue => MultiplierAt(UserData);

    public virtual string Stake =>
        UserData is var run && StateOf(run) == GameEventState.Active && run.HighestMultiplier is > 0 and var index
            ? $"x{MultiplierAt(run, index)}"
            : "";

    /// <summary>Rewards belong to it.</summary>
    protected abstract Feature Feature { get; }

    MainMenuFeatures Menu => economy.App.MainMenu;

    bool IsAvailable => IsOn && remoteConfig.Data.HasLevel(economy.App.Level);

    bool IsOn =>
        remoteConfig.Data is { FeatureEnabled: true, StartDay: >= 0, EndDay: >= 0 } rules
        && ServerTime.Now.IsCurrentDayInRange((DayOfWeek)rules.StartDay, (DayOfWeek)rules.EndDay);

    bool IsOver => IsOverFor(UserData);

    bool CanBegin => CanBeginAfter(UserData);

    /// <summary>It takes part in the game, by the rules that its document has now and whenever it changes.</summary>
    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(remoteConfig);
        liveOps.Add(this);
        economy.RewardManager.AddRuns<TRecord>(
            userStateJson,
            Feature,
            run =>
            {
                Settle(run);
                return run.StepsOf(run.Owed.Keys);
            }
        );
    }

    public bool CanStart(bool isItsDay) =>
        UserData is var run && (StateOf(run) == GameEventState.InvitePending || isItsDay && CanBeginAfter(run));

    public bool CanShowAsLocked(bool isItsDay) => isItsDay && IsOn && !IsAvailable;

    /// <summary>Seconds until the run ends.</summary>
    public int GetRemainingTime() => UserData.ExpirationTime - ServerTime.NowEpoch;

    /// <summary>Seconds until it comes again; for ever while it is on, or when it is not for the player.</summary>
    public int CalculateNextEventIterationTime()
    {
        var rules = remoteConfig.Data;
        if (IsOn || rules is not { FeatureEnabled: true, StartDay: >= 0 } || !rules.HasLevel(economy.App.Level))
            return MobileNotification.NEVER;
        var now = ServerTime.Now;
        return now.AddDays((rules.StartDay - (int)now.DayOfWeek + 6) % 7).EndOfDay().ToEpoch() + 1 - ServerTime.NowEpoch;
    }

    public virtual MainMenuButton? MakeButton(bool isLocked) => new GameEventButton(this, isLocked);

    public virtual void MainMenuInit(bool isLevelComplete) { }

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        if (!IsOver && !CanStart(isItsDay: true))
            yield break;
        UIView? view = null;
        bool wasOver = false;
        yield return Wait.For(Menu.Show(() => view = Greet()));
        if (view is not null)
            yield return Wait.For(GoOn(view, wasOver));

        // He may come by the button first, or play on at once.
        UIView? Greet()
        {
            wasOver = IsOver;
            if (CanBegin && liveOps.TryInvite())
                ChangeToInvitePending();
            return wasOver || State == GameEventState.InvitePending ? MakeView() : null;
        }
    }

    /// <summary>The way in from its button.</summary>
    public void MainMenuIconPressed()
    {
        // Who asks for it himself need not wait for his invitation.
        if (CanBegin)
            ChangeToInvitePending();
        bool wasOver = IsOver;
        if (UIView.Open(MakeView) is { } view)
            view.World.Root.Run(GoOn(view, wasOver));
    }

    public void InviteAccepted()
    {
        if (State != GameEventState.InvitePending)
            return;
        ChangeState(GameEventState.Active);
        UIView.Open(MakeMainView);
    }

    /// <summary>The player has seen that it is over. What he has not taken comes to him now.</summary>
    public void EvenEnded()
    {
        // A second tap must not end the next run.
        if (!IsOver)
            return;
        Change(Settle);
        var run = UserData;
        var gift = Promise([.. run.Owed.Keys]);
        ChangeToInactive();
        // The next one may be on already. He is invited at his next visit, and loses nothing until then.
        if (CanBegin)
        {
            ChangeToInvitePending();
            for (int i = 0; i < run.WinsBeyond; i++)
                Won();
        }
        Menu.Refill();
        economy.RewardManager.Pay(gift);
    }

    public void LevelComplete()
    {
        if (State is GameEventState.Active or GameEventState.InvitePending)
            Won();
        else if (IsOver && IsAvailable)
            Change(static run => run.WinsBeyond++);
    }

    public void LevelFailStart() => ChangeRun(run => (run.PreviousMultiplier, run.MultiplierIndex) = (run.MultiplierIndex, 0));

    public void LevelRevive() => ChangeRun(run => (run.PreviousMultiplier, run.MultiplierIndex) = (0, run.PreviousMultiplier));

    public void LevelFail() => ChangeRun(run => (run.PreviousMultiplier, run.MultiplierIndex) = (0, 0));

    /// <summary>A won level counts more from now on, up to the last step.</summary>
    public virtual void GiveMultiplier() =>
        ChangeRun(run => run.MultiplierIndex = Math.Min(run.MultiplierIndex + 1, run.Rules.Multipliers.Count - 1));

    /// <summary>The player takes what he has won. It is his in this frame, and then shown.</summary>
    public void Take(params IReadOnlyList<string> names) => economy.RewardManager.Pay(Promise(names));

    /// <summary>The same, shown as the event likes it. It is over when he has seen everything.</summary>
    public IEnumerator<Wait> Take(RewardOptions look, params IReadOnlyList<string> names) =>
        economy.RewardManager.PayRoutine(Promise(names, look));

    /// <summary>He has won a level while the event runs.</summary>
    protected abstract void Won();

    protected abstract UIView? MakeMainView();

    /// <summary>A last go, or the goodbye.</summary>
    protected virtual UIView? MakeEndView() => new GameEventEndView(this);

    /// <summary>How far the player is on his way to the next reward, and what the event has besides.</summary>
    protected virtual GameEventStanding StandingOf(TRecord run) =>
        StateOf(run) is not GameEventState.Inactive and var state
            ? new()
            {
                ExpiryTime = run.ExpirationTime,
                IsNew = state == GameEventState.InvitePending,
                Collected = run.Progress,
            }
            : new() { IsNew = true, ExpiryTime = EndOf(remoteConfig.Data) };

    /// <summary>What the player has won and not taken.</summary>
    protected virtual IEnumerable<LiveOpsReward> OwedBy(TRecord run) => run.Owed.Values;

    /// <summary>A run ends with its time, also over an open menu, and goes on if only the clock was wrong.</summary>
    protected GameEventState StateOf(TRecord run) =>
        !HasExpired(run) ? (GameEventState)run.StateId
        // Nobody needs to be told that he has won nothing.
        : OwedBy(run).Any() ? GameEventState.RewardPending
        : GameEventState.Inactive;

    // No run is longer than a week. The clock was ahead when such a one began.
    protected static bool HasExpired(TRecord run) => run.ExpirationTime - ServerTime.NowEpoch is <= 0 or > SecondsOfWeek;

    /// <summary>What several rewards bring together.</summary>
    protected static IReadOnlyList<IAPReward> Sum(IEnumerable<LiveOpsReward> rewards) =>
        rewards.SelectMany(LiveOpsRewardData.GetRewardList).SumByType();

    protected void Change(Action<TRecord> change) => userStateJson.Change(change);

    /// <summary>The player has never heard of the event.</summary>
    protected void DebugResetData() => economy.RewardManager.DebugReset<TRecord>(userStateJson, Feature);

    /// <summary>Something is won, and owed from this frame on. What was paid on whatever device is not owed again.</summary>
    protected static void Owe(TRecord run, string name, LiveOpsReward reward)
    {
        if (!run.Paid.Contains(name))
            run.Owed.TryAdd(name, reward);
    }

    /// <summary>It is over: the player gets something for what he can use no more.</summary>
    protected virtual void Settle(TRecord run) { }

    /// <summary>A new run has its first moment.</summary>
    protected virtual void Began(TRecord run) { }

    void ChangeToInvitePending()
    {
        var rules = remoteConfig.Data;
        int end = EndOf(rules);
        var run = new TRecord
        {
            // On whatever device he begins it, it is the same one.
            Run = end,
            StateId = (int)GameEventState.InvitePending,
            ExpirationTime = end,
            Rules = rules,
        };
        Began(run);
        userStateJson.Write(run);
    }

    static int EndOf(TRules rules)
    {
        var now = ServerTime.Now;
        return now.AddDays((rules.EndDay - (int)now.DayOfWeek + 7) % 7).EndOfDay().ToEpoch();
    }

    void ChangeToInactive()
    {
        var run = UserData;
        userStateJson.Write(
            new TRecord
            {
                Run = run.Run,
                Progress = EventRun.AtEnd,
                ExpirationTime = run.ExpirationTime,
                Paid = run.Paid,
            }
        );
    }

    void ChangeState(GameEventState state)
    {
        Change(run => run.StateId = (int)state);
        Menu.Refill();
    }

    void ChangeRun(Action<TRecord> change)
    {
        if (State == GameEventState.Active)
            Change(change);
    }

    bool IsOverFor(TRecord run) => HasExpired(run) && OwedBy(run).Any();

    // Who has finished it before its last day has had it.
    bool CanBeginAfter(TRecord run) => IsAvailable && HasExpired(run) && !OwedBy(run).Any();

    int MultiplierAt(TRecord run, int? index = null)
    {
        var steps = (StateOf(run) != GameEventState.Inactive ? run.Rules : remoteConfig.Data).Multipliers;
        return steps.Count > 0 ? steps[Math.Clamp(index ?? run.MultiplierIndex, 0, steps.Count - 1)] : 1;
    }

    UIView? MakeView() =>
        State switch
        {
            GameEventState.InvitePending => new GameEventInviteView(this),
            GameEventState.Inactive => null,
            _ => IsOver ? MakeEndView() : MakeMainView(),
        };

    IEnumerator<Wait> GoOn(UIView seen, bool wasOver)
    {
        yield return Wait.Until(() => !seen.IsThere());
        // Who has only closed his invitation is in it, too, and nobody asks him again.
        if (!wasOver && State == GameEventState.InvitePending)
            ChangeState(GameEventState.Active);
        // A last go leads to the goodbye, unless he has gone into a level.
        else if (wasOver && IsOver && Menu.View is { IsLeaving: false } && UIView.Open(MakeEndView) is { } goodbye)
            yield return Wait.Until(() => !goodbye.IsThere());
    }

    RewardOptions Promise(IReadOnlyList<string> names, RewardOptions? look = null)
    {
        var run = UserData;
        var steps = run.StepsOf(names);
        look = (look ?? new(Feature) { AnimationType = RewardAnimationType.Chest }) with { Placement = steps.LastOrDefault()?.Name ?? "" };
        return economy.RewardManager.Take(userStateJson, run, look, steps);
    }
}
