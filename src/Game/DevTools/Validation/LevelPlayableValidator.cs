using TessaSort.Board;

namespace TessaSort.DevTools;

sealed class LevelPlayableValidator(List<CellData> cells) : LevelValidator
{
    public override bool Validate() =>
        cells.Exists(cell => cell is { State: CellState.Open or CellState.Grass, Types.Count: 0 })
        || Fail("[VALIDATOR][MISSING] No Placeable Cell Found");
}
