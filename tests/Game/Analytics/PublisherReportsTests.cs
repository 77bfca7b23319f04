/*
 * Checks what stands inside the reports to the publisher: which keys, in which order, with which
 * kinds and amounts, and when a report is held back. A Player runs a real game, and the tests call
 * its logger directly or act through the shop. Send makes one report and takes the last one
 * written, while Keys and Values turn its JSON into short text to compare. Reports reads
 * everything since the beginning, so tests that need a part of it count or search.
 */
using System.Text.Json;
using TessaSort.Analytics;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.Analytics;

public sealed class PublisherReportsTests : IDisposable
{
    static readonly AdInfo Film = new("unit", AdFormat.Rewarded, "TessaSort", "test", "", 0.25);

    /// <summary>
    /// One of each sort that is named differently: a currency, a booster, Vacuum, whose kind
    /// depends on the report, and two card packs that go by a prefixed name.
    /// </summary>
    static readonly IAPReward[] Goods =
    [
        new(100, RewardTypes.Coins),
        new(2, RewardTypes.TimedHammer),
        new(3, RewardTypes.Vacuum),
        new(1, RewardTypes.UniqueSixCardsPack),
        new(1, RewardTypes.SixCardsPack),
    ];

    readonly Player _player;
    /// <summary>
    /// Set whenever the player starts a game, so it changes at a restart. Read it anew afterwards,
    /// as Publisher does.
    /// </summary>
    Game _game = null!;

    public PublisherReportsTests() => _player = new(device => _game = new(device));

    List<JsonElement> Reports => _player.ReportsTo("publisher");

    AnalyticsZALogger Publisher => _game.Analytics.ZALogger;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Each_report_says_what_all_say_and_then_its_own()
    {
        _game.Analytics.Tracker.StackSizeTracker.AverageHighestStackSize.SetValue(12.5f);
        // This report adds nothing of its own, so its keys are those that the others share.
        string common = Keys(Send(() => Publisher.LogBadAd("", null)));
        // The keys stand in the order in which they are sent, since the whole line of names is
        // compared.
        const string Level = "leaderboard_user_global_rank leaderboard_user_local_rank";
        const string Leagues =
            "lifetime_best_rank_league current_league_name current_league_rank current_league_trophies_collected current_league_status "
            + "current_league_id lifetime_highest_league current_league_start_time";
        const string Streak =
            "stack_streak_state current_streak_count last_streak_played_date lifetime_best_streak streak_accept_level streak_current_day";
        const string Films = "current_rv_eCPM current_inter_eCPM current_banner_eCPM";
        // The first name is also a common key, the second is new. What a caller adds may bring new
        // keys but must not replace a common value.
        var extra = new Dictionary<string, object?> { ["is_tester"] = "no", ["step_reason"] = 1 };
        (Action Report, string Own)[] cases =
        [
            (
                () => Publisher.LogLevelStart(2),
                $"current_total_arpu is_in_random_level level_start_time retool_test_data average_highest_stack_size {Level}"
            ),
            (
                () => Publisher.LogLevelStep(2, "level_pause", extra),
                "step_reason current_booster_breakdown level_step_state is_in_random_level vacuum_usage_breakdown retool_test_data "
                    + $"average_highest_stack_size {Level}"
            ),
            (
                () => Publisher.LogLevelFail(2, "OutOfSpace"),
                "current_booster_breakdown is_in_random_level current_total_arpu level_start_time vacuum_usage_breakdown retool_test_data "
                    + $"average_highest_stack_size {Leagues} {Streak} {Level}"
            ),
            (
                () => Publisher.LogLevelComplete(2),
                "current_booster_breakdown current_total_arpu is_in_random_level level_start_time vacuum_usage_breakdown retool_test_data "
                    + $"average_highest_stack_size {Leagues} {Streak} {Level}"
            ),
            (
                () => Publisher.LogLevelAbandon(2, "session_quit"),
                $"level_abandoned_state is_in_random_level average_highest_stack_size {Level}"
            ),
            (
                () => Publisher.LogUIInteractionEvent("league_view", "open", "", "", extra),
                $"average_highest_stack_size step_reason {Leagues}"
            ),
            (() => Publisher.LogMessageReceived("It broke.", "here", null), "condition stack_trace"),
            (() => Publisher.RewardVideoShowEvent("test", Film), $"{Films} current_ad_revenue current_ad_revenue_precision"),
            (() => Publisher.InterstitialEndEvent("test", Film), Films),
            (() => Publisher.LogBoosterUsed("hammer"), "hammer_pieces_spawned"),
            (() => Publisher.LogBoosterUsed("shuffle"), "smart_refresh_used hammer_pieces_spawned"),
            (
                () => Publisher.LogInAppPurchased("coins", "1", "Coins", 2, true, [], extra),
                "purchase_intent available_collections_deals current_level_attempts is_in_random_level shop_intent full_shop_view step_reason"
            ),
        ];
        // Each report's own keys belong after the common ones and before additionalDataSize, which
        // stays last. For LogMessageReceived the line ends in "condition stack_trace
        // additionalDataSize".
        foreach (var (report, own) in cases)
        {
            var sent = Send(report);
            Assert.Equal(common.Replace("additionalDataSize", $"{own} additionalDataSize"), Keys(sent));
            // The common value is a real false. Had the "no" from the extra data won, this would
            // be a string.
            Assert.Equal(JsonValueKind.False, sent.GetProperty("additionalData").GetProperty("is_tester").ValueKind);
        }
    }

