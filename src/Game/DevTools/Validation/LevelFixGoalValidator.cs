using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Each cell counts once for its goal, or as often as it always does.</summary>
sealed class LevelFixGoalValidator(CellState state, List<CellData> cells, List<LevelGoal> goals, CellState? partner = null)
    : GoalValidator(state, cells, goals, partner)
{
    const int CupsOfPopcorn = 3;

    protected override int AmountOf(CellState state, int cost) => state == CellState.PopcornMaker ? CupsOfPopcorn : 1;

    protected override bool Compare(int target, int onGrid) =>
        onGrid == target || Fail($"[VALIDATOR][MISMATCH] {CellState}'s goal is wrong. Expected {onGrid}, got {target})");
}
