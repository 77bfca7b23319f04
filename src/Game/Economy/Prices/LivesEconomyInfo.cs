namespace TessaSort.Economy;

public sealed record LivesEconomyInfo
{
    public int CoinPricePerLife = 15;
    public bool IsRVEnabled;
}
