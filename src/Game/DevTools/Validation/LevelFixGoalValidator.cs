using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Each cell counts once for its goal, or as often as it always does.</summary>
sealed class LevelFixGoalValidator(CellState state, List<CellData> cells, List<LevelGoal> goals, CellState? partner = null)
    : GoalValidator(state, cells, goals, partner)
{
    const int CupsOfPopcorn = 3;

    protected override int AmountOf(CellState state, int cost, string json) =>
        state switch
        {
            CellState.PopcornMaker => CupsOfPopcorn,
            // What costs nothing is open from the beginning.
            CellState.Wood or CellState.Ice or CellState.Doll or CellState.SoilBomb when cost < 1 => 0,
            _ => 1,
        };

    protected override bool Compare(int target, int onGrid) =>
        onGrid == target || Fail($"[VALIDATOR][MISMATCH] {CellState}'s goal is wrong. Expected {onGrid}, got {target})");
}
