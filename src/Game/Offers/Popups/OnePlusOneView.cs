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
    const float Gap = 24;

    readonly int _cards;

    /// <param name="cards">The paid one, and the free ones.</param>
    public OnePlusOneView(IAPStore store, IAPOffer offer, string intent, int cards = 2)
        : base(store, offer, intent)
    {
        _cards = cards;
        HasClose = false;
        Title = $"1 + {cards - 1}";
        var item = offer.Item!.IAPItem!;
        var row = new Row { Spacing = Gap };
        var parts = item.Rewards.Chunk(Math.Max(1, item.Rewards.Count / cards)).ToArray();
        for (int i = 0; i < Math.Min(cards, parts.Length); i++)
            row.Add(Part(parts[i], isFree: i > 0));
        Content = [new Label { KeyWord = OneOnOneOfferDescriptionTxt, Style = Palette.Current.Card.Text(50) }, row, Time, PriceOf(item)];
    }

    protected override Feature Feature => _cards == 2 ? Feature.OneOnOneOffer : Feature.OnePlusTwoOffer;

    protected override void Started() => this.After(CloseDelay, () => HasClose = true);

    Card Part(IAPReward[] rewards, bool isFree)
    {
        var things = new Column { Offset = new(0, -16), Spacing = 44 };
        foreach (var reward in rewards)
            things.Add(new RewardItem(reward, _cards == 2 ? 200 : 168));
        return new()
        {
            Size = new((846 - (_cards - 1) * Gap) / _cards, 640),
            Rounding = 56,
            Lip = 14,
            Shadow = 0,
            Tone = isFree ? Palette.Current.Yellow : Palette.Current.Inlay,
            Children =
            [
                things,
                new Pill
                {
                    Anchor = Anchor.Top,
                    Pivot = new(0.5f),
                    Size = new(_cards == 2 ? 260 : 200, 84),
                    Lip = 8,
                    Tone = isFree ? Palette.Current.Red : Palette.Current.Dark,
                    TextSize = 46,
                    Visible = isFree,
                    Text = LocalizeString.Get(GenericFree),
                },
            ],
        };
    }
}
