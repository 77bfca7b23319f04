/*
 * Builds the reporting side of the game and ties it into the running game. The constructor makes
 * the queue of reports first, then the tracker and the loggers that work with them, and last the
 * system that hands events to all of these. Connect is a second step, since it needs the economy:
 * it registers the remote values, puts the start-up work into the splash, adds the queue to the
 * world so that frames empty it, and hooks pausing and quitting.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;

namespace TessaSort.Analytics;

/// <summary>What is told of the game to those who make it better, and what is counted for that.</summary>
public sealed class AnalyticsContent
{
    readonly Device _device;
    readonly RemoteContent _remote;

    public AnalyticsContent(Device device, RemoteContent remote)
    {
        (_device, _remote) = (device, remote);
        var app = remote.App;
        Reports = new(remote.Outside.Reports);
        // UserStats is set by its property initializer, which runs before this body, so it is
        // already there. The same holds for EventPayloadLimitConfig below.
        Tracker = new(remote, device.World.Clock, device.Preferences, UserStats, new(device, remote.TessaQualitySettings));
        ZephraAnalytics = new(remote.Outside.Reports);
        // Takes Tracker, ZephraAnalytics and Reports as they are now, so it has to come after all
        // three; moved up, it would be handed nulls.
        ZALogger = new(Tracker, ZephraAnalytics, EventPayloadLimitConfig, Reports, remote.FirebaseRemoteData.CanShowEventLogs);
        var outside = remote.Outside;
        System = new(
            Reports,
            Tracker,
            ZALogger,
            new(outside.Attribution, app.TotalAdRevenue),
            new(outside, app.IsFirebaseInitialised, remote.FirebaseRemoteData.CanShowEventLogs),
            new(outside.Reports)
        )
        {
            Notification = () => remote.LocalNotification.CalledBy,
        };
        AdjustPurchaseLogger = new(outside.Attribution);
        app.DebuggerOptions.CreateBoolOption("ForceAnalyticsInSession", Tracker.EnableAnalyticsInSession);
        app.DebuggerOptions.CreateTextOption("PrintAssignedAB", Tracker.GetAbBuckets);
        // The switch is a bool, but the value behind it is a number, the same one that Connect
        // registers with the remote data: on writes 1, off writes 0.
        app.DebuggerOptions.CreateBoolOption(
            "DisableIAPReporting",
            Tracker.IsAdjustReportingDisabled,
            isDisabled => Tracker.DisableIAPReportingAndroid.SetValue(isDisabled ? 1 : 0)
        );
    }

    public AnalyticsReports Reports { get; }

    public UserStats UserStats { get; } = new();

    public AnalyticsTracker Tracker { get; }

    public ZephraAnalytics ZephraAnalytics { get; }

    public AnalyticsZALogger ZALogger { get; }

    public AnalyticsSystem System { get; }

    public AdjustPurchaseLogger AdjustPurchaseLogger { get; }

    public EventPayloadLimitConfig EventPayloadLimitConfig { get; } = new();

    public void Connect(EconomyContent economy)
    {
        _remote.App.Splash.First.Add(new("Reports", Tracker.Init));
        _remote.FirebaseRemoteData.Add(Tracker.AnalyticsRpiConfig);
        _remote.FirebaseRemoteData.Add(EventPayloadLimitConfig);
        _remote.FirebaseRemoteData.Add(Tracker.RemoteConfigVersion.Key, Tracker.RemoteConfigVersion);
        _remote.FirebaseRemoteData.Add(Tracker.EconomyConfigVersion.Key, Tracker.EconomyConfigVersion);
        _remote.FirebaseRemoteData.Add(Tracker.IsTessaStarUser.Key, Tracker.IsTessaStarUser);
        _remote.FirebaseRemoteData.Add(Tracker.DisableIAPReportingAndroid.Key, Tracker.DisableIAPReportingAndroid);
        _remote.App.Splash.Then.Add(new("Reports", System.GameStarted));
        // The loading screen greets the player for longer than that takes.
        _remote.App.Splash.Then.Add(new("First report", () => Reports.Add(ZALogger.Prepare)));
        _device.World.Root.Add(Reports);
        _device.World.Root.Add(new ErrorReports(Reports, System));
        // No frame may follow for a long time.
        _device.PauseChanged += _ => Reports.Flush();
        // Handlers run in the order in which they were added. Reports.Close builds what still
        // waits, and that may go through ZALogger, so ZALogger closes after it. What is queued
        // later on the closing thread is built at once.
        _device.Quitting += Reports.Close;
        _device.Quitting += ZALogger.Close;
        new AppReports().Connect(System);
        new EconomyReports().Connect(System, Tracker.Blocks, economy);
        Tracker.SinkBook.Spent += System.LogEstimatedSpent;
    }
}
