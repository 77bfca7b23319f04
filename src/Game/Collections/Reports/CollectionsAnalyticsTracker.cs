/*
 * Takes a snapshot of the player's album and dice for analytics reports. Read gathers saved cards,
 * stars and sets from the album system, the rules of the current collection if there is one, and
 * the lifetime counters of album and dice. GetEventStatus turns the album's flags into a single
 * status. Nothing is changed or stored here.
 */
using TessaSort.Analytics;
using TessaSort.LiveOps;

namespace TessaSort.Collections;

/// <summary>What each report says of the player's album.</summary>
sealed class CollectionsAnalyticsTracker(CollectionsSystem album, RollAndWinSystem dice)
{
    public AnalyticsCollectionsStatus Read()
    {
        // Without a current collection the id is empty, the required numbers are 0 and sets_status
        // is an empty list, while the user's own numbers are still reported.
        var (user, current) = (album.UserData, album.CurrentCollection);
        int unique = user.Cards.Count(static card => card.Count > 0);
        // Copies count here, and each card once in the line above. Counts of 3, 1 and 0 give 4
        // cards, 2 unique and so 2 duplicates.
        int all = user.Cards.Sum(static card => card.Count);
        return new()
        {
            state = GetEventStatus(album),
            current_id = current is null ? "" : $"{current.Type}".ToLowerInvariant(),
            join_level = user.JoinLevel,
            levels_completed = user.LevelsCompleted,
            current_gems_count = user.Stars,
            total_gems_count = user.TotalEarnedStars,
            current_total_sets_completed = user.SetsCompletedOrder.Count,
            required_total_sets = current?.Sets.Count ?? 0,
            current_tier = user.PlayCount,
            required_total_cards = current?.TotalCards ?? 0,
            total_duplicate_cards_collected = all - unique,
            total_unique_cards_collected = unique,
            total_cards_collected = all,
            sets_status =
            [
                .. current?.Sets.Select(set => new SetCompletionStatusData(set.Id, 100 * set.Cards.Count(user.Has) / set.Cards.Count))
                    ?? [],
            ],
            sets_complete_order = user.SetsCompletedOrder,
            sets_claimed_order = user.SetsClaimed,
            lifetime_collections_sets_completed = album.LifetimeSetsCompleted,
            lifetime_collections_completed = album.LifetimeCollectionsCompleted,
            lifetime_collections_cards_collected = album.LifetimeCardsCollected,
            lifetime_rollnwin_completed = dice.LifetimeRollAndWinCompleted,
            rollnwin_rewards_breakdown = dice.UserData.RewardsBreakdown,
        };
    }

    /// <summary>
    /// The first test that holds decides, so the order matters: a disabled event is reported as
    /// disabled even if it is also completed. When no flag fits, the player counts as not joined.
    /// </summary>
    static string GetEventStatus(ICollectionsStatus status) =>
        !status.IsEventEnabled ? GameEventsAnalyticStatus.EVENT_DISABLED
        : !status.IsUserEligibleToPlay ? GameEventsAnalyticStatus.EVENT_USER_NOT_ELIGIBLE
        : !status.IsEventScheduled ? GameEventsAnalyticStatus.EVENT_NOT_SCHEDULED
        : status.IsEventInProgress ? GameEventsAnalyticStatus.EVENT_IN_PROGRESS
        : status.IsEventCompleted ? GameEventsAnalyticStatus.EVENT_COMPLETED
        : status.IsEventFailed ? GameEventsAnalyticStatus.EVENT_FAILED
        : status.IsEventExpired ? GameEventsAnalyticStatus.EVENT_EXPIRED
        : GameEventsAnalyticStatus.EVENT_NOT_JOINED;
}
