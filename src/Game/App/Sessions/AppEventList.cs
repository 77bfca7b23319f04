/*
 * Stores finished levels and merges two such lists: Join drops duplicates, sorts by time and keeps
 * the latest, up to the longer list's length.
 */
namespace TessaSort.App;

public enum AppEventType
{
    LevelCompleted = 1,
    LevelFailed = 2,
}

public sealed class AppEventData
{
    public AppEventType Type;
    public int Level;
    public int Time;
}

/// <summary>The last levels that the player has won or lost, the oldest first.</summary>
public sealed class AppEventList
{
    public List<AppEventData> Events = [];

    /// <summary>
    /// Ignores "before". Lists of 3 and 5 sharing 2 leave 6, of which 5 stay.
    /// </summary>
    public static AppEventList Join(AppEventList before, AppEventList here, AppEventList there) =>
        new()
        {
            Events =
            [
                .. there
                    .Events.Concat(here.Events)
                    .DistinctBy(static happened => (happened.Time, happened.Type, happened.Level))
                    .OrderBy(static happened => happened.Time)
                    .TakeLast(Math.Max(here.Events.Count, there.Events.Count)),
            ],
        };
}
