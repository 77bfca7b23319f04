/*
 * Plays a row of five cells in which the stack at column 4 is damaged, so that its pieces count
 * towards the waiting cells. The totals are cumulative: twelve pieces reach 10 and leave 20 as the
 * next cost.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class WaitingCellsTests
{
    [Theory]
    [InlineData("000000000000", 1, 20, CellState.WaitingCellStack)]
    [InlineData("0000000000000000000000", 2, 30, CellState.WaitingCellStack)]
    [InlineData("0000000000000000000000000000000", 3, 0, CellState.Dead)]
    public void Cells_come_as_their_totals_are_reached_and_the_last_leaves_nothing_behind(string stack, int come, int next, CellState left)
    {
        using var level = new PlayedLevel([$"WaitingCellStack WaitingCell10 WaitingCell20 WaitingCell30 {stack}"]);
        level[0, 4].DamageCell(updateGoal: true);
        level.Player.Wait(4);
        Assert.Equal(3 - come, level.Board.GridSystem.Cells.Values.Count(cell => cell.State == CellState.WaitingCell));
        // Empty are the damaged stack's own cell and one for each that came. A dead cell is not
        // among them: 1 + 3 makes four of five.
        Assert.Equal((next, left, 1 + come), (level[0, 0].Cost, level[0, 0].State, level.Board.GridSystem.EmptyCellCount));
        Assert.Empty(level.Player.Errors);
    }
}
