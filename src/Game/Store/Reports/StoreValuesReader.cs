using TessaSort.Analytics;

namespace TessaSort.Store;

/// <summary>Says for the reports what the player has bought, and what he sees of the store.</summary>
sealed class StoreValuesReader(StoreContent store)
{
    public StoreValues Read()
    {
        var (system, tracker) = (store.StoreSystem, store.StoreSystem.StoreAnalyticsTracker);
        return new()
        {
            PurchaseIntent = system.IAPIntent,
            PurchasePlacement = system.IAPIntent.Placement,
            ShopIntent = tracker.Intent,
            ShopViewState = tracker.OnPurchaseShopViewState,
            OfferCardsOrder = tracker.OnPurchaseOfferCardsOrder is { Data.Count: > 0 } cards ? cards : null,
            PurchaseCount = store.IAPStore.IAPRecordBook.GetIAPRecordList().Count,
        };
    }
}
