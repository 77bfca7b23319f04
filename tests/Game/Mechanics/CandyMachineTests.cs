/*
 * Checks a machine that pulls in the candy cells sharing its Id, one unit for one hit. The tests
 * share one board and compare cell states, costs and the candy goal after hits, clears and
 * restarts. Progress is counted separately from the animation, which is why several tests hit
 * again or restart before it has ended.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CandyMachineTests
{
    /// <summary>
    /// The last string is row 0. Machine 1 stands at [1, 0] below candies of 2 and 1 units, three
    /// in all; machine 2 with its single candy shares the board to show that the Ids keep them
    /// apart.
    /// </summary>
    static readonly string[] Three =
    [
        "Candy1{'Id':1} .",
        "Candy2{'Id':1} .",
        "CandyMachine{'Id':1} .",
        "Candy1{'Id':2} . CandyMachine{'Id':2}",
    ];

    [Fact]
    public void It_pulls_in_unit_by_unit_and_the_cells_become_free_from_the_far_end()
    {
        using var level = new PlayedLevel(Three);
        Assert.Equal((1, "Candy Candy CandyMachine"), Column());
        // The machine's cost is what is left of the farthest candy. It begins at 1, becomes 2 when
        // row 3 is used up and row 2 is next, then 1, then 0, when the machine's own cell opens
        // too.
        foreach (var expected in new[] { (2, "Open Candy CandyMachine"), (1, "Open Candy CandyMachine"), (0, "Open Open Open") })
        {
            level[1, 0].DamageCell(updateGoal: true);
            level.Player.Wait(2);
            Assert.Equal(expected, Column());
        }
        // With all three units gone, a further hit must not raise the goal beyond 3.
        level[1, 0].DamageCell(updateGoal: true);
        Assert.Equal(3, level.Achieved(LevelGoalType.Candy));
        // The other machine has kept its own.
        Assert.Equal(CellState.Candy, level[0, 0].State);
        Assert.Empty(level.Player.Errors);

        (int, string) Column() => (level[1, 0].Cost, $"{level[3, 0].State} {level[2, 0].State} {level[1, 0].State}");
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 0)]
    public void A_clear_beside_the_machine_counts_but_not_one_beside_its_candy(int row, int candies)
    {
        using var level = new PlayedLevel(Three);
        level[row, 1].GenerateNewBlocks(TessaSortMerge.MergeTarget, HexType.Red, isShown: true);
        // Generating a full stack does not clear it by itself; this call starts the sorting that
        // does.
        level.Board.ReValidateSorting.Invoke();
        level.Player.Wait(3);
        Assert.Equal((0, candies), (level[row, 1].Blocks.Count, level.Achieved(LevelGoalType.Candy)));
    }

    [Fact]
    public void Units_pulled_at_once_count_once_whenever_the_game_is_closed()
    {
        // Sixteen moments put the third hit 0 to 1.5 s after the first two, and the restart
        // follows 0 to 0.3 s later, so the game closes at many stages of the pull.
        for (int moment = 0; moment < 16; moment++)
        {
            using var level = new PlayedLevel(Three);
            level[1, 0].DamageCell(updateGoal: true);
            level[1, 0].DamageCell(updateGoal: true);
            level.Player.Wait(0.1f * moment);
            level[1, 0].DamageCell(updateGoal: true);
            level.Player.Wait(0.1f * (moment % 4));
            level.Player.Restart();
            level.Player.Wait(2);
            Assert.Equal(3, level.Achieved(LevelGoalType.Candy));
            Assert.All([(3, 0), (2, 0), (1, 0)], index => Assert.True(level[index.Item1, index.Item2].IsAvailable));
            Assert.Empty(level.Player.Errors);
        }
    }

    [Fact]
    public void A_machine_and_a_candy_that_do_not_find_each_other_make_way()
    {
        using var level = new PlayedLevel(["CandyMachine{'Id':1} Candy2{'Id':2} ."]);
        Assert.Equal(2, level.Player.Errors.Count);
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.True(cell.IsAvailable));
    }
}
