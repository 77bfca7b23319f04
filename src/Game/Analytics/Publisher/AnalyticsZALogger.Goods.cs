/*
 * Turns purchases, spending, boosters, collected items and achievements into events for the
 * publisher. Every public method here asks Begin for a fresh dictionary and stops if it gets null,
 * adds its own entries, has Finish make the text and the log line, and hands that text to
 * ZephraAnalytics beside the products or names it has built. The private helpers at the end build
 * products and sort rewards into types by words found in their names. Entries must be in the
 * dictionary before Finish runs, since the text made there is what the event carries.
 */
using TessaSort.Economy;

namespace TessaSort.Analytics;

/// <summary>What the player gets, uses, spends and buys.</summary>
public sealed partial class AnalyticsZALogger
{
    /// <param name="isValid">The player has really paid for it.</param>
    public void LogInAppPurchased(
        string productID,
        string transactionID,
        string itemName,
        float price,
        bool isValid,
        IReadOnlyList<IAPReward> rewards,
        IReadOnlyDictionary<string, object?>? additionalData
    )
    {
        if (Begin() is not { } data)
            return;
        var store = tracker.Blocks.Get<StoreValues>();
        data[ZAParamType.IAPIntent] = store.PurchaseIntent;
        data[ZAParamType.AvailableCollectionsDeals] = tracker.GetAvailableCollectionsDeals();
        data[ZAParamType.CurrentLevelAttempts] = Attempts;
        data[ZAParamType.IsInRandomLevel] = tracker.IsRolodexLevel;
        data[ZAParamType.ShopIntent] = store.ShopIntent;
        // The key itself depends on the intent: one that contains "compact", in lower case, puts
        // the view state under ShopTypeCompact, any other under ShopTypeFull.
        data[store.ShopIntent.Contains("compact") ? ZAParamType.ShopTypeCompact : ZAParamType.ShopTypeFull] = store.ShopViewState;
        if (store.OfferCardsOrder is { } cards)
            data[ZAParamType.OfferCardOrder] = cards;
        AddExternalAdditionalData(additionalData, data);
        // A purchase that is not valid is still reported, with its product and rewards, but the
        // amount spent is 0.
        var (placement, paid) = (store.PurchasePlacement, isValid ? price : 0);
        // The text inside the lambda is the plain string for the log; the outer one is the
        // JsonText that goes to the publisher.
        var text = Finish(
            data,
            text =>
                $"inapp_purchase: PurchaseName: {itemName} || Placement {placement} || ProductID: {productID} || "
                + $"TransactionID: {transactionID} || Price: USD {paid} || Additional {text}"
        );
        // RealCurrency counts whole cents, so 4.99 becomes 499. The rounding matters because a
        // float product can land just below the whole number, and the cast alone would cut it down
        // to 498.
        var spent = new Product { realCurrency = new("USD", (int)MathF.Round(paid * 100)) };
        analytics.InAppPurchase(itemName, spent, GetProductsReceived(rewards), placement, productID, transactionID, text);
    }

    /// <param name="type">"hard" or "soft".</param>
    public void LogEconomyEvent(
        IReadOnlyList<RewardAnalyticsData> rewards,
        string placement,
        string currencyName,
        int coinsSpent,
        string type
    )
    {
        if (Begin() is not { } data)
            return;
        // Each part ends with its own separator, so an empty list leaves no trace in the log line.
        string items = string.Concat(
            rewards.Select(reward => $"Item Name: {reward.Name}, Item Type: {reward.Type}, Item Amount: {reward.Amount} || ")
        );
        var text = Finish(
            data,
            text => $"economy :: {items}Item spent: coin || Placement: {placement} || coins spent: {coinsSpent} || Additional {text}"
        );
        // The event goes by the name of the first reward, or by the placement if there is none.
        // With two rewards, both are in the received product, but the first one gives the name.
        analytics.EconomyEvent(
            rewards.Count > 0 ? rewards[0].Name : placement,
            new() { virtualCurrencies = [new(currencyName, type, coinsSpent)] },
            new() { items = [.. rewards.Select(reward => new Item(reward.Name, reward.Type, reward.Amount))] },
            placement,
            text
        );
    }

    public void LogBoosterUsed(string boosterName)
    {
        if (Begin() is not { } data)
            return;
        var board = tracker.Blocks.Get<BoardValues>();
        // An exact match, case included. The smart refresh is reported for the shuffle alone, the
        // entry about pieces for every booster.
        bool isShuffle = boosterName == "shuffle";
        if (isShuffle)
            data[ZAParamType.SmartRefreshUsed] = board.IsSmartRefreshUsed;
        data[ZAParamType.HammerPiecesSpawned] = board.DidGetPowerupPieces;
        string refresh = isShuffle ? $"SmartRefresh : {board.IsSmartRefreshUsed}" : "";
        var text = Finish(
            data,
            text =>
                $"powerup_used == missionID: null, missionType: level, booster_name: {boosterName} , {refresh} ,missionAttempt: {Attempts}, "
                + $"Additional: {text}"
        );
        analytics.PowerUpUsed(None, MissionType, Attempts, boosterName, text);
    }

    public void LogItemCollected(string placement, string itemName, int amount)
    {
        if (Begin() is not { } data)
            return;
        AddLeaguesParameters(data);
        string type = GetItemType(itemName);
        var text = Finish(
            data,
            text =>
                $"item_collected :: Placement: {placement} || Item Name: {itemName} || Item Type: {type} || Item Amount: {amount} || "
                + $"Additional {text}"
        );
        analytics.ItemCollected(new(placement, new() { items = [new(itemName, type, amount)] }), text);
    }

