using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>
/// An island that the player builds in the place of his own for some days. Each of its objects wins something, the last one most, and from his
/// sixth win on levels earn double until he loses one. After its time he finishes it like any other.
/// </summary>
public sealed partial class SpecialMetaSystem : IGameEvent, ISpecialMetaHandler
{
    /// <summary>So many won levels double what the next ones earn.</summary>
    public const int LEVELS_FOR_MULTIPLIER = 5;

    const int SCALING_MULTIPLIER = 2;
    const string Category = "Special Meta";

    // He looks at what he has built.
    const float ObjectDelay = 0.7f;
    const float GrandPrizeDelay = 3;

    // No other record of a run is further than one that has ended.
    const int AtEnd = int.MaxValue;

    readonly MetaContent _meta;
    readonly SpecialMetaMenu _menu;

    // What two devices have spent adds up, as on all islands. It is 0 while there is no run.
    readonly DBInt _currencyConsumed = new("SpecialMetaCurrencyConsumed", DBCollection.UserState) { Join = Join.Sum, Least = 0 };
    readonly DBString _userDataJson = new("SpecialMetaUserData", DBCollection.LiveoOps) { Join = Join.Run };
    (string Text, SpecialMetaUserData Run) _read = ("", new());
    LiveOpsSystem? _liveOps;

    public SpecialMetaSystem(MetaContent meta)
    {
        (_meta, _menu) = (meta, new(this, meta));
        (Worlds.SpecialMetaHandler, Worlds.SpecialMetaWorldsSystem) = (this, SpecialWorlds);
        // After what the level has earned: the win that completes the row does not earn double yet.
        meta.Level.Gains.Add(_ => IncrementMultiplierStreak());
        // Who has finished his island sooner than was thought need not wait.
        meta.WorldCompleted += () =>
        {
            if (State == SpecialMetaMacroState.InvitePending)
                Change(run => run.EventUnlockLevel = Math.Min(run.EventUnlockLevel, App.Level));
        };
        var options = App.DebuggerOptions;
        options.CreateTextOption("DebugPrintCurrentState", () => $"{State}", Category);
        options.CreateAction(
            "DebugExpireTime",
            () => Change(run => run.JoinTimeEpoch = ServerTime.NowEpoch + 10 - run.Rules.ActiveDuration),
            category: Category
        );
        options.CreateAction("DebugCompleteMeta", DebugCompleteMeta, isCheating: true, Category);
        options.CreateAction(
            "DebugActivateMultiplier",
            () =>
                Change(static run =>
                {
                    run.LevelsCompletedForMultiplier = LEVELS_FOR_MULTIPLIER;
                    run.IsSpecialMetaStreakFtueShown = run.IsSpecialMetaStreakActiveFtueShown = false;
                }),
            isCheating: true,
            Category
        );
        options.CreateAction("DebugResetMeta", DebugResetMeta, isCheating: true, Category);
    }

    public SpecialMetaConfig SpecialMetaConfig { get; } = new();

    public SpecialMetaWorldsSystem SpecialWorlds { get; } = new(SpecialMetaWorldsSystem.All);

    /// <summary>How many such islands the player has finished in their time.</summary>
    public DBInt LifetimeSpecialMetaCompleted { get; } = new("LifetimeSpecialMetaCompleted", DBCollection.UserState) { Join = Join.Record };

    /// <summary>The player's record, to be read; <see cref="Change"/> makes changes count.</summary>
    public SpecialMetaUserData UserData
    {
        get
        {
            // It is asked for in every frame.
            if (_read.Text != _userDataJson.Value)
                _read = (_userDataJson.Value, _userDataJson.Read<SpecialMetaUserData>());
            return _read.Run;
        }
    }

