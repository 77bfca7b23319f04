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
    const int Hour = 60 * 60;

    public static readonly IReadOnlyList<TessaIAPItem> CoinPacks =
    [
        CoinPack(1, 1000, 1.99f, Hoards.Few),
        CoinPack(2, 5500, 8.99f, Hoards.Stacks),
        CoinPack(3, 12_000, 17.99f, Hoards.InPouch),
        CoinPack(4, 26_000, 34.99f, Hoards.InBucket),
        CoinPack(5, 55_000, 69.99f, () => Hoards.InChest()),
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
            new(6000, RewardTypes.Coins),
            new(3, RewardTypes.Hammer),
            new(3, RewardTypes.Replace),
            new(3, RewardTypes.Shuffle),
            new(3600, RewardTypes.InfiniteLives),
        ],
    };

    /// <summary>One turn. What it brings, the wheel draws.</summary>
    public static readonly TessaIAPItem SpinWheel = new("spinwheel", 1.99f) { Title = "Spin Wheel", Look = () => SpinWheelToy.Icon };

    /// <summary>Coins on thirty days; how many, its seller says.</summary>
    public static readonly TessaIAPItem DailyPass = new("dailypass", 4.99f) { Title = "Daily Pass", Look = () => CoinCalendar.Icon };

    /// <summary>No advertisements for a month.</summary>
    public static readonly TessaIAPItem NoAds30Days = new("noads30days", 2.99f)
    {
        Title = "Remove Ads 30 days",
        OfferType = IAPOfferType.NoAds,
        Rewards = [new(30 * 24 * Hour, RewardTypes.NoAdsBooster)],
    };

    /// <summary>The golden side of a season, and more lives as long as that lasts.</summary>
    public static readonly TessaIAPItem UltimateGoldPass = new("ultimategoldpass", 4.99f)
    {
        Title = "Season Pass",
        OfferType = IAPOfferType.BattlePass,
        Feature = Feature.BattlePass,
        Rewards = [new(1, RewardTypes.UltimateGoldPass)],
    };

    /// <summary>With it goes peace from advertisements. How long, its seller says.</summary>
    public static readonly TessaIAPItem SupremeGoldPass = new("supremegoldpass", 9.99f)
    {
        Title = "Season Pass",
        OfferType = IAPOfferType.BattlePass,
        Feature = Feature.BattlePass,
        Rewards = [new(1, RewardTypes.SupremeGoldPass)],
    };

    /// <summary>The same for less.</summary>
    public static readonly TessaIAPItem SupremeGoldPassDiscount = new("supremegoldpassdiscount", 7.99f)
    {
        Title = "Season Pass",
        OfferType = IAPOfferType.BattlePass,
        Feature = Feature.BattlePass,
        ExtraValuePct = 20,
        Rewards = [new(1, RewardTypes.SupremeGoldPass)],
    };

    /// <summary>Always there, and worth more than its coins alone.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> ShopBundles =
    [
        Pack("shopbundle1", "Small Bundle", 4.99f, IAPOfferType.ShopBundle, 3000, boosters: 3),
        Pack("shopbundle2", "Medium Bundle", 14.99f, IAPOfferType.ShopBundle, 10_000, boosters: 7, hoursOfLives: 2),
        Pack("shopbundle3", "Large Bundle", 39.99f, IAPOfferType.ShopBundle, 30_000, boosters: 15, hoursOfLives: 12),
    ];

    /// <summary>The first thing that a new player is offered, one after the other.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> StarterPacks =
    [
        Starter(1, 1.99f, 2000, boosters: 2, hoursOfLives: 1),
        Starter(2, 4.99f, 5000, boosters: 3, hoursOfLives: 2),
        Starter(3, 9.99f, 12_000, boosters: 5, hoursOfLives: 6),
    ];

    /// <summary>A starter pack for who has no lives left.</summary>
    public static readonly TessaIAPItem StarterPackLives = Pack(
        "starterpacklives",
        "Starter Pack",
        4.99f,
        IAPOfferType.StarterPack,
        4000,
        hoursOfLives: 6
    );

    /// <summary>A starter pack for who wants to play on.</summary>
    public static readonly TessaIAPItem StarterPackPlayOn = Pack(
        "starterpackplayon",
        "Starter Pack",
        4.99f,
        IAPOfferType.StarterPack,
        6500,
        playOns: 1
    );

    /// <summary>Much of what the player is out of, and sold to him only then.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> IntentBundles =
    [
        Needed("hammerbundle", "Hammer Bundle", 2.99f, new(10, RewardTypes.Hammer), 1500),
        Needed("refreshbundle", "Refresh Bundle", 2.99f, new(10, RewardTypes.Shuffle), 1500),
        Needed("replacebundle", "Swap Bundle", 2.99f, new(10, RewardTypes.Replace), 1500),
        Needed("livesrefillbundle", "Lives Refill Bundle", 1.99f, new(1, RewardTypes.Lives), 1000),
        Needed("playonbundle", "Play On Bundle", 1.99f, new(1, RewardTypes.PlayOn), 1000),
        Needed("unlimitedlivesbundle", "Unlimited Lives Bundle", 3.99f, new(6 * Hour, RewardTypes.InfiniteLives), 1000),
    ];

    /// <summary>A little for a little money, for who has run out of everything.</summary>
    public static readonly TessaIAPItem SafetyNet = Pack("safetynet", "Safety Net", 0.99f, IAPOfferType.SafetyNetOffer, 800, boosters: 1);

    /// <summary>What is paid for, and the same again for nothing.</summary>
    public static readonly TessaIAPItem OnePlusOne = new("oneplusone", 4.99f)
    {
        Title = "One Plus One",
        OfferType = IAPOfferType.OneOnOneOffer,
        Rewards = Times(2, new(3000, RewardTypes.Coins), new(3, RewardTypes.Hammer)),
    };

    /// <summary>What is paid for, and twice the same again for nothing.</summary>
    public static readonly TessaIAPItem OnePlusTwo = new("oneplustwo", 7.99f)
    {
        Title = "One Plus Two",
        OfferType = IAPOfferType.OnePlusTwoOffer,
        Rewards = Times(3, new(4000, RewardTypes.Coins), new(2, RewardTypes.Shuffle)),
    };

    /// <summary>The player takes one of them.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> Choices =
    [
        Pack("chooseone1", "Choose One", 2.99f, IAPOfferType.ChooseOne, 2500, boosters: 1),
        Pack("chooseone2", "Choose One", 6.99f, IAPOfferType.ChooseOne, 7000, boosters: 3),
        Pack("chooseone3", "Choose One", 12.99f, IAPOfferType.ChooseOne, 15_000, boosters: 6),
    ];

    /// <summary>For who has no lives left.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> InfiniteLives =
    [
        new("infinitelives1", 0.99f) { Title = "Infinite Lives", Rewards = [new(Hour, RewardTypes.InfiniteLives)] },
        new("infinitelives2", 2.99f) { Title = "Infinite Lives", Rewards = [new(6 * Hour, RewardTypes.InfiniteLives)] },
    ];

    /// <summary>Between them the player finds gifts.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> ChainOffers =
    [
        Pack("chainoffer1", "Small Chain Offer", 1.99f, IAPOfferType.ChainOffer, 1500, boosters: 1),
        Pack("chainoffer2", "Medium Chain Offer", 4.99f, IAPOfferType.ChainOffer, 4500, boosters: 2),
        Pack("chainoffer3", "Large Chain Offer", 9.99f, IAPOfferType.ChainOffer, 11_000, boosters: 4),
    ];

    /// <summary>What the player finds in his piggy bank, by its size. The coins are what fits into it.</summary>
    public static readonly IReadOnlyList<TessaIAPItem> PiggyBanks =
    [
        Pack("piggybank1", "Piggy Bank", 0.99f, IAPOfferType.ShopBundle, 600, boosters: 1),
        Pack("piggybank2", "Piggy Bank", 1.99f, IAPOfferType.ShopBundle, 1200, boosters: 3),
        Pack("piggybank3", "Piggy Bank", 3.99f, IAPOfferType.ShopBundle, 2400, boosters: 8),
        Pack("piggybanksuper", "Super Piggy Bank", 4.99f, IAPOfferType.ShopBundle, 3600, boosters: 12),
    ];

    /// <summary>The price of a larger one while it is on sale.</summary>
    public static readonly TessaIAPItem PiggyBankSale = Pack(
        "piggybanksale",
        "Piggy Bank",
        0.99f,
        IAPOfferType.ShopBundle,
        1200,
        boosters: 3
    );

    /// <summary>For who has an album: packs in which one card is surely new.</summary>
    public static readonly TessaIAPItem CollectionsDeal = Cards("collections.offer", "Collections Deal", 4.99f, packs: 3, 3000);

    /// <summary>For who has just completed a set.</summary>
    public static readonly TessaIAPItem CollectorsGift = Cards("collectors.gift", "Collectors Gift", 2.99f, packs: 2, 1600);

    /// <summary>The same for who has never bought anything.</summary>
    public static readonly TessaIAPItem CollectorsGiftDiscounted = Cards(
        "collectors.gift.discounted",
        "Collectors Gift",
        1.99f,
        packs: 2,
        1600
    );

    public static readonly IReadOnlyList<TessaIAPItem> All =
    [
        .. CoinPacks,
        NoAds,
        NoAdsBundle,
        SpinWheel,
        DailyPass,
        NoAds30Days,
        UltimateGoldPass,
        SupremeGoldPass,
        SupremeGoldPassDiscount,
        .. ShopBundles,
        .. StarterPacks,
        StarterPackLives,
        StarterPackPlayOn,
        .. IntentBundles,
        SafetyNet,
        OnePlusOne,
        OnePlusTwo,
        .. Choices,
        .. InfiniteLives,
        .. ChainOffers,
        .. PiggyBanks,
        PiggyBankSale,
        CollectionsDeal,
        CollectorsGift,
        CollectorsGiftDiscounted,
    ];

    public static TessaIAPItem? Find(string sku) => All.FirstOrDefault(item => item.SKU == sku);

    /// <param name="boosters">So many of each.</param>
    static TessaIAPItem Pack(
        string sku,
        string title,
        float price,
        IAPOfferType type,
        int coins,
        int boosters = 0,
        int hoursOfLives = 0,
        int playOns = 0
    ) =>
        new(sku, price)
        {
            Title = title,
            OfferType = type,
            Look = () => new Portrait(Hoards.Packed(coins, boosters > 0, hoursOfLives > 0), 30),
            Rewards =
            [
                new(coins, RewardTypes.Coins),
                .. playOns > 0 ? new IAPReward[] { new(playOns, RewardTypes.PlayOn) } : [],
                .. boosters > 0
                    ? new IAPReward[]
                    {
                        new(boosters, RewardTypes.Hammer),
                        new(boosters, RewardTypes.Replace),
                        new(boosters, RewardTypes.Shuffle),
                    }
                    : [],
                .. hoursOfLives > 0 ? new IAPReward[] { new(hoursOfLives * Hour, RewardTypes.InfiniteLives) } : [],
            ],
        };

    // Once in a lifetime, and more for his money than anything else in the store.
    static TessaIAPItem Starter(int number, float price, int coins, int boosters, int hoursOfLives) =>
        Pack($"starterpack{number}", "Starter Pack", price, IAPOfferType.StarterPack, coins, boosters, hoursOfLives) with
        {
            DealType = StoreItemDealValueType.BestValue,
        };

    static TessaIAPItem Needed(string sku, string title, float price, IAPReward reward, int coins) =>
        new(sku, price)
        {
            Title = title,
            OfferType = IAPOfferType.IntentBundle,
            Rewards = [reward, new(coins, RewardTypes.Coins)],
        };

    static TessaIAPItem Cards(string sku, string title, float price, int packs, int coins) =>
        new(sku, price)
        {
            Title = title,
            OfferType = IAPOfferType.CollectionsOffer,
            Feature = Feature.Collections,
            Rewards = [new(packs, RewardTypes.UniqueSixCardsPack), new(coins, RewardTypes.Coins)],
        };

    static IReadOnlyList<IAPReward> Times(int count, params IAPReward[] rewards) =>
        [.. Enumerable.Repeat(rewards, count).SelectMany(all => all)];

    static TessaIAPItem CoinPack(int number, int coins, float price, Func<Node> hoard) =>
        new($"coinpack{number}", price)
        {
            Title = $"Coin Pack {number}",
            OfferType = IAPOfferType.CoinPack,
            Rewards = [new(coins, RewardTypes.Coins)],
            Look = () => new Portrait(hoard(), 32),
        };
}
