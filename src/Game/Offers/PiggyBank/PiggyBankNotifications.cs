/*
 * Registers two local notifications about the end of the piggy bank's time, one an hour ahead and
 * one at the end itself. Both get their time and their lines from functions that read CurrentOffer
 * when they are called, so they follow the piggy as it stands then. TimeOf decides whether there
 * is anything to tell, and when.
 */
using TessaSort.App;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Offers;

/// <summary>Tells a player who is not there that he is about to lose what he could have for his piggy bank, or that it is his last chance.</summary>
static class PiggyBankNotifications
{
    const int OneHour = 60 * 60;

    // Who is so near to its end can still fill it.
    const float AlmostFull = 0.9f;

    public static void Add(LocalNotification notifications, PiggyBankOffersSystem system)
    {
        notifications.Add(
            new(14, "piggy_bank_expiring", () => TimeOf(system.CurrentOffer, isExpiring: true))
            {
                Lines = () =>
                    [
                        system.CurrentOffer is { PiggyBankType: PiggyBankOfferType.Default }
                            ? (
                                PiggyBankExpiringDiscountNotificationTitle.With("⏳"),
                                PiggyBankExpiringDiscountNotificationText.With("🐷", "💥", "🔥")
                            )
                            : (
                                PiggyBankExpiringNotificationTitle.With("🚨"),
                                PiggyBankExpiringNotificationText.With("💰", "⏳", "🐷", "💥")
                            ),
                    ],
            }
        );
        notifications.Add(
            new(15, "piggy_bank_expired", () => TimeOf(system.CurrentOffer, isExpiring: false))
            {
                Lines = () =>
                    [
                        system.CurrentOffer is { PiggyBankType: PiggyBankOfferType.Default }
                            ? (
                                PiggyBankEndedDiscountNotificationTitle.With("🔥"),
                                PiggyBankEndedDiscountNotificationText.With("🐷", "💰", "💥", "🕒")
                            )
                            : (PiggyBankEndedNotificationTitle.With("🐷"), PiggyBankEndedNotificationText.With("⚡", "⏳", "💥")),
                    ],
            }
        );
    }

    static int TimeOf(PiggyBankIAPOffer? piggy, bool isExpiring)
    {
        // The first case must stay on top: it takes out null, so the later ones can read the
        // piggy. In the last, a full piggy gets both messages, while one with 900 of 1000 coins
        // gets only the early one.
        bool isMeant = piggy switch
        {
            null or { ExpiryTime: < 1 } or { PiggyBankType: PiggyBankOfferType.LockedTiers } => false,
            // All that he loses is its discount.
            { PiggyBankType: PiggyBankOfferType.Default } => piggy is { IsFull: true, DiscountIAPItem: not null },
            _ => piggy.IsFull || isExpiring && piggy.Fullness >= AlmostFull,
        };
        // Seconds from now: with 5000 left, the early message gets 1400 and the other 5000. The
        // piggy cannot be null here, as null is never meant.
        return isMeant ? piggy!.ExpiryTime - ServerTime.NowEpoch - (isExpiring ? OneHour : 0) : MobileNotification.NEVER;
    }
}
