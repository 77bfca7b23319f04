using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>What waits for cleared tiles gets them before the level is over.</summary>
sealed class LevelTileGoalValidator(CellState state, List<CellData> cells, List<LevelGoal> goals)
    : LevelMechanicValidator(state, cells, goals)
{
    public override bool Validate() =>
        Goal is not { Target: var target }
        || CurrentCellData.Concat(NextCellData).All(cell => cell.Cost <= target)
        || Fail($"[VALIDATOR][MISMATCH] {CellState} requires target to be greater than goal");
}
