using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Decides what the store shows, and when the player has found there what he came for.</summary>
public sealed class StoreSystem
{
    readonly IAPStore _store;
    readonly NonIAPPurchaser _purchaser;
    readonly IRewardManager _rewards;

    public StoreSystem(IAPStore store, NonIAPPurchaser purchaser, IRewardManager rewards, Float totalSpending)
    {
        (_store, _purchaser, _rewards) = (store, purchaser, rewards);
        IntentViewOffersConfig = new(new("IntentViewOffersConfig", DBCollection.RemoteConfig), totalSpending, GetValidIAPItem);
    }

    public StoreItemsOverrideConfig StoreItemsOverrideConfig { get; } = new(new("StoreItemsOverrideConfig", DBCollection.RemoteConfig));

    public IntentIAPSystem IntentIAPSystem { get; } = new();

    public IntentViewOffersConfig IntentViewOffersConfig { get; }

    public IAPIntent IAPIntent { get; } = new();

    /// <summary>
    /// Whoever sells things of a kind says whether the player can have one now, and with what in it. Of the other kinds all are sold as they are.
    /// </summary>
    public Dictionary<IAPOfferType, Func<TessaIAPItem, StoreOpenSource, TessaIAPItem?>> Sellers { get; } = [];

    /// <inheritdoc cref="StoreOpener"/>
    public StoreView? ShowStore(
        StoreOpenSource source,
        Action? purchaseSuccessCallback = null,
        Action? viewCloseCallback = null,
        string intent = ""
    )
    {
        IAPIntent.Placement = "shop";
        return UIView.Open(() =>
            new StoreView(_store, [.. IAPItems.CoinPacks.Select(StoreItemsOverrideConfig.Describe)])
            {
                PurchaseIntent = intent,
                Closed = viewCloseCallback,
                Bought = item =>
                {
                    bool isCompleted = purchaseSuccessCallback is not null && IsPurchaseIntentCompleted(source, item);
                    if (isCompleted)
                        purchaseSuccessCallback.Tell();
                    return isCompleted;
                },
            }
        );
    }

    /// <summary>A product as it is sold now, whoever sells it.</summary>
    public TessaIAPItem? GetIAPItem(string sku) => IAPItems.Find(sku) is { } item ? StoreItemsOverrideConfig.Describe(item) : null;

    /// <summary>A product as a document describes it, with what the player can have of it; null if that is nothing.</summary>
    public TessaIAPItem? GetIAPItem(StoreItemData data)
    {
        if (GetIAPItem(data.Sku) is not { } item)
            return null;
        item = data.Describe(item);
        var rewards = _rewards.GetFilteredRewards(item.Rewards, Feature.None);
        return rewards.Count > 0 ? item with { Rewards = rewards } : null;
    }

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
        var rewards = _rewards.GetFilteredRewards(item.Rewards, Feature.None);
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
}
