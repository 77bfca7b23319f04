/*
 * Checks tesla towers, which need two clears for each shot, and the bulbs they light. A shot is
 * settled in the data at once: the bulb's cost drops to 0 and the goal is counted, while the bulb
 * stays on the board until its show is over. This is why the tests look at costs right after a hit
 * and at the open cells after some time, and why a restart or a lost tower in between must change
 * nothing.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class TeslaTests
{
    [Fact]
    public void It_charges_and_shoots_by_turns_at_the_bulbs_in_their_order()
    {
        using var level = new PlayedLevel(["TeslaTower2 . TeslaBulb5 TeslaBulb1 TeslaBulb1"]);
        Assert.Equal(1, Hit(2));
        level.Player.Wait(5);
        // A bulb with number 1 goes before the one with 5, so one of columns 3 and 4 is already
        // out.
        Assert.Equal(1, Left(3, 4));
        // Both shots are seen one after the other, but are made at once.
        Assert.Equal(3, Hit(4));
        Assert.Equal(0, Left(2, 3, 4));
        level.Player.Wait(1);
        // Its cost is 0 already, but it is last in the row of shots and still waits to be seen.
        Assert.Equal(CellState.TeslaBulb, level[0, 2].State);
        level.Player.Wait(7);
        Assert.True(level[0, 2].IsAvailable && level[0, 3].IsAvailable && level[0, 4].IsAvailable);
        Assert.False(level[0, 0].CanUsePowerUpOfType(PowerUpType.Hammer));
        // With no bulb left the tower is closed, so more clears cannot raise the count.
        Assert.Equal(3, Hit(2));
        Assert.Empty(level.Player.Errors);

        int Hit(int times)
        {
            for (int i = 0; i < times; i++)
                level[0, 0].NeighbourCellMerged(level[0, 1], HexType.Red, 10);
            return level.Achieved(LevelGoalType.Bulb);
        }

        int Left(params int[] cols) => cols.Count(col => level[0, col] is { State: CellState.TeslaBulb, Cost: > 0 });
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.1f)]
    [InlineData(1.4f)]
    public void A_bulb_that_was_shot_at_is_collected_once_whenever_the_player_leaves(float seconds)
    {
        using var level = new PlayedLevel(["TeslaTower1 . TeslaBulb1 TeslaBulb2"]);
        level[0, 0].DamageCell(updateGoal: true);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(seconds);
        level.Player.Restart();
        level.Player.Wait(1);
        // The first hit shoots and puts the tower back to 2, the second charges it to 1. The
        // restart must keep both.
        Assert.Equal((1, 1), (level.Achieved(LevelGoalType.Bulb), level[0, 0].Cost));
        Assert.Equal((true, CellState.TeslaBulb), (level[0, 2].IsAvailable, level[0, 3].State));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void When_the_goal_is_met_all_towers_close_and_the_other_bulbs_stay()
    {
        // The second goal stays open, so meeting the bulb goal does not end the level.
        using var level = new PlayedLevel(["TeslaTower1 . TeslaBulb1 TeslaBulb1 TeslaBulb1 TeslaTower1"], goals: ["Bulb 2", "Red 10"]);
        for (int i = 0; i < 4; i++)
        {
            level[0, 0].DamageCell(updateGoal: true);
            level[0, 5].DamageCell(updateGoal: true);
        }
        level.Player.Wait(5);
        Assert.Equal(2, level.Achieved(LevelGoalType.Bulb));
        // Four hits on each tower would be enough for all three bulbs, but after two the goal is
        // met and the third must stay.
        Assert.Equal(1, level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.TeslaBulb));
        Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.InTransitionState);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_bulb_lights_up_though_the_tower_that_shot_at_it_is_gone()
    {
        using var level = new PlayedLevel(["TeslaTower1 . TeslaBulb1 TeslaBulb0"]);
        level.Player.Wait(2);
        // A bulb of cost 0 has been shot at before the board was built, and is collected without
        // any new hit.
        Assert.True(level[0, 3].IsAvailable);
        level[0, 0].DamageCell(updateGoal: true);
        level[0, 0].StateReAssign(CellState.Open);
        level.Player.Wait(2);
        Assert.True(level[0, 2].IsAvailable);
        Assert.Equal(2, level.Achieved(LevelGoalType.Bulb));
        Assert.Empty(level.Player.Errors);
    }
}
