/*
 * Gathers three blocks of values for the reports: offers and tests, running offers, and
 * advertisements. AddTo registers the reading methods, and each builds a new object from the
 * current state when it is called.
 */
using TessaSort.Analytics;

namespace TessaSort.Offers;

/// <summary>Says for the reports what the player is offered, and how he stands with advertisements.</summary>
sealed class OffersValuesReader(OffersContent offers)
{
    public void AddTo(ReportBlocks blocks)
    {
        // The methods themselves are handed over, so nothing is read yet.
        blocks.Add(ReadOffers);
        blocks.Add(ReadRunning);
        blocks.Add(ReadAds);
    }

    OffersValues ReadOffers()
    {
        var test = offers.RevenueTests.RemoteRevenueTestSystem;
        return new()
        {
            StarterPackTier = offers.StarterPackTier.Last,
            PurchaseTreeIndex = offers.PurchaseTreeSystem.CurrentIndex,
            EconomyName = test.AnalyticsEconomyName,
            EconomyState = test.AnalyticsEconomyState,
        };
    }

    RunningOffersValues ReadRunning()
    {
        // Read once, so that the bank and its fill rate come from the same answer. Without a bank
        // the rate is 0.
        var piggy = offers.PiggyBankOffersSystem.GetPiggyData();
        return new()
        {
            ActiveIcons = offers.GameOffersConfig.GetActiveIcons(),
            PiggyBank = piggy,
            PiggyFillRate = piggy?.FillPct ?? 0,
        };
    }

    AdsValues ReadAds()
    {
        var (ads, noAds) = (offers.Ads, offers.NoAdsBoosterSystem);
        return new()
        {
            IsInterReady = ads.InterstitialAd.IsAdReady,
            IsRewardedReady = ads.RewardedAd.IsAdReady,
            RemoveAds = noAds.RemoveAds,
            NoAdsBoosterActive = noAds.IsNoAdsBoosterActive,
            NoAdsBoosterExpiryTime = noAds.ExpireTime,
            IsZephraPayer = ads.MonetizationSdks.IsZephraPayer,
        };
    }
}
