/*
 * Binds the settings of the daily gifts to their remote key.
 */
using TessaSort.App;

namespace TessaSort.Daily;

public sealed class DailyRewardsRemoteConfig()
    : FirebaseJsonRemoteConfig<DailyRewardConfig>(new("DailyRewardsRemoteConfig", DBCollection.RemoteConfig));
