/*
 * Builds one of three layouts in its constructors: a card for one offer, a full page for one
 * offer, or a full page with two cards. AddPage makes the pages invisible; Started fades them in
 * and Leaving fades them out. For the single card _page stays null, so both leave it alone. Goods,
 * SaleCard and Things turn the rewards of an item into widgets and keep the peace itself apart
 * from the rest. News of a purchase goes on to PurchaseListener, if there is one.
 */
using TessaSort.Ads;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Sells peace from advertisements: alone, or side by side with the bundle in which it is, too.</summary>
public sealed class RemoveAdsView : OfferView
{
    const float FadeTime = 0.2f;

    // Two cards side by side, the bundle higher than the other.
    const float CardWidth = 520;
    const float CardHeight = 660;
    const float BundleHeight = CardHeight + 254;
    /// <summary>
    /// From centre to centre. The row wants the gap between the edges, so it gets 544.5 - 520 =
    /// 24.5.
    /// </summary>
    const float CardDistance = 544.5f;

    readonly Widget? _page;
    readonly ScreenFriend _sleeper = new();

    /// <summary>One offer.</summary>
    /// <param name="isPopup">On a card over what lies below, and not on a screen of its own.</param>
    public RemoveAdsView(IAPStore store, IAPOffer offer, string intent, bool isPopup)
        : base(store, offer, intent)
    {
        UIName = "remove_ads";
        // The offer must come with its item already filled in, as RemoveAdsOffersConfig does in
        // Describe; without it the constructor fails.
        var item = offer.Item!.IAPItem!;
        if (isPopup)
        {
            Entitle(this, item);
            Content = [.. Goods(item, Palette.Current.Card), Time, PriceOf(item)];
            Crown.Add(_sleeper);
            (_sleeper.Offset, _sleeper.Scale) = (new(0, 300), new(0.8f));
            Lowered = 250;
            return;
        }
        _page = AddPage(item);
        _page.Add(
            new Column
            {
                Offset = new(0, -160),
                Spacing = 50,
                Children = [_sleeper, .. Goods(item, Palette.Current.Dark), Time, PriceOf(item)],
            }
        );
    }

    /// <summary>The removal alone, the bundle, or both. Who has only one to choose from is told that he can also go on as before.</summary>
    public RemoveAdsView(IAPStore store, IAPOffer? removeAds, IAPOffer? bundle, string intent)
        : base(store, (removeAds ?? bundle)!, intent)
    {
        // At least one of the two must be there, which MakeDual checks beforehand. When both are,
        // the base class is given the removal.
        UIName = "remove_ads";
        _page = AddPage();
        var cards = new Row { Spacing = CardDistance - CardWidth, Align = new(0.5f, 0) };
        if (removeAds is null || bundle is null)
            cards.Add(GoOnCard());
        if (removeAds is not null)
            cards.Add(SaleCard(removeAds, CardHeight));
        if (bundle is not null)
            cards.Add(SaleCard(bundle, BundleHeight));
        bool isChoice = removeAds is not null && bundle is not null;
        // It lies on the first card that brings it peace.
        (_sleeper.Anchor, _sleeper.Pivot, _sleeper.Scale) = (Anchor.Top, new(0.5f, 0.08f), new(0.62f));
        // With both, child 0 is the removal. With one, child 0 is the card for going on and child
        // 1 the offer, so this index depends on the order of the Add calls above.
        cards.Children[isChoice ? 0 : 1].Add(_sleeper);
        // Only the choice between two needs a refusal below the cards, as GoOnCard brings its own.
        _page.Add(
            new Column
            {
                Offset = new(0, isChoice ? -270 : -330),
                Spacing = 60,
                Children = [cards, .. isChoice ? new[] { Refusal(SpinWheelNoThanks, 540) } : []],
            }
        );
    }

    /// <summary>Whoever sells it here, and hears what becomes of it.</summary>
    public IItemPurchase? PurchaseListener { get; init; }

    /// <summary>
    /// An intent with "autopopup" in it gives "remove_ads_auto"; otherwise the name stays
    /// "remove_ads".
    /// </summary>
    public override string GetUIName() => PurchaseIntent.Contains("autopopup") ? $"{UIName}_auto" : UIName;

    public override void PurchaseSuccess(TessaIAPItem item)
    {
        base.PurchaseSuccess(item);
        PurchaseListener?.PurchaseSuccess(item);
    }

    /// <summary>
    /// Goes to the listener alone, as a failure does; a success runs the base class first.
    /// </summary>
    public override void PurchaseSeen(TessaIAPItem item) => PurchaseListener?.PurchaseSeen(item);

    public override void PurchaseFail(TessaIAPItem item) => PurchaseListener?.PurchaseFail(item);

    protected override void Started()
    {
        base.Started();
        // AddPage gave the page an Alpha of 0, so it would stay unseen without this.
        _page?.FadeTo(1, FadeTime);
    }

    protected override void Leaving()
    {
        base.Leaving();
        _page?.FadeTo(0, FadeTime);
    }

