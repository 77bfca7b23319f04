using TessaSort.App;

namespace TessaSort.Daily;

public sealed class DailyRewardSubscriptionRemoteData : FirebaseJsonData
{
    /// <summary>The last level without a pass.</summary>
    public int UnlockLevel;
    public int DailyCoinReward;
}
