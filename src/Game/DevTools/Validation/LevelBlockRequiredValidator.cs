/*
 * Fails the level when a cell that is in the state now, or turns into it later, has no tiles; with
 * no such cells it passes.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>The cell makes no sense without a stack.</summary>
sealed class LevelBlockRequiredValidator(CellState state, List<CellData> cells, List<LevelGoal> goals)
    : LevelMechanicValidator(state, cells, goals)
{
    public override bool Validate() =>
        CurrentCellData.Concat(NextCellData).All(cell => cell.Types.Count > 0)
        || Fail($"[VALIDATOR][REQUIRED] {CellState} Blocks are not added");
}
