using TessaSort.App;

namespace TessaSort.Daily;

/// <summary>What new passes bring. One that was bought keeps what was promised for it.</summary>
public sealed class DailyRewardSubscriptionRemoteConfig()
    : FirebaseJsonRemoteConfig<DailyRewardSubscriptionRemoteData>(new("DailyRewardSubscriptionRemoteConfig", DBCollection.RemoteConfig));
