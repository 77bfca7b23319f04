using TessaSort.App;
using TessaSort.Level;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.DevTools;

public sealed class DebugLinesTests
{
    [Fact]
    public void A_developer_is_in_any_level_and_through_it_in_seconds()
    {
        using var finger = new Finger(3, 0, 0);
        finger.EnterLevel();
        var (player, app) = (finger.Player, finger.Game.App);
        app.DebuggerOptions.Run("IncrementScore +45");
        Assert.Equal(45, finger.Game.Board.LevelGoalTracker.TotalHexMerged);
        app.DebuggerOptions.Run("LevelFail");
        player.Frame();
        Assert.NotNull(player.Find<LevelReviveView>());

        app.DebuggerOptions.Set("Level", 25);
        player.Restart();
        app = finger.Game.App;
        finger.EnterLevel();
        app.DebuggerOptions.Run("LevelComplete");
        Assert.Equal(26, app.Level.Value);
        Assert.True(app.DebuggerValidUsers.HasCheated);
    }

    [Fact]
    public void The_games_clock_goes_on_by_a_day()
    {
        using var finger = new Finger(3, 0, 0);
        var before = ServerTime.Now;
        finger.Game.App.DebuggerOptions.Run("ServerTimeAddTempered1Day");
        Assert.Equal(before.AddDays(1), ServerTime.Now);
    }
}
