namespace TessaSort.LiveOps;

/// <summary>A step on the way to a better launcher.</summary>
public sealed class RainbowLauncherEventStepsConfigData
{
    /// <summary>So many won levels reach it, counted from the first one.</summary>
    public int LevelsRequired;

    /// <summary>How often a launcher shoots in each level; 0 is without end.</summary>
    public int LaunchesAllowed;

    /// <summary>What it makes of the difficulty; 1 leaves it as it is.</summary>
    public float DDPercentage;
}
