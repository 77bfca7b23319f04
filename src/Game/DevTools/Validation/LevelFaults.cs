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
                .Distinct(),
        ];

    static string NameOf(Match word) =>
        Enum.TryParse<CellState>(word.Value, out var state) ? EditorNames.Of(state)
        : Enum.TryParse<LevelGoalType>(word.Value, out var goal) ? EditorNames.Of(goal)
        : word.Value;

    // As in "[VALIDATOR][MISSING] ".
    [GeneratedRegex(@"^(\[\w+\])+ ")]
    private static partial Regex Mark();

    [GeneratedRegex(@"\b[A-Z]\w+")]
    private static partial Regex State();
}
