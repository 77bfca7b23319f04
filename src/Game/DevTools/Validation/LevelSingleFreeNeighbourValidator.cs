/*
 * Groups the present cells of both states into things by id, and wants one cell beside each thing
 * that can become free. Cells of the thing itself don't count, or its parts would serve each
 * other.
 */
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>Stacks can be cleared beside each thing that lies on several cells.</summary>
sealed class LevelSingleFreeNeighbourValidator(CellState state, List<CellData> cells, List<LevelGoal> goals, CellState partner)
    : LevelMechanicValidator(state, cells, goals, partner)
{
    public override bool Validate() =>
        CurrentCellData
            .GroupBy(IdOf)
            .All(thing =>
                thing.Any(cell => AllCells.NeighboursOf(cell).Any(other => !thing.Contains(other) && CellUtilities.CanBecomeFree(other)))
            ) || Fail($"[VALIDATOR][MISSING] {CellState} has no free neighbors.");

    /// <summary>
    /// The state is the validator's own, not the cell's, so both halves of a cupboard are read the
    /// same way.
    /// </summary>
    int IdOf(CellData cell) =>
        CellState == CellState.CupboardPrimary ? Record<CupboardCellStateData>(cell.AdditionalParam).CupboardId : cell.Probability;
}
