using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Compares a goal with what the board holds for it.</summary>
abstract class GoalValidator(CellState state, List<CellData> cells, List<LevelGoal> goals, CellState? partner = null)
    : LevelMechanicValidator(state, cells, goals, partner)
{
    public override bool Validate()
    {
        if (Goal is null)
            return (CurrentCellData, NextCellData) is ({ Count: 0 }, { Count: 0 })
                || Fail($"[VALIDATOR][MISSING] {CellState}'s goal missing.");
        GoalStatus(out int target, out int onGrid);
        return Compare(target, onGrid);
    }

    public void GoalStatus(out int target, out int onGrid) =>
        (target, onGrid) = (
            Goal?.Target ?? 0,
            CurrentCellData.Sum(cell => AmountOf(cell.State, cell.Cost, cell.AdditionalParam))
                + NextCellData.Sum(cell => AmountOf(cell.NextState, cell.NextCost, cell.NextAdditionalParam))
        );

    /// <summary>What the game makes of such a cell, whatever the level says.</summary>
    protected abstract int AmountOf(CellState state, int cost, string json);

    protected abstract bool Compare(int target, int onGrid);
}
