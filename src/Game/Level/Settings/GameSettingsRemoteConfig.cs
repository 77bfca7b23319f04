using TessaSort.App;

namespace TessaSort.Level;

public sealed class GameSettingsRemoteData : FirebaseJsonData
{
    public bool IsQuitGameEnabled;
}

public sealed class GameSettingsRemoteConfig(Int level)
    : FirebaseJsonRemoteConfig<GameSettingsRemoteData>(new("GameSettingsRemoteConfig", DBCollection.RemoteConfig))
{
    /// <summary>
    /// Who leaves a level has given it up. Without, it waits for him. Unlike elsewhere, it begins only after the lowest level.
    /// </summary>
    public bool IsQuitEnabled => Data is { IsEnabled: true, IsQuitGameEnabled: true } && level > Data.MinLevel && Data.HasLevel(level);
}
