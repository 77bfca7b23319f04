using TessaSort.App;

namespace TessaSort.LiveOps;

/// <summary>The calendar of all events, the most important first.</summary>
public sealed class GameEventsList : FirebaseJsonData
{
    /// <summary>How many may stand on a side of the main menu.</summary>
    public int MaxAllowedConsecutiveEventsCount = 6;

    public GameEventData[] GameEvents = [];
}
