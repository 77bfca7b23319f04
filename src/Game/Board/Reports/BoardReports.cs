/*
 * Passes board events on to a tracker; Connect never unsubscribes, so calling it twice with the
 * same tracker would report each event twice.
 */
using TessaSort.Analytics;

namespace TessaSort.Board;

/// <summary>What the reports hear of the board.</summary>
sealed class BoardReports(SaveSystem saves)
{
    public void Connect(AnalyticsTracker tracker)
    {
        saves.Kept += tracker.AppLeftDuringLevel;
        Tray.PiecePlaced += tracker.PiecePlaced;
        Cell.Merged += (_, _, count) => tracker.StackMerged(count);
        LevelGoalTracker.GoalCompletedEventByType += goal => tracker.GoalCompletedOfType($"{goal}");
    }
}
