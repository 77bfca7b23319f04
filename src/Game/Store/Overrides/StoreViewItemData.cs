using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>The same for something on a page of the store.</summary>
public record StoreViewItemData : StoreItemData
{
    public StoreCurrencyType BuyingCurrency;

    /// <summary>In coins or stars. For money it costs what the payment's service asks for.</summary>
    public float Price;
    public StoreItemDealValueType DealType;

    /// <summary>Who may see it; with the default one everybody.</summary>
    public StoreOpenSource Source;

    public override TessaIAPItem Describe(TessaIAPItem item) => base.Describe(item) with { DealType = DealType };
}
