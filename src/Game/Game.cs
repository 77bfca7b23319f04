/*
 * Builds the object graph of the game, wires it and takes it down again. The constructor runs in
 * two passes: the first creates each subsystem from those already made, the second calls their
 * Connect methods, which may also be handed subsystems created later. What one subsystem needs
 * from another is passed as an argument or, in two places, set as a property. Dispose destroys the
 * nodes under the world's root, then lets go of the outside services and the static state.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Collections;
using TessaSort.Daily;
using TessaSort.DevTools;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Events;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Messaging;
using TessaSort.Meta;
using TessaSort.Offers;
using TessaSort.Quests;
using TessaSort.Screens;
using TessaSort.Social;
using TessaSort.Store;

namespace TessaSort;

/// <summary>
/// The whole game on a device: its subsystems, each after those it builds on. First all are created, which is also the order of what the
/// player's device keeps; then each connects itself, and the last one lets the game begin.
/// </summary>
public sealed class Game : IDisposable
{
    /// <summary>
    /// Kept for Dispose, which reaches the world's nodes through it.
    /// </summary>
    readonly Device _device;

    /// <summary>
    /// A property is null until its line has run, so a line moved above one it reads from passes
    /// null or throws. The order also decides where the player's data is kept, so a new subsystem
    /// is best placed with both in mind.
    /// </summary>
    public Game(Device device)
    {
        _device = device;
        // Static state is set up before any subsystem is created, so that their constructors can
        // already rely on it. Statics.Forget in Dispose is its counterpart.
        Statics.Begin(device);
        App = new(device);
        Remote = new(device, App);
        Board = new(device, App);
        Economy = new(device, App);
        Store = new(device, Remote, Economy);
        SpinWheel = new(device, Economy, Store.IAPStore);
        DailyRewardSubscription = new(Economy, Store.IAPStore);
        Offers = new(device, Remote, Economy, Store);
        DailyRewards = new(device, Economy, Remote.NotificationPermission);
        Analytics = new(device, Remote);
        Achievements = new(Remote.Outside.Achievements);
        // Needs Analytics for its UserStats, which is why Analytics is created this early,
        // although it connects only after the daily rewards.
        Level = new(device, Board, Economy, Analytics.UserStats);
        Social = new(device, Remote);
        LiveOps = new(device, Level, Social.UserProfileAvatars);
        Events = new(device, Remote, Level, Social, LiveOps);
        // Takes the bot names from LiveOps and so has to follow it, while Quests in turn needs
        // Social for the current league.
        Leagues = new(Level, Social, LiveOps.BotNames);
        Quests = new(Level, Social.CurrentLeague);
        BattlePass = new(LiveOps, Level, Social, Store, Offers);
        Collections = new(device, Remote, Economy, Social, Store);
        Screens = new(device, Remote, Store, Offers, Level, Achievements, Social);
        Meta = new(device, Remote, Level);
        Mailbox = new(device, Screens, Meta);
        HelpShift = new(device, Remote, Store, Offers, Analytics, Social, Collections);
        DevTools = new(device, App, Level, Collections.CollectionsSystem);

        // From here on every property is set, so a subsystem can be handed one that was created
        // after it, as Board is with Analytics. Being handed one does not mean that it has
        // connected yet: Analytics does so only further down.
        Remote.Connect();
        Board.Connect(Remote, Analytics);
        Economy.Connect(Remote);
        Store.Connect(Remote, Board, Analytics);
        SpinWheel.Connect(Remote);
        DailyRewardSubscription.Connect(Remote);
        Offers.Connect(Remote, Board, Analytics);
        DailyRewards.Connect(Remote, Offers, LiveOps.GameEventsConfig, Analytics.System);
        Analytics.Connect(Economy);
        Level.Connect(Remote, Offers, Analytics, Achievements);
        Achievements.Connect(Remote, App, Analytics.Tracker.Blocks);
        // The leaderboards hear of a win before the events.
        Social.Connect(Remote, Analytics, Level, Achievements);
        LiveOps.Connect(Remote, Offers, Analytics, Achievements);
        // Some weekly missions ask for more in higher leagues.
        Leagues.Connect(Remote, Analytics, Achievements, Quests.WeeklyQuestSystem.Add);
        Quests.Connect(Remote, SpinWheel, DailyRewards, LiveOps.LiveOpsSystem, Analytics);
        Events.Connect(Offers, Analytics, Achievements, Quests.WeeklyQuestSystem);
        // No property holds this object; it lives on only through what it hooks up in Connect.
        new LeagueScreens(Leagues, Social, Level).Connect();
        BattlePass.Connect(Remote, Analytics, Quests.WeeklyQuestSystem);
        Collections.Connect(
            Remote,
            Offers,
            SpinWheel,
            Level.UserStats,
            LiveOps.LiveOpsSystem,
            Quests.WeeklyQuestSystem,
            Analytics,
            Achievements
        );
        Screens.Connect(Offers, Analytics);
        // The promo codes get just this one method of the collections, since Screens is not given
        // Collections when it is created.
        Screens.PromoCodeSystem.FindSingleCard = Collections.CollectionsSystem.FindSingleCard;
        Meta.Connect(Remote, Offers, Analytics, Screens, LiveOps.LiveOpsSystem);
        // The array is put together once, from what both properties hold at this moment.
        Meta.AddressableSystem.FeatureAssetRefs = [Offers.PurchaseTreeAddressables, Collections.AddressablesCollections];
        Mailbox.Connect(Store, Offers);
        HelpShift.Connect(Analytics.System, Screens);
        DevTools.Connect(Remote, LiveOps.LiveOpsSystem);
        Remote.ServerTimeSystem.KeepTime();
        App.Connect();
    }

    public AppContent App { get; }

    public RemoteContent Remote { get; }

    public BoardContent Board { get; }

    public EconomyContent Economy { get; }

    public StoreContent Store { get; }

    public SpinWheelContent SpinWheel { get; }

    public DailyRewardSubscriptionSystem DailyRewardSubscription { get; }

    public OffersContent Offers { get; }

    public DailyRewardsContent DailyRewards { get; }

    public LevelContent Level { get; }

    public AnalyticsContent Analytics { get; }

    public AchievementSystem Achievements { get; }

    public LiveOpsContent LiveOps { get; }

    public QuestsContent Quests { get; }

    public SocialContent Social { get; }

    public LeaguesSystem Leagues { get; }

    public BattlePassSystem BattlePass { get; }

    public CollectionsContent Collections { get; }

    public EventsContent Events { get; }

    public ScreensContent Screens { get; }

    public MetaContent Meta { get; }

    public MailboxContent Mailbox { get; }

    public HelpShift HelpShift { get; }

    public DevToolsContent DevTools { get; }

    public void Dispose()
    {
        // Loops over a copy, because destroying a node can change Children while it is being
        // walked. The nodes go first, while the outside services and the static state are still
        // there.
        foreach (var node in _device.World.Root.Children.ToArray())
            node.Destroy();
        Remote.Outside.Dispose();
        Statics.Forget();
    }
}
