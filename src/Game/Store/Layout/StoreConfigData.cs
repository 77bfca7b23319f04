using TessaSort.App;

namespace TessaSort.Store;

public sealed class StoreConfigData : FirebaseJsonData
{
    /// <summary>The server is asked what this player might like.</summary>
    public bool RecommendedShopEnabled;
    public StoreData? ShopData;
}
