/*
 * Supplies four report blocks, which AddTo registers as functions so that each is read anew when a
 * report needs it. ReadBoard describes the grid and goals, and may give nothing. The other three
 * cover what the player owns of the boosters, the timed boosters that run, and how often each kind
 * has been used. None of them changes the level.
 */
using TessaSort.Analytics;
using TessaSort.App;
using TessaSort.Board;

namespace TessaSort.Level;

/// <summary>Says for the reports how the board stands, and which boosters the player has and uses.</summary>
sealed class LevelValuesReader(LevelContent level)
{
    BoosterSystem Boosters => level.BoosterSystem;

    public void AddTo(ReportBlocks blocks)
    {
        blocks.Add(ReadBoard);
        blocks.Add(ReadBoosters);
        blocks.Add(ReadTimedBoosters);
        blocks.Add(ReadUses);
    }

    AnalyticsCurrentGameStatus? ReadBoard()
    {
        var (board, goals) = (level.Board, level.Board.LevelGoalTracker);
        var cells = board.GridSystem.Cells.Values;
        // Both an empty grid and a missing config mean that no board is in play, and the block is
        // then null.
        if (cells.Count == 0 || goals.LevelConfig is not { } config)
            return null;
        // Only open cells that hold something count as stacks, and a car on top rules a cell out.
        // Of an empty open cell, one with a car and one with two blocks, just the last is a stack.
        var stacks = cells.Where(cell => cell is { State: CellState.Open, Blocks.Count: > 0, TopType: not HexType.Car }).ToList();
        var (coins, videos) = level.ExtraSlotConfig.GetCurrentRVCoinHexCount();
        // The report counts tray slots from 0 but Tray from 1, so slot0 takes Slot1Placements and
        // so on. Goals of type None are left out, and the total of extra slots comes from the
        // config rather than the grid.
        return new()
        {
            current_score_balance = goals.CurrentScore,
            current_color_sets_onboard = stacks.Sum(cell => cell.DistributionCount),
            current_stacks_onboard = stacks.Count,
            current_placeable_cells_count = cells.Count(cell => cell.IsAvailable),
            goal_completed_pct = goals.CalculateGoalPercentage(),
            tray_available_slots = board.TrayAvailableSlots,
            current_available_extra_slot_coin = coins,
            current_available_extra_slot_rv = videos,
            total_extra_slots = config.LevelData.Cells.Count(cell => cell.State == CellState.RV),
            slot0_possible_placements = Tray.Slot1Placements,
            slot1_possible_placements = Tray.Slot2Placements,
            slot2_possible_placements = Tray.Slot3Placements,
            current_goals_breakdown =
            [
                .. goals
                    .Goals.Where(goal => goal.Type != LevelGoalType.None)
                    .Select(goal => new CurrentGameGoalsBreakdown($"{goal.Type}", goal.Achieved)),
            ],
        };
    }

    /// <summary>
    /// These are amounts in hand, where -1 marks a booster that is still locked; ReadUses has the
    /// counts of use.
    /// </summary>
    AnalyticsBoosterBalance ReadBoosters() =>
        new()
        {
            hammer = Balance(Boosters.HammerBooster),
            replace = Balance(Boosters.ReplaceBooster),
            refresh = Balance(Boosters.RefreshBooster),
            vacuum = Balance(Boosters.VacuumBooster),
        };

    /// <summary>
    /// State and remaining time come from separate places: the state from the entry in InfoList,
    /// the time from the timed booster system itself.
    /// </summary>
    AnalyticsTimedBoosterData ReadTimedBoosters()
    {
        var times = level.TimedBoosters;
        return new()
        {
            timed_hammer_state = Timed(BoosterType.Hammer).ActiveStatus,
            timed_hammer_remaining_time = times.GetRemainingTime(BoosterType.Hammer),
            timed_refresh_state = Timed(BoosterType.Refresh).ActiveStatus,
            timed_refresh_remaining_time = times.GetRemainingTime(BoosterType.Refresh),
            timed_replace_state = Timed(BoosterType.Replace).ActiveStatus,
            timed_replace_remaining_time = times.GetRemainingTime(BoosterType.Replace),
        };
    }

    /// <summary>
    /// Passes on running totals, not the uses in this level alone; LevelTestFigures subtracts a
    /// starting value for that.
    /// </summary>
    BoosterUseValues ReadUses() =>
        new()
        {
            Hammer = Boosters.HammerBooster.TotalUsedCount,
            Replace = Boosters.ReplaceBooster.TotalUsedCount,
            Refresh = Boosters.RefreshBooster.TotalUsedCount,
            Vacuum = Boosters.VacuumBooster.TotalUsedCount,
            TimedHammer = Timed(BoosterType.Hammer).LifeTimeUsed,
            TimedReplace = Timed(BoosterType.Replace).LifeTimeUsed,
            TimedRefresh = Timed(BoosterType.Refresh).LifeTimeUsed,
        };

    /// <summary>
    /// First throws if InfoList has no entry of this type, so hammer, refresh and replace must each
    /// be in it before a report is read.
    /// </summary>
    TimedBoosterStatus Timed(BoosterType type) => level.TimedBoosters.InfoList.First(status => status.Type == type);

    /// <summary>
    /// Tells a locked booster, -1, from an unlocked one of which the player has none, 0.
    /// </summary>
    static int Balance(Booster booster) => booster.IsUnlocked ? booster.Count : -1;
}
