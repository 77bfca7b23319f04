using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Stacks can be cleared beside one of the cells at least, which is enough for their goal.</summary>
sealed class LevelSingleNeighborValidator(CellState state, List<CellData> cells, List<LevelGoal> goals)
    : NeighborValidator(state, cells, goals)
{
    public override bool Validate() =>
        CurrentCellData.Count == 0
        || CurrentCellData.Exists(AllCells.IsServed)
        || WarnAboutNeighbors()
        || Fail($"[VALIDATOR][MISSING] {CellState} Not a single neighbor missing");
}
