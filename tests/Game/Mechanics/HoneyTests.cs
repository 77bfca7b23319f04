/*
 * Follows honey from the pot to the cells it lands on, and checks how it holds a stack there until
 * a clear beside it sets the stack free. Hits only call for drops, which leave the pot later, so
 * the tests wait or restart before they look at the cells. `States` lists the cells in board
 * order, beginning with the first string.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class HoneyTests
{
    [Fact]
    public void Quick_hits_empty_the_pot_and_its_honey_lands_on_free_stacks_first()
    {
        using var level = new PlayedLevel(["0 Honey3 8", ". Wood1:2 1"]);
        // One hit more than the pot has honey: the fourth must add neither a drop nor a second
        // count.
        for (int i = 0; i < 4; i++)
            level[1, 1].DamageCell(updateGoal: true);
        Assert.Equal(1, level.Achieved(LevelGoalType.Honey));
        Assert.True(level[1, 1].InTransitionState);
        Assert.False(level[1, 1].IsAvailable);
        level.Player.Wait(4);
        // Two lie on stacks, and the third had to take an empty cell.
        Assert.Equal("HoneyTrap Open Open HoneyTrap Wood HoneyTrap", States(level));
        Assert.True(level[1, 1].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Drops_that_were_called_for_still_come_when_the_board_comes_back()
    {
        using var level = new PlayedLevel(["0 Honey2 1"]);
        level[0, 1].DamageCell(updateGoal: true);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Restart();
        level.Player.Wait(1);
        // The first has left.
        level.Player.Restart();
        level.Player.Wait(3);
        Assert.Equal("HoneyTrap Open HoneyTrap", States(level));
        Assert.Equal(1, level.Achieved(LevelGoalType.Honey));
    }

    [Fact]
    public void Honey_that_finds_no_cell_counts_at_once()
    {
        // Neither the wood nor the 8 takes honey, so the only drop has nowhere to land.
        using var level = new PlayedLevel(["Wood1 Honey1 8"], goals: ["HoneyTrap 2"]);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        Assert.Equal(1, level.Achieved(LevelGoalType.HoneyTrap));
    }

    [Fact]
    public void Honey_holds_a_stack_until_something_is_cleared_beside_it()
    {
        using var level = new PlayedLevel(["222222222 .", ". HoneyTrap1:11 ."], tray: ["1", "1", "2"]);
        var honey = level[0, 1].Find<MechanicHex>()!;
        float height = honey.Position.Y;
        // It is pulled again before it has come to rest.
        level.Put(0, 0, 2);
        level.Put(1, 0, 0);
        Assert.NotEqual(height, honey.Position.Y);
        level.Player.Wait(2);
        Assert.Equal(height, honey.Position.Y, 0.001f);
        Assert.Equal("222222222 . 1 11 1", level.Stacks);
        // The 2 completes the nine beside it. That clear removes the honey, and the freed 11 can
        // merge with a 1 at its side.
        level.Put(2, 1, 1);
        level.Player.Wait(4);
        Assert.Equal(1, level.Achieved(LevelGoalType.HoneyTrap));
        Assert.Contains("111", level.Stacks);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Honey_falls_down_when_a_hit_takes_the_stack_below_it()
    {
        using var level = new PlayedLevel(["HoneyTrap1:0011 HoneyTrap1"]);
        level[0, 0].PowerupRemove(updateGoal: true);
        level.Player.Wait(1);
        // The honey beside it has no stack below, so its position shows where honey rests on a
        // bare cell.
        Assert.Equal(level[0, 1].Find<MechanicHex>()!.Position, level[0, 0].Find<MechanicHex>()!.Position);
    }

    static string States(PlayedLevel level) => string.Join(' ', level.Board.GridSystem.Cells.Values.Select(cell => cell.State));
}
