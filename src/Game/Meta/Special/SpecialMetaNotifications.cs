/*
 * Registers three local notifications: for the next start of the event, for one day before the
 * player's time ends, and for its end. Delays are in seconds and, like the texts, are given as
 * functions, so they follow the system's state at the moment of the call and not at registration.
 */
using TessaSort.App;
using static TessaSort.App.MobileNotification;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>Tells a player who is not there that a special island can be reached, that he has one more day for his, and that its time is over.</summary>
static class SpecialMetaNotifications
{
    const int OneDay = 24 * 60 * 60;

    public static void Add(LocalNotification notifications, SpecialMetaSystem system)
    {
        // TimeTillEventStart gives NEVER by itself, for example while the player is in a run, so
        // nothing is checked here.
        notifications.Add(
            new(11, "special_meta_start", () => system.TimeTillEventStart)
            {
                Lines = () =>
                    Lines(
                        LocalNotificationsBlushGardenStartTitle.With("🏝"),
                        name => LocalNotificationsBlushGardenStartDesc.With("🌸", name, "🎁")
                    ),
            }
        );
        // With 100000 seconds left this gives 13600.
        notifications.Add(
            new(12, "special_meta_expiry", () => system.IsEligibleForReward ? Left() - OneDay : NEVER)
            {
                Lines = () =>
                    Lines(
                        LocalNotificationsBlushGardenExpiryTitle.With("⏳"),
                        name => LocalNotificationsBlushGardenExpiryDesc.With("🌼", name, "🎁")
                    ),
            }
        );
        notifications.Add(
            new(13, "special_meta_ended", () => system.IsEligibleForReward ? Left() : NEVER)
            {
                Lines = () =>
                    Lines(
                        LocalNotificationsBlushGardenEndedTitle.With("⏰"),
                        name => LocalNotificationsBlushGardenEndedDesc.With("🌸", name)
                    ),
            }
        );

        // Both callers check IsEligibleForReward first. That implies a joined run, so ExpiryTime
        // is the end of the run and not that of the invitation.
        int Left() => system.Run.ExpiryTime - ServerTime.NowEpoch;

        // This version may not have the island yet.
        IReadOnlyList<(LocalizedText, LocalizedText)> Lines(LocalizedText title, Func<LocalizedText, LocalizedText> text) =>
            system.World is { } world ? [(title, text(world.NameKeyword))] : [];
    }
}
