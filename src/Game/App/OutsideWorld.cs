/*
 * Builds the services that the rest of the game reaches through the properties here, in one
 * constructor and from one Device. They share its clock source and the failures object from the
 * settings, and those that need a server meet at one GameServer, where clients send and handlers
 * answer. The order of construction matters: the settings come first, the GameServer before its
 * clients and handlers, Cloud before Rivals, both before the accounts, and Reports before
 * Attribution. Forget later clears what some of them wrote, and Dispose lets go of the cloud.
 */
using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>All services of the outside world as they ship: none needs a network.</summary>
public sealed class OutsideWorld : IDisposable
{
    readonly string _dataFolder;

    public OutsideWorld(Device device)
    {
        _dataFolder = device.DataFolder;
        var clock = device.World.Clock;
        Settings = ServiceSettings.Load(device.DataFolder);
        var failures = Settings.Failures;
        GameServer = new(device);
        // The failure is handed over as a function, so it is read when the client asks and not
        // fixed at start. Geolocation below talks to the same GameServer, but reads a failure of
        // its own.
        Server = new(GameServer, clock.Source, failures, () => failures.Server);
        Geolocation = new(GameServer, clock.Source, failures, () => failures.Geolocation);
        Images = new(Server);
        RemoteSettings = new EmbeddedRemoteSettings(
            clock.Source,
            failures,
            Assets.PathOf("remote"),
            Path.Combine(device.DataFolder, "remote")
        );
        // Kept in a local under its own type, since the property shows only the interface and
        // Rivals is handed the embedded one.
        var cloud = new EmbeddedCloudDocuments(device.DataFolder, clock.Source, failures);
        Cloud = cloud;
        Rivals = new(GameServer, cloud, RemoteSettings);
        Reviews = new EmbeddedReviews(failures);
        // Rivals.Leave is bound to the object that Rivals holds at this moment, so Rivals must be
        // set before. The three sign-ins below look accounts up through this same server and share
        // its SignInTokens.
        var accounts = new AccountServer(GameServer, Cloud, SignInTokens) { Left = Rivals.Leave };
        AccountPicture.AnswerAt(GameServer);
        Facebook = new EmbeddedSignIn("facebook", accounts.FindAccount, SignInTokens, clock.Source, failures);
        Google = new EmbeddedSignIn("google", accounts.FindAccount, SignInTokens, clock.Source, failures)
        {
            IsSupported = !OperatingSystem.IsMacOS(),
        };
        // The opposite condition to Google's: on macOS Apple is supported and Google is not,
        // elsewhere it is the other way round.
        Apple = new EmbeddedSignIn("apple", accounts.FindAccount, SignInTokens, clock.Source, failures)
        {
            IsSupported = OperatingSystem.IsMacOS(),
        };
        Achievements = new EmbeddedAchievements(device.DataFolder, clock.Source, failures);
        // The catalogs lie in the same remote folder that RemoteSettings was given above, so
        // moving one path means moving the other.
        new CatalogServer(Path.Combine(device.DataFolder, "remote", "catalogs")).AnswerAt(GameServer);
        new ContentServer(Path.Combine(device.DataFolder, "remote", "worlds"), Assets.PathOf("worlds")).AnswerAt(GameServer);
        // Content gets a client of its own, in which being offline goes before the failure set for
        // content: with IsOffline true it meets Failure.Offline, whatever failures.Content says.
        // Both are looked up at each call.
        Content = new(
            new(GameServer, clock.Source, failures, () => failures.IsOffline ? Failure.Offline : failures.Content),
            failures,
            Path.Combine(device.DataFolder, "content")
        );
        ShopServer.AnswerAt(GameServer);
        WebShopServer = new(GameServer, device.DataFolder);
        LevelServer = new(GameServer, Path.Combine(device.DataFolder, "levelserver"));
        Sheets = new EmbeddedSheets(device.DataFolder, clock.Source, failures);
        Push = new EmbeddedPushMessages(clock.Source, failures);
        var ads = Settings.Ads;
        RewardedVideos = new EmbeddedAdvertisements(AdFormat.Rewarded, ads.RewardedUnit, clock.Source, failures);
        Interstitials = new EmbeddedAdvertisements(AdFormat.Interstitial, ads.InterstitialUnit, clock.Source, failures);
        AppOpenAds = new EmbeddedAdvertisements(AdFormat.AppOpen, ads.AppOpenUnit, clock.Source, failures);
        // ConvertAll builds the list at once, one service for each unit and in the order of the
        // settings; without test units the list is empty, not null.
        TestAds = ads.TestUnits.ConvertAll(unit => new EmbeddedAdvertisements(AdFormat.Interstitial, unit, clock.Source, failures));
        Banners = new EmbeddedBanners(ads.BannerUnit, failures);
        Payments = new EmbeddedPayments(device.DataFolder, clock.Source, failures);
        Notifications = new EmbeddedNotifications(device, failures);
        Support = new EmbeddedSupport(device.DataFolder, clock.Source, failures);
        // Takes the Server client made above, and is itself handed to Attribution on the next
        // line, so these lines cannot change places.
        Reports = new ReportFile(device.DataFolder, clock, Settings.Reports, Server, failures);
        Attribution = new EmbeddedAttribution(device.DataFolder, clock, Settings.Attribution, Reports, failures);
        WhoAmIService = new EmbeddedWhoAmIService(Settings);
        UserProperties = new EmbeddedReportKeys("UserProperties", failures);
        CrashKeys = new EmbeddedReportKeys("CrashKeys", failures);
    }

