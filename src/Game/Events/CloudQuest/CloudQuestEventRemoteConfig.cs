/*
 * Ties the quest's rules to their key in the remote config.
 */
using TessaSort.App;

namespace TessaSort.Events;

public sealed class CloudQuestEventRemoteConfig()
    : FirebaseJsonRemoteConfig<CloudQuestEventRemoteData>(new("CloudQuestEventRemoteConfig", DBCollection.RemoteConfig));
