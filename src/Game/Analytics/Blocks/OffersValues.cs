namespace TessaSort.Analytics;

/// <summary>How the player pays, and how far he is with what he is offered.</summary>
public sealed class OffersValues
{
    public string StarterPackTier { get; init; } = "";

    /// <summary>The step at which he stands.</summary>
    public int PurchaseTreeIndex { get; init; }

    /// <summary>Whether he pays with films or with coins.</summary>
    public string EconomyName { get; init; } = "economy_default";

    public string EconomyState { get; init; } = "economy_unassigned";
}
