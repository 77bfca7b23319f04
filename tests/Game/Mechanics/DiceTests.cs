/*
 * Checks dice that add a random face to the goal for a clear or a hit. The pips count at once
 * while the toss is shown later, and the cell keeps its open business as JSON in AdditionalParam.
 * The tests compare the goal with that record across restarts, and check that a met goal ends the
 * tossing and removes the dice.
 */
using System.Text.Json;
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class DiceTests
{
    [Fact]
    public void Every_clear_tosses_it_once_and_counts_though_the_player_leaves_before_he_has_seen_it()
    {
        using var level = new PlayedLevel(["Dice . 1"]);
        int pips = 0;
        for (int i = 0; i < 3; i++)
        {
            level[0, 0].NeighbourCellMerged(level[0, 1], HexType.Red, 10);
            // Has to be read after each toss, because the next one overwrites the face.
            pips += Face(level[0, 0]);
            Assert.Equal(pips, level.Achieved(LevelGoalType.Dice));
        }
        level.Player.Wait(4.5f);
        // Three tosses are shown one after the other: still busy after 4.5 s, done a second later.
        Assert.True(level[0, 0].InTransitionState);
        level.Player.Wait(1);
        Assert.False(level[0, 0].InTransitionState);
        level[0, 0].DamageCell(updateGoal: true);
        (pips, int face) = (pips + Face(level[0, 0]), Face(level[0, 0]));
        level.Player.Restart();
        Assert.Equal((pips, face), (level.Achieved(LevelGoalType.Dice), Face(level[0, 0])));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("{'PendingHits':2,'LastDiceValue':4,'PendingDiceValue':4}", 6, 16)]
    [InlineData("{'PendingHits':2000000000}", 40, 45)]
    [InlineData("{'PendingHits':-3,'LastDiceValue':17,'PendingDiceValue':-8}", 0, 0)]
    public void Tosses_that_were_still_to_come_are_made_up_for(string record, int least, int most)
    {
        using var level = new PlayedLevel([$"Dice{record} . 1"], goals: ["Dice 40", "Red 10"]);
        Assert.InRange(level.Achieved(LevelGoalType.Dice), least, most);
        Assert.Equal((0, 0), (Number(level[0, 0], "PendingHits"), Number(level[0, 0], "PendingDiceValue")));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void The_toss_that_meets_the_goal_is_the_last_one_and_all_dice_leave()
    {
        using var level = new PlayedLevel(["Dice . Dice"], goals: ["Dice 1", "Red 10"]);
        for (int i = 0; i < 3; i++)
            level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(4);
        int earned = level.Achieved(LevelGoalType.Dice);
        // Any face meets a goal of 1, so of three hits only the first toss may count.
        Assert.Equal(Face(level[0, 0]), earned);
        level[0, 2].DamageCell(updateGoal: true);
        level.Player.Restart();
        level.Player.Wait(2);
        Assert.Equal(earned, level.Achieved(LevelGoalType.Dice));
        Assert.Null(level[0, 0].Find<MechanicHex>() ?? level[0, 2].Find<MechanicHex>());
        // The die has left, yet its cell is neither free for stacks nor busy.
        Assert.False(level[0, 0].IsAvailable || level[0, 0].InTransitionState);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Pips_that_meet_the_goal_before_the_level_has_begun_send_all_dice_away()
    {
        // The 6 pips in the record exceed the goal of 5 before anything is played, so the die
        // beside it has to go as well.
        using var level = new PlayedLevel(["Dice{'PendingDiceValue':6} . Dice"], goals: ["Dice 5", "Red 10"]);
        level.Player.Wait(2);
        Assert.Null(level[0, 0].Find<MechanicHex>() ?? level[0, 2].Find<MechanicHex>());
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData(0.02f)]
    [InlineData(0.6f)]
    [InlineData(1.8f)]
    public void Who_leaves_while_the_last_toss_is_in_the_air_has_won_when_he_comes_back(float seconds)
    {
        using var level = new PlayedLevel(["Dice . 1"], goals: ["Dice 1"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(seconds);
        level.Player.Restart();
        // Dice are the only goal, so the toss kept from before the restart must win the level by
        // itself.
        level.Player.WaitUntil(() => level.Heard.Exists(word => word.StartsWith("won")), 15);
        Assert.Empty(level.Player.Errors);
    }

    static int Face(Cell cell) => Number(cell, "LastDiceValue");

    /// <summary>
    /// A property missing from the record reads as 0, so a check for 0 does not show that it was
    /// written. Text that is not JSON throws.
    /// </summary>
    static int Number(Cell cell, string name) =>
        JsonDocument.Parse(cell.AdditionalParam).RootElement.TryGetProperty(name, out var value) ? value.GetInt32() : 0;
}
