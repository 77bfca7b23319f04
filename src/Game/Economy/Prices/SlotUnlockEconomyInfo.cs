using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What another cell costs.</summary>
public sealed record SlotUnlockEconomyInfo
{
    public bool IsRVEnabled;

    [JsonConverter(typeof(CoinAmount))]
    public int CoinPrice = 50;
}
