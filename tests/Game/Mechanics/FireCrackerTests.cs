/*
 * Hits fire crackers and checks where their rockets land, by the cost or the stacks left in other
 * cells. Row 0 is the last string of a board, so `level[2, 0]` is the first cell of the first of
 * three strings. Rockets need time to fly, so a hit is followed by `Wait`, or by `Restart` to
 * leave the game in mid-flight, before the targets are read.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class FireCrackerTests
{
    /// <summary>
    /// The board of the test that uses this state has no kettle, so only the cell reassigned there
    /// becomes a `BrokenCellState`.
    /// </summary>
    const CellState Broken = CellState.Kettle;

    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    public void Its_rockets_go_where_least_is_left_to_do_and_the_last_one_opens_it(int framesPerSecond)
    {
        using var level = new PlayedLevel(["FireCracker3 . . . .", ". . 3012 . Ice2:03", ". Ice1:0 . . ."]);
        // At 15 the scale is 60 / 15 = 4, and the wait below shrinks to 4 / 4 = 1 second, which is
        // still four seconds on the world's clock.
        level.Player.World.Clock.Scale = 60f / framesPerSecond;
        var (near, far) = (level[0, 1], level[1, 4]);
        // `near` starts at 1 and `far` at 2. The first rocket opens the near ice, and the other
        // two go to the far one.
        foreach (var left in new[] { (0, 2), (0, 1), (0, 0) })
        {
            level[2, 0].NeighbourCellMerged(level[2, 1], HexType.Red, 10);
            Assert.True(level[2, 0].InTransitionState);
            level.Player.Wait(4 / level.Player.World.Clock.Scale);
            Assert.Equal(left, (near.Cost, far.Cost));
        }
        Assert.Equal((true, CellState.Open, CellState.Open), (level[2, 0].IsAvailable, near.State, far.State));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Rockets_of_all_pots_go_to_cells_of_their_own_and_only_where_they_are_of_use()
    {
        using var level = new PlayedLevel(["FireCracker2 8 012 3", "Cost9:01 FireCracker1 . 10"]);
        level[1, 0].DamageCell(updateGoal: true);
        level[1, 0].DamageCell(updateGoal: true);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(5);
        // Three rockets take the stacks 012, 3 and 10, which makes 3 + 1 + 2 = 6 for the goal. The
        // 8 and the stack in the cost cell stay.
        Assert.Equal(". 8 . . 01 . . .", level.Stacks);
        Assert.Equal(6, level.Achieved(LevelGoalType.AnyColor));
    }

    [Fact]
    public void A_rocket_without_a_target_stays()
    {
        using var level = new PlayedLevel(["FireCracker1 Cost9:01 FireCracker2"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(2);
        Assert.Equal((CellState.FireCracker, 1, false), (level[0, 0].State, level[0, 0].Cost, level[0, 0].InTransitionState));
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1)]
    [InlineData(1.6f)]
    [InlineData(2.1f)]
    [InlineData(2.5f)]
    public void A_rocket_that_flew_when_the_game_was_left_still_comes_and_only_once(float seconds)
    {
        using var level = new PlayedLevel(["FireCracker1 . Ice2:01"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(seconds);
        level.Player.Restart();
        level.Player.Wait(4);
        Assert.Equal((CellState.Open, 1), (level[0, 0].State, level[0, 2].Cost));
        Assert.Equal("{}", level[0, 0].AdditionalParam);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void The_others_are_still_in_their_pot_then()
    {
        using var level = new PlayedLevel(["FireCracker3 . Ice2:01"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(1);
        level.Player.Restart();
        level.Player.Wait(4);
        // One hit spends one rocket of three, before and after the restart: the pot keeps 2, and
        // the ice drops from 2 to 1 only.
        Assert.Equal((2, 1), (level[0, 0].Cost, level[0, 2].Cost));
    }

    [Fact]
    public void A_full_board_is_lost_only_when_the_rocket_has_landed()
    {
        using var level = new PlayedLevel(["FireCracker2 Ice3:01 2", "0 1 ."], tray: ["3", "3", "3"]);
        level[1, 0].DamageCell(updateGoal: true);
        // This fills the last free cell while the rocket is in the air, so the level may not be
        // judged as lost yet.
        level.Put(0, 0, 2);
        level.Player.Wait(0.7f);
        Assert.False(level.Loop.IsFail);
        level.Player.Wait(4);
        Assert.Equal((2, true), (level[1, 1].Cost, level.Loop.IsFail));
    }

    [Fact]
    public void What_fails_on_its_way_does_not_hold_the_level()
    {
        using var level = new PlayedLevel(["FireCracker1 . Ice1:0"]);
        level.Board.CellStateFactory.Add(new(Broken), setup => new BrokenCellState(setup));
        level[0, 1].StateReAssign(Broken);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(2);
        Assert.True(level[0, 0].IsAvailable);
        Assert.NotEmpty(level.Player.Errors);
    }

    sealed class BrokenCellState(CellStateSetup setup) : ACellState(setup)
    {
        public override bool CanUseFireCracker => throw new InvalidOperationException("broken");
    }
}
