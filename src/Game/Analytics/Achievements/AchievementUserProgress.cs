namespace TessaSort.Analytics;

/// <summary>On which days a player has played.</summary>
public sealed class AchievementUserProgress
{
    public int LoggedInDays;

    /// <summary>The last so many of them follow each other.</summary>
    public int ConsecutiveLogins;

    /// <summary>When the last of them was counted.</summary>
    public int LastCheckInDayEpoch;
}
