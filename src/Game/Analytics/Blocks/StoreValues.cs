namespace TessaSort.Analytics;

/// <summary>What the player has bought, and what he sees of the store.</summary>
public sealed class StoreValues
{
    /// <summary>Why he might buy something now.</summary>
    public string PurchaseIntent { get; init; } = "";

    /// <summary>The screen on which he does.</summary>
    public string PurchasePlacement { get; init; } = "";

    /// <summary>Which store is open.</summary>
    public string ShopIntent { get; init; } = "";

    /// <summary>What it showed when he last pressed a price.</summary>
    public object? ShopViewState { get; init; }

    /// <summary>The cards in another popup when he last pressed a price there; none where there were none.</summary>
    public object? OfferCardsOrder { get; init; }

    public int PurchaseCount { get; init; }
}
