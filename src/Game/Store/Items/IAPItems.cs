using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Store;

/// <summary>
/// Everything that is sold for money, a line each. The payment's service knows the same SKUs, kinds and prices, so none of them ever changes.
/// </summary>
public static class IAPItems
{
    const float CoinsForADollar = 1000 / 1.99f;

    public static readonly IReadOnlyList<TessaIAPItem> CoinPacks =
    [
        CoinPack(1, 1000, 1.99f, Hoards.Few),
        CoinPack(2, 5500, 8.99f, Hoards.Stacks),
        CoinPack(3, 12_000, 17.99f, Hoards.InPouch) with
        {
            DealType = StoreItemDealValueType.Popular,
        },
        CoinPack(4, 26_000, 34.99f, Hoards.InBucket),
        CoinPack(5, 55_000, 69.99f, Hoards.InChest),
        CoinPack(6, 120_000, 99.99f, Hoards.InCart) with
        {
            DealType = StoreItemDealValueType.BestValue,
        },
    ];

    public static readonly TessaIAPItem NoAds = new("noads", 9.99f)
    {
        Title = "Remove Ads",
        ProductType = ProductType.NonConsumable,
        OfferType = IAPOfferType.NoAds,
        Rewards = [new(1, RewardTypes.RemoveAds)],
    };

    public static readonly TessaIAPItem NoAdsBundle = new("noadsbundle", 19.99f)
    {
        Title = "Remove Ads Bundle",
        ProductType = ProductType.NonConsumable,
        OfferType = IAPOfferType.NoAdsBundle,
        Rewards =
        [
            new(1, RewardTypes.RemoveAds),
            new(5000, RewardTypes.Coins),
            new(3, RewardTypes.Hammer),
            new(3, RewardTypes.Replace),
            new(3, RewardTypes.Shuffle),
            new(3600, RewardTypes.InfiniteLives),
        ],
    };

    /// <summary>One turn. What it brings is drawn when it is paid for.</summary>
    public static readonly TessaIAPItem SpinWheel = new("spinwheel", 1.99f) { Title = "Spin Wheel", Look = () => SpinWheelToy.Icon };

    /// <summary>Coins on thirty days; how many, its seller says.</summary>
    public static readonly TessaIAPItem DailyPass = new("dailypass", 4.99f) { Title = "Daily Pass", Look = () => CoinCalendar.Icon };

    public static readonly IReadOnlyList<TessaIAPItem> All = [.. CoinPacks, NoAds, NoAdsBundle, SpinWheel, DailyPass];

    public static TessaIAPItem? Find(string sku) => All.FirstOrDefault(item => item.SKU == sku);

    static TessaIAPItem CoinPack(int number, int coins, float price, Func<Node> hoard) =>
        new($"coinpack{number}", price)
        {
            Title = $"Coin Pack {number}",
            OfferType = IAPOfferType.CoinPack,
            Rewards = [new(coins, RewardTypes.Coins)],
            ExtraValuePct = (int)(100 * (coins / price / CoinsForADollar - 1)),
            Look = () => new Portrait(hoard(), 32),
        };
}
