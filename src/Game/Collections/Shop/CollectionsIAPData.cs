using TessaSort.App;

namespace TessaSort.Collections;

/// <summary>Since when an offer runs, and how often the player has bought it.</summary>
public sealed class CollectionsIAPData
{
    public string Sku = "";

    /// <summary>In seconds; below 1 without end.</summary>
    public int Duration;

    /// <summary>By the game's clock.</summary>
    public int StartTime;
    public int PurchaseCount;

    public int ExpiryTime => (int)Math.Min(int.MaxValue, (long)StartTime + Duration);

    /// <param name="limit">Below 0 there is none.</param>
    public bool IsAvailable(int limit) => (Duration < 1 || ServerTime.NowEpoch < ExpiryTime) && (limit < 0 || PurchaseCount < limit);
}
