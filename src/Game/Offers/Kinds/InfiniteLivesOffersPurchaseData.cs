namespace TessaSort.Offers;

/// <summary>A step that the player may take again after a rest.</summary>
public sealed class InfiniteLivesOffersPurchaseData
{
    public string Sku = "";
    public int PurchaseCount;

    /// <summary>In seconds since 1970.</summary>
    public int CooldownExpirationTime;
}
