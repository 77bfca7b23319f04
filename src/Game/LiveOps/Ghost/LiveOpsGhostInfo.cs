namespace TessaSort.LiveOps;

/// <summary>The seconds since the start of a race after which a level was done.</summary>
public readonly record struct LiveOpsGhostLevelInfo(int TimeToComplete);

/// <summary>Who plays against his own last victory plays against this.</summary>
public sealed class LiveOpsGhostInfo
{
    /// <summary>The race that the ghost repeats.</summary>
    public List<LiveOpsGhostLevelInfo> LastFullEvent = [];

    /// <summary>The one in which the player is.</summary>
    public List<LiveOpsGhostLevelInfo> CurrentEvent = [];

    /// <summary>Which of the opponents it is, from 0 to 3.</summary>
    public int GhostIndex;
}
