/*
 * Fails when soil bombs with the same Id are not all linked through neighbours of their own group.
 */
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>The bombs of a group lie in one piece of soil.</summary>
sealed class LevelSoilValidator(List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(CellState.SoilBomb, cells, goals)
{
    public override bool Validate()
    {
        foreach (var group in CurrentCellData.GroupBy(cell => Record<SoilBombStateData>(cell.AdditionalParam).Id))
        {
            List<CellData> joined = [group.First()];
            // The list grows while the loop runs, so each cell found is searched in turn, and
            // Except keeps out those already there, which ends it. ToList finishes the query
            // before AddRange changes the list it reads.
            for (int i = 0; i < joined.Count; i++)
                joined.AddRange(AllCells.NeighboursOf(joined[i]).Intersect(group).Except(joined).ToList());
            if (joined.Count < group.Count())
                return Fail($"[VALIDATOR][MISMATCH] SoilBomb ID {group.Key} cells are disconnected.");
        }
        return true;
    }
}
