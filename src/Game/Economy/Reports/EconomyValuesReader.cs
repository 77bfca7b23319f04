using TessaSort.Analytics;

namespace TessaSort.Economy;

/// <summary>Says for the reports what the player has, and which prices are his.</summary>
sealed class EconomyValuesReader(EconomyContent economy)
{
    public EconomyValues Read() =>
        new()
        {
            Coins = economy.Coin.Balance,
            Lives = economy.LifeSystem.GetLivesCount(),
            GameplayEconomyTag = economy.EconomySystem.EconomyConfig.EconomyNameCurrent,
        };
}
