/*
 * Fails with one line for each goal that nothing in the level counts for. A goal has its source
 * when a colour the thresholds allow counts for it, or when a cell has a matching state, now or
 * next, or holds a matching tile.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What the goals ask for comes from somewhere: colours from the tray, all else from a cell that has to do with it.</summary>
sealed class LevelGoalSourceValidator(List<LevelGoal> goals, List<CellData> cells, DifficultyThreshold?[] thresholds) : LevelValidator
{
    public override bool Validate()
    {
        // The step with the most types decides: 3, 5 and null give 5, so the types 0 to 4 are
        // tried. Without steps it is 0, which the clamp raises to 1.
        int colors = thresholds.Select(step => step?.MaxTypes ?? 0).DefaultIfEmpty().Max();
        var types = Enumerable.Range(0, Math.Clamp(colors, 1, HexTypes.ColorCount)).Select(HexTypes.TypeFromInt).ToArray();
        string[] missing =
        [
            .. from goal in goals
            where goal.Type != LevelGoalType.None && !types.Any(type => Counts(goal, type)) && !IsOnBoard(goal)
            select $"[VALIDATOR][MISSING] Nothing in the level counts for the goal {goal.Type}.",
        ];
        return missing.Length == 0 || Fail(string.Join('\n', missing));
    }

    static bool Counts(LevelGoal goal, HexType type) => LevelGoalTypes.DoesGoalHasHexType(goal.Type, type);

    bool IsOnBoard(LevelGoal goal)
    {
        var states = LevelGoalTypes.GetCellStatesOf(goal.Type).ToArray();
        return cells.Exists(cell =>
            states.Contains(cell.State) || states.Contains(cell.NextState) || cell.Types.Exists(type => Counts(goal, type))
        );
    }
}
