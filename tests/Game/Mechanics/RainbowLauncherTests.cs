/*
 * Plays small boards with rainbow launchers and checks the score, stacks and charge that are left.
 * The tests build a PlayedLevel from text rows, set a launcher off by a hit, a hammer or a clear
 * beside it, and let game time pass before they assert, because shots and clears take time. Two of
 * them ask RainbowLauncherTarget directly which cell it would choose. The expected scores follow
 * one sum: ten for a clear and one for each tile taken, so an empty target gives 10 and four tiles
 * give 14.
 */
using TessaSort.Board;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class RainbowLauncherTests
{
    const string New = "{'IsNewRainbow':1}";

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    public void A_charged_launcher_clears_a_stack_and_the_board_goes_on(int framesPerSecond)
    {
        // Tiles are written from bottom to top: of 0112 the shot takes the single 2, which scores
        // 11 and leaves 011.
        using var level = new PlayedLevel(["RainbowLauncher1 . 0112"]);
        level[0, 0].DamageCell(updateGoal: true);
        Wait(level, 0.5f, framesPerSecond);
        Assert.True(level.Player.Find<TessaSortMerge>().IsSorting);
        Wait(level, 8, framesPerSecond);
        Assert.Equal((". . 011", 11), (level.Stacks, level.Board.Score.Value));
        Assert.True(level is { Loop.IsFail: false } && !level.Player.Find<TessaSortMerge>().IsSorting);
        // A launcher that has fired starts over at cost 2, and the cell it cleared must take
        // stacks again.
        Assert.True(level[0, 0] is { Cost: 2, InTransitionState: false } && level[0, 2].IsPlaceAbleState);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Each_clear_charges_or_fires_it_one_after_the_other()
    {
        using var level = new PlayedLevel(["RainbowLauncher2 . 0000 . 0000"]);
        // From cost 2 the hits go 1, fire and back to 2, 1, fire and back to 2, 1. That makes two
        // shots of 14 points and a last cost of 1. The stacks are not beside the launcher, so
        // their clears add no charge.
        for (int i = 0; i < 5; i++)
            level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(12);
        Assert.Equal((". . . . .", 28, 1), (level.Stacks, level.Board.Score.Value, level[0, 0].Cost));
    }

    [Theory]
    [InlineData(0.01f)]
    [InlineData(0.3f)]
    [InlineData(1.5f)]
    [InlineData(3)]
    public void Nothing_is_lost_or_doubled_when_the_player_leaves_while_it_fires(float seconds)
    {
        using var level = new PlayedLevel(["RainbowLauncher2 . 0000"]);
        for (int i = 0; i < 3; i++)
            level[0, 0].DamageCell(updateGoal: true);
        // The four waits cut the shot off at different moments. The restarted game must finish it
        // exactly once: 14 points rather than 0 or 28, with the third hit kept as charge.
        level.Player.Wait(seconds);
        level.Player.Restart();
        level.Player.Wait(8);
        Assert.Equal((". . .", 14, 1), (level.Stacks, level.Board.Score.Value, level[0, 0].Cost));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void What_flies_lands_and_lets_the_board_go_on_when_its_launcher_is_gone()
    {
        using var level = new PlayedLevel(["RainbowLauncher1 . 0112"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(1);
        // The launcher is taken away in the middle of its shot. If the landing depended on it,
        // sorting would never end and the 2 would stay on the stack.
        level[0, 0].StateReAssign(CellState.Open);
        level.Player.Wait(5);
        Assert.Equal((". . 011", false), (level.Stacks, level.Player.Find<TessaSortMerge>().IsSorting));
    }

    [Fact]
    public void Those_that_stand_together_set_each_other_off_only_once()
    {
        using var level = new PlayedLevel(["RainbowLauncher1 0000 RainbowLauncher1"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(20);
        // The first shot takes the four tiles for 14. That clear sets off the right launcher,
        // which hits the now empty cell for 10, so the sum is 24. This second clear must not fire
        // the left one again, or the two would go on forever.
        Assert.Equal((24, 1, 1), (level.Board.Score.Value, level[0, 0].Cost, level[0, 2].Cost));
        Assert.False(level[0, 0].InTransitionState || level[0, 2].InTransitionState);
    }

    [Fact]
    public void With_machines_beside_its_target_it_does_not_play_the_level_by_itself()
    {
        using var level = new PlayedLevel(["- - Drill2", "- - . RainbowLauncher1", "- - BoxingGlove1"]);
        level[1, 3].DamageCell(updateGoal: true);
        level.Player.Wait(40);
        // The launcher's target lies between a drill and a boxing glove. One shot of 10 must be
        // all that comes of it, however they set each other off, and after 40 seconds no cell may
        // still be busy.
        Assert.Equal(10, level.Board.Score.Value);
        Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.InTransitionState);
        // The player's own hammer still counts.
        level[1, 3].PowerUpDecrementCost(0);
        level.Player.Wait(8);
        Assert.Equal(20, level.Board.Score.Value);
    }

    [Fact]
    public void A_hammer_reaches_it_also_by_way_of_a_machine()
    {
        using var level = new PlayedLevel(["RainbowLauncher1 . - - FireCracker2"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(8);
        // Its own clear has charged it again.
        Assert.Equal((10, 1), (level.Board.Score.Value, level[0, 0].Cost));
        // The hammer strikes the firecracker, not the launcher, so the second 10 points show that
        // the blow was passed on.
        level[0, 4].PowerUpDecrementCost(0);
        level.Player.Wait(8);
        Assert.Equal(20, level.Board.Score.Value);
    }

    [Theory]
    [InlineData("BoxingGlove1", 2)]
    [InlineData("Drill2", 1)]
    public void A_clear_reaches_it_also_while_the_machine_between_them_still_answers_its_own(string machine, int clears)
    {
        using var level = new PlayedLevel(["RainbowLauncher1 .", $"{machine} -"]);
        // Both hits carry the same Cause, so the machine's answer belongs to the shot the launcher
        // has already made. The clears further down are made without it.
        var shot = new Cause();
        level[1, 0].DamageCell(updateGoal: true, shot);
        level.Player.Wait(8);
        level[0, 0].DamageCell(updateGoal: true, shot);
        level.Player.Wait(0.6f);
        // These clears come while the machine is still busy with the hit. The total of 20 leaves
        // room for one more launch: neither lost nor doubled.
        for (int i = 0; i < clears; i++)
            level[0, 0].NeighbourCellMerged(level[1, 1], HexType.Red, 10);
        level.Player.Wait(12);
        Assert.Equal(20, level.Board.Score.Value);
    }

    [Fact]
    public void Without_a_target_it_only_coughs()
    {
        using var level = new PlayedLevel(["RainbowLauncher1 Wood2:1 Wood2:1"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(2);
        // The shot is spent even though nothing could be aimed at: the cost is back at 2, and no
        // sorting was started that would hold up the board.
        Assert.Equal((2, false), (level[0, 0].Cost, level.Player.Find<TessaSortMerge>().IsSorting));
    }

    [Fact]
    public void A_new_launcher_is_only_there_during_its_event_and_gone_after_its_last_shot()
    {
        using var level = new PlayedLevel([$"RainbowLauncher1{New} . . . 0112"]);
        // The event is not active while the board is built, so the cell comes out Dead.
        Assert.Equal(CellState.Dead, level[0, 0].State);

        (RainbowLauncherProperties.IsNewRainbowLauncherActive, RainbowLauncherProperties.RainbowShots) = (true, 2);
        // With this set the launcher needs one hit for each shot: it is given cost 2 below but
        // must show 1.
        RainbowLauncherProperties.IsSingleShotAlways = true;
        var cell = level[0, 1];
        // The board text uses single quotes, but the cell's record is real JSON and needs double
        // ones. StateReAssign then builds the state from the data set here.
        cell.SetCellDataCurrentState(2, CellState.RainbowLauncher, HexType.None, 0, New.Replace('\'', '"'));
        cell.StateReAssign();
        Assert.True(cell is { Cost: 1, IsGeneratorHelperState: true });
        for (int i = 0; i < 3; i++)
            cell.DamageCell(updateGoal: true);
        // It has yet to arrive.
        level.Player.Wait(4);
        Assert.Equal((CellState.RainbowLauncher, 0), (cell.State, level.Board.Score.Value));
        level.Player.Wait(12);
        // Three hits meet two allowed shots. The first takes the 2 for 11 points, the second takes
        // both 1s for 12, which makes 23, and then the cell is Dead.
        Assert.Equal((CellState.Dead, 23), (cell.State, level.Board.Score.Value));
        Assert.False(level.Player.Find<TessaSortMerge>().IsSorting);
        Assert.Empty(level.Player.Errors);
    }

    // The rows go from the far side to the near one; the launcher is the first cell of the last row.
    [Theory]
    [InlineData("a stack before any empty cell", "- . Wood1 . 0", "5 0")]
    [InlineData("the one beside more blockers", "- 0 Wood2 0 Wood2", "4 0")]
    [InlineData("the one whose clear charges it again", "0 - 0", "1 0")]
    [InlineData("the one in the colour that is asked for", "- 1 Bloom1#0 0", "4 0")]
    [InlineData("the first of unequal heights", "- 01 - 0", "2 0")]
    [InlineData("an empty one in the colour that is asked for", "- . Bloom1#1", "2 1")]
    public void It_aims_where_it_helps_most(string rule, string row, string expected)
    {
        using var level = new PlayedLevel([$"RainbowLauncher2 {row}"]);
        // Column 0 is the launcher, so a row's first cell is column 1. In "- 0 Wood2 0 Wood2" the
        // stack in column 4 wins because it has wood on both sides.
        var target = RainbowLauncherTarget.GetCellForRainbowLauncher(level[0, 0], 3, out var color);
        // Math.Max turns a negative colour number into 0, so a 0 here can also mean that no
        // numbered colour was given. Without a target the column is blank and the comparison
        // fails.
        Assert.True(expected == $"{target?.Index.Col} {Math.Max(0, HexTypes.IntFromType(color))}", rule);
    }

    [Fact]
    public void A_long_snake_beside_a_stack_counts_once()
    {
        using var level = new PlayedLevel(["SnakeTail2/1 SnakeBody2/1 SnakeBody2/1", "- 0 - - Wood2 0 Wood2 - RainbowLauncher2"]);
        // The stack in column 1 lies along one snake of three cells, the one in column 5 between
        // two pieces of wood. Counted by cells the snake could win; counted once it loses by one
        // to two.
        Assert.Equal(level[0, 5], RainbowLauncherTarget.GetCellForRainbowLauncher(level[0, 8], 3, out _));
    }

    /// <summary>
    /// Advances the clock in even steps and draws one frame after each, to play at a chosen frame
    /// rate. A broken count is rounded up: 0.5 seconds at 15 frames make 7.5, so 8 frames are
    /// played.
    /// </summary>
    static void Wait(PlayedLevel level, float seconds, int framesPerSecond)
    {
        for (int i = 0; i < seconds * framesPerSecond; i++)
        {
            level.Player.Time.Advance(TimeSpan.FromSeconds(1.0 / framesPerSecond));
            level.Player.Device.Frame();
        }
    }
}
