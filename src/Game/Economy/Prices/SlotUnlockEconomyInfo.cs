using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What another cell costs by a preset. The game asks for what ExtraSlotConfig.json says, which is the same for all.</summary>
public sealed record SlotUnlockEconomyInfo
{
    public bool IsRVEnabled;

    [JsonConverter(typeof(CoinAmount))]
    public int CoinPrice = 50;
}
