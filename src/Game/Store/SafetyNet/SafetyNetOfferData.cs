using TessaSort.App;

namespace TessaSort.Store;

public sealed class SafetyNetOfferData : FirebaseJsonData
{
    public bool FeatureEnabled;

    /// <summary>It is sold once in so many seconds; with 0 whenever the player needs it.</summary>
    public int CooldownDuration;
    public StoreItemData Item = new();
}
