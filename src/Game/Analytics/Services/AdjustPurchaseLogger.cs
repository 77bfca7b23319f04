/*
 * Turns purchases into attribution events: each public method builds one event and hands it
 * straight to the injected service, with no check for repeats, so a second call reports the
 * purchase again.
 */
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>Tells whoever has brought the player what he has paid for.</summary>
public sealed class AdjustPurchaseLogger(IAttribution attribution)
{
    public void LogAllSku(double price, string currencyCode, string productID, string transactionID) =>
        attribution.Track(new("IAPAllSKUToken", price, currencyCode, About(productID, transactionID)));

    /// <summary>
    /// The product is part of the name, so each one has an event of its own: "coins" becomes
    /// "IAPPurchased.coins".
    /// </summary>
    public void LogSpecificSku(string productID) => attribution.Track(new($"IAPPurchased.{productID}"));

    public void LogIAPPurchase(string productID, string transactionID) =>
        attribution.Track(new("IAPPurchaseToken", Parameters: About(productID, transactionID)));

    public void LogWebStorePurchaseClient() => attribution.Track(new("IAPPurchaseWebStoreClient"));

    static Dictionary<string, string> About(string productID, string transactionID) =>
        new() { ["productID"] = productID, ["transactionID"] = transactionID };
}
