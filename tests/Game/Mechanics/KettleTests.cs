/*
 * Checks the clouds that kettles blow: where they land, how they hide a stack and when they count.
 * A hit on a kettle sends a cloud off, and the cell it reaches turns to `Steam`; a hit on that
 * cell collects the cloud and uncovers the stack. A cloud without a place counts at once, and the
 * goal limits how many are blown.
 */
using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class KettleTests
{
    /// <summary>
    /// Types are colour flags, while stack text uses digits: 2 is written 1, 1 is written 0 and 4
    /// is written 2, so this stack reads 10021.
    /// </summary>
    const string Five = "{'Types':[2,1,1,4,2]}";

    [Fact]
    public void A_cloud_swallows_a_stack_and_gives_it_back_when_it_is_collected()
    {
        using var level = new PlayedLevel(["Kettle . 222222222", "- . 0113"], tray: ["2", "1", "0"]);
        level.Put(0, 1, 1);
        level.Player.WaitUntil(() => level[0, 2].State == CellState.Steam);
        // A swallowed stack is missing from `Stacks`. The `-` adds no entry, so six places in the
        // text give five.
        Assert.Equal((0, ". . . . ."), (level.Achieved(LevelGoalType.Cloud), level.Stacks));
        level[0, 2].DamageCell(updateGoal: true);
        Assert.Equal(1, level.Achieved(LevelGoalType.Cloud));
        level.Player.Wait(2);
        Assert.Equal("0113", DrawnLevel.Text(level[0, 2].GetHexTypes));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void All_kettles_together_blow_as_many_clouds_as_are_needed()
    {
        using var level = new PlayedLevel(["Kettle . . . Kettle", ". . Steam1 . ."], goals: ["Cloud 4", "Red 10"]);
        for (int i = 0; i < 3; i++)
        {
            level[1, 0].DamageCell(updateGoal: true);
            level[1, 4].DamageCell(updateGoal: true);
        }
        level.Player.Wait(6);
        // One cloud was there from the start and the goal is 4, so six hits may add only three.
        Assert.Equal(4, level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.Steam));
        Assert.False(level[1, 0].CanUsePowerUpOfType(PowerUpType.Default));
        level[0, 2].DamageCell(updateGoal: true);
        level[1, 0].DamageCell(updateGoal: true);
        level.Player.Wait(6);
        // One cloud is collected and three lie on the board, which covers the goal of 4; the new
        // hit on the kettle must add none.
        Assert.Equal(3, level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.Steam));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Where_a_cloud_will_land_nothing_else_goes_however_long_it_has_to_wait()
    {
        using var level = new PlayedLevel(
            [.. Enumerable.Repeat("0112 0112 0112 0112 0112", 4), "Kettle 0112 0112 0112 Kettle"],
            goals: ["Cloud 40"]
        );
        for (int i = 0; i < 11; i++)
            level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(4.5f);
        for (int i = 0; i < 11; i++)
            level[0, 4].DamageCell(updateGoal: true);
        level.Player.Wait(12);
        // Eleven hits on either kettle make 22 clouds for the 23 stacks. A cloud that lands where
        // another already lies would be missing from this sum.
        Assert.Equal(
            22,
            level.Achieved(LevelGoalType.Cloud) + level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.Steam)
        );
    }

    [Fact]
    public void Where_no_cloud_can_land_it_counts_at_once()
    {
        // The cloud takes neither the wood nor the one free cell, which has to stay free.
        using var level = new PlayedLevel(["Kettle . Wood2:1"]);
        level[0, 0].DamageCell(updateGoal: true);
        Assert.Equal(1, level.Achieved(LevelGoalType.Cloud));
        level.Player.Wait(4);
        Assert.True(level[0, 1].IsAvailable);
    }

    [Fact]
    public void A_cloud_that_flew_when_the_game_was_left_has_landed_when_it_comes_back()
    {
        using var level = new PlayedLevel(["Kettle . 0112"]);
        level[0, 0].DamageCell(updateGoal: true);
        level.Player.Wait(1);
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal(CellState.Steam, level[0, 2].State);
        level[0, 2].DamageCell(updateGoal: true);
        // A cloud that was just collected is not collected again.
        level.Player.Restart();
        level.Player.Wait(2);
        Assert.Equal((1, ". . 0112"), (level.Achieved(LevelGoalType.Cloud), level.Stacks));
        Assert.Empty(level.Player.Errors);
    }

    [Theory]
    [InlineData("Steam0", 1, "10021")]
    [InlineData("Steam1", 0, ".")]
    public void A_cloud_that_costs_nothing_is_collected_from_the_start(string cloud, int earned, string stack)
    {
        using var level = new PlayedLevel([$"{cloud}{Five} . ."]);
        level.Player.Wait(2);
        Assert.Equal((earned, stack), (level.Achieved(LevelGoalType.Cloud), DrawnLevel.Text(level[0, 0].GetHexTypes)));
    }
}