    /// <summary>
    /// Adds the page to the view and returns it for the constructors to fill. Without an item, as
    /// on the page with two cards, the banner has the general title.
    /// </summary>
    Widget AddPage(TessaIAPItem? item = null)
    {
        Darkness = 1;
        var page = new Widget { Anchor = Anchor.Fill, Alpha = 0 };
        page.Add(
            new FaintHexagons { Picture = new Gradient(Color.Rgb(0x2E2478), Color.Rgb(0x5B45BE), Color.Rgb(0xA084F0)), StopsTouches = true }
        );
        var title = new Banner
        {
            Anchor = Anchor.Top,
            Offset = new(0, -230),
            Tone = Palette.Current.Violet,
        };
        Entitle(title, item);
        page.Add(title);
        page.Add(
            new RoundButton
            {
                Icon = new Art("close"),
                Anchor = Anchor.Top,
                Offset = new(505, -44),
                Clicked = Close,
            }
        );
        return Add(page);
    }

    /// <summary>
    /// Takes the view itself for the popup and the banner for a page, hence the type parameter. An
    /// item that gives peace for a while goes by its own name.
    /// </summary>
    static void Entitle<T>(T title, TessaIAPItem? item)
        where T : Node, IText
    {
        if (item is not null && IsForAWhile(item))
            title.Name(NameOf(item));
        else
            title.KeyWord = RemoveAdsTitle;
    }

    /// <summary>
    /// Goes by what is in the item, not by how long the offer for it lasts.
    /// </summary>
    static bool IsForAWhile(TessaIAPItem item) => item.Rewards.Any(reward => reward.RewardType == RewardTypes.NoAdsBooster);

    static IEnumerable<Widget> Goods(TessaIAPItem item, Tone tone)
    {
        yield return new Label
        {
            KeyWord = IsForAWhile(item) ? RemoveAds30daysDescription : RemoveAdsDescription,
            Style = tone.Text(54),
            MostWidth = 1000,
        };
        // As many columns as things puts them all in one row. The check on the length also keeps
        // Things from dividing by 0 columns.
        if (Others(item) is { Length: > 0 } others)
            yield return Things(others, 846, others.Length);
    }

    // What the player gets besides the peace.
    static IAPReward[] Others(TessaIAPItem item) => [.. item.Rewards.Where(reward => !NoAdsBoosterSystem.IsPeace(reward))];

    static Grid Things(IAPReward[] rewards, float width, int columns)
    {
        const float gap = 18;
        // Shares out what the gaps leave, up to 150. At a width of 846, five things would have
        // 154.8 each and are held to 150, while six get (846 - 5 * 18) / 6 = 126.
        float size = MathF.Min(150, (width - (columns - 1) * gap) / columns);
        return new()
        {
            Columns = columns,
            Spacing = gap,
            Children = [.. rewards.Select(reward => new RewardElement(reward, size) { Tone = Palette.Current.Inlay })],
        };
    }

    Card SaleCard(IAPOffer offer, float height)
    {
        var item = offer.Item!.IAPItem!;
        var others = Others(item);
        // Kept in a variable because the countdown below must disable this very button.
        var price = PriceOf(item);
        (price.Size, price.Lip, price.TextSize) = (new(420, 150), 16, 68);
        var card = new Card
        {
            Size = new(CardWidth, height),
            Rounding = 72,
            Tone = others.Length > 0 ? Palette.Current.Violet : Palette.Current.Card,
        };
        var name = new Label
        {
            Style = card.Tone.Text(54),
            MostWidth = CardWidth - 80,
            MostHeight = 130,
        };
        name.Name(NameOf(item));
        var peace = IsForAWhile(item) ? RewardTypes.NoAdsBooster : RewardTypes.RemoveAds;
        var things = new Column { Spacing = 24, Children = [name, new Toy(peace.Icon, others.Length > 0 ? 190 : 250)] };
        // Six things make two rows of three, each (420 - 2 * 18) / 3 = 128 wide; from seven on
        // there are four columns of (420 - 3 * 18) / 4 = 91.5.
        if (others.Length > 0)
            things.Add(Things(others, 420, others.Length > 6 ? 4 : 3));
        things.Add(price);
        card.Add(things);
        card.Add(new ValueTag(item, 140) { Anchor = Anchor.TopRight, Offset = new(-40, 0) });
        // An ExpiryTime of 0 stands for no end, so there is nothing to count down. Otherwise the
        // price is disabled when the time is up, even while the card is still on the screen.
        if (offer.ExpiryTime > 0)
            card.Add(
                new Countdown
                {
                    Anchor = Anchor.Bottom,
                    Pivot = new(0.5f),
                    Offset = new(0, -12),
                    EndTime = offer.ExpiryTime,
                    Ended = () => price.IsEnabled = false,
                }
            );
        return card;
    }

    /// <summary>
    /// Takes the place of the missing offer, in the size of the removal's card, so that there are
    /// still two cards in the row.
    /// </summary>
    Card GoOnCard() =>
        new()
        {
            Size = new(CardWidth, CardHeight),
            Rounding = 72,
            Tone = Palette.Current.Inlay,
            Children = [new Column { Spacing = 60, Children = [new Toy(ScreenFriend.Awake, 300), Refusal(RemoveAdsContinueBtn, 420)] }],
        };

    Button Refusal(LocalizationKeywords words, float width) =>
        new()
        {
            KeyWord = words,
            Tone = Palette.Current.Blue,
            Size = new(width, 150),
            TextSize = 54,
            Clicked = Close,
        };
}
