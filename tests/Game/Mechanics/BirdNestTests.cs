/*
 * Checks how a bird nest counts down through clears beside it and direct hits, when it lets a bird
 * out, and that a half-opened egg survives a restart.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class BirdNestTests
{
    /// <summary>
    /// A bird comes out whenever an even count is left. From 4, two hits leave 2 and free one bird;
    /// from 3, the first hit already does. A hit beyond 0 brings nothing more, as BirdNest1 shows.
    /// </summary>
    [Theory]
    [InlineData("BirdNest4", 1, 0, CellState.BirdNest)]
    [InlineData("BirdNest4", 2, 1, CellState.BirdNest)]
    [InlineData("BirdNest4", 4, 2, CellState.Open)]
    [InlineData("BirdNest3", 1, 1, CellState.BirdNest)]
    [InlineData("BirdNest1", 2, 1, CellState.Open)]
    [InlineData("BirdNest2000000000", 2, 1, CellState.BirdNest)]
    public void Every_second_clear_beside_it_or_hit_lets_a_bird_out(string nest, int times, int birds, CellState after)
    {
        using var level = new PlayedLevel([$"0 {nest} ."]);
        level[0, 0].Merge(() => { }, updateNeighbours: true);
        for (int i = 1; i < times; i++)
            level[0, 1].DamageCell(updateGoal: true);
        Assert.Equal((birds, after), (level.Achieved(LevelGoalType.BirdNest), level[0, 1].State));
        // The state is settled at once, but the place stays closed until the animation has ended.
        Assert.False(level[0, 1].IsAvailable);
        level.Player.Wait(6);
        Assert.Equal(after == CellState.Open, level[0, 1].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Left_with_a_cracked_egg_it_hatches_that_first()
    {
        using var level = new PlayedLevel([". BirdNest4 ."]);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Restart();
        level[0, 1].DamageCell(updateGoal: true);
        Assert.Equal((1, 2), (level.Achieved(LevelGoalType.BirdNest), level[0, 1].Cost));
    }
}
