using TessaSort.App;

namespace TessaSort.Economy;

public sealed class DailyRewardSubscriptionRemoteData : FirebaseJsonData
{
    /// <summary>The last level without it.</summary>
    public int UnlockLevel;
    public int DailyCoinReward;
}
