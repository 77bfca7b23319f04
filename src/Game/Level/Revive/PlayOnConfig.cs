using TessaSort.App;

namespace TessaSort.Level;

public sealed class PlayOnConfigData : FirebaseJsonData
{
    /// <summary>The first time that his board is full, a player goes on for nothing.</summary>
    public bool IsFirstFreePlayOnEnabled;
}

public sealed class PlayOnConfig(Int level) : FirebaseJsonRemoteConfig<PlayOnConfigData>(new("PlayOnConfig", DBCollection.RemoteConfig))
{
    public bool IsFirstFreePlayOnEnabled => Data is { IsEnabled: true, IsFirstFreePlayOnEnabled: true } && Data.HasLevel(level);
}