    public void LogMultipleItemsCollected(string placement, IReadOnlyList<IAPReward> rewards)
    {
        if (Begin() is not { } data)
            return;
        // Rewards are not summed: two of the same name become two items.
        var product = GetItems(rewards, GetItemType);
        var text = Finish(data, text => $"item_collected :: Placement: {placement} || {Line(product)}Additional {text}");
        analytics.ItemCollected(new(placement, product), text);
    }

    public void LogCollectionCardsCollected(string placement, CollectionCardPackAnalyticsData cards, string openPlacement)
    {
        if (Begin() is not { } data)
            return;
        data[ZAParamType.CardCollectedPlacement] = openPlacement;
        // New cards come before old ones, and the two differ in the first part of the type. Each
        // card is an item of amount 1 whose type ends in its stars, so a card with 3 stars has a
        // type that ends in "-3".
        var product = new Product
        {
            items =
            [
                .. Items(cards.NewCards, ZAParamType.CollectionsNewCard),
                .. Items(cards.OldCards, ZAParamType.CollectionsDuplicateCard),
            ],
        };
        var text = Finish(
            data,
            text => $"item_collected :: Placement: {placement} || {Line(product)}Additional {text}Open Placement: {openPlacement}"
        );
        analytics.ItemCollected(new(placement, product), text);

        static IEnumerable<Item> Items(IReadOnlyList<(string Name, int Stars)> cards, string type) =>
            cards.Select(card => new Item(card.Name.ToLowerInvariant(), $"{type}-{card.Stars}", 1));
    }

    /// <param name="rewards">None for an achievement that is its own reward.</param>
    public void LogAchievement(string achievementName, string achievementId, IReadOnlyList<IAPReward>? rewards)
    {
        // The order counts: with an empty name or id, Begin is not called, and the player's values
        // in ZephraAnalytics stay as they were.
        if (achievementName.Length == 0 || achievementId.Length == 0 || Begin() is not { } data)
            return;
        // Not GetItemType: here a name without the coin word counts as a booster, card packs
        // included. Null rewards give a product without items.
        var product = GetItems(rewards ?? [], name => Has(name, ZAParamType.Coin) ? ZAParamType.Coin : ZAParamType.Booster);
        var text = Finish(
            data,
            text =>
                $"achievement :: Achievement name: {achievementName} || Achievement id: {achievementId} || {Line(product)}Additional {text}"
        );
        // The id goes before the name, the reverse of this method's own parameters. Both are
        // strings, so the compiler would not notice a swap.
        analytics.Achievement(new(null, product), achievementId, achievementName, text);
    }

    /// <summary>
    /// Sorts what a purchase brings by the name of the reward's type: a coin becomes a "soft"
    /// currency, "drag" or "hammer" makes an item a Booster, and any other name makes it a
    /// Collection. The coin test comes first, so a name with several of these words counts as
    /// currency.
    /// </summary>
    static Product GetProductsReceived(IReadOnlyList<IAPReward> rewards)
    {
        var product = new Product();
        foreach (var (amount, type) in rewards.Select(reward => (reward.Amount, reward.RewardType.Name)))
            if (Has(type, ZAParamType.Coin))
                product.virtualCurrencies.Add(new(type, "soft", amount));
            else
                product.items.Add(
                    new(type, Has(type, "drag") || Has(type, "hammer") ? ZAParamType.Booster : ZAParamType.Collection, amount)
                );
        return product;
    }

    static Product GetItems(IReadOnlyList<IAPReward> rewards, Func<string, string> typeOf) =>
        new() { items = [.. from reward in rewards let name = reward.RewardType.Name select new Item(name, typeOf(name), reward.Amount)] };

    /// <summary>
    /// The first match wins: a name with both the coin word and "card" is a coin, and a name with
    /// neither is a booster.
    /// </summary>
    static string GetItemType(string itemName) =>
        Has(itemName, ZAParamType.Coin) ? ZAParamType.Coin
        : Has(itemName, "card") ? GetCardPackItemType(itemName)
        : ZAParamType.Booster;

    /// <summary>
    /// "unique" must be tested before "six": "unique_six_cards" has both words and would otherwise
    /// end in "_six" instead of "_unique_six". A pack with none of the five words gets the bare
    /// Collection type.
    /// </summary>
    static string GetCardPackItemType(string cardPackName) =>
        Has(cardPackName, "unique") ? $"{ZAParamType.CollectionsCardPack}_unique_six"
        : Has(cardPackName, "three") ? $"{ZAParamType.CollectionsCardPack}_three"
        : Has(cardPackName, "four") ? $"{ZAParamType.CollectionsCardPack}_four"
        : Has(cardPackName, "six") ? $"{ZAParamType.CollectionsCardPack}_six"
        : Has(cardPackName, "two") ? $"{ZAParamType.CollectionsCardPack}_two"
        : ZAParamType.Collection;

    /// <summary>
    /// Finds the word anywhere in the name, whatever its case, so "BigHammer2" matches "hammer".
    /// </summary>
    static bool Has(string name, string word) => name.Contains(word, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Reads the items, not the currencies. Each entry ends with a separator, so the caller's text
    /// can follow directly, and a product without items gives an empty string.
    /// </summary>
    static string Line(Product product) =>
        string.Concat(
            product.items.Select(item => $"item name: {item.itemName} || item type: {item.itemType} || item amount: {item.itemAmount} || ")
        );
}
