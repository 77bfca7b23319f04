using System.Text.Json.Serialization;

namespace TessaSort.Offers;

/// <summary>How the player's piggy bank stands, for the reports. What it has not is "null".</summary>
public sealed record PiggyBankAnalyticsData(
    [property: JsonPropertyName("nm")] string Name,
    [property: JsonPropertyName("fill_pct")] int FillPct,
    [property: JsonPropertyName("tier")] string Tier,
    [property: JsonPropertyName("expiry_time")] string ExpiryTime,
    [property: JsonPropertyName("discount_expiry_time")] string DiscountExpiryTime,
    [property: JsonPropertyName("imp")] int Impressions
)
{
    public override string ToString() => $"Variant: {Name} || Fill: {FillPct} || tier: {Tier} || expiry: {ExpiryTime}";
}
