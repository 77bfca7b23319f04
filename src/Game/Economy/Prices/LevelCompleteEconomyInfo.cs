using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What a level brings.</summary>
public sealed record LevelCompleteEconomyInfo
{
    [JsonConverter(typeof(CoinAmount))]
    public int CoinsReward = 5;

    /// <summary>So many more for a film.</summary>
    [JsonConverter(typeof(CoinAmount))]
    public int CoinsOnRV = 5;

    public int TotalCoins => CoinsReward + CoinsOnRV;
}
