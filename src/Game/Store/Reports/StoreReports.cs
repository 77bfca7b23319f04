/*
 * Passes each purchase event on to analytics and, when the purchase is valid, to attribution.
 * Connect subscribes Purchased, which adds to the level's revenue, calls TellAttribution and then
 * logs the purchase whatever its status.
 */
using TessaSort.Analytics;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What the reports hear of purchases.</summary>
sealed class StoreReports(IAPStore store, AnalyticsContent analytics)
{
    /// <summary>
    /// Call it once; a second subscription would report each purchase twice.
    /// </summary>
    public void Connect() => IAPGoods.IAPPurchasedEvent += Purchased;

    void Purchased(
        string productID,
        string transactionID,
        string itemName,
        float price,
        IAPRecordStatus status,
        IReadOnlyList<IAPReward> rewards,
        IReadOnlyDictionary<string, object?>? additionalData
    )
    {
        // Only test purchases are kept out of the revenue; a purchase need not be Valid to count
        // here.
        if (status != IAPRecordStatus.Test)
            analytics.Tracker.CurrentLevelTotalIAPRevenue.ApplyChange(price);
        bool isValid = status == IAPRecordStatus.Valid;
        if (isValid)
            TellAttribution(productID, transactionID, price, isFromWeb: additionalData is not null);
        // True when no record has another transaction, so also for an empty book. Two records of
        // this same transaction still count as first.
        bool isFirst = store.IAPRecordBook.GetIAPRecordList().All(record => record.TransactionID == transactionID);
        analytics.System.LogIAPPurchased(productID, transactionID, itemName, price, isValid, rewards, additionalData, isFirst);
    }

    void TellAttribution(string productID, string transactionID, float price, bool isFromWeb)
    {
        var (reports, logger) = (analytics.Reports, analytics.AdjustPurchaseLogger);
        // Looked up now and captured, so the report below carries the price as it was at this
        // call.
        var (amount, currency) = store.PriceOf(productID, price);
        if (isFromWeb)
            reports.Add(logger.LogWebStorePurchaseClient);
        else
            reports.Add(() => logger.LogAllSku((double)amount, currency, productID, transactionID));
        reports.Add(() => logger.LogSpecificSku(productID));
        reports.Add(() => logger.LogIAPPurchase(productID, transactionID));
    }
}
