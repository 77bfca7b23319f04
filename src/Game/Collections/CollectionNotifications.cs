/*
 * Registers six local notifications about the album. Each has a function for the seconds until it
 * is due, or NEVER, and one for its text. Both read the album when they are called, not when they
 * are registered, so they follow its later state. The local functions at the end hold the shared
 * rules for names, badges and times.
 */
using TessaSort.App;
using static TessaSort.App.MobileNotification;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Collections;

/// <summary>Tells a player who is not there how it stands with his album: that there is one, that cards wait for him, and how long it still lasts.</summary>
static class CollectionNotifications
{
    const int OneDay = 24 * 60 * 60;
    const int DaysBetweenCards = 2;

    public static void Add(LocalNotification notifications, CollectionsSystem album)
    {
        // Meant for the time between albums: it counts down to the next start while none is
        // running for the player.
        Add(
            16,
            "collection_start",
            () =>
                album is { IsUnlocked: true, CurrentCollection: not null } && !IsActive()
                    ? album.NextStartTime - ServerTime.NowEpoch
                    : NEVER,
            () =>
                (
                    LocalNotificationsCollectionStartTitle.With("🌟", album.GetCurrentCollectionNameOnPlayCount()),
                    OfBadge(LocalNotificationsCollectionStartDesc.With(Badge(), "✨"), album.GetCurrentCollectionNameOnPlayCount())
                )
        );
        // This one and the next split the running album at half progress: below 0.5 here, from 0.5
        // up there. A full album gets neither.
        Add(
            17,
            "collection_low_progress",
            () => IsActive() && album.CollectionProgress < 0.5f ? UntilNextMark() : NEVER,
            () => (LocalNotificationsCollectionLowProgressTitle.With(Name()), LocalNotificationsCollectionLowProgressDesc.With("🎈"))
        );
        Add(
            18,
            "collection_high_progress",
            () => IsActive() && album.CollectionProgress is >= 0.5f and < 1 ? UntilNextMark() : NEVER,
            () =>
                (
                    LocalNotificationsCollectionHighProgressTitle.With("🍰"),
                    OfBadge(LocalNotificationsCollectionHighProgressDesc.With(Badge(), "💃", "✨"), Name())
                )
        );
        Add(
            19,
            "collection_last_week",
            () => UntilEnd(7),
            () =>
                (LocalNotificationsCollectionLastWeekTitle.With(Name(), "🚨"), LocalNotificationsCollectionLastWeekDesc.With(Badge(), "🌈"))
        );
        Add(
            20,
            "collection_expiry",
            () => UntilEnd(3),
            () => (LocalNotificationsCollectionExpiryTitle.With("⏳"), LocalNotificationsCollectionExpiryDesc.With(Badge(), "🕺", "💥"))
        );
        Add(
            21,
            "collection_ended",
            () => UntilEnd(0),
            () => (LocalNotificationsCollectionEndTitle.With(Name(), "🎉"), LocalNotificationsCollectionEndDesc.With("🌟"))
        );

        void Add(int id, string title, Func<int> getTime, Func<(LocalizedText, LocalizedText)> line) =>
            notifications.Add(new(id, title, getTime) { Lines = () => [line()] });

        LocalizedText Name() => album.GetCurrentCollectionName();

        // Without a badge for the current album the text falls back to the general word for
        // badges.
        LocalizedText Badge() => album.GetCurrentBadgeInfo()?.LockTextKeyword ?? UserProfileBadges;

        // Who has it already is promised the grand prize alone.
        LocalizedText OfBadge(LocalizedText text, LocalizedText name) =>
            album.BadgeToWin is not null ? text : CollectionInfoViewTxt4.With(name);

        // The saved state can still say Active after time has run out, so the remaining time is
        // checked as well.
        bool IsActive() => album.UserData.State == CollectionEventMacroState.Active && album.RemainingTime > 0;

        // Seconds until the given number of days is left. With 10 days to go, UntilEnd(7) gives
        // 259200, three days; once fewer days are left than asked for, the result is negative. An
        // album without an end gives NEVER.
        int UntilEnd(int days) => album.EndsInTime ? album.RemainingTime - days * OneDay : NEVER;

        // Every other day since he last got a card.
        int UntilNextMark()
        {
            const int mark = DaysBetweenCards * OneDay;
            // Counts to the next multiple of two days since the last card. After three days,
            // 259200 % 172800 leaves 86400, so one day remains. The result is never 0: exactly on
            // a mark it is a full two days. Max keeps a card time ahead of the clock from
            // stretching the wait beyond that.
            return mark - Math.Max(0, ServerTime.NowEpoch - album.LastCardCollectTime) % mark;
        }
    }
}
