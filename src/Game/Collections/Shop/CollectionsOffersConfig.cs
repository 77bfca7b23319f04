/*
 * Binds the remote document CollectionsOffersConfig to the offers that CollectionsOffersSystem
 * sells.
 */
using TessaSort.App;

namespace TessaSort.Collections;

public sealed class CollectionsOffersConfig()
    : FirebaseJsonRemoteConfig<CollectionsOffersRemoteData>(new("CollectionsOffersConfig", DBCollection.RemoteConfig));
