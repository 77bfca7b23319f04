/*
 * Reads boards drawn as text and checks that cells, goals, tray steps and start pieces arrive
 * where the drawing shows them. Text before the first heading is no level, and each heading begins
 * a new one.
 */
using TessaSort.Board;

namespace TessaSort.Tests.Board;

public sealed class LevelDrawingTests
{
    const string Flower = """
        Petals around nothing.

        # Flower
        goals AnyColor 40 Grass 2
        tray 30:2/3 3/4h
        start 00 1 2

              01
        .           g2:3
              .
        f3          .
              2

        # Pair

        .
              .
        """;

    [Fact]
    public void A_drawn_board_has_its_cells_where_they_are_seen()
    {
        var levels = LevelDrawing.Read(Flower);
        Assert.Equal(["Flower", "Pair"], levels.Select(level => level.Name));
        var flower = levels[0].LevelData.Cells.ToDictionary(cell => cell.Index);
        // Only the middle cell has all six neighbours. They come in a fixed order: 0 is above, 1
        // below, 3 upper right and 4 lower left.
        var middle = flower.Keys.Single(index => HexFlatTop.GetNeighbours(index).All(flower.ContainsKey));
        Assert.Equal(7, flower.Count);
        Assert.Empty(flower[middle].Types);
        var around = HexFlatTop.GetNeighbours(middle).Select(index => flower[index]).ToList();
        Assert.Equal([HexType.Red, HexType.Green], around[0].Types);
        Assert.Equal([HexType.Blue], around[1].Types);
        Assert.Equal((CellState.Grass, 2), (around[3].State, around[3].Cost));
        Assert.Equal((CellState.FridgeCan, 3), (around[4].State, around[4].Cost));

        // The last tray step names no hex count and gets 1,000,000.
        Assert.Equal(
            [(30, 2, 3), (1_000_000, 3, 4)],
            levels[0].Thresholds.Select(step => (step.HexCount, step.MaxTypesInStack, step.MaxTypes))
        );
        // Two goals are drawn, but the list is filled up to four.
        Assert.Equal(4, levels[0].Goals.Count);
        Assert.Equal(3, levels[0].LevelData.GetPieces(3)!.Count);
    }

    /// <summary>
    /// Six characters to the side is the next column, whose cells lie a line higher or lower, so
    /// two cells on one line cannot be that close.
    /// </summary>
    [Fact]
    public void A_cell_between_two_places_is_named() =>
        Assert.Contains("Wrong", Assert.Throws<FormatException>(() => LevelDrawing.Read("\n# Wrong\n\n.     .\n")).Message);
}
