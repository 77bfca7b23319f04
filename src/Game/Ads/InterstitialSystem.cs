using TessaSort.App;
using TessaSort.Engine.Nodes;

namespace TessaSort.Ads;

/// <summary>
/// Decides whether the player sees an advertisement that he has not asked for. Nobody does at the beginning, soon after the last one or after
/// a purchase, or when he has paid for his peace.
/// </summary>
public sealed class InterstitialSystem(
    AppContent app,
    Clock clock,
    AdsControlPanel adsConfig,
    NoAdsBoosterSystem noAds,
    MonetizationSdks player,
    InterstitialAd interstitialAd,
    InterstitialAd appOpenInterAd
)
{
    public const string P_LEVEL_COMPLETE = "level_complete";
    public const string P_LEVEL_RESTART = "level_restart";
    public const string P_LEVEL_ABANDONED = "level_abandoned";
    public const string P_LEVEL_FAIL_REPLAY = "level_fail_replay";
    public const string P_LEVEL_FAIL_MAINMENU = "level_fail_mainmenu";
    public const string P_APPOPEN_GAME = "app_open_game";
    public const string P_APPOPEN_MAINMENU = "app_open_mainmenu";

    /// <summary>There are such advertisements at all.</summary>
    public required Bool IsForced { get; init; }

    /// <summary>When the player last bought something, in seconds since 1970.</summary>
    public required Func<int> LastIAPTime { get; init; }

    /// <summary>For good, or for a while.</summary>
    public bool HasRemoveAds => noAds.RemoveAds || noAds.IsNoAdsBoosterActive;

    AdsConfigData Config => adsConfig.Data;

    int Now => clock.Calendar.UtcDateTime.ToEpoch();

    bool HasTimePassed =>
        Now - LastIAPTime() >= Config.AdDelayOnIAPPurchase && Now - interstitialAd.LastAdShowTime >= Config.InterAdMinDelay;

    bool IsNewPlayer => app.ApplicationUserState.DaysSinceInstallAbsolute < Config.NoAdsDaysSinceInstall;

    /// <summary>Shows one if the rules allow it and one is ready. It is over when the game can go on.</summary>
    /// <returns>False when there was nothing to be seen.</returns>
    public Task<bool> Show(string placement) =>
        CanShow(placement) ? (IsAppOpen(placement) ? appOpenInterAd : interstitialAd).Show(placement) : Task.FromResult(false);

    /// <summary>Shows one in the place of a film that the player has asked for, so that no rule holds.</summary>
    public async Task<bool> ShowInterRV(string placement) => await interstitialAd.Load() && await interstitialAd.Show(placement);

    public bool CanShow(string placement) => !FullScreenAd.IsAnyShowing && CanShowAds(placement) && Allows(placement);

    /// <summary>The player comes back to the game, and the rules allow one for that.</summary>
    public bool CanShowAppOpenAd(string placement) => Config.AppOpenAdEnabled && CanShow(placement);

    public int MinLevelForPlacement(string placement)
    {
        int level = IsAppOpen(placement) ? Config.AppOpenAdMinLevel : Config.InterAdMinLevel;
        if (player.IsZephraPayer)
            level = Math.Max(level, Config.InterAdMinLevelZephraPremium);
        if (IsFrom("iap"))
            level = Math.Max(level, Config.InterAdMinLevelIAPRoasCampaign);
        if (IsFrom("combine"))
            level = Math.Max(level, Config.InterAdMinLevelCombinedCampaign);
        if (Config.GetPlacementData(placement) is not { } own)
            return level;
        level = Math.Max(level, own.MinLevelFreemium);
        return app.PremiumUser ? Math.Max(level, own.MinLevelPremium) : level;
    }

    static bool IsAppOpen(string placement) => Is(placement, P_APPOPEN_GAME) || Is(placement, P_APPOPEN_MAINMENU);

    static bool Is(string placement, string other) => placement.Equals(other, StringComparison.OrdinalIgnoreCase);

    bool IsFrom(string campaign) => player.CampaignName.Value.Contains(campaign, StringComparison.OrdinalIgnoreCase);

    bool Allows(string placement) => IsForced && app.Level >= MinLevelForPlacement(placement) && HasTimePassed;

    bool CanShowAds(string placement) =>
        !HasRemoveAds && !IsNewPlayer && !IsFirstAttemptComplete(placement) && !FailsInTimeWindow(placement) && !IsFirstAttempt(placement);

    // Whoever wins at his first try goes on playing.
    bool IsFirstAttemptComplete(string placement)
    {
        if (
            !Is(placement, P_LEVEL_COMPLETE)
            || !Spares(Config.CompleteFirstAttemptNoAdsEnabled, Config.CompleteFirstAttemptNoAdsFreemiumMaxLevel)
        )
            return false;
        var events = EventsOf(app.Level - 1);
        return events.Count == 0 || events is [{ Type: AppEventType.LevelCompleted }];
    }

    bool FailsInTimeWindow(string placement)
    {
        if (!IsAfterLoss(placement) || !Spares(Config.FailNoAdsEnabled, Config.FailNoAdsFreemiumMaxLevel))
            return false;
        int start = Now - Config.FailNoAdsTimeWindow;
        var events = app.ApplicationUserState.AppEvents.Events;
        return events.Count(entry => entry.Type == AppEventType.LevelFailed && entry.Time > start) < Config.FailNoAdsAttemptCount;
    }

    bool IsFirstAttempt(string placement)
    {
        bool isWon = Is(placement, P_LEVEL_COMPLETE);
        return (isWon || IsAfterLoss(placement))
            && Spares(Config.IsFirstAttemptNoAdsEnabled, Config.IsFirstAttemptNoAdsFreemiumMaxLevel)
            && EventsOf(isWon ? app.Level - 1 : app.Level).Count < 2;
    }

    static bool IsAfterLoss(string placement) => Is(placement, P_LEVEL_FAIL_REPLAY) || Is(placement, P_LEVEL_FAIL_MAINMENU);

    // Whoever has bought something is spared at every level.
    bool Spares(bool isEnabled, int freemiumMaxLevel) => isEnabled && (app.PremiumUser || app.Level <= freemiumMaxLevel);

    List<AppEventData> EventsOf(int level) => app.ApplicationUserState.AppEvents.Events.FindAll(entry => entry.Level == level);
}
