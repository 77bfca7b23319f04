using System.Text.Json.Serialization;

namespace TessaSort.App;

/// <summary>What a geolocation service answers, as far as the game wants to know it.</summary>
public sealed class IPAddressDetails
{
    [JsonPropertyName("status")]
    public string? Status;

    /// <summary>Two letters; none when the service does not know the country.</summary>
    [JsonPropertyName("countryCode")]
    public string? CountryCode;

    [JsonPropertyName("regionName")]
    public string? RegionName;
}
