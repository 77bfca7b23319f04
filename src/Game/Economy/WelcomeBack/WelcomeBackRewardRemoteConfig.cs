/*
 * Binds WelcomeBackRemoteData to its fixed record name in the remote config.
 */
using TessaSort.App;

namespace TessaSort.Economy;

public sealed class WelcomeBackRewardRemoteConfig()
    : FirebaseJsonRemoteConfig<WelcomeBackRemoteData>(new("WelcomeBackRewardRemoteConfig", DBCollection.RemoteConfig));
