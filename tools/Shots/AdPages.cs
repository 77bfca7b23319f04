/*
 * Registers builders for the screens about ads and their removal, to be called later with a
 * device. All but one of the no-ads pages go through Peace, which makes a plain offer and a bundle
 * and lets a lambda build its view from either or both. Ad breaks lie over a drawn level by way of
 * Over, while the films and the video page go straight on the root.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Offers;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>Films, banners and pauses, and what takes them away.</summary>
static class AdPages
{
    public static void AddTo(IDictionary<string, Action<Device>> pages)
    {
        // Enter returns at once and plays on in a routine, so the flag is set before that
        // routine's first wait of six seconds is over.
        pages["ad-banner"] = device => Enter(device).Offers.Ads.IsForced.SetValue(true);
        pages["no-ads"] = device => Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, "", isPopup: false));
        pages["no-ads-popup"] = device => Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, "", isPopup: true));
        pages["no-ads-bundle"] = device => Peace(device, (store, _, bundle) => new RemoveAdsView(store, bundle, "", isPopup: true));
        // Peace sells no month, so this page takes its offer from OfferPages.
        pages["no-ads-month"] = device =>
            OfferPages.Offer(device, (store, month) => new RemoveAdsView(store, month, "", isPopup: true), IAPItems.NoAds30Days);
        pages["no-ads-both"] = device => Peace(device, (store, plain, bundle) => new RemoveAdsView(store, plain, bundle, ""));
        pages["no-ads-dear"] = device =>
            Peace(device, (store, plain, bundle) => new RemoveAdsView(store, plain, bundle, ""), times: 100_000);
        pages["no-ads-dear-one"] = device =>
            Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, "", isPopup: false), times: 100_000);
        // Null takes the place of the bundle, and on the next page that of the plain offer.
        pages["no-ads-one"] = device => Peace(device, (store, plain, _) => new RemoveAdsView(store, plain, null, ""));
        pages["no-ads-one-bundle"] = device => Peace(device, (store, _, bundle) => new RemoveAdsView(store, null, bundle, ""));
        pages["ad-break"] = device => Over(device, _ => new AdBreakView(2));
        pages["ad-break-only"] = device => Over(device, _ => new AdBreakView(0));
        pages["ad-film"] = device => device.World.Root.Add(new HouseAdView(AdFormat.Interstitial, () => { }));
        pages["video"] = device => device.World.Root.Add(new HouseAdView(AdFormat.Rewarded, () => { }));
        pages["video-button"] = device => device.World.Root.Add(new VideoPage(device));
    }

    /// <param name="times">How much dearer it is, as in the smallest coins of some countries.</param>
    static void Peace(Device device, Func<IAPStore, IAPOffer, IAPOffer, UIView> open, int times = 1)
    {
        // The copy made by "with" leaves the shared item as it is, so other pages keep their
        // prices. At 100,000 times, a price of 499 becomes 49,900,000.
        IAPOffer Sell(TessaIAPItem item, int end) =>
            new() { Items = [new() { IAPItem = item with { Price = times * item.Price } }], ExpiryTime = end };
        // The bundle's offer ends 7200 seconds, or two hours, after the page is built.
        StorePages.InStore(device, store => open(store, Sell(IAPItems.NoAds, 0), Sell(IAPItems.NoAdsBundle, ServerTime.NowEpoch + 7200)));
    }
}
