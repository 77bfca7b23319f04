using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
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
    const float CardDistance = 544.5f;

    readonly Widget _page = new() { Anchor = Anchor.Fill, Alpha = 0 };
    readonly SleepingScreen _sleeper = new();

    /// <summary>One offer.</summary>
    /// <param name="isPopup">On a card over what lies below, and not on a screen of its own.</param>
    public RemoveAdsView(IAPStore store, IAPOffer offer, string intent, bool isPopup)
        : base(store, offer, intent)
    {
        UIName = "remove_ads";
        var item = offer.Item!.IAPItem!;
        if (isPopup)
        {
            this.KeyWord = RemoveAdsTitle;
            _sleeper.Scale = new(0.62f);
            Content =
            [
                new Showcase(Niche.Night(560), 0) { Children = [_sleeper] },
                .. Goods(item, Palette.Current.Card),
                Time,
                PriceOf(item),
            ];
            return;
        }
        AddPage();
        _sleeper.Offset = new(0, 250);
        _page.Add(_sleeper);
        _page.Add(
            new Column
            {
                Anchor = Anchor.Bottom,
                Offset = new(0, 170),
                Spacing = 56,
                Children = [.. Goods(item, Palette.Current.Dark), Time, PriceOf(item)],
            }
        );
    }

    /// <summary>The removal alone, the bundle, or both. Who has only one to choose from is told that he can also go on as before.</summary>
    public RemoveAdsView(IAPStore store, IAPOffer? removeAds, IAPOffer? bundle, string intent)
        : base(store, (removeAds ?? bundle)!, intent)
    {
        UIName = "remove_ads";
        AddPage();
        var cards = new Row { Spacing = CardDistance - CardWidth, Align = new(0.5f, 0) };
        if (removeAds is null || bundle is null)
            cards.Add(GoOnCard());
        if (removeAds?.Item?.IAPItem is { } plain)
            cards.Add(SaleCard(plain, CardHeight));
        if (bundle?.Item?.IAPItem is { } more)
            cards.Add(SaleCard(more, BundleHeight));
        var column = new Column
        {
            Anchor = Anchor.Bottom,
            Offset = new(0, 150),
            Spacing = 60,
            Children = [Time, cards],
        };
        if (removeAds is not null && bundle is not null)
            column.Add(Refusal(SpinWheelNoThanks, 540));
        _sleeper.Anchor = Anchor.Top;
        _page.Add(_sleeper);
        _page.Add(column);
    }

    /// <summary>Whoever sells it here, and hears what becomes of it.</summary>
    public IItemPurchase? PurchaseListener { get; init; }

    public override string GetUIName() => PurchaseIntent.Contains("autopopup") ? $"{UIName}_auto" : UIName;

    public override void PurchaseSuccess(TessaIAPItem item)
    {
        base.PurchaseSuccess(item);
        PurchaseListener?.PurchaseSuccess(item);
    }

    public override void PurchaseFail(TessaIAPItem item) => PurchaseListener?.PurchaseFail(item);

    protected override void Started() => _page.FadeTo(1, FadeTime);

    protected override void Leaving()
    {
        base.Leaving();
        _page.FadeTo(0, FadeTime);
    }

    void AddPage()
    {
        Darkness = 1;
        _page.Add(
            new Widget
            {
                Anchor = Anchor.Fill,
                Picture = new Gradient(Color.Rgb(0x2E2478), Color.Rgb(0x5B45BE), Color.Rgb(0xA084F0)),
                StopsTouches = true,
            }
        );
        _page.Add(new FaintHexagons());
        _page.Add(
            new Banner
            {
                Anchor = Anchor.Top,
                Offset = new(0, -230),
                Tone = Palette.Current.Violet,
                KeyWord = RemoveAdsTitle,
            }
        );
        _page.Add(
            new RoundButton
            {
                Icon = new Art("close"),
                Anchor = Anchor.Top,
                Offset = new(505, -44),
                Clicked = Close,
            }
        );
        Add(_page);
    }

    // What the player gets, besides the peace.
    static IEnumerable<Widget> Goods(TessaIAPItem item, Tone tone)
    {
        bool isForAWhile = item.Rewards is [{ RewardType: var first }, ..] && first == RewardTypes.NoAdsBooster;
        yield return new Label
        {
            KeyWord = isForAWhile ? RemoveAds30daysDescription : RemoveAdsDescription,
            Style = tone.Text(54),
            MostWidth = 1000,
        };
        if (Others(item) is { Length: > 0 } others)
            yield return Things(others, 150, others.Length);
    }

    static IAPReward[] Others(TessaIAPItem item) =>
        [.. item.Rewards.Where(reward => reward.RewardType != RewardTypes.RemoveAds && reward.RewardType != RewardTypes.NoAdsBooster)];

    static Grid Things(IAPReward[] rewards, float size, int columns) =>
        new()
        {
            Columns = columns,
            Spacing = 18,
            Children = [.. rewards.Select(reward => new RewardElement(reward, size) { Tone = Palette.Current.Inlay })],
        };

    Card SaleCard(TessaIAPItem item, float height)
    {
        var price = PriceOf(item);
        (price.Size, price.Lip, price.TextSize) = (new(420, 150), 16, 68);
        var others = Others(item);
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
        name.Name(item.Title);
        card.Add(
            new Column
            {
                Spacing = 26,
                Children =
                [
                    name,
                    new Toy(RewardTypes.RemoveAds.Icon, 230),
                    .. others.Length > 0 ? new[] { Things(others, 132, 3) } : [],
                    price,
                ],
            }
        );
        return card;
    }

    Card GoOnCard() =>
        new()
        {
            Size = new(CardWidth, CardHeight),
            Rounding = 72,
            Tone = Palette.Current.Inlay,
            Children = [Refusal(RemoveAdsContinueBtn, 420)],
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
