namespace TessaSort.Offers;

/// <summary>A player's part in the test of those who came from a combined campaign, as it is kept.</summary>
public sealed class CombinedTestRecord
{
    /// <summary>0: he has none; 1: he takes part; 2: it is over for him, and his switches stay.</summary>
    public int RevenueBalanceTestState;

    /// <summary>-1 is none, 0 is C, 1 is A, 2 is B.</summary>
    public int UserIsInBucket = -1;
    public bool SlotRVEnabled = true;
    public bool PlayOnRVEnabled = true;
    public bool BoosterRefillRVEnabled = true;
}
