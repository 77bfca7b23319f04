/*
 * Sends what the player does to the "social" service. App starts and purchases go straight to
 * LogEvent; levels, advertisements and power-ups go through LogCounted, which may add a second
 * event. No count is kept here, so the caller must pass the running total.
 */
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>Tells social networks what their players do, for whom they show the game to next.</summary>
public sealed class AnalyticsFacebookAdsLogger(IReports reports)
{
    const string Service = "social";

    public void LogAppOpen() => LogEvent("fb_vkz_app_open");

    public void LogLevelComplete(int levelCompleted) => LogCounted("fb_vkz_level_complete", Milestones.Levels, levelCompleted);

    public void LogRewardedVideo(int rewardedVideoWatched) =>
        LogCounted("fb_vkz_watch_rewarded", Milestones.RewardedVideos, rewardedVideoWatched);

    public void LogInterVideo(int interVideoWatched) => LogCounted("fb_vkz_interstitial", Milestones.Interstitials, interVideoWatched);

    public void LogPowerUpsUsed(int powerUpsUsed) => LogCounted("fb_vkz_powerUps_consumed", Milestones.PowerUps, powerUpsUsed);

    public void LogIapPurchase(string productId, string transactionID) =>
        LogEvent("fb_vkz_iap_purchase", ("product_id", productId), ("transaction_id", transactionID));

    void LogCounted(string eventName, IReadOnlyList<int> milestones, int count)
    {
        // Goes out on every call, the numbered one only on an exact match: level 5 sends both,
        // level 6 just this one. A count that jumps over a milestone gets no numbered event for
        // it.
        LogEvent(eventName);
        if (milestones.Contains(count))
            LogEvent($"{eventName}_{count}");
    }

    void LogEvent(string eventName, params IReadOnlyList<(string Key, object? Value)> parameters) =>
        reports.Send(new(Service, eventName, parameters.Select(value => KeyValuePair.Create(value.Key, value.Value))));
}
