namespace TessaSort.Store;

/// <summary>Wherever cards with prices lie: their buttons sell through it.</summary>
public interface IStoreItem
{
    /// <param name="itemName">What the reports call it.</param>
    void PurchaseItem(TessaIAPItem item, string itemName, int itemAmount);
}
