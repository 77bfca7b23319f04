using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class TessaSortAlgoLegacyTests
{
    /// <summary>The columns between which the top run moves.</summary>
    [Theory]
    [InlineData("0 1 0", null)]
    // A whole stack goes where that makes room, as long as there is little.
    [InlineData("10 0 1 . .", "1 to 0")]
    [InlineData("10 0 1 . . .", "0 to 1")]
    // Green comes to light beside green.
    [InlineData("1 10 0", "1 to 2")]
    public void It_moves_what_helps_at_once(string row, string? move)
    {
        using var level = new PlayedLevel([row]);
        Assert.Equal(move, Move(level));
    }

    [Fact]
    public void A_matching_hole_goes_before_everything_and_the_one_that_is_nearly_full_first()
    {
        using var level = new PlayedLevel([". 20 .", "- 0 -"]);
        foreach (var (col, cost) in new[] { (0, 2), (2, 1) })
        {
            var hole = level.Board.GridSystem.Cells[(1, col)];
            hole.Cost = cost;
            hole.RequiredType = HexType.Red;
            hole.SetState(CellState.Hole);
        }
        Assert.Equal("1 to 2", Move(level));
    }

    static string? Move(PlayedLevel level) =>
        level.Board.TessaSortAlgoLegacy.Sort() is { } move ? $"{move.Source.Index.Col} to {move.Destination.Index.Col}" : null;
}
