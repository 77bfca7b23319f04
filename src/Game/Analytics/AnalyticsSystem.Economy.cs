/*
 * Turns what the player gains, spends and buys into counts in the tracker and queued reports.
 * Coins and gems both end in LogEconomyEvent, which tells the publisher of the whole trade and the
 * cloud of each side of it. Purchases with real money take a path of their own, with switches that
 * can silence them in part or altogether. What may change before a report is built is read at the
 * time of the call.
 */
using TessaSort.Economy;

namespace TessaSort.Analytics;

/// <summary>What the player gets, spends and buys.</summary>
public sealed partial class AnalyticsSystem
{
    public void LogCoinEconomyEvent(IReadOnlyList<RewardAnalyticsData> rewards, string placement, int coinsSpent)
    {
        foreach (var reward in rewards)
        {
            // Goes into the books now, not through the queue, so it is counted even when no report
            // is wanted.
            tracker.CoinUsed(reward.Name, reward.Type, coinsSpent);
            // The name is asked first and must match exactly; the type only counts after that, in
            // any case of letters. A "Booster" that is not the revive goes to the booster sink,
            // and a reward that is neither goes to no sink but still takes part in the economy
            // event below.
            if (reward.Name == "level_revive")
                reports.Add(cloud.LogPlayOnSink);
            else if (reward.Type.Equals("booster", StringComparison.OrdinalIgnoreCase))
                reports.Add(cloud.LogBoosterCoinSink);
        }
        // The publisher knows this currency as "coin", the cloud as "coins".
        LogEconomyEvent(rewards, placement, coinsSpent, "coin", "coins", "hard");
    }

    /// <summary>
    /// One item is wrapped as a list of one, so that gems take the same way as coins.
    /// </summary>
    public void LogGemSpentEconomyEvent(string itemName, string itemType, int itemAmount, string placement, int gemsSpent) =>
        LogEconomyEvent([new(itemName, itemAmount, itemType)], placement, gemsSpent, "gems", "gems", "soft");

    public void LogBoosterUsed(string boosterName)
    {
        tracker.BoosterBreakdown.AddData(boosterName);
        reports.Add(() => publisher.LogBoosterUsed(boosterName));
        // The total is asked for when the report is built, so it is what the tracker holds then
        // and not a number fixed by this call.
        reports.Add(() => attribution.LogPowerUpsUsed(tracker.GetTotalBoostersUsed()));
        reports.Add(() => social.LogPowerUpsUsed(tracker.GetTotalBoostersUsed()));
        // The cloud sees a booster as a currency of its own, of which one unit is spent.
        reports.Add(() => cloud.VirtualCurrencySpent(boosterName, 1, "in_game"));
    }

    public void ExtraSlotBoosterEvent(string boosterName) => reports.Add(() => publisher.LogBoosterUsed(boosterName));

    public void LogItemCollected(string placement, string itemName, int amount)
    {
        reports.Add(() => publisher.LogItemCollected(placement, itemName, amount));
        reports.Add(() => cloud.VirtualCurrencyEarned(itemName, amount, placement));
    }

    public void LogMultipleItemsCollected(string placement, IReadOnlyList<IAPReward> rewards) =>
        reports.Add(() => publisher.LogMultipleItemsCollected(placement, rewards));

    public void LogCollectionCardsCollected(string placement, CollectionCardPackAnalyticsData data, string openPlacement) =>
        reports.Add(() => publisher.LogCollectionCardsCollected(placement, data, openPlacement));

    /// <summary>A step of a chain of offers was taken.</summary>
    public void LogChainedOfferItemCollected(string placement, IReadOnlyList<IAPReward> rewards) =>
        reports.Add(() => cloud.LogChainedOfferCollectedEvent(placement));

    /// <param name="isValid">The player has really paid for it.</param>
    /// <param name="isFirst">He had never bought anything.</param>
    public void LogIAPPurchased(
        string productID,
        string transactionID,
        string itemName,
        float price,
        bool isValid,
        IReadOnlyList<IAPReward> rewards,
        IReadOnlyDictionary<string, object?>? additionalData,
        bool isFirst
    )
    {
        // Ends everything, the tracker's own total of purchases included.
        if (tracker.DisableIAPEvents)
            return;
        // Only the cloud reports depend on this. The publisher hears of a purchase that is not
        // valid too, and is handed isValid to tell them apart.
        if (isValid && !tracker.IsAdjustReportingDisabled())
        {
            // Read now and kept, because the store may have closed by the time the report is
            // built.
            string intent = tracker.Blocks.Get<StoreValues>().PurchaseIntent;
            reports.Add(() => cloud.LogInAppPurchased(productID, intent, price));
            if (isFirst)
                reports.Add(() => cloud.LogFirstIAPPurchased(productID));
        }
        tracker.UpdateTotalIAPPurchased(productID);
        // In the same frame a store closes, a piggy bank is empty and a chain goes on.
        reports.Add(
            tracker.Blocks.AsOfNow(() =>
                publisher.LogInAppPurchased(productID, transactionID, itemName, price, isValid, rewards, additionalData)
            )
        );
        reports.Add(() => social.LogIapPurchase(productID, transactionID));
    }

    public void LogPiggyPurchasedFirebase(string piggyName) => reports.Add(() => cloud.LogPiggyPurchased(piggyName));

    /// <summary>What the player's help would have cost.</summary>
    public void LogEstimatedSpent(string itemName, int coins, float dollars)
    {
        reports.Add(() => cloud.EstimatedCoinSpent(itemName, coins));
        reports.Add(() => cloud.EstimatedDollarSpent(itemName, dollars));
    }

    public void LogRPI150CentEvent() => LogRPIEvent(150);

    public void LogRPI300CentEvent() => LogRPIEvent(300);

    public void LogRPI500CentEvent() => LogRPIEvent(500);

    public void LogRPI1000CentEvent() => LogRPIEvent(1000);

    public void LogRPILevelReachedEvent(int levelReached)
    {
        reports.Add(() => attribution.LogRPILevelReachedEvent(levelReached));
        reports.Add(() => cloud.LogRPILevelReachedEvent(levelReached));
    }

    /// <summary>
    /// Attribution gets the bare number and the cloud a text made from it: 150 becomes "150_cents".
    /// </summary>
    void LogRPIEvent(int cents)
    {
        reports.Add(() => attribution.LogRPIEvent(cents));
        reports.Add(() => cloud.LogRPIEvent($"{cents}_cents"));
    }

    /// <summary>
    /// Queues the publisher's event, then one gain for each reward, then the price. Three hammers
    /// for 20 gems give one trade for the publisher, and for the cloud 3 hammers earned and 20
    /// "gems" spent. With no rewards, the trade and the price are still reported.
    /// </summary>
    void LogEconomyEvent(
        IReadOnlyList<RewardAnalyticsData> rewards,
        string placement,
        int economySpent,
        string currencyName,
        string currencyKey,
        string type
    )
    {
        reports.Add(() => publisher.LogEconomyEvent(rewards, placement, currencyName, economySpent, type));
        // The loop variable is new in each round, so each queued report keeps its own reward.
        foreach (var reward in rewards)
            reports.Add(() => cloud.VirtualCurrencyEarned(reward.Name, reward.Amount, placement));
        reports.Add(() => cloud.VirtualCurrencySpent(currencyKey, economySpent, placement));
    }
}
