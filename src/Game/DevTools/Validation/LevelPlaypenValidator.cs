/*
 * Adds up the tiles of present and coming pools and wants exactly the goal's target; no goal
 * counts as 0, so pools without tiles pass then.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>Each tile in a pool is a ball.</summary>
sealed class LevelPlaypenValidator(List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(CellState.Playpen, cells, goals)
{
    public override bool Validate() =>
        CurrentCellData.Concat(NextCellData).Sum(cell => cell.Types.Count) == (Goal?.Target ?? 0)
        || Fail(Goal is null ? $"[VALIDATOR][MISSING] {CellState}'s goal missing." : $"[VALIDATOR][MISMATCH] {CellState}'s goal is WRONG.");
}
