/*
 * Passes coin and chest events on to the system, and turns collected rewards into events of
 * AnalyticsEvents for whoever listens there. Connect also adds a builder of EconomyValues to the
 * blocks, which reads balance, lives and economy name when it is run, not when it is added.
 */
using TessaSort.Economy;

namespace TessaSort.Analytics;

/// <summary>What the reports hear of coins and gifts, and say of the player's purse and prices.</summary>
sealed class EconomyReports
{
    public void Connect(AnalyticsSystem system, ReportBlocks blocks, EconomyContent economy)
    {
        Coin.LogEconomyEvent += system.LogCoinEconomyEvent;
        ChestView.LogChestOpenFirebase += system.LogFirebaseUIOpen;
        economy.RewardManager.Collected += Collected;
        blocks.Add(() =>
            new EconomyValues
            {
                Coins = economy.Coin.Balance,
                Lives = economy.LifeSystem.GetLivesCount(),
                GameplayEconomyTag = economy.EconomySystem.EconomyConfig.EconomyNameCurrent,
            }
        );
    }

    static void Collected(string placement, IReadOnlyList<IAPReward> rewards)
    {
        // Matches a list of exactly one; an empty list goes the other way, like a list of several.
        if (rewards is [var only])
            AnalyticsEvents.OnLogItemCollected(placement, only.RewardType.Name.ToLowerInvariant(), only.Amount);
        else
            AnalyticsEvents.OnLogMultipleItemsCollected(placement, rewards);
    }
}
