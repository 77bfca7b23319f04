/*
 * Holds the event's remote settings; missing data counts as disabled, like either switch off.
 */
using TessaSort.App;

namespace TessaSort.Meta;

public sealed class SpecialMetaConfig() : FirebaseJsonRemoteConfig<SpecialMetaData>(new("SpecialMetaConfig", DBCollection.RemoteConfig))
{
    public bool IsDisabled => Data is not { IsEnabled: true, IsFeatureEnabled: true };
}
