namespace TessaSort.Store;

/// <summary>How far a purchase has come. The numbers are kept.</summary>
public enum IAPRecordStatus
{
    None = 0,
    IAPCallbackReceived = 1,

    /// <summary>Paid, and not yet given.</summary>
    Valid = 4,

    /// <summary>Nobody has paid for it.</summary>
    Test = 5,
    RewardClaimed = 9,
}
