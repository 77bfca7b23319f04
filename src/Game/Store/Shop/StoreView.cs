using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>Coins for money.</summary>
public sealed class StoreView : UIView, IItemPurchase
{
    readonly StoreSystem _store;

    /// <param name="showMoreOffers">There is more to see than these sections, for who wants to.</param>
    public StoreView(StoreSystem store, IReadOnlyList<StoreSection> sections, StoreOpenSource source, bool showMoreOffers)
    {
        _store = store;
        ShowActionType = GlobalViewActionType.Shop;
        this.KeyWord = CoinsHeading;
        HasClose = true;
        var grid = new Grid { Columns = 2, Spacing = 24 };
        foreach (var item in sections.SelectMany(section => section.Items).Where(item => item.OfferType == IAPOfferType.CoinPack))
            grid.Add(new CoinPackCard(item, store.GetLocalizePrice(item)) { Buy = () => Buy(item) });
        Content = [grid];
    }

    public void PurchaseSuccess(TessaIAPItem item)
    {
        if (_store.PurchaseSuccessful(item))
            Close();
    }

    public void PurchaseFail(TessaIAPItem item) { }

    protected override void Leaving()
    {
        base.Leaving();
        _store.Closed();
    }

    void Buy(TessaIAPItem item)
    {
        LogPress(item.SKU);
        _store.PurchaseItem(item, this, GetUIName());
    }
}
