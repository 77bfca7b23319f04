/*
 * Holds a snapshot set at creation; without values it reads as inactive, with an empty theme and 0
 * for the numbers.
 */
namespace TessaSort.Analytics;

/// <summary>The event with the pinata.</summary>
public sealed class PinataValues
{
    public bool IsActive { get; init; }

    public int OverallProgressPct { get; init; }

    public int CheckpointProgressPct { get; init; }

    public int Checkpoint { get; init; }

    public string Theme { get; init; } = "";

    public int RemoteMultiplier { get; init; }

    public int CurrentMultiplier { get; init; }
}