    /// <summary>An invitation ends with its time, and with the event. Who has joined is in it until his island is finished.</summary>
    public SpecialMetaMacroState State =>
        UserData.CurrentStateId == SpecialMetaMacroState.InvitePending && !IsInviteOpen
            ? SpecialMetaMacroState.Inactive
            : UserData.CurrentStateId;

    public GameEventType Type => GameEventType.SpecialMeta;

    public string ButtonName => "special_meta_mm_icon";

    public Picture Icon => Look.Toy;

    public GameEventLook Look
    {
        get
        {
            var (world, theme) = (World, SpecialMetaThemeConfig.GetTheme(World?.MetaWorldName));
            return new(
                world?.NameKeyword ?? MetaWorldComingSoon,
                SpecialMetaInviteDescription.With(NameOf(world)),
                theme.Toy,
                theme.Ground
            );
        }
    }

    public GameEventStanding Standing =>
        IsEventUnlocked
            ? new() { IsNew = true, ExpiryTime = ExpiryTime }
            : new() { Words = $"{MainMenuLevelNo.With(UserData.EventUnlockLevel)}" };

    /// <summary>The event's island: the one that the player builds, at his prices, or could build.</summary>
    public MetaWorldData? World =>
        State == SpecialMetaMacroState.Inactive ? NextWorld
        : MetaTotalObjectsCount == 0 ? SpecialWorlds.GetMetaWorldData(UserData.MetaWorldName)
        : SpecialWorlds.GetMetaWorldData(UserData.MetaWorldName) is { } world ? world with { ObjectCosts = MetaCompletionCost }
        : null;

    /// <summary>The last second of the invitation, or of the run.</summary>
    public int ExpiryTime =>
        UserData is { CurrentStateId: SpecialMetaMacroState.Active } run
            ? run.JoinTimeEpoch + run.Rules.ActiveDuration
            : UserData.Run + UserData.Rules.InviteDuration;

    /// <summary>He builds its island. One that came with a newer version waits until this device has it, too.</summary>
    public bool IsActive => HasJoined && SpecialWorlds.GetMetaWorldData(UserData.MetaWorldName) is not null;

    /// <summary>He has finished the island that he was building when the event began.</summary>
    public bool IsEventUnlocked => App.Level >= UserData.EventUnlockLevel;

    /// <summary>Seconds until players are invited the next time; for ever when this one is not.</summary>
    public int TimeTillEventStart
    {
        get
        {
            if (SpecialMetaConfig.IsDisabled || !HasLevel || HasJoined || NextWorld is null)
                return MobileNotification.NEVER;
            var (rules, now) = (SpecialMetaConfig.Data, ServerTime.Now);
            int left = rules.GetStart(now) - ServerTime.NowEpoch;
            return left > 0 ? left : rules.GetStart(now.AddMonths(1)) - ServerTime.NowEpoch;
        }
    }

    public int UnlockLevel => SpecialMetaConfig.Data.MinLevel;

    public bool IsMultiplierActivated => IsEligibleForReward && UserData.LevelsCompletedForMultiplier >= LEVELS_FOR_MULTIPLIER;

    public string Stake => IsMultiplierActivated ? $"x{SCALING_MULTIPLIER}" : "";

    public bool CanUpdateProgress => IsActive;

    public bool IsEligibleForReward => IsActive && UserData.IsEligibleForReward && !HasTimeExpired;

    public bool IsSpecialMetaAvailableToStart => State == SpecialMetaMacroState.InvitePending && IsEventUnlocked;

    public bool CanAutoAddSpecialMeta =>
        SpecialMetaConfig is { IsDisabled: false, Data: var rules }
        && ServerTime.NowEpoch >= rules.GetStart(ServerTime.Now) + rules.InviteDuration;

    public int GetMultiplier => IsMultiplierActivated ? SCALING_MULTIPLIER : 1;

    public int GetMetaIndex
    {
        get
        {
            var row = Worlds.UnlockedMetaWorlds;
            for (int i = 0; i < row.Count; i++)
                if (row[i].MetaWorldName == UserData.MetaWorldName)
                    return i;
            return -1;
        }
    }

