/*
 * Checks that a jelly loses the piece facing a clear, counts it once and frees its cell when no
 * piece is left. The pieces are kept as flags in `JelliesStatus`, where false means taken, and the
 * first test reads them after a restart to see that the loss was stored.
 */
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Mechanics;

public sealed class JellyTests
{
    // Sides go clockwise from the top; the jelly lies in the middle of the second row.
    [Theory]
    [InlineData("{'Segments':2,'Rotation':1}", 1, "[false,true,true]")]
    [InlineData("{'Segments':2,'Rotation':1}", 2, "[false,true,true]")]
    [InlineData("{'Segments':2,'Rotation':1}", 4, "[true,false,true]")]
    [InlineData("{'Segments':2,'Rotation':1}", 0, "[true,true,false]")]
    [InlineData("{'Segments':3}", 5, "[true,false]")]
    [InlineData("{'Segments':9}", 2, "[false,true]")]
    public void A_clear_takes_the_piece_that_lies_on_its_side_once(string record, int side, string left)
    {
        // With `Segments` 2 a piece covers two sides, which makes 6 / 2 = 3 pieces. `Rotation` 1
        // puts the first on sides 1 and 2, the second on 3 and 4, and the third on 5 and 0. The
        // record with 9 gives two pieces, as 3 does.
        using var level = new PlayedLevel([". . .", $". Jelly3{record} .", ". . ."]);
        var jelly = level[1, 1];
        var beside = level.Board.GridSystem.CellAtIndex(CellUtilities.GetNeighborFromDirection(jelly.Index, side))!;
        jelly.NeighbourCellMerged(beside, HexType.Red, 10);
        jelly.NeighbourCellMerged(beside, HexType.Red, 10);
        Assert.Equal(1, level.Achieved(LevelGoalType.Jelly));
        level.Player.Restart();
        level.Player.Wait(1);
        Assert.Contains($"\"JelliesStatus\":{left}", level[1, 1].AdditionalParam);
        Assert.Empty(level.Player.Errors);
    }

    [Fact]
    public void Without_pieces_its_cell_is_free_and_every_piece_has_counted_once()
    {
        using var level = new PlayedLevel(["Jelly3{'Segments':2} ."]);
        for (int i = 0; i < 5; i++)
            level[0, 0].DamageCell(updateGoal: true);
        // Five hits meet three pieces, so two find nothing. The count is complete at once, but the
        // cell is not free before the wait.
        Assert.Equal((3, false), (level.Achieved(LevelGoalType.Jelly), level[0, 0].IsAvailable));
        level.Player.Wait(4);
        Assert.True(level[0, 0].IsAvailable);
        Assert.Empty(level.Player.Errors);
    }
}
