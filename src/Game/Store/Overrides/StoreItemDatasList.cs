/*
 * Feeds StoreItemsOverrideConfig, where the first entry with a product's Sku describes it.
 */
using TessaSort.App;

namespace TessaSort.Store;

public sealed class StoreItemDatasList : FirebaseJsonData
{
    public List<StoreItemData> Items = [];
}
