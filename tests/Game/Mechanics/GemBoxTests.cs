/*
 * Checks how gems are thrown out of a box, where they land and what a collected gem leaves behind.
 * Boxes and gems are hit through a real clear, made by putting a tray stack beside nine hexes of
 * its colour, or directly with `DamageCell`. A gem either lies on a cell or counts at once, so the
 * tests look at both the board and the goal.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class GemBoxTests
{
    [Theory]
    [InlineData("Gem1", CellState.Open, 0)]
    [InlineData("Gem1>Grass2", CellState.Grass, 2)]
    public void A_clear_beside_it_collects_a_gem_and_brings_back_what_was_there(string gem, CellState after, int cost)
    {
        using var level = new PlayedLevel([$"{gem} . 222222222"], tray: ["2", "1", "0"]);
        level.Put(0, 0, 1);
        level.Player.Wait(5);
        // The clear takes only the gem: the grass below it comes back with its full cost of 2.
        Assert.Equal((1, after, cost), (level.Achieved(LevelGoalType.Gem), level[0, 0].State, level[0, 0].Cost));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Every_clear_and_every_hit_throws_one_gem_even_if_the_game_is_closed_before()
    {
        using var level = new PlayedLevel([". . .", "GemBox4 . 222222222"], tray: ["2", "1", "0"]);
        level.Put(0, 0, 1);
        level.Player.WaitUntil(() => level.Board.LevelGoalTracker.TotalHexMerged > 0);
        level.Player.Restart();
        level.Player.Wait(3);
        Assert.Equal((3, 1), (level[0, 0].Cost, Gems(level)));
        level[0, 0].DamageCell(updateGoal: true);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        // The two new gems may lie on cells or may have counted already, so only the sum is fixed:
        // 4 - 1 = 3 thrown.
        Assert.Equal((1, 3), (level[0, 0].Cost, Gems(level) + level.Achieved(LevelGoalType.Gem)));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("GemBox1 Grass2 .", 0, CellState.Gem)]
    [InlineData("GemBox1 Grass2 1", 1, CellState.Grass)]
    [InlineData("GemBox1 Wood2 . .", 1, CellState.Wood)]
    public void Gems_lie_where_there_is_room_and_never_on_the_last_free_cell(string board, int earned, CellState beside)
    {
        // The grass takes the gem only while another cell is free. In the second board it is the
        // last free one, and in the third the neighbour is wood, so the gem counts at once.
        using var level = new PlayedLevel([board]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(2);
        Assert.Equal((earned, beside), (level.Achieved(LevelGoalType.Gem), level[0, 1].State));
        Assert.True(level[0, 0].IsAvailable);
        Assert.Empty(level.Player.Errors);
        if (beside != CellState.Gem)
            return;
        level[0, 1].PowerUpDecrementCost(0);
        Assert.Equal((1, CellState.Grass, 2), (level.Achieved(LevelGoalType.Gem), level[0, 1].State, level[0, 1].Cost));
    }

    static int Gems(PlayedLevel level) => level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.Gem);
}
