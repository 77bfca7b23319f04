/*
 * Builds the services once and hands them out as properties, mostly by their interfaces. They
 * share the clock of the device and one Failures object from the settings, through which troubles
 * can be acted out. The order in the constructor matters: settings come first, GameServer before
 * its clients and the servers that answer at it, Server before Images, and Cloud before
 * AccountServer.
 */
using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.Services;

/// <summary>All services of the outside world as they ship: none needs a network.</summary>
public sealed class OutsideWorld : IDisposable
{
    public OutsideWorld(Device device)
    {
        var clock = device.World.Clock;
        Settings = ServiceSettings.Load(device.DataFolder);
        var failures = Settings.Failures;
        GameServer = new(device);
        // Both clients talk to the same GameServer, but each looks up a failure of its own, so one
        // can fail while the other works. The lambdas read the setting when they are called, not
        // now.
        Server = new(GameServer, clock.Source, failures, () => failures.Server);
        Geolocation = new(GameServer, clock.Source, failures, () => failures.Geolocation);
        Images = new(Server);
        RemoteSettings = new EmbeddedRemoteSettings(
            clock.Source,
            failures,
            Assets.PathOf("remote"),
            Path.Combine(device.DataFolder, "remote")
        );
        Cloud = new EmbeddedCloudDocuments(device.DataFolder, clock.Source, failures);
        Reviews = new EmbeddedReviews(failures);
        // Nothing here keeps the object, as constructing it with the server and the cloud is all
        // that is done with it.
        _ = new AccountServer(GameServer, Cloud);
        new CatalogServer(Path.Combine(device.DataFolder, "remote", "catalogs")).AnswerAt(GameServer);
        Push = new EmbeddedPushMessages(clock.Source, failures);
        RewardedVideos = new EmbeddedAdvertisements(clock.Source, failures);
        Payments = new EmbeddedPayments(device.DataFolder, clock.Source, failures);
        Notifications = new EmbeddedNotifications(failures);
        Attribution = new EmbeddedAttribution(device.DataFolder, clock, failures);
        UserProperties = new EmbeddedReportKeys("UserProperties", failures);
        CrashKeys = new EmbeddedReportKeys("CrashKeys", failures);
    }

    public ServiceSettings Settings { get; }

    /// <summary>Nothing that ships needs a network; whoever would, asks here all the same.</summary>
    public bool IsOnline => !Settings.Failures.IsOffline;

    public GameServer GameServer { get; }

    public ServerClient Server { get; }

    public ServerClient Geolocation { get; }

    public ImageLoader Images { get; }

    public IRemoteSettings RemoteSettings { get; }

    public ICloudDocuments Cloud { get; }

    public IPushMessages Push { get; }

    public IReviews Reviews { get; }

    public IAdvertisements RewardedVideos { get; }

    public IPayments Payments { get; }

    public INotifications Notifications { get; }

    public IAttribution Attribution { get; }

    public IReportKeys UserProperties { get; }

    public IReportKeys CrashKeys { get; }

    /// <summary>
    /// ICloudDocuments does not promise to be disposable, so the cast is tried, and nothing happens
    /// if it fails.
    /// </summary>
    public void Dispose() => (Cloud as IDisposable)?.Dispose();
}
