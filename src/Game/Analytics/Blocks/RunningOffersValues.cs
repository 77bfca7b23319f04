namespace TessaSort.Analytics;

/// <summary>What the player is offered now.</summary>
public sealed class RunningOffersValues
{
    /// <summary>The offers in his main menu.</summary>
    public string[] ActiveIcons { get; init; } = [];

    /// <summary>None where he has none.</summary>
    public object? PiggyBank { get; init; }

    /// <summary>In percent.</summary>
    public int PiggyFillRate { get; init; }
}
