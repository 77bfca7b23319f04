/*
 * Holds a snapshot set at creation; Position is 0 when left out, not -1 as the ranks in
 * LeaderboardValues are.
 */
namespace TessaSort.Analytics;

/// <summary>The race against others.</summary>
public sealed class RaceEventValues
{
    public bool IsActive { get; init; }

    public int Score { get; init; }

    public int Position { get; init; }

    public int LifetimePlayed { get; init; }

    public int LifetimeWon { get; init; }

    public int LosingStreak { get; init; }

    public bool IsGhostEnabled { get; init; }
}
