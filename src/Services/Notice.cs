namespace TessaSort.Services;

/// <summary>What the game says to a player who is not there.</summary>
/// <param name="Seconds">From now on. If he is back before, it is never said.</param>
public sealed record Notice(int Id, string Title, string Text, int Seconds)
{
    /// <summary>It has brought him back, or had to wait for him.</summary>
    public bool IsAnswered { get; init; }

    /// <summary>It was on his screen while the game was not.</summary>
    public bool WasShown { get; init; }
}
