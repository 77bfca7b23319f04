/*
 * Turns the raw data of a generated level into the texts and flags that a designer sees. The
 * level's JSON is parsed when Config is first asked for, directly or through Name or Stats, and
 * the outcome is kept. That first reading also checks the cells and thresholds, and writes what is
 * wrong to the log without withholding the level. Rates and ratings are worked out from the data
 * again at each call.
 */
using System.Globalization;
using TessaSort.Board;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.DevTools;

/// <summary>What a designer reads of a generated level.</summary>
public sealed class GeneratedLevel(AILevel level)
{
    const int Faulty = 1;
    const int LastThreshold = 1_000_000;

    LevelConfig? _config;
    /// <summary>
    /// A null config can also be the result of a reading, so this flag tells whether one took
    /// place. Without it an unreadable level would be parsed again at each call.
    /// </summary>
    bool _isRead;

    public AILevel Data => level;

    /// <summary>The level itself; null when it cannot be read, which the log then tells, like its other faults.</summary>
    public LevelConfig? Config
    {
        get
        {
            if (_isRead)
                return _config;
            _isRead = true;
            _config = LevelConfig.FromJson(level.Json);
            ValidateLevel();
            return _config;
        }
    }

    public string Name => Config?.Name ?? "unreadable";

    /// <summary>
    /// One score of 1 is enough. A score of 0 counts as not rated and so does not make a level
    /// faulty.
    /// </summary>
    public bool IsFaulty => level.SymmetryScore == Faulty || level.MechanicsScore == Faulty;

    public bool IsRated => level.SymmetryScore != 0 || level.MechanicsScore != 0;

    /// <summary>It is being played, and soon somebody knows more.</summary>
    public static bool IsInPlay(AILevel level) => TriesAt(level) is { Attempts: SimulationDetails.Running };

    /// <summary>How often it was lost by machine, or why nobody knows.</summary>
    public string FailRate
    {
        get
        {
            // Attempts may hold a mark instead of a count, so the marks and zero are sorted out
            // before the division. 25 losses in 100 attempts give "25.00%", and details that
            // cannot be read give "0.00%".
            if (TriesAt(level) is not { } details)
                return Percent(0);
            return (int)details.Attempts switch
            {
                (int)SimulationDetails.Running => "In Progress",
                (int)SimulationDetails.Failed => "Not played",
                0 => Percent(0),
                _ => Percent(details.Fail / details.Attempts * 100),
            };
        }
    }

    public string MatchRatio => Percent(Json.TryRead<SimilarityDetails>(level.SimilarityDetails, out var details) ? details.MatchRatio : 0);

    public string Stats
    {
        get
        {
            // An unreadable level has no goals to list, but its other lines are still shown.
            var goals =
                Config
                    ?.Goals.Where(goal => goal.Type != LevelGoalType.None)
                    .Select(goal => $"  • {EditorNames.Of(goal.Type)}: {goal.Target}")
                ?? [];
            return string.Join(
                '\n',
                [
                    $"Reference Id: {level.ReferenceLevelId}",
                    $"Rated By: {level.UpdatedBy}",
                    $"Sim FailRate: {FailRate}",
                    $"Match Ratio: {MatchRatio}",
                    "Goal Summary:",
                    .. goals,
                ]
            );
        }
    }

    static SimulationDetails? TriesAt(AILevel level) =>
        Json.TryRead<SimulationDetails>(level.SimulationDetails, out var details) ? details : null;

    /// <summary>
    /// The value is already in percent, so 12.5 becomes "12.50%", with a point in every culture.
    /// </summary>
    static string Percent(float value) => value.ToString("0.00", CultureInfo.InvariantCulture) + "%";

    void ValidateLevel()
    {
        if (_config is not { LevelData.Cells: var cells, Thresholds: var thresholds })
            return;
        if (cells.Exists(cell => cell is { State: CellState.Dead, Types.Count: > 0 }))
            Log.Error("AI", $"Level has dead cells with types assigned. Level ID: {level.Id}");
        // Both limits belong to the board, which makes 11 rows and 9 columns. One coordinate
        // outside is enough.
        if (cells.Exists(cell => cell is not { Row: >= -5 and <= 5, Col: >= -4 and <= 4 }))
            Log.Error("AI", $"Level has out of bound cells, Level ID: {level.Id}");
        if (cells.DistinctBy(cell => cell.Index).Count() != cells.Count)
            Log.Error("AI", $"Level has duplicate cells. Level ID: {level.Id}");
        // Only the last threshold is checked, and it has to be 1,000,000. An empty list does not
        // match the pattern and logs nothing.
        if (thresholds is [.., { HexCount: not LastThreshold and var last }])
            Log.Error("AI", $"Level has Invalid threshold. Level ID: {level.Id} || Threshold: {last}");
    }
}
