using System.Text.Json;
using System.Text.Json.Serialization;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Offers;

/// <summary>How the page of an offer looks: what a file in <c>assets/offers</c> says.</summary>
public sealed class OfferPageData
{
    /// <summary>Required: without one of ours, a text is no page.</summary>
    [JsonConverter(typeof(JsonStringEnumConverter<OfferPageLayout>))]
    public OfferPageLayout Layout;

    /// <summary>On the ribbon: the key of a text, or what is the same in every language, as in "1 + 1".</summary>
    public string Title = "";

    /// <summary>Null for a text that is no page.</summary>
    public static OfferPageData? Read(string text)
    {
        try
        {
            var page = Json.Read<OfferPageData>(text);
            return Enum.IsDefined(page.Layout) && page.Layout != OfferPageLayout.None ? page : null;
        }
        catch (JsonException exception)
        {
            Log.Error("OfferPage", exception.Message);
            return null;
        }
    }
}
