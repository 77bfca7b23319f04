/*
 * Ties the gift box settings to the remote config key DynamicRvConfig.
 */
using TessaSort.App;

namespace TessaSort.Level;

public sealed class DynamicRvConfig() : FirebaseJsonRemoteConfig<DynamicRvData>(new("DynamicRvConfig", DBCollection.RemoteConfig));
