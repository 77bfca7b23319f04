/*
 * Runs a whole game and checks its piggy banks from outside, by causing events and comparing short
 * texts. Plan schedules offers and Write defines the piggies; both go through Read into the game's
 * remote configs, and a following StartOffers, which Do calls for most events, puts them to work.
 * Play walks through a story, has Do cause each event and compares it with what Stand reads from
 * the current offer. A purchase takes two steps, Promise and then Pay, so that a test can put
 * restarts or wins between them. A restart replaces _game while _player stays, so nothing taken
 * from the former game may be used afterwards.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Offers;
using TessaSort.Store;
using static TessaSort.Offers.PiggyBankOfferType;

namespace TessaSort.Tests.Offers;

/// <summary>
/// Lives of piggy banks, told as what happens and how the piggy stands then: what is in it, what fits into it, what the player can buy, and for how
/// long. Two wins fill a tier. All begin on a Wednesday at noon.
/// </summary>
public sealed class PiggyBankTests : IDisposable
{
    /// <summary>
    /// Piggy splices such rules in front of "Items", so they must end with a comma. The 86400
    /// seconds are the 24h that the stories show once the piggy is full, and until its last chance
    /// has been left piggybanksale is sold in place of piggybank1.
    /// </summary>
    const string Sale =
        """ "ShowDiscountOnFull": true, "DiscountOnFullDuration": 86400, "DiscountPctValue": 50, "DiscountIAPSku": "piggybanksale", """;

    readonly Player _player;
    Game _game = null!;

    public PiggyBankTests()
    {
        // The callback keeps the game that the player builds, and the lines below already need it,
        // which is why _game is declared without a real first value.
        _player = new(device => _game = new(device));
        SetDate("2030-01-02 12:00");
        _game.App.Level.SetValue(20);
        Plan("PiggyBank");
    }

    PiggyBankOffersSystem Piggies => _game.Offers.PiggyBankOffersSystem;

    /// <summary>
    /// Puts the current offer into the words that the stories use, leaving out what does not apply:
    /// "75/90 piggybank2" has 75 coins, can be broken for that SKU and has no end. A change of this
    /// format means a change of the stories, and it must stay free of commas, at which Play splits.
    /// </summary>
    string Stand
    {
        get
        {
            if (Piggies.CurrentOffer is not { } piggy)
                return "none";
            string sold = piggy.CanBreakPiggy ? $" {piggy.IAPItem!.SKU}" : "";
            // Half an hour is added before the whole division, so hours are rounded to the
            // nearest: 86399 seconds left give 88199 / 3600 = 24h and not 23h. An offer without an
            // end has an ExpiryTime of 0 and shows no hours.
            string time = piggy.ExpiryTime > 0 ? $" {(piggy.ExpiryTime - ServerTime.NowEpoch + 1800) / 3600}h" : "";
            return $"{piggy.Coins}/{piggy.MaxAmount}{sold}{time}{(piggy.IsLastChance ? " last chance" : "")}";
        }
    }

    public void Dispose()
    {
        // The player goes first, so that errors raised while it shuts down are found too. Any
        // error fails the test, even when its own checks have passed.
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    /// <summary>
    /// A win brings 15 coins, up to what fits. With UnlockedTiers the highest tier reached is sold,
    /// so 75 of 90 sells piggybank2, the tier at 60. Breaking a full one on a weekend brings the
    /// piggy for 120, sold at 120 and not at 105, which ends as Monday begins. Wednesday noon and
    /// 72h is Saturday noon, which leaves 36h; after 96h it is Sunday noon, and the 12h left grow
    /// by a week to 180h.
    /// </summary>
    [Theory]
    [InlineData(
        Default,
        "",
        "menu: 0/30, win: 15/30, win: 30/30 piggybank1, win: 30/30 piggybank1, restart: 30/30 piggybank1, break: 0/30"
    )]
    [InlineData(Default, "", "5 wins: 30/30 piggybank1, +9999h: 30/30 piggybank1, leave: 30/30 piggybank1, break: 0/30, restart: 0/30")]
    [InlineData(
        LockedTiers,
        "",
        "2 wins: 30/30 piggybank1, break: 0/60, 2 wins: 30/60, restart: 30/60, 2 wins: 60/60 piggybank2, break: 0/90,"
            + "6 wins: 90/90 piggybank3, break: 0/90, restart: 0/90, 9 wins: 90/90 piggybank3, break: 0/90"
    )]
    // A discount, its last chance, and the next one with the next piggy.
    [InlineData(
        Default,
        Sale,
        "win: 15/30, +9h: 15/30, win: 30/30 piggybanksale 24h, +23h: 30/30 piggybanksale 1h, restart: 30/30 piggybanksale 1h,"
            + "+1h: 30/30 piggybanksale last chance, restart: 30/30 piggybanksale last chance, leave: 30/30 piggybank1, +99h: 30/30 piggybank1,"
            + "restart: 30/30 piggybank1, break: 0/30, 2 wins: 30/30 piggybanksale 24h, break: 0/30, win: 15/30"
    )]
    // An event, which comes once.
    [InlineData(
        TLE,
        """ "Duration": 172800, """,
        "menu: 0/30 48h, 2 wins: 30/30 piggybank1 48h, break: 0/30 48h, +47h: 0/30 1h, 2 wins: 30/30 piggybank1 1h,"
            + "+1h: 30/30 piggybank1 last chance, restart: 30/30 piggybank1 last chance, leave: none, restart: none, win: none"
    )]
    [InlineData(
        TLE,
        """ "Duration": 172800, """,
        "2 wins: 30/30 piggybank1 48h, +50h: 30/30 piggybank1 last chance, break: none, win: none"
    )]
    // Tiers, and what a weekend brings.
    [InlineData(
        UnlockedTiers,
        "",
        "menu: 0/90, win: 15/90, win: 30/90 piggybank1, win: 45/90 piggybank1, break: 0/90, 5 wins: 75/90 piggybank2, 2 wins: 90/90 piggybank3,"
            + "break: 0/90, 6 wins: 90/90 piggybank3, +72h: 90/90 piggybank3, break: 0/120 36h, restart: 0/120 36h, 7 wins: 105/120 36h,"
            + "+35h: 105/120 1h, +1h: 0/90, menu: 0/90, win: 15/90"
    )]
    [InlineData(
        UnlockedTiers,
        "",
        "5 wins: 75/90 piggybank2, +96h: 75/90 piggybank2, break: 0/90, 6 wins: 90/90 piggybank3, break: 0/120 180h, +170h: 0/120 10h,"
            + "8 wins: 120/120 piggybanksuper 10h, break: 0/120 178h, +180h: 0/90, restart: 0/90"
    )]
    // By a clock that is ahead nothing lasts longer.
    [InlineData(
        Default,
        Sale,
        "win: 15/30, +500h: 15/30, win: 30/30 piggybanksale 24h, +1h: 30/30 piggybanksale 23h, +-501h: 30/30 piggybanksale 524h, menu: 30/30 piggybanksale 24h"
    )]
    [InlineData(
        UnlockedTiers,
        "",
        "6 wins: 90/90 piggybank3, +744h: 90/90 piggybank3, break: 0/120 36h, +-744h: 0/120 780h, menu: 0/120 108h"
    )]
    [InlineData(
        TLE,
        """ "Duration": 172800, """,
        "menu: 0/30 48h, +99h: 0/30 last chance, menu: 0/30 last chance, +-99h: 0/30 last chance, leave: none"
    )]
    public void A_piggy_bank_lives(PiggyBankOfferType type, string rules, string story)
    {
        Write(Piggy("PiggyBank", type, rules));
        // Starts the offer before the story does, so that a story may begin with a win as well as
        // with the menu.
        Do("menu");
        // Where a story sets the clock back, the time left first grows and the next StartOffers
        // cuts it down: 23h and 501h make 524h, then 24h again. The weekend piggy gets 108h
        // instead, from Wednesday noon to the start of Monday.
        Play(story);
    }

    [Fact]
    public void A_payment_empties_the_piggy_that_it_was_for_whenever_it_comes_and_no_other()
    {
        Write(Piggy("PiggyBank", LockedTiers));
        Play("menu: 0/30, 2 wins: 30/30 piggybank1");
        // Both orders are for piggybank1 and are still open when the game is killed. The first one
        // paid empties the piggy and moves it on to 60; the second finds another tier there and
        // may bring its 30 coins but must leave the 60 alone.
        var (late, second) = (Promise(), Promise());
        Do("kill");
        int coins = _game.Economy.Coin.Balance;
        Pay(late);
        Assert.Equal(("0/60", coins + 30), (Stand, _game.Economy.Coin.Balance));
        Do("kill");
        Play("4 wins: 60/60 piggybank2");
        // Read again after the wins, so that the difference below is what the payment alone has
        // brought.
        coins = _game.Economy.Coin.Balance;
        Pay(second);
        Assert.Equal(("60/60 piggybank2", coins + 30), (Stand, _game.Economy.Coin.Balance));
    }

    [Fact]
    public void A_payment_for_a_tier_also_counts_when_the_piggy_has_reached_the_next_one_meanwhile()
    {
        Write(Piggy("PiggyBank", UnlockedTiers));
        Play("menu: 0/90, 3 wins: 45/90 piggybank1");
        // Ordered at 45 coins, when piggybank1 was on sale, and paid at 60, when piggybank2 is.
        // With UnlockedTiers both belong to the same piggy, so the older order still empties it.
        var late = Promise();
        Play("win: 60/90 piggybank2");
        Pay(late);
        Assert.Equal("0/90", Stand);
    }

    [Fact]
    public void Only_piggies_are_heard_of_when_something_is_bought()
    {
        Write(Piggy("PiggyBank"));
        Play("menu: 0/30, 2 wins: 30/30 piggybank1");
        List<string> heard = [];
        PiggyBankOffersSystem.PurchaseEvent += heard.Add;
        var coins = IAPItems.CoinPacks[0];
        // A coin pack takes the same way through the store as a piggy, with its order made by hand
        // because Promise orders what the current piggy sells. It must neither empty the piggy nor
        // raise the event.
        Pay((coins, _game.Store.IAPStore.Goods.Promise(coins)));
        Assert.Equal(("30/30 piggybank1", 0), (Stand, heard.Count));
        Pay(Promise());
        Assert.Equal(["piggy_bank"], heard);
    }

    [Fact]
    public void What_is_saved_outlives_what_documents_say_meanwhile()
    {
        Write(Piggy("PiggyBank", LockedTiers));
        Play("menu: 0/30, 2 wins: 30/30 piggybank1, break: 0/60, 3 wins: 45/60");
        // The second tier now holds 2 * 20 = 40, less than the 45 saved. The stand is cut to 40
        // but the saved coins stay, as the last story shows when it finds 45/60 again.
        Write(Piggy("PiggyBank", LockedTiers, tier: 20));
        Play("win: 40/40 piggybank2");
        // Replace minds upper and lower case, so it changes the SKU and leaves the "PiggyBank" id
        // and the property names alone. With its second item unknown, the piggy falls back to the
        // first one and its 30.
        Write(Piggy("PiggyBank", LockedTiers).Replace("piggybank2", "unicorn"));
        Play("win: 30/30 piggybank1");
        // Nobody knows what fits into it.
        Write(Piggy("PiggyBank", LockedTiers).Replace("piggybank", "unicorn"));
        Play("win: none");
        Write();
        Play("win: none");
        Write(Piggy("PiggyBank", LockedTiers));
        Play("menu: 45/60, win: 60/60 piggybank2");
    }

    /// <summary>
    /// Follows which piggy is current as the plan changes. One without an end gives way at once to
    /// another that comes first, whereas an event under way stays until its last chance is left,
    /// even when the plan no longer has it. Coins come back with the same everyday piggy, as the 30
    /// do after Event; Large starts from 0 after Other.
    /// </summary>
    [Fact]
    public void The_first_piggy_among_the_offers_takes_the_place_of_one_without_end()
    {
        const string days = """ "Duration": 172800, """;
        Write(Piggy("PiggyBank"), Piggy("Large", tier: 60), Piggy("Huge", tier: 90), Piggy("Event", TLE, days), Piggy("Other", TLE, days));
        Play("menu: 0/30, win: 15/30");
        Plan("PiggyBank", "Large");
        Play("win: 30/30 piggybank1");
        // The everyday coins go on into any other piggy, and back.
        Plan("Event", "PiggyBank");
        Play("menu: 30/30 piggybank1 48h, +48h: 30/30 piggybank1 last chance, leave: 30/30 piggybank1");
        Plan("Other", "PiggyBank");
        Play("menu: 30/30 piggybank1 48h");
        Plan("Large");
        Play("menu: 30/30 piggybank1 48h, +48h: 30/30 piggybank1 last chance, leave: 0/60, win: 15/60");
        Plan("Huge", "Large");
        Play("menu: 0/90");
        Plan();
        Play("menu: none, win: none");
    }

    [Fact]
    public void It_opens_by_itself_when_there_is_something_to_say()
    {
        Write(Piggy("PiggyBank", UnlockedTiers, """ "ShowIntroPopup": true, "MinCoinsToShowsFSP": 100, "MaxCoinsToShowFSP": 200, """));
        Do("menu");
        // Empties the purse, so that the coin limits of 100 and 200 are tested from below. The
        // introduction opens all the same, but the first tier brings news without opening until
        // 150 coins are there.
        _game.Economy.Coin.Spend(_game.Economy.Coin.Balance, "");
        // Its introduction, a tier, another one that he finds himself, and a full piggy every five levels.
        Assert.Equal("opens news", Call());
        Assert.Equal("", Call());
        Do("2 wins");
        Assert.Equal("news", Call());
        Give(150);
        Assert.Equal("opens news", Call());
        Assert.Equal("", Call());
        Do("2 wins");
        // Stands for a player who opens the piggy himself: the second tier is then no longer news,
        // and nothing opens for it.
        Piggies.MainMenuPopupOpened(Piggies.CurrentOffer!);
        Assert.Equal("", Call());
        Do("2 wins");
        Assert.Equal("opens news", Call());
        Assert.Equal("", Call());
        _game.App.Level.SetValue(25);
        Assert.Equal("opens", Call());
        _game.App.Level.SetValue(30);
        // The purse now holds at least 150 + 100 = 250 coins, above the upper limit of 200, so the
        // full piggy stays closed although level 30 is another fifth one.
        Give(100);
        Assert.Equal("", Call());

        void Give(int coins) => _game.Economy.RewardManager.GiveReward(new(Feature.None, new IAPReward(coins, RewardTypes.Coins)));

        // Asks as the menu would and, if the piggy may open, reports it as shown. That uses up the
        // occasion, so a second call in a row gives an empty text.
        string Call()
        {
            var offer = Piggies.CurrentOffer!;
            // Asked before MainMenuPopupShown, after which the news would be gone.
            bool hasNews = Piggies.CanShowNotification(offer);
            bool opens = Piggies.CanShowMainMenuPopup(offer, isLevelComplete: false);
            if (opens)
                Piggies.MainMenuPopupShown(offer);
            return $"{(opens ? "opens" : "")} {(hasNews ? "news" : "")}".Trim();
        }
    }

    /// <summary>
    /// The percentage is cut and not rounded: four wins are 60 of 90 coins, 66.7 percent, and
    /// reported as 66. Whatever does not apply to a type is the word "null" in quotes, not a JSON
    /// null.
    /// </summary>
    [Theory]
    [InlineData(
        Default,
        Sale,
        2,
        """{"nm":"piggy_bank_discount","fill_pct":100,"tier":"null","expiry_time":"null","discount_expiry_time":"2030-01-03 12:00:00","imp":1}"""
    )]
    [InlineData(
        TLE,
        """ "Duration": 7200, """,
        1,
        """{"nm":"piggy_bank_tle","fill_pct":50,"tier":"null","expiry_time":"2030-01-02 02:00:00","discount_expiry_time":"null","imp":1}"""
    )]
    [InlineData(
        UnlockedTiers,
        "",
        4,
        """{"nm":"piggy_bank_tier","fill_pct":66,"tier":"2","expiry_time":"null","discount_expiry_time":"null","imp":1}"""
    )]
    public void Reports_know_how_it_stands(PiggyBankOfferType type, string rules, int wins, string expected)
    {
        // Before the first StartOffers there is no current piggy, and so no data to report.
        Assert.Null(Piggies.GetPiggyData());
        Write(Piggy("PiggyBank", type, rules));
        Do("menu");
        Do($"{wins} wins");
        Piggies.MainMenuPopupOpened(Piggies.CurrentOffer!);
        Assert.Equal(expected, Json.Write(Piggies.GetPiggyData()));
    }

    /// <summary>
    /// Entries are split at commas and trimmed, so the joined lines of a story need no space
    /// between them. What is told has the same form as the story, and the two are compared as
    /// lists.
    /// </summary>
    void Play(string story)
    {
        List<string> told = [];
        foreach (string line in story.Split(',', StringSplitOptions.TrimEntries))
        {
            string happens = line.Split(": ")[0];
            Do(happens);
            string stand = Stand;
            // Read twice on purpose: looking at the piggy must not change it.
            Assert.Equal(stand, Stand);
            told.Add($"{happens}: {stand}");
        }
        Assert.Equal(story.Split(',', StringSplitOptions.TrimEntries), told);
    }

    /// <summary>
    /// Causes one event. A word without a case, such as "menu", just runs StartOffers at the end;
    /// the cases that return leave that out, so passing time or a payment is seen without a new
    /// start of the offers.
    /// </summary>
    void Do(string happens)
    {
        var offers = _game.Offers.GameOffersConfig;
        switch (happens.Split(' '))
        {
            case [['+', .. var hours]]:
                // Takes the text between the plus and the final h as a number, which may be
                // negative: "+-501h" sets the clock back by 501 hours.
                _player.Time.Calendar += TimeSpan.FromHours(int.Parse(hours[..^1]));
                return;
            case ["break"]:
                Pay(Promise());
                return;
            case ["restart"]:
                _player.Restart();
                break;
            case ["kill"]:
                // Both texts are taken from the old game before it is killed, since the new one
                // does not start with the documents of the test.
                var (piggies, plan) = (Piggies.RemoteJsonVariable.Value, offers.RemoteJsonVariable.Value);
                _player.Wait(0.1f);
                _player.KillAndRestart();
                // Meanwhile it has read those that ship.
                Read(Piggies, piggies);
                Read(_game.Offers.GameOffersConfig, plan);
                break;
            case ["leave"]:
                // Closing the menu is what ends a last chance; the StartOffers after the switch
                // then picks the piggy that follows, if there is one.
                offers.StartOffers();
                Piggies.MainMenuClosed(Piggies.CurrentOffer!);
                break;
            case [.. var count, "win" or "wins"]:
                // "win" leaves no words in front and counts once; "6 wins" leaves one, which is
                // the number.
                for (int wins = count is [var number] ? int.Parse(number) : 1; wins > 0; wins--)
                {
                    _game.Level.CollectGains(100);
                    offers.StartOffers();
                }
                return;
        }
        // Goes through _game again, because after a restart the local offers still belongs to the
        // former game.
        _game.Offers.GameOffersConfig.StartOffers();
    }

    (TessaIAPItem Item, string Order) Promise()
    {
        var item = Piggies.CurrentOffer!.IAPItem!;
        return (item, _game.Store.IAPStore.Goods.Promise(item));
    }

    void Pay((TessaIAPItem Item, string Order) promise)
    {
        var goods = _game.Store.IAPStore.Goods;
        // Each payment gets a new transaction id, so two payments for the same SKU are told apart;
        // the order ties a payment to its promise.
        goods.Give(goods.Book(new(promise.Item.SKU, $"{Guid.NewGuid()}", promise.Order), null)!, null);
    }

    static string Piggy(string id, PiggyBankOfferType type = Default, string rules = "", int tier = 30)
    {
        // The rewards grow by one tier a step, so a tier of 30 gives 30, 60, 90 and 120. The
        // fourth, the super piggy, is included for UnlockedTiers alone.
        var steps = new[] { "piggybank1", "piggybank2", "piggybank3", "piggybanksuper" }.Select(
            (sku, at) =>
                $$"""{"Sku": "{{sku}}", "Title": "{{(at == 3 ? "Super Piggy" : "Piggy")}}", "Rewards": [{"Type": "Coins", "Amount": {{(at + 1) * tier}} }]}"""
        );
        return $$"""{"Id": "{{id}}", "PiggyBankType": "{{type}}", {{rules}} "Items": [{{string.Join(", ", steps.Take(type == UnlockedTiers ? 4 : 3))}}]}""";
    }

    /// <summary>
    /// The order of the ids is the order of the offers, which decides between several piggies.
    /// Without ids the list is empty, and no piggy is left after the next StartOffers.
    /// </summary>
    void Plan(params string[] ids)
    {
        const string everybody = """ "Who": {"PremiumUser": true, "FreemiumUser": true} """;
        const string where = """ "Where": {"RelativeLevelCompleteFrequency": [5], "LifeTimeShowCount": -1} """;
        var entries = ids.Select(id => $$"""{ "What": { "Id": "{{id}}", "Type": "PiggyBank" }, {{everybody}}, {{where}} }""");
        Read(_game.Offers.GameOffersConfig, $$"""{"MaxAllowedConsecutiveEventsCount": 3, "Offers": [{{string.Join(", ", entries)}}]}""");
    }

    void Write(params string[] piggies) => Read(Piggies, $$"""{"Offers": [{{string.Join(", ", piggies)}}]}""");

    static void Read<T>(FirebaseJsonRemoteConfig<T> config, string text)
        where T : FirebaseJsonData, new()
    {
        config.RemoteJsonVariable.SetValue(text);
        config.Init();
    }

    /// <summary>
    /// The Z makes the date UTC, so the weekday and the hours in the stories do not depend on the
    /// time zone of the machine.
    /// </summary>
    void SetDate(string date) => _player.Time.Calendar = DateTimeOffset.Parse($"{date}Z");
}
