namespace TessaSort.Store;

/// <summary>How something is paid for.</summary>
public enum StoreCurrencyType
{
    /// <summary>With money.</summary>
    Hard = 0,
    Coins = 1,
    Free = 2,

    /// <summary>With a film.</summary>
    RV = 3,
    Stars = 4,
}
