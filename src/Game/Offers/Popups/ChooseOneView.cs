/*
 * Fills an offer popup once, in its constructor: a title, a crown of three boxes, the time that is
 * left, and one priced card for each bundle, matched to the boxes by position.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Three bundles, each in a box of its colour and with its own price. The player takes one of them.</summary>
public sealed class ChooseOneView : OfferView
{
    const int Most = 3;

    public ChooseOneView(IAPStore store, IAPOffer offer, string intent)
        : base(store, offer, intent)
    {
        this.KeyWord = ChooseOneOfferTitle;
        TitleTone = Palette.Current.Teal;
        Crowned((OfferToys.Boxes[0], 236), (OfferToys.Boxes[1], 286), (OfferToys.Boxes[2], 336));
        Tone[] tones = [Palette.Current.Blue, Palette.Current.Violet, Palette.Current.Yellow];
        // Entries without a store item drop out before the cut, so colours go by place among those
        // that remain, and i stays within the three tones.
        TessaIAPItem[] items = [.. offer.Items.Select(choice => choice.IAPItem).OfType<TessaIAPItem>().Take(Most)];
        Content =
        [
            Time,
            OfferPart.Beside([.. items.Select((item, i) => new OfferPart(item.Rewards, Most, tones[i]) { Foot = SmallPriceOf(item) })]),
        ];
    }

    protected override Feature Feature => Feature.ChooseOneOffer;
}
