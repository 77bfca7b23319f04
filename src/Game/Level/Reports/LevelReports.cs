using TessaSort.Analytics;

namespace TessaSort.Level;

/// <summary>What the reports hear of levels.</summary>
sealed class LevelReports
{
    public void Connect(AnalyticsContent analytics)
    {
        var system = analytics.System;
        GameState.LevelStarted += system.LogLevelStart;
    }
}
