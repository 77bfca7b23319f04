namespace TessaSort.LiveOps;

/// <summary>The wins that the player has seen counted, so that each is shown once.</summary>
public sealed class RainbowLauncherEventViewSaveData
{
    /// <summary>In the event's own view.</summary>
    public int LastSeenLevelsCompletedCount;

    /// <summary>On its button in the main menu.</summary>
    public int MMIconLastSeenLevelsCount;
}
