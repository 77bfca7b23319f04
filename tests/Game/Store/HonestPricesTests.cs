using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;
using TessaSort.Store;

namespace TessaSort.Tests.Store;

/// <summary>What the store says of its prices holds for every player, whatever a hammer costs him.</summary>
public sealed class HonestPricesTests
{
    static readonly IReadOnlyList<TessaIAPItem> Packs = IAPItems.CoinPacks;

    [Fact]
    public void No_bundle_costs_more_than_its_parts_and_no_coins_beat_the_best_value()
    {
        string text = File.ReadAllText(Assets.PathOf("remote/EconomyConfig.json"));
        foreach (var economy in Json.Read<EconomyRemoteConfigData>(text).Economies)
        foreach (var item in IAPItems.All)
        {
            var (coins, dollars) = Worth(item, economy);
            if (coins == 0)
                continue;
            var others = item.OfferType switch
            {
                // Some of it is said to be free, and so the rest is worth the price by itself.
                IAPOfferType.OneOnOneOffer or IAPOfferType.OnePlusTwoOffer => Packs.Take(1),
                _ when item.DealType == StoreItemDealValueType.BestValue => Packs,
                _ => Packs.Where(pack => pack == Packs[0] || pack.Price <= dollars),
            };
            float usual = others.Max(pack => pack.Rewards[0].Amount / pack.Price);
            Assert.True(coins / dollars >= usual, $"{item.SKU} is dearer than coins with the prices of {economy.EconomyTag}.");
        }
    }

    [Fact]
    public void No_coin_pack_says_that_it_holds_more_than_it_does()
    {
        static float CoinsForADollar(TessaIAPItem pack) => pack.Rewards[0].Amount / pack.Price;
        var entries = Json.Read<StoreConfigData>(File.ReadAllText(Assets.PathOf("remote/MainStoreConfig.json"))).ShopData!.AllItems;
        foreach (var pack in Packs)
            Assert.InRange(
                entries.Find(entry => entry.Sku == pack.SKU)!.ExtraValueTag,
                0,
                100 * (CoinsForADollar(pack) / CoinsForADollar(Packs[0]) - 1)
            );
    }

    // Hours without end and peace are sold by themselves, too; all else has its price in coins.
    static (float Coins, float Dollars) Worth(TessaIAPItem item, EconomyInfo economy)
    {
        var hours = IAPItems.InfiniteLives[^1];
        float Sum(IAPRewardType type) => item.Rewards.Where(reward => reward.RewardType == type).Sum(reward => (float)reward.Amount);
        float coins =
            Sum(RewardTypes.Coins)
            + Sum(RewardTypes.Hammer) * economy.Hammer.CoinPrice
            + Sum(RewardTypes.Replace) * economy.Replace.CoinPrice
            + Sum(RewardTypes.Shuffle) * economy.Refresh.CoinPrice;
        int parts = item.OfferType switch
        {
            IAPOfferType.OneOnOneOffer => 2,
            IAPOfferType.OnePlusTwoOffer => 3,
            _ => 1,
        };
        float others =
            Sum(RewardTypes.InfiniteLives) / hours.Rewards[0].Amount * hours.Price + Sum(RewardTypes.RemoveAds) * IAPItems.NoAds.Price;
        return (coins / parts, item.Price - others);
    }
}
