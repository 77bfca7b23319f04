/*
 * Builds the advertisement objects of the game and joins them to purchases, saving, remote
 * settings and the debugger. The constructor makes the objects in order of need, since later ones
 * take earlier ones as arguments, and gives the full-screen kinds the same time of the last
 * advertisement and the same skip switch. Connect then registers the remote documents and the
 * revenue handlers, and puts Start among the steps of the splash screen. Start begins the first
 * loads, as far as the settings allow them.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>All advertisements. Players meet the films that they ask for; the others wait for <see cref="IsForced"/>.</summary>
public sealed class AdsContent
{
    const string Category = "Ads";

    readonly Device _device;
    readonly AppContent _app;
    readonly OutsideWorld _outside;
    HouseBanner? _houseBanner;

    public AdsContent(Device device, RemoteContent remote, EconomyContent economy, StoreContent store, NoAdsBoosterSystem noAds)
    {
        (_device, _app, _outside) = (device, economy.App, remote.Outside);
        // The object itself is handed on to the interstitial system and the banner, so it has to
        // exist before them, and the debugger option "ForcedAds" works on the same one.
        IsForced = new(_outside.Settings.Ads.IsForced);
        MonetizationSdks = new(_outside.Attribution, _outside.WhoAmIService);
        // One object serves all four full-screen kinds, so a change made through one counts for
        // the others. ForcePassAdTime, for example, sets it at second 1000 to 1000 - 2 * 60 = 880,
        // and InterstitialAd then has 880 too.
        Int lastAdShowTime = new();
        RewardedAd = new(device, _outside.RewardedVideos, economy.RewardManager) { LastAdShowTime = lastAdShowTime, SkipAds = SkipAds };
        InterstitialAd = new(device, AdFormat.Interstitial, _outside.Interstitials) { LastAdShowTime = lastAdShowTime, SkipAds = SkipAds };
        AppOpenInterAd = new(device, AdFormat.AppOpen, _outside.AppOpenAds) { LastAdShowTime = lastAdShowTime, SkipAds = SkipAds };
        InterstitialSystem = new(_app, device.World.Clock, AdsControlPanel, noAds, MonetizationSdks, InterstitialAd, AppOpenInterAd)
        {
            IsForced = IsForced,
            LastIAPTime = () => store.IAPStore.IAPRecordBook.LastIAPTime,
        };
        MultiAdIdInterAd = new(device, _outside.TestAds, InterstitialSystem) { LastAdShowTime = lastAdShowTime, SkipAds = SkipAds };
        // IsBusy is a function because its answer changes during play: it looks anew at
        // advertisements, purchases and the web store whenever it is called.
        AppOpenAd = new(device, economy, AdsControlPanel, InterstitialSystem, AppOpenInterAd)
        {
            IsBusy = () => FullScreenAd.IsAnyShowing || store.IAPStore.IAPInProgress || store.WebStoreSystem.IsWebstoreOpened,
        };
        BannerAd = new(_app, _outside.Banners, AdsControlPanel, noAds, IsForced);
        RewardedAdReporter = new(device, _app, _outside.Cloud);

        // Where nobody else has films, the game shows its own.
        IAdvertisements[] all = [_outside.RewardedVideos, _outside.Interstitials, _outside.AppOpenAds, .. _outside.TestAds];
        // Only embedded units get the film of the game; units of any other type are passed over
        // and keep their own way of showing.
        foreach (var films in all)
            if (films is EmbeddedAdvertisements own)
                own.Film = HouseAdView.Play;
        if (_outside.Banners is EmbeddedBanners banners)
            banners.Board = ShowHouseBanner;
        AddOptions();
    }

    /// <summary>There are also advertisements that nobody has asked for.</summary>
    public Bool IsForced { get; }

    /// <inheritdoc cref="FullScreenAd.SkipAds"/>
    public Bool SkipAds { get; } = new();

    public AdsControlPanel AdsControlPanel { get; } = new();

    public MonetizationSdks MonetizationSdks { get; }

    public RewardedAd RewardedAd { get; }

    public InterstitialAd InterstitialAd { get; }

    public InterstitialAd AppOpenInterAd { get; }

    public InterstitialSystem InterstitialSystem { get; }

    public MultiAdIdInterAd MultiAdIdInterAd { get; }

    public MultiAdIdInterConfig MultiAdIdInterConfig { get; } = new();

    public AppOpenAd AppOpenAd { get; }

    public BannerAd BannerAd { get; }

    public RewardedAdReporter RewardedAdReporter { get; }

    /// <summary>
    /// Call it once: Reported belongs to the type and not to an object, so a second call would add
    /// a second handler and count each payment twice.
    /// </summary>
    public void Connect(RemoteContent remote, BoardContent board)
    {
        remote.FirebaseRemoteData.Add(AdsControlPanel);
        remote.FirebaseRemoteData.Add(MultiAdIdInterConfig);
        remote.FirebaseRemoteData.Add(BannerAd.ShowBannerOnRemoveAdsSubscription.Key, BannerAd.ShowBannerOnRemoveAdsSubscription);
        remote.FirebaseRemoteData.Add(RewardedAdReporter.IsBadAdReportingEnabled.Key, RewardedAdReporter.IsBadAdReportingEnabled);
        board.SaveSystem.IsAdShown = () => FullScreenAd.IsAnyShowing;
        // Takes the delegate assigned just above, so the two lines must keep their order.
        remote.ServerTimeSystem.Outings.Add(board.SaveSystem.IsAdShown);
        FullScreenAd.Reported += report =>
        {
            // Reports come for other events too, and their Ad may be null; only a payment with its
            // advertisement is counted.
            if (report is { What: AdEvent.Paid, Ad: { } ad })
                CountRevenue(ad);
        };
        BannerAd.RevenuePaid += CountRevenue;
        _app.Splash.Then.Add(new("Advertisements", Start));
        _device.World.Root.Add(BannerAd);
    }

    void Start()
    {
        MonetizationSdks.Start(_device.World.Root);
        RewardedAdReporter.Start();
        // Forced kinds load early only if they are switched on and the remote settings do not
        // forbid it. Films for a reward have a switch of their own below and do not depend on
        // IsForced. No load is awaited, so a slow network does not hold up this step; Load turns a
        // failure into false.
        if (IsForced && !AdsControlPanel.Data.DisableInterLoadOnAppLaunch)
        {
            _ = InterstitialAd.Load();
            _ = AppOpenInterAd.Load();
        }
        if (!AdsControlPanel.Data.DisableRvLoadOnAppLaunch)
            _ = RewardedAd.Load();
    }

    /// <summary>
    /// A comparison with NaN is false, so one test keeps out both -1 and a missing number, either
    /// of which would spoil the running total.
    /// </summary>
    void CountRevenue(AdInfo ad)
    {
        // Networks say -1, or no number at all, where they do not know it.
        if (ad.Revenue > 0)
            _app.TotalAdRevenue.ApplyChange((float)ad.Revenue);
    }

    void ShowHouseBanner(bool isOn)
    {
        // The old banner goes first, so that being told "on" twice leaves one banner and not two.
        _houseBanner?.Destroy();
        _houseBanner = isOn ? _device.World.Root.Add(new HouseBanner()) : null;
    }

    void AddOptions()
    {
        var (options, failures) = (_app.DebuggerOptions, _outside.Settings.Failures);
        options.CreateAction("ShowRewardedVideo", () => _ = ShowVideo(), isCheating: true, Category);
        options.CreateAction("Show Inter", () => _ = ShowInterstitial(), category: "Gameplay");
        options.CreateIntOption("InterTimer", InterstitialAd.LastAdShowTime, category: "Utilities");
        options.CreateAction("ShowAppOpenAd", () => _ = ShowAppOpenAd(), isCheating: true, Category);
        options.CreateAction("ShowTestAd", () => _ = MultiAdIdInterAd.Show("debug"), category: Category);
        options.CreateAction("TestAdNow", MultiAdIdInterAd.ForcePassAdTime, category: Category);
        // Each turn of the loop has its own variable, so each action keeps its own bucket. The
        // choice is stored in the document only: MultiAdIdInterConfig.BucketType stays Default.
        foreach (var bucket in Enum.GetValues<MultiAdInterBucketType>())
            options.CreateAction($"TestAdBucket{bucket}", () => MultiAdIdInterConfig.TemperInterBucket(bucket), category: Category);
        options.CreateBoolOption("ForcedAds", IsForced, Category);
        options.CreateBoolOption("SkipAds", SkipAds);
        options.CreateTextOption("AdRevenue", () => $"${_app.TotalAdRevenue.Value:0.00}", Category);
        options.CreateTextOption("AdAfterWin", () => WouldShow(InterstitialSystem.P_LEVEL_COMPLETE), Category);
        options.CreateTextOption("AdAfterLoss", () => WouldShow(InterstitialSystem.P_LEVEL_FAIL_REPLAY), Category);
        Failure[] cases =
        [
            Failure.None,
            Failure.Empty,
            Failure.WrongTypes,
            Failure.NoReward,
            Failure.LateReward,
            Failure.Slow,
            Failure.Silent,
        ];
        foreach (var failure in cases)
            options.CreateAction($"Ads{failure}", () => failures.Advertisements = failure, category: Category);
        options.CreateTextOption("Ads", () => $"{failures.Advertisements}", Category);
        // Going back online sets None, so a different server failure chosen earlier is not
        // restored.
        options.CreateAction(
            "ToggleInternet",
            () => failures.Server = failures.IsOffline ? Failure.None : Failure.Offline,
            category: Category
        );
        options.CreateTextOption("Internet", () => Connectivity.HasInternet ? "yes" : "no", Category);
    }

    /// <summary>
    /// When CanShow refuses, the text gives the lowest level for the placement, whatever the reason
    /// for the refusal was.
    /// </summary>
    string WouldShow(string placement) =>
        InterstitialSystem.CanShow(placement) ? "now" : $"not yet, from level {InterstitialSystem.MinLevelForPlacement(placement)}";

    Task ShowInterstitial() => InterstitialSystem.ShowInterRV("debugger_button");

    /// <summary>
    /// Waits for the load, but ignores its answer: Start is called even if nothing could be loaded.
    /// </summary>
    async Task ShowAppOpenAd()
    {
        await AppOpenInterAd.Load();
        AppOpenAd.Start(isAnyway: true);
    }

    /// <summary>
    /// Without a loaded film Show returns false and pays nothing, so a failed load needs no check
    /// here.
    /// </summary>
    async Task ShowVideo()
    {
        await RewardedAd.Load();
        await RewardedAd.Show(Gift);
    }

    /// <summary>
    /// Made anew at each call: 10 coins, paid only if the film is watched far enough to earn them.
    /// </summary>
    static RewardOptions Gift => new(Feature.None, new IAPReward(10, RewardTypes.Coins)) { AnimationType = RewardAnimationType.Economy };
}
