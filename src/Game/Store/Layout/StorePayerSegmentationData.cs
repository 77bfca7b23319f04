/*
 * Holds spending bounds, both inclusive and the high one tested first, by which
 * StorePayerSegmentationHandler picks a compact section list.
 */
namespace TessaSort.Store;

public sealed class StorePayerSegmentationData
{
    /// <summary>In dollars, as the next one.</summary>
    public float MidPayerMin;
    public float HighPayerMin;
    public List<SectionData> CompactShopSectionsPayerLow = [];
    public List<SectionData> CompactShopSectionsPayerMid = [];
    public List<SectionData> CompactShopSectionsPayerHigh = [];
}
