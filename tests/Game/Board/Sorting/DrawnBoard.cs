using System.Text.RegularExpressions;
using TessaSort.Board;

namespace TessaSort.Tests.Board;

/// <summary>
/// Boards as one sees them, for searches. A cell is eight characters wide, and every other line is moved by half a cell:
/// <code>
/// R4G2    .       ice
///     R6      .
/// </code>
/// R4G2 are four red tiles on two green ones; they touch the red ones below and the empty cell to the right. The cells are in reading
/// order.
/// </summary>
sealed class DrawnBoard
{
    const int HalfCell = 4;

    readonly List<(string Text, SortingCell Cell)> _cells = [];

    public DrawnBoard(string drawing)
    {
        var lines = drawing.Split('\n');
        for (int line = 0; line < lines.Length; line++)
            foreach (var word in Regex.EnumerateMatches(lines[line], @"\S+"))
            {
                string text = lines[line].Substring(word.Index, word.Length);
                _cells.Add((text, CellOf(text, (line, word.Index / HalfCell))));
            }
        foreach (var cell in Cells)
            cell.Neighbors.AddRange(Cells.Where(other => Touch(cell.Index, other.Index)));
    }

    public List<SortingCell> Cells => _cells.ConvertAll(cell => cell.Cell);

    public (int, int) IndexOf(string text) => _cells.Find(cell => cell.Text == text).Cell.Index;

    /// <summary>Each line is a road to the parking place at its right end, and the upper cars are first.</summary>
    public static DrawnBoard Roads(string drawing)
    {
        var board = new DrawnBoard(drawing);
        var cars = board.Cells.FindAll(cell => cell.IsTopTypeSpecialMoveObject);
        foreach (var car in cars)
        {
            car.MovementIndex = cars.IndexOf(car);
            car.MovementPath.AddRange(board.Cells.Where(cell => cell.Index.Row == car.Index.Row && cell.Index.Col > car.Index.Col));
        }
        return board;
    }

    /// <summary>"R4G2 to R6", or nothing when there is no move.</summary>
    public string Move(SortDataValue value) =>
        value.IsValid ? $"{_cells[value.SourceIndex].Text} to {_cells[value.DestinationIndex].Text}" : "";

    static SortingCell CellOf(string text, (int Row, int Col) index)
    {
        var cell = new SortingCell { Index = index };
        switch (text)
        {
            case "wall":
                cell.IsGlobalLocked = true;
                break;
            case "ice":
                cell.NeighborMergeRequired = 1;
                break;
            case "blue":
                (cell.NeighborMergeRequired, cell.RequiredType) = (1, HexType.Blue);
                break;
            case "bomb":
                (cell.NeighborMergeRequired, cell.CellState) = (1, CellState.SoilBomb);
                break;
            case ['~', var snake]:
                (cell.NeighborMergeRequired, cell.CellState, cell.ParamOne) = (1, CellState.SnakeBody, snake);
                break;
            case ['.', ..]:
                cell.IsCellAvailable = true;
                break;
            default:
                for (int i = 0; i < text.Length; i += 2)
                    cell.Types.Add((ColorOf(text[i]), text[i + 1] - '0'));
                break;
        }
        return cell;
    }

    static HexType ColorOf(char letter) => letter == 'C' ? HexType.Car : HexTypes.TypeFromInt("RGBYPAWK".IndexOf(letter));

    static bool Touch((int Row, int Col) one, (int Row, int Col) other) =>
        (Math.Abs(one.Row - other.Row), Math.Abs(one.Col - other.Col)) is (0, 2) or (1, 1);
}
