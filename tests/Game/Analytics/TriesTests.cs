/*
 * Checks how tries, plays, wins and streaks are counted when the process dies in the middle of a
 * level or right after a win, and when a level is won at a later try. A Finger plays the game, Run
 * calls a debugger option by its name to win at once, and Figures takes a snapshot of the counters
 * that can be compared as a whole. Snapshots come from the game that finger holds at that moment,
 * so they have to be taken again after a restart.
 */
using TessaSort.Engine.Routines;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Analytics;

public sealed class TriesTests
{
    [Fact]
    public void A_level_taken_up_after_a_crash_is_one_try_and_its_win_counts_like_any_other()
    {
        using var finger = new Finger(3, 0.1f, 0.3f);
        finger.EnterLevel();
        // One placed stack gives the level a state that a crash could lose.
        while (finger.Game.Analytics.Tracker.CurrentStacksPlaced == 0)
            finger.Step();
        finger.Player.Wait(5);
        var before = Figures(finger);
        finger.Player.KillAndRestart();
        finger.EnterLevel();
        Assert.Equal(before, Figures(finger));
        // Makes sure that the equal snapshots above were not merely equal because both were empty.
        Assert.Equal((1, 1), (before.Tries, before.Stacks));

        // The process is gone in the very frame of the win, before that is reported.
        finger.Player.World.Root.After(0, () => Run(finger, "LevelComplete"));
        // Stops as soon as the level has gone up, so the kill below comes before the game has had
        // more time to go on.
        finger.Player.WaitUntil(() => finger.Game.App.Level == 4);
        // Right after the win the three win counters have moved and everything else is as before,
        // the level streak included.
        Assert.Equal(before with { Wins = 1, FirstTryWins = 1, Streak = 1 }, Figures(finger));
        finger.Player.KillAndRestart();
        finger.EnterLevel();
        // EnterLevel begins the next level, hence the second play, a first try again and no
        // stacks. The win is counted once, not a second time after the restart, and the level
        // streak now stands at 1.
        Assert.Equal(new(Tries: 1, Plays: 2, Wins: 1, FirstTryWins: 1, Streak: 1, LevelStreak: 1, Stacks: 0), Figures(finger));
    }

    [Fact]
    public void Only_a_win_at_the_first_try_goes_on_with_the_streak()
    {
        using var finger = new Finger(3, 0.1f, 0.3f);
        var stats = finger.Game.Analytics.UserStats;
        // Current and best streak start equal, so the win at the first try has to lift both from 4
        // to 5.
        stats.CurrentWinStreak.SetValue(4);
        stats.BestWinStreak.SetValue(4);
        finger.EnterLevel();
        Run(finger, "LevelComplete");
        finger.Player.Wait(1);
        Assert.Equal((5, 5, 1), (stats.CurrentWinStreak.Value, stats.BestWinStreak.Value, stats.LifetimeFirstAttemptLevelComplete.Value));

        var tracker = finger.Game.Analytics.Tracker;
        // The tracker is driven by hand here: a start, a failure and a second start make the
        // following win one at the second try. That ends the current streak, leaves the best at 5
        // and adds no first-attempt win.
        tracker.NewGameStarted();
        tracker.LevelFailed();
        tracker.NewGameStarted();
        stats.OnLevelComplete();
        Assert.Equal((0, 5, 1), (stats.CurrentWinStreak.Value, stats.BestWinStreak.Value, stats.LifetimeFirstAttemptLevelComplete.Value));
        // Two wins and one loss are 2 of 3, or 66.67 percent; the rate is cut to 66, not rounded
        // to 67.
        Assert.Equal((2, 1, 66), (stats.LifetimeLevelsCompleted.Value, stats.LifetimeLevelsFailed.Value, stats.WinRate));
    }

    static void Run(Finger finger, string option) => finger.Game.App.DebuggerOptions.Run(option);

    static TryFigures Figures(Finger finger)
    {
        var (tracker, stats) = (finger.Game.Analytics.Tracker, finger.Game.Analytics.UserStats);
        return new(
            tracker.CurrentLevelAttempts,
            tracker.LifetimePlays,
            stats.LifetimeLevelsCompleted,
            stats.LifetimeFirstAttemptLevelComplete,
            stats.CurrentWinStreak,
            tracker.DailyLevelStreak.GetLevelStreakAnalyticsObject().cur,
            tracker.CurrentStacksPlaced
        );
    }

    /// <summary>
    /// As a record it is compared by its values, which lets a test change single figures with
    /// "with" and compare the rest unchanged.
    /// </summary>
    sealed record TryFigures(int Tries, int Plays, int Wins, int FirstTryWins, int Streak, int LevelStreak, int Stacks);
}
