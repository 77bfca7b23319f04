/*
 * Ties the donut craze's rules to their remote JSON document.
 */
using TessaSort.App;

namespace TessaSort.Events;

public sealed class DonutCrazeRemoteConfig()
    : FirebaseJsonRemoteConfig<DonutCrazeRemoteData>(new("DonutCrazeRemoteConfig", DBCollection.RemoteConfig));
