using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Offers;

/// <summary>How offers of a kind are shown.</summary>
/// <param name="Name">In the reports.</param>
/// <param name="Toy">On their button.</param>
/// <param name="Open">Their popup, and why the player might buy just now.</param>
public sealed record OfferLook(string Name, Func<IAPOffer, Picture?> Toy, Func<IAPOffer, string, UIView?> Open)
{
    /// <summary>What it is called on a card.</summary>
    public LocalizedText? Title { get; init; }

    /// <summary>What there is to be had, in one sentence.</summary>
    public LocalizedText? Sentence { get; init; }

    /// <summary>Its colour.</summary>
    public Tone Tone { get; init; } = Palette.Current.Violet;

    /// <summary>How much more the player gets for his money, in percent; 0 leaves it out.</summary>
    public Func<IAPOffer, int> Value { get; init; } = static offer => offer.Item?.IAPItem?.ExtraValuePct ?? 0;

    /// <summary>The player has waited for this: it hops now and then.</summary>
    public Func<IAPOffer, bool> IsReady { get; init; } = static _ => false;

    /// <summary>How full it is, from 0 to 1, if it is something that fills. Until it is, the button shows it beside the time.</summary>
    public Func<IAPOffer, float?> Fullness { get; init; } = static _ => null;

    /// <summary>What stands on the button of an offer without end.</summary>
    public Func<IAPOffer, string> Words { get; init; } = static _ => "";
}
