using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Collections;

/// <summary>Something that the album's shop sells, as a document describes it: what is in it, and what it costs in which currency.</summary>
public record CollectionsStoreItemData : StoreViewItemData
{
    bool CanBeSold =>
        BuyingCurrency switch
        {
            StoreCurrencyType.Hard => IAPItems.Find(Sku) is not null,
            StoreCurrencyType.Coins or StoreCurrencyType.Stars => Price >= 1,
            _ => true,
        };

    /// <summary>The product with everything that stands here, or null if nobody can sell that.</summary>
    public TessaIAPItem? Make() => CanBeSold && Describe(IAPItems.Find(Sku) ?? new(Sku, 0)) is { Rewards.Count: > 0 } item ? item : null;

    public override TessaIAPItem Describe(TessaIAPItem item)
    {
        var described = base.Describe(item);
        return described with
        {
            Title = Title.Length > 0 ? Title : item.Title,
            OfferType = IAPOfferType.CollectionsOffer,
            Feature = Feature.Collections,
            CurrencyType = BuyingCurrency,
            Price = BuyingCurrency == StoreCurrencyType.Hard ? item.Price : Price,
        };
    }
}
