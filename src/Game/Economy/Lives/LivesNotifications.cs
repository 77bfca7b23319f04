/*
 * Registers two local notifications: one timed by when all lives are refilled, one that offers a
 * free refill to a player low on lives. The second depends on the remote config, the level, the
 * lives left and a daily limit. Its delivery raises the day's count through CountToday, and
 * opening it gives the lives through Refill.
 */
using TessaSort.App;
using TessaSort.Engine.Nodes;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Economy;

/// <summary>Tells a player who is not there that all his lives are back, or brings him back with a gift of them.</summary>
sealed class LivesNotifications(EconomyContent economy, Clock clock)
{
    readonly RefillLivesConfig _config = new();

    // How many gifts of lives he was told of on his last day, by his own calendar.
    readonly DBInt _dayFrequency = new("FreeLivesNotificationDayFrequency", DBCollection.Local);
    readonly DBInt _lastSeenDate = new("FreeLivesNotificationLastSeenDateEpoch", DBCollection.Local);

    int Today => clock.Calendar.Date.ToEpoch();

    /// <summary>
    /// A count from another day reads as 0, so nothing has to reset it at midnight.
    /// </summary>
    int ToldToday => _lastSeenDate == Today ? _dayFrequency : 0;

    /// <summary>
    /// A PerDayFrequency of 2 allows it while ToldToday is 0 or 1; 0 forbids it altogether. Without
    /// config data it is false, which also keeps the delay below from reading missing data.
    /// </summary>
    bool IsRefillLivesNotificationAvailable =>
        _config.Data is { IsFeatureEnabled: true } data
        && economy.App.Level >= data.MinLevel
        && (data.PerDayFrequency == -1 || ToldToday < data.PerDayFrequency)
        && !economy.LifeSystem.IsInfiniteLivesBoosterActive
        && economy.LifeSystem.GetLivesCount() < data.TriggerLivesLeftLessThan;

    public void Connect(RemoteContent remote)
    {
        remote.FirebaseRemoteData.Add(_config);
        remote.LocalNotification.Add(
            new(1, "full_lives", economy.LifeSystem.GetTotalLivesRefillTime)
            {
                Lines = static () =>
                    [
                        (LocalNotificationsLivesAreFull, LocalNotificationsYouTapHereToContSorting.With("❤")),
                        (LocalNotificationsFullLives, LocalNotificationsLivesRefilledTapGetSorting.With("🥳", "😍")),
                    ],
            }
        );
        remote.LocalNotification.Add(
            new(2, "refill_lives", () => IsRefillLivesNotificationAvailable ? _config.Data.TimeDuration : MobileNotification.NEVER)
            {
                Lines = static () =>
                    [
                        (LocalNotificationsFreeGift, LocalNotificationsFreeLivesCollectBeforeYouLose.With("❤")),
                        (LocalNotificationsGetYourFreeBies, LocalNotificationsFreeLivesTapToCollect.With("❤")),
                    ],
                Delivered = CountToday,
                Opened = Refill,
            }
        );
    }

    void CountToday()
    {
        // The count goes before the date. After 3 yesterday this stores 1; with the date set
        // first, ToldToday would take the old 3 for today's and store 4.
        _dayFrequency.SetValue(ToldToday + 1);
        _lastSeenDate.SetValue(Today);
    }

    bool Refill()
    {
        // Full lives are left alone, and the false tells the caller that nothing was given.
        if (economy.LifeSystem.IsFull)
            return false;
        economy.RefillLives();
        return true;
    }

    sealed class RefillLivesConfig()
        : FirebaseJsonRemoteConfig<RefillLivesNotificationData>(new("RefillLivesLocalNotificationConfig", DBCollection.RemoteConfig));
}
