/*
 * Checks which nuts a clear or a hit takes off a bolt, how they count and when new ones stop
 * coming. A bolt keeps its nuts as colour flags in `AdditionalParam`, from the first to come off
 * to the last, and `RequiredType` joins the flags of those still on it. The tests read both to see
 * what is left after a wait or a restart.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class GeneratorNutsTests
{
    // The red nut comes off first, then the blue and the green one.
    const string Bolt = "GeneratorNuts/3{'HexTypes':[1,4,2]}";

    [Theory]
    [InlineData('0', 1)]
    [InlineData('2', 2)]
    [InlineData('1', 3)]
    [InlineData('3', 0)]
    public void A_clear_takes_the_nut_in_its_colour_and_all_above(char color, int earned)
    {
        using var level = new PlayedLevel([$"{Bolt} . {new string(color, 9)}"], tray: [$"{color}", "4", "5"]);
        level.Put(0, 0, 1);
        level.Player.Wait(7);
        // In stacks 0 is red, 1 green and 2 blue. Blue is second on the bolt, so a clear of 2
        // takes red and blue and earns 2; green is last and earns 3.
        Assert.Equal(earned, level.Achieved(LevelGoalType.GeneratorNuts));
        Assert.Equal(HexType.Red | HexType.Green | HexType.Blue, level[0, 0].RequiredType);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void More_hits_at_once_than_it_has_nuts_fill_the_goal()
    {
        // The gem goal cannot be met on this board, so filling the nut goal does not complete all
        // goals.
        using var level = new PlayedLevel(["GeneratorNuts/4 . ."], goals: ["GeneratorNuts 5", "Gem 1"]);
        for (int i = 0; i < 5; i++)
            level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(12);
        Assert.Equal((5, false), (level.Achieved(LevelGoalType.GeneratorNuts), level[0, 0].InTransitionState));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Clears_of_one_frame_take_each_nut_once_and_the_same_nuts_come_back_with_the_board()
    {
        using var level = new PlayedLevel([$"{Bolt} . ."]);
        // The first red takes the top nut, the second finds no red one left, and blue takes the
        // next: two nuts for three clears.
        foreach (var type in new[] { HexType.Red, HexType.Red, HexType.Blue })
            level[0, 0].NeighbourCellMerged(level[0, 1], type, 10);
        Assert.Equal(2, level.Achieved(LevelGoalType.GeneratorNuts));
        string nuts = level[0, 0].AdditionalParam;
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal((2, nuts), (level.Achieved(LevelGoalType.GeneratorNuts), level[0, 0].AdditionalParam));
    }

    [Fact]
    public void When_nobody_needs_more_nuts_every_bolt_is_bare()
    {
        using var level = new PlayedLevel([$"{Bolt} . {Bolt}"], goals: ["GeneratorNuts 2", "Red 10"]);
        // Green is the last of three nuts, but the goal needs only two, so it stops at 2 and the
        // second bolt loses its nuts too.
        level[0, 0].NeighbourCellMerged(level[0, 1], HexType.Green, 10);
        level[0, 2].DamageCell(updateGoal: true);
        level.Player.Wait(5);
        Assert.Equal(2, level.Achieved(LevelGoalType.GeneratorNuts));
        Assert.Equal((HexType.None, HexType.None), (level[0, 0].RequiredType, level[0, 2].RequiredType));
        Assert.Equal("""{"HexTypes":[]}""", level[0, 2].AdditionalParam);
        Assert.Empty(level.Player.Errors);
    }
}
