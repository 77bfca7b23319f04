using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Screens;

/// <summary>To whom the daily rewards say that he can sign in, and what they promise for it.</summary>
public sealed class ConnectionsBannerRemoteConfig(Int level, Bool premiumUser)
    : FirebaseJsonRemoteConfig<ConnectionsBannerRemoteData>(new("ConnectionsBannerRemoteConfig", DBCollection.RemoteConfig))
{
    public bool IsFeatureEnabled => Data is { IsEnabled: true, FeatureEnabled: true };

    public bool IsValidUserType => premiumUser ? Data.IsPremiumOffer : Data.IsFreemiumOffer;

    public bool HasLevel => Data.HasLevel(level);

    public RewardData ConnectionReward => Data.Reward;
}

public sealed class ConnectionsBannerRemoteData : FirebaseJsonData
{
    public bool FeatureEnabled;
    public RewardData Reward;

    /// <summary>Players who have bought nothing see it.</summary>
    public bool IsFreemiumOffer;

    /// <summary>All others do.</summary>
    public bool IsPremiumOffer;
}
