/*
 * Builds the systems that deal with the outside world and wires them to the game. The constructor
 * creates them in order of dependency, registers their variables with FirebaseRemoteData and
 * offers debugger options. Connect then subscribes the systems to each other and to the device,
 * and runs StartServices, which starts server time, Firebase and geolocation over several frames.
 * Connect needs the splash and the main menu of the app, and a second call would subscribe its
 * handlers twice.
 */
using TessaSort.Engine;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.App;

/// <summary>
/// What comes from outside: tuning, time, and who and where the player is. Its systems keep their persisted variables themselves, so
/// those are in the order in which the systems are created here: new ones go to the end.
/// </summary>
public sealed class RemoteContent
{
    readonly Device _device;
    readonly AppContent _app;

    /// <summary>
    /// Most systems receive earlier ones as arguments, so a line moved up may pass on a property
    /// that is still null. Moving lines also changes the order of the persisted variables.
    /// </summary>
    public RemoteContent(Device device, AppContent app)
    {
        (_device, _app) = (device, app);
        Outside = new(device);
        DeviceId.Init(Outside.Attribution);
        // Comes before the systems for time, geolocation, accounts and tags, since all of them are
        // handed these addresses.
        ServerEndpoints = new(Document("ServerEndpoints"), Outside.Settings);
        ServerTimeSystem = new(device.World.Clock, Outside.Server, ServerEndpoints);
        ServerTime.Init(ServerTimeSystem);
        ImageDirectory.Init(Outside.Images);
        Connectivity.Init(Outside);
        AdjustId = new("AdjustId", DBCollection.Device);
        IPAddressInfoSystem = new(Outside.Geolocation, ServerEndpoints);
        CountryTierInfoSystem = new(IPAddressInfoSystem.CountryCode);
        TessaQualitySetiingsConfig = new(Document("TessaSortQuailitySettings"));
        TessaQualitySettings = new(device.World.Screen, TessaQualitySetiingsConfig);
        // Gets the location system itself, not its present country, so a snapshot also sees a
        // place that became known later.
        FirebaseUserProperties = new(Outside.UserProperties, Outside.CrashKeys, app, IPAddressInfoSystem);
        FirebaseRemoteData = new(Outside.RemoteSettings, FirebaseUserProperties, GameVersion.Current);

        // Must exist before the Account calls below, which read UserProgress, AccountRequests and
        // AdjustId from this object's properties.
        UserProgress = new(device.World.Root, Outside.Cloud, app, AdjustId);
        AccountRequests = new(Outside.Server, ServerEndpoints);
        MMRConfig = new(Document("MMRConfig"));
        TOSRemoteConfig = new(Document("TOSRemoteConfig"));
        TOSSystem = new(TOSRemoteConfig, app.Level);
        NotificationPermission = new(Outside.Notifications);
        LocalNotification = new(device, Outside.Notifications, NotificationPermission);
        FirebaseMessagingToken = new(device.World.Root, Outside.Push, app, IPAddressInfoSystem.CountryCode);
        AccountConnectAuthStatus = new(
            Account(AccountConnectType.Facebook, Outside.Facebook),
            Account(AccountConnectType.Google, Outside.Google),
            Account(AccountConnectType.Apple, Outside.Apple)
        );
        AccountConnectConfig = new(Document("AccountConnectConfig"), app.UserId);
        UserProgressDeletion = new(AccountRequests, UserProgress, AccountConnectAuthStatus, Outside, app.UserId, AdjustId);

        UserTagSystem = new(Outside.Server, ServerEndpoints, app.UserId, FirebaseRemoteData.CanShowEventLogs);
        // Closes a circle: the tag system needs FirebaseRemoteData, which needs
        // FirebaseUserProperties, which reports the tag. The tag is therefore handed in last, and
        // read at each snapshot.
        FirebaseUserProperties.UserTag = () => UserTagSystem.UserTag;

        // The registrations are done here so that they are complete before StartServices starts
        // Firebase. Numbers and switches are given their key, documents pass none.
        FirebaseRemoteData.Add("CacheExpirationSecond", FirebaseRemoteData.CacheExpirationSecond);
        FirebaseRemoteData.Add<CountryTierData>(CountryTierInfoSystem.CountryTiersDefinitionJson);
        FirebaseRemoteData.Add("ServerTimeEnabled", ServerTimeSystem.ServerTimeEnabled);
        FirebaseRemoteData.Add<ValidUsers>(app.DebuggerValidUsers.ValidUsersJson);
        FirebaseRemoteData.Add(ServerEndpoints);
        FirebaseRemoteData.Add(TessaQualitySetiingsConfig);
        FirebaseRemoteData.Add(app.GameTheme);
        FirebaseRemoteData.Add(MMRConfig);
        FirebaseRemoteData.Add(TOSRemoteConfig);
        FirebaseRemoteData.Add(AccountConnectConfig);
        FirebaseRemoteData.Add(UserTagSystem.UserTagConfig);
        // Receives this object half built: DeeplinkOfferSystem and
        // NotificationPermission.FreeLives are set only after it, so its constructor cannot use
        // them yet.
        FirebaseInit = new(device.World.Root, app, this);
        DeeplinkOfferSystem = new(device.World.Root, app);
        // Created here and not beside NotificationPermission, because its document would otherwise
        // move ahead of other persisted variables.
        NotificationPermission.FreeLives = new(Document("FreeLivesNotificationFtueConfig"));
        FirebaseRemoteData.Add(NotificationPermission.FreeLives);

        var options = app.DebuggerOptions;
        options.CreateIntOption("FirebaseCacheExpiration", FirebaseRemoteData.CacheExpirationSecond);
        options.CreateBoolOption("CanShowEventLogs", FirebaseRemoteData.CanShowEventLogs);
        // Ids are for the clipboard, not for the log.
        options.CreateAction("AdjustIDCopy", () => device.Copy(AdjustId));
        // A function and not a finished text, so the country is the one known when the option is
        // shown.
        options.CreateTextOption("DebugCountryCodeInfo", () => $"CountryCode : {IPAddressInfoSystem.CountryCode}");
        options.CreateAction("ReFetchUserLocationInfo", IPAddressInfoSystem.ReFetchIPAddressInfo);
        options.CreateAction("ClearLocalUserState", DBManager.Wipe);
        options.CreateAction("ResetTosUserData", () => TOSSystem.TOSUserDataString.SetValue(""), category: "TOS");
        // The loop variable is new in each round, so each action keeps its own tier.
        foreach (var tier in Enum.GetValues<QualitySettingsType>())
            options.CreateAction($"Apply{tier}Quality", () => TessaQualitySettings.SetQualitySettings(tier), category: "QualitySettings");
        // Reads PerformanceModeEnabled when the action is run and applies the boost again with
        // that value.
        options.CreateAction(
            "ApplySegmentation",
            () => TessaQualitySettings.ApplyGameBoost(TessaQualitySettings.PerformanceModeEnabled),
            category: "QualitySettings"
        );
        options.CreateBoolOption("DebugServerTimeDisabled", ServerTimeSystem.DebugServerTimeDisabled);
        options.CreateTextOption("ServerTime", () => $"{ServerTime.Now:yyyy-MM-dd HH:mm}");
        options.CreateAction("ServerTimeAddTempered5Minutes", ServerTimeSystem.AddTempered5Minutes);
        options.CreateAction("ServerTimeAddTempered1Hour", ServerTimeSystem.AddTempered1Hour);
        options.CreateAction("ServerTimeAddTempered1Day", ServerTimeSystem.AddTempered1Day);
        options.CreateAction("ServerTimeNextWeekend", ServerTimeSystem.GoToWeekend);
        options.CreateAction("NoInternetView", () => NoInternetView.Create(), category: "Prompts");
        options.CreateAction(
            "ComingSoonView",
            () => ComingSoonView.Create(LocalizationKeywords.MainMenuLevelNo.With(1000)),
            category: "Prompts"
        );
        options.CreateAction("NotificationsView", () => NotificationsView.Create(NotificationPermission.OpenSettings), category: "Prompts");
        options.CreateTextOption("LocalNotifications", LocalNotification.Describe, "Prompts");
        options.CreateAction(
            "NotificationsViewFTUE",
            () => NotificationsViewFTUE.Create(NotificationPermission, canGiveReward: true),
            category: "Prompts"
        );
        options.CreateAction("ServerTimeResetOffset", ServerTimeSystem.ResetTemperedOffset);
        options.CreateAction("LoadDevModeValues", FirebaseRemoteData.LoadDevModeValues);
    }

