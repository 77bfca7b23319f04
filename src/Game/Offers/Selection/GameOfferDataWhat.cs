using System.Text.Json.Serialization;

namespace TessaSort.Offers;

public sealed class GameOfferDataWhat
{
    /// <summary>Its name in the document of its kind.</summary>
    public string Id = "";

    [JsonConverter(typeof(KnownOfferType))]
    public GameOfferType Type;
    public bool IsEnabled = true;
}
