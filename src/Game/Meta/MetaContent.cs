/*
 * Holds together what the building of worlds consists of: the stored amounts, the systems that
 * work on them and their places in the menu. The constructor creates the systems from the stored
 * values and hooks them to the menu and to won levels; Connect later ties them to remote settings,
 * events, analytics and the other screens. A won level raises the unspent tiles through
 * MetaProgress, whose LastGain then feeds both ShowHexes and ShowProduction. CompleteWorld passes
 * a finished world on to whoever listens.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Routines;
using TessaSort.Level;
using TessaSort.LiveOps;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Social;

namespace TessaSort.Meta;

/// <summary>The worlds that the player builds with what his levels bring.</summary>
public sealed class MetaContent
{
    readonly Random _random;
    /// <summary>
    /// Null until the menu has asked for its left side with the building of worlds switched on.
    /// </summary>
    MetaBuildButton? _buildButton;

    /// <summary>
    /// The stored values and MetaFlowSystem have initializers, so they exist before this body runs.
    /// The rest depends on order: MetaProgress and the rewards need MetaWorldsSystem, and
    /// SpecialMetaSystem receives this object while AddressableSystem is still null, so its
    /// constructor must not use that.
    /// </summary>
    public MetaContent(Device device, RemoteContent remote, LevelContent level)
    {
        (Level, _random) = (level, device.World.Random);
        MetaWorldsSystem = new(ActiveMetaWorlds, MetaCurrencyConsumed, MetaCompletionProgress);
        MetaProgress = new(MetaCurrencyUnConsumed, MetaWorldsSystem);
        MetaWorldRewardsSystem = new(level, MetaWorldsSystem, MetaFlowSystem);
        var menu = level.App.MainMenu;
        // The menu has to ask for its world before its sides, because the build button is given
        // the Universe that is set here.
        menu.World = () => Universe = new(this);
        menu.Add(MainMenuSide.Left, () => MetaFlowSystem.IsOptionalMetaFlowEnabled ? _buildButton = new(this, Universe!) : null);
        menu.Add(MainMenuPlace.Meta, ShowProduction);
        // This sets LastGain anew, so it has to run before the gains are shown. With a multiplier
        // of 2 a level brings 2 * 100 = 200, which is also added to the unspent tiles.
        GameState.LevelCompleted += MetaProgress.LevelCompleted;
        level.Gains.Add(_ => ShowHexes());
        SpecialMetaSystem = new(this);
        AddressableSystem = new(device, remote.Outside, MetaWorldsSystem);
        var options = level.App.DebuggerOptions;
        options.CreateIntOption("MetaCurrencyUnconsumed", MetaCurrencyUnConsumed, category: "Meta");
        options.CreateIntOption("MetaCurrencyConsumed", MetaCurrencyConsumed, category: "Meta");
        options.CreateFloatOption("MetaCompletionProgress", MetaCompletionProgress, category: "Meta");
    }

    /// <summary>What worlds are built with.</summary>
    public static Picture HexIcon { get; } = new Portrait(Pieces.Tile, Paints.Gold, 50, 14);

    public LevelContent Level { get; }

    /// <summary>The tiles that the player has yet to spend on objects.</summary>
    public DBInt MetaCurrencyUnConsumed { get; } = new("MetaCurrencyUnConsumed", DBCollection.UserState) { Join = Join.Sum, Least = 0 };

    /// <summary>What he has spent on all worlds together.</summary>
    public DBInt MetaCurrencyConsumed { get; } = new("MetaCurrencyConsumed", DBCollection.UserState) { Join = Join.Sum, Least = 0 };

    /// <summary>How many worlds he has finished, and how much of the next one.</summary>
    public DBFloat MetaCompletionProgress { get; } = new("MetaCompletionProgress", DBCollection.UserState);

    /// <summary>How many worlds there are for him; 0 for all.</summary>
    public DBInt ActiveMetaWorlds { get; } = new("ActiveMetaWorlds", DBCollection.RemoteConfig);

    public MetaFlowSystem MetaFlowSystem { get; } = new();

    public MetaWorldsSystem MetaWorldsSystem { get; }

    public MetaProgress MetaProgress { get; }

    public MetaWorldRewardsSystem MetaWorldRewardsSystem { get; }

    public SpecialMetaSystem SpecialMetaSystem { get; }

    public AddressableSystem AddressableSystem { get; }

    /// <summary>Where they are seen, behind the menu.</summary>
    public MetaUniverse? Universe { get; private set; }

    /// <summary>The player's face marks his place among the worlds.</summary>
    public UserProfileAvatars? UserProfileAvatars { get; set; }

    /// <summary>The player has finished a world. What he has won for it is his already.</summary>
    public event Action? WorldCompleted;

    /// <summary>
    /// To be called once: it adds handlers and entries without looking for earlier ones, so a
    /// second call would make each finished world count twice for the listeners.
    /// </summary>
    public void Connect(
        RemoteContent remote,
        OffersContent offers,
        AnalyticsContent analytics,
        ScreensContent screens,
        LiveOpsSystem liveOps
    )
    {
        remote.FirebaseRemoteData.Add(ActiveMetaWorlds.Key, ActiveMetaWorlds);
        remote.FirebaseRemoteData.Add(MetaFlowSystem);
        remote.FirebaseRemoteData.Add(MetaWorldRewardsSystem);
        // Until Init has run, the row of worlds is empty and every index into it fails or finds
        // nothing. Init takes the count from ActiveMetaWorlds: 12 gives the first 12 normal
        // worlds, while anything below 3 gives all of them.
        Level.App.Splash.First.Add(new("Worlds", MetaWorldsSystem.Init));
        AddressableSystem.Connect(remote);
        AddressableExceptionHandling.AddressableExceptionEvent += analytics.System.LogMessageReceived;
        UserProfileAvatars = screens.Social.UserProfileAvatars;
        Level.WorldProgress = MetaCompletionProgress.GetValue;
        // Decided each time it is asked for, so a changed setting takes effect; null means that
        // there is no view to open.
        screens.WorldSync = () =>
            AddressableSystem.AddressableConfig.IsWorldsSyncViewEnable || remote.App.DebuggerValidUsers.IsValid
                ? () => UIView.Open(() => new MetaWorldDownloadHistoryView(this))
                : null;
        Level.UserStats.Figures.Add(
            new(
                new Art("island"),
                LocalizationKeywords.StatsViewWorldsCompletedTxt,
                () => MetaWorldsSystem.FinishedWorldsCount,
                nameof(PlayerCounts.MetaProgress)
            )
        );
        // First it pays what an earlier run owes, which the later one would forget.
        SpecialMetaSystem.Connect(remote, liveOps, analytics);
        // After a join, progress is worked out again from the spending. If the total is 500 and
        // the first world costs 400, that one is finished and 100 goes into the second.
        remote.UserProgress.Joined += MetaWorldsSystem.Join;
        SpecialMetaNotifications.Add(remote.LocalNotification, SpecialMetaSystem);
        ReminderNotification.Add(remote.LocalNotification, _random);
        var tests = offers.RevenueTests;
        tests.CombinedRevenueTestConfig.MetaProgress = MetaCompletionProgress.GetValue;
        WorldCompleted += tests.CombinedRevenueTestConfig.MetaCompleted;
        WorldCompleted += tests.RemoteRevenueTestSystem.MetaCompleted;
        WorldCompleted += AddressableSystem.AddressableMeta.NewMetaWorldUnlocked;
        // The block is built on each call, so it carries the values of that moment and not those
        // at the start.
        analytics.Tracker.Blocks.Add(() =>
            new MetaValues
            {
                Progress = MetaCompletionProgress,
                AvailableCount = MetaWorldsSystem.UnlockedWorldsCount,
                HexesCollected = MetaCurrencyUnConsumed,
                Next5WorldsStatus = AddressableSystem.AddressableDownloadHistory.GetNextFiveMetasStstus(),
            }
        );
    }

    /// <summary>The last object of a world is paid.</summary>
    internal void CompleteWorld()
    {
        // Nothing here checks that the world is really finished, and each call adds one to the
        // weekly quest, so the caller must tell of a world just once.
        WorldCompleted.Tell();
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.MetaWorld, WeeklyQuestMissionSubType.CompleteMetaWorlds, 1);
    }

    /// <summary>
    /// Ends at once, without a wait, unless a level was just completed, it brought something and
    /// the button is active. A button implies a Universe, as it was made with one.
    /// </summary>
    IEnumerator<Wait> ShowProduction(bool isLevelComplete)
    {
        if (isLevelComplete && MetaProgress.LastGain > 0 && _buildButton is { IsActive: true } button)
            yield return Wait.For(Universe!.ShowProduction(button));
    }

    LevelGain? ShowHexes()
    {
        // He has no use for them.
        if (MetaWorldsSystem.HasCompletedAllWorlds)
            return null;
        // The film's extra is a flat 100, without the multiplier: a level that brought 300 offers
        // 100 more, and the callback raises LastGain to 400. When the setting is off, there is
        // neither an amount nor a callback.
        bool isMore = Level.LevelCompleteRemoteConfig.Data.IsMetaMultiplierOnRvEnabled;
        return new(HexIcon, MetaProgress.LastGain)
        {
            More = isMore ? MetaProgress.CURRENCY_UNCONSUMED_PER_LEVEL : 0,
            Again = isMore ? MetaProgress.LevelCompleteRvCallback : null,
        };
    }
}
