/*
 * Turns a level and its stamp into readable text, worked out anew at each read, so later changes
 * to the level show up. The two summaries of tiles give each cell a name and let Count tally equal
 * names. Lines pairs the results with labels, many of which are taken from property names by
 * nameof, so renaming such a property also changes what people read.
 */
using TessaSort.Board;

namespace TessaSort.DevTools;

/// <summary>A level in a few words, for people.</summary>
public sealed class EditorLevelMetaData(LevelConfig level, LevelStamp stamp)
{
    /// <summary>
    /// Stands in for the state's name where an open cell holds tiles, and Count sorts by it. The
    /// names A, HighRise, B, A, HighRise become "2 A, 1 B, 2 HighRise": the sort is stable, so the
    /// others stay in the order in which they first appeared.
    /// </summary>
    const string HighRise = "HighRise";

    public string LayoutID => level.Name;

    /// <summary>
    /// Goals of type None are passed over; if no others exist, the text is empty.
    /// </summary>
    public string LevelGoal =>
        string.Join(
            ", ",
            level.Goals.Where(goal => goal.Type != LevelGoalType.None).Select(goal => $"{goal.Target} {EditorNames.Of(goal.Type)}")
        );

    /// <summary>What the player finds.</summary>
    public string InitialTileTypes =>
        Count(
            level.LevelData.Cells.Select(cell =>
                cell is { State: CellState.Open, Types.Count: > 0 } ? HighRise : EditorNames.Of(cell.State)
            )
        );

    /// <summary>What comes to light below it.</summary>
    public string RevealingTileTypes =>
        Count(
            level
                .LevelData.Cells.Where(cell =>
                    cell.State is CellState.WaitingCell or CellState.Curtain or CellState.DronePad or CellState.DroneHandler
                )
                .Select(cell => cell is { NextState: CellState.Open, Types.Count: > 0 } ? HighRise : EditorNames.Of(cell.NextState))
        );

    /// <summary>The tray's first stacks are given.</summary>
    public bool PredefinedTray => level.LevelData.GetPieces(3) is { Count: > 0 };

    /// <summary>Everything by its name, in the order in which it is read.</summary>
    public IEnumerable<(string Name, string Value)> Lines =>
        [
            (nameof(LayoutID), LayoutID),
            (nameof(LevelGoal), LevelGoal),
            (nameof(InitialTileTypes), InitialTileTypes),
            (nameof(RevealingTileTypes), RevealingTileTypes),
            (nameof(level.Difficulty), $"{level.Difficulty}"),
            ("LevelHash", level.Hash),
            (nameof(stamp.Author), stamp.Author),
            (nameof(stamp.CreatedDate), stamp.CreatedDate),
            ("LevelVersion", $"{stamp.Version}"),
            (nameof(PredefinedTray), $"{PredefinedTray}"),
        ];

    // Stacks come last.
    static string Count(IEnumerable<string> things) =>
        string.Join(
            ", ",
            things.GroupBy(thing => thing).OrderBy(same => same.Key == HighRise).Select(same => $"{same.Count()} {same.Key}")
        );
}
