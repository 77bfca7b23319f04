using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What is sold for one reason, and since when. Everything that is sold for it shares the time and the limit.</summary>
public sealed class IntentIAPData
{
    public string Sku = "";
    public StoreOpenSource Source;
    public IAPOfferType OfferType;
    public int Duration;
    public int StartTime;
    public int PurchaseCount;

    public int ExpiryTime => (int)Math.Min(int.MaxValue, (long)StartTime + Duration);

    /// <summary>It can be sold now, be it that its time begins anew.</summary>
    public bool Refresh(int now, int limit)
    {
        if (Duration <= 0)
            return true;
        // One that begins later was begun by a clock that was ahead.
        if (StartTime <= now && ExpiryTime > now)
            return PurchaseCount < limit;
        (PurchaseCount, StartTime) = (0, now);
        return true;
    }
}
