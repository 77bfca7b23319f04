/*
 * Notes the level of each purchase and counts purchases by product, under the short name.
 */
namespace TessaSort.Analytics;

public sealed class IAPPurchaseInfo
{
    const string ApplicationPrefix = "com.Vantorel.tessasort.";

    /// <summary>The player's level at each purchase, the oldest first.</summary>
    public List<int> LevelsList = [];
    public List<IAPRecordPurchasedItemInfo> PurchasedItems = [];

    public static string ShortName(string sku) => sku.Replace(ApplicationPrefix, "");

    public void Purchase(int levelNumber, string skuID)
    {
        LevelsList.Add(levelNumber);
        string name = ShortName(skuID);
        // The stored name is shortened too before comparing, so an entry kept under the long name
        // is found and counted up, and no second one is added for the same product.
        if (PurchasedItems.Find(item => ShortName(item.SKU) == name) is { } known)
            known.Count++;
        else
            PurchasedItems.Add(new() { SKU = name, Count = 1 });
    }
}

public sealed class IAPRecordPurchasedItemInfo
{
    /// <summary>Without what all products begin with.</summary>
    public string SKU = "";
    public int Count;
}
