using TessaSort.App;
using TessaSort.LiveOps;

namespace TessaSort.Events;

public sealed class CloudQuestEventRemoteConfig()
    : FirebaseJsonRemoteConfig<CloudQuestEventRemoteData>(new("CloudQuestEventRemoteConfig", DBCollection.RemoteConfig));
