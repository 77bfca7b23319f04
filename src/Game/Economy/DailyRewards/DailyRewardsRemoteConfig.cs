/*
 * Ties DailyRewardConfig to the remote JSON value under the key DailyRewardsRemoteConfig.
 */
using TessaSort.App;

namespace TessaSort.Economy;

public sealed class DailyRewardsRemoteConfig()
    : FirebaseJsonRemoteConfig<DailyRewardConfig>(new("DailyRewardsRemoteConfig", DBCollection.RemoteConfig));
