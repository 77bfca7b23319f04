using TessaSort.App;

namespace TessaSort.Board;

/// <summary>Switches the newer rule for when a board is nearly full.</summary>
public sealed class AlgoSettingsConfig(DBString remoteJsonVariable, DBBool isNewClaustrophobiaDefEnabled)
    : FirebaseJsonRemoteConfig<AlgoSettingsData>(remoteJsonVariable)
{
    public override void FetchComplete()
    {
        base.FetchComplete();
        if (Data.IsEnabled)
            isNewClaustrophobiaDefEnabled.SetValue(Data.IsNewDefOfClaustrophobiaEnabled);
    }
}
