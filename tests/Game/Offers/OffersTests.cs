/*
 * Checks which offers run for a player, with documents written in the test and a clock that it
 * moves. The constructor sets date and level and writes the offers of each kind; a test then plans
 * some with Plan, calls StartOffers and compares Running. Planning alone starts nothing, while
 * purchases and passing time change what runs. Buy goes through the store's goods without a
 * payment sheet, and Restart shows what is kept between runs. Most tests need no menu, and any
 * logged error fails them in Dispose.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Screens;
using TessaSort.Store;
using static TessaSort.Offers.GameOfferType;

namespace TessaSort.Tests.Offers;

/// <summary>Which offers a player has, by documents and a clock.</summary>
public sealed class OffersTests : IDisposable
{
    /// <summary>
    /// In seconds, as the documents give durations: 86400.
    /// </summary>
    const int Day = 24 * 60 * 60;
    /// <summary>
    /// The bare content of "Who", without braces, since Entry puts them around it. FirstWeek below
    /// brings its key "When" along.
    /// </summary>
    const string Everybody = """ "PremiumUser": true, "FreemiumUser": true """;
    const string FirstWeek = """ "When": {"StartDay": 1, "EndDay": 7} """;

    readonly Player _player;
    Game _game = null!;

    public OffersTests()
    {
        _player = new(device => _game = new(device));
        SetDate("2030-01-02 12:00");
        _game.App.Level.SetValue(20);
        // The last step has a duration of 0, which means that it does not end by time.
        Write(Offers.LadderOffersConfig, Offer("Ladder", Step("starterpack1", Day), Step("starterpack2", Day), Step("starterpack3", 0)));
        // Two offers of one kind: while "Twins" runs, "Others" has to wait.
        Write(Offers.OnePlusOneOffersConfig, Offer("Twins", Step("oneplusone", 2 * Day)), Offer("Others", Step("oneplusone", Day)));
        Write(Offers.OnePlusTwoOffersConfig, Offer("Triplets", Step("oneplustwo", 2 * Day)));
        // "Chests" lets the player choose between two products, and its 0 as the allowed number
        // does not keep it from being over after one purchase.
        Write(
            Offers.ChooseOneOffersConfig,
            Offer("Chests", Step("chooseone1", 2 * Day, most: 0), Step("chooseone2", 0, most: 0)),
            Offer("Crates", Step("chooseone3", Day))
        );
        // Both chains have the same steps, a gift, a purchase and another gift, and differ in the
        // weeks in which they run. Replace puts that switch in front of the id.
        string[] chain = [Step("free1", 0), Step("chainoffer1", 0), Step("free2", 0)];
        Write(
            Offers.ChainedOffersConfig,
            Offer("Odd", chain),
            Offer("Even", chain).Replace("{\"Id\"", "{\"RunInEvenWeeks\": true, \"Id\"")
        );
        Write(Offers.InfiniteLivesOffersConfig, Offer("Lives", Step("rv", Day), Step("infinitelives1", 3600)));
    }

    /// <summary>
    /// Goes through _game at every use, so it belongs to the new game after a restart. Whatever a
    /// test has put into a variable of its own still belongs to the old one.
    /// </summary>
    OffersContent Offers => _game.Offers;

    GameOffersConfig Config => Offers.GameOffersConfig;

    /// <summary>
    /// The offers that run, in order. One with several steps carries the index of its current one:
    /// "Ladder1 Twins" is a ladder at its second step beside an offer with a single step.
    /// </summary>
    string Running =>
        string.Join(' ', Config.GetAvailableOffers().Select(offer => offer.Items.Count > 1 ? $"{offer.Id}{offer.CurrentIndex}" : offer.Id));

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// The plan allows three at once. In the first case Ladder, Twins and Chests fill it and
    /// Triplets stays out; one event beside them leaves room for two, three leave none. At level 10
    /// the ladder is not yet for the player, so Triplets moves up. One who has premium loses both
    /// Ladder and Triplets, which are for the others only.
    /// </summary>
    [Theory]
    [InlineData(20, false, "2030-01-02", 0, "Ladder0 Twins Chests0")]
    [InlineData(20, false, "2030-01-02", 1, "Ladder0 Twins")]
    [InlineData(20, false, "2030-01-02", 3, "")]
    [InlineData(10, false, "2030-01-02", 0, "Twins Chests0 Triplets")]
    [InlineData(9, false, "2030-01-02", 0, "Chests0 Triplets")]
    [InlineData(31, false, "2030-01-02", 0, "Twins Chests0 Triplets")]
    [InlineData(20, true, "2030-01-02", 0, "Twins Chests0")]
    [InlineData(20, false, "2030-01-08", 0, "Ladder0 Chests0 Triplets")]
    [InlineData(20, false, "2030-02-01", 0, "Ladder0 Twins Chests0")]
    public void Each_player_has_what_is_meant_for_him_in_order_and_up_to_the_cap(
        int level,
        bool isPremium,
        string date,
        int events,
        string expected
    )
    {
        SetDate(date);
        _game.App.Level.SetValue(level);
        _game.App.PremiumUser.SetValue(isPremium);
        Config.CountEventsBeside = () => events;
        Plan(
            Entry(Ladder, "Ladder", """ "MinLevel": 11, "MaxLevel": 30, "FreemiumUser": true """),
            Entry(OnePlusOne, "Twins", $""" "MinLevel": 10, {Everybody} """, FirstWeek),
            // Of the same kind, and so not beside it.
            Entry(OnePlusOne, "Others", $""" "MinLevel": 10, {Everybody} """, FirstWeek),
            Entry(OnePlusTwo, "Unknown"),
            Entry(InfiniteLivesOffer, "Lives", $""" "MinIAPSpend": 5, {Everybody} """),
            Entry(ChooseOne, "Chests"),
            Entry(OnePlusTwo, "Triplets", """ "FreemiumUser": true """)
        );
        // Written plans have no effect on what runs until StartOffers is called.
        Assert.Equal("", Running);
        Config.StartOffers();
        string kept = Kept();
        // Asking must neither change anything nor depend on chance, so a hundred questions get the
        // same answer.
        for (int i = 0; i < 100; i++)
            Assert.Equal(expected, Running);
        // Starting once more with nothing changed leaves both the offers and the kept state as
        // they were.
        Config.StartOffers();
        Assert.Equal((expected, kept), (Running, Kept()));
    }

    /// <summary>
    /// Twice in three months the offer runs out, and in February it is bought. It starts on the 6th
    /// at noon and has 48 hours: after 24 and 23 more it is still there, and the last hour ends it
    /// on the 8th at noon.
    /// </summary>
    [Theory]
    [InlineData(OnePlusOne, "Twins", "oneplusone")]
    [InlineData(OnePlusTwo, "Triplets", "oneplustwo")]
    [InlineData(ChooseOne, "Chests", "chooseone2")]
    public void It_lasts_as_long_as_it_says_or_until_it_is_bought_and_comes_again_in_its_next_days(
        GameOfferType type,
        string id,
        string sku
    )
    {
        Plan(Entry(type, id, Everybody, FirstWeek));
        foreach (string month in new[] { "01", "02", "03" })
        {
            SetDate($"2030-{month}-06 12:00");
            Assert.True(IsThere());
            _player.Time.Advance(TimeSpan.FromDays(1));
            // Its days are over, but not its time.
            _player.Restart();
            _player.Time.Advance(TimeSpan.FromHours(23));
            Assert.True(IsThere());
            if (month == "02")
                Buy(sku);
            else
                _player.Time.Advance(TimeSpan.FromHours(1));
            Assert.False(IsThere());
            // Goes back into the days in which the offer may start. It has had its turn this
            // month, so it stays away until the next.
            SetDate($"2030-{month}-07 18:00");
            Assert.False(IsThere());
        }
        // Without days of its own it comes once ever.
        Plan(Entry(type, id));
        Assert.False(IsThere());

        bool IsThere()
        {
            // Starts offers before it looks, so a false means that the offer may not come, and not
            // just that nobody has started it.
            Config.StartOffers();
            return Running.Length > 0;
        }
    }

    [Fact]
    public void The_next_pack_of_a_ladder_comes_with_a_purchase_and_with_time()
    {
        Plan(Entry(Ladder, "Ladder"));
        Config.StartOffers();
        _player.Time.Advance(TimeSpan.FromHours(10));
        // It has what is left of the time.
        Buy("starterpack1");
        // The first pack had 24 hours, of which 10 are gone. The second takes over the remaining
        // 14 and not a day of its own.
        Assert.Equal(("Ladder1", 14 * 3600), (Running, Config.GetAvailableOffers()[0].ExpiryTime - ServerTime.NowEpoch));
        _player.Restart();
        // One hour more than was left, so the second pack is over without a purchase. The next
        // start brings the third, even after a restart in between.
        _player.Time.Advance(TimeSpan.FromHours(15));
        Assert.Equal("", Running);
        Config.StartOffers();
        Assert.Equal("Ladder2", Running);
        _player.Time.Advance(TimeSpan.FromDays(100));
        Config.StartOffers();
        Assert.Equal("Ladder2", Running);
        // It has no end, but whoever has paid once is not asked for ever.
        var last = Config.GetAvailableOffers()[0];
        // Tells the offer that the menu has closed, which is what ends a last step without a time
        // limit.
        last.Listener!.MainMenuClosed(last);
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    /// <summary>
    /// Leaves the menu in two ways, by closing the game and by starting a level. Both must end the
    /// last step of a ladder on which the player has already paid.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_main_menu_shows_where_a_ladder_stands_and_says_when_it_is_left(bool isQuitting)
    {
        string ladder = Offer("Ladder", Step("starterpack1", 0), Step("starterpack2", 0));
        // This test needs a real menu with buttons, so it gives its documents to the device and
        // restarts, in place of writing them into the running configuration.
        Documents.Silence(_player.Device);
        Documents.Give(_player.Device, "LadderOffersConfig", $$"""{"Offers": [{{ladder}}]}""");
        Documents.Give(
            _player.Device,
            "GameOffersConfig",
            $$"""{"MaxAllowedConsecutiveEventsCount": 3, "Offers": [{{Entry(Ladder, "Ladder")}}]}"""
        );
        _player.Restart();
        _player.WaitUntil(() => Offers.Buttons.Count > 0);
        var button = Offers.Buttons.Single();
        Assert.Equal(0, button.CurrentOffer.CurrentIndex);
        Buy("starterpack1");
        // The button that is already in the menu follows the purchase, with no new start of
        // offers.
        Assert.Equal(1, button.CurrentOffer.CurrentIndex);
        _player.Wait(3);
        if (isQuitting)
            _player.Restart();
        else
        {
            _player.Find<MainMenuView>().PlayLevel();
            _player.WaitUntil(() => _game.App.MainMenu.View is null);
        }
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    [Fact]
    public void Who_has_had_a_pack_before_the_ladder_never_sees_it()
    {
        // The purchase comes before the ladder is even planned. One of its packs, though not the
        // first, is enough to keep the whole ladder away.
        Buy("starterpack2");
        Plan(Entry(Ladder, "Ladder"));
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    [Fact]
    public void A_ladder_that_grows_gives_its_new_step_the_time_it_says()
    {
        // A ladder of one step is used up by one purchase. When its document gains a second step,
        // the ladder goes on there with a full day, which ends it again.
        Write(Offers.LadderOffersConfig, Offer("Ladder", Step("starterpack1", Day)));
        Plan(Entry(Ladder, "Ladder"));
        Config.StartOffers();
        Buy("starterpack1");
        Assert.Equal("", Running);
        Write(Offers.LadderOffersConfig, Offer("Ladder", Step("starterpack1", Day), Step("starterpack2", Day)));
        Config.StartOffers();
        Assert.Equal("Ladder1", Running);
        _player.Time.Advance(TimeSpan.FromDays(1));
        Assert.Equal("", Running);
    }

    [Fact]
    public void Ladders_run_side_by_side_and_only_their_own_packs_count()
    {
        // Bought before both ladders and part of neither, so it keeps none of them away.
        Buy("noads30days");
        Write(Offers.LadderOffersConfig, Offer("Ladder", Step("starterpack1", Day)), Offer("Peace", Step("noads", Day)));
        // Unlike offers of the other kinds, two ladders may run beside each other.
        Plan(Entry(Ladder, "Ladder"), Entry(Ladder, "Peace"));
        Config.StartOffers();
        Assert.Equal("Ladder Peace", Running);
        string[] steps = [Step("starterpack1", Day), Step("starterpack2", Day)];
        Write(Offers.LadderOffersConfig, Offer("Ladder", steps), Offer("Peace", steps));
        // Both ladders now begin with the same pack, so a single purchase moves both on.
        Buy("starterpack1");
        Assert.Equal("Ladder1 Peace1", Running);
    }

    [Fact]
    public void What_has_begun_anew_does_not_come_back_with_another_document()
    {
        Write(Offers.OnePlusOneOffersConfig, Offer("Twins", Step("oneplusone", 0)));
        Plan(Entry(OnePlusOne, "Twins"));
        Config.StartOffers();
        Buy("oneplusone");
        // The same offer first runs without days and is bought, then gets days of its own and
        // begins anew in February.
        Plan(Entry(OnePlusOne, "Twins", Everybody, FirstWeek));
        SetDate("2030-02-01");
        Config.StartOffers();
        Assert.Equal("Twins", Running);
        SetDate("2030-02-08");
        // Two purchases are now allowed and one was made in the first round. That must not open
        // the old round again once the days of the new one are over.
        Write(Offers.OnePlusOneOffersConfig, Offer("Twins", Step("oneplusone", 0, most: 2)));
        Assert.Equal("", Running);
    }

    [Fact]
    public void A_payment_counts_for_the_offer_that_runs_and_not_for_a_later_one_of_the_same_product()
    {
        string[] both = [Offer("Twins", Step("oneplusone", 0)), Offer("Others", Step("oneplusone", 0))];
        string[] entries = [Entry(OnePlusOne, "Twins"), Entry(OnePlusOne, "Others")];
        Plan(entries);
        // Lets each offer start while it stands alone in the document, since two of one kind do
        // not start together. Afterwards both have begun, and "Others" is the one that runs.
        foreach (string offer in both)
        {
            Write(Offers.OnePlusOneOffersConfig, offer);
            Config.StartOffers();
        }
        Buy("oneplusone");
        // With both in the document again, "Twins" is still for sale: the purchase has used up
        // "Others", though the product is the same. The second purchase then uses up "Twins".
        Write(Offers.OnePlusOneOffersConfig, both);
        Assert.Equal("Twins", Running);
        Buy("oneplusone");
        Assert.Equal("", Running);
    }

    [Fact]
    public void Who_comes_for_lives_finds_the_pack_with_lives_and_it_counts()
    {
        Plan(Entry(Ladder, "Ladder"));
        // The store offers nothing here before the ladder has started, although it is planned.
        Assert.Null(Sold(StoreOpenSource.Lives));
        Config.StartOffers();
        Assert.Equal("starterpack1", Sold(StoreOpenSource.Lives)?.SKU);
        Write(
            Offers.LadderOffersConfig,
            Offer("Ladder", Step("starterpack1", Day), Step("starterpack2", Day))
                .Replace("{\"Id\"", "{\"IntentOffersEnabled\": true, \"Id\"")
        );
        // With this switch on, the product depends on where the player comes from: one for lives,
        // one for playing on, and the ladder's usual pack from the menu.
        Assert.Equal(
            ("starterpacklives", "starterpackplayon", "starterpack1"),
            (Sold(StoreOpenSource.Lives)?.SKU, Sold(StoreOpenSource.PlayOn)?.SKU, Sold(StoreOpenSource.MainMenu)?.SKU)
        );
        // The pack with lives has another product than the ladder's step, yet buying it takes the
        // ladder one step further.
        Buy(Sold(StoreOpenSource.Lives)!);
        Assert.Equal("Ladder1", Running);

        // Another ladder, which is not for him any more, stands before his.
        string[] ladders =
        [
            Offer("Other", Step("coinpack1", 0), Step("coinpack2", 0)),
            Offer("Ladder", Step("starterpack1", 0), Step("coinpack3", 0)),
        ];
        Write(
            Offers.LadderOffersConfig,
            [.. ladders.Select(ladder => ladder.Replace("{\"Id\"", "{\"IntentOffersEnabled\": true, \"Id\""))]
        );
        // Clears what is kept of the ladders, so that the purchases above do not stop them from
        // starting again.
        Offers.LadderOffersConfig.Forget();
        Plan(Entry(Ladder, "Other"), Entry(Ladder, "Ladder"));
        Config.StartOffers();
        // Both ladders have begun, but "Other" is no longer planned. The purchase must count for
        // "Ladder" although "Other" comes first in the document.
        Plan(Entry(Ladder, "Ladder"));
        Buy(Sold(StoreOpenSource.Lives)!);
        Assert.Equal("Ladder1", Running);

        TessaIAPItem? Sold(StoreOpenSource source) =>
            _game.Store.StoreSystem.GetValidIAPItem(new() { Sku = "starterpack1", Title = "Pack" }, source);
    }

    /// <summary>
    /// Both are of one kind and have the same days, so they come one after the other. Buying one
    /// choice ends all of "Chests" and makes room for "Crates".
    /// </summary>
    [Fact]
    public void After_one_choice_is_bought_the_next_offer_comes_in_the_same_days()
    {
        Plan(Entry(ChooseOne, "Chests", Everybody, FirstWeek), Entry(ChooseOne, "Crates", Everybody, FirstWeek));
        Config.StartOffers();
        Assert.Equal("Chests0", Running);
        Buy("chooseone1");
        Config.StartOffers();
        Assert.Equal("Crates", Running);
        Buy("chooseone3");
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    /// <summary>
    /// Two devices start from the same state, and one buys while the other only shows the popup.
    /// The merged state must keep the purchase, whichever side it comes from.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_was_bought_on_one_device_is_not_for_sale_on_another(bool isHere)
    {
        Plan(Entry(ChooseOne, "Chests", Everybody, FirstWeek));
        Config.StartOffers();
        var (key, kept) = DBManager.Shared.Single(static entry => entry.Key == "ChooseOneOffersConfigUserData");
        object before = kept.GetValue();
        // There it has only opened by itself.
        Offers.ChooseOneOffersConfig.MainMenuPopupShown(Config.GetAvailableOffers()[0]);
        object seen = kept.GetValue();
        // Puts the earlier state back, so that the purchase starts from there and not from the
        // state in which the popup was shown.
        DBManager.LoadJsonData([new(key, before)]);
        Buy("chooseone1");
        object bought = kept.GetValue();
        // The common earlier state goes first, and the two that grew from it follow in either
        // order.
        DBManager.LoadJsonData([new(key, isHere ? kept.Join.Merge(before, bought, seen) : kept.Join.Merge(before, seen, bought))]);
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    /// <summary>
    /// The cases fit weeks counted by sevens from the first of the month: the 10th is in the second
    /// and the 28th in the fourth, both even. The 29th lies behind four full weeks and has no chain
    /// at all.
    /// </summary>
    [Theory]
    [InlineData("2030-01-01 00:00", "Odd0")]
    [InlineData("2030-01-10 12:00", "Even0")]
    [InlineData("2030-01-28 23:59:59", "Even0")]
    [InlineData("2030-01-29 00:00", "")]
    public void A_chain_has_its_weeks(string date, string expected)
    {
        SetDate(date);
        Plan(Entry(ChainOffer, "Odd"), Entry(ChainOffer, "Even"));
        Config.StartOffers();
        Assert.Equal(expected, Running);
        // Seven days later the chain is over in any case, and no other follows without a new
        // start.
        _player.Time.Advance(TimeSpan.FromDays(7));
        Assert.Equal("", Running);
    }

    [Fact]
    public void A_chain_goes_on_by_gifts_that_are_taken_once_and_by_purchases()
    {
        Plan(Entry(ChainOffer, "Odd"));
        Config.StartOffers();
        var first = Config.GetAvailableOffers()[0];
        // The same offer object is handed in twice, and the second call is refused because the
        // gift has been taken. The calls run from left to right.
        Assert.Equal((true, false), (Offers.ChainedOffersConfig.TakeFreeStep(first), Offers.ChainedOffersConfig.TakeFreeStep(first)));
        _player.Restart();
        Assert.Equal("Odd1", Running);
        // The second step has a price, so it cannot be taken as a gift.
        Assert.False(Offers.ChainedOffersConfig.TakeFreeStep(Config.GetAvailableOffers()[0]));
        Buy("chainoffer1");
        Assert.Equal("Odd2", Running);
        Assert.True(Offers.ChainedOffersConfig.TakeFreeStep(Config.GetAvailableOffers()[0]));
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    [Fact]
    public void Infinite_lives_stand_in_the_menu_while_there_is_no_life_and_each_step_rests_by_itself()
    {
        Plan(Entry(InfiniteLivesOffer, "Lives", where: """ "RelativeLevelCompleteFrequency": [1], "LifeTimeShowCount": -1 """));
        Config.StartOffers();
        // The offer runs, but it stays out of the menu while the player has a life.
        Assert.Empty(Config.GetOffersForMainMenu());
        while (_game.Economy.LifeSystem.HasLife)
            _game.Economy.LifeSystem.SpendLife();
        var offer = Assert.Single(Config.GetOffersForMainMenu());
        var lives = Offers.InfiniteLivesOffersConfig;
        Assert.True(lives.CanShowMainMenuPopup(offer, isLevelComplete: false));
        lives.RvWatched();
        Buy("infinitelives1");
        _player.Restart();
        // The restart has made a new game, so its configuration is fetched again before anything
        // is asked of it.
        lives = Offers.InfiniteLivesOffersConfig;
        int now = ServerTime.NowEpoch;
        // Each step counts its own rest from its own use, and both survive the restart: a day for
        // the film and an hour for the pack.
        Assert.Equal((now + Day, now + 3600), (lives.GetExpiryTime(offer, "rv"), lives.GetExpiryTime(offer, "infinitelives1")));
        Assert.False(lives.CanShowMainMenuPopup(offer, isLevelComplete: true));
        _player.Time.Advance(TimeSpan.FromHours(1));
        // Once a rest is over the answer is 0, already at the exact second.
        Assert.Equal(0, lives.GetExpiryTime(offer, "infinitelives1"));
        Assert.Equal("Lives0", Running);
    }

    [Fact]
    public void A_clock_that_was_ahead_makes_no_offer_longer_and_brings_none_back()
    {
        Plan(Entry(OnePlusOne, "Twins", Everybody, FirstWeek), Entry(OnePlusTwo, "Triplets"));
        Config.StartOffers();
        Assert.Equal("Twins Triplets", Running);
        // A year ahead, "Triplets" has run out, while "Twins" begins anew in the January of that
        // year.
        SetDate("2031-01-01");
        Config.StartOffers();
        Assert.Equal("Twins", Running);
        // By the right clock "Triplets" would still have time left, but it has ended and stays so.
        // "Twins" runs on, and not for a year: two days later it is over.
        SetDate("2030-01-02 12:00");
        Config.StartOffers();
        Assert.Equal("Twins", Running);
        _player.Time.Advance(TimeSpan.FromDays(2));
        Config.StartOffers();
        Assert.Equal("", Running);
    }

    /// <summary>
    /// Takes the January item before February's round starts. Paid for then, it counts for January;
    /// the item of the current round is what uses up the offer.
    /// </summary>
    [Fact]
    public void A_payment_that_comes_a_month_late_does_not_use_up_the_offer_of_this_month()
    {
        Plan(Entry(OnePlusOne, "Twins", Everybody, FirstWeek));
        Config.StartOffers();
        var item = Config.GetAvailableOffers()[0].Item!.IAPItem!;
        SetDate("2030-02-02 12:00");
        Config.StartOffers();
        Buy(item);
        Assert.Equal("Twins", Running);
        Buy("oneplusone");
        Assert.Equal("", Running);
    }

    [Fact]
    public void What_an_offer_may_not_give_is_shown_as_the_player_gets_it()
    {
        // Rewards that these two kinds of offer may not give as they stand. The steps must show
        // what the player really gets, which is 40 hammers and 2 more, and the purchase must then
        // give the same 42.
        const string rewards = """ "Rewards": [{"Type": "TimedHammer", "Amount": 3600}, {"Type": "Hammer", "Amount": 50}] """;
        Read(
            _game.Level.TimedBoosters.Config,
            """{"TimeConversionDefaultValue": 2, "FeaturesToDisableRewards": ["StarterPack", "ChainedOffer"]}"""
        );
        Write(Offers.LadderOffersConfig, $$"""{"Id": "Ladder", "Items": [{"Sku": "starterpack1", {{rewards}}}]}""");
        Write(Offers.ChainedOffersConfig, $$"""{"Id": "Odd", "Items": [{"Sku": "free1", {{rewards}}}]}""");
        Plan(Entry(Ladder, "Ladder"), Entry(ChainOffer, "Odd"));
        Config.StartOffers();
        var steps = Config.GetAvailableOffers().Select(offer => offer.Item!).ToList();
        Assert.All(steps, step => Assert.Equal([new(40, RewardTypes.Hammer), new(2, RewardTypes.Hammer)], step.GetRewards()));
        int hammers = _game.Level.BoosterSystem.HammerBooster.Count;
        Buy("starterpack1");
        Assert.Equal(42, _game.Level.BoosterSystem.HammerBooster.Count - hammers);
    }

    /// <summary>
    /// The promise is made in one run and the payment arrives in the next. The order is what ties
    /// it to the offer, since the receipt names just the product besides.
    /// </summary>
    [Fact]
    public void A_payment_that_arrives_in_a_later_run_counts_for_its_offer()
    {
        Plan(Entry(OnePlusOne, "Twins"));
        Config.StartOffers();
        var (store, item) = (_game.Store.IAPStore, Config.GetAvailableOffers()[0].Item!.IAPItem!);
        string order = store.Goods.Promise(item);
        _player.Wait(0.1f);
        _player.KillAndRestart();
        Assert.Equal("Twins", Running);
        // The restarted game has a store of its own, so the earlier one must not be used any more.
        store = _game.Store.IAPStore;
        store.Goods.Give(store.Goods.Book(new(item.SKU, "1", order), null)!, null);
        Assert.Equal("", Running);
    }

    /// <summary>
    /// Buys the store's own item and not the one that belongs to the offer. The purchase still
    /// counts: it ends the first two and takes the ladder one step on.
    /// </summary>
    [Theory]
    [InlineData(OnePlusOne, "Twins", "oneplusone", "")]
    [InlineData(ChooseOne, "Chests", "chooseone2", "")]
    [InlineData(Ladder, "Ladder", "starterpack1", "Ladder1")]
    public void What_the_player_buys_on_a_card_of_the_store_counts_for_its_offer(GameOfferType type, string id, string sku, string expected)
    {
        Plan(Entry(type, id));
        Config.StartOffers();
        Buy(_game.Store.StoreSystem.GetIAPItem(sku)!);
        Assert.Equal(expected, Running);
    }

    /// <summary>
    /// In turn no steps, an unknown product, no list of steps, and no offer at all, since Write
    /// turns the empty text into an empty list.
    /// </summary>
    [Theory]
    [InlineData("""{"Id": "Ladder", "Items": []}""")]
    [InlineData("""{"Id": "Ladder", "Tag": "Ladder", "Items": [{"Sku": "unicorn", "Duration": 5}]}""")]
    [InlineData("""{"Id": "Ladder", "Items": null}""")]
    [InlineData("")]
    public void An_offer_that_nobody_could_buy_waits_until_its_document_is_mended(string document)
    {
        Write(Offers.LadderOffersConfig, document);
        // The last three entries have an unknown number, an unknown name, or nothing at all as
        // their kind. They must not keep "Twins" from starting.
        Plan(
            Entry(Ladder, "Ladder"),
            Entry(OnePlusOne, "Twins"),
            """{"What": {"Id": "Twins", "Type": 99}}""",
            """{"What": {"Type": "Unicorn"}}""",
            "{}"
        );
        Config.StartOffers();
        Assert.Equal("Twins", Running);
        Write(Offers.LadderOffersConfig, Offer("Ladder", Step("starterpack1", Day)));
        Config.StartOffers();
        // The ladder was passed over and not counted as used, so it starts as soon as it can be
        // bought, and takes its place in front.
        Assert.Equal("Ladder Twins", Running);
    }

    [Fact]
    public void Numbers_that_mean_never_hold_and_offers_without_a_tag_are_not_the_same()
    {
        // The largest int as a duration would overflow when it is added to the time. The end has
        // to stay at that largest value.
        Write(Offers.InfiniteLivesOffersConfig, Offer("Lives", Step("rv", int.MaxValue), Step("infinitelives1", 3600)));
        // These have no tag, so two empty tags must not make them one offer: buying the first
        // leaves the second for sale.
        string[] choices =
        [
            .. new[] { 1, 2 }.Select(number => $$"""{"Id": "Chest{{number}}", "Items": [{"Sku": "chooseone{{number}}"}]}"""),
        ];
        Write(Offers.ChooseOneOffersConfig, choices);
        const string once = """ "AbsoluteLevelComplete": [20], "RelativeLevelCompleteFrequency": [2147483647], "LifeTimeShowCount": -1 """;
        Plan(Entry(ChooseOne, "Chest1", where: once), Entry(ChooseOne, "Chest2"), Entry(InfiniteLivesOffer, "Lives"));
        Config.StartOffers();
        // "Chest2" waits for "Chest1", which is of the same kind, so the pack of lives is the
        // second in the list.
        var (offer, lives) = (Config.GetAvailableOffers()[0], Config.GetAvailableOffers()[1]);
        Assert.True(offer.Listener!.CanShowMainMenuPopup(offer, isLevelComplete: true));
        offer.Listener.MainMenuPopupShown(offer);
        _game.App.Level.SetValue(21);
        // After level 20 the next popup would be due 2147483647 levels later. If that sum
        // overflowed, it would be due already at level 21.
        Assert.False(offer.Listener.CanShowMainMenuPopup(offer, isLevelComplete: true));
        Offers.InfiniteLivesOffersConfig.RvWatched();
        Assert.Equal(int.MaxValue, Offers.InfiniteLivesOffersConfig.GetExpiryTime(lives, "rv"));
        Buy("chooseone1");
        Config.StartOffers();
        Assert.Equal("Chest2 Lives0", Running);
    }

    [Fact]
    public void Each_film_rests_for_itself_and_one_that_brings_nothing_is_no_offer()
    {
        var config = Offers.InfiniteLivesOffersConfig;
        Plan(Entry(InfiniteLivesOffer, "Lives"));
        // A film without rewards gives the player nothing, so the offer has no step to show and
        // does not run.
        Write(config, """{"Id": "Lives", "Items": [{"Sku": "rv", "Duration": 60}]}""");
        Config.StartOffers();
        Assert.Empty(Config.GetAvailableOffers());
        const string lives = """ "Duration": 60, "Rewards": [{"Type": "InfiniteLives", "Amount": 60}] """;
        Write(config, $$"""{"Id": "Lives", "Items": [{"Sku": "rv", {{lives}}}, {"Sku": "rv2", {{lives}}}]}""");
        Config.StartOffers();
        var offer = Assert.Single(Config.GetAvailableOffers());
        config.RvWatched("rv2");
        // Watching "rv2" leaves "rv" without a rest, so there is still a film to watch. Both have
        // to rest before there is none.
        Assert.Equal((0, true), (config.GetExpiryTime(offer, "rv"), config.HasFilm(offer)));
        config.RvWatched("rv");
        Assert.False(config.HasFilm(offer));
    }

    [Fact]
    public void A_developer_sees_any_offer_without_waiting_for_its_days()
    {
        var options = _game.App.DebuggerOptions;
        Plan(Entry(OnePlusOne, "Twins", """ "MinLevel": 99 """));
        // Steps through the known offers until the wanted one is chosen. It needs "Twins" to be
        // among them, or it would not end.
        while (options.Options.Single(option => option.Name == "Offer").Get!() is not "OnePlusOne Twins")
            options.Run("NextOffer");
        foreach (string expected in new[] { "Twins", "", "Twins" })
        {
            options.Run(expected.Length > 0 ? "ForceRunOffer" : "ForceRemoveOffer");
            // Starting must keep a forced offer, although level 20 is far below the 99 it asks
            // for, and must not bring back a removed one.
            Config.StartOffers();
            Assert.Equal(expected, Running);
        }
    }

    /// <summary>By the documents that ship, for one who wins ten levels a day and buys nothing.</summary>
    [Theory]
    [InlineData("2030-03-01")]
    [InlineData("2030-03-18")]
    [InlineData("2030-12-22")]
    public void A_new_player_is_asked_for_money_seldom(string date)
    {
        // Puts the documents in place before the restart, so that the new game reads them.
        foreach (string document in Directory.GetFiles(Assets.PathOf("remote"), "*Offers*.json"))
            new DBString(Path.GetFileNameWithoutExtension(document), DBCollection.RemoteConfig).SetValue(File.ReadAllText(document));
        SetDate(date);
        _game.App.ApplicationUserStateDataJson.SetValue("");
        _player.Restart();
        List<int> opened = [];
        for (int level = 2; level <= 100; level++)
        {
            // Ten levels make about a day: nine pauses of 6 minutes are 54 minutes, and the long
            // one before every tenth level adds 23 hours.
            _player.Time.Advance(TimeSpan.FromMinutes(level % 10 == 0 ? 23 * 60 : 6));
            _game.App.ApplicationUserState.PlayerSeen();
            _game.App.Level.SetValue(level);
            Offers.PiggyBankOffersSystem.AddCoins();
            Config.StartOffers();
            var offers = Config.GetOffersForMainMenu();
            Assert.Equal(level >= 25, offers.Any(offer => offer.Type == PiggyBank));
            // No offers up to level 10, and from level 11 on one to three at once, whatever the
            // date.
            Assert.InRange(offers.Count, level < 11 ? 0 : 1, level < 11 ? 0 : 3);
            // At most one popup opens per level, the first whose offer agrees. Reporting it as
            // shown lets the offers keep their distance from it.
            if (offers.FirstOrDefault(offer => offer.Listener!.CanShowMainMenuPopup(offer, isLevelComplete: true)) is not { } open)
                continue;
            open.Listener!.MainMenuPopupShown(open);
            opened.Add(level);
        }
        // Over 99 levels at least two and at most five popups open, and between one and the next
        // lie more than five levels.
        Assert.InRange(opened.Count, 2, 5);
        Assert.All(opened.Zip(opened.Skip(1)), levels => Assert.True(levels.Second - levels.First > 5));
    }

    /// <summary>
    /// One step of an offer as JSON. A duration of 0 means no end, and without another number it
    /// can be bought once.
    /// </summary>
    static string Step(string sku, int duration, int most = 1) =>
        $$"""{"Sku": "{{sku}}", "Title": "{{sku}}", "Duration": {{duration}}, "AllowedPurchaseCount": {{most}}}""";

    static string Offer(string id, params string[] steps) =>
        $$"""{"Id": "{{id}}", "Tag": "{{id}}", "Items": [{{string.Join(", ", steps)}}]}""";

    /// <summary>
    /// Takes the bare contents of "Who" and "Where", but for "When" the key as well. By default the
    /// offer is for everybody and has no days of its own, so it comes once.
    /// </summary>
    static string Entry(GameOfferType type, string id, string who = Everybody, string when = """ "When": {} """, string where = "") =>
        $$"""{ "What": { "Id": "{{id}}", "Type": "{{type}}" }, "Who": { {{who}} }, {{when}}, "Where": { {{where}} } }""";

    /// <summary>
    /// Replaces the whole plan, and the order of the entries is the order in which offers are
    /// considered. It starts nothing.
    /// </summary>
    void Plan(params string[] entries) =>
        Read(Config, $$"""{"MaxAllowedConsecutiveEventsCount": 3, "Offers": [{{string.Join(", ", entries)}}]}""");

    /// <summary>
    /// Replaces all offers of one kind. Offers that have begun keep their state and are read
    /// against the new document at once.
    /// </summary>
    static void Write<T>(FirebaseJsonRemoteConfig<IAPOffers<T>> config, params string[] offers) =>
        Read(config, $$"""{"Offers": [{{string.Join(", ", offers)}}]}""");

    static void Read<T>(FirebaseJsonRemoteConfig<T> config, string text)
        where T : FirebaseJsonData, new()
    {
        config.RemoteJsonVariable.SetValue(text);
        // Init has to follow the new text, as it makes the configuration take it over.
        config.Init();
    }

    /// <summary>What the game keeps of offers.</summary>
    string Kept() =>
        string.Concat(
            new[] { "Ladder", "OnePlusOne", "OnePlusTwo", "ChooseOne", "Chained", "InfiniteLives" }.Select(kind =>
                new DBString($"{kind}OffersConfigUserData", DBCollection.UserState).Value
            )
        );

    /// <summary>
    /// Prefers the item of an offer that runs, with any of its steps and not just the current one,
    /// so that the payment belongs to that offer. Otherwise it takes the store's own item.
    /// </summary>
    void Buy(string sku) =>
        Buy(
            Config.GetAvailableOffers().SelectMany(offer => offer.Items).FirstOrDefault(step => step.Sku == sku)?.IAPItem
                ?? _game.Store.StoreSystem.GetIAPItem(sku)!
        );

    void Buy(TessaIAPItem item)
    {
        var goods = _game.Store.IAPStore.Goods;
        // The promise comes first, as the innermost argument, and its order goes into the receipt
        // that is booked and then given. A new Guid gives each purchase a number of its own.
        goods.Give(goods.Book(new(item.SKU, $"{Guid.NewGuid()}", goods.Promise(item)), null)!, null);
    }

    /// <summary>
    /// The Z makes it universal time on any machine, and a date without an hour means midnight. It
    /// can also turn the clock back, which some tests rely on.
    /// </summary>
    void SetDate(string date) => _player.Time.Calendar = DateTimeOffset.Parse($"{date}Z");
}
