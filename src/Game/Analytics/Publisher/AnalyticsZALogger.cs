namespace TessaSort.Analytics;

/// <summary>Tells the publisher what happens, each time with all that is known of the player and his game.</summary>
public sealed partial class AnalyticsZALogger(AnalyticsTracker tracker, ZephraAnalytics analytics)
{
    const string MissionType = "level";
    const string MissionName = "null";

    public void LogLevelStart(int levelNumber)
    {
        if (tracker.IsCheater)
            return;
        SetAnalyticsTopLevelParameters();
        var data = new OrderedDictionary<string, object?>();
        AddCommonParameters(data);
        data["level_start_time"] = tracker.LevelStartTimeEpoch.Value;
        analytics.LevelStart(
            levelNumber,
            tracker.CurrentLevelAttempts,
            -1,
            MissionType,
            MissionName,
            ValidateAdditionalData(data),
            isTutorial: false
        );
    }

    void SetAnalyticsTopLevelParameters() => analytics.SetPlayerLevel(tracker.AnalyticsCurrentLevel);
}
