/*
 * Binds the remote JSON value CollectionsDailyDealsConfig to the week's deals in
 * CollectionsDailyDealsData.
 */
using TessaSort.App;

namespace TessaSort.Collections;

public sealed class CollectionsDailyDealsConfig()
    : FirebaseJsonRemoteConfig<CollectionsDailyDealsData>(new("CollectionsDailyDealsConfig", DBCollection.RemoteConfig));
