/*
 * Checks that a popcorn machine bursts once into three cups, and that the cups without a place
 * count at once. One hit on the stack of eight beside the machine is enough to make it burst. The
 * second test closes the game during the burst and compares the cups by the angle of their models.
 */
using TessaSort.Board;
using TessaSort.Engine.Drawing;
using TessaSort.Mechanics;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class PopcornTests
{
    [Theory]
    [InlineData("PopcornMaker7 00000000 . . .", 3, 0)]
    [InlineData("PopcornMaker7 00000000 .", 1, 2)]
    [InlineData("PopcornMaker7 00000000 Wood1", 0, 3)]
    public void It_bursts_into_three_cups_and_those_without_a_place_count_at_once(string board, int cups, int counted)
    {
        // The goal of 20 is far above the three cups, so it cannot fill up and hide a wrong count.
        using var level = new PlayedLevel([board], goals: ["Popcorn 20"]);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(4);
        Cell[] standing = [.. level.Board.GridSystem.Cells.Values.Where(cell => cell.State == CellState.Popcorn)];
        // Standing and counted cups add up to three in each case, such as 1 + 2 where one place is
        // left.
        Assert.Equal((cups, counted, CellState.Open), (standing.Length, level.Achieved(LevelGoalType.Popcorn), level[0, 0].State));
        foreach (var cup in standing)
            cup.DamageCell(updateGoal: true);
        Assert.Equal(3, level.Achieved(LevelGoalType.Popcorn));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_machine_that_bursts_while_the_game_is_closed_has_burst_once()
    {
        using var level = new PlayedLevel(["PopcornMaker7 00000000 . . ."], goals: ["Popcorn 20"]);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(0.3f);
        level.Player.Restart();
        level.Player.Wait(3);
        string[] cups = Cups();
        Assert.Equal(3, cups.Length);
        // After a restart the cups stand as they stood before.
        level.Player.Restart();
        // Read straight after the restart, with no wait: the angles have to come from the stored
        // board and not from new chance.
        Assert.Equal(cups, Cups());
        Assert.Equal(3, cups.Distinct().Count());
        Assert.Empty(level.Player.Errors);

        string[] Cups() =>
            [
                .. level
                    .Board.GridSystem.Cells.Values.Where(cell => cell.State == CellState.Popcorn)
                    .Select(cell => $"{cell.Find<PopcornHex>()!.Find<Model>()!.Angles.Y:0}"),
            ];
    }
}
