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
    LiveOpsSystem? _liveOps;

    public SpecialMetaSystem(MetaContent meta)
    {
        (_meta, _menu) = (meta, new(this, meta));
        Run = new(SpecialMetaConfig, SpecialWorlds);
        (Worlds.SpecialMetaHandler, Worlds.SpecialMetaWorldsSystem) = (this, SpecialWorlds);
        // After what the level has earned: the win that completes the row does not earn double yet.
        meta.Level.Gains.Add(_ => IncrementMultiplierStreak());
        // Who has finished his island sooner than was thought need not wait.
        meta.WorldCompleted += () =>
        {
            if (Run.State == SpecialMetaMacroState.InvitePending)
                Run.Change(run => run.EventUnlockLevel = Math.Min(run.EventUnlockLevel, App.Level));
        };
        var options = App.DebuggerOptions;
        options.CreateTextOption("DebugPrintCurrentState", () => $"{Run.State}", Category);
        options.CreateAction(
            "DebugExpireTime",
            () => Run.Change(run => run.JoinTimeEpoch = ServerTime.NowEpoch + 10 - run.Rules.ActiveDuration),
            category: Category
        );
        options.CreateAction("DebugCompleteMeta", DebugCompleteMeta, isCheating: true, Category);
        options.CreateAction(
            "DebugActivateMultiplier",
            () =>
                Run.Change(static run =>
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

    /// <summary>How far the player is in it, and how long he has for it.</summary>
    public SpecialMetaRun Run { get; }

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
            ? new() { IsNew = true, ExpiryTime = Run.ExpiryTime }
            : new() { Words = $"{MainMenuLevelNo.With(Run.Data.EventUnlockLevel)}" };

    /// <summary>The event's island: the one that the player builds, at his prices, or could build.</summary>
    public MetaWorldData? World =>
        Run.State == SpecialMetaMacroState.Inactive ? NextWorld
        : MetaTotalObjectsCount == 0 ? SpecialWorlds.GetMetaWorldData(Run.Data.MetaWorldName)
        : SpecialWorlds.GetMetaWorldData(Run.Data.MetaWorldName) is { } world ? world with { ObjectCosts = MetaCompletionCost }
        : null;

    /// <summary>He builds its island. One that came with a newer version waits until this device has it, too.</summary>
    public bool IsActive => Run.HasJoined && SpecialWorlds.GetMetaWorldData(Run.Data.MetaWorldName) is not null;

    /// <summary>He has finished the island that he was building when the event began.</summary>
    public bool IsEventUnlocked => App.Level >= Run.Data.EventUnlockLevel;

    /// <summary>Seconds until players are invited the next time; for ever when this one is not.</summary>
    public int TimeTillEventStart
    {
        get
        {
            if (SpecialMetaConfig.IsDisabled || !HasLevel || Run.HasJoined || NextWorld is null)
                return MobileNotification.NEVER;
            var (rules, now) = (SpecialMetaConfig.Data, ServerTime.Now);
            int left = rules.GetStart(now) - ServerTime.NowEpoch;
            return left > 0 ? left : rules.GetStart(now.AddMonths(1)) - ServerTime.NowEpoch;
        }
    }

    public int UnlockLevel => SpecialMetaConfig.Data.MinLevel;

    public bool IsMultiplierActivated => IsEligibleForReward && Run.Data.LevelsCompletedForMultiplier >= LEVELS_FOR_MULTIPLIER;

    public string Stake => IsMultiplierActivated ? $"x{SCALING_MULTIPLIER}" : "";

    public bool CanUpdateProgress => IsActive;

    public bool IsEligibleForReward => IsActive && Run.Data.IsEligibleForReward && !Run.HasTimeExpired;

    public bool IsSpecialMetaAvailableToStart => Run.State == SpecialMetaMacroState.InvitePending && IsEventUnlocked;

    public bool CanAutoAddSpecialMeta =>
        SpecialMetaConfig is { IsDisabled: false, Data: var rules }
        && ServerTime.NowEpoch >= rules.GetStart(ServerTime.Now) + rules.InviteDuration;

    public int GetMultiplier => IsMultiplierActivated ? SCALING_MULTIPLIER : 1;

    public int GetMetaIndex => Worlds.IndexOf(Run.Data.MetaWorldName);

    /// <summary>How many wins in a row the menu has shown.</summary>
    public int SeenWins { get; set; }

    public string GetCurrentSpecialMetaName => SpecialMetaConfig.Data.MetaName;

    AppContent App => _meta.Level.App;

    MainMenuFeatures Menu => App.MainMenu;

    MetaWorldsSystem Worlds => _meta.MetaWorldsSystem;

    RewardManager RewardManager => _meta.Level.Economy.RewardManager;

    /// <summary>His time is over, and he has yet to be told.</summary>
    public bool IsOver => IsActive && Run.Data.IsEligibleForReward && Run.HasTimeExpired;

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
        HasEventStarted && HasLevel && !Run.HasJoined && !IsOwing && Run.Data.Run < SpecialMetaConfig.Data.GetStart(ServerTime.Now);

    public void Connect(RemoteContent remote, LiveOpsSystem liveOps, AnalyticsContent analytics)
    {
        _liveOps = liveOps;
        liveOps.Add(this);
        RewardManager.AddRuns<SpecialMetaUserData>(Run.Record, Feature.SpecialMeta, StepsOf);
        remote.FirebaseRemoteData.Add(SpecialMetaConfig);
        remote.DeeplinkOfferSystem.Add("specialmeta", _menu.MakeProgressView);
        analytics.Tracker.Blocks.Add(new SpecialMetaAnalyticsTracker(this).Read);
    }

    public bool CanStart(bool isItsDay) => Run.State == SpecialMetaMacroState.InvitePending;

    public bool CanShowAsLocked(bool isItsDay) => isItsDay && HasEventStarted && !HasLevel && !IsActive;

    public MainMenuButton? MakeButton(bool isLocked) =>
        isLocked || Run.State == SpecialMetaMacroState.InvitePending ? new GameEventButton(this, isLocked) : null;

    public IEnumerator<Wait> MainMenuStart(bool isLevelComplete)
    {
        Run.FollowClock();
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
        Run.Change(run =>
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
        Run.Change(static run => (run.IsEligibleForReward, run.Progress) = (false, AtEnd - 1));
        Menu.Refill();
    }

    /// <summary>Whoever wins a level while there are invitations gets one.</summary>
    public void LevelComplete()
    {
        if (!CanBegin)
            return;
        var rules = SpecialMetaConfig.Data;
        Run.Record.Write(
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
            Run.Change(static run => run.LevelsCompletedForMultiplier = 0);
    }

    /// <summary>How an island is called, in the player's language.</summary>
    public static string NameOf(MetaWorldData? world) => LocalizeString.Get(world?.NameKeyword ?? MetaWorldComingSoon);

    static int LevelsFor(int currency) =>
        (currency + MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL - 1) / MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL;

    LevelGain? IncrementMultiplierStreak()
    {
        if (!IsEligibleForReward || IsMultiplierActivated)
            return null;
        int before = Run.Data.LevelsCompletedForMultiplier;
        Run.Change(static run =>
        {
            run.LevelsCompletedForMultiplier++;
            run.Progress++;
        });
        return new(Icon, 1) { Before = before, Room = LEVELS_FOR_MULTIPLIER };
    }

    void DebugResetMeta()
    {
        SpecialWorlds.RemoveWorld(Run.Data.MetaWorldName);
        RewardManager.DebugReset<SpecialMetaUserData>(Run.Record, Feature.SpecialMeta);
        Settle();
        Worlds.Init();
    }
}
