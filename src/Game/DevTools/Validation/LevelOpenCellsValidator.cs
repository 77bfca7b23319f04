using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Whatever is put down can meet something. Cars drive away by themselves.</summary>
sealed class LevelOpenCellsValidator(List<CellData> cells) : LevelValidator
{
    public override bool Validate() =>
        cells.Find(cell => cell.State == CellState.Open && !cell.Types.Contains(HexType.Car) && !cells.IsServed(cell)) is not { } lonely
        || Fail($"[VALIDATOR][REQUIRED] Open Cell at ({lonely.Row}, {lonely.Col}) has no open neighbors.");
}
