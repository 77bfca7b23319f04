using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Films for a reward, and peace from advertisements.</summary>
public sealed class OffersContent
{
    const string Category = "Ads";

    readonly AppContent _app;

    public OffersContent(Device device, RemoteContent remote, EconomyContent economy)
    {
        _app = economy.App;
        RewardedAd = new(device, remote.Outside.RewardedVideos, economy.RewardManager);
        NoAdsBoosterSystem = new(economy.RewardHandler, _app.Level);
        // Where nobody else has films, the game shows its own.
        if (remote.Outside.RewardedVideos is EmbeddedAdvertisements own)
            own.Film = AdBreakView.Play;

        var (options, failures) = (_app.DebuggerOptions, remote.Outside.Settings.Failures);
        options.CreateAction("ShowRewardedVideo", () => _ = ShowVideo(), isCheating: true, Category);
        options.CreateAction(
            "ToggleInternet",
            () => failures.Server = failures.IsOffline ? Failure.None : Failure.Offline,
            category: Category
        );
        options.CreateTextOption("Internet", () => Connectivity.HasInternet ? "yes" : "no", Category);
        options.CreateAction("NoAdsFor2Minutes", () => economy.RewardManager.GiveReward(NoAds(120)), isCheating: true, Category);
        options.CreateTextOption(
            "NoAdsLeft",
            () => CustomUtilities.TimeFromSecondsDoubleLetter(NoAdsBoosterSystem.RemainingTime),
            Category
        );
    }

    public RewardedAd RewardedAd { get; }

    public NoAdsBoosterSystem NoAdsBoosterSystem { get; }

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(NoAdsBoosterSystem.RemoveAdsOnIAPConfig);
        TessaIAPItem.ItemPurchased += _ => NoAdsBoosterSystem.IAPPurchased();
        _app.Splash.Then.Add(new("Rewarded videos", () => _ = RewardedAd.Load()));
    }

    async Task ShowVideo()
    {
        if (await RewardedAd.Load())
            await RewardedAd.Show(new(Feature.None, new IAPReward(10, RewardTypes.Coins)) { AnimationType = RewardAnimationType.Economy });
    }

    static RewardOptions NoAds(int seconds) => new(Feature.None, new IAPReward(seconds, RewardTypes.NoAdsBooster));
}
