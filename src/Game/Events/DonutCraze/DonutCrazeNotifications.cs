using TessaSort.App;
using TessaSort.LiveOps;
using static TessaSort.App.MobileNotification;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Events;

/// <summary>Tells a player who is not there that the bakery opens, that it soon closes, and that it has.</summary>
public static class DonutCrazeNotifications
{
    const int EightHours = 8 * 60 * 60;

    /// <param name="find">The event, as soon as the game has it.</param>
    public static void Add(LocalNotification notifications, Func<IWeekdayEvent?> find)
    {
        notifications.Add(
            // With less time left he has been told, or was there himself.
            new(4, "donut_craze_expiry", () => find() is { IsActive: true } craze ? craze.GetRemainingTime() - EightHours : NEVER)
            {
                Lines = static () =>
                    [(LocalNotificationsDonutCrazeExpiryTitle.With("⌛"), LocalNotificationsDonutCrazeExpiryDesc.With("🍩"))],
            }
        );
        notifications.Add(
            new(5, "donut_craze_start", () => find()?.CalculateNextEventIterationTime() ?? NEVER)
            {
                Lines = static () =>
                    [(LocalNotificationsDonutCrazeStartTitle.With("🍩", "🎉"), LocalNotificationsDonutCrazeStartDesc.With("😋", "🍩"))],
            }
        );
        notifications.Add(
            new(6, "donut_craze_ended", () => find() is { IsActive: true } craze ? craze.GetRemainingTime() : NEVER)
            {
                Lines = static () =>
                    [(LocalNotificationsDonutCrazeEndTitle.With("🎁", "🍩"), LocalNotificationsDonutCrazeEndDesc.With("🍩", "🎉", "🥳"))],
            }
        );
    }
}
