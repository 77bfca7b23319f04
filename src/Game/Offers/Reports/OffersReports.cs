/*
 * Passes what happens with advertisements and purchases on to the analytics system. Connect
 * subscribes to the sources. Most handlers go straight to the system, while reports of full-screen
 * ads pass through AdReported, which picks the call by event and format. Connect also hands over a
 * function that names what covers the game when the player leaves.
 */
using TessaSort.Ads;
using TessaSort.Analytics;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>What the reports hear of advertisements and offers.</summary>
sealed class OffersReports(AnalyticsSystem system, AdsContent ads)
{
    /// <summary>
    /// Call it once: a second call would subscribe the same handlers again, and each event would be
    /// reported twice.
    /// </summary>
    public void Connect(IAPStore store)
    {
        // Evaluated when the system asks, not here. The first match wins, so an interstitial that
        // shows while a purchase is in progress gives "_inter", and "_iap" comes only when none of
        // the three ads shows.
        system.CauseOfLeaving = () =>
            ads.InterstitialAd.AdShowing ? "_inter"
            : ads.RewardedAd.AdShowing ? "_rv"
            : ads.AppOpenInterAd.AdShowing ? "_app_open_inter"
            : store.IAPInProgress ? "_iap"
            : "";
        FullScreenAd.Reported += AdReported;
        ads.BannerAd.RevenuePaid += ad =>
        {
            // A banner payment of zero or less is dropped, as are those of full-screen ads below.
            if (ad.Revenue > 0)
                system.OnBannerRevenuePaid(ad);
        };
        RewardedAdReporter.ReportRewardedAdButtonClick += system.ReportRewardedAdButtonClick;
        RewardedAdReporter.ReportBadAdNotDisplayed += system.ReportBadAdNotDisplayed;
        RewardedAdReporter.ReportBadAdNotAwarded += system.ReportBadAdNotAwarded;
        RewardedAdReporter.ReportBadAdUnknownSequence += system.ReportBadAdUnknownSequence;
        RewardedAdReporter.LogBadAd += system.LogBadAd;
        PurchaseTreeWebOfferUIView.FirebaseItemCollected += system.LogChainedOfferItemCollected;
        PiggyBankOffersSystem.PurchaseEvent += system.LogPiggyPurchasedFirebase;
    }

    void AdReported(AdReport report)
    {
        var (placement, error) = (report.Placement, report.Error);
        // Of one that is not there yet, or not there at all, nobody knows more.
        var ad = report.Ad ?? new("", report.Format, "", placement, "", 0);
        // Only the Rewarded format counts as rewarded; any other goes to the Inter methods. A pair
        // without a case, such as Rewarded for another format, is passed over without a report.
        switch (report.What, IsRewarded: report.Format == AdFormat.Rewarded)
        {
            case (AdEvent.Loaded, true):
                system.RewardedLoaded(placement, ad);
                break;
            case (AdEvent.Loaded, false):
                system.InterLoaded(placement, ad);
                break;
            case (AdEvent.LoadFailed, true):
                system.RewardedLoadFail(placement, error);
                break;
            case (AdEvent.LoadFailed, false):
                system.InterLoadFailed(placement, error);
                break;
            case (AdEvent.Displayed, true):
                system.RewardedDisplayed(placement, ad);
                break;
            case (AdEvent.Displayed, false):
                system.InterWatched(placement, ad);
                break;
            case (AdEvent.DisplayFailed, true):
                system.RewardedDisplayFail(placement, ad, error);
                break;
            case (AdEvent.DisplayFailed, false):
                system.InterDisplayFailed(placement, ad, error);
                break;
            case (AdEvent.Clicked, true):
                system.RewardedClicked(placement, ad);
                break;
            case (AdEvent.Clicked, false):
                system.InterClicked(placement, ad);
                break;
            // With a revenue of 0 the guard fails, no later case fits, and nothing is reported.
            case (AdEvent.Paid, true) when ad.Revenue > 0:
                system.OnRvRevenuePaid(ad);
                break;
            case (AdEvent.Paid, false) when ad.Revenue > 0:
                system.OnInterRevenuePaid(ad);
                break;
            // The rewards are read from the rewarded ad as it stands at this moment, not from the
            // report.
            case (AdEvent.Rewarded, true):
                system.RewardedAdRewardReceived(placement, ad, ads.RewardedAd.Rewards);
                break;
            case (AdEvent.Hidden, true):
                system.RewardedHidden(placement, ad);
                break;
            case (AdEvent.Hidden, false):
                system.InterHidden(placement, ad);
                break;
        }
    }
}
