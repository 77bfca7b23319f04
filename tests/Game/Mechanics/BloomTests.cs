/*
 * Checks the two stages of a bloom: a clear beside it or a hit opens it in a colour, then a clear
 * in that colour or another hit picks it and counts for the goal.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class BloomTests
{
    /// <summary>
    /// The stacks are cleared from left to right. In "0 2 0" the first 0 opens it, the 2 does not
    /// match and the last 0 picks it. Bloom1#3 is open from the start, so a 0 does nothing to it.
    /// </summary>
    [Theory]
    [InlineData("Bloom2", "2 . .", "Bloom Blue 0")]
    [InlineData("Bloom2", "2 0 .", "Bloom Blue 0")]
    [InlineData("Bloom2", "2 . 2", "Open None 1")]
    [InlineData("Bloom2", "0 2 0", "Open None 1")]
    [InlineData("Bloom1#3", "0 . .", "Bloom Yellow 0")]
    [InlineData("Bloom1#3", "3 . 3", "Open None 1")]
    public void What_is_cleared_beside_it_at_the_same_time_opens_or_picks_it(string bloom, string stacks, string expected)
    {
        using var level = new PlayedLevel([stacks, $". {bloom} ."]);
        for (int col = 0; col < 3; col++)
            level[1, col].Merge(() => { }, updateNeighbours: true);
        level.Player.Wait(3);
        Assert.Equal(expected, $"{level[0, 1].State} {level[0, 1].RequiredType} {level.Achieved(LevelGoalType.Bloom)}");
        Assert.Equal(expected.StartsWith("Open"), level[0, 1].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_hit_opens_it_in_any_colour_which_it_keeps_and_the_next_one_picks_it()
    {
        using var level = new PlayedLevel([". Bloom2 ."]);
        level[0, 1].DamageCell(updateGoal: true);
        var color = level[0, 1].RequiredType;
        Assert.NotEqual(HexType.None, color);
        // The colour was chosen by the hit and is not in the level's text, so it has to come back
        // from the kept board.
        level.Player.Restart();
        Assert.Equal((color, 0), (level[0, 1].RequiredType, level.Achieved(LevelGoalType.Bloom)));
        level[0, 1].DamageCell(updateGoal: true);
        Assert.Equal(1, level.Achieved(LevelGoalType.Bloom));
    }
}
