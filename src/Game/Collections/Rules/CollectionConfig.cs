/*
 * Binds the remote JSON value CollectionConfig to CollectionRemoteData.
 */
using TessaSort.App;

namespace TessaSort.Collections;

public sealed class CollectionConfig() : FirebaseJsonRemoteConfig<CollectionRemoteData>(new("CollectionConfig", DBCollection.RemoteConfig));
