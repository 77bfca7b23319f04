/*
 * Holds a snapshot set at creation; without values it reads as not active, with its counts at 0.
 */
namespace TessaSort.Analytics;

/// <summary>The race over the clouds.</summary>
public sealed class TreasureQuestValues
{
    public bool IsActive { get; init; }

    public int LifetimeWins { get; init; }

    public int LifetimeJoins { get; init; }

    public int CurrentStreak { get; init; }

    public int JoinedStreak { get; init; }

    public int WinStreak { get; init; }
}