    public AppContent App => _app;

    public OutsideWorld Outside { get; }

    public ServerEndpoints ServerEndpoints { get; }

    public ServerTimeSystem ServerTimeSystem { get; }

    /// <summary>This device's own name, whoever's progress is played on it.</summary>
    public DBString AdjustId { get; }

    public IPAddressInfoSystem IPAddressInfoSystem { get; }

    public CountryTierInfoSystem CountryTierInfoSystem { get; }

    public TessaQualitySetiingsConfig TessaQualitySetiingsConfig { get; }

    public TessaQualitySettings TessaQualitySettings { get; }

    public FirebaseUserProperties FirebaseUserProperties { get; }

    public FirebaseRemoteData FirebaseRemoteData { get; }

    public UserProgress UserProgress { get; }

    public AccountRequests AccountRequests { get; }

    public AccountConnectAuthStatus AccountConnectAuthStatus { get; }

    public AccountConnectConfig AccountConnectConfig { get; }

    public UserProgressDeletion UserProgressDeletion { get; }

    public MMRConfig MMRConfig { get; }

    public TOSRemoteConfig TOSRemoteConfig { get; }

    public TOSSystem TOSSystem { get; }

    public FirebaseMessagingToken FirebaseMessagingToken { get; }

    public NotificationPermission NotificationPermission { get; }

    /// <summary>Whatever is worth telling a player who is not there hands itself in here.</summary>
    public LocalNotification LocalNotification { get; }