    [Fact]
    public void Goods_go_by_the_kinds_that_the_publisher_knows()
    {
        var bought = Send(() => Publisher.LogInAppPurchased("pack", "1", "Pack", 1.99f, isValid: true, Goods, null));
        // The price goes out in whole hundredths: 1.99 becomes 199.
        Assert.Equal(199, Paid(bought));
        // Coins are told apart from the other goods, which follow under items.
        Assert.Equal("""[["Coins","soft",100]]""", Values(bought.GetProperty("receivedProducts").GetProperty("virtualCurrencies")));
        Assert.Equal(
            """[["TimedHammer","booster",2],["Vacuum","collection",3],["IAPRewardType_UniqueSixCardsPack","collection",1],"""
                + """["IAPRewardType_SixCardsPack","collection",1]]""",
            Values(bought.GetProperty("receivedProducts").GetProperty("items"))
        );
        // A purchase that is not valid is still reported, but with nothing paid.
        Assert.Equal(0, Paid(Send(() => Publisher.LogInAppPurchased("pack", "1", "Pack", 1.99f, isValid: false, Goods, null))));

        // The same goods, collected instead of bought, go by other kinds: coins stand among the
        // items as "coin", Vacuum is a "booster" and no longer a "collection", and each card pack
        // has a kind of its own.
        var got = Send(() => Publisher.LogMultipleItemsCollected("chest", Goods)).GetProperty("reward");
        Assert.Equal("chest", got.GetProperty("rewardName").GetString());
        Assert.Equal(
            """[["Coins","coin",100],["TimedHammer","booster",2],["Vacuum","booster",3],"""
                + """["IAPRewardType_UniqueSixCardsPack","collections_card_pack_unique_six",1],"""
                + """["IAPRewardType_SixCardsPack","collections_card_pack_six",1]]""",
            Values(got.GetProperty("rewardProducts").GetProperty("items"))
        );

        // GetInt32 throws on a fraction, so the amount is also shown to be whole.
        static int Paid(JsonElement report) =>
            report.GetProperty("spentProducts").GetProperty("realCurrency").GetProperty("realCurrencyAmount").GetInt32();

        // Drops the names of the properties and keeps the raw values in their order, so a record
        // of three becomes ["Coins","soft",100]. A change of order shows as well as a change of
        // value.
        static string Values(JsonElement records) =>
            $"[{string.Join(',', records.EnumerateArray().Select(one => $"[{string.Join(',', one.EnumerateObject().Select(value => value.Value.GetRawText()))}]"))}]";
    }

