/*
 * Checks the arithmetic of the hexagonal board: from index to position, back again, and to the six
 * neighbours. Odd columns lie half a row farther than even ones, so both kinds are tried.
 */
using System.Numerics;
using TessaSort.Board;

namespace TessaSort.Tests.Board;

public sealed class HexFlatTopTests
{
    [Fact]
    public void Every_cell_is_found_where_it_lies()
    {
        for (int row = -9; row < 9; row++)
        for (int col = -9; col < 9; col++)
            Assert.Equal((row, col), HexFlatTop.GetIndexFromPosition(HexFlatTop.GetPositionForIndex((row, col))));
        // Three columns of 1.6454 make x; two rows of 1.9 and the odd column's 0.95 make z 4.75.
        Assert.Equal(new Vector3(4.9362f, 0, 4.75f), HexFlatTop.GetPositionForIndex((2, 3)), Near);
        Assert.Equal(new Vector3(-1.6454f, 0, 0.95f), HexFlatTop.GetPositionForIndex((0, -1)), Near);
        // Halfway between columns 2 and 3 the even one wins, and height is ignored.
        Assert.Equal((0, 2), HexFlatTop.GetIndexFromPosition(new(2.5f * HexFlatTop.X_DELTA, 3, 0)));
    }

    [Fact]
    public void The_cells_around_one_come_in_their_order()
    {
        Assert.Equal([(4, 4), (2, 4), (3, 3), (3, 5), (2, 3), (2, 5)], HexFlatTop.GetNeighbours((3, 4)));
        Assert.Equal([(4, 5), (2, 5), (4, 4), (4, 6), (3, 4), (3, 6)], HexFlatTop.GetNeighbours((3, 5)));
    }

    static bool Near(Vector3 one, Vector3 other) => Vector3.Distance(one, other) < 0.0001f;
}
