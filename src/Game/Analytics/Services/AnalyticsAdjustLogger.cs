using System.Globalization;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>
/// Tells whoever has brought the player how he gets on. That service knows no names but only tokens, which the settings have for the names here:
/// <c>{"Attribution": {"EventTokens": {"LevelCompleted5": "…"}}}</c>.
/// </summary>
public sealed class AnalyticsAdjustLogger(IAttribution attribution, Float totalAdRevenue)
{
    // Every fifth one has a report, whatever else it has.
    const int Often = 5;

    /// <summary>The last whole dollar that was reported.</summary>
    readonly DBInt _lastAdRevenue = new("LastAdRevenue", DBCollection.Analytics) { Join = Join.Greatest };

    public void ReportRewardedAdButtonClicked() => LogEvent("RewardedAdButtonClick");

    public void ReportBadAdNotDisplayed() => LogEvent("BadAdNotDisplayed");

    public void ReportBadAdNotAwarded() => LogEvent("BadAdNotAwareded");

    public void ReportBadAdUnknownSequence() => LogEvent("BadAdUnknownSequence");

    public void LogCSRTicketOpen() => LogEvent("CSRTicketOpen");

    public void LogCSRTicketSent() => LogEvent("CSRTicketSent");

    /// <returns>The level is a milestone.</returns>
    public bool LogLevelComplete(int levelCompleted)
    {
        var count = new Dictionary<string, string> { ["level_complete"] = Milestones.GetCountStringForEvent(levelCompleted) };
        attribution.Track(new("LevelCompleteGenericEvent", Parameters: count));
        return LogMilestone("LevelCompleted", Milestones.Levels, levelCompleted);
    }

    /// <inheritdoc cref="LogLevelComplete"/>
    public bool LogInterWatched(int intersWatched)
    {
        if (intersWatched % Often == 0)
            LogEvent("InterAd5EventCode");
        return LogMilestone("IntersWatched", Milestones.Interstitials, intersWatched);
    }

    /// <inheritdoc cref="LogLevelComplete"/>
    public bool LogRewardedWatched(int rvWatched)
    {
        if (rvWatched % Often == 0)
            LogEvent("RewardedAd5EventCode");
        LogEvent("RewardedWatchedToken");
        return LogMilestone("RVWatched", Milestones.RewardedVideos, rvWatched);
    }

    public void LogPowerUpsUsed(int powerUpsUsed) => LogMilestone("TotalPowerUpsUsed", Milestones.PowerUps, powerUpsUsed);

    /// <summary>The player was worth so much. The first sum was a dollar once, and its token is still called so.</summary>
    public void LogRPIEvent(int cents) => LogEvent($"RPI{(cents == 150 ? 100 : cents)}CentEventCode");

    public void LogRPILevelReachedEvent(int levelReached) => LogEvent($"RPILevelsCode{levelReached}");

    public void LogAdRevenueEvent(AdInfo ad)
    {
        var about = new Dictionary<string, string>
        {
            ["source"] = "applovin_max_sdk",
            ["network"] = ad.Network,
            ["unit"] = ad.UnitId,
            ["placement"] = ad.Placement,
        };
        attribution.Track(new("AdRevenue", ad.Revenue, Parameters: about));
        LogTotalAdRevenue();
    }

    // Who jumps over a dollar is reported for the one that he has reached.
    void LogTotalAdRevenue()
    {
        int revenue = (int)totalAdRevenue;
        if (revenue > _lastAdRevenue && LogMilestone("Revenue", Milestones.AdRevenue, revenue))
            _lastAdRevenue.SetValue(revenue);
    }

    bool LogMilestone(string name, IReadOnlyList<int> milestones, int count)
    {
        bool isMilestone = milestones.Contains(count);
        if (isMilestone)
            LogEvent(string.Create(CultureInfo.InvariantCulture, $"{name}{count}"));
        return isMilestone;
    }

    void LogEvent(string eventName) => attribution.Track(new(eventName));
}
