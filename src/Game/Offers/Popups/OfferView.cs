using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>An open offer: how long it is there, what it costs, and the way to have it. What else stands on its card is up to its kind.</summary>
public abstract class OfferView : UIView, IItemPurchase, IFrame
{
    readonly IAPStore _store;
    readonly List<Button> _prices = [];
    int _shownTime = -1;

    /// <param name="intent">Why the player might buy just now.</param>
    protected OfferView(IAPStore store, IAPOffer offer, string intent)
    {
        (_store, Offer) = (store, offer);
        PurchaseIntent = intent;
        ShowActionType = GlobalViewActionType.InfoView;
        TitleTone = Palette.Current.Violet;
        HasClose = true;
        Spacing = 40;
        Time.Visible = offer.ExpiryTime != 0;
    }

    public RewardOptions ShowOptions => new(Feature) { AnimationType = RewardAnimationType.Economy };

    protected IAPOffer Offer { get; }

    /// <summary>For which the player gets what he buys here.</summary>
    protected virtual Feature Feature => Feature.None;

    /// <summary>What is left of its time; nowhere for one without end.</summary>
    protected Pill Time { get; } =
        new()
        {
            Size = new(460, 100),
            Icon = new Art("clock") { Tint = Palette.Current.Symbol },
            IconSize = 62,
            TextSize = 50,
        };

    public virtual void PurchaseSuccess(TessaIAPItem item) => Close();

    public virtual void PurchaseFail(TessaIAPItem item) { }

    void IFrame.Frame()
    {
        int left = Offer.ExpiryTime - ServerTime.NowEpoch;
        if (Offer.ExpiryTime == 0 || left == _shownTime)
            return;
        _shownTime = left;
        Time.Text = left > 0 ? CustomUtilities.TimeFromSecondsDoubleLetter(left) : LocalizeString.Get(GenericEventFinished);
        foreach (var price in _prices)
            price.IsEnabled = left > 0;
    }

    /// <summary>Sells an item for money.</summary>
    protected Button PriceOf(TessaIAPItem item)
    {
        var price = new Button
        {
            Text = _store.GetLocalizePrice(item),
            Size = new(780, 196),
            Rounding = 98,
            Lip = 20,
            TextSize = 80,
            Clicked = () => Buy(item),
        };
        _prices.Add(price);
        return price;
    }

    void Buy(TessaIAPItem item)
    {
        LogPress(item.SKU);
        if (Connectivity.CheckInternet())
            _store.PurcahseItem(item, this);
    }
}
