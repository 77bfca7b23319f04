using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;

namespace TessaSort.Offers;

/// <summary>
/// An open offer: its toy in a light of its own on top of the card, how long it is there, what it costs, and the way to have it. What else
/// stands on the card is up to its kind.
/// </summary>
public abstract class OfferView : UIView, IItemPurchase
{
    readonly IAPStore _store;
    readonly List<(string Sku, Button Button)> _prices = [];

    /// <param name="intent">Why the player might buy just now.</param>
    protected OfferView(IAPStore store, IAPOffer offer, string intent)
    {
        (_store, Offer) = (store, offer);
        PurchaseIntent = intent;
        ShowActionType = GlobalViewActionType.InfoView;
        TitleTone = Palette.Current.Violet;
        HasClose = true;
        HasRays = true;
        Darkness = 1;
        Spacing = 40;
        Time = OfferPieces.TimeUntil(offer.ExpiryTime);
        if (Time.Visible)
            Time.Ended = () => _prices.ForEach(price => price.Button.IsEnabled = false);
    }

    public virtual RewardOptions ShowOptions => new(Feature.None) { AnimationType = RewardAnimationType.Economy };

    protected IAPOffer Offer { get; }

    /// <summary>What is left of its time; nowhere for one without end.</summary>
    protected Countdown Time { get; }

    public virtual void PurchaseSuccess(TessaIAPItem item) => Close();

    public virtual void PurchaseSeen(TessaIAPItem item) { }

    public virtual void PurchaseFail(TessaIAPItem item) { }

    /// <summary>The player has got something, here or elsewhere: what he has, or has no use for any more, is not sold to him again.</summary>
    protected virtual void Purchased(TessaIAPItem item)
    {
        if (Offer.Listener?.IsPointless == true || _prices.Exists(price => price.Sku == item.SKU))
            Close();
    }

    protected override void Enabled()
    {
        base.Enabled();
        TessaIAPItem.ItemPurchased += Purchased;
    }

    protected override void Disabled()
    {
        base.Disabled();
        TessaIAPItem.ItemPurchased -= Purchased;
    }

    /// <summary>How far the toys stand behind the ribbon: those that are wider than high do not reach their lower edge.</summary>
    protected float Sunk
    {
        set => Crown.Offset = new(0, -value);
    }

    /// <summary>What stands for an item, also where the document has given it no title.</summary>
    protected static string NameOf(TessaIAPItem item) => item.Title.Length > 0 ? item.Title : IAPItems.Find(item.SKU)?.Title ?? "";

    /// <summary>Sells an item for money.</summary>
    protected Button PriceOf(TessaIAPItem item)
    {
        var price = OfferPieces.Price(_store.GetLocalizePrice(item), () => Buy(item));
        _prices.Add((item.SKU, price));
        return price;
    }

    /// <summary>The same in a column of several.</summary>
    protected Button SmallPriceOf(TessaIAPItem item)
    {
        var price = PriceOf(item);
        (price.Size, price.Rounding, price.Lip, price.TextSize) = (new(OfferPart.WidthOf(3) - 28, 132), 60, 14, 52);
        return price;
    }

    protected virtual void Buy(TessaIAPItem item, string? placement = null)
    {
        LogPress(placement ?? item.SKU);
        if (Connectivity.CheckInternet())
            _store.PurcahseItem(item, this);
    }
}
