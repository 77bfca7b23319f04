/*
 * Joins the static events of views, sign-in, tests, messages, achievements and revenue steps to
 * the handlers of one AnalyticsSystem. Connect only adds handlers and takes none away, so a second
 * call with the same system would have each happening reported twice. Nearly all go straight to
 * the system; a message from Firebase first passes through AnalyticsEvents.
 */
using TessaSort.App;

namespace TessaSort.Analytics;

/// <summary>What the reports hear of views, tests and messages, and of whoever tells them something himself.</summary>
sealed class AppReports
{
    public void Connect(AnalyticsSystem system)
    {
        UIView.UIInteractionEvent += system.LogUIInteraction;
        AnalyticsButtonClickLogger.Event += system.LogUIInteraction;
        AnalyticsEvents.UIInteractionEvent += system.LogUIInteraction;
        AnalyticsEvents.LogItemCollected += system.LogItemCollected;
        AnalyticsEvents.LogMultipleItemsCollected += system.LogMultipleItemsCollected;
        AnalyticsEvents.LogCollectionsCardsCollected += system.LogCollectionCardsCollected;
        AnalyticsEvents.LogGemSpentEconomyEvent += system.LogGemSpentEconomyEvent;
        AnalyticsEvents.NotificationReceived += system.LogNotificationReceived;
        // Raises the event that the system has joined just above, so the message reaches it by
        // that way. Joining the system here as well would report each message twice.
        FirebaseInit.NotificationReceived += AnalyticsEvents.LogNotificationReceived;
        FirebaseInit.NotificationOpened += system.LogNotificationOpened;
        LocalNotification.NotificationOpened += system.LogNotificationOpened;
        FirebaseABAnalytics.ABCohortEventListener += system.LogABBucket;
        FirebaseABAnalytics.ActivationEventListener += system.LogABActivation;
        AccountConnectSystem.ConnectedSocialAccount += system.AccountConnectSocialConnectLog;
        UserProgress.UserStateFetchStatus += system.LogMessageReceived;
        AchievementEvents.AchievementUnlocked += system.LogAchievement;
        AnalyticsEvents.LogArpdau150Cents += system.LogRPI150CentEvent;
        AnalyticsEvents.LogArpdau300Cents += system.LogRPI300CentEvent;
        AnalyticsEvents.LogArpdau500Cents += system.LogRPI500CentEvent;
        AnalyticsEvents.LogArpdau1000Cents += system.LogRPI1000CentEvent;
        AnalyticsEvents.LogArpdauLevelReached += system.LogRPILevelReachedEvent;
    }
}
