using System.Text.Json;
using System.Text.Json.Serialization;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Offers;

/// <summary>How the page of an offer looks, as a file in <c>assets/offers</c> says.</summary>
public sealed class OfferPageData
{
    // As many as there is room for.
    const int MostTitle = 30;
    const int MostText = 100;
    const int MostCards = 3;

    /// <summary>A text without one of these is no page.</summary>
    [JsonConverter(typeof(JsonStringEnumConverter<OfferPageLayout>))]
    public OfferPageLayout Layout;

    /// <summary>On the ribbon: the key of a text, or what is the same in every language, as in "1 + 1".</summary>
    public string Title = "";

    /// <summary>Below it, likewise.</summary>
    public string Text = "";

    /// <summary>The ribbon's colour, as in "Violet": a name of the <see cref="Palette"/>.</summary>
    public string Tone = nameof(Palette.Violet);

    /// <summary>The colour of what the player gets.</summary>
    public string Accent = nameof(Palette.Yellow);

    /// <summary>On top: a name that <see cref="OfferToys.Find"/> knows.</summary>
    public string Picture = "";

    /// <summary>Shares out a bundle: the first card is paid for, and the others are free.</summary>
    public int Cards = 1;

    /// <summary>Null for a text that is no page.</summary>
    public static OfferPageData? Read(string text)
    {
        try
        {
            return Json.Read<OfferPageData>(text) is { IsPage: true } page ? page : null;
        }
        catch (JsonException exception)
        {
            Log.Error("OfferPage", exception.Message);
            return null;
        }
    }

    public static Tone ToneOf(string name) =>
        typeof(Palette).GetProperty(name)?.GetValue(Palette.Current) as Tone ?? Palette.Current.Violet;

    bool IsPage =>
        Layout != OfferPageLayout.None
        && Enum.IsDefined(Layout)
        && IsReadable(Title, MostTitle)
        && IsReadable(Text, MostText)
        && Cards is > 0 and <= MostCards;

    // On one line, and without tags.
    static bool IsReadable(string text, int most) =>
        LocalizeString.Find(text) is not null || text.Length <= most && !text.Any(letter => char.IsControl(letter) || letter == '<');
}
