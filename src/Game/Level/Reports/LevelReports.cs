/*
 * Wires the static events of levels, relaunches, boosters and revives to the analytics system and
 * its tracker. Connect should run only once, since a second call would subscribe every handler
 * again and report each event twice.
 */
using TessaSort.Analytics;
using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>What the reports hear of levels.</summary>
sealed class LevelReports
{
    public void Connect(AnalyticsContent analytics)
    {
        var system = analytics.System;
        GameState.LevelStarted += system.LogLevelStart;
        GameState.LevelCompleted += system.LogLevelCompleted;
        GameState.LevelFailed += system.LogLevelFail;
        // A step without a fail reason is passed on as null, so that "none" isn't logged as a
        // reason.
        GameState.LevelStep += (state, reason) => system.LogLevelStep(state, reason == FailReason.none ? null : reason);
        GameState.Abandoned += system.LogLevelAbandoned;
        GameState.ApplicationQuit += system.LogApplicationQuit;
        GameState.ApplicationOpen += system.LogLevelApplicationOpen;
        LevelContinueOnRelaunchConfig.GameRestarted += system.LogGameRestarted;
        BoosterPlay.BoosterUsedEvent += system.LogBoosterUsed;
        RvCellState.ExtraSlotBoosterUsedEvent += system.ExtraSlotBoosterEvent;
        LevelReviveView.RevivedWithGift += () => analytics.Tracker.LifetimeReviveUsed.ApplyChange(1);
        VacuumBooster.Collected += analytics.Tracker.VacuumUsageBreakdown.AddData;
    }
}
