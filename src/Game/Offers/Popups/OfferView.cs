using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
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
        Time = new()
        {
            EndTime = offer.ExpiryTime,
            Size = new(420, 92),
            IconSize = 60,
            TextSize = 48,
            Visible = offer.ExpiryTime != 0,
        };
        if (Time.Visible)
            Time.Ended = () => _prices.ForEach(price => price.Button.IsEnabled = false);
    }

    public RewardOptions ShowOptions => new(Feature) { AnimationType = RewardAnimationType.Economy };

    protected IAPOffer Offer { get; }

    /// <summary>For which the player gets what he buys here.</summary>
    protected virtual Feature Feature => Feature.None;

    /// <summary>What is left of its time; nowhere for one without end.</summary>
    protected Countdown Time { get; }

    public virtual void PurchaseSuccess(TessaIAPItem item) => Close();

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

    /// <summary>Puts toys on the title's ribbon, side by side: their pictures, and how large they are.</summary>
    protected Row Crowned(params ReadOnlySpan<(Picture? Toy, float Size)> toys)
    {
        float height = 0;
        var row = new Row
        {
            Anchor = Anchor.Bottom,
            // Their feet are behind the ribbon's upper edge.
            Offset = new(0, 70),
            Spacing = 24,
            Align = new(0.5f, 0),
        };
        foreach (var (toy, size) in toys)
        {
            row.Add(new Widget { Size = new(size), Picture = toy });
            height = MathF.Max(height, size);
        }
        Crown.Add(
            new Widget
            {
                Offset = new(0, 70 + height / 2),
                Size = new(1150, 2.2f * height),
                Picture = new Spot(0),
                Color = TitleTone.Top.Fade(0.8f),
            }
        );
        Crown.Add(row);
        Lowered = height / 2;
        return row;
    }

    protected override void Started()
    {
        if (Crown.Children is not [_, Row toys])
            return;
        // They spring up behind the ribbon when the card has come.
        toys.Scale = default;
        toys.ScaleTo(1, 0.4f).Eased(Ease.OutBack).Delayed(0.2f);
        foreach (var toy in toys.Children)
            toy.Breathe(0.05f);
    }

    /// <summary>What stands for an item, also where the document has given it no title.</summary>
    protected static string NameOf(TessaIAPItem item) => item.Title.Length > 0 ? item.Title : IAPItems.Find(item.SKU)?.Title ?? "";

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

    void Buy(TessaIAPItem item)
    {
        LogPress(item.SKU);
        if (Connectivity.CheckInternet())
            _store.PurcahseItem(item, this);
    }
}
