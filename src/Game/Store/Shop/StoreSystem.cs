using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Decides what the store shows, and when the player has found there what he came for.</summary>
public sealed class StoreSystem : IStoreView
{
    readonly IAPStore _store;
    readonly NonIAPPurchaser _purchaser;
    readonly EconomyContent _economy;
    readonly List<Visit> _visits = [];

    public StoreSystem(IAPStore store, NonIAPPurchaser purchaser, EconomyContent economy)
    {
        (_store, _purchaser, _economy) = (store, purchaser, economy);
        IntentViewOffersConfig = new(
            new("IntentViewOffersConfig", DBCollection.RemoteConfig),
            economy.App.TotalIAPRevenue,
            GetValidIAPItem
        );
    }

    public StoreItemsOverrideConfig StoreItemsOverrideConfig { get; } = new(new("StoreItemsOverrideConfig", DBCollection.RemoteConfig));

    public IntentIAPSystem IntentIAPSystem { get; } = new();

    public IntentViewOffersConfig IntentViewOffersConfig { get; }

    public IAPIntent IAPIntent { get; } = new();

    /// <summary>
    /// Whoever sells things of a kind says whether the player can have one now, and with what in it. Of the other kinds all are sold as they are.
    /// </summary>
    public Dictionary<IAPOfferType, Func<TessaIAPItem, StoreOpenSource, TessaIAPItem?>> Sellers { get; } = [];

    /// <summary>Opens the page on which the player says a code, or is null while there are none.</summary>
    public Func<Action?>? PromoCode { get; set; }

    /// <inheritdoc cref="StoreOpener"/>
    public StoreView? ShowStore(
        StoreOpenSource source,
        Action? purchaseSuccessCallback = null,
        Action? viewCloseCallback = null,
        string intent = ""
    )
    {
        IAPIntent.Placement = "shop";
        var visit = new Visit(source, purchaseSuccessCallback);
        _visits.Add(visit);
        visit.View = UIView.Open(() =>
            new StoreView(this, GetCurrentShopSections(), source, showMoreOffers: false)
            {
                PurchaseIntent = intent,
                Closed = viewCloseCallback,
            }
        );
        return visit.View;
    }

    public void Closed() => _visits.RemoveAll(visit => visit.View is not { IsOpen: true });

    public bool PurchaseSuccessful(TessaIAPItem item) => false;

    public IReadOnlyList<StoreSection> GetFullShopSections() => GetCurrentShopSections();

    public IReadOnlyList<StoreSection> GetCurrentShopSections() =>
        [new(new() { Title = "Coins", Type = SectionType.SmallGrid }, [.. IAPItems.CoinPacks.Select(StoreItemsOverrideConfig.Describe)])];

    /// <summary>As in "$4.99".</summary>
    public string GetLocalizePrice(TessaIAPItem item) => _store.GetLocalizePrice(item);

    /// <summary>A product as it is sold now, whoever sells it.</summary>
    public TessaIAPItem? GetIAPItem(string sku) => IAPItems.Find(sku) is { } item ? StoreItemsOverrideConfig.Describe(item) : null;

    /// <summary>What an entry of a document stands for, or null when this player cannot buy it now.</summary>
    public TessaIAPItem? GetValidIAPItem(StoreViewItemData entry, StoreOpenSource source)
    {
        var item = GetIAPItem(entry.Sku);
        if (item is not null && Sellers.TryGetValue(item.OfferType, out var seller))
            item = seller(item, source);
        if (item?.OfferType == IAPOfferType.IntentBundle)
            item = IntentIAPSystem.ValidateItem(item, source);
        if (item?.OfferType is IAPOfferType.IntentBundle or IAPOfferType.ShopBundle or IAPOfferType.CoinPack or IAPOfferType.OfferCard)
            item = entry.Describe(item);
        if (item is null)
            return null;
        var rewards = _economy.RewardManager.GetFilteredRewards(item.Rewards, Feature.None);
        return rewards.Count > 0 ? item with { Rewards = rewards } : null;
    }

    /// <summary>Sells something for whatever it costs.</summary>
    /// <param name="placement">The screen on which it is sold.</param>
    /// <returns>False when the player cannot buy it now.</returns>
    public bool PurchaseItem(TessaIAPItem item, IItemPurchase listener, string placement, string itemName = "", int itemAmount = 1) =>
        item.CurrencyType == StoreCurrencyType.Hard
            ? _store.PurcahseItem(item, listener)
            : _purchaser.Purcahse(item, listener, placement, itemName, itemAmount);

    public static bool IsPurchaseIntentCompleted(StoreOpenSource openSource, TessaIAPItem item)
    {
        bool isPass = item.OfferType == IAPOfferType.BattlePass;
        return openSource switch
        {
            StoreOpenSource.Hammer => Brings(type => type == RewardTypes.Hammer),
            StoreOpenSource.Shuffle => Brings(type => type == RewardTypes.Shuffle),
            StoreOpenSource.Replace => Brings(type => type == RewardTypes.Replace),
            StoreOpenSource.PlayOn => isPass || Brings(type => type.IsPlayOn),
            StoreOpenSource.Lives => isPass || Brings(type => type.IsLives),
            StoreOpenSource.Coins => Brings(type => type.IsCoins),
            _ => false,
        };

        bool Brings(Func<IAPRewardType, bool> isMeant) => item.Rewards.Any(reward => isMeant(reward.RewardType));
    }

    sealed record Visit(StoreOpenSource Source, Action? Purchased)
    {
        public StoreView? View { get; set; }
    }
}
