namespace TessaSort.Analytics;

/// <summary>What the player is offered.</summary>
public sealed class OffersValues
{
    public string StarterPackTier { get; init; } = "";

    /// <summary>The step at which he stands.</summary>
    public int PurchaseTreeIndex { get; init; }

    /// <summary>The offers in his main menu.</summary>
    public string[] ActiveIcons { get; init; } = [];

    /// <summary>None where he has none.</summary>
    public object? PiggyBank { get; init; }

    /// <summary>In percent.</summary>
    public int PiggyFillRate { get; init; }

    /// <summary>Whether he pays with films or with coins.</summary>
    public string EconomyName { get; init; } = "economy_default";

    public string EconomyState { get; init; } = "economy_unassigned";
}
