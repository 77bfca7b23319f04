/*
 * Builds the systems of the timed events around one shared GameEventsConfig, then ties them to the
 * rest of the game in a second step. The constructor only needs the device, the levels and the
 * avatars; Connect brings in remote data, offers, analytics and achievements. Connect adds
 * handlers and blocks without removing any, so it has to run once: a second call would register
 * them twice.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Engine;
using TessaSort.Level;
using TessaSort.Offers;
using TessaSort.Social;

namespace TessaSort.LiveOps;

/// <summary>Timed events, their calendar, and whoever plays against the player in them.</summary>
public sealed class LiveOpsContent
{
    public LiveOpsContent(Device device, LevelContent level, UserProfileAvatars avatars)
    {
        // The config already exists here, since property initializers run before this body.
        // LiveOpsSystem comes first because three of the others take it.
        LiveOpsSystem = new(level, GameEventsConfig);
        LevelStreakSystem = new(LiveOpsSystem, GameEventsConfig, level, avatars);
        GhostSystem = new(device.World.Random);
        BotNames = new(device.World.Random);
        PinataSystem = new(LiveOpsSystem, GameEventsConfig, level);
        RainbowLauncher = new(level, LiveOpsSystem);
        LiveOpsSystem.Add(RainbowLauncher);
    }

    public GameEventsConfig GameEventsConfig { get; } = new();

    public LiveOpsSystem LiveOpsSystem { get; }

    public LevelStreakSystem LevelStreakSystem { get; }

    public LiveOpsGhostSystem GhostSystem { get; }

    public BotNames BotNames { get; }

    public RainbowLauncherEventSystem RainbowLauncher { get; }

    public PinataSystem PinataSystem { get; }

    public void Connect(RemoteContent remote, OffersContent offers, AnalyticsContent analytics, AchievementSystem achievements)
    {
        remote.FirebaseRemoteData.Add(GameEventsConfig);
        remote.FirebaseRemoteData.FirebaseRemoteValuesUpdated.Handler += GameEventsConfig.CheckDays;
        // The offers stand on the right.
        offers.GameOffersConfig.CountEventsBeside = () => GameEventsConfig.GetRightHandEvents().Count;
        // Asked anew at each call, so the values name the icons active at that moment, not those
        // at start.
        analytics.Tracker.Blocks.Add(() => new LiveOpsValues { ActiveIcons = GameEventsConfig.GetActiveIconNames() });
        LevelStreakSystem.Connect(remote, analytics, achievements);
        GhostSystem.Init();
        LiveOpsSystem.Connect(remote.ServerTimeSystem);
        PinataSystem.Connect(remote, analytics, achievements);
        RainbowLauncher.Connect(remote, analytics);
    }
}
