/*
 * Checks that a clam yields its pearl when tiles of the pearl's colour are cleared beside it or
 * when it is hit directly, and that a met goal stops further pearls.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class ClamTests
{
    [Theory]
    [InlineData("Pearl/2", 1)]
    [InlineData("Pearl/3", 0)]
    public void A_clear_in_the_colour_of_its_pearl_earns_that(string clam, int earned)
    {
        using var level = new PlayedLevel([$"{clam} . 222222222"], tray: ["2", "1", "0"]);
        // The tray's 2 joins the nine 2s to make ten, in the cell next to the clam. Only the clam
        // holding colour 2 answers.
        level.Put(0, 0, 1);
        level.Player.Wait(5);
        Assert.Equal(earned, level.Achieved(LevelGoalType.Pearl));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Hits_that_come_quickly_count_at_once_and_the_next_pearl_comes_back_with_the_board()
    {
        using var level = new PlayedLevel([". Pearl/2 ."]);
        level[0, 1].DamageCell(updateGoal: true);
        level[0, 1].DamageCell(updateGoal: true);
        Assert.Equal(2, level.Achieved(LevelGoalType.Pearl));
        level.Player.WaitUntil(() => !level[0, 1].InTransitionState);
        // ParamOne holds the colour of the new pearl. It is read only after the transition, when
        // the change has settled, and must be the same after the restart.
        int pearl = level[0, 1].ParamOne;
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal((2, pearl), (level.Achieved(LevelGoalType.Pearl), level[0, 1].ParamOne));
    }

    [Fact]
    public void When_nobody_needs_more_pearls_every_clam_stays_shut()
    {
        using var level = new PlayedLevel(["Pearl/2 . Pearl/1"], goals: ["Pearl 1", "Red 10"]);
        // Two hits on one clam and one on the other would earn three pearls, but the goal of 1 is
        // met by the first.
        foreach (int col in new[] { 0, 0, 2 })
            level[0, col].DamageCell(updateGoal: true);
        level.Player.Wait(5);
        Assert.Equal(1, level.Achieved(LevelGoalType.Pearl));
        Assert.Empty(level.Player.Errors);
    }
}
