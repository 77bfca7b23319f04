using TessaSort.App;
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>Advertisements, and peace from them.</summary>
public sealed class OffersContent
{
    public OffersContent(Device device, RemoteContent remote, EconomyContent economy, StoreContent store)
    {
        var app = economy.App;
        NoAdsBoosterSystem = new(economy.RewardHandler, app.Level);
        Ads = new(device, remote, economy, store.IAPStore, NoAdsBoosterSystem);
        RevenueTests = new(device, economy, Ads.MonetizationSdks);

        const string category = "Ads";
        var noAds = new RewardOptions(Feature.None, new IAPReward(120, RewardTypes.NoAdsBooster));
        app.DebuggerOptions.CreateAction("NoAdsFor2Minutes", () => economy.RewardManager.GiveReward(noAds), isCheating: true, category);
        app.DebuggerOptions.CreateTextOption(
            "NoAdsLeft",
            () => CustomUtilities.TimeFromSecondsDoubleLetter(NoAdsBoosterSystem.RemainingTime),
            category
        );
    }

    public NoAdsBoosterSystem NoAdsBoosterSystem { get; }

    public AdsContent Ads { get; }

    public RevenueTests RevenueTests { get; }

    public void Connect(RemoteContent remote, BoardContent board)
    {
        remote.FirebaseRemoteData.Add(NoAdsBoosterSystem.RemoveAdsOnIAPConfig);
        TessaIAPItem.ItemPurchased += _ => NoAdsBoosterSystem.IAPPurchased();
        Ads.Connect(remote, board);
        RevenueTests.Connect(remote, board);
    }
}
