/*
 * Ties the quest's remote data to its key in RemoteConfig.
 */
using TessaSort.App;

namespace TessaSort.LiveOps;

public sealed class CloudQuestEventRemoteConfig()
    : FirebaseJsonRemoteConfig<CloudQuestEventRemoteData>(new("CloudQuestEventRemoteConfig", DBCollection.RemoteConfig));
