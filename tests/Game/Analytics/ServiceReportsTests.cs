/*
 * Plays a game in a simulated player, makes its analytics report things and checks which lines the
 * cloud, the attribution and the social networks were told, in which order. The tests call
 * AnalyticsSystem and AnalyticsTracker directly and read the outcome through News, which runs a
 * frame and returns the lines added since its last call. The shared mark for that is _read, so
 * whatever a test does between two calls lands in the second one. The constructor waits until the
 * start is over and empties the news once, so that a test begins with none. Errors and failing
 * reports are checked in the player's error list and in the raw report lines as well.
 */
using TessaSort.Analytics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.Analytics;

/// <summary>What the cloud, the attribution and the social networks hear, and what becomes of reports that fail.</summary>
public sealed class ServiceReportsTests : IDisposable
{
    static readonly AdInfo Ad = new("unit", AdFormat.Rewarded, "network", "booster_refill_hammer", "", 0.4);

    readonly Player _player;
    /// <summary>
    /// Set by the factory that the player runs, which is why it may begin as null! here.
    /// </summary>
    Game _game = null!;
    /// <summary>
    /// How many report lines News has gone through, publisher lines included; the next news begins
    /// at this index.
    /// </summary>
    int _read;

    public ServiceReportsTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            return _game = new(device);
        });
        // The game loop must exist and a second must pass before the news is emptied, or reports
        // from the start would turn up in a test's first list.
        _player.WaitUntil(() => _game.Level.GameState.GameLoop is not null);
        _player.Wait(1);
        _ = News();
    }

    AnalyticsSystem System => _game.Analytics.System;

    AnalyticsTracker Tracker => _game.Analytics.Tracker;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Films_are_counted_and_their_milestones_told_to_everybody()
    {
        // Four films are already counted, so the next one is the fifth: hence the 5 in the event
        // codes and the 0005 in rv_watched_0005. The whole list is compared, so its order counts
        // too.
        Tracker.TotalRVWatched.SetValue(4);
        System.RewardedAdRewardReceived(Ad.Placement, Ad, []);
        Assert.Equal(
            [
                "attribution RewardedAd5EventCode",
                "attribution RewardedWatchedToken",
                "attribution RVWatched5",
                "cloud rewarded_ad_5",
                "cloud rv_watched_0005",
                "cloud rv_booster",
                "social fb_vkz_watch_rewarded",
                "social fb_vkz_watch_rewarded_5",
                "cloud estimated_coin_spent",
                "cloud estimated_dollar_spent",
            ],
            News()
        );
        // The breakdown counts a film under the name of its placement, here the one of Ad.
        Assert.Equal(1, Tracker.GetCurrentRVBreakdown().booster_refill_hammer);

        // The sixth film reaches no milestone, so no line may carry 0006 or end in 6.
        System.RewardedAdRewardReceived("slot_unlock", Ad, []);
        Assert.DoesNotContain(News(), line => line.Contains("0006") || line.EndsWith('6'));
    }

    [Fact]
    public void Revenue_is_told_with_the_dollar_that_it_has_reached()
    {
        // The rows share one game and depend on their order. A total of 2.9 has reached dollar 2;
        // 2.95 is still in dollar 2, which has been told, so nothing follows. From there 4.1 goes
        // straight to 4 without a line for 3, and 21 brings no line at all although it is a higher
        // dollar.
        foreach (var (total, milestone) in new[] { (0.9f, 0), (2.9f, 2), (2.95f, 0), (4.1f, 4), (21, 0) })
        {
            _game.App.TotalAdRevenue.SetValue(total);
            System.OnBannerRevenuePaid(Ad);
            var told = News().Where(line => line.StartsWith("attribution Revenue")).ToList();
            Assert.Equal(milestone == 0 ? [] : [$"attribution Revenue{milestone}"], told);
        }
    }

    /// <summary>
    /// The dotted prefix of a sku is cut off, and a sku without one stays whole. Prices go up to
    /// the next whole dollar and are filled to three digits: 4.99 gives 005, 0.5 gives 001, and
    /// 1200 keeps its four digits.
    /// </summary>
    [Theory]
    [InlineData("com.Vantorel.tessasort.coinpack1", 4.99f, true, "coinpack1", "005")]
    [InlineData("com.Vantorel.tessasort.coinpack1", 0.5f, false, "coinpack1", "001")]
    [InlineData("web_bundle", 1200, true, "web_bundle", "1200")]
    public void A_purchase_is_told_with_its_short_name_and_its_price_rounded_up(
        string sku,
        float price,
        bool isFirst,
        string name,
        string dollars
    )
    {
        System.LogIAPPurchased(sku, "t1", "Coins", price, isValid: true, [], null, isFirst);
        string[] first = isFirst ? ["cloud first_iap_purchased"] : [];
        // The purchase is told under three more names, by sku, by the intent that the store holds
        // at the moment, and by price. The line for a first purchase comes after these and before
        // the social one.
        Assert.Equal(
            [
                "cloud purchase",
                $"cloud iap_purchased_{name}",
                $"cloud iap_purchased_{_game.Store.StoreSystem.IAPIntent.Value}",
                $"cloud iap_purchased_usd_{dollars}",
                .. first,
                "social fb_vkz_iap_purchase",
            ],
            News()
        );
        // Nobody has paid for it, but it was bought.
        System.LogIAPPurchased(sku, "t2", "Coins", price, isValid: false, [], null, isFirst);
        Assert.Equal(["social fb_vkz_iap_purchase"], News());
        // Both purchases count, the invalid one too, although the cloud heard nothing of it.
        Assert.Equal(2, Tracker.TotalIAPPurchaseCount.Value);
    }

    [Fact]
    public void Coins_are_told_for_each_thing_that_they_were_spent_on()
    {
        // Two things were bought, so the lines for coins, dollars and sink come twice: hammer goes
        // to the booster sink, level_revive to the playon sink. After them follow two earn lines
        // and a single spend line.
        System.LogCoinEconomyEvent([new("hammer", 1, "booster"), new("level_revive", 1, "collection")], "popup", 100);
        Assert.Equal(
            [
                "cloud estimated_coin_spent",
                "cloud estimated_dollar_spent",
                "cloud booster_coin_sink",
                "cloud estimated_coin_spent",
                "cloud estimated_dollar_spent",
                "cloud playon_coin_sink",
                "cloud earn_virtual_currency",
                "cloud earn_virtual_currency",
                "cloud spend_virtual_currency",
            ],
            News()
        );
    }

    [Fact]
    public void A_report_that_fails_stops_no_other_and_is_no_news()
    {
        var reports = _game.Analytics.Reports;
        for (int time = 0; time < 3; time++)
        {
            // The failing report is added ahead of the good one in each round, so the good one
            // arrives only if the failure is caught for itself. The frame in each round makes the
            // same failure happen three times.
            reports.Add(() => throw new InvalidOperationException("No such figure."));
            System.LogFirebaseUIOpen($"chest{time}");
            _player.Frame();
        }
        Assert.Equal(["cloud chest0", "cloud chest1", "cloud chest2"], News());
        // Three equal failures leave one error. The next check shows that this error is not sent
        // on as a report either, unlike what goes through Log.Error in the test below.
        Assert.Single(_player.Errors);
        Assert.DoesNotContain(_player.ReadReports(), line => line.Contains("No such figure"));
    }

    [Fact]
    public void What_goes_wrong_is_told_once_from_wherever_it_comes()
    {
        for (int frame = 0; frame < 10; frame++)
        {
            // The same error in ten frames must make one line, so that a fault which returns with
            // every frame can't flood the reports.
            Log.Error("Board", "It is upside down.");
            _player.Frame();
        }
        // The path of a file says what the player's computer calls him.
        string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        var thread = new Thread(() => Log.Error("Cloud", new IOException($"It rains into {home}/cloud.db.")));
        thread.Start();
        // The thread has to be done before the frame runs, or its error might not be there yet
        // when the lines are read.
        thread.Join();
        _player.Frame();
        string[] told = [.. _player.ReadReports().Where(line => line.Contains("\"event\":\"error\""))];
        // One line stands for the ten equal errors and one for the exception from the other
        // thread, in the order in which they came.
        Assert.Equal(2, told.Length);
        Assert.Contains("[ERR][Board] It is upside down.", told[0]);
        Assert.Contains("It rains into ~/cloud.db.", told[1]);
    }

    /// <summary>What all but the publisher were told since the last time.</summary>
    List<string> News()
    {
        // Reports go out with a frame, so one has to pass before the lines are read.
        _player.Frame();
        var all = _player.ReadReports().Select(ReportLines.TitleOf).ToList();
        var news = all[_read..];
        // The mark counts the lines before the publisher's are filtered out. Counting the filtered
        // list would put it too low, and old lines would come back as news.
        _read = all.Count;
        return news.FindAll(line => !line.StartsWith("publisher"));
    }
}
