/*
 * Builds the views that sell the removal of advertisements and hands them to whoever opens them.
 * The menu takes its view through Look, while Connect gives the store its sellers and screens and
 * gives the ad break its view. Settings and offers are looked up when a view is asked for, so
 * changed settings count without another Connect. A null means that there is no view to open.
 */
using TessaSort.Ads;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Where players are offered peace from advertisements: in the main menu, in the store, and before one of them.</summary>
public sealed class RemoveAdsPlaces(IAPStore store, GameOffersConfig offers, RemoveAdsOffersConfig config)
{
    /// <summary>How it stands in the main menu.</summary>
    public OfferLook Look =>
        new(
            "remove_ads",
            offer => offer.Item?.IAPItem?.Icon,
            (offer, intent) => Make(offer, intent.Replace("main_menu_auto", "remove_ads_auto"))
        )
        {
            Title = RemoveAdsTitle,
            Sentence = ShopCardRemoveBannersAndAds,
            Words = _ => LocalizeString.Get(NoAdsButtonMm),
        };

    public void Connect(StoreSystem system, AppOpenAd appOpenAd)
    {
        foreach (var type in new[] { IAPOfferType.NoAds, IAPOfferType.NoAdsBundle })
        {
            // Each pass has its own type, so these functions still tell NoAds from NoAdsBundle
            // when they are called later.
            system.Sellers.Add(type, (_, _) => offers.GetIAPItemForOfferType(type));
            system.Screens.Add(type, (item, listener) => config.FSPInShopEnabled ? Make(GetOffer(item), "", listener) : null);
        }
        appOpenAd.InsteadOfBreak = () => config.AdBreakFSPEnabled ? MakeDual("ad_break") : null;
    }

    IAPOffer? GetOffer(TessaIAPItem item) =>
        offers.FindOffer(item.OfferType == IAPOfferType.NoAds ? GameOfferType.NoAds : GameOfferType.NoAdsBundle);

    // What the player has tapped, unless he is to choose from both.
    RemoveAdsView? Make(IAPOffer? offer, string intent, IItemPurchase? listener = null) =>
        offer is null ? null
        : config.CanShowDualOffersFSP ? MakeDual(intent, listener)
        : new(store, offer, intent, config.PopupFSPEnabled) { PurchaseListener = listener };

    RemoveAdsView? MakeDual(string intent, IItemPurchase? listener = null)
    {
        // Both are looked up anew, whichever was tapped. One is enough, as the view fills the
        // other side itself.
        var (removeAds, bundle) = (offers.FindOffer(GameOfferType.NoAds), offers.FindOffer(GameOfferType.NoAdsBundle));
        return removeAds is null && bundle is null ? null : new(store, removeAds, bundle, intent) { PurchaseListener = listener };
    }
}
