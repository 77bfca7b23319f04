/*
 * Holds the country tiers for Android, under the table's root.
 */
namespace TessaSort.App;

public sealed class PlatformRegionData
{
    public RegionData? Android;
}
