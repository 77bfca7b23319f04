using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A rule for what lies beside cells. Where something on the board hits cells directly, who breaks it is only warned.</summary>
abstract class NeighborValidator(CellState state, List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(state, cells, goals)
{
    static readonly CellState[] _directHitCellStates = [CellState.BoxingGlove, CellState.Drill];

    protected bool HasGridDirectHitMechanics() =>
        AllCells.Exists(cell => _directHitCellStates.Contains(cell.State) || _directHitCellStates.Contains(cell.NextState));

    protected bool WarnAboutNeighbors()
    {
        if (HasGridDirectHitMechanics())
            LogWarning(NoNeighbor);
        return HasGridDirectHitMechanics();
    }

    protected string NoNeighbor => $"[VALIDATOR][REQUIRED] {CellState} Not a Single Neighbor Exist";
}
