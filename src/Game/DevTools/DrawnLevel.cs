using System.Text.RegularExpressions;
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>
/// Levels drawn in words, to try something out, to test it or to take its picture. The rows of a board go from the far side to the near
/// one, and in each of them every other cell, from the second on, lies half a cell farther away.
/// <code>
/// -                       no cell
/// .                       an empty one
/// 0112                    a stack, the lowest tile first; 8 is a car
/// Wood2:011               a special cell by the name of its state, with its cost, and the stack below or on it
/// Pearl/2                 its own number
/// Bloom1#3                the colour it asks for
/// Jelly2{'Segments':3}    its record, without spaces
/// Curtain30>Wood1:44      what it becomes
/// </code>
/// </summary>
public static partial class DrawnLevel
{
    const int AnyTarget = 20;
    const int GoalPlaces = 4;

    /// <param name="tray">The first stacks of the tray.</param>
    /// <param name="goals">As in "Pearl 3". Without any, the level asks for all that is on its board, and for more tiles than it will get.</param>
    public static LevelConfig Of(string[] rows, string[]? tray = null, string[]? goals = null)
    {
        var level = LevelConfig.CreateNew();
        level.Name = "drawn";
        level.LevelData = new()
        {
            Cells = [.. Cells(rows)],
            Pieces = [.. (tray ?? ["0", "1", "2"]).Select(stack => new PieceData { Types = [.. Colors(stack)] })],
        };
        LevelGoal[] asked = goals is null
            ?
            [
                new(LevelGoalType.AnyColor, 1000),
                .. level
                    .LevelData.Cells.Select(cell => LevelGoalTypes.GetGoalCountedBy(cell.State))
                    .Where(goal => goal is not (LevelGoalType.None or LevelGoalType.AnyColor))
                    .Distinct()
                    .Take(GoalPlaces - 1)
                    .Select(goal => new LevelGoal(goal, AnyTarget)),
            ]
            : Array.ConvertAll(goals, Goal);
        level.Goals = [.. asked, .. Enumerable.Repeat(default(LevelGoal), Math.Max(0, GoalPlaces - asked.Length))];
        return level;
    }

    /// <summary>A stack as it would be drawn.</summary>
    public static string Text(IReadOnlyCollection<HexType> types) =>
        types.Count == 0 ? "." : string.Concat(types.Select(HexTypes.IntFromType));

    static LevelGoal Goal(string words) =>
        words.Split(' ') is [var type, var target]
            ? new(Enum.Parse<LevelGoalType>(type), int.Parse(target))
            : throw new FormatException($"\"{words}\" is no goal.");

    static IEnumerable<CellData> Cells(string[] rows)
    {
        for (int i = 0; i < rows.Length; i++)
        {
            string[] words = rows[i].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (int col = 0; col < words.Length; col++)
            {
                if (words[col] == "-")
                    continue;
                var cell = Cell(words[col]);
                (cell.Row, cell.Col) = (rows.Length - 1 - i, col);
                yield return cell;
            }
        }
    }

    static CellData Cell(string word)
    {
        if (Word().Match(word) is not { Success: true, Groups: var part })
            throw new FormatException($"\"{word}\" is no cell.");
        var cell = new CellData { Types = [.. Colors(part["stack"].Value)] };
        if (part["state"].Success)
            cell.State = Enum.Parse<CellState>(part["state"].Value);
        if (part["cost"].Success)
            cell.Cost = int.Parse(part["cost"].Value);
        if (part["number"].Success)
            cell.Probability = int.Parse(part["number"].Value);
        if (part["color"].Success)
            cell.RequiredType = HexTypes.GetTypeFromBlocks(Colors(part["color"].Value));
        if (part["record"].Success)
            cell.AdditionalParam = part["record"].Value.Replace('\'', '"');
        if (part["next"].Success)
        {
            var next = Cell(part["next"].Value);
            (cell.NextState, cell.NextCost, cell.NextRequiredType) = (next.State, next.Cost, next.RequiredType);
            (cell.NextParamOne, cell.NextAdditionalParam) = (next.Probability, next.AdditionalParam);
            cell.Types.AddRange(next.Types);
        }
        return cell;
    }

    static IEnumerable<HexType> Colors(string stack) => stack.Where(char.IsDigit).Select(color => HexTypes.TypeFromInt(color - '0'));

    [GeneratedRegex(
        @"^(\.|(?<stack>\d+)|(?<state>[A-Z][A-Za-z]+)(?<cost>-?\d+)?(/(?<number>-?\d+))?(#(?<color>\d+))?(?<record>\{.*\})?(>(?<next>[^:{]+(\{.*\})?))?(:(?<stack>\d+))?)$"
    )]
    private static partial Regex Word();
}
