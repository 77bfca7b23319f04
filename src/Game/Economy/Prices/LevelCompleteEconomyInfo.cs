namespace TessaSort.Economy;

/// <summary>What a level brings.</summary>
public sealed record LevelCompleteEconomyInfo
{
    public int CoinsReward = 5;

    /// <summary>So many more for a film.</summary>
    public int CoinsOnRV = 5;

    public int TotalCoins => CoinsReward + CoinsOnRV;
}
