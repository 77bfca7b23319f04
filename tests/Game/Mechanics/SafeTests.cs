/*
 * Checks that a safe counts down by the tiles cleared beside it, and that its gold is credited
 * once even if the game is restarted while it opens.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class SafeTests
{
    [Fact]
    public void Every_tile_that_is_cleared_beside_it_turns_its_dial()
    {
        using var level = new PlayedLevel(["Safe60 . 2222222222"], tray: ["22", "1", "0"]);
        // The clear scores no less than twelve tiles: two from the tray and ten on the board, so
        // 60 falls to 48.
        level.Put(0, 0, 1);
        level.Player.Wait(5);
        Assert.Equal((CellState.Safe, 48), (level[0, 0].State, level[0, 0].Cost));
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(1.5f)]
    [InlineData(5)]
    public void Its_gold_counts_once_whenever_the_player_leaves(float seconds)
    {
        using var level = new PlayedLevel(["Safe17 . ."]);
        level[0, 0].DamageCell(updateGoal: true);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(seconds);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal(1, level.Achieved(LevelGoalType.SafeGold));
        Assert.True(level[0, 0] is { IsAvailable: true, AdditionalParam: "{}" });
        Assert.Empty(level.Player.Errors);
    }
}
