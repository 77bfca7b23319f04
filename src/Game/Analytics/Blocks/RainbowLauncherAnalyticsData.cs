using TessaSort.Engine.Storage;

namespace TessaSort.Analytics;

/// <summary>The event that makes rainbow launchers stronger. Where there is none, reports say nothing of it.</summary>
public sealed class RainbowLauncherAnalyticsData
{
    /// <summary>As the board counts them.</summary>
    public int rainbow_launches_used_inlevel;
    public int current_rainbow_launcher_checkpoint;
    public int lifetime_rainbow_launcher_used;
    public string rainbow_launcher_state = "";
    public float dd_rainbow_launcher;
    public int lifetime_checkpoint1_reached;
    public int lifetime_checkpoint2_reached;
    public int lifetime_checkpoint3_reached;

    public override string ToString() => Json.Write(this);
}
