/*
 * Reads the IntentIAPInfo of IntentIAPSystem from the remote variable it is given.
 */
using TessaSort.App;

namespace TessaSort.Store;

public sealed class IntentIAPConfig(DBString remoteJsonVariable) : FirebaseJsonRemoteConfig<IntentIAPInfo>(remoteJsonVariable);
