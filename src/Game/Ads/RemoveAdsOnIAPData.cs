/*
 * Holds the switch and the seconds that RemoveAdsOnIAPConfig reads.
 */
using TessaSort.App;

namespace TessaSort.Ads;

public sealed class RemoveAdsOnIAPData : FirebaseJsonData
{
    public bool IsFeatureEnabled;
    public int NoAdsBoosterTime;
}
