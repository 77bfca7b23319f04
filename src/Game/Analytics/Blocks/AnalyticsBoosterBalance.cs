using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>How many boosters the player has; -1 for one that he has yet to unlock.</summary>
public sealed class AnalyticsBoosterBalance
{
    public int hammer = -1;
    public int replace = -1;
    public int refresh = -1;
    public int vacuum = -1;

    public override string ToString() => Json.Write(this);
}
