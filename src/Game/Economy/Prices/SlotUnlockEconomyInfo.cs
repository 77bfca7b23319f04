namespace TessaSort.Economy;

/// <summary>What another cell costs.</summary>
public sealed record SlotUnlockEconomyInfo
{
    public bool IsRVEnabled;
    public int CoinPrice = 50;
}
