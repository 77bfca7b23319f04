using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>Which boosters are free now, and for how many seconds more.</summary>
public sealed class AnalyticsTimedBoosterData
{
    public bool timed_hammer_state;
    public int timed_hammer_remaining_time;
    public bool timed_refresh_state;
    public int timed_refresh_remaining_time;
    public bool timed_replace_state;
    public int timed_replace_remaining_time;

    public override string ToString() => Json.Write(this);
}
