using TessaSort.App;

namespace TessaSort.Ads;

/// <summary>Whoever buys something may have a while without advertisements.</summary>
public sealed class RemoveAdsOnIAPConfig(DBString remoteJsonVariable, Int level)
    : FirebaseJsonRemoteConfig<RemoveAdsOnIAPData>(remoteJsonVariable)
{
    public bool IsFeatureEnabled => Data.IsFeatureEnabled && Data.HasLevel(level);

    /// <summary>In seconds.</summary>
    public int NoAdsBoosterTime => Data.NoAdsBoosterTime;
}
