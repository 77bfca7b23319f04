using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What can be chosen in the editor, and the one name that each thing has there.</summary>
static class EditorNames
{
    /// <summary>All that the game has, the lowest first.</summary>
    public static IEnumerable<T> Choices<T>()
        where T : struct, Enum => Enum.GetValues<T>().Order().Where(static value => IsThere(value));

    public static string Of<T>(T value)
        where T : struct, Enum =>
        value switch
        {
            CellState state => CellStateRule.Of(state).Name,
            LevelGoalType goal => NameOf(goal),
            _ => $"{value}",
        };

    public static T Parse<T>(string name)
        where T : struct, Enum => Choices<T>().Concat(Enum.GetValues<T>()).First(value => Of(value) == name);

    static bool IsThere(object value) =>
        value switch
        {
            CellState state => CellStateRule.All.Any(rule => rule.State == state),
            LevelGoalType goal => goal is LevelGoalType.None or >= LevelGoalType.Red and <= LevelGoalType.Black || CellsOf(goal).Any(),
            _ => true,
        };

    static IEnumerable<CellState> CellsOf(LevelGoalType goal) => LevelGoalTypes.GetCellStatesOf(goal).Where(static cell => IsThere(cell));

    // A goal is called like its cell, if that is one of its own.
    static string NameOf(LevelGoalType goal)
    {
        if (goal == LevelGoalType.AnyColor)
            return "Any colour";
        CellState[] cells = [.. CellsOf(goal)];
        int own = cells.Length == 1 ? 0 : Array.FindIndex(cells, cell => $"{cell}" == $"{goal}");
        return own < 0 ? DebugPanel.Words($"{goal}") : Of(cells[own]);
    }
}
