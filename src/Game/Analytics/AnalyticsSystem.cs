namespace TessaSort.Analytics;

/// <summary>
/// Hears what happens in the game, keeps count of it, and has it reported to every service that wants to know. Whoever owns an event connects
/// it to one of these.
/// </summary>
public sealed partial class AnalyticsSystem(AnalyticsReports reports, AnalyticsTracker tracker, AnalyticsZALogger publisher)
{
    public void LogLevelStart(bool isResuming)
    {
        tracker.NewGameStarted();
        reports.Add("level_start", () => publisher.LogLevelStart(tracker.AnalyticsCurrentLevel));
    }
}
