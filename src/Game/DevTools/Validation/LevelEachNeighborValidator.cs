using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Stacks can be cleared beside every cell of the state.</summary>
sealed class LevelEachNeighborValidator(CellState state, List<CellData> cells, List<LevelGoal> goals)
    : NeighborValidator(state, cells, goals)
{
    public override bool Validate() =>
        CurrentCellData.Concat(NextCellData).All(AllCells.IsServed) || WarnAboutNeighbors() || Fail(NoNeighbor);
}
