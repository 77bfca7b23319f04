/*
 * Checks cells that wait off the board until enough tiles have been cleared, and the stack that
 * holds them. The number of a waiting cell is the count of tiles at which it is due, and the part
 * after the colon is the stack it brings along. It becomes Open when it sets off but can be used
 * after it has landed. When no cell is left to bring, the stack turns Dead, also after a restart.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class WaitingCellTests
{
    [Fact]
    public void The_likeliest_cell_comes_and_the_others_take_over_the_numbers_that_are_left()
    {
        using var level = new PlayedLevel(["WaitingCellStack . 000000000000", "WaitingCell10:1 WaitingCell20:2 WaitingCell30/9999:3"]);
        level.Player.Wait(5);
        Assert.Equal((12, CellState.Open, 1), (level.Board.LevelGoalTracker.TotalHexMerged, level[0, 2].State, level[0, 2].Blocks.Count));
        // Twelve tiles are past 10 but short of 20, so one cell comes. It is the one weighted
        // 9999, in column 2, and it uses up the 10. The others take 20 and 30 in order, and the
        // stack shows the next number, 20.
        Assert.Equal((20, 30, 20), (level[0, 0].Cost, level[0, 1].Cost, level[1, 0].Cost));
        Assert.True(level[0, 2].IsPlaceAbleState);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Nobody_can_use_a_cell_that_still_flies_and_the_stack_is_gone_with_the_last()
    {
        using var level = new PlayedLevel(["WaitingCellStack . 0000000000", "WaitingCell5 WaitingCell10 ."]);
        level.Player.WaitUntil(() => level[0, 0].State == CellState.Open);
        // Ten tiles make both cells due. They are Open already, but a stack put there now would
        // stand on a cell in flight.
        Assert.Equal((CellState.Open, false, false), (level[0, 1].State, level[0, 0].IsAvailable, level[0, 1].IsAvailable));
        level.Player.Wait(3);
        Assert.Equal((CellState.Dead, true, true), (level[1, 0].State, level[0, 0].IsAvailable, level[0, 1].IsAvailable));
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Equal(CellState.Dead, level[1, 0].State);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Many_that_are_due_together_all_arrive()
    {
        using var level = new PlayedLevel([
            "WaitingCellStack . 0000000000",
            "WaitingCell5 WaitingCell5 WaitingCell5",
            "WaitingCell5 WaitingCell5 WaitingCell5",
        ]);
        level.Player.WaitUntil(() => level[2, 0].State == CellState.Dead);
        // A cell grows to full size as it arrives. When the stack leaves, none may still be small.
        Assert.DoesNotContain(level.Board.GridSystem.Cells.Values, cell => cell.State == CellState.Open && cell.Scale.X < 1);
        level.Player.Wait(2);
        // The six cells that came and the two free ones beside the stack make eight; the stack's
        // own cell is Dead.
        Assert.Equal(8, level.Board.GridSystem.Cells.Values.Count(cell => cell.IsAvailable));
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Of_two_stacks_both_leave_when_all_cells_are_there()
    {
        using var level = new PlayedLevel(["WaitingCellStack . 0000000000 . WaitingCellStack", "WaitingCell5 WaitingCell10"]);
        level.Player.Wait(6);
        Assert.True(level[0, 0].IsAvailable && level[0, 1].IsAvailable);
        Assert.Equal((CellState.Dead, CellState.Dead), (level[1, 0].State, level[1, 4].State));
        // The ?? yields null just when both sides are null, so this covers the models of both
        // stacks.
        Assert.Null(level[1, 0].Find<MechanicHex>() ?? level[1, 4].Find<MechanicHex>());
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void A_stack_whose_last_cell_flew_when_the_game_was_left_does_not_come_back()
    {
        using var level = new PlayedLevel(["WaitingCellStack . 0000000000", "WaitingCell5:1 . ."]);
        level.Player.WaitUntil(() => level[0, 0].State == CellState.Open);
        level.Player.Restart();
        // Read right after the restart: the flying cell is there with the tile it brought, and the
        // stack is gone without a wait.
        Assert.Equal((CellState.Dead, 1), (level[1, 0].State, level[0, 0].Blocks.Count));
        level.Player.Wait(1);
        Assert.Equal((0, 0), (level[1, 0].FindAll<MechanicHex>().Count(), level.Player.Errors.Count));
    }

    [Fact]
    public void A_cell_that_comes_to_light_behind_a_curtain_is_brought_too()
    {
        // One cell of number 5 lies open and another is hidden by the curtain. The ten tiles are
        // enough for both, and the second Open in the result shows that the hidden one was not
        // forgotten.
        using var level = new PlayedLevel(["WaitingCellStack Curtain5#0>WaitingCell5 WaitingCell5 0000000000 ."]);
        level[0, 3].DamageCell(updateGoal: true);
        level.Player.Wait(8);
        Assert.Equal("Dead Open Open Open Open", string.Join(' ', level.Board.GridSystem.Cells.Values.Select(cell => cell.State)));
        Assert.Empty(level.Player.Errors);
    }
}
