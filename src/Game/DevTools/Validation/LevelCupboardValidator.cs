/*
 * Checks the primary and secondary cells of cupboards against each other, by id and by place, and
 * fails at the first half that lacks either. Only the present state of a cell counts.
 */
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>Each half of a cupboard has another one, and stands beside one.</summary>
sealed class LevelCupboardValidator(List<CellData> cells) : LevelMechanicValidator(CellState.CupboardPrimary, cells, [])
{
    public override bool Validate()
    {
        var others = AllCells.FindAll(cell => cell.State == CellState.CupboardSecondary);
        // Both ways are needed: a primary 1 with secondaries 1 and 2 can pass the first call, and
        // only the second finds that 2 has no primary.
        return HaveOtherHalves(CurrentCellData, others) && HaveOtherHalves(others, CurrentCellData);
    }

    bool HaveOtherHalves(List<CellData> halves, List<CellData> others)
    {
        foreach (var half in halves)
        {
            if (!others.Exists(other => IdOf(other) == IdOf(half)))
                return Fail("[VALIDATOR][MISMATCH] Cupboard Primary & Secondary doesn't match");
            if (!others.Exists(other => CellUtilities.AreCellsNeighbors(half.Index, other.Index)))
                return Fail("[VALIDATOR][MISMATCH] Cupboard Primary & Secondary are not connected");
        }
        return true;
    }

    static int IdOf(CellData cell) => Record<CupboardCellStateData>(cell.AdditionalParam).CupboardId;
}
