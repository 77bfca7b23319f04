/*
 * Turns a store document into the sections and items that can be bought now. GetPage chooses and
 * orders the sections once, puts the recommended ones in, and returns a delegate that looks up the
 * items afresh at every call. StoreSystem keeps that delegate with the visit, so the layout stays
 * put while contents change. Whether something can be bought is decided by StoreSystem, which is
 * called back for it. Where a document yields nothing to buy, built-in coin packs and boosters
 * take its place.
 */
using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Store;

/// <summary>Puts together what this player finds in the store.</summary>
sealed class StoreSections(StoreSystem store, EconomyContent economy, StorePayerSegmentationHandler payers)
{
    const int MAX_COMPACT_COIN_PACK = 6;
    const int Hour = 60 * 60;

    // No player looks through more sections, nor through more things in one.
    const int MostInList = 50;

    /// <summary>
    /// One shared instance, so that StoreView.Refresh, which matches sections by Data, finds this
    /// one again on a later page.
    /// </summary>
    internal static readonly SectionData Coins = new() { Title = "Coins", Type = SectionType.SmallGrid };
    static readonly SectionData Boosters = new() { Title = "Boosters", Type = SectionType.SmallGrid };

    // For everybody, when no document has anything else for him.
    List<StoreSection> BuiltIn =>
        [new(Coins, Find([.. IAPItems.CoinPacks.Select(item => item.SKU)])), new(Boosters, Find(["hammer", "replace", "shuffle"]))];

    /// <summary>Lays out a page of the store.</summary>
    /// <param name="recommended">The SKUs of what the player might like.</param>
    /// <returns>Says, as often as it is asked, what can be bought there now.</returns>
    public Func<IReadOnlyList<StoreSection>> GetPage(StoreData? shop, IReadOnlyList<string> recommended, StoreOpenSource source, bool full)
    {
        // Without a document the page is empty, so the delegate below never touches the null shop
        // and ends at BuiltIn.
        var page = shop is null ? [] : WithRecommended(shop, GetSectionsToUse(shop, source, full), recommended, source);
        return () =>
        {
            var sections = page.ConvertAll(section => GetValidSectionData(shop!, section, source, full));
            var special = sections
                .Where(static section => section.Data.Type == SectionType.Offers)
                .SelectMany(static section => section.Items);
            // What lies in an Offers section is taken out of the other sections, so that no SKU
            // stands in both.
            HashSet<string> skus = [.. special.Select(static item => item.SKU)];
            if (skus.Count > 0)
                sections = sections.ConvertAll(section =>
                    section.Data.Type == SectionType.Offers
                        ? section
                        : section with
                        {
                            Items = [.. section.Items.Where(item => !skus.Contains(item.SKU))],
                        }
                );
            // A PromoCode section has no say here unless it holds items: a page with nothing else
            // is replaced as well.
            if (!sections.Exists(section => section.Items.Count > 0))
                sections = BuiltIn;
            return [.. sections.Where(section => section.Items.Count > 0 || section.Data.Type == SectionType.PromoCode).Take(MostInList)];
        };
    }

    List<SectionData> GetSectionsToUse(StoreData shop, StoreOpenSource source, bool full)
    {
        bool isPayer = economy.App.PremiumUser;
        // The "or" belongs to the pattern, so "full" is required for both sources.
        if (full && source is StoreOpenSource.MainMenu or StoreOpenSource.Collections)
            return isPayer ? shop.MainMenuFullShopSectionsPayer : shop.MainMenuFullShopSectionsNonPayer;
        if (full)
            return isPayer ? shop.InGameFullShopSectionsPayer : shop.InGameFullShopSectionsNonPayer;
        if (!isPayer)
            return shop.CompactShopSectionsNonPayer;
        return shop.IsPayerSegmentationAvailable && payers.GetSectionsToUse(shop) is { Count: > 0 } own
            ? own
            : shop.CompactShopSectionsPayer;
    }

    // In a list of its own: the document's serves the next store, too.
    List<SectionData> WithRecommended(StoreData shop, List<SectionData> sections, IReadOnlyList<string> skus, StoreOpenSource source)
    {
        var entries = skus.Select(sku => shop.AllItems.Find(entry => entry.Sku == sku)?.Title).OfType<string>();
        // ItemIds hold titles, not SKUs, hence the translation. This check runs once, at layout;
        // GetValidSectionData repeats it whenever the page is asked.
        List<string> titles = [.. entries.Distinct().Where(title => GetIAPItem(shop, title, source) is not null)];
        if (titles.Count == 0)
            return sections;
        var recommended = new SectionData
        {
            Title = "Recommended Offers",
            Type = SectionType.LockedHorizontalList,
            ItemIds = titles,
        };
        // Recommendations take the second place, and a row that stood there gives way: grid, row,
        // grid becomes grid, recommended, grid. A single section comes first if it is a row,
        // otherwise last.
        return sections switch
        {
            [] => [recommended],
            [var first] => IsRow(first) ? [first, recommended] : [recommended, first],
            [var first, var second, .. var rest] => IsRow(second) ? [first, recommended, .. rest] : [first, recommended, second, .. rest],
        };
    }

