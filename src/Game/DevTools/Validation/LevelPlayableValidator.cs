using TessaSort.Board;

namespace TessaSort.DevTools;

sealed class LevelPlayableValidator(List<CellData> cells) : LevelValidator
{
    public override bool Validate()
    {
        if (!cells.Exists(cell => cell is { State: CellState.Open or CellState.Grass, Types.Count: 0 }))
            return Fail("[VALIDATOR][MISSING] No Placeable Cell Found");
        // The game leaves out the second one, whatever it counts for.
        return cells.DistinctBy(cell => cell.Index).Count() == cells.Count || Fail("[VALIDATOR][INVALID] Two cells lie at the same place.");
    }
}
