/*
 * Asks for at least one cell of the state, present or coming, whatever the goal's target; without
 * a goal, the base class passes only if there are no such cells.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>One cell is enough for any number.</summary>
sealed class LevelGeneratorStateGoalValidator(CellState state, List<CellData> cells, List<LevelGoal> goals)
    : GoalValidator(state, cells, goals)
{
    protected override int AmountOf(CellState state, int cost, string json) => 1;

    protected override bool Compare(int target, int onGrid) =>
        onGrid > 0 || Fail($"[VALIDATOR][MISMATCH] Need atleast one cell of {CellState} on grid.");
}
