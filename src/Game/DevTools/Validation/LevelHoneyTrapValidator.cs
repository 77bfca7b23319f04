using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>All the honey that has to be wiped away lies on the board, unless a pot spills more.</summary>
sealed class LevelHoneyTrapValidator(List<CellData> cells, List<LevelGoal> goals)
    : LevelMechanicValidator(CellState.HoneyTrap, cells, goals)
{
    readonly int _target = goals.Where(goal => goal.Type == LevelGoalType.HoneyTrap).Sum(goal => goal.Target);

    public override bool Validate()
    {
        int onGrid = CurrentCellData.Count + NextCellData.Count;
        return onGrid >= _target
            || AllCells.Exists(cell => cell.State == CellState.Honey || cell.NextState == CellState.Honey)
            || Fail($"[VALIDATOR][MISMATCH] {CellState}'s goal is wrong. Expected {onGrid}, got {_target})");
    }
}
