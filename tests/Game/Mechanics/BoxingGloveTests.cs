/*
 * Plays small boards through PlayedLevel to check how a glove cell turns hits into punches on
 * cells nearby. A test hits the glove, lets game time pass and reads the costs of the glove and
 * its targets. The wait is needed because a punch lands later than the hit that earned it.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class BoxingGloveTests
{
    [Theory]
    [InlineData(60)]
    [InlineData(15)]
    public void Every_second_clear_beside_it_is_a_punch(int framesPerSecond)
    {
        using var level = new PlayedLevel(["BoxingGlove2 . Ice9:01"]);
        // The wait below shrinks by the factor the clock gains, so both rates cover 6 s of game
        // time: at 15 the scale is 4 and the wait 1.5 s.
        level.Player.World.Clock.Scale = 60f / framesPerSecond;
        var glove = level[0, 0];
        for (int i = 0; i < 5; i++)
            glove.NeighbourCellMerged(level[0, 1], HexType.Red, 10);
        Assert.False(glove.CanUsePowerUpOfType(PowerUpType.Hammer));
        level.Player.Wait(6 * framesPerSecond / 60f);
        // Five clears at two a punch take the ice from 9 to 7; the odd clear keeps the glove
        // active until the hit below completes a third punch.
        Assert.Equal((7, true), (level[0, 2].Cost, glove.IsCellStateActivate));
        glove.DamageCell(updateGoal: true);
        level.Player.Wait(3);
        Assert.Equal((6, false, false), (level[0, 2].Cost, glove.IsCellStateActivate, glove.InTransitionState));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void It_reaches_two_steps_far_also_over_a_gap_and_prefers_what_needs_least()
    {
        using var level = new PlayedLevel(["BoxingGlove1 - Ice2:0 Ice1:0", "Ice3:0 . . ."]);
        level[1, 0].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        // Rows count up from the last string, so the glove is [1, 0]. Ice2 beyond the gap wins
        // over the adjacent Ice3, while Ice1 is three steps off.
        Assert.Equal((3, 1, 1), (level[0, 0].Cost, level[1, 2].Cost, level[1, 3].Cost));
        // A clear two steps away leaves it alone.
        level[0, 2].GenerateNewBlocks(10, HexType.Blue, isShown: true);
        level[0, 2].Merge(() => { }, updateNeighbours: true);
        Assert.Equal(2, level[1, 0].Cost);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.85f)]
    [InlineData(1.2f)]
    [InlineData(2)]
    public void Punches_that_it_owed_when_the_game_was_left_come_later_and_only_once(float seconds)
    {
        using var level = new PlayedLevel(["BoxingGlove1 . Ice9:01"]);
        for (int i = 0; i < 3; i++)
            level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(seconds);
        level.Player.Restart();
        level.Player.Wait(5);
        // The first hit uses up cost 1 and the next two the renewed cost 2, which makes two
        // punches: 9 to 7.
        Assert.Equal((7, 2), (level[0, 2].Cost, level[0, 0].Cost));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Where_nothing_can_be_hit_its_punch_is_lost()
    {
        using var level = new PlayedLevel(["8 BoxingGlove1{'PendingHits':-3} Cost9 Cost9:0 0"]);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        Assert.Equal("8 . . 0 0", level.Stacks);
        Assert.Equal((2, false, """{"PendingHits":0}"""), (level[0, 1].Cost, level[0, 1].InTransitionState, level[0, 1].AdditionalParam));
    }
}
