namespace TessaSort.Store;

/// <summary>Picks what is meant for players who have spent as much.</summary>
/// <param name="totalSpending">In dollars.</param>
public sealed class StorePayerSegmentationHandler(Float totalSpending)
{
    /// <summary>The compact store.</summary>
    public List<SectionData> GetSectionsToUse(StoreData data)
    {
        var segments = data.PayerSegmentationData;
        return SegmentOf(segments.MidPayerMin, segments.HighPayerMin) switch
        {
            StorePayerSegmentationType.High => segments.CompactShopSectionsPayerHigh,
            StorePayerSegmentationType.Mid => segments.CompactShopSectionsPayerMid,
            _ => segments.CompactShopSectionsPayerLow,
        };
    }

    /// <summary>All sections if there are none for these players.</summary>
    public List<IntentViewSectionData> GetIntentViewSectionData(IntentViewOffersData data)
    {
        var segment = SegmentOf(data.MidPayerMin, data.HighPayerMin);
        var sections = data.Sections.FindAll(section => section.PayerSegmentationType == segment);
        return sections.Count > 0 ? sections : data.Sections;
    }

    StorePayerSegmentationType SegmentOf(float midPayerMin, float highPayerMin) =>
        totalSpending >= highPayerMin ? StorePayerSegmentationType.High
        : totalSpending >= midPayerMin ? StorePayerSegmentationType.Mid
        : StorePayerSegmentationType.Low;
}
