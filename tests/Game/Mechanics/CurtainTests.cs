using TessaSort.Board;
using TessaSort.DevTools;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class CurtainTests
{
    [Theory]
    [InlineData("Curtain6#0>Open:12 1111111", CellState.Curtain, 6)]
    [InlineData("Curtain6#0>Open:12 0000000", CellState.Open, 0)]
    [InlineData("Curtain6>Wood2:12 1111111", CellState.Wood, 2)]
    [InlineData("Curtain9#0>Wood2:12 0000000", CellState.Curtain, 2)]
    public void It_opens_when_enough_of_its_colour_has_been_cleared_also_after_a_return(string board, CellState state, int cost)
    {
        using var level = new PlayedLevel([$"{board} . ."]);
        level.Player.Restart();
        level.Player.Wait(1);
        level[0, 1].DamageCell(updateGoal: true);
        level.Player.Wait(3);
        Assert.Equal((state, cost, "12"), (level[0, 0].State, level[0, 0].Cost, DrawnLevel.Text(level[0, 0].GetHexTypes)));
        Assert.Empty(level.Player.Errors);
    }
}
