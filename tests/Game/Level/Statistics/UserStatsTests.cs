/*
 * Wins a level by the debugger's command, at the first or second try, and checks the streak and
 * the win rate.
 */
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Level;

public sealed class UserStatsTests
{
    [Theory]
    [InlineData(1, 1, 5)]
    [InlineData(2, 0, 4)]
    public void Only_a_win_at_the_first_try_goes_on_with_the_streak(int tries, int firstTryWins, int bestStreak)
    {
        Game game = null!;
        using var player = new Player(device => game = new(device));
        player.WaitUntil(() => game.Level.GameState.GameLoop is not null);
        player.Wait(3);
        var stats = game.Level.UserStats;
        // One failure and one win give a rate of 50. The streaks start at 4, so that only a win at
        // the first try makes 5.
        stats.LifetimeLevelsFailed.SetValue(tries - 1);
        stats.LifetimeBestWinStreak.SetValue(4);
        game.Level.CurrentWinStreak.SetValue(4);
        game.Level.RolodexLevelAttempts.SetValue(tries);
        game.App.DebuggerOptions.Run("LevelComplete");
        player.Frame();
        Assert.Equal(
            (firstTryWins, bestStreak, 100 / tries),
            (stats.LifetimeFirstTryWins.Value, stats.LifetimeBestWinStreak.Value, stats.WinRate)
        );
    }
}
