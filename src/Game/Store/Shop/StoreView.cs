using TessaSort.App;
using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>Coins for money, in six sizes.</summary>
public sealed class StoreView : UIView, IItemPurchase
{
    readonly IAPStore _store;

    public StoreView(IAPStore store, IReadOnlyList<TessaIAPItem> items)
    {
        _store = store;
        ShowActionType = GlobalViewActionType.Shop;
        this.KeyWord = CoinsHeading;
        HasClose = true;
        var grid = new Grid { Columns = 2, Spacing = 24 };
        foreach (var item in items)
            grid.Add(new CoinPackCard(item, store.GetLocalizePrice(item)) { Buy = () => Buy(item) });
        Content = [grid];
    }

    /// <summary>The player has bought something. True: it is what he came for.</summary>
    public Func<TessaIAPItem, bool>? Bought { get; init; }

    public void PurchaseSuccess(TessaIAPItem item)
    {
        if (Bought?.Invoke(item) == true)
            Close();
    }

    public void PurchaseFail(TessaIAPItem item) { }

    void Buy(TessaIAPItem item)
    {
        LogPress(item.SKU);
        _store.PurcahseItem(item, this);
    }
}
