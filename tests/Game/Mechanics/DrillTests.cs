/*
 * Checks a drill that needs two hits: the first starts it and the second sends it at a
 * neighbouring cell. If that cell is free afterwards the drill moves there and its cost returns to
 * 2; otherwise it stays, also with cost 2. Hits that arrive during the attack wait until it is
 * over. Boards written with Drill1 begin already started, so a single hit is enough.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class DrillTests
{
    [Fact]
    public void The_first_hit_starts_it_and_the_second_sends_it_through_a_stack()
    {
        using var level = new PlayedLevel([". 000 .", "Drill2 Wood1 ."]);
        var drill = level[0, 0].Find<MechanicHex>()!;
        var place = drill.Position;
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(1.5f);
        Assert.Equal((CellState.Drill, 1, 0), (level[0, 0].State, level[0, 0].Cost, level.Achieved(LevelGoalType.Wood)));
        level[0, 0].DamageCell(updateGoal: true);
        Assert.False(level[0, 0].CanUsePowerUpOfType(PowerUpType.Hammer));
        // What is in the way goes before stacks.
        level.Player.Wait(4);
        Assert.Equal((CellState.Drill, 2), (level[0, 1].State, level[0, 1].Cost));
        // The same drawing has moved along to the new cell, and its Position there equals the one
        // it had in the old cell.
        Assert.Equal((1, drill, place), (level.Achieved(LevelGoalType.Wood), level[0, 1].Find<MechanicHex>(), drill.Position));
        Assert.True(level[0, 0].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void It_takes_hits_that_come_while_it_works_along_to_its_next_cell()
    {
        using var level = new PlayedLevel(["Drill2 000 -"]);
        for (int i = 0; i < 3; i++)
            level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(6);
        // Two hits send the drill through the stack and the third is kept for the new cell, where
        // it takes the cost from 2 to 1. The three tiles count as merged once.
        Assert.Equal((CellState.Drill, 1, 3), (level[0, 1].State, level[0, 1].Cost, level.Board.LevelGoalTracker.TotalHexMerged));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("Drill1 Wood2", "Drill Wood")]
    [InlineData("Drill1 RV", "Drill RV")]
    [InlineData("Drill1 8", "Drill Open")]
    [InlineData("Drill1 . 000", "Open Drill Open")]
    [InlineData("Drill1 .", "Open Drill")]
    [InlineData("Drill1 SoilBomb1", "Open Drill")]
    [InlineData("Drill1 Jelly1", "Open Drill")]
    public void It_drives_onto_what_becomes_free_and_else_stays(string board, string after)
    {
        using var level = new PlayedLevel([board]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(4);
        // Lists the states in the order of the cells, so it also tells where the drill is.
        Assert.Equal(after, string.Join(' ', level.Board.GridSystem.Cells.Values.Select(cell => cell.State)));
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.False(cell.InTransitionState));
        Assert.Equal(2, level.Board.GridSystem.Cells.Values.Single(cell => cell.State == CellState.Drill).Cost);
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(1.2f)]
    public void An_attack_that_was_interrupted_goes_on_when_the_board_comes_back(float seconds)
    {
        using var level = new PlayedLevel(["Drill1 000 Wood1"]);
        // The drill is already started, so this hit begins the attack; the restart comes 0.3 or
        // 1.2 s into it.
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(seconds);
        level.Player.Restart();
        // A hit meanwhile waits for its turn.
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(5);
        // The attack ends on the stack's cell with cost 2, and the waiting hit then makes it 1.
        Assert.Equal((CellState.Open, CellState.Drill, 1), (level[0, 0].State, level[0, 1].State, level[0, 1].Cost));
        // Three and not six: the resumed attack must not count the same tiles again.
        Assert.Equal(3, level.Board.LevelGoalTracker.TotalHexMerged);
        Assert.Empty(level.Player.Errors);
    }
}
