namespace TessaSort.Offers;

/// <summary>What a player may pay for with films.</summary>
public sealed class RevenueTestBucketData
{
    public bool SlotRVEnabled = true;
    public bool PlayOnRVEnabled = true;
    public bool BoosterRefillRVEnabled = true;
}
