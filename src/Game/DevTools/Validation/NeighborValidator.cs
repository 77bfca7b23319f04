using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A rule for what lies beside cells. Where something on the board hits cells directly, who breaks it is only warned.</summary>
abstract class NeighborValidator(CellState state, List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(state, cells, goals)
{
    protected bool HasGridDirectHitMechanics() => AllCells.Exists(cell => HitsDirectly(cell.State) || HitsDirectly(cell.NextState));

    // Rockets have to be lit first.
    bool HitsDirectly(CellState state) =>
        state is CellState.BoxingGlove or CellState.Drill || state == CellState.FireCracker && CellState != CellState.FireCracker;

    protected bool WarnAboutNeighbors()
    {
        if (HasGridDirectHitMechanics())
            LogWarning(NoNeighbor);
        return HasGridDirectHitMechanics();
    }

    protected string NoNeighbor => $"[VALIDATOR][REQUIRED] {CellState} Not a Single Neighbor Exist";
}
