/*
 * Ties FSPDailyRewardData to the remote JSON value under the key FSPDailyRewardConfig.
 */
using TessaSort.App;

namespace TessaSort.Economy;

public sealed class FSPDailyRewardConfig()
    : FirebaseJsonRemoteConfig<FSPDailyRewardData>(new("FSPDailyRewardConfig", DBCollection.RemoteConfig));
