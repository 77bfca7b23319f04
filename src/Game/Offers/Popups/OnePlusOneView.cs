using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>What the player pays for, and beside it the same again for nothing, once or twice.</summary>
public sealed class OnePlusOneView : OfferView
{
    // Nobody closes it by a tap that was meant for something else.
    const float CloseDelay = 1.5f;

    readonly int _cards;

    /// <param name="cards">The paid one, and the free ones.</param>
    public OnePlusOneView(IAPStore store, IAPOffer offer, string intent, int cards = 2)
        : base(store, offer, intent)
    {
        _cards = cards;
        UIName = cards == 2 ? "OneOnOneOfferView" : "OnePlusTwoOfferView";
        HasClose = false;
        Title = $"1 + {cards - 1}";
        TitleTone = cards == 2 ? Palette.Current.Yellow : Palette.Current.Red;
        this.Crowned((cards == 2 ? OfferToys.Cherries : OfferToys.IceCream, 540));
        var item = offer.Item!.IAPItem!;
        Content =
        [
            new Label
            {
                KeyWord = OneOnOneOfferDescriptionTxt,
                Style = Palette.Current.Card.Text(50),
                Wraps = false,
            },
            Gifts(item.Rewards, cards),
            Time,
            PriceOf(item),
        ];
    }

    /// <summary>Shares out what a product brings: the first card is paid for, and the others are free.</summary>
    internal static Column Gifts(IReadOnlyList<IAPReward> rewards, int cards)
    {
        var parts = rewards.Chunk(Math.Max(1, (rewards.Count + cards - 1) / cards)).Take(cards);
        return new()
        {
            // Room for what stands on the cards' edges.
            Spacing = 20,
            Children = [new Widget { Size = new(0) }, OfferPart.Beside([.. parts.Select((part, i) => Part(part, i, cards))])],
        };
    }

    protected override void Started()
    {
        base.Started();
        this.After(CloseDelay, () => HasClose = true);
    }

    static OfferPart Part(IAPReward[] rewards, int number, int cards)
    {
        var part = new OfferPart(rewards, cards, number == 0 ? Palette.Current.Inlay : Palette.Current.Yellow);
        if (number == 0)
            return part;
        // Between more cards there is no room for it.
        if (cards == 2)
            part.AddPlus();
        part.Add(
            new Pill
            {
                Anchor = Anchor.Top,
                Pivot = new(0.5f),
                Size = new(210, 76),
                Lip = 8,
                Tone = Palette.Current.Green,
                TextSize = 44,
                KeyWord = DynamicRvFree,
                IsTouchable = false,
            }
        );
        return part;
    }
}
