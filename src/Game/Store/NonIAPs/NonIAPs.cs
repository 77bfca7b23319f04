using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>What is sold for coins, each thing for what it costs this player elsewhere. What he cannot use yet, or not now, is not sold.</summary>
public sealed class NonIAPs(EconomyContent economy)
{
    public TessaIAPItem? Find(string sku)
    {
        var prices = economy.EconomySystem;
        return sku switch
        {
            "hammer" => Booster(sku, "Hammer", prices.Hammer, RewardTypes.Hammer),
            "replace" => Booster(sku, "Swap", prices.Replace, RewardTypes.Replace),
            "shuffle" => Booster(sku, "Shuffle", prices.Refresh, RewardTypes.Shuffle),
            "lives" => AllLives(sku),
            // Whoever has an album says what is in it.
            _ when sku.StartsWith("stars.", StringComparison.Ordinal) => new(sku, 0) { OfferType = IAPOfferType.CollectionsOffer },
            _ => null,
        };
    }

    TessaIAPItem? Booster(string sku, string title, BoosterEconomyInfo info, IAPRewardType type) =>
        info.IsCoinEnabled && economy.App.Level >= info.LevelToUnlock ? Make(sku, title, info.CoinPrice, type) : null;

    TessaIAPItem? AllLives(string sku)
    {
        var lives = economy.LifeSystem;
        int missing = lives.IsInfiniteLivesBoosterActive ? 0 : lives.MaxLivesCount - lives.GetLivesCount();
        return Make(sku, "All Lives", missing * economy.EconomySystem.LivePrice, RewardTypes.Lives);
    }

    static TessaIAPItem? Make(string sku, string title, int price, IAPRewardType type) =>
        price > 0
            ? new(sku, price)
            {
                Title = title,
                CurrencyType = StoreCurrencyType.Coins,
                Rewards = [new(1, type)],
            }
            : null;
}
