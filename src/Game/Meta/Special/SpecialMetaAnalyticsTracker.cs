/*
 * Takes a snapshot of the event for the reports. Read joins the run's stored data with values that
 * the system works out, and GetEventStatus reduces state, eligibility and settings to one status.
 * Nothing is changed here.
 */
using TessaSort.Analytics;
using TessaSort.LiveOps;

namespace TessaSort.Meta;

/// <summary>What the reports say of the event.</summary>
sealed class SpecialMetaAnalyticsTracker(SpecialMetaSystem system)
{
    public AnalyticsSpecialMetaStatus Read()
    {
        var run = system.Run.Data;
        // Progress becomes a percentage with two decimals: a third is sent as 33.33.
        return new()
        {
            nm = run.MetaWorldName,
            sts = GetEventStatus(),
            prog = MathF.Round(100 * system.GetMetaCompletionProgress, 2),
            j_date = run.JoinDate,
            mult_sts = system.IsMultiplierActivated ? "active" : "inactive",
            mult_prog = run.LevelsCompletedForMultiplier,
            cmp = system.LifetimeSpecialMetaCompleted,
            j_lvl = run.EventJoinLevel,
            unlock_level = run.EventUnlockLevel,
            is_eligible_reward = system.IsEligibleForReward,
        };
    }

    /// <summary>
    /// The order of the arms decides. An active run comes first, so it is reported even when the
    /// event is disabled, while a completed one then counts as disabled. An invitation still stored
    /// as pending, though Run.State no longer says so, has expired.
    /// </summary>
    string GetEventStatus() =>
        system.Run.State switch
        {
            SpecialMetaMacroState.Active when system.IsEligibleForReward => GameEventsAnalyticStatus.EVENT_IN_PROGRESS,
            SpecialMetaMacroState.Active => GameEventsAnalyticStatus.EVENT_FAILED,
            _ when system.SpecialMetaConfig.IsDisabled => GameEventsAnalyticStatus.EVENT_DISABLED,
            _ when !system.HasLevel => GameEventsAnalyticStatus.EVENT_USER_NOT_ELIGIBLE,
            SpecialMetaMacroState.Completed => GameEventsAnalyticStatus.EVENT_COMPLETED,
            SpecialMetaMacroState.InvitePending => GameEventsAnalyticStatus.EVENT_NOT_JOINED,
            _ when system.Run.Data.CurrentStateId == SpecialMetaMacroState.InvitePending => GameEventsAnalyticStatus.EVENT_EXPIRED,
            _ => GameEventsAnalyticStatus.EVENT_NOT_SCHEDULED,
        };
}