    public UserTagSystem UserTagSystem { get; }

    public FirebaseInit FirebaseInit { get; }

    /// <summary>
    /// Set by its initializer, so it is there before the constructor's body runs.
    /// </summary>
    public DeepLinkSystem DeepLinkSystem { get; } = new();

    /// <summary>Whatever can be opened by a link hands itself in here.</summary>
    public DeeplinkOfferSystem DeeplinkOfferSystem { get; }

    /// <summary>Where there are newer versions of the game.</summary>
    public Uri? StorePage => Uri.TryCreate(Outside.Settings.StorePage, UriKind.Absolute, out var page) ? page : null;

    /// <summary>
    /// Call it once, after the constructor and once the app has its Splash and MainMenu. Nothing
    /// here unsubscribes, so the handlers stay for as long as their sources live.
    /// </summary>
    public void Connect()
    {
        UserProgress.Restored += _app.LocalizationSystem.ChoiceRestored;
        UserProgress.Restored += SoundSettings.Apply;
        // Both timekeepers forget what they know when the progress is replaced.
        UserProgress.Replacing += ServerTimeSystem.Timekeeper.Forget;
        UserProgress.Replacing += ServerTimeSystem.DeviceTimekeeper.Forget;
        // Joined progress needs the same refresh of language and sound as restored progress, but
        // here the clocks are looked at again.
        UserProgress.Joined += _app.LocalizationSystem.ChoiceRestored;
        UserProgress.Joined += SoundSettings.Apply;
        UserProgress.Joined += ServerTimeSystem.LookAtClocks;
        // Coming back and leaving are opposite cases of one event: the first tells UserProgress
        // that the player is back, the second saves what is new.
        _device.FocusChanged += hasFocus =>
        {
            if (hasFocus)
                UserProgress.PlayerBack();
            else
                UserProgress.SaveNews();
        };
        // Quitting saves by itself, because it need not be preceded by a loss of focus.
        _device.Quitting += UserProgress.SaveNews;
        // A plain assignment: it replaces an earlier sender, and Saving is read only when the
        // device asks.
        _device.Sender = () => UserProgress.Saving;
        // Both events are needed: ApplicationUserState raises just one of them per session,
        // NewDayStarted on a new day and NewSessionStarted otherwise.
        ApplicationUserState.NewSessionStarted += UserProgress.PlayerBack;
        ApplicationUserState.NewDayStarted += UserProgress.PlayerBack;
        // Server time and main menu share one condition, evaluated at each call: they are held up
        // while UserProgress is asking.
        ServerTimeSystem.IsHeldUp = _app.MainMenu.IsHeldUp = () => UserProgress.IsAsking;
        UserProgress.Forgotten += AccountConnectAuthStatus.Forget;
        UserProgress.Deleted += UserProgressDeletion.Forget;
        _app.Splash.Then.Add(new("Terms of service", TOSSystem.Init));
        _app.Splash.IsInGameEnable = () => DeeplinkOfferSystem.IsInGameEnable;
        _app.MainMenu.Add(MainMenuPlace.DeepLinkOffers, _ => DeeplinkOfferSystem.DeeplinkOffersSequence());
        // The listener joins before Initialize gets the device, so that it is already in the list
        // when links are first handled.
        DeepLinkSystem.DeepLinkListeners.Add(DeeplinkOfferSystem);
        DeepLinkSystem.Initialize(_device);
        LocalNotification.Start();
        _device.World.Root.Run(StartServices());
    }

    public void OpenStorePage()
    {
        // Without a valid absolute address in the settings StorePage is null, and the call does
        // nothing.
        if (StorePage is { } page)
            _device.Open(page);
    }

    /// <summary>
    /// Reads this object's properties, so the constructor may call it only after AdjustId,
    /// UserProgress and AccountRequests are set.
    /// </summary>
    AccountConnectSystem Account(AccountConnectType type, ISignIn signIn) =>
        new(type, signIn, _device, _app, AdjustId, UserProgress, AccountRequests);

    /// <summary>
    /// Spreads the starts over frames: one wait comes first, then one more before each service, so
    /// server time starts after two waits, Firebase after three and geolocation after four.
    /// </summary>
    IEnumerator<Wait> StartServices()
    {
        // The player sees the first picture before anything is asked of the outside world.
        yield return Wait.Frame;
        // The order of the array is the order of the starts.
        StartStep[] services =
        [
            new("Server time", () => _device.World.Root.Add(new ServerTimeInit(_device, ServerTimeSystem))),
            new("Firebase", FirebaseInit.Initialise),
            new("Geolocation", IPAddressInfoSystem.Init),
        ];
        foreach (var service in services)
        {
            yield return Wait.Frame;
            service.TryStart();
        }
        // Reached when the last start has been tried; the routine does not wait for answers from
        // the services.
        Loading.SdkProgress = 1;
    }

    /// <summary>The text of a feature's remote document.</summary>
    static DBString Document(string key) => new(key, DBCollection.RemoteConfig);
}
