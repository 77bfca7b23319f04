using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class TessaSortAlgoRecursiveTests
{
    static readonly (int, int) Nowhere = (999, 999);

    /// <summary>What is drawn, the best move, and the tiles that could be cleared at the end of its line.</summary>
    [Theory]
    [InlineData("R4      G6", "", 0)]
    [InlineData("R4      R5", "R4 to R5", 0)]
    [InlineData("R5      R7", "R5 to R7", 12)]
    // Of equals the first source goes, to its first neighbour.
    [InlineData("    R4G1\nR4Y1    R4B1", "R4G1 to R4Y1", 12)]
    // Blue meets blue once the red tiles have left it.
    [InlineData("R3      R2B5    B6", "R2B5 to R3", 11)]
    // Nothing leaves or enters a covered or a locked cell.
    [InlineData("R4      ice     R5\nwall    R6", "", 0)]
    public void It_plays_the_first_move_of_the_best_line(string drawing, string move, int cleared)
    {
        var board = new DrawnBoard(drawing);
        var value = Sort(board);
        Assert.Equal((move, cleared), (board.Move(value), value.TotalMerges));
        Assert.Equal(new DrawnBoard(drawing).Cells.Select(cell => cell.Types), board.Cells.Select(cell => cell.Types));
    }

    /// <summary>The red tiles can meet on the left or on the right, where so many things wait for a clear.</summary>
    [Theory]
    [InlineData("ice     R5G1    R5Y1    .", "R5Y1 to R5G1", 1)]
    [InlineData("blue    R5G1    R5Y1    ice", "R5G1 to R5Y1", 1)]
    [InlineData("bomb    R5G1    R5Y1    ice", "R5G1 to R5Y1", 1)]
    [InlineData("    ~a      .       ~a\n~a      R5G1    R5Y1    ~b", "R5G1 to R5Y1", 2)]
    public void It_clears_where_that_helps_most(string drawing, string move, int helped)
    {
        var board = new DrawnBoard(drawing);
        var value = Sort(board);
        Assert.Equal((move, helped), (board.Move(value), value.TotalNeighboursAffected));
    }

    /// <summary>The first look sees the ice, and only a longer one the blue tiles.</summary>
    [Theory]
    [InlineData(1, "", 0)]
    [InlineData(2, "R5 to R5B9", 10)]
    [InlineData(1000, "R5B9 to R5", 28)]
    public void It_looks_no_farther_than_it_may(int positions, string move, int cleared)
    {
        var board = new DrawnBoard("R5      R5B9    B9\n            ice");
        var value = Sort(board, new() { RecursionCountCap = positions });
        Assert.Equal((move, cleared), (board.Move(value), value.TotalMerges));
    }

    [Theory]
    [InlineData(false, true, "R2B2Y1 to R3")]
    [InlineData(true, false, "R2B2Y1 to R3")]
    [InlineData(true, true, "R3 to R2B2Y1")]
    public void On_a_nearly_full_board_room_can_count_for_more_than_another_move(bool isNearlyFull, bool isRoomFirst, string move)
    {
        var board = new DrawnBoard("R3      R2B2Y1  B2G1");
        var value = new TessaSortAlgoRecursive().Sort(board.Cells, [], isNearlyFull, isRoomFirst, Nowhere);
        Assert.Equal(move, board.Move(value));
    }

    [Fact]
    public void Of_equal_moves_it_prefers_what_the_tray_waits_for_and_then_leaves_the_new_stack_alone()
    {
        var board = new DrawnBoard("R4G1    R4Y1\n    .");
        var search = new TessaSortAlgoRecursive();
        var placed = board.IndexOf("R4G1");
        Assert.Equal("R4Y1 to R4G1", board.Move(search.Sort(board.Cells, [], false, false, placed)));
        Assert.Equal("R4G1 to R4Y1", board.Move(search.Sort(board.Cells, [HexType.Green], false, false, placed)));
    }

    /// <summary>Each line is a road, its parking place at the right end.</summary>
    [Theory]
    [InlineData("C1      .a      .b      .P", "C1 to .a")]
    // The free road goes before the longer one that is blocked.
    [InlineData("C1      .a      .b      G1      .P\nC2      .Q", "C2 to .Q")]
    [InlineData("C1      .a      G1      .P\nC2      .b      .c      G1      .Q", "C2 to .b")]
    [InlineData("C1      .a      G1      .P\nC2      .b      G1      .Q", "C1 to .a")]
    // A car that has no road, or has arrived, holds up neither the others nor the tiles.
    [InlineData("C1\nC2      .b", "C2 to .b")]
    [InlineData("C1\nC2      R1      R2      .P", "R1 to R2")]
    public void Cars_go_first(string drawing, string move)
    {
        var board = DrawnBoard.Roads(drawing);
        Assert.Equal(move, board.Move(Sort(board)));
    }

    [Fact]
    public void On_a_board_in_play_it_names_the_cells()
    {
        using var level = new PlayedLevel(["000 2222200 222222 - 1", "- . - - 1"]);
        var move = level.Board.TessaSortAlgoRecursive.Sort(level.Board.GridSystem, []);
        Assert.Equal(((1, 1), (1, 0)), (move?.Source.Index, move?.Destination.Index));
    }

    static SortDataValue Sort(DrawnBoard board, TessaSortAlgoRecursive? search = null) =>
        (search ?? new()).Sort(board.Cells, [], false, false, Nowhere);
}
