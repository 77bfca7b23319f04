using TessaSort.App;

namespace TessaSort.Store;

public sealed class IntentViewOffersData : FirebaseJsonData
{
    public bool IsAutoScrollEnabled;
    public bool IsPayerSegmentationAvailable;

    /// <summary>In dollars, as the next one.</summary>
    public float MidPayerMin;
    public float HighPayerMin;
    public List<IntentViewSectionData> Sections = [];
    public List<StoreViewItemData> AllItems = [];

    /// <summary>Those for players who have spent as much, or all if there are none.</summary>
    public List<IntentViewSectionData> SectionsFor(float totalSpending)
    {
        var segment =
            totalSpending >= HighPayerMin ? StorePayerSegmentationType.High
            : totalSpending >= MidPayerMin ? StorePayerSegmentationType.Mid
            : StorePayerSegmentationType.Low;
        var sections = Sections.FindAll(section => section.PayerSegmentationType == segment);
        return sections.Count > 0 ? sections : Sections;
    }
}
