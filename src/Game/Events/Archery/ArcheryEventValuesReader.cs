/*
 * Turns the current run and the career into one status record for the analytics tracker, to which
 * ArcheryEventSystem.Connect hands Read. Nothing is kept between calls, so each report reads the
 * state afresh.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.LiveOps;
using static TessaSort.LiveOps.GameEventsAnalyticStatus;

namespace TessaSort.Events;

/// <summary>What the reports say of archery.</summary>
sealed class ArcheryEventValuesReader(ArcheryEventSystem archery)
{
    public AnalyticsArcheryEventStatus Read()
    {
        var (run, career) = (archery.UserData, archery.Career);
        return new()
        {
            status = StatusOf(run),
            lifetime_wins = career.ArcheryEventWins,
            curr_multiplier = run.Rules.GetMultiplierAtIndex(run.MultiplierIndex),
            lifetime_best_score = career.ArcheryEventBestScore,
            position = run.Rank,
            joined_lvl = run.JoinLevel,
            event_mmr = career.CurrentEventMMR,
            event_fail_rate = career.FailRate,
            total_players_count = run.TotalPlayersCount,
        };
    }

    /// <summary>
    /// The order decides: a disabled feature hides a missing level, and both hide the state of the
    /// run. It asks archery.State, not run.State, because an invitation from an earlier day counts
    /// there as inactive and so falls to the last case. A finished day is completed by its
    /// checkpoints alone, whatever the rank.
    /// </summary>
    string StatusOf(ArcheryEventUserData run) =>
        archery.Config switch
        {
            { IsFeatureEnabled: false } => EVENT_DISABLED,
            { HasLevel: false } => EVENT_USER_NOT_ELIGIBLE,
            var config => archery.State switch
            {
                GameEventState.InvitePending => EVENT_NOT_JOINED,
                GameEventState.Active => EVENT_IN_PROGRESS,
                GameEventState.RewardPending or GameEventState.Finished => run.HasCompletedAllCheckpoints ? EVENT_COMPLETED : EVENT_FAILED,
                _ => config.IsActiveDay(ServerTime.Now.DayOfWeek) ? "" : EVENT_NOT_SCHEDULED,
            },
        };
}