    /// <summary>How many wins in a row the menu has shown.</summary>
    public int SeenWins { get; set; }

    public string GetCurrentSpecialMetaName => SpecialMetaConfig.Data.MetaName;

    bool HasJoined => State == SpecialMetaMacroState.Active;

    AppContent App => _meta.Level.App;

    MainMenuFeatures Menu => App.MainMenu;

    MetaWorldsSystem Worlds => _meta.MetaWorldsSystem;

    RewardManager RewardManager => _meta.Level.Economy.RewardManager;

    SpecialMetaData Rules => State == SpecialMetaMacroState.Inactive ? SpecialMetaConfig.Data : UserData.Rules;

    bool HasTimeExpired => ServerTime.IsAvailable && ExpiryTime <= ServerTime.NowEpoch;

    /// <summary>His time is over, and he has yet to be told.</summary>
    public bool IsOver => IsActive && UserData.IsEligibleForReward && HasTimeExpired;

    bool IsInviteOpen =>
        !SpecialMetaConfig.IsDisabled
        && ServerTime.NowEpoch >= UserData.Run
        && ServerTime.NowEpoch < UserData.Run + UserData.Rules.InviteDuration
        && !SpecialWorlds.Unlocked.ContainsKey(UserData.MetaWorldName);

    MetaWorldData? NextWorld =>
        SpecialMetaConfig.Data.MetaName is { Length: > 0 } name
            ? SpecialWorlds.Unlocked.ContainsKey(name)
                ? null
                : SpecialWorlds.GetMetaWorldData(name)
            : SpecialWorlds.Next;

    // Somebody could be invited, if he is far enough.
    bool HasEventStarted =>
        SpecialMetaConfig is { IsDisabled: false, Data: { RewardsList.Count: > 0 } rules }
        && NextWorld is not null
        && ServerTime.NowEpoch - rules.GetStart(ServerTime.Now) is >= 0 and var since
        && since < rules.InviteDuration;

    public bool HasLevel => SpecialMetaConfig.Data.HasLevel(App.Level);

    // Each comes once, and after the one that he has begun.
    bool CanBegin =>
        HasEventStarted && HasLevel && !HasJoined && !IsOwing && UserData.Run < SpecialMetaConfig.Data.GetStart(ServerTime.Now);

    public void Connect(RemoteContent remote, LiveOpsSystem liveOps, AnalyticsContent analytics)
    {
        _liveOps = liveOps;
        liveOps.Add(this);
        RewardManager.AddRuns<SpecialMetaUserData>(_userDataJson, Feature.SpecialMeta, StepsOf);
        remote.FirebaseRemoteData.Add(SpecialMetaConfig);
        remote.DeeplinkOfferSystem.Add("specialmeta", _menu.MakeProgressView);
        analytics.Tracker.Blocks.Add(new SpecialMetaAnalyticsTracker(this).Read);
    }

    public bool CanStart(bool isItsDay) => State == SpecialMetaMacroState.InvitePending;

    public bool CanShowAsLocked(bool isItsDay) => isItsDay && HasEventStarted && !HasLevel && !IsActive;

