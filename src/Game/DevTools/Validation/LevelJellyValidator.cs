/*
 * Fails when a piece of a jelly, present or coming, has no cell on its side that can become free,
 * unless HasGridDirectHitMechanics lets the level pass. LevelCostAsGoalValidator uses Read too, so
 * both take the number of pieces from the same mended record.
 */
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>Stacks can be cleared on a side of each piece.</summary>
sealed class LevelJellyValidator(List<CellData> cells, List<LevelGoal> goals) : NeighborValidator(CellState.Jelly, cells, goals)
{
    public override bool Validate() =>
        CurrentCellData.TrueForAll(cell => IsServed(cell, cell.AdditionalParam, cell.Cost))
            && NextCellData.TrueForAll(cell => IsServed(cell, cell.NextAdditionalParam, cell.NextCost))
        || HasGridDirectHitMechanics()
        || Fail($"[VALIDATOR][REQUIRED] {CellState} Each segment should have atleast one free neighbour cell.");

    public static JellyStateData Read(string json)
    {
        var jelly = Record<JellyStateData>(json);
        jelly.Mend();
        return jelly;
    }

    bool IsServed(CellData cell, string json, int cost)
    {
        var jelly = Read(json);
        var served = AllCells
            .NeighboursOf(cell)
            .Where(CellUtilities.CanBecomeFree)
            .Select(neighbour => jelly.GetJellyIndexOnRotation(CellUtilities.GetDirection(cell.Index, neighbour.Index)));
        // With a cost of 3 and 6 pieces, the indices 0, 1 and 2 must all be among those served. A
        // cost below 1 still asks for piece 0.
        return !Enumerable.Range(0, Math.Clamp(cost, 1, jelly.Pieces)).Except(served).Any();
    }
}
