using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Level;

/// <summary>Tells a player who is not there that his boosters are free just now, and that they soon are no longer.</summary>
static class TimedBoosterNotifications
{
    public static void Add(LocalNotification notifications, TimedBoosterSystem boosters)
    {
        notifications.Add(
            new(7, "timed_booster_activated_android", boosters.GetActivatedNotificationTime)
            {
                Lines = static () =>
                    [(LocalNotificationsBoosterTimeIsTickingTitle, LocalNotificationsBoosterTimeIsTicking.With("🕰", "⚡"))],
            }
        );
        notifications.Add(
            new(8, "timed_booster_ending_android", boosters.GetEndingNotificationTime)
            {
                Lines = static () => [(LocalNotificationsBoostersClocksFadingTitle, LocalNotificationsBoostersClocksFading.With("🎮"))],
            }
        );
    }
}
