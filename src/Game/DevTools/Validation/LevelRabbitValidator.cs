using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.DevTools;

/// <summary>A rabbit finds a carrot in each of its mounds but the first, and one if it has no other.</summary>
sealed class LevelRabbitValidator(List<CellData> cells, List<LevelGoal> goals) : LevelMechanicValidator(CellState.Rabbit, cells, goals)
{
    public override bool Validate()
    {
        int carrots = CurrentCellData
            .GroupBy(cell => Record<RabbitStateData>(cell.AdditionalParam).ID)
            .Sum(mounds => Math.Max(1, mounds.Count() - 1));
        int target = Goal?.Target ?? 0;
        return carrots == target || Fail($"[VALIDATOR][MISMATCH] {CellState}'s goal is wrong. Expected {carrots}, got {target})");
    }
}
