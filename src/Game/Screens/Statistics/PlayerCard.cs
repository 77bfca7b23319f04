namespace TessaSort.Screens;

/// <summary>A player as others may see him.</summary>
/// <param name="Joined">When he began; null if nobody knows.</param>
public sealed record PlayerCard(string Name, string CountryCode, DateTime? Joined, int Level)
{
    /// <summary>In percent.</summary>
    public int WinRate { get; init; }

    public int FirstTryWins { get; init; }

    public int TowersClimbed { get; init; }

    public int StacksPlaced { get; init; }

    public int BestWinStreak { get; init; }

    public int CurrentWinStreak { get; init; }
}
