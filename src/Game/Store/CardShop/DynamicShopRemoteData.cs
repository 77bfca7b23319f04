using TessaSort.App;

namespace TessaSort.Store;

public sealed class DynamicShopRemoteData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>The offers turn by themselves, also without a bundle among them.</summary>
    public bool DefaultAutoScrollEnabled;

    /// <summary>The first one that helps the player is his.</summary>
    public List<DynamicShopRemoteIAP> IAPs = [];
}
