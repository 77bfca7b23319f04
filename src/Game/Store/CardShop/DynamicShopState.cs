using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;

namespace TessaSort.Store;

/// <summary>The store with other things in it: offers, among them one for what the player needs just now, and coins.</summary>
public sealed class DynamicShopState(StoreSystem store, Int level)
{
    const float DefaultAutoScrollInterval = 5;

    static readonly SectionData BestOffer = new() { Title = "Best Offer", Type = SectionType.HorizontalCardPaging };

    public DynamicShopBundlesRemoteConfig DynamicBundlesRemoteConfig { get; } = new(store, level);

    /// <summary>Whoever has offers says which of them can be bought here.</summary>
    public Func<IEnumerable<TessaIAPItem>> GetOffersForShop { get; set; } = static () => [];

    /// <summary>Whatever the player buys brings him peace from advertisements, and it is not sold by itself.</summary>
    public Func<bool> IsPeaceIncluded { get; set; } = static () => false;

    /// <summary>Opens it, and is over when the player has left it, however he does.</summary>
    /// <param name="purchaseSuccessCallback">He has bought what he needs.</param>
    public IEnumerator<Wait> OpenShop(StoreOpenSource openReason, Action? purchaseSuccessCallback = null)
    {
        if (!DynamicBundlesRemoteConfig.IsFeatureEnabled)
            openReason = StoreOpenSource.Default;
        var visit = new Visit(this, openReason, DynamicBundlesRemoteConfig.SetDynamicShopBundle(openReason));
        var sections = visit.GetCurrentShopSections();
        var view = UIView.Open(() =>
            new StoreView(store, sections, openReason, showMoreOffers: false) { Listener = visit, PurchaseIntent = store.IAPIntent.Value }
        );
        if (view?.Find<PagedList>() is { } offers)
        {
            offers.Rest = visit.AutoScrollInterval;
            offers.TurnTo(visit.FirstOf(sections[0].Items));
        }
        yield return Wait.Until(() => view is not { IsOpen: true });
        if (visit.HasPurchasedSuccessfully)
            purchaseSuccessCallback.Tell();
    }

    IEnumerable<TessaIAPItem> GetItems(StoreOpenSource openReason, params IEnumerable<TessaIAPItem> items) =>
        items.Select(item => store.GetValidIAPItem(new() { Sku = item.SKU, Title = item.Title }, openReason)).OfType<TessaIAPItem>();

    sealed class Visit(DynamicShopState shop, StoreOpenSource openReason, DynamicShopBundle? bundle) : IStoreView
    {
        public bool HasPurchasedSuccessfully { get; private set; }

        /// <summary>0 for never.</summary>
        public float AutoScrollInterval =>
            bundle is { Config: var config } ? (config.AutoScrollEnabled ? config.AutoScrollInterval : 0)
            : shop.DynamicBundlesRemoteConfig.Data.DefaultAutoScrollEnabled ? DefaultAutoScrollInterval
            : 0;

        public int FirstOf(IReadOnlyList<TessaIAPItem> offers) =>
            bundle is null ? 0
            : bundle.Config.EnableCircularSelection ? bundle.CircularSelectionIndex % offers.Count
            : Math.Max(0, offers.ToList().FindIndex(offer => offer.OfferType == bundle.Config.DefaultOrder));

        public void Closed() { }

        public bool PurchaseSuccessful(TessaIAPItem item) => HasPurchasedSuccessfully |= item.SKU == bundle?.Item.SKU;

        public IReadOnlyList<StoreSection> GetFullShopSections() => GetCurrentShopSections();

        public IReadOnlyList<StoreSection> GetCurrentShopSections()
        {
            IEnumerable<TessaIAPItem> peace = shop.IsPeaceIncluded() ? [] : [IAPItems.NoAds, IAPItems.NoAdsBundle];
            var offers = shop.GetItems(openReason, IAPItems.UltimateGoldPass)
                .Concat(shop.GetOffersForShop())
                .Concat(shop.GetItems(openReason, peace));
            if (bundle is { Config.OrderOfPacks: var order })
                offers = offers
                    .Prepend(bundle.Item)
                    .OrderBy(offer => order.Contains(offer.OfferType) ? order.IndexOf(offer.OfferType) : order.Count);
            return
            [
                new(BestOffer, [.. offers.DistinctBy(offer => offer.SKU)]),
                new(StoreSections.Coins, [.. shop.GetItems(openReason, IAPItems.CoinPacks)]),
            ];
        }
    }
}
