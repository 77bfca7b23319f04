using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Store;

/// <summary>Remembers what the player saw when he bought something. The reports of purchases say it.</summary>
public sealed class StoreAnalyticsTracker
{
    const string ProductPrefix = "tessasort.";

    /// <summary>Which store is open: "store_compact", "store_full" or none.</summary>
    public string Intent { get; private set; } = "";

    /// <summary>The compact store at the last press of a price. Of a full one nothing is said.</summary>
    public StoreViewState OnPurchaseShopViewState { get; private set; } = new();

    /// <summary>The strip of cards inside another popup, at the last press there.</summary>
    public StoreViewState OnPurchaseOfferCardsOrder { get; private set; } = new();

    public void TrackStoreIntent(bool isCompactShop) => Intent = isCompactShop ? "store_compact" : "store_full";

    public void TrackStoreViewState(IReadOnlyList<StoreSection> shopSections, bool isCompactShop) =>
        OnPurchaseShopViewState = isCompactShop ? StateOf(shopSections) : new();

    public void TrackOfferCardsOrder(StoreSection section) => OnPurchaseOfferCardsOrder = StateOf([section]);

    public void ClearShopTrackers() => (Intent, OnPurchaseShopViewState) = ("", new());

    public void ClearOfferCardsOrderTrackers() => OnPurchaseOfferCardsOrder = new();

    public void DebugPrintTrackers() =>
        Log.Error("Store", $"Shop Intent: {Intent} | Shop View State: {Json.Write(OnPurchaseShopViewState)}");

    static StoreViewState StateOf(IReadOnlyList<StoreSection> sections) =>
        new()
        {
            Data =
            [
                .. sections
                    .Where(section => section.Items.Count > 0)
                    .Select((section, i) => new StoreViewRowData { RowNum = i + 1, RowData = [.. section.Items.Select(NameOf)] }),
            ],
        };

    static string NameOf(TessaIAPItem item)
    {
        int prefix = item.SKU.IndexOf(ProductPrefix, StringComparison.OrdinalIgnoreCase);
        return (prefix < 0 ? item.SKU : item.SKU[(prefix + ProductPrefix.Length)..]).ToLowerInvariant();
    }
}
