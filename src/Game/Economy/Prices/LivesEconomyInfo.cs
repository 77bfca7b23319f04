/*
 * Prices one life, 15 coins by default, with CoinAmount limiting document values.
 */
using System.Text.Json.Serialization;

namespace TessaSort.Economy;

public sealed record LivesEconomyInfo
{
    [JsonConverter(typeof(CoinAmount))]
    public int CoinPricePerLife = 15;

    public bool IsRVEnabled;
}
