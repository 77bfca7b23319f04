using TessaSort.App;

namespace TessaSort.Daily;

public sealed class DailyRewardSubscriptionRemoteData : FirebaseJsonData
{
    /// <summary>The last level without it.</summary>
    public int UnlockLevel;
    public int DailyCoinReward;
}
