/*
 * Holds the remote rules for exchanging packs, which ReRollCardPacksSystem reads.
 */
using TessaSort.App;

namespace TessaSort.Collections;

public sealed class ReRollCardPacksConfig()
    : FirebaseJsonRemoteConfig<ReRollCardPacksInfo>(new("ReRollCardPacksConfig", DBCollection.RemoteConfig));
