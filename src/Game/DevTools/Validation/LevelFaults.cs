using System.Text.RegularExpressions;
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What the validator says of a level, each fault once and in the designer's words.</summary>
static partial class LevelFaults
{
    public static IReadOnlyList<string> Of(LevelConfig level, ValidationType type = ValidationType.Warning) =>
        [
            .. new LevelValidatorSystem(level)
                .Validate(type)
                .ValidationLogs.Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(InWords)
                .Distinct(),
        ];

    static string InWords(string line)
    {
        line = Mark().Replace(line, "");
        line = GoalOfCell().Replace(line, NameGoal);
        // Some rules name what the board has first, and others the goal.
        line = BoardFirst().Replace(line, "The board has $1, and the goal asks for $2.");
        line = GoalFirst().Replace(line, "The board has $2, and the goal asks for $1.");
        return State().Replace(line, NameOf);
    }

    // It is called as where it is chosen.
    static string NameGoal(Match match)
    {
        var goal = LevelGoalTypes.GetGoalCountedBy(Enum.Parse<CellState>(match.Groups[1].Value));
        return $"The goal \"{EditorNames.Of(goal)}\" is {(match.Groups[2].Value == "missing" ? "missing" : "wrong")}.";
    }

    static string NameOf(Match word) =>
        Enum.TryParse<CellState>(word.Value, out var state) ? EditorNames.Of(state)
        : Enum.TryParse<LevelGoalType>(word.Value, out var goal) ? EditorNames.Of(goal)
        : word.Value;

    // As in "[VALIDATOR][MISSING] ".
    [GeneratedRegex(@"^(\[\w+\])+ ")]
    private static partial Regex Mark();

    [GeneratedRegex(@"^(\w+)'s goal (missing|is \w+)\.", RegexOptions.IgnoreCase)]
    private static partial Regex GoalOfCell();

    [GeneratedRegex(@"Expected (\d+), got (\d+)\)")]
    private static partial Regex BoardFirst();

    [GeneratedRegex(@"Expected (\d+), got (\d+)\.")]
    private static partial Regex GoalFirst();

    // Names of goals are in quotes already.
    [GeneratedRegex(@"(?<!"")\b[A-Z]\w+")]
    private static partial Regex State();
}
