/*
 * Builds the card for one item on sale, in one of several layouts chosen by its ItemShape. The
 * constructor first works out the rewards, price button, tone and countdown, because the layout
 * methods read them, and then runs one layout. Each layout sets the card's size and places the
 * pieces it needs. Heading, Count, Extras and Light make pieces shared between layouts and adapt
 * their colours to the card's tone through IsBright.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>What something on sale looks like: the same pieces for everything, laid out for the room there is.</summary>
sealed class ItemCard : Card
{
    public const float Width = 1150;
    public const float Gap = 28;

    /// <summary>
    /// Three cards and the two gaps between them fill one Width: (1150 - 56) / 3 is about 364.7.
    /// </summary>
    const float ThirdWidth = (Width - 2 * Gap) / 3;

    readonly TessaIAPItem _item;
    readonly CardRewards _rewards;

    /// <summary>
    /// The source matters only for items whose offer type makes CardRewards look for a matching
    /// reward; it then decides which one is shown large.
    /// </summary>
    public ItemCard(TessaIAPItem item, ItemShape shape, StoreOpenSource source, string price)
    {
        (_item, _rewards) = (item, CardRewards.Of(item, source));
        Price = new(item, price);
        // Best value items stand out in any shape, offers and strips whatever their deal.
        bool standsOut = shape is ItemShape.Offer or ItemShape.Strip || item.DealType == StoreItemDealValueType.BestValue;
        Tone = standsOut ? Palette.Current.Violet : Palette.Current.Card;
        // An EndTime of 0 means that there is no end, and so no countdown.
        Time = item.EndTime > 0 ? new() { EndTime = item.EndTime } : null;
        switch (shape)
        {
            // Both share one layout; an Offer differs by its tone alone, and a Large card of best
            // value has that tone too.
            case ItemShape.Large or ItemShape.Offer:
                LayOutLarge();
                break;
            case ItemShape.Small:
                LayOutSmall();
                break;
            case ItemShape.Flat:
                LayOutFlat();
                break;
            case ItemShape.Line:
                LayOutLine();
                break;
            default:
                LayOutStrip();
                break;
        }
    }

    public PriceButton Price { get; }

    /// <summary>
    /// Null when the item has no end. The flat and line layouts do not put it on the card even when
    /// it exists.
    /// </summary>
    public Countdown? Time { get; }

    /// <summary>
    /// Read from the tone, which must therefore be set before a layout runs. It decides the ink of
    /// the texts, the colour of the rays and the tiles of the extras.
    /// </summary>
    bool IsBright => Tone.Outline is null;

    void LayOutLarge()
    {
        (Size, Rounding, Lip) = (new(Width, 546), 72, 22);
        (Price.Size, Price.TextSize, Price.IconSize) = (new(500, 146), 72, 80);
        Add(Light(new(270, 0), 900));
        Add(new Toy(_item.Icon, 470) { Anchor = Anchor.Left, Offset = new(44, -10) });
        // The heading is left out when there is neither an amount nor a deal: it would be the
        // title, which the banner then shows already. With a deal the banner is taken, so the
        // heading has to name the item.
        Add(
            new Column
            {
                Anchor = Anchor.Right,
                Offset = new(-36, -30),
                Spacing = 18,
                Children = [.. _rewards.HasAmount || DealText is not null ? new[] { Heading(92, 560) } : [], .. Extras(560, 152), Price],
            }
        );
        var banner = new Banner
        {
            Anchor = Anchor.Top,
            Pivot = new(0.5f),
            Size = new(550, 98),
            Offset = new(0, 4),
            Margin = 36,
        };
        if (DealText is { } deal)
            banner.KeyWord = deal;
        else
            banner.Name(_item.Title);
        Add(banner);
        Add(new ValueTag(_item, 140) { Anchor = Anchor.TopLeft, Offset = new(96, -84) });
        // Centred below the toy, whose middle is at 44 + 470 / 2 = 279. If the toy is moved or
        // resized, this has to follow.
        AddTime(Anchor.BottomLeft, new(279, 16));
    }

    void LayOutSmall()
    {
        (Size, Rounding, Lip) = (new(ThirdWidth, 424), 56, 14);
        (Price.Size, Price.Lip, Price.TextSize, Price.IconSize) = (new(300, 125), 12, 54, 60);
        Price.Growth = 40;
        if (!IsBright)
            Add(Light(new(ThirdWidth / 2, 20), 460));
        (Price.Anchor, Price.Offset) = (Anchor.Bottom, new(0, 20));
        // A size of 54 is just not above the limit in Heading, so the amount comes without an icon
        // here. At 55 the icon would appear.
        var heading = Heading(54, 300);
        (heading.Anchor, heading.Pivot, heading.Offset) = (Anchor.Top, new(0.5f), new(0, -46));
        Add(new Toy(_item.Icon, 188) { Anchor = Anchor.Top, Offset = new(0, -80) });
        Add(heading);
        Add(Price);
        // There is room for one tag, and the deal type goes before the number left. An item with a
        // Deal shows that number even when it is 0.
        if (DealText is { } deal)
            Add(Tag(deal, Palette.Current.Red));
        else if (_item.Deal is { Left: var left })
            Add(Tag(CollectionsDailyDealsLeftTxt.With(left), Palette.Current.Dark));
        // What he could have at once, without money or coins.
        if (
            _item
            is { CurrencyType: StoreCurrencyType.Stars, IsOutOfReach: false }
                or { Deal.Left: > 0, CurrencyType: StoreCurrencyType.RV or StoreCurrencyType.Free }
        )
            Add(new Alert { IsUnread = true, Offset = new(-18, -18) });
        Add(new ValueTag(_item, 136) { Anchor = Anchor.TopLeft, Offset = new(58, -196) });
        // Where the other one would stand, or below it.
        AddTime(DealText is null ? Anchor.Top : Anchor.Bottom, new(0, DealText is null ? 15 : -14), isSmall: true);
    }

    /// <summary>
    /// Centred on the card's upper edge, and not touchable, as it only informs.
    /// </summary>
    static Pill Tag(LocalizedText text, Tone tone) =>
        new()
        {
            Anchor = Anchor.Top,
            Pivot = new(0.5f),
            Offset = new(0, 15),
            Size = new(240, 56),
            Growth = 80,
            Lip = 6,
            Tone = tone,
            TextSize = 38,
            KeyWord = text,
            IsTouchable = false,
        };

    void LayOutFlat()
    {
        (Size, Rounding, Lip) = (new(ThirdWidth, 176), 56, 14);
        (Price.Size, Price.Lip, Price.TextSize, Price.IconSize) = (new(208, 125), 12, 38, 50);
        (Price.Anchor, Price.Offset) = (Anchor.Right, new(-20, 0));
        var toy = new Toy(_item.Icon, 112) { Anchor = Anchor.Left, Offset = new(24, 0) };
        // HasAmount is true only when there is a Main, which is why the label may use Main without
        // a check of its own.
        if (_rewards.HasAmount)
            toy.Add(
                new Label
                {
                    Anchor = Anchor.Bottom,
                    Offset = new(-4, -16),
                    Text = CardRewards.TextOf(_rewards.Main!),
                    Style = Palette.Current.Violet.Text(42),
                }
            );
        Add(toy);
        Add(Price);
    }

    /// <summary>
    /// Shows the title and no rewards, so it suits items whose name says enough. The name has 500
    /// from 250 on and ends at 750, before the price, which begins at 1150 - 36 - 320 = 794.
    /// </summary>
    void LayOutLine()
    {
        (Size, Rounding, Lip) = (new(Width, 200), 60, 14);
        (Price.Size, Price.Lip, Price.TextSize, Price.IconSize) = (new(320, 132), 14, 56, 64);
        (Price.Anchor, Price.Offset) = (Anchor.Right, new(-36, 0));
        Add(new Toy(_item.Icon, 150) { Anchor = Anchor.Left, Offset = new(50, 0) });
        var name = new Label
        {
            Anchor = Anchor.Left,
            Offset = new(250, 0),
            Style = new(56, Palette.Current.Heading),
            MostWidth = 500,
            MostHeight = 150,
        };
        name.Name(_item.Title);
        Add(name);
        Add(Price);
    }

    void LayOutStrip()
    {
        (Size, Rounding, Lip, Shadow) = (new(846, 230), 56, 14, 0);
        (Price.Size, Price.Lip, Price.TextSize, Price.IconSize) = (new(270, 132), 14, 56, 60);
        // Sized here because the countdown stands in the column above the price and does not go
        // through AddTime.
        if (Time is not null)
            (Time.Size, Time.TextSize, Time.IconSize) = (new(250, 58), 36, 40);
        Add(Light(new(120, 0), 460));
        Add(new Toy(_item.Icon, 190) { Anchor = Anchor.Left, Offset = new(24, 0) });
        // A single other reward is written out with its amount at 52, a little smaller than the
        // heading; none or several go to Extras, which gives nothing or a row of tiles.
        Add(
            new Column
            {
                Anchor = Anchor.Left,
                Offset = new(226, 0),
                Spacing = 10,
                // One thing more is as easy to read as the first; numbers of coins are wider than a tile.
                Children = [Heading(58, 300), .. _rewards.Others is [var only] ? [Count(only, 52, 300)] : Extras(300, 92)],
            }
        );
        Add(
            new Column
            {
                Anchor = Anchor.Right,
                Offset = new(-30, 0),
                Spacing = 8,
                Children = [.. Time is null ? [] : new[] { Time }, Price],
            }
        );
    }

    LocalizationKeywords? DealText =>
        _item.DealType switch
        {
            StoreItemDealValueType.BestValue => BestValueTag,
            StoreItemDealValueType.Popular => PopularTag,
            _ => null,
        };

    // Rays from behind what is sold, within the card's edges.
    Widget Light(Vector2 from, float size) =>
        new()
        {
            Anchor = Anchor.Fill,
            Insets = new(8),
            Clips = true,
            Children =
            [
                new Widget
                {
                    // With the pivot in the middle, the offset gives the centre of the rays,
                    // counted from the left edge. Callers pass a point close to the middle of
                    // their toy: in a strip that is 24 + 190 / 2 = 119, and they pass 120.
                    Anchor = Anchor.Left,
                    Pivot = new(0.5f),
                    Offset = from,
                    Size = new(size),
                    Picture = new Rays(9),
                    Color = IsBright ? Palette.Current.Violet.Top.Fade(0.16f) : Color.White.Fade(0.24f),
                },
            ],
        };

    // What there is most of, or its name where nobody counts.
    Widget Heading(float size, float width)
    {
        // Only headings larger than 54 carry the reward's icon, which are those of 92 and 58.
        if (_rewards is { HasAmount: true, Main: { } main })
            // A coin among coins says nothing new.
            return Count(main, size, width, hasIcon: size > 54);
        // A name is longer than a number and so gets smaller letters: a size of 92 gives letters
        // of 64.4 in a space 138 high.
        var name = new Label
        {
            Style = TextOf(0.7f * size),
            MostWidth = width,
            MostHeight = 1.5f * size,
        };
        name.Name(_item.Title);
        return name;
    }

    /// <summary>
    /// The icon and the room grow with the size, so a caller changes only that: at 92 the icon is
    /// 110.4 and the room 128.8 high.
    /// </summary>
    Caption Count(IAPReward reward, float size, float width, bool hasIcon = true) =>
        new()
        {
            Icon = hasIcon ? reward.RewardType.Icon : null,
            IconSize = 1.2f * size,
            Text = CardRewards.TextOf(reward),
            Style = TextOf(size),
            Room = new(width, 1.4f * size),
        };

    TextStyle TextOf(float size) => IsBright ? new(size, Palette.Current.Heading) : Tone.Text(size);

    // As large as there is room for all of them.
    IEnumerable<Widget> Extras(float width, float largest)
    {
        int count = _rewards.Others.Count;
        // An item that only removes ads has no amount and no further rewards to show, so it says
        // in words what it does.
        if (count == 0 && !_rewards.HasAmount && _item.OfferType == IAPOfferType.NoAds)
            yield return new Label
            {
                KeyWord = ShopCardRemoveBannersAndAds,
                Style = new(50, Tone.Ink),
                MostWidth = width,
            };
        // Without this an empty row would be added to the column.
        if (count == 0)
            yield break;
        float gap = count > 3 ? 10 : 20;
        // The tiles share what the gaps leave, up to the largest size. In a width of 560, four get
        // (560 - 30) / 4 = 132.5 each; three could have 173.3 and are held at 152.
        float size = MathF.Min(largest, (width - (count - 1) * gap) / count);
        yield return new Row
        {
            Spacing = gap,
            Children =
            [
                .. _rewards.Others.Select(reward => new RewardElement(reward, size)
                {
                    Tone = IsBright ? Palette.Current.Inlay : Palette.Current.Card,
                }),
            ],
        };
    }

    /// <summary>
    /// Does nothing for an item without an end, so layouts may call it unasked. The place is where
    /// the middle of the countdown goes, counted from the anchor.
    /// </summary>
    void AddTime(Anchor anchor, Vector2 place, bool isSmall = false)
    {
        if (Time is null)
            return;
        if (isSmall)
            (Time.Size, Time.TextSize, Time.IconSize) = (new(240, 58), 36, 40);
        (Time.Anchor, Time.Pivot, Time.Offset) = (anchor, new(0.5f), place);
        Add(Time);
    }
}