    public ServiceSettings Settings { get; }

    /// <summary>Nothing that ships needs a network; whoever would, asks here all the same.</summary>
    public bool IsOnline => !Settings.Failures.IsOffline;

    public GameServer GameServer { get; }

    public RivalServer Rivals { get; }

    public WebShopServer WebShopServer { get; }

    public LevelServer LevelServer { get; }

    public ISheets Sheets { get; }

    public ServerClient Server { get; }

    public ServerClient Geolocation { get; }

    public ImageLoader Images { get; }

    public ContentCatalog Content { get; }

    public IRemoteSettings RemoteSettings { get; }

    public ICloudDocuments Cloud { get; }

    /// <summary>
    /// Set by an initializer, which runs before the constructor's body; that is why the constructor
    /// can already hand it to the account server and the sign-ins.
    /// </summary>
    public SignInTokens SignInTokens { get; } = new();

    public ISignIn Facebook { get; }

    public ISignIn Google { get; }

    public ISignIn Apple { get; }

    public IAchievements Achievements { get; }

    public IPushMessages Push { get; }

    public IReviews Reviews { get; }

    public IAdvertisements RewardedVideos { get; }

    public IAdvertisements Interstitials { get; }

    /// <summary>For players who come back.</summary>
    public IAdvertisements AppOpenAds { get; }

    /// <summary>Interstitials of several units, which a test compares.</summary>
    public IReadOnlyList<IAdvertisements> TestAds { get; }

    public IBanners Banners { get; }

    public IPayments Payments { get; }

    public INotifications Notifications { get; }

    public ISupport Support { get; }

    /// <summary>Where everything that is told of the game goes.</summary>
    public IReports Reports { get; }

    public IAttribution Attribution { get; }

    public IWhoAmIService WhoAmIService { get; }

    public IReportKeys UserProperties { get; }

    public IReportKeys CrashKeys { get; }

    /// <summary>Deletes what is written down of the player on his device, but for his purchases: those are between him and who sold them.</summary>
    public void Forget()
    {
        // A new service that writes about the player into the data folder has to be added here:
        // the deletion at the end takes only files whose names fit the damaged pattern.
        Achievements.Forget();
        Reports.Forget();
        Support.Forget();
        // Whatever could not be read any more.
        FileUse.Delete(_dataFolder, "*.damaged-*");
    }

    /// <summary>
    /// ICloudDocuments is not used as disposable by its type, so the object is asked at run time,
    /// and nothing happens if it is not.
    /// </summary>
    public void Dispose() => (Cloud as IDisposable)?.Dispose();
}
