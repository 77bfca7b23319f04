/*
 * Holds a snapshot of the event that can be set only at creation; what is left out stays false or
 * 0.
 */
namespace TessaSort.Analytics;

/// <summary>The event with the donuts.</summary>
public sealed class DonutCrazeValues
{
    public bool IsActive { get; init; }

    public int Stage { get; init; }

    public int Donuts { get; init; }

    public int DonutsUsed { get; init; }

    public int HighestStage { get; init; }

    public int StageProgress { get; init; }

    public int StageSlots { get; init; }
}
