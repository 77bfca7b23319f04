using TessaSort.App;

namespace TessaSort.Store;

/// <summary>How the store is laid out. There is one for its own page, and one for whoever comes from the card collections.</summary>
public sealed class StoreConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<StoreConfigData>(remoteJsonVariable)
{
    /// <summary>Null when the store goes by what is built in.</summary>
    public StoreData? ShopData => Data.IsEnabled ? Data.ShopData : null;
}
