/*
 * Holds the table that CountryTierInfoSystem reads from its JSON.
 */
namespace TessaSort.App;

public sealed class CountryTierData
{
    public PlatformRegionData? Tiers;
}
