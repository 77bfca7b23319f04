/*
 * Binds the event's data type to its named remote configuration document.
 */
using TessaSort.App;

namespace TessaSort.Events;

public sealed class StickerHuntRemoteConfig()
    : FirebaseJsonRemoteConfig<StickerHuntRemoteData>(new("StickerHuntRemoteConfig", DBCollection.RemoteConfig));
