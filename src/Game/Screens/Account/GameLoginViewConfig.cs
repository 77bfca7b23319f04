/*
 * Answers from remote data whether the sign-in invitation suits this level and player.
 */
using TessaSort.App;

namespace TessaSort.Screens;

public sealed class GameLoginViewConfig(Int level, Bool isPremiumUser)
    : FirebaseJsonRemoteConfig<GameLoginViewData>(new("GameLoginViewConfig", DBCollection.RemoteConfig))
{
    public bool IsFeatureEnabled => Data is { IsEnabled: true, FeatureEnabled: true } && Data.HasLevel(level);

    public bool IsValidUser => isPremiumUser ? Data.IsPremium : Data.IsFreemium;

    /// <summary>
    /// Testing for at least 1 first keeps a zero out of the remainder. An interval of 5 accepts
    /// levels 5 and 10.
    /// </summary>
    public bool CanShowBasedOnLevelInterval => Data.AbsoluteLevelInterval >= 1 && level % Data.AbsoluteLevelInterval == 0;
}
