using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What it takes to play on.</summary>
public sealed record ReviveEconomyInfo
{
    public bool IsRVEnabled;
    public bool IsCoinEnabled;

    [JsonConverter(typeof(CoinAmount))]
    public int CoinPrice = 200;
}
