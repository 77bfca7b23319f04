/*
 * Carries a switch and a booster time, filled from JSON.
 */
using TessaSort.App;

namespace TessaSort.Offers;

public sealed class RemoveAdsOnIAPData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public int NoAdsBoosterTime;
}
