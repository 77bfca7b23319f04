using TessaSort.App;
using static TessaSort.App.MobileNotification;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>Tells a player who is not there that the bakery opens, that it soon closes, and that it has.</summary>
static class DonutCrazeNotifications
{
    const int EightHours = 8 * 60 * 60;

    public static void Add(LocalNotification notifications, DonutCrazeSystem craze)
    {
        notifications.Add(
            // With less time left he has been told, or was there himself.
            new(4, "donut_craze_expiry", () => craze.IsActive ? craze.GetRemainingTime() - EightHours : NEVER)
            {
                Lines = static () =>
                    [(LocalNotificationsDonutCrazeExpiryTitle.With("⌛"), LocalNotificationsDonutCrazeExpiryDesc.With("🍩"))],
            }
        );
        notifications.Add(
            new(5, "donut_craze_start", craze.CalculateNextEventIterationTime)
            {
                Lines = static () =>
                    [(LocalNotificationsDonutCrazeStartTitle.With("🍩", "🎉"), LocalNotificationsDonutCrazeStartDesc.With("😋", "🍩"))],
            }
        );
        notifications.Add(
            new(6, "donut_craze_ended", () => craze.IsActive ? craze.GetRemainingTime() : NEVER)
            {
                Lines = static () =>
                    [(LocalNotificationsDonutCrazeEndTitle.With("🎁", "🍩"), LocalNotificationsDonutCrazeEndDesc.With("🍩", "🎉", "🥳"))],
            }
        );
    }
}
