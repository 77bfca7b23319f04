namespace TessaSort.Store;

/// <summary>What the store's screen asks of whoever decides what is sold.</summary>
public interface IStoreView
{
    /// <summary>The player has left it.</summary>
    void Closed();

    /// <summary>He has bought something. True: it is what he came for, and the store can close.</summary>
    bool PurchaseSuccessful(TessaIAPItem item);

    /// <summary>He has also seen it.</summary>
    void PurchaseSeen(TessaIAPItem item) { }

    /// <summary>He wants to see everything, and does so from now on.</summary>
    IReadOnlyList<StoreSection> GetFullShopSections();

    /// <summary>The same page again, as it is now.</summary>
    IReadOnlyList<StoreSection> GetCurrentShopSections();
}
