namespace TessaSort.LiveOps;

/// <summary>How far the player is on his way to a launcher.</summary>
public sealed class RainbowLauncherEventSaveData
{
    /// <summary>A <see cref="GameEventState"/>: he is in it or not.</summary>
    public int StateId;

    /// <summary>The wins that count.</summary>
    public int CurrentLevelsCompletedCount;

    /// <summary>The step whose launcher he has; -1 before the first.</summary>
    public int StepIndex = -1;

    // What he had when he lost a level with which he may still go on.
    public int PreviousLevelsCompletedCount;
    public int PreviousStepIndex = -1;

    // How often he has reached each step.
    public int LifetimeCheckpoint1Reached;
    public int LifetimeCheckpoint2Reached;
    public int LifetimeCheckpoint3Reached;

    public RainbowLauncherEventViewSaveData ViewSaveData = new();
}
