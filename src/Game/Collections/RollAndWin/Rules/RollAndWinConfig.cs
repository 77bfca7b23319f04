/*
 * Reads the dice rules from remote config and hands them out typed.
 */
using TessaSort.App;

namespace TessaSort.Collections;

public sealed class RollAndWinConfig() : FirebaseJsonRemoteConfig<RollAndWinRemoteData>(new("RollAndWinConfig", DBCollection.RemoteConfig))
{
    public RollAndWinRemoteData Config => Data;
}
