using System.Text.Json.Serialization;

namespace TessaSort.Offers;

/// <summary>Which page an offer has.</summary>
public sealed class WebOfferInfo
{
    public bool IsEnabled;

    [JsonConverter(typeof(KnownOfferType))]
    public GameOfferType OfferType;

    /// <summary>Of the offer.</summary>
    public string Id = "";

    /// <summary>The name at its end is that of the page on the player's device: another page needs another name.</summary>
    public string Url = "";
}
