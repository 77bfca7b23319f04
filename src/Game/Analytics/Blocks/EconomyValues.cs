namespace TessaSort.Analytics;

/// <summary>What the player has, and which prices are his.</summary>
public sealed class EconomyValues
{
    public int Coins { get; init; }

    public int Lives { get; init; }

    /// <summary>The name of his prices.</summary>
    public string GameplayEconomyTag { get; init; } = "";
}