    [Fact]
    public void A_purchase_says_what_it_was_for_though_that_is_over_with_it()
    {
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _game.App.Level.SetValue(30);
        // The third argument is the intent that has to reach the report, though the purchase below
        // names just "hammer".
        var cards = (OfferCardsSpawner)_game.Economy.MakeOfferCards!(StoreOpenSource.Hammer, () => { }, "refill_hammer")!;
        _player.World.Root.Add(new Canvas { Children = [cards] });
        ((EmbeddedPayments)_game.Remote.Outside.Payments).Ask = _ => Task.FromResult(true);
        cards.PurchaseItem(IAPItems.Find("hammerbundle")!, "hammer", 1);
        // The purchase runs over several frames, so its report is waited for, at most 5 seconds.
        _player.WaitUntil(() => Reports.Exists(report => report.GetProperty("event").GetString() == "inapp_purchase"), atMost: 5);
        var bought = Reports.Find(report => report.GetProperty("event").GetString() == "inapp_purchase").GetProperty("additionalData");
        Assert.Equal("refill_hammer", bought.GetProperty("purchase_intent").GetString());
        // Compared as raw text, so it does not matter how the order of the cards is nested.
        Assert.Contains("hammerbundle", bought.GetProperty("offer_card_order").GetRawText());
    }

    [Fact]
    public void Of_somebody_who_cheats_only_what_he_does_outside_the_game_is_told()
    {
        _game.App.DebuggerValidUsers.HasCheated.SetValue(true);
        // What was reported while the game started is skipped below.
        int before = Reports.Count;
        Publisher.LogGameStarted();
        Publisher.LogLevelStart(1);
        Publisher.LogLevelComplete(1);
        Publisher.LogUIInteractionEvent("shop", "open", "", "", null);
        Publisher.LogItemCollected("chest", "Coins", 1);
        Publisher.LogAchievement("name", "id", null);
        Publisher.ABCohortEvent("test", "a");
        Publisher.RewardVideoLoadEvent("test", Film);
        Publisher.InterstitialClickEvent("test", Film);
        Publisher.LogRvRevenuePaidEvent(Film);
        Publisher.LogInterRevenuePaidEvent(Film);
        Publisher.LogNotificationOpened(1, "gift");
        Publisher.LogMessageReceived("It broke.", "", null);
        Publisher.LogConnectedAccount("Facebook");
        // Of the fourteen calls five come through: money from the two kinds of ads, the opened
        // notification, the error and the connected account. Play, shop and the loading or
        // clicking of ads stay silent.
        Assert.Equal(
            ["reward_video_revenue_paid", "interstitial_revenue_paid", "notification_opened", "error", "social_connect"],
            Reports.Skip(before).Select(report => report.GetProperty("event").GetString())
        );
    }

    [Fact]
    public void The_first_level_waits_for_the_name_of_the_device_but_not_for_ever()
    {
        var failures = _game.Remote.Outside.Settings.Failures;
        // From here on the attribution service does not answer.
        failures.Attribution = Failure.Offline;
        Publisher.LogLevelStart(2);
        // Level 2 is reported at once, without an answer.
        Assert.Equal(1, Starts(2));

        // What the game itself reports has other numbers.
        Publisher.LogLevelStart(0);
        // The wait ends between 19 and 21 seconds: nothing has come at the first check, and at the
        // second the report is there without an answer.
        _player.Wait(19);
        Assert.Equal(0, Starts(0));
        _player.Wait(2);
        Assert.Equal(1, Starts(0));

        Publisher.LogLevelStart(0);
        // An answer ends the wait early: one second is enough.
        failures.Attribution = Failure.None;
        _player.Wait(1);
        Assert.Equal(2, Starts(0));

        failures.Attribution = Failure.Offline;
        Publisher.LogLevelStart(0);
        // A report made shortly before the game ends must not be lost with it, so the count goes
        // from 2 to 3.
        _player.Restart();
        Assert.Equal(3, Starts(0));

        // Reports without a level number are passed over, so that asking for it cannot throw.
        int Starts(int level) => Reports.Count(report => report.TryGetProperty("levelNum", out var number) && number.GetInt32() == level);
    }

    /// <summary>
    /// Works for reports that are written within the call and are the last to be written. One that
    /// is held back, as for level 0 above, would give an older report instead.
    /// </summary>
    JsonElement Send(Action report)
    {
        report();
        return Reports[^1];
    }

    /// <summary>
    /// The names in their written order, so that order is compared too.
    /// </summary>
    static string Keys(JsonElement report) =>
        string.Join(' ', report.GetProperty("additionalData").EnumerateObject().Select(value => value.Name));
}
