/*
 * Checks the helpers that find neighbours and choose target cells. Directions are compared with
 * positions in the plane, so the index arithmetic is tested against the geometry. Choosing targets
 * is tried on one small level that has a blocked, a frozen, a priced, a full, a short and an empty
 * cell.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class CellUtilitiesTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, -1)]
    [InlineData(-2, 5)]
    public void Directions_go_clockwise_from_the_top(int row, int col)
    {
        // The place in this array is the number of the direction, from 0 at the top to 5 at the
        // top left.
        Vector3[] clockwise =
        [
            HexFlatTop.Top,
            HexFlatTop.TopRight,
            HexFlatTop.BottomRight,
            HexFlatTop.Bottom,
            HexFlatTop.BottomLeft,
            HexFlatTop.TopLeft,
        ];
        for (int direction = 0; direction < 6; direction++)
        {
            var there = HexFlatTop.GetIndexFromPosition(HexFlatTop.GetPositionForIndex((row, col)) + clockwise[direction]);
            Assert.Equal(there, CellUtilities.GetNeighborFromDirection((row, col), direction));
            Assert.Equal(direction, CellUtilities.GetDirection((row, col), there));
        }
        // A number past the six directions gives the cell itself.
        Assert.Equal((row, col), CellUtilities.GetNeighborFromDirection((row, col), 6));
    }

    [Fact]
    public void Targets_are_picked_by_the_first_wish_that_can_be_met()
    {
        using var level = new PlayedLevel(["Wood1:3 Ice1:3 Cost30", "2222222222 1 ."]);
        List<Cell> cells = [.. level.Board.GridSystem.Cells.Values];

        var found = CellUtilities.GetCellsByPriority(cells, out int index, CellUtilities.GeneratorBlocker, CellUtilities.TemporaryBlocker);
        // No cell fits the first wish, so the second is used, and `index` counts from 0.
        Assert.Equal((1, "Wood Ice"), (index, States(found)));
        Assert.Empty(CellUtilities.GetCellsByPriority(cells, CellUtilities.MovingHelper));

        var targets = new CellStatePropWithInteraction(CellState.Drill) { NonInteractableCellStates = [CellState.Wood] };
        // Wood is excluded by name. Without `InteractWithBlocks` the Ice cell and one more open
        // cell are left out as well.
        Assert.Equal("Open", States(targets.FilterInteractableCells(cells)));
        // The stack of ten is about to go by itself.
        Assert.Equal("Ice Open Open", States((targets with { InteractWithBlocks = true }).FilterInteractableCells(cells)));
        // `with` made a copy above, so `targets` is unchanged here; it names no options, and
        // nothing is found.
        Assert.Empty(targets.FilterCellsWithOption(cells));
    }

    /// <summary>
    /// The state now and the next one both matter: a curtain is judged by what lies behind it, a
    /// camera stays a camera even with `Open` next, and wood counts as free one day whatever
    /// follows.
    /// </summary>
    [Theory]
    [InlineData(CellState.Curtain, CellState.Open, true)]
    [InlineData(CellState.Curtain, CellState.Camera, false)]
    [InlineData(CellState.Camera, CellState.Open, false)]
    [InlineData(CellState.Wood, CellState.Camera, true)]
    public void Some_cells_will_take_stacks_one_day(CellState state, CellState next, bool canBecomeFree) =>
        Assert.Equal(canBecomeFree, CellUtilities.CanBecomeFree(new CellData { State = state, NextState = next }));

    /// <summary>
    /// Keeps the order of the cells, so the comparisons check the order too.
    /// </summary>
    static string States(IEnumerable<Cell> cells) => string.Join(' ', cells.Select(cell => cell.State));
}
