using TessaSort.Economy;

namespace TessaSort.Store;

public delegate void IAPPurchased(
    string productID,
    string transactionID,
    string itemName,
    float price,
    IAPRecordStatus status,
    IReadOnlyList<IAPReward> rewards
);
