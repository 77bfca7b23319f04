using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>The same for something on a page of the store.</summary>
public sealed record StoreViewItemData : StoreItemData
{
    public StoreCurrencyType BuyingCurrency;
    public float Price;
    public StoreItemDealValueType DealType;

    /// <summary>Who may see it; with the default one everybody.</summary>
    public StoreOpenSource Source;

    public override TessaIAPItem Describe(TessaIAPItem item) => base.Describe(item) with { DealType = DealType };
}
