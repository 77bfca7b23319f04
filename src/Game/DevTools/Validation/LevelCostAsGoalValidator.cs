using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>What a cell holds for its goal is in its cost.</summary>
sealed class LevelCostAsGoalValidator(CellState state, List<CellData> cells, List<LevelGoal> goals, CellState? partner = null)
    : GoalValidator(state, cells, goals, partner)
{
    protected override int AmountOf(CellState state, int cost, string json) =>
        state switch
        {
            // Two for each egg, one for an egg that is cracked.
            CellState.BirdNest => (cost + 1) / 2,
            // However high it is.
            CellState.Grass => Math.Clamp(cost, 0, 1),
            CellState.Gem => 1,
            CellState.FridgeCan => Math.Clamp(cost, 1, FridgeHex.MostCans),
            CellState.SeedBox => Math.Clamp(cost, 1, SeedBoxHex.MostPouches),
            CellState.Jelly => Math.Clamp(cost, 1, LevelJellyValidator.Read(json).Pieces),
            // One of its cost is for the doors, and the rest for the cups.
            CellState.CupboardPrimary or CellState.CupboardSecondary => cost - 1,
            _ => cost,
        };

    protected override bool Compare(int target, int onGrid) =>
        onGrid == target || Fail($"[VALIDATOR][MISMATCH] {CellState}'s goal is wrong. Expected {target}, got {onGrid}.");
}
