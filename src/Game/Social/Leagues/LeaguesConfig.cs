using TessaSort.App;

namespace TessaSort.Social;

/// <summary>Says which leagues there are, and from which level on.</summary>
public sealed class LeaguesConfig() : FirebaseJsonRemoteConfig<LeaguesData>(new("LeaguesConfig", DBCollection.RemoteConfig))
{
    /// <summary>A game without a league has none.</summary>
    public bool IsEnabled => Data is { IsEnabled: true, LeaguesInfos.Count: > 0 };
}
