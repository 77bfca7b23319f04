/*
 * Puts together one report block on the level in play, fresh at each Read and with nothing kept in
 * between. It mixes two sources: the grid, for how the cells stand now, and the level's config,
 * for its name, layout, time goal and total of extra slots. The small helpers below decide which
 * cells count as blocked or as a mechanic.
 */
using TessaSort.Analytics;
using TessaSort.Board;
using TessaSort.Mechanics;

namespace TessaSort.Level;

/// <summary>Describes the level in play for the reports.</summary>
sealed class LevelInfoValues(LevelContent level)
{
    // What developers call a cell that asks for cleared tiles.
    const string COST_TILE_NAME = "Locked Slot";

    BoardContent Board => level.Board;

    public AnalyticsLevelInfo? Read()
    {
        var goals = Board.LevelGoalTracker;
        // Without a loaded level there is nothing to describe, and null says so.
        if (goals.LevelConfig is not { } config)
            return null;
        var cells = Board.GridSystem.Cells.Values;
        var (coins, videos) = level.ExtraSlotConfig.GetCurrentRVCoinHexCount();
        // Mechanics are named first and made distinct after, so two Cost cells give a single
        // "Locked Slot". A level without override data reports a time goal of 0.
        return new()
        {
            layout_id = config.Hash,
            level_name = config.Name,
            total_placeable_cells = cells.Count(cell => cell.IsAvailable),
            total_blocked_cells = cells.Count(IsBlocked),
            target_goal = goals.TargetGoal,
            available_rv_cells = videos,
            dd_enabled = Board.DDSystem.IsValid,
            dd_value = Board.DDSystem.AnalyticsDDValue,
            avail_cs = coins,
            totl_avail_es = config.LevelData.Cells.Count(cell => cell.State == CellState.RV),
            is_time_based_level = config.LevelDifficultyOverrideData is { IsTimeBased: true },
            time_goal_seconds = config.LevelDifficultyOverrideData?.LevelTime ?? 0,
            available_mechanics = [.. cells.Select(cell => cell.State).Where(IsMechanic).Select(NameOf).Distinct()],
            goals_breakdown =
            [
                .. goals
                    .Goals.Where(goal => goal.Type != LevelGoalType.None)
                    .Select(goal => new AnalyticsLevelInfoGoalBreakdown($"{goal.Type}", goal.Target)),
            ],
            rainbow_launcher_active = RainbowLauncherProperties.IsNewRainbowLauncherActive,
            rainbow_launches_count = RainbowLauncherProperties.RainbowShots,
        };
    }

    /// <summary>
    /// Open and dead cells are plain board, and RV cells have counts of their own in the report.
    /// </summary>
    static bool IsMechanic(CellState state) => state is not (CellState.Open or CellState.Dead or CellState.RV);

    /// <summary>
    /// All other states go by their enum name, so renaming a member of CellState changes what is
    /// reported.
    /// </summary>
    static string NameOf(CellState state) => state == CellState.Cost ? COST_TILE_NAME : $"{state}";

    /// <summary>
    /// Any block on a cell makes it blocked. An empty one counts only if it is marked as
    /// non-placeable and has no part in a generator.
    /// </summary>
    static bool IsBlocked(Cell cell) =>
        cell.Blocks.Count > 0 || cell is { IsVisualNonPlaceable: true, IsGeneratorState: false, IsGeneratorHelperState: false };
}
