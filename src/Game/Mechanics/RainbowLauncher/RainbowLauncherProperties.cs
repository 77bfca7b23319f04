namespace TessaSort.Mechanics;

/// <summary>What the event of the rainbow launcher sets for this player. Without it there are only classic launchers.</summary>
static class RainbowLauncherProperties
{
    /// <summary>A launcher starts charged, and charges itself again after its first shot only.</summary>
    public static bool IsSingleShotStart { get; set; }

    /// <summary>It charges itself again after every shot.</summary>
    public static bool IsSingleShotAlways { get; set; }

    /// <summary>New launchers are shown.</summary>
    public static bool IsNewRainbowLauncherActive { get; set; }

    /// <summary>How often a new launcher can shoot; 0 is without end.</summary>
    public static int RainbowShots { get; set; }
}
