/*
 * Checks which soil bombs explode together. Bombs that touch and share a group go off as one when
 * any of them runs out, while the rest of the group is locked until that is over. The last test
 * looks at the cells that bombs ask for help.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class SoilBombTests
{
    [Fact]
    public void Bombs_that_are_joined_go_off_together_and_others_of_their_group_only_wait()
    {
        // Columns 0 to 2 of the far row are joined. Column 4 has the same group but lies behind a
        // gap, and the bomb in the near row is of another group.
        using var level = new PlayedLevel(["SoilBomb2 SoilBomb5 SoilBomb5 . SoilBomb5", "SoilBomb5{'Id':3} . . . ."]);
        level[1, 0].DamageCell(updateGoal: true);
        Assert.Equal((1, 0), (level[1, 0].Cost, level.Achieved(LevelGoalType.SoilBomb)));
        level[1, 0].DamageCell(updateGoal: true);
        Assert.True(level[1, 4].IsTemporaryLocked);
        level.Player.Wait(0.5f);
        Assert.Equal(3, level.Achieved(LevelGoalType.SoilBomb));
        Assert.True(level[1, 0].IsAvailable && level[1, 1].IsAvailable && level[1, 2].IsAvailable);
        // Neither the bomb behind the gap nor the one with its own Id has lost any of its 5.
        Assert.Equal((5, 5), (level[1, 4].Cost, level[0, 0].Cost));
        level.Player.Wait(2);
        Assert.False(level[1, 4].IsTemporaryLocked);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_group_that_was_going_off_when_the_game_was_left_counts_once()
    {
        using var level = new PlayedLevel(["SoilBomb1 SoilBomb5 SoilBomb5 SoilBomb5"]);
        level[0, 0].DamageCell(updateGoal: true);
        // After 0.15 seconds the explosion is under way. All four bombs must still count, and each
        // just once.
        level.Player.Wait(0.15f);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal((4, ". . . ."), (level.Achieved(LevelGoalType.SoilBomb), level.Stacks));
        Assert.All(level.Board.GridSystem.Cells.Values, cell => Assert.True(cell.IsAvailable));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void What_lies_between_bombs_of_a_group_helps_one_of_them()
    {
        using var level = new PlayedLevel([". . .", "SoilBomb2 . SoilBomb2"]);
        var served = level.Board.GridSystem.Cells.Values.SelectMany(cell => cell.SelectiveNeighborsRequired ?? []).ToList();
        // No cell may be listed twice, or two bombs would lay claim to the same one. The cell
        // between the bombs must be in the list.
        Assert.Equal(served.Distinct(), served);
        Assert.Contains((0, 1), served);
    }
}
