using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Sells bundles for a while to whoever needs just that.</summary>
public sealed class DynamicShopBundlesRemoteConfig(StoreSystem store, Int level)
    : FirebaseJsonRemoteConfig<DynamicShopRemoteData>(new("DynamicShopBundlesRemoteConfig", DBCollection.RemoteConfig)),
        ITessaIAPItem
{
    readonly Dictionary<string, LimitedTimeIAPItem> _sales = [];

    public bool IsFeatureEnabled => Data.IsFeatureEnabled && Data.HasLevel(level);

    string ITessaIAPItem.SellerName => "DynamicShopBundles";

    /// <summary>Puts on sale what helps the player, if its time has come.</summary>
    /// <returns>Null when nothing does now.</returns>
    public DynamicShopBundle? SetDynamicShopBundle(StoreOpenSource openReason)
    {
        if (Find(openReason) is not { } bundle || Describe(bundle) is not { } item)
            return null;
        var sale = SaleOf(bundle);
        return sale.SetTimer(item) is { } sold ? new(bundle, sold with { Listener = this }, sale) : null;
    }

    /// <summary>The same for one product: whoever sees another one has not seen the sale, and it does not begin.</summary>
    public TessaIAPItem? FindSale(string sku, StoreOpenSource openReason) =>
        Find(openReason)?.SKU == sku ? SetDynamicShopBundle(openReason)?.Item : null;

    /// <summary>All of them can be had anew.</summary>
    public void DebugResetExpiration() => Data.IAPs.ForEach(bundle => SaleOf(bundle).DebugReset());

    void ITessaIAPItem.Purchased(string sku, string memo)
    {
        if (Data.IAPs.Find(bundle => bundle.SKU == sku) is { } bundle)
            SaleOf(bundle).Purchased(sku);
    }

    // What helps him, on sale or not.
    DynamicShopRemoteIAP? Find(StoreOpenSource openReason)
    {
        string? word = openReason switch
        {
            StoreOpenSource.Hammer => "hammer",
            StoreOpenSource.Shuffle => "refresh",
            StoreOpenSource.Replace => "replace",
            StoreOpenSource.Lives => "lives",
            StoreOpenSource.PlayOn => "playon",
            _ => null,
        };
        return word is null || !IsFeatureEnabled
            ? null
            : Data.IAPs.Find(iap => iap.BundleEnabled && iap.SKU.Contains(word) && IAPItems.Find(iap.SKU) is not null);
    }

    TessaIAPItem? Describe(DynamicShopRemoteIAP bundle)
    {
        var rewards = LiveOpsRewardData.GetRewardList(bundle.Rewards);
        var data = new StoreItemData
        {
            Sku = bundle.SKU,
            Title = store.GetIAPItem(bundle.SKU)?.Title ?? "",
            ExtraValueTag = bundle.ExtraValuePct,
            Rewards = [.. rewards.Select(reward => new RewardData(reward.Amount, reward.RewardType.Name))],
        };
        return store.GetIAPItem(data) is { } item ? item with { OfferType = IAPOfferType.IntentBundle } : null;
    }

    LimitedTimeIAPItem SaleOf(DynamicShopRemoteIAP bundle)
    {
        if (!_sales.TryGetValue(bundle.SKU, out var sale))
            _sales.Add(bundle.SKU, sale = new($"Dynamic{bundle.SKU}"));
        (sale.ExpireDuration, sale.CooldownTime, sale.MaxPurchaseCount) = (bundle.ExpiryTime, bundle.CooldownTime, bundle.MaxPurchaseCount);
        return sale;
    }
}
