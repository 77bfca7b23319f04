using TessaSort.Economy;
using TessaSort.Engine.Nodes;

namespace TessaSort.Analytics;

/// <summary>
/// Hears what happens in the game, keeps count of it at once, and has it reported to every service that wants to know, in their order. Whoever
/// owns an event connects it to one of these.
/// </summary>
public sealed partial class AnalyticsSystem(
    AnalyticsReports reports,
    AnalyticsTracker tracker,
    AnalyticsZALogger publisher,
    AnalyticsAdjustLogger attribution,
    AnalyticsFirebaseLogger cloud,
    AnalyticsFacebookAdsLogger social
)
{
    const string InLevel = "level";

    const string NoNotification = "null";

    static readonly int[] Streaks = [5, 10, 15, 20, 25, 50, 100];

    /// <summary>What covers the game, if anything: whoever leaves it then has not gone away. As in "_rv" or "_iap".</summary>
    public Func<string> CauseOfLeaving { get; set; } = static () => Unset.Answer("");

    /// <summary>What has called the player back, if anything.</summary>
    public Func<string?> Notification { get; init; } = () => null;

    int Level => tracker.AnalyticsCurrentLevel;

    public void GameStarted()
    {
        reports.Add(publisher.LogGameStarted);
        if (tracker.GameQuitPlacement.Value == InLevel)
        {
            LogLevelStep("game_restarted");
            tracker.GameQuitPlacement.SetValue("");
        }
        reports.Add(social.LogAppOpen);
    }

    public void LogLevelStart(bool isResuming)
    {
        if (isResuming)
        {
            tracker.LevelResumed();
            LogLevelStep("level_resume");
            return;
        }
        tracker.NewGameStarted();
        tracker.ResetRVDictionary();
        int level = Level;
        reports.Add(() => publisher.LogLevelStart(level));
        reports.Add(() => cloud.LogLevelStartedEvent(level));
        reports.Then(tracker.ResetARPU);
    }

    public void LogLevelCompleted()
    {
        tracker.LevelCompleted();
        var (level, isMilestone) = (Level, false);
        reports.Add(() => publisher.LogLevelComplete(level));
        reports.Add(() => isMilestone = attribution.LogLevelComplete(level));
        reports.Add(() => cloud.LogLevelCompletedEvent(level, isMilestone));
        // This win does not count yet.
        int streak = tracker.DailyLevelStreak.GetLevelStreakAnalyticsObject().cur;
        if (Streaks.Contains(streak))
            reports.Add(() => cloud.LogCurrentStreak(streak));
        reports.Add(() => social.LogLevelComplete(level));
        reports.Then(tracker.PostLevelComplete);
    }

    public void LogLevelFail(string reason)
    {
        if (tracker.HasFailed)
            return;
        tracker.LevelFailed();
        int level = Level;
        reports.Add(() => publisher.LogLevelFail(level, reason));
        reports.Add(() => cloud.LogLevelFailedEvent(level, reason));
        reports.Then(tracker.PostLevelFailed);
    }

    public void LogLevelAbandoned(string state)
    {
        int level = Level;
        reports.Add(() => publisher.LogLevelAbandon(level, state));
        reports.Add(() => cloud.LogLevelAbandonedEvent(level));
    }

    /// <summary>The player came back too late for the level that he had left.</summary>
    public void LogGameRestarted()
    {
        LogLevelStep("game_quit");
        LogLevelAbandoned("session_quit");
        tracker.GameRestarted();
    }

    /// <param name="reason">Why, if there is a reason.</param>
    public void LogLevelStep(string state, object? reason = null)
    {
        int level = Level;
        var data = reason is null ? null : new Dictionary<string, object?> { [ZAParamType.LevelStepReason] = reason };
        reports.Add(() => publisher.LogLevelStep(level, state, data));
    }

    /// <summary>The player has left the game in the middle of a level.</summary>
    public void LogApplicationQuit()
    {
        tracker.AppLeftDuringLevel();
        LogLevelStep($"session_quit{CauseOfLeaving()}");
        tracker.GameQuitPlacement.SetValue(InLevel);
    }

    public void LogLevelApplicationOpen()
    {
        LogStepOnOpen($"level_resume{CauseOfLeaving()}");
        tracker.GameQuitPlacement.SetValue("");
    }

    /// <summary>The same in the main menu.</summary>
    public void LogMMApplicationQuit() => LogLevelStep($"session_quit{CauseOfLeaving()}_mm");

    public void LogMMApplicationOpen() => LogStepOnOpen($"session_resume{CauseOfLeaving()}_mm");

    public void LogUIInteraction(
        string uiName,
        string uiAction,
        string uiPlacement,
        string uiType,
        IReadOnlyDictionary<string, object?>? additionalData
    )
    {
        if (uiAction != "button_press_close")
            reports.Add(() => publisher.LogUIInteractionEvent(uiName, uiAction, uiPlacement, uiType, additionalData));
        reports.Add(() => cloud.LogUIInteractionEvent(uiName, uiAction));
    }

    /// <summary>A chest was opened.</summary>
    public void LogFirebaseUIOpen(string placement) => reports.Add(() => cloud.LogChestOpenEvent(placement));

    /// <summary>An offer came after the daily gift, or was bought there.</summary>
    public void LogFSPEvent(string placement, string offerName) => reports.Add(() => cloud.LogFSPEvent(placement, offerName));

    public void LogNotificationOpened(int id, string notificationName)
    {
        reports.Add(() => publisher.LogNotificationOpened(id, notificationName));
        reports.Add(() => cloud.LogNotificationOpenEvent(id, notificationName));
    }

    public void LogNotificationReceived(int id, string notificationName)
    {
        // The publisher has only one report for a notice, be it received or opened.
        reports.Add(() => publisher.LogNotificationOpened(id, notificationName));
        reports.Add(() => cloud.LogNotificationReceivedEvent(id, notificationName));
    }

    public void LogMessageReceived(
        string condition,
        string stackTrace,
        LogLevel type,
        IReadOnlyDictionary<string, object?>? additionalData = null
    )
    {
        if (type == LogLevel.Error)
            reports.Add(() => publisher.LogMessageReceived(condition, stackTrace, additionalData));
    }

    public void LogABActivation(string eventCode) => reports.Add(() => cloud.ABActivationEvent(eventCode));

    public void LogABBucket(string experimentName, string bucketName)
    {
        reports.Add(() => publisher.ABCohortEvent(experimentName, bucketName));
        tracker.SetAbBucket(experimentName, bucketName);
    }

    public void AccountConnectSocialConnectLog(string displayName) => reports.Add(() => publisher.LogConnectedAccount(displayName));

    /// <summary>The player looks for help.</summary>
    public void LogCSRTicketOpen() => reports.Add(attribution.LogCSRTicketOpen);

    public void LogCSRTicketSent() => reports.Add(attribution.LogCSRTicketSent);

    public void LogAchievement(string achievementName, string achievementId, IReadOnlyList<IAPReward>? rewardNames) =>
        reports.Add(() => publisher.LogAchievement(achievementName, achievementId, rewardNames));

    // His system may say what he has come for after the window has come back.
    void LogStepOnOpen(string state)
    {
        int level = Level;
        reports.Add(() =>
            publisher.LogLevelStep(level, state, new Dictionary<string, object?> { ["notification"] = Notification() ?? NoNotification })
        );
    }
}
