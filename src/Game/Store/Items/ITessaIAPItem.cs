namespace TessaSort.Store;

/// <summary>A feature that sells something, and hears when it was bought.</summary>
public interface ITessaIAPItem
{
    /// <summary>By this a payment finds it again that arrives in a later run; it never changes.</summary>
    string SellerName { get; }

    /// <summary>In the frame in which the player gets his goods.</summary>
    /// <param name="memo">As it was in <see cref="TessaIAPItem.Memo"/> when he was asked for money; empty if it was sold without.</param>
    void Purchased(string sku, string memo = "");
}
