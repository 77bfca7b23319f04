using TessaSort.App;

namespace TessaSort.Collections;

/// <summary>What there is on each day of the week.</summary>
public sealed class CollectionsDailyDealsData : FirebaseJsonData
{
    public List<CollectionsDealsForDay> DailyDeals = [];

    /// <summary>Everything that the deals may name.</summary>
    public List<CollectionsStoreItemData> AllItems = [];
}
