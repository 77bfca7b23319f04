namespace TessaSort.Board;

/// <summary>How stacks come into the tray and go back to it.</summary>
public sealed record TrayItemAnimationConfig
{
    public static readonly TrayItemAnimationConfig Default = new();

    /// <summary>From the side into its slot.</summary>
    public float SpawnDuration { get; init; } = 0.3f;

    /// <summary>From one slot to the next.</summary>
    public float SpawnDelta { get; init; } = 0.05f;

    public float SpawnScale { get; init; } = 0.12f;

    public float PunchDuration { get; init; } = 0.3f;

    public int PunchVibrato { get; init; } = 1;

    public float PunchElasticity { get; init; }

    /// <summary>From a wrong place back into its slot.</summary>
    public float BackDuration { get; init; } = 0.3f;

    /// <summary>Until a picked stack hangs under the finger.</summary>
    public float LiftDuration { get; init; } = 0.1f;

    /// <summary>How high a held stack hangs over the board.</summary>
    public float LiftHeight { get; init; } = 2.7f;

    /// <summary>How high it seems to hang over the cell under it.</summary>
    public float Hover { get; init; } = 0.6f;
}
