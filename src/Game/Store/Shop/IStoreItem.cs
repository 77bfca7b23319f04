namespace TessaSort.Store;

/// <summary>Wherever cards with prices lie: their buttons sell through it.</summary>
public interface IStoreItem
{
    /// <summary>Shows what can be bought now, and for how much.</summary>
    /// <param name="bought">What the player has just got here.</param>
    void Refresh(TessaIAPItem? bought = null);

    /// <param name="itemName">What the reports call it.</param>
    void PurchaseItem(TessaIAPItem item, string itemName, int itemAmount);
}
