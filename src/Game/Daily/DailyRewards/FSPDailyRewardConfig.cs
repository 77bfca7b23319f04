/*
 * Binds the settings of the offers after a claim to their remote key.
 */
using TessaSort.App;

namespace TessaSort.Daily;

public sealed class FSPDailyRewardConfig()
    : FirebaseJsonRemoteConfig<FSPDailyRewardData>(new("FSPDailyRewardConfig", DBCollection.RemoteConfig));
