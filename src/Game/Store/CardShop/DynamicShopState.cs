using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>
/// What the small store has as long as a bundle is on sale for what the player needs just now: that and other offers as large cards, and coins.
/// </summary>
public sealed class DynamicShopState(StoreSystem store, Int level)
{
    static readonly SectionData BestOffer = new() { Title = "Best Offer", Type = SectionType.HorizontalCardPaging };

    public DynamicShopBundlesRemoteConfig DynamicBundlesRemoteConfig { get; } = new(store, level);

    /// <summary>Whoever has offers says which of them can be bought here.</summary>
    public Func<IEnumerable<TessaIAPItem>> GetOffersForShop { get; set; } = static () => Unset.Answer<TessaIAPItem[]>([]);

    /// <summary>Whatever the player buys brings him peace from advertisements, and it is not sold by itself.</summary>
    public Func<bool> IsPeaceIncluded { get; set; } = static () => Unset.Answer(false);

    /// <returns>Says, as often as it is asked, what can be bought there now; null when nothing is on sale for who needs this.</returns>
    public Func<IReadOnlyList<StoreSection>>? GetPage(StoreOpenSource openReason) =>
        DynamicBundlesRemoteConfig.SetDynamicShopBundle(openReason) is null ? null : () => GetCurrentShopSections(openReason);

    /// <summary>The player has come in, and sees first what is meant for him.</summary>
    public void ShowFirst(StoreOpenSource openReason, PagedList offers, IReadOnlyList<TessaIAPItem> items)
    {
        if (
            DynamicBundlesRemoteConfig.SetDynamicShopBundle(openReason)
            is not { Config: var config, Sale.CircularSelectionIndex: var visits }
        )
            return;
        visits.ApplyChange(1);
        offers.Rest = config.AutoScrollEnabled ? config.AutoScrollInterval : 0;
        offers.TurnTo(
            config.EnableCircularSelection
                ? visits % items.Count
                : items.ToList().FindIndex(offer => offer.OfferType == config.DefaultOrder)
        );
    }

    IReadOnlyList<StoreSection> GetCurrentShopSections(StoreOpenSource openReason)
    {
        IEnumerable<TessaIAPItem> peace = IsPeaceIncluded() ? [] : [IAPItems.NoAds, IAPItems.NoAdsBundle];
        var offers = GetItems(openReason, IAPItems.UltimateGoldPass).Concat(GetOffersForShop()).Concat(GetItems(openReason, peace));
        // It may have been sold by now, or its time is over.
        if (DynamicBundlesRemoteConfig.SetDynamicShopBundle(openReason) is { Item: var bundle, Config.OrderOfPacks: var order })
            offers = offers
                .Prepend(bundle)
                .OrderBy(offer => order.Contains(offer.OfferType) ? order.IndexOf(offer.OfferType) : order.Count);
        return
        [
            new(BestOffer, [.. offers.DistinctBy(offer => offer.SKU)]),
            new(StoreSections.Coins, [.. GetItems(openReason, IAPItems.CoinPacks)]),
        ];
    }

    IEnumerable<TessaIAPItem> GetItems(StoreOpenSource openReason, params IEnumerable<TessaIAPItem> items) =>
        items.Select(item => store.GetValidIAPItem(Describe(item), openReason)).OfType<TessaIAPItem>();

    // As everywhere in the store.
    StoreViewItemData Describe(TessaIAPItem item) =>
        store.MainStoreConfig.ShopData?.AllItems.Find(entry => entry.Sku == item.SKU) ?? new() { Sku = item.SKU, Title = item.Title };
}
