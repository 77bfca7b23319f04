using TessaSort.App;

namespace TessaSort.Level;

public sealed class BoosterButtonRemoteData : FirebaseJsonData
{
    public bool IsFeatureEnabled;

    /// <summary>A booster that has just come looks as if it cost nothing.</summary>
    public bool FreeBoosterTagEnabled;
}

public sealed class BoosterButtonRemoteConfig(Int level)
    : FirebaseJsonRemoteConfig<BoosterButtonRemoteData>(new("BoosterButtonRemoteConfig", DBCollection.RemoteConfig))
{
    /// <summary>Unlike elsewhere, only a highest level of 0 means that there is none.</summary>
    public bool FreeBoosterTagEnabled =>
        Data is { IsEnabled: true, IsFeatureEnabled: true, FreeBoosterTagEnabled: true }
        && level >= Data.MinLevel
        && (Data.MaxLevel == 0 || level <= Data.MaxLevel);
}
