using TessaSort.Board;
using TessaSort.Tests.Level;

namespace TessaSort.Tests.Board;

public sealed class CarRoadsTests
{
    /// <summary>One column from the near side to the far one: parking places for both ways, cars, and where each car drives.</summary>
    [Theory]
    [InlineData("^C.", "1 to 0")]
    [InlineData("^.CC", "2 to 0, 3 to 0")]
    // The nearer of two.
    [InlineData("^C..v", "1 to 0")]
    [InlineData("^..C.v", "3 to 5")]
    // Who would have to wait goes the other way, even if that is longer. The far parking place is asked first.
    [InlineData("^..CCv", "3 to 0, 4 to 5")]
    public void Cars_find_their_parking_place(string column, string drives)
    {
        using var level = new PlayedLevel([.. column.Select(_ => ".")]);
        var cells = level.Board.GridSystem.Cells;
        for (int row = 0; row < column.Length; row++)
        {
            var cell = cells[(row, 0)];
            if (column[row] == 'C')
                cell.GenerateNewBlocks(1, HexType.Car, isShown: true);
            else if (column[row] != '.')
            {
                cell.Cost = column[row] == '^' ? 0 : 1;
                cell.SetState(CellState.CarParking);
            }
        }
        CarRoads.Lay(cells.Values);
        var cars = cells.Values.Where(cell => cell.TopType == HexType.Car).OrderBy(cell => cell.Index.Row);
        Assert.Equal(drives, string.Join(", ", cars.Select(car => $"{car.Index.Row} to {car.MovementPath[^1].Index.Row}")));
    }
}
