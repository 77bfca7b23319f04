/*
 * Tests the store's logic beneath the cards: which sections and items it lists for a player's
 * level, spending and reason for coming, and when a purchase settles that reason. The constructor
 * builds the content objects inside the player's start callback, with no game around them, and the
 * tests then call StoreSystem directly. Many tests first set the store's documents, through Read
 * for data of their own or Ship for the files among the assets, and do so before ShowStore. Give
 * imitates a finished payment, while Text and Rows turn sections and report rows into short
 * strings to compare.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Store;

namespace TessaSort.Tests.Store;

/// <summary>What a player finds in the store, and when it has brought him what he came for.</summary>
public sealed class StoreSystemTests : IDisposable
{
    /// <summary>
    /// Both are const because attribute arguments have to be constants, and an interpolated string
    /// is constant only when its parts are const strings too.
    /// </summary>
    const string Packs = "coinpack1 coinpack2 coinpack3 coinpack4 coinpack5 coinpack6";
    /// <summary>
    /// What There_is_always_a_store expects whenever the document gives nothing to sell. It holds
    /// for the constructor's level of 30: the case of level 6 further down lists the hammer alone
    /// among the boosters.
    /// </summary>
    const string BuiltIn = $"Coins: {Packs} | Boosters: hammer replace shuffle";

    readonly Player _player;
    /// <summary>
    /// The test keeps the hammers itself: the reward handler set up in the constructor adds to this
    /// cell and reads it, so an assertion on it shows what was really delivered.
    /// </summary>
    readonly int[] _hammers = [0];
    /// <summary>
    /// Assigned in the callback given to Player. The callback has run once the Player is made, for
    /// the constructor goes on to use the economy at once.
    /// </summary>
    EconomyContent _economy = null!;
    StoreContent _content = null!;

    public StoreSystemTests()
    {
        // The parts are made in the order in which they need each other: the app, then the remote
        // content that takes it, the economy, and last the store that takes both.
        _player = new(
            device =>
            {
                Statics.Begin(device);
                var app = new AppContent(device);
                var remote = new RemoteContent(device, app);
                _economy = new(device, app);
                _content = new(device, remote, _economy);
                return null;
            },
            keepsData: false
        );
        _economy.RewardHandler.Add(RewardTypes.Hammer, count => _hammers[0] += count, () => _hammers[0]);
        // Rewards of these types are accepted and dropped, since no test here looks at their
        // amounts.
        foreach (var type in new[] { RewardTypes.Replace, RewardTypes.Shuffle, RewardTypes.RemoveAds })
            _economy.RewardHandler.Add(type, static _ => { });
        _economy.App.Level.SetValue(30);
    }

    StoreSystem Store => _content.StoreSystem;

    /// <summary>
    /// Each access searches the tree again, so the property can be read anew after a store has
    /// opened or closed. A store that lies over another comes later, which is why tests take Last()
    /// for the upper one.
    /// </summary>
    IEnumerable<StoreView> Stores => _player.World.Root.FindAll<StoreView>();

    string Sections => Text(Store.GetCurrentShopSections());

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// The level, the payer flag and the source each change the list. At level 30 from the main
    /// menu a non-payer gets starterpack2 as best offer, and a payer gets shopbundle2 and a row of
    /// further bundles. Levels 11 and 10 mark the limit for the safety net: it is there at 11 and
    /// missing at 10.
    /// </summary>
    [Theory]
    [InlineData(30, false, StoreOpenSource.MainMenu, $"Best Offer: starterpack2 | Coins: {Packs} | Boosters: hammer replace shuffle")]
    [InlineData(
        30,
        true,
        StoreOpenSource.MainMenu,
        $"Best Offer: shopbundle2 | Coins: {Packs} | Boosters: hammer replace shuffle | Bundles: shopbundle1 shopbundle3"
    )]
    [InlineData(
        30,
        false,
        StoreOpenSource.Hammer,
        "Best Offer: hammerbundle starterpack2 | Coins: coinpack1 coinpack2 coinpack3 | For Coins: hammer"
    )]
    [InlineData(30, true, StoreOpenSource.Shuffle, $"Best Offer: refreshbundle shopbundle1 | Coins: {Packs} | For Coins: shuffle")]
    [InlineData(
        30,
        false,
        StoreOpenSource.Lives,
        "Best Offer: livesrefillbundle starterpack2 | Coins: coinpack1 coinpack2 coinpack3 | For Coins: lives"
    )]
    [InlineData(30, false, StoreOpenSource.PlayOn, "Best Offer: playonbundle starterpack2 | Coins: coinpack1 coinpack2 coinpack3")]
    [InlineData(30, false, StoreOpenSource.Default, "Best Offer: starterpack2 | Coins: coinpack1 coinpack2 coinpack3")]
    [InlineData(11, false, StoreOpenSource.Coins, "Best Offer: safetynet starterpack2 | Coins: coinpack1 coinpack2 coinpack3")]
    [InlineData(10, false, StoreOpenSource.Coins, "Best Offer: starterpack2 | Coins: coinpack1 coinpack2 coinpack3")]
    // Without a document of its own the album's shop is the usual one. What he cannot use yet is not sold.
    [InlineData(6, false, StoreOpenSource.Collections, $"Best Offer: starterpack2 | Coins: {Packs} | Boosters: hammer")]
    public void Every_player_finds_what_suits_him_in_the_store_that_ships(int level, bool isPayer, StoreOpenSource source, string expected)
    {
        Ship();
        _economy.App.Level.SetValue(level);
        _economy.App.PremiumUser.SetValue(isPayer);
        // With full lives there is nothing to refill and the row "For Coins: lives" stays away, as
        // the next test shows, so one life has to be gone before the store opens.
        _economy.LifeSystem.SpendLife();
        Store.ShowStore(source);
        Assert.Equal(expected, Sections);
    }

    [Fact]
    public void More_offers_opens_everything_and_lives_cost_as_many_as_are_missing()
    {
        Ship();
        Store.ShowStore(StoreOpenSource.Lives);
        // Lives are still full at this point. The price below is worked out after two are spent,
        // although the store was opened before: two missing lives cost 2 * LivePrice.
        Assert.DoesNotContain("For Coins", Sections);
        _economy.LifeSystem.SpendLife();
        _economy.LifeSystem.SpendLife();
        Assert.Equal(2 * _economy.EconomySystem.LivePrice, Store.GetIAPItem("lives")?.Price);
        Assert.Contains("Boosters: hammer replace shuffle | Bundles", Text(Store.GetFullShopSections()));
        // The compact list for lives has no "Bundles". It is here because GetFullShopSections,
        // called just above, also makes the full list the current one, so these two assertions
        // cannot change places.
        Assert.Contains("Bundles", Sections);
    }

    /// <summary>
    /// Each minimum belongs to the segment that it opens: 4.99 is still low, 5 is mid, 49.99 is
    /// still mid and 50 is high.
    /// </summary>
    [Theory]
    [InlineData(4.99f, "coinpack1")]
    [InlineData(5f, "coinpack2")]
    [InlineData(49.99f, "coinpack2")]
    [InlineData(50f, "coinpack3")]
    public void A_payer_has_the_compact_store_for_what_he_has_spent(float spent, string expected)
    {
        _economy.App.PremiumUser.SetValue(true);
        _economy.App.TotalIAPRevenue.SetValue(spent);
        // One different pack for each segment, so that the text of the sections tells which of the
        // three lists was taken.
        Read(
            new()
            {
                IsCompactShopAvailable = true,
                IsPayerSegmentationAvailable = true,
                PayerSegmentationData = new()
                {
                    MidPayerMin = 5,
                    HighPayerMin = 50,
                    CompactShopSectionsPayerLow = [Row("coinpack1")],
                    CompactShopSectionsPayerMid = [Row("coinpack2")],
                    CompactShopSectionsPayerHigh = [Row("coinpack3")],
                },
            }
        );
        Store.ShowStore(StoreOpenSource.Hammer);
        Assert.Equal($"Row: {expected}", Sections);
    }

    [Fact]
    public void What_he_has_spent_is_right_to_the_cent()
    {
        foreach (string sku in new[] { "infinitelives1", "starterpack2" })
            _content.IAPStore.Goods.Give(new() { TransactionID = sku, SkuId = sku }, null);
        // Compared without a tolerance, so the total has to be exactly the float nearest to 5.98.
        // A rounding error left over from the addition would fail here.
        Assert.Equal(5.98f, _economy.App.TotalIAPRevenue.Value);
    }

    // A hammer costs 120 coins here, and each pack holds so many.
    [Theory]
    [InlineData("10 50 150 250", "10 50 150 250")]
    [InlineData("10 20 30 40 50 150 250 350", "30 40 50 150 250 350")]
    [InlineData("121 122 123 124 125 126 127", "121 122 123 124 125 126")]
    [InlineData("10 20 30 40 50 60 70", "20 30 40 50 60 70")]
    public void The_compact_store_keeps_six_packs_that_are_enough_if_it_can(string packs, string expected)
    {
        string[] coins = packs.Split(' ');
        // A row finds its items by title, so the amounts serve as titles too. There may be more
        // amounts than SKUs to give them: from the sixth on they share the SKU at index 5.
        Read(
            new()
            {
                IsCompactShopAvailable = true,
                CompactShopSectionsNonPayer = [Row([.. coins])],
                AllItems =
                [
                    .. coins.Select(
                        (amount, i) =>
                            new StoreViewItemData
                            {
                                Sku = IAPItems.CoinPacks[Math.Min(i, 5)].SKU,
                                Title = amount,
                                Rewards = [new(int.Parse(amount), "Coins")],
                            }
                    ),
                ],
            }
        );
        Store.ShowStore(StoreOpenSource.Hammer);
        // Small packs go from the front while more than six are left, and then the first six stay.
        // Of "10 20 30 40 50 150 250 350" just three reach 120, so 10 and 20 go and 30, 40 and 50
        // fill the row. With 121 to 127 each one is enough and the last is cut; with 10 to 70 none
        // is, and the first goes.
        Assert.Equal(expected.Split(' '), Store.GetCurrentShopSections()[0].Items.Select(item => item.Title));
    }

    /// <summary>
    /// A document that breaks off, has no data, is disabled or names only unknown goods gives way
    /// to the built-in store. In the last case one item can be sold, so the document counts: "Gone"
    /// has no items and is left out, "A" loses the unknown "unicorn" and the null, and "Code" stays
    /// although it is empty, because of its type.
    /// </summary>
    [Theory]
    [InlineData("", BuiltIn)]
    [InlineData("{\"IsEnabled\": tr", BuiltIn)]
    [InlineData("""{"IsEnabled": true}""", BuiltIn)]
    [InlineData("""{"IsEnabled": true, "ShopData": null}""", BuiltIn)]
    [InlineData(
        """{"IsEnabled": false, "ShopData": {"MainMenuFullShopSectionsNonPayer": [{"Title": "A", "ItemIds": ["B"]}], "AllItems": [{"Sku": "noads", "Title": "B"}]}}""",
        BuiltIn
    )]
    [InlineData(
        """{"IsEnabled": true, "ShopData": {"MainMenuFullShopSectionsNonPayer": [{"Title": "A", "ItemIds": ["B"]}], "AllItems": [{"Sku": "unicorn", "Title": "B"}]}}""",
        BuiltIn
    )]
    [InlineData(
        """{"IsEnabled": true, "ShopData": {"MainMenuFullShopSectionsNonPayer": [{"Title": "Gone"}, {"Title": "A", "ItemIds": ["C", "B", null]}, {"Title": "Code", "Type": 5}], "AllItems": [{"Sku": "unicorn", "Title": "C"}, {"Sku": "noads", "Title": "B"}]}}""",
        "A: noads | Code: "
    )]
    public void There_is_always_a_store(string document, string expected)
    {
        // Set as raw text and not through Read, which could not write a broken document.
        Store.MainStoreConfig.RemoteJsonVariable.SetValue(document);
        Store.ShowStore(StoreOpenSource.MainMenu);
        Assert.Equal(expected, Sections);
    }

    [Fact]
    public void A_row_that_never_ends_does_not_hold_up_the_game()
    {
        Read(new() { MainMenuFullShopSectionsNonPayer = [Row([.. Enumerable.Repeat("coinpack1", 5000)])] });
        Store.ShowStore(StoreOpenSource.MainMenu);
        // The lower bound shows that the row still fills with cards, the upper one that 5000
        // entries do not become 5000 cards.
        Assert.InRange(_player.Find<StoreView>().FindAll<ItemView>().Count(), 6, 100);
    }

    [Theory]
    [InlineData("", "Recommended Offers: coinpack2 coinpack1")]
    [InlineData("1", "1: coinpack4 | Recommended Offers: coinpack2 coinpack1")]
    [InlineData("2", "Recommended Offers: coinpack2 coinpack1 | 2: coinpack4")]
    [InlineData("2 1 2", "2: coinpack4 | Recommended Offers: coinpack2 coinpack1 | 2: coinpack4")]
    [InlineData("1 2 2", "1: coinpack4 | Recommended Offers: coinpack2 coinpack1 | 2: coinpack4 | 2: coinpack4")]
    public void What_he_buys_again_and_again_has_a_row_of_its_own_however_often_he_looks(string types, string expected)
    {
        // coinpack2 is bought three times and coinpack1 twice, which gives their order in the
        // expected row. coinpack3, bought once, is not in it, and neither is noads, though it
        // occurs twice.
        string[] bought = ["coinpack1", "coinpack2", "coinpack3", "coinpack2", "coinpack1", "coinpack2", "noads", "noads"];
        // Each record has a transaction ID of its own, since the same SKU comes up more than once
        // and has to count each time.
        for (int i = 0; i < bought.Length; i++)
            _content.IAPStore.IAPRecordBook.Keep(new() { TransactionID = $"{i}", SkuId = bought[i] });
        // The digits are section types and decide where the new row goes. After "1" it follows
        // that row, with "2" it comes ahead of it, and in "2 1 2" it stands where the 1 was, which
        // is then not listed.
        var sections = types
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(type => new SectionData
            {
                Title = type,
                Type = (SectionType)int.Parse(type),
                ItemIds = ["coinpack4"],
            });
        Read(new() { MainMenuFullShopSectionsNonPayer = [.. sections] });
        // Fetched and awaited before the first look, so that all three looks below expect the same
        // text.
        Store.FetchRecommendedOffers();
        _player.Wait(0.5f);
        // A row added to the stored sections at each opening would show up twice on the second
        // look.
        for (int i = 0; i < 3; i++)
        {
            Store.ShowStore(StoreOpenSource.MainMenu)!.Close();
            Assert.Equal(expected, Sections);
        }
    }

    [Fact]
    public void Who_still_lacks_what_he_came_for_opens_the_store_again_and_goes_on_from_there()
    {
        var calls = new List<string>();
        StoreView? second = null;
        var first = Store.ShowStore(
            StoreOpenSource.Coins,
            () =>
            {
                calls.Add("first");
                second = Store.ShowStore(StoreOpenSource.Hammer, () => calls.Add("second"));
            }
        )!;
        // The first store was opened for coins, so a coin pack closes it and runs its callback.
        // That callback opens the second store in the middle of the closing, and the second one
        // has to survive it.
        Give(IAPItems.CoinPacks[0], first);
        Assert.Equal((false, true), (first.IsOpen, second!.IsOpen));
        // Coins do not settle a store opened for a hammer: it stays open until the bundle brings
        // what he came for.
        Give(IAPItems.CoinPacks[0], second);
        Assert.True(second.IsOpen);
        Give(IAPItems.IntentBundles[0], second);
        Assert.False(second.IsOpen);
        Assert.Equal(["first", "second"], calls);
        // Both reasons are settled and nobody waits any more, so a further purchase reports false.
        Assert.False(Store.PurchaseSuccessful(IAPItems.CoinPacks[0]));
    }

    [Fact]
    public void Who_lacks_a_hammer_and_coins_gets_one_after_the_other_and_goes_on()
    {
        Ship();
        int calls = 0;
        var store = Store.ShowStore(StoreOpenSource.Hammer, () => calls++)!;
        var hammer = Store.GetIAPItem("hammer")!;
        // He has too few coins, so instead of selling the hammer this opens a store for coins over
        // the first one.
        Store.PurchaseItem(hammer, store, "store");
        var coins = Stores.Last();
        // He sees the coins already, and a third store would show the same.
        Store.PurchaseItem(hammer, coins, "store");
        Assert.Equal([store, coins], Stores);
        Give(IAPItems.CoinPacks[0], coins);
        // The pack settles only the upper store. The lower one still waits for the hammer, and its
        // callback has not run.
        Assert.Equal((false, true, 0), (coins.IsOpen, store.IsOpen, calls));
        Store.PurchaseItem(hammer, store, "store");
        Assert.Equal((false, 1, 1), (store.IsOpen, calls, _hammers[0]));
    }

    [Fact]
    public void Who_finds_his_hammer_among_the_coins_needs_no_store_any_more()
    {
        int calls = 0;
        var store = Store.ShowStore(StoreOpenSource.Hammer, () => calls++)!;
        Store.OfferCoins();
        // This one purchase settles the coins above and the hammer beneath, so both stores close
        // and the callback runs once.
        Give(IAPItems.SafetyNet, Stores.Last());
        Assert.Equal((false, 1), (store.IsOpen, calls));
        Assert.DoesNotContain(Stores, view => view.IsOpen);
    }

    [Fact]
    public void Coins_for_something_in_a_store_are_offered_as_long_as_it_is_open()
    {
        int calls = 0;
        var store = Store.ShowStore(StoreOpenSource.Hammer, () => calls++)!;
        Store.OfferCoins();
        // Closing the lower store takes the one above with it. Nothing was bought, so the callback
        // must not run.
        store.Close();
        Assert.DoesNotContain(Stores, view => view.IsOpen);
        Assert.Equal(0, calls);
    }

    [Fact]
    public void A_safety_net_is_there_once_in_its_time()
    {
        Store.SafetyNetOffersConfig.RemoteJsonVariable.SetValue(
            """{"IsEnabled": true, "FeatureEnabled": true, "CooldownDuration": 3600, "Item": {"Sku": "safetynet", "Title": "Net", "Rewards": [{"Type": "Coins", "Amount": 7}]}}"""
        );
        // The entry gives only the SKU. Title and rewards come from the safety net's own document,
        // hence "Net" and 7 coins instead of "Other", and the end lies its 3600 seconds ahead.
        var entry = new StoreViewItemData { Sku = "safetynet", Title = "Other" };
        var item = Store.GetValidIAPItem(entry, StoreOpenSource.Coins)!;
        Assert.Equal(("Net", 7, ServerTime.NowEpoch + 3600), (item.Title, item.Rewards.Single().Amount, item.EndTime));
        item.Purchased();
        Assert.Null(Store.GetValidIAPItem(entry, StoreOpenSource.Lives));
        // 1.01 hours are 3636 seconds, just past the 3600 of the cooldown. The purchase was made
        // for coins and the checks ask for lives, so the rest holds across sources.
        _player.Time.Advance(TimeSpan.FromHours(1.01));
        Assert.NotNull(Store.GetValidIAPItem(entry, StoreOpenSource.Lives));
    }

    [Fact]
    public void The_reports_know_the_rows_of_a_compact_store()
    {
        var tracker = Store.StoreAnalyticsTracker;
        Ship();
        var view = Store.ShowStore(StoreOpenSource.Hammer)!;
        var hammer = Store.GetIAPItem("hammer")!;
        Store.PurchaseItem(hammer, view, "store");
        // He has too few coins, and a second store lies over the first one.
        Assert.Equal(("store_compact", 3), (tracker.Intent, tracker.OnPurchaseShopViewState.Data.Count));
        Assert.Equal(
            ["1: hammerbundle starterpack2", "2: coinpack1 coinpack2 coinpack3", "3: hammer"],
            Rows(tracker.OnPurchaseShopViewState)
        );
        _player.Find<StoreView>().Close();
        // The report cuts a reward's type down to what follows the last dot and puts it in lower
        // case, so both forms come out alike.
        tracker.TrackOfferCardsOrder(new(new(), [new("com.TessaSort.Gold", 1), new("Silver", 1)]));
        Assert.Equal(["1: gold silver"], Rows(tracker.OnPurchaseOfferCardsOrder));
    }

    // As the payments do it.
    void Give(TessaIAPItem item, StoreView store)
    {
        // The rewards come first because PurchaseSuccess can close the store and run the callback,
        // which should find the goods already delivered.
        _economy.RewardHandler.GiveRewards(item.Rewards);
        item.Purchased();
        store.PurchaseSuccess(item);
    }

    static IEnumerable<string> Rows(StoreViewState state) => state.Data.Select(row => $"{row.RowNum}: {string.Join(' ', row.RowData)}");

    /// <summary>
    /// A section without items still prints its title, a colon and a space, as in "Code: ".
    /// </summary>
    static string Text(IReadOnlyList<StoreSection> sections) =>
        string.Join(" | ", sections.Select(section => $"{section.Data.Title}: {string.Join(' ', section.Items.Select(item => item.SKU))}"));

    static SectionData Row(params List<string> titles) => new() { Title = "Row", ItemIds = titles };

    void Read(StoreData data)
    {
        // Adds the coin packs under their SKUs as titles to the caller's own list, so that a Row
        // can name "coinpack1" without defining it.
        data.AllItems.AddRange(IAPItems.CoinPacks.Select(item => new StoreViewItemData { Sku = item.SKU, Title = item.SKU }));
        // IsEnabled has to be set: a disabled document is passed over for the built-in store.
        var document = new StoreConfigData
        {
            IsEnabled = true,
            RecommendedShopEnabled = true,
            ShopData = data,
        };
        Store.MainStoreConfig.RemoteJsonVariable.SetValue(Json.Write(document));
    }

    /// <summary>
    /// Loads the documents from the assets, each from the file that bears its variable's key. The
    /// seller that returns null keeps offers of type NoAds out of the sections, so the expected
    /// lists have none.
    /// </summary>
    void Ship()
    {
        // There are no advertisements.
        Store.Sellers[IAPOfferType.NoAds] = (_, _) => null;
        foreach (
            var variable in new[]
            {
                Store.MainStoreConfig.RemoteJsonVariable,
                Store.SafetyNetOffersConfig.RemoteJsonVariable,
                Store.IntentIAPSystem.IntentIAPConfig.RemoteJsonVariable,
            }
        )
            variable.SetValue(File.ReadAllText(Assets.PathOf($"remote/{variable.Key}.json")));
    }
}
