using TessaSort.App;

namespace TessaSort.Ads;

/// <summary>When players may see an advertisement that they have not asked for. Times are seconds.</summary>
public sealed class AdsConfigData : FirebaseJsonData
{
    public bool DisableInterLoadOnAppLaunch;
    public bool DisableRvLoadOnAppLaunch;
    public int MinimumLevelForBanner = 1;
    public bool AppOpenAdEnabled = true;

    /// <summary>What the player gets for it.</summary>
    public int AppOpenAdCoinReward = 2;

    /// <summary>The player must have been away for so long.</summary>
    public int AppOpenAdMinDelay = 30;
    public int AppOpenAdMinLevel = 5;

    /// <summary>Seconds since the last one.</summary>
    public int InterAdMinDelay = 60;
    public int InterAdMinLevel = 4;
    public int InterAdMinLevelZephraPremium = 4;
    public int InterAdMinLevelIAPRoasCampaign = 4;
    public int InterAdMinLevelCombinedCampaign = 4;
    public int NoAdsDaysSinceInstall;
    public int AdDelayOnIAPPurchase = 60;

    /// <summary>Who wins at his first try sees none.</summary>
    public bool CompleteFirstAttemptNoAdsEnabled;
    public int CompleteFirstAttemptNoAdsFreemiumMaxLevel = 4;

    /// <summary>Who has tried his level only once sees none, however that ended.</summary>
    public bool IsFirstAttemptNoAdsEnabled;
    public int IsFirstAttemptNoAdsFreemiumMaxLevel = 4;

    /// <summary>Who has lost fewer levels than <see cref="FailNoAdsAttemptCount"/> lately sees none.</summary>
    public bool FailNoAdsEnabled;
    public int FailNoAdsFreemiumMaxLevel = 4;
    public int FailNoAdsAttemptCount;
    public int FailNoAdsTimeWindow;

    /// <summary>The first one that fits counts.</summary>
    public List<AdPlacementData> AdPlacements = [];
    public AdPlacementData? DefaultPlacement;

    public AdPlacementData? GetPlacementData(string placement) =>
        AdPlacements.Find(entry => placement.Length > 0 && (Has(entry.PlacementName, placement) || Has(placement, entry.PlacementName)))
        ?? DefaultPlacement;

    static bool Has(string text, string part) => text.Contains(part, StringComparison.OrdinalIgnoreCase);
}
