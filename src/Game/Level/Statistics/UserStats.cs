/*
 * Keeps a player's lifetime counters in the UserState collection and raises them as levels end.
 * After Connect, a won level runs OnLevelComplete and a lost one adds to the failed count. WinRate
 * is worked out from both counts on each read, in whole numbers: 2 wins and 1 loss give 200 / 3 =
 * 66, and no levels give 0.
 */
using TessaSort.Analytics;

namespace TessaSort.Level;

/// <summary>What a player has done in all his levels.</summary>
public sealed class UserStats(Int currentWinStreak)
{
    public DBInt LifetimeLevelsCompleted { get; } = new("LifetimeLevelsCompleted", DBCollection.UserState);

    public DBInt LifetimeLevelsFailed { get; } = new("LifetimeLevelsFailed", DBCollection.UserState);

    public DBInt LifetimeFirstTryWins { get; } = new("LifetimeFirstAttemptLevelComplete", DBCollection.UserState);

    public DBInt LifetimeBestWinStreak { get; } = new("BestWinStreak", DBCollection.UserState);

    public DBInt TotalStacksPlaced { get; } = new("LifetimeStacksPlaced", DBCollection.UserState);

    /// <summary>In percent.</summary>
    public int WinRate => 100 * LifetimeLevelsCompleted / Math.Max(1, LifetimeLevelsCompleted + LifetimeLevelsFailed);

    /// <summary>
    /// To be called once: a second call would subscribe again, and each level would count twice.
    /// </summary>
    public void Connect()
    {
        GameState.LevelCompleted += OnLevelComplete;
        GameState.LevelFailed += _ => LifetimeLevelsFailed.ApplyChange(1);
    }

    void OnLevelComplete()
    {
        LifetimeLevelsCompleted.ApplyChange(1);
        // A second try has just ended it.
        if (currentWinStreak > 0)
        {
            LifetimeFirstTryWins.ApplyChange(1);
            foreach (var key in AchievementFamily.Of(AchievementKey.AttemptSpeacilistI).Keys)
                AchievementEvents.ReportAchievementProgress(key, 1);
        }
        // Never lowers the record: with a best of 7 and a streak of 3, 7 is written again.
        LifetimeBestWinStreak.SetValue(Math.Max(LifetimeBestWinStreak, currentWinStreak));
    }
}
