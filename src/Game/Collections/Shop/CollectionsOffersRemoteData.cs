/*
 * Holds the offers that CollectionsOffersSystem looks up by Sku.
 */
using TessaSort.App;

namespace TessaSort.Collections;

public sealed class CollectionsOffersRemoteData : FirebaseJsonData
{
    public List<CollectionsStoreViewItemData> ItemsData = [];
}
