using TessaSort.Board;
using TessaSort.Engine.Storage;

namespace TessaSort.DevTools;

/// <summary>A rule for the cells of a state, and for those of another one that belong to them.</summary>
abstract class LevelMechanicValidator(CellState state, List<CellData> cells, List<LevelGoal> goals, CellState? partner = null)
    : LevelValidator
{
    protected CellState CellState => state;

    protected List<CellData> AllCells => cells;

    protected List<CellData> CurrentCellData { get; } =
    [.. cells.Where(cell => cell.State == state), .. cells.Where(cell => cell.State == partner)];

    /// <summary>The cells that become it later.</summary>
    protected List<CellData> NextCellData { get; } =
    [.. cells.Where(cell => cell.NextState == state), .. cells.Where(cell => cell.NextState == partner)];

    /// <summary>What the level asks for of such cells, if anything.</summary>
    protected LevelGoal? Goal { get; } =
        goals.FindIndex(goal => goal.Type == LevelGoalTypes.GetGoalTypeForCellValidation(state)) is >= 0 and var i ? goals[i] : null;

    /// <summary>What a level says of a cell must be readable, though the game would make do without it.</summary>
    protected static T Record<T>(string json)
        where T : new() => json.Length == 0 ? new() : Json.Read<T>(json);
}
