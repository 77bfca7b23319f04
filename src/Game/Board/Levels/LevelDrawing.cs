using System.Globalization;

namespace TessaSort.Board;

/// <summary>
/// Levels as people draw them, in the text files of <c>assets/levels</c>. A board looks like itself: columns are six letters apart, and a
/// cell stands half a row lower or higher than those beside it.
/// </summary>
/// <remarks>
/// A dot is an empty cell and digits are a stack, the lowest tile first. A letter before them puts something special there, with its cost
/// and after a slash its own number: <c>g2:011</c> is a stack on high grass, <c>f3</c> a box of three cans.
/// </remarks>
public static class LevelDrawing
{
    const int ColumnWidth = 6;
    const int Endless = 1_000_000;

    static readonly Dictionary<char, CellState> States = new()
    {
        ['g'] = CellState.Grass,
        ['f'] = CellState.FridgeCan,
        ['w'] = CellState.Wood,
        ['i'] = CellState.Ice,
        ['c'] = CellState.Cost,
        ['h'] = CellState.LockHighRise,
    };

    /// <exception cref="FormatException">A level is not drawn well; the message names it.</exception>
    public static List<LevelConfig> Read(string text)
    {
        var levels = new List<LevelConfig>();
        foreach (string part in text.ReplaceLineEndings("\n").Split("\n# ").Skip(1))
        {
            string[] lines = part.Split('\n');
            try
            {
                levels.Add(ReadLevel(lines[0].Trim(), lines[1..]));
            }
            catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException)
            {
                throw new FormatException($"Level \"{lines[0].Trim()}\": {exception.Message}", exception);
            }
        }
        return levels;
    }

    static LevelConfig ReadLevel(string name, string[] lines)
    {
        var level = LevelConfig.CreateNew();
        level.Name = name;
        int board = 0;
        for (; board < lines.Length && lines[board].Trim() is { Length: > 0 } line; board++)
        {
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            switch (words[0])
            {
                case "goals":
                    ReadGoals(level, words[1..]);
                    break;
                case "tray":
                    level.Thresholds = [.. words[1..].Select(ReadStep)];
                    break;
                case "start":
                    level.LevelData.Pieces = [.. words[1..].Select(stack => new PieceData { Types = [.. ReadStack(stack)] })];
                    break;
                case "again":
                    level.IsRolodex = true;
                    break;
                default:
                    throw new FormatException($"\"{words[0]}\" says nothing.");
            }
        }
        level.LevelData.Cells = ReadBoard(lines[board..]);
        level.CalculateHash();
        return level;
    }

    static void ReadGoals(LevelConfig level, string[] words)
    {
        for (int i = 0; i + 1 < words.Length; i += 2)
            level.Goals[i / 2] = new(Enum.Parse<LevelGoalType>(words[i]), Number(words[i + 1]));
    }

    // "30:2/3" is: until 30 tiles, two colours in a stack out of three; "3/4h" holds for the rest, and is hard.
    static DifficultyThreshold ReadStep(string word)
    {
        string[] parts = word.TrimEnd('e', 'm', 'h').Split(':', '/');
        return new()
        {
            HexCount = parts.Length == 3 ? Number(parts[0]) : Endless,
            MaxTypesInStack = Number(parts[^2]),
            MaxTypes = Number(parts[^1]),
            Difficulty = word[^1] switch
            {
                'h' => LevelDifficulty.Hard,
                'm' => LevelDifficulty.Medium,
                _ => LevelDifficulty.Easy,
            },
        };
    }

    static List<CellData> ReadBoard(string[] lines)
    {
        var cells = new List<CellData>();
        int lowest = Array.FindLastIndex(lines, line => line.Trim().Length > 0);
        int? odd = null;
        for (int i = 0; i <= lowest; i++)
        {
            for (int at = 0; at < lines[i].Length; at++)
            {
                if (lines[i][at] == ' ')
                    continue;
                int end = lines[i].IndexOf(' ', at) is >= 0 and var space ? space : lines[i].Length;
                int column = (at + ColumnWidth / 2) / ColumnWidth;
                int height = lowest - i;
                odd ??= (height + column) & 1;
                if (((height + column) & 1) != odd)
                    throw new FormatException($"\"{lines[i][at..end]}\" stands half a row too high or too low.");
                var cell = ReadCell(lines[i][at..end]);
                // Odd columns are the higher ones.
                (cell.Row, cell.Col) = ((height + odd.Value - (column & 1)) / 2, column);
                cells.Add(cell);
                at = end;
            }
        }
        return cells;
    }

    /// <summary>A cell by its word in a drawing; where it lies is told by the word's place.</summary>
    internal static CellData ReadCell(string word)
    {
        var cell = new CellData();
        if (States.TryGetValue(word[0], out cell.State))
        {
            string[] parts = word[1..].Split(':');
            string[] numbers = parts[0].Split('/');
            cell.Cost = numbers[0].Length > 0 ? Number(numbers[0]) : 1;
            cell.Probability = numbers.Length > 1 ? Number(numbers[1]) : 0;
            word = parts.Length > 1 ? parts[1] : ".";
        }
        if (word != ".")
            cell.Types = [.. ReadStack(word)];
        return cell;
    }

    static IEnumerable<HexType> ReadStack(string digits) => digits.Select(digit => HexTypes.TypeFromInt(Number(digit.ToString())));

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
