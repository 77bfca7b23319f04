/*
 * Closes the game in the middle of a level, lets time pass, and checks whether the level is still
 * there after the next start. Finger plays the whole game, and Rule sets the limits that the cases
 * lie around.
 */
using TessaSort.Board;

namespace TessaSort.Tests.Level;

public sealed class RelaunchTests
{
    const string Rule = """
        {"IsEnabled": true, "LevelRestartOnQuitEnabled": true, "WinStreakResetThreshold": 3, "SessionQuitPenaltyCooldownTime": 600}
        """;

    [Theory]
    [InlineData(601, 0, BoardStateInfo.Placement.Quit, false)]
    [InlineData(600, 0, BoardStateInfo.Placement.Quit, true)]
    [InlineData(9000, 3, BoardStateInfo.Placement.Quit, true)]
    [InlineData(9000, 0, BoardStateInfo.Placement.Home, true)]
    public void Who_closed_the_game_for_long_has_lost_the_level(int seconds, int streak, BoardStateInfo.Placement placement, bool goesOn)
    {
        using var finger = new Finger(3, 0.1f, 0.3f);
        finger.Game.Level.LevelContinueOnRelaunchJson.SetValue(Rule);
        finger.Game.Level.UserStats.CurrentWinStreak.SetValue(streak);
        finger.EnterLevel();
        var board = finger.Game.Board;
        board.SaveSystem.Save(new(board, 3, placement));
        finger.Player.Frame();
        float rating = finger.Game.Remote.MMRConfig.CurrentMMR;
        finger.Player.Time.Calendar += TimeSpan.FromSeconds(seconds);
        finger.Player.KillAndRestart();
        finger.Player.WaitUntil(() => finger.IsInMenu);
        finger.Player.Wait(0.5f);
        Assert.Equal(goesOn, finger.Game.Board.SaveSystem.IsValid);
        // A lost level also changes the rating, while one that goes on must leave it alone.
        Assert.Equal(goesOn, finger.Game.Remote.MMRConfig.CurrentMMR == rating);
    }

    [Fact]
    public void A_crash_in_the_middle_of_a_long_thought_is_no_absence()
    {
        using var finger = new Finger(3, 0.1f, 0.3f);
        finger.Game.Level.LevelContinueOnRelaunchJson.SetValue(Rule);
        finger.EnterLevel();
        // Twenty minutes are twice the limit, but a frame runs each minute, so the absence has to
        // be counted from the last sign of life.
        for (int minute = 0; minute < 20; minute++)
        {
            finger.Player.Time.Advance(TimeSpan.FromMinutes(1));
            finger.Player.Frame();
        }
        finger.Player.KillAndRestart();
        finger.EnterLevel();
        Assert.Equal(1, finger.Game.Level.RolodexLevelAttempts.Value);
    }
}
