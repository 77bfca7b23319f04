/*
 * Holds the document behind IntentViewOffersConfig: sections name their goods by title, and each
 * title is looked up in AllItems.
 */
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
}
