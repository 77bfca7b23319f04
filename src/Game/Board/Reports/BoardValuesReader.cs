/*
 * Gathers board state into one BoardValues record for the reports. AddTo hands over Read itself
 * rather than a finished record, so each call of Read takes the values of that moment.
 */
using TessaSort.Analytics;

namespace TessaSort.Board;

/// <summary>Says for the reports which level the player has, and how he has set the board.</summary>
sealed class BoardValuesReader(BoardContent board)
{
    public void AddTo(ReportBlocks blocks) => blocks.Add(Read);

    /// <summary>
    /// The score is 0 while the grid has no cells, and a test catalog's name, if not empty, goes
    /// before the current catalog.
    /// </summary>
    BoardValues Read() =>
        new()
        {
            Score = board.GridSystem.Cells.Count > 0 ? board.LevelGoalTracker.CurrentScore : 0,
            Catalog = board.LevelTestingConfig?.CatalogStringForAnalytics is { Length: > 0 } test
                ? test
                : board.CatalogConfig.CurrentCatalog,
            LevelSequenceInCatalog = board.LevelSequenceInCatalog,
            IsRolodexLevel = board.IsInRolodex,
            DDValue = board.DDSystem.AnalyticsDDValue,
            TestData = board.LevelTestingConfig?.UserDetailData,
            IsColorBlindEnabled = board.ColorBlindEnabled,
            IsNumbersEnabled = board.CellNumbersEnabled,
            IsSmartRefreshUsed = SpawningAlgorithm.SmartRefreshUsed,
            DidGetPowerupPieces = SpawningAlgorithm.DidGetPowerupPieces,
        };
}
