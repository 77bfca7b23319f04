using TessaSort.App;

namespace TessaSort.Store;

public sealed class DynamicShopRemoteData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>The first one that helps the player is his.</summary>
    public List<DynamicShopRemoteIAP> IAPs = [];
}
