namespace TessaSort.Analytics;

/// <summary>What the player has ever bought, and at which of his levels.</summary>
public sealed class IAPPurchasesRecord
{
    const int LevelsTold = 5;

    readonly DBString _purchases = new("IAPPurchasesRecord", DBCollection.Analytics) { IsEarned = true };

    /// <summary>Brings together what was once kept under the long and the short name of a product.</summary>
    public void Init()
    {
        var info = _purchases.Read<IAPPurchaseInfo>();
        var products = info.PurchasedItems.GroupBy(item => IAPPurchaseInfo.ShortName(item.SKU)).ToList();
        if (products.Count == info.PurchasedItems.Count)
            return;
        info.PurchasedItems = products.ConvertAll(static items => new IAPRecordPurchasedItemInfo
        {
            SKU = items.Key,
            Count = items.Sum(item => item.Count),
        });
        _purchases.Write(info);
    }

    public void InAppPurchased(int levelNumber, string skuID) =>
        _purchases.Change<IAPPurchaseInfo>(info => info.Purchase(levelNumber, skuID));

    /// <summary>All products, and the levels of the last purchases.</summary>
    public IAPPurchaseInfo GetData()
    {
        var info = _purchases.Read<IAPPurchaseInfo>();
        info.LevelsList.RemoveRange(0, Math.Max(0, info.LevelsList.Count - LevelsTold));
        return info;
    }
}
