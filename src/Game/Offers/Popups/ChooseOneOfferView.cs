using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Three bundles, each in a box of its colour and with its own price. The player takes one of them.</summary>
public sealed class ChooseOneOfferView : OfferView
{
    public ChooseOneOfferView(IAPStore store, IAPOffer offer, string intent)
        : base(store, offer, intent)
    {
        this.KeyWord = ChooseOneOfferTitle;
        TitleTone = Palette.Current.Teal;
        Tone[] tones = [Palette.Current.Blue, Palette.Current.Violet, Palette.Current.Yellow];
        TessaIAPItem[] items = [.. offer.Items.Select(choice => choice.IAPItem).OfType<TessaIAPItem>().Take(tones.Length)];
        this.Crowned([.. items.Select((_, i) => ((Picture?)OfferToys.Boxes[i], 236f + 50 * i))]);
        var parts = items.Select((item, i) => new OfferPart(item.Rewards, tones.Length, tones[i]) { Foot = SmallPriceOf(item) });
        Content = [Time, OfferPart.Beside([.. parts])];
    }
}
