/*
 * Wins a level while the in-game menu lies over it, by filling the goals and asking the board to
 * check itself, and expects the win to stand whichever button is pressed next.
 */
using TessaSort.Engine.Interface;
using TessaSort.Level;

namespace TessaSort.Tests.Level;

public sealed class GameStateTests
{
    [Theory]
    [InlineData(null)]
    [InlineData(3)]
    [InlineData(2)]
    public void A_level_that_is_won_under_the_open_menu_stays_won(int? pressed)
    {
        using var finger = new Finger(1, 0.1f, 0);
        var player = finger.Player;
        finger.EnterLevel();
        player.Wait(3);
        player.Tap(player.Find<RoundButton>());
        player.Wait(0.5f);
        foreach (var goal in finger.Game.Board.LevelGoalTracker.Goals)
            goal.Achieved = goal.Target;
        finger.Game.Board.ReValidateSorting.Invoke();
        // Counted from the end: 3 leads to the question about a restart, 2 is what Finger gives up
        // with, and null leaves the menu alone.
        if (pressed is { } fromEnd)
            player.Tap(player.Find<InGameSettings>().FindAll<Button>().ToArray()[^fromEnd]);
        player.Wait(6);
        var card = Assert.Single(player.World.Root.FindAll<Popup>());
        Assert.IsType<LevelCompleteView>(card);
        Assert.Equal(2, finger.Game.App.Level.Value);
    }
}