    public MainMenuButton? MakeButton(bool isLocked) =>
        isLocked || State == SpecialMetaMacroState.InvitePending ? new GameEventButton(this, isLocked) : null;

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        // The clock was ahead when he joined. Nobody has longer for it.
        if (HasJoined && ServerTime.IsAvailable && !ServerTime.IsInDoubt && UserData.JoinTimeEpoch > ServerTime.NowEpoch)
            Change(static run => run.JoinTimeEpoch = ServerTime.NowEpoch);
        // The game was closed before he was given it.
        if (IsOwing)
            yield return Wait.For(Pay());
        yield return Wait.For(_menu.Show(() => _liveOps!.TryInvite()));
    }

    // Its button may lie in the menu's drawer, which then closes.
    public void MainMenuIconPressed() => Menu.Queue.OpenNow(() => _menu.MakeInviteView(isOverMenu: true, static () => { }));

    public void OpenInviteView(bool canAnimateMainMenu, Action closeCallback)
    {
        if (UIView.Open(() => _menu.MakeInviteView(canAnimateMainMenu, closeCallback)) is null)
            closeCallback();
    }

    /// <summary>The event's island stands in the place of the one that the player builds, which waits behind it.</summary>
    public void InviteAccepted()
    {
        if (!IsSpecialMetaAvailableToStart || World is not { } world)
            return;
        int index = Worlds.GetCurrentWorldIndex();
        int cost = Worlds.GetMetaWorldDataAtIndex(index)!.TotalCost / world.TotalObjectsCount;
        SpecialWorlds.AddWorld(
            Worlds.HasCompletedAllWorlds ? Worlds.UnlockedWorldsCount : index,
            world.MetaWorldName,
            [.. Enumerable.Repeat(Math.Max(1, cost), world.TotalObjectsCount)]
        );
        Change(run =>
        {
            run.CurrentStateId = SpecialMetaMacroState.Active;
            (run.JoinTimeEpoch, run.EventJoinLevel) = (ServerTime.NowEpoch, App.Level);
            run.IsEligibleForReward = true;
            run.Progress = 1;
        });
        Worlds.Init();
        Menu.Refill();
    }

    /// <summary>The player has been told that his time is over.</summary>
    public void EvenEnded()
    {
        Change(static run => (run.IsEligibleForReward, run.Progress) = (false, AtEnd - 1));
        Menu.Refill();
    }

    /// <summary>Keeps what the player has seen.</summary>
    public void Change(Action<SpecialMetaUserData> change) => _userDataJson.Change(change);

    /// <summary>Whoever wins a level while there are invitations gets one.</summary>
    public void LevelComplete()
    {
        if (!CanBegin)
            return;
        var rules = SpecialMetaConfig.Data;
        _userDataJson.Write(
            new SpecialMetaUserData
            {
                // On whatever device he begins it, it is the same one.
                Run = rules.GetStart(ServerTime.Now),
                CurrentStateId = SpecialMetaMacroState.InvitePending,
                MetaWorldName = NextWorld!.MetaWorldName,
                EventUnlockLevel = App.Level + (Worlds.HasCompletedAllWorlds ? 0 : LevelsFor(Worlds.GetRemainingCost())),
                Rules = rules,
            }
        );
    }

    /// <summary>A lost level ends the row of wins, whatever the clock says.</summary>
    public bool HearsWithoutTime(LevelEnd end) => end == LevelEnd.Fail;

    public void LevelFail()
    {
        if (IsMultiplierActivated)
            Change(static run => run.LevelsCompletedForMultiplier = 0);
    }

    /// <summary>How an island is called, in the player's language.</summary>
    public static string NameOf(MetaWorldData? world) => LocalizeString.Get(world?.NameKeyword ?? MetaWorldComingSoon);

    static int LevelsFor(int currency) =>
        (currency + MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL - 1) / MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL;

    LevelGain? IncrementMultiplierStreak()
    {
        if (!IsEligibleForReward || IsMultiplierActivated)
            return null;
        int before = UserData.LevelsCompletedForMultiplier;
        Change(static run =>
        {
            run.LevelsCompletedForMultiplier++;
            run.Progress++;
        });
        return new(Icon, 1) { Before = before, Room = LEVELS_FOR_MULTIPLIER };
    }

    void DebugResetMeta()
    {
        SpecialWorlds.RemoveWorld(UserData.MetaWorldName);
        RewardManager.DebugReset<SpecialMetaUserData>(_userDataJson, Feature.SpecialMeta);
        Settle();
        Worlds.Init();
    }
}
