namespace TessaSort.Analytics;

/// <summary>Times are in seconds since 1970.</summary>
public sealed class LevelStreakData
{
    public int CurrentLevelStreak;
    public int DailyLvlStreak;

    /// <summary>The beginning of the day that the daily streak belongs to.</summary>
    public int DailyLevelStreakStartTime;

    /// <summary>The last second of that day.</summary>
    public int NextMidnightTime;
}

/// <param name="dly">Wins in a row today.</param>
/// <param name="cur">Wins in a row.</param>
public sealed record LevelStreakAnalyticsObject(int dly, int cur);
