namespace TessaSort.Analytics;

/// <summary>What the player has ever bought, and at which of his levels.</summary>
public sealed class IAPPurchasesRecord
{
    const int LevelsTold = 5;

    readonly DBString _purchases = new("IAPPurchasesRecord", DBCollection.Analytics) { Join = Join.Of<IAPPurchaseInfo>(Both) };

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

    static IAPPurchaseInfo Both(IAPPurchaseInfo before, IAPPurchaseInfo here, IAPPurchaseInfo there)
    {
        there.LevelsList.AddRange(here.LevelsList.Skip(before.LevelsList.Count));
        foreach (var item in here.PurchasedItems)
        {
            int more = item.Count - (before.PurchasedItems.Find(known => known.SKU == item.SKU)?.Count ?? 0);
            if (there.PurchasedItems.Find(known => known.SKU == item.SKU) is { } other)
                other.Count += more;
            else
                there.PurchasedItems.Add(item);
        }
        return there;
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
