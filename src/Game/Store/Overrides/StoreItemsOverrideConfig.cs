using TessaSort.App;

namespace TessaSort.Store;

/// <summary>Puts other titles on the products, and other things into them, while the game runs.</summary>
public sealed class StoreItemsOverrideConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<StoreItemDatasList>(remoteJsonVariable)
{
    public TessaIAPItem Describe(TessaIAPItem item) => Data.Items.Find(data => data.Sku == item.SKU)?.Describe(item) ?? item;
}
