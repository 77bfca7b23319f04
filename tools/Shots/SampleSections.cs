/*
 * Builds store sections from real catalogue items and a few made-up ones, so that a store page has
 * the different layouts to show. `All` is the long store and `Compact` a short one; both share
 * `Coins`, and go through `Section` and `Other` for what they make themselves. These are
 * properties, so a section is built anew whenever it is read.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Store;

namespace TessaSort.Shots;

/// <summary>A store with something of everything.</summary>
static class SampleSections
{
    /// <summary>
    /// Reckoned from the present at each read, so that an offer with this end time is still running
    /// whenever the page is opened.
    /// </summary>
    static int Later => ServerTime.NowEpoch + 200_000;

    /// <summary>
    /// The store lists them in this order. The promo code has no items, as its section type is what
    /// matters. The daily deals cover three ways to pay: free, by a film, and with coins.
    /// </summary>
    public static IReadOnlyList<StoreSection> All =>
        [
            Section(
                "Special Offers",
                SectionType.HorizontalCardPaging,
                false,
                [Best, IAPItems.StarterPacks[1] with { EndTime = Later }, IAPItems.NoAdsBundle]
            ),
            Coins,
            Boosters,
            Section(
                "Daily Deals",
                SectionType.DailyDeals,
                true,
                [
                    Other(StoreCurrencyType.Free, 0, new(50, RewardTypes.Coins)),
                    Other(StoreCurrencyType.RV, 0, new(1, RewardTypes.Hammer)),
                    Other(StoreCurrencyType.Coins, 250, new(1800, RewardTypes.InfiniteLives)),
                ]
            ) with
            {
                EndTime = Later,
            },
            Section("Promo Code", SectionType.PromoCode, false, []),
            Section("No Ads", SectionType.VerticalCardList, false, [IAPItems.NoAds, IAPItems.NoAds30Days]),
        ];

    /// <summary>
    /// One offer that ends, and the coins: the least that still shows two kinds of section.
    /// </summary>
    public static IReadOnlyList<StoreSection> Compact =>
        [Section("For You", SectionType.VerticalCardList, false, [IAPItems.IntentBundles[0] with { EndTime = Later }]), Coins];

    /// <summary>
    /// `with` makes a changed copy, so the item in the catalogue keeps its own deal type. The end
    /// times above are set in the same way.
    /// </summary>
    static TessaIAPItem Best => IAPItems.ShopBundles[0] with { DealType = StoreItemDealValueType.BestValue };

    static StoreSection Coins => Section("Coins", SectionType.SmallGrid, false, [.. IAPItems.CoinPacks]);

    /// <summary>
    /// Priced in the game's coins and not in money, unlike the packs in `Coins`, which come from
    /// the catalogue as they are.
    /// </summary>
    static StoreSection Boosters =>
        Section(
            "Boosters",
            SectionType.SmallGrid,
            false,
            [
                Other(StoreCurrencyType.Coins, 900, new(1, RewardTypes.Hammer)),
                Other(StoreCurrencyType.Coins, 1200, new(1, RewardTypes.Replace)),
                Other(StoreCurrencyType.Coins, 600, new(1, RewardTypes.Shuffle)),
            ]
        );

    /// <summary>
    /// `showTitle` is separate from the title, so a section can have a name that isn't shown.
    /// </summary>
    static StoreSection Section(string title, SectionType type, bool showTitle, IReadOnlyList<TessaIAPItem> items) =>
        new(
            new()
            {
                Title = title,
                Type = type,
                ShowTitle = showTitle,
            },
            items
        );

    /// <summary>
    /// The name is put together from currency and reward type, so two items with the same pair
    /// would share it. The price counts in `currency`, and is 0 where nothing is paid.
    /// </summary>
    static TessaIAPItem Other(StoreCurrencyType currency, float price, IAPReward reward) =>
        new($"{currency}{reward.RewardType}", price) { CurrencyType = currency, Rewards = [reward] };
}
