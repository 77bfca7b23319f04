using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort.Analytics;

/// <summary>What is told of the game to those who make it better, and what is counted for that.</summary>
public sealed class AnalyticsContent
{
    const string Category = "Reports";

    readonly Device _device;

    public AnalyticsContent(Device device, RemoteContent remote)
    {
        _device = device;
        var app = remote.App;
        Reports = new(remote.Outside.Reports);
        Tracker = new(app, device.World.Clock);
        ZephraAnalytics = new(remote.Outside.Reports);
        ZALogger = new(Tracker, ZephraAnalytics);
        System = new(Reports, Tracker, ZALogger);
        app.DebuggerOptions.CreateBoolOption("ForceAnalyticsInSession", Tracker.EnableAnalyticsInSession, Category);
    }

    public AnalyticsReports Reports { get; }

    public AnalyticsTracker Tracker { get; }

    public ZephraAnalytics ZephraAnalytics { get; }

    public AnalyticsZALogger ZALogger { get; }

    public AnalyticsSystem System { get; }

    public void Connect()
    {
        _device.World.Root.Add(Reports);
        _device.Quitting += Reports.Flush;
    }
}
