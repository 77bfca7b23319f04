using TessaSort.Economy;

namespace TessaSort.Store;

/// <param name="additionalData">What else the reports say of it, if it was bought elsewhere.</param>
public delegate void IAPPurchased(
    string productID,
    string transactionID,
    string itemName,
    float price,
    IAPRecordStatus status,
    IReadOnlyList<IAPReward> rewards,
    IReadOnlyDictionary<string, object?>? additionalData
);
