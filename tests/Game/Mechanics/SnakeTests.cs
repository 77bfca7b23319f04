/*
 * Checks snakes that lie over several cells and shrink as one, and the spline that their bodies
 * follow. In the board text the number is a cell's cost and the part after the slash tells which
 * snake it belongs to. A hit on one cell lowers all cells of that snake, and a cell that reaches 0
 * opens. The crown is the goal that is counted at the end, and it must survive a restart without
 * being counted twice.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class SnakeTests
{
    // Its head lies on the left, and the end of another one near its own.
    static readonly string[] Board = ["SnakeTail7/1 SnakeBody5/1 SnakeBody3/1 SnakeBody2/2 SnakeTail4/2", ". . . . ."];

    [Fact]
    public void A_clear_beside_any_part_of_a_snake_shortens_all_of_that_snake_by_one()
    {
        using var level = new PlayedLevel(
            ["SnakeTail7/1 SnakeBody5/1 SnakeBody3/1 . SnakeBody2/2 SnakeTail4/2", ". 222222222 . . . ."],
            tray: ["2", "1", "0"]
        );
        // The two tiles go beside the nine, under the snake. The clear must take exactly one from
        // each cell of snake 1, while snake 2 beyond the gap keeps its 2 and 4.
        level.Put(0, 0, 2);
        level.Player.WaitUntil(() => level.Board.LevelGoalTracker.TotalHexMerged > 0);
        Assert.Equal("6 4 2", Costs(level, 0, 1, 2));
        Assert.Equal("2 4", Costs(level, 4, 5));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Hits_in_one_frame_all_count_and_free_the_cells_from_the_far_end()
    {
        using var level = new PlayedLevel(Board);
        // Three hits without a frame between them take 7 5 3 to 4 2 0. Column 2 is the first to
        // reach 0, so it opens while the middle still holds.
        for (int i = 0; i < 3; i++)
            level[1, 1].DamageCell(updateGoal: true);
        level.Player.Wait(0.5f);
        Assert.Equal("4 2 0", Costs(level, 0, 1, 2));
        Assert.Equal("2 4", Costs(level, 3, 4));
        Assert.True(level[1, 2].IsAvailable && !level[1, 1].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 2)]
    [InlineData(0, 1)]
    public void Its_crown_counts_once_whenever_the_player_leaves(int cost, int hits)
    {
        // Leaving at 0, 0.3 and 3 seconds meets the crown before, during and after its flight.
        foreach (float seconds in new[] { 0, 0.3f, 3 })
        {
            using var level = new PlayedLevel([$"SnakeTail{cost}/1 SnakeBody1/1 ."]);
            for (int i = 0; i < hits; i++)
            {
                // A hit that leaves the tail at one or less earns the crown. A tail of 3 goes to 2
                // and then 1, so it needs two hits; a tail of 2 needs one. The check comes before
                // each hit, so that an early crown fails too.
                Assert.Equal(0, level.Achieved(LevelGoalType.Snake));
                level[0, 0].DamageCell(updateGoal: true);
            }
            level.Player.Wait(seconds);
            level.Player.Restart();
            level.Player.Wait(1);
            Assert.Equal(1, level.Achieved(LevelGoalType.Snake));
            Assert.True(level[0, 0].IsAvailable && level[0, 1].IsAvailable);
            Assert.Empty(level.Player.Errors);
        }
    }

    [Fact]
    public void It_comes_back_as_short_as_it_was_and_knows_how_long_it_has_been()
    {
        using var level = new PlayedLevel(Board);
        string whole = level[1, 0].AdditionalParam;
        level[1, 2].DamageCell(updateGoal: true);
        level[1, 2].DamageCell(updateGoal: true);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal("5 3 1", Costs(level, 0, 1, 2));
        // The costs have fallen by two, but the tail's record keeps the full length, so it must
        // read the same before and after.
        Assert.Equal(("8", "8"), (whole, level[1, 0].AdditionalParam));
    }

    [Fact]
    public void Cells_that_do_not_belong_together_still_open()
    {
        // One snake has a body that costs more than its tail, and the other is a body with no
        // tail. Both must open in the end, and they yield one crown between them.
        using var level = new PlayedLevel(["SnakeTail2/1 SnakeBody4/1 . SnakeBody1/7"]);
        for (int i = 0; i < 4; i++)
        {
            level[0, 1].DamageCell(updateGoal: true);
            level[0, 3].DamageCell(updateGoal: true);
            level.Player.Wait(2);
        }
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.True(cell.IsAvailable));
        Assert.Equal(1, level.Achieved(LevelGoalType.Snake));
    }

    [Fact]
    public void Its_line_goes_through_all_points_and_is_as_long_as_it_looks()
    {
        var straight = new SnakeSpline(default, new(0, 0, 3));
        Assert.Equal(3, straight.SplineLength, 0.001);
        // A time beyond the end is held at the last point.
        Assert.Equal(new(0, 0, 3), straight.GetHermiteAtTime(1.5f));
        // With three points the middle one lies at time 0.5. At, in contrast, goes by distance;
        // the loop below stops 0.3 short of the end, so that the point 0.2 further on is still on
        // the line.
        var bent = new SnakeSpline(default, new(0, 0, 2), new(2, 0, 2));
        Assert.Equal(new(0, 0, 2), bent.GetHermiteAtTime(0.5f));
        // Equal distances are equal steps, also where it bends.
        for (float way = 0; way < bent.SplineLength - 0.3f; way += 0.2f)
            Assert.Equal(0.2f, Vector3.Distance(bent.At(way).Place, bent.At(way + 0.2f).Place), 0.01f);
    }

    /// <summary>
    /// Reads the costs from row 1 in the order of the given columns. Single fails the test if a
    /// cell is missing, so the boards that use this need their snakes in the second row from the
    /// near side.
    /// </summary>
    static string Costs(PlayedLevel level, params int[] cols) =>
        string.Join(' ', cols.Select(col => level.Board.GridSystem.Cells.Values.Single(cell => cell.Index == (1, col)).Cost));
}
