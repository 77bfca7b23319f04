using System.Text.RegularExpressions;
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What the validator says of a level, each fault once and in the designer's words.</summary>
static partial class LevelFaults
{
    public static IReadOnlyList<string> Of(LevelConfig level) =>
        [
            .. new LevelValidatorSystem(level)
                .Validate(ValidationType.Warning)
                .ValidationLogs.Split('\n', StringSplitOptions.RemoveEmptyEntries)
                .Select(static line => State().Replace(Mark().Replace(line, ""), NameOf))
                // Some rules name what the board has first, and others the goal.
                .Select(static line => BoardFirst().Replace(line, "The board has $1, and the goal asks for $2."))
                .Select(static line => GoalFirst().Replace(line, "The board has $2, and the goal asks for $1."))
                .Distinct(),
        ];

    static string NameOf(Match word) =>
        Enum.TryParse<CellState>(word.Value, out var state) ? EditorNames.Of(state)
        : Enum.TryParse<LevelGoalType>(word.Value, out var goal) ? EditorNames.Of(goal)
        : word.Value;

    // As in "[VALIDATOR][MISSING] ".
    [GeneratedRegex(@"^(\[\w+\])+ ")]
    private static partial Regex Mark();

    [GeneratedRegex(@"Expected (\d+), got (\d+)\)")]
    private static partial Regex BoardFirst();

    [GeneratedRegex(@"Expected (\d+), got (\d+)\.")]
    private static partial Regex GoalFirst();

    [GeneratedRegex(@"\b[A-Z]\w+")]
    private static partial Regex State();
}
