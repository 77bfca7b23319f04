using TessaSort.Board;
using TessaSort.Mechanics;
using static TessaSort.Board.CellState;

namespace TessaSort.DevTools;

/// <summary>A candy is straight, and begins at its machine: else it would be drawn over cells that are not its own.</summary>
sealed class LevelCandyValidator(List<CellData> cells) : LevelValidator
{
    public override bool Validate() =>
        cells.Find(cell => cell.State == Candy && !Enumerable.Range(0, 6).Any(direction => LeadsToMachine(cell, direction)))
            is not { } loose
        || Fail($"[VALIDATOR][PATH] Candy at ({loose.Row}, {loose.Col}) lies in no straight line with its CandyMachine.");

    bool LeadsToMachine(CellData candy, int direction)
    {
        var cell = candy;
        while (cell is { State: Candy } && IdOf(cell) == IdOf(candy))
            cell = cells.At(CellUtilities.GetNeighborFromDirection(cell.Index, direction));
        return cell is { State: CandyMachine } && IdOf(cell) == IdOf(candy);
    }

    static int IdOf(CellData cell) => CellUtilities.FromJsonOrDefault<CandyCellStateData>(cell.AdditionalParam).Id;
}
