/*
 * Checks where a seed box sows its grass and that nothing sown is lost. The tests hit the box,
 * which sows one seed for each hit, let the seeds fly, and then compare cell states, goal counts
 * or the label on the screen. The cell's data changes at the hit, while the flight is just shown,
 * so some tests act or restart before the landing.
 */
using TessaSort.Board;
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class SeedBoxTests
{
    [Theory]
    [InlineData("SeedBox1 1 . 8", "Open Open Grass Open", 0)]
    [InlineData("SeedBox1 1 8", "Open Grass Open", 0)]
    [InlineData("SeedBox3 1 Gem1 8", "Open Grass Grass Open", 1)]
    public void Seeds_fall_on_free_cells_then_under_stacks_then_under_gems_and_else_count_at_once(string board, string after, int earned)
    {
        using var level = new PlayedLevel([board], goals: ["Grass 20", "Gem 20"]);
        // The box leaves its state with its last hit, which ends the loop. Its cell must stay
        // closed until the seeds are away, as the next two checks show.
        while (level[0, 0].State == CellState.SeedBox)
            level[0, 0].DamageCell(updateGoal: true);
        Assert.False(level[0, 0].IsAvailable);
        level.Player.Wait(4);
        Assert.True(level[0, 0].IsAvailable);
        // A gem hides the grass below it, so it is broken first. Of the three seeds in that case
        // one went under the stack and one under the gem; the third found no place and was
        // counted, hence 1.
        if (level[0, 2].State == CellState.Gem)
            level[0, 2].PowerUpDecrementCost(0);
        Assert.Equal(after, string.Join(' ', level.Board.GridSystem.Cells.Values.Select(cell => cell.State)));
        Assert.Equal(earned, level.Achieved(LevelGoalType.Grass));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Grass_that_is_hit_before_its_seeds_have_landed_is_seen_to_count()
    {
        using var level = new PlayedLevel(["SeedBox3 ."], goals: ["Grass 7"]);
        level[0, 0].DamageCell(updateGoal: true);
        // This hit comes in the same frame as the sowing. The label must fall from 7 to 6 although
        // the seed has not landed yet.
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        Assert.Contains(level.Player.Find<GameHudGoalView>().FindAll<Label>(), label => label.Text == "6");
    }

    [Fact]
    public void What_was_sown_grows_though_the_game_is_closed_while_the_seeds_fly()
    {
        using var level = new PlayedLevel([". SeedBox3 . ."]);
        level[0, 1].DamageCell(updateGoal: true);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(0.3f);
        level.Player.Restart();
        level.Player.Wait(1);
        // Two hits sow two of the three free cells and take the box from 3 to 1. The restart must
        // neither drop the flying seeds nor sow them again.
        Assert.Equal(2, level.Board.GridSystem.Cells.Values.Count(cell => cell is { State: CellState.Grass, Cost: 1, IsAvailable: true }));
        Assert.Equal((CellState.SeedBox, 1), (level[0, 1].State, level[0, 1].Cost));
    }
}
