/*
 * Keeps a stored list of products with their quantities, which AddItem changes and ClearList
 * replaces with an empty one.
 */
namespace TessaSort.Analytics;

/// <summary>What the player has bought since he began the level.</summary>
public sealed class IAPPurchasedInLevel
{
    readonly DBString _purchases = new("IAPPurchasedInLevel", DBCollection.Local);

    public IAPPurchasedInLevelInfo GetData() => _purchases.Read<IAPPurchasedInLevelInfo>();

    public void AddItem(string sku) =>
        _purchases.Change<IAPPurchasedInLevelInfo>(info =>
        {
            // Names are compared whole, with no shortening as in IAPPurchaseInfo. Buying one sku
            // twice gives a single entry with Quantity 2.
            if (info.IAPList.Find(item => item.Name == sku) is { } known)
                known.Quantity++;
            else
                info.IAPList.Add(new() { Name = sku, Quantity = 1 });
        });

    public void ClearList() => _purchases.Write(new IAPPurchasedInLevelInfo());
}

public sealed class IAPPurchasedInLevelInfo
{
    public List<IAPPurchasedInfo> IAPList = [];
}

public sealed class IAPPurchasedInfo
{
    /// <summary>The whole name of the product.</summary>
    public string Name = "";
    public int Quantity;
}
