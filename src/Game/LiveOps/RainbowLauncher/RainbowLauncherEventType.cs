namespace TessaSort.LiveOps;

/// <summary>What a lost level costs.</summary>
public enum RainbowLauncherEventType
{
    /// <summary>All wins, but only from who has a launcher.</summary>
    LevelBased = 0,

    /// <summary>All wins.</summary>
    StreakBased = 1,
}
