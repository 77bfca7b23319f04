using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Ads;

/// <summary>No advertisements, for a while or for good. Films for a reward stay: nobody sees them unasked.</summary>
public sealed class NoAdsBoosterSystem
{
    public NoAdsBoosterSystem(RewardHandler rewards, Int level)
    {
        RemoveAdsOnIAPConfig = new(new("RemoveAdsOnIAPConfig", DBCollection.RemoteConfig), level);
        rewards.Add(RewardTypes.RemoveAds, _ => RemoveAds.SetValue(true));
        rewards.Add(RewardTypes.NoAdsBooster, PurchaseBooster);
    }

    /// <summary>The player has bought some time, or more of it.</summary>
    public static event Action? NoAdsBoosterActivated;

    /// <summary>For good.</summary>
    public DBBool RemoveAds { get; } = new("RemoveAds", DBCollection.UserState) { Join = Join.Record };

    /// <summary>When the time without them is over, in seconds since 1970.</summary>
    public DBInt ExpireTime { get; } = new("NoAdsBoosterExpireTime", DBCollection.UserState) { Join = Join.TimeLeft };

    public RemoveAdsOnIAPConfig RemoveAdsOnIAPConfig { get; }

    public bool IsNoAdsBoosterActive => RemainingTime > 0;

    /// <summary>In seconds.</summary>
    public int RemainingTime => Math.Max(0, ExpireTime - ServerTime.NowEpoch);

    /// <summary>The player may want what such an offer sells.</summary>
    public bool CanShowRemoveAdsOffers => !RemoveAds && !IsNoAdsBoosterActive;

    public static bool IsPeace(IAPReward reward) =>
        reward.RewardType == RewardTypes.RemoveAds || reward.RewardType == RewardTypes.NoAdsBooster;

    /// <summary>The player has bought something, whatever it was.</summary>
    public void IAPPurchased()
    {
        if (RemoveAdsOnIAPConfig.IsFeatureEnabled && CanShowRemoveAdsOffers)
            Extend(RemoveAdsOnIAPConfig.NoAdsBoosterTime);
    }

    void PurchaseBooster(int seconds)
    {
        Extend(seconds);
        NoAdsBoosterActivated.Tell();
    }

    // What is left stays the player's.
    void Extend(int seconds) => ExpireTime.SetValue((int)Math.Min(int.MaxValue, (long)ServerTime.NowEpoch + RemainingTime + seconds));
}
