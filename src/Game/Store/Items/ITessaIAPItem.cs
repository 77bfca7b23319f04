namespace TessaSort.Store;

/// <summary>A feature that sells something, and hears when it was bought.</summary>
public interface ITessaIAPItem
{
    /// <summary>By this a payment finds it again that arrives in a later run; it never changes.</summary>
    string SellerName { get; }

    /// <summary>In the frame in which the player gets his goods.</summary>
    void Purchased(string sku);
}