    static bool IsRow(SectionData section) => section.Type is SectionType.LockedHorizontalList or SectionType.HorizontalCardPaging;

    StoreSection GetValidSectionData(StoreData shop, SectionData section, StoreOpenSource source, bool full)
    {
        List<TessaIAPItem> items =
        [
            .. section.ItemIds.Select(title => GetIAPItem(shop, title, source)).OfType<TessaIAPItem>().Take(MostInList),
        ];
        if (store.Shelves.TryGetValue(section.Type, out var fill))
        {
            // A registered shelf has the last word on the items, so the coin pack selection and
            // EndTime below are skipped. Its items may not have passed GetValidIAPItem, hence the
            // Filter.
            var filled = fill(new(section, items));
            return filled with { Items = [.. filled.Items.Select(store.Filter).OfType<TessaIAPItem>()] };
        }
        int now = ServerTime.NowEpoch;
        return new(section, full ? items : KeepFittingCoinPacks(items, PriceFor(source)))
        {
            // The next full hour: at 7300 it is 7300 - 100 + 3600 = 10800. Exactly on the hour, at
            // 7200, a whole hour is left.
            EndTime = section.Type == SectionType.DailyDeals ? now - now % Hour + Hour : 0,
        };
    }

    /// <summary>
    /// The search stops at the first entry with this title, and its Source is checked afterwards.
    /// </summary>
    TessaIAPItem? GetIAPItem(StoreData shop, string title, StoreOpenSource source) =>
        shop.AllItems.Find(entry => entry.Title == title) is { } entry
        && (entry.Source == StoreOpenSource.Default || entry.Source == source)
            ? store.GetValidIAPItem(entry, source)
            : null;

    List<TessaIAPItem> Find(IReadOnlyList<string> skus) => [.. skus.Select(store.GetIAPItem).OfType<TessaIAPItem>()];

    int PriceFor(StoreOpenSource source)
    {
        // A source without a price gives 0, which every coin pack with a non-negative amount
        // covers.
        var prices = economy.EconomySystem;
        return source switch
        {
            StoreOpenSource.Hammer => prices.HammerPrice,
            StoreOpenSource.Shuffle => prices.RefreshPrice,
            StoreOpenSource.Replace => prices.ReplacePrice,
            StoreOpenSource.PlayOn => prices.PlayOnPrice,
            StoreOpenSource.Lives => prices.LivePrice,
            _ => 0,
        };
    }

    // Those that are enough for what the player needs, and where these are few, also the next smaller ones.
    static List<TessaIAPItem> KeepFittingCoinPacks(List<TessaIAPItem> items, int price)
    {
        var packs = items.FindAll(item => item.OfferType == IAPOfferType.CoinPack);
        if (packs.Count == 0)
            return items;
        var dearestFirst = packs.OrderByDescending(pack => pack.Price);
        // Rewards[0] exists because Filter drops items without rewards. A pack is measured by this
        // first reward alone.
        var fitting = packs.FindAll(pack => pack.Rewards[0].Amount >= price);
        // If no pack is enough, infinity lets all with a finite price count as smaller ones.
        float cheapest = fitting.Count > 0 ? fitting.Min(pack => pack.Price) : float.PositiveInfinity;
        var smaller = dearestFirst.Where(pack => pack.Price < cheapest);
        // Fitting packs go first, in document order, and smaller ones fill the rest. If 1000 coins
        // are needed and packs of 100, 300, 500, 700, 900, 1000, 2000 and 5000 cost 1 to 8, those
        // at 6, 7, 8, 5, 4 and 3 are kept.
        List<TessaIAPItem> kept = [.. fitting.Concat(smaller).Take(MAX_COMPACT_COIN_PACK)];
        // The same pack may stand there twice, and each time counts.
        bool IsKept(TessaIAPItem item) => item.OfferType != IAPOfferType.CoinPack || kept.Exists(pack => ReferenceEquals(pack, item));
        return [.. items.Where(IsKept).OrderBy(item => item.Price)];
    }
}
