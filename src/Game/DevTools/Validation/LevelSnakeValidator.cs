using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A snake lies on its cells one after the other, each two clears longer than the next. What lies apart shows no snake.</summary>
sealed class LevelSnakeValidator(List<CellData> cells) : LevelValidator
{
    public override bool Validate() =>
        cells.Find(cell => cell.State == CellState.SnakeBody && !cells.NeighboursOf(cell).Any(other => Leads(other, cell))) is not { } loose
        || Fail(
            $"[VALIDATOR][MISMATCH] SnakeBody at ({loose.Row}, {loose.Col}) lies apart: no part beside it has {loose.Cost + 2} clears."
        );

    static bool Leads(CellData part, CellData next) =>
        part.State is CellState.SnakeBody or CellState.SnakeTail && (part.Probability, part.Cost) == (next.Probability, next.Cost + 2);
}
