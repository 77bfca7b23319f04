/*
 * Groups the present mole cells by MoleID and wants a hole with the status Up in each group; a
 * level without moles passes.
 */
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>Every mole looks out of one of its holes.</summary>
sealed class LevelMoleValidator(List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(CellState.Mole, cells, goals)
{
    const int Up = 1;

    /// <summary>
    /// Holes of moles 1, 1 and 2 with the statuses 0, 1 and 0 fail, because of mole 2.
    /// </summary>
    public override bool Validate() =>
        CurrentCellData
            .Select(cell => Record<MoleCellStateData>(cell.AdditionalParam))
            .GroupBy(hole => hole.MoleID)
            .All(mole => mole.Any(hole => hole.MoleStatus == Up))
        || Fail("[VALIDATOR][MOLE] At least one mole should be active for each mole ID group.");
}
