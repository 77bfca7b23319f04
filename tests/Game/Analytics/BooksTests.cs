/*
 * Checks the sums and lists that the analytics tracker keeps on coins, films, revenue, stacks,
 * streaks and purchases. Most tests feed the tracker, let a frame pass, kill the game and read the
 * same book from the next one through Tracker, which follows _game. Some books need Load or Init
 * before they show what was stored. The expected JSON is compared as text, so names and order
 * count as much as numbers.
 */
using TessaSort.Analytics;
using TessaSort.Engine.Play;
using TessaSort.Engine.Storage;
using TessaSort.Services;

namespace TessaSort.Tests.Analytics;

public sealed class BooksTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public BooksTests() => _player = new(device => _game = new(device));

    AnalyticsTracker Tracker => _game.Analytics.Tracker;

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Coins_and_films_are_counted_by_what_they_were_for()
    {
        List<string> spent = [];
        Tracker.SinkBook.Spent += (item, coins, dollars) => spent.Add($"{item} {coins} {dollars}");
        Tracker.UpdateRvRevenue(0.25);
        Tracker.CoinUsed("level_revive", "collection", 300);
        Tracker.CoinUsed("lives_refill", "collection", 900);
        Tracker.CoinUsed("hammer", "booster", 150);
        Tracker.CoinUsed("slot_unlock_direct", "booster", 20);
        // Differs from the line above by one capital letter, and just one of the two is booked:
        // c_slot ends at 20, and one cell counts as bought.
        Tracker.CoinUsed("slot_unlock_direct", "Booster", 20);
        foreach (string placement in (string[])["slot_unlock_refill_view", "level_revive", "booster_refill_hammer", "daily_reward"])
            Tracker.SetRewardedAdPlacement(placement);
        _player.Frame();
        _player.KillAndRestart();

        Assert.Equal(
            """{"hammer":150,"replace":0,"refresh":0,"revive":300,"life_refill":900,"c_slot":20}""",
            Json.Write(Tracker.CoinBreakdown.GetData())
        );
        // Coins and films are added up here: one revive of each kind makes 2, and so does one slot
        // of each kind.
        Assert.Equal(
            """{"hammer":1,"replace":0,"refresh":0,"revive":2,"extra_slot":2,"timed_hammer":0,"timed_replace":0,"timed_refresh":0,"vacuum":0}""",
            Json.Write(Tracker.BoosterBreakdown.GetData())
        );
        var films = Tracker.GetCurrentRVBreakdown();
        Assert.Equal((1, 1, 1, 0), (films.extra_cell_rv_used, films.level_revive, films.booster_refill_hammer, films.coin_multiplier));
        Assert.Equal((1, 1, 2), (Tracker.RVCellsUnlocked.Value, Tracker.CoinCellsUnlocked.Value, Tracker.LifetimeReviveUsed.Value));
        // Refilling lives and the daily reward leave no entry here.
        Assert.Equal(["play_on_coins 300 4", "hammer 150 2", "cell_unlock 20 0.25", "play_on_revive 20 0.25", "hammer_rv 20 0.25"], spent);
    }

    [Fact]
    public void Each_sum_that_a_player_is_worth_is_told_once()
    {
        List<string> told = [];
        AnalyticsEvents.LogArpdau150Cents += () => told.Add("150");
        AnalyticsEvents.LogArpdau300Cents += () => told.Add("300");
        AnalyticsEvents.LogArpdauLevelReached += level => told.Add($"level {level}");
        var milestones = Tracker.AnalyticsRpiConfig;
        // The number told is the index in this list, so passing 0.5 is "level 0".
        milestones.Data.RPILevels = [0.5f, 1, 2];
        foreach (float dollars in (float[])[0.75f, 1, 3.25f, 4])
        {
            _game.App.TotalAdRevenue.SetValue(dollars);
            // The total has to be set before this call. A total of exactly 1 has not passed the
            // mark of 1: "level 1" is told only after the larger sums have come in.
            milestones.TotalRevenueUpdated();
        }
        Assert.Equal(["level 0", "150", "300", "level 1", "level 2"], told);
    }

    [Fact]
    public void Stacks_and_tray_places_are_kept_as_far_as_reports_say()
    {
        var sizes = Tracker.StackSizeTracker;
        for (int level = 1; level <= 11; level++)
        {
            sizes.CurrentHighestStackSize.SetValue(0);
            sizes.StackMerged(level + 10);
            // The smaller merge must not lower the highest, which stays at level + 10.
            sizes.StackMerged(10);
            sizes.LevelComplete();
            // The average covers the last ten levels and is 0 until there are ten. After level 10
            // it is the mean of 11 to 20, 15.5; after level 11 the mean of 12 to 21, 16.5.
            Assert.Equal(
                level switch
                {
                    < 10 => 0,
                    10 => 15.5f,
                    _ => 16.5f,
                },
                sizes.AverageHighestStackSize.Value
            );
        }
        for (int place = 0; place < 7; place++)
            Tracker.TraySelectionOrder.Add(place % 3);
        _player.Frame();
        _player.KillAndRestart();
        Tracker.TraySelectionOrder.Load();
        // Seven places were added, 0 1 2 0 1 2 0, and the first five are kept.
        Assert.Equal([0, 1, 2, 0, 1], Tracker.TraySelectionOrder.Order);
        Tracker.TraySelectionOrder.ClearList();
        // Loading again shows that the stored list was emptied too, not just the one in memory.
        Tracker.TraySelectionOrder.Load();
        Assert.Empty(Tracker.TraySelectionOrder.Order);
    }

    [Fact]
    public void The_first_win_after_midnight_counts_for_no_day()
    {
        var streak = Tracker.DailyLevelStreak;
        streak.Init();
        Win();
        Win();
        streak.LevelFailed();
        Tracker.PostLevelFailed();
        Win();
        // The first number is the row of the day, the second the row over all days. The failure
        // ended both, and the win after it makes each 1.
        Assert.Equal(new(1, 1), streak.GetLevelStreakAnalyticsObject());
        _player.Time.Calendar += TimeSpan.FromDays(1);
        Win();
        // The win that finds the day over sets the daily row to 0 instead of 1, while the other
        // row goes on.
        Assert.Equal(new(0, 2), streak.GetLevelStreakAnalyticsObject());
        Win();
        Assert.Equal(new(1, 3), streak.GetLevelStreakAnalyticsObject());

        void Win()
        {
            streak.LevelCompleted();
            // In spite of its name this follows a win as well as a failure.
            Tracker.PostLevelFailed();
        }
    }

    [Fact]
    public void Purchases_are_known_by_their_short_names()
    {
        const string coins = "com.Vantorel.tessasort.coins_small";
        // The same product stands here under its long and its short name, with 2 and 1 purchases.
        DBManager.SetString(
            null,
            "IAPPurchasesRecord",
            $$"""{"LevelsList":[1,2,3],"PurchasedItems":[{"SKU":"{{coins}}","Count":2},{"SKU":"coins_small","Count":1}]}"""
        );
        _player.Frame();
        _player.KillAndRestart();
        Tracker.IAPPurchasesRecord.Init();
        Tracker.AnalyticsCurrentLevel.SetValue(12);
        for (int i = 0; i < 4; i++)
            Tracker.UpdateTotalIAPPurchased(coins);
        // Init joins the two entries to 3, and four purchases make 7. The levels are cut to the
        // last five: of 1, 2, 3 and four times 12, the 3 and the 12s remain.
        Assert.Equal(
            """{"LevelsList":[3,12,12,12,12],"PurchasedItems":[{"SKU":"coins_small","Count":7}]}""",
            Json.Write(Tracker.IAPPurchasesRecord.GetData())
        );
        // The list for the level keeps the long name.
        Assert.Equal($$"""{"IAPList":[{"Name":"{{coins}}","Quantity":4}]}""", Json.Write(Tracker.IAPPurchasedInLevel.GetData()));
    }

    [Fact]
    public void What_was_told_is_not_told_again_when_the_cloud_knows_better()
    {
        _player.WaitUntil(() => _game.App.IsFetchCompleted);
        Task saved = _game.Remote.UserProgress.SaveAll();
        _player.WaitForOthers(() => saved.IsCompleted);
        // Comes after the save, so the cloud knows nothing of these earnings.
        Earn();
        // Another device is far ahead, and has heard of none of this.
        var saves = new Dictionary<string, object?> { ["other"] = 1 };
        var state = new Dictionary<string, object?> { ["Level"] = 40, ["Saves"] = saves };
        Task won = _game.Remote.Outside.Cloud.Commit([new("UserState", _game.App.UserId, state)]);
        _player.WaitForOthers(() => won.IsCompleted);
        _player.KillAndRestart();
        _player.WaitForOthers(() => _game.App.Level == 40);
        Earn();
        Assert.Single(_player.ReadReports(), line => line.Contains("RPI100CentEventCode"));
        Assert.Single(_player.ReadReports(), line => line.Contains("\"Revenue1\""));
        // The level is taken from the cloud, yet the film and the purchase made before it still
        // count next to the new ones.
        Assert.Equal((2, 2), (Tracker.TotalRVWatched.Value, Tracker.IAPPurchasesRecord.GetData().LevelsList.Count));

        void Earn()
        {
            var film = new AdInfo("unit", AdFormat.Rewarded, "network", "level_revive", "", 0.1);
            // The total is the same both times, so the second call would pass the same marks again
            // if they had been forgotten.
            _game.App.TotalAdRevenue.SetValue(1.6f);
            _game.Analytics.System.OnRvRevenuePaid(film);
            _game.Analytics.System.RewardedAdRewardReceived(film.Placement, film, []);
            Tracker.UpdateTotalIAPPurchased("coins_small");
            _player.Frame();
        }
    }

    [Fact]
    public void What_a_damaged_book_says_stops_nobody()
    {
        // Used as it stands, -7 would point outside the list of levels once revenue comes in.
        DBManager.SetString(null, "AnalyticsRPIUserSave", """{"CurrentRPILevel":-7}""");
        // The next midnight is the largest int, so waiting for it would keep the old row of 3
        // alive practically for good. Init has to drop it.
        DBManager.SetString(
            null,
            "LevelStreak",
            """{"DailyLvlStreak":3,"DailyLevelStreakStartTime":2147400000,"NextMidnightTime":2147483647}"""
        );
        _player.Frame();
        _player.KillAndRestart();
        Tracker.AnalyticsRpiConfig.Data.RPILevels = [0.5f];
        _game.App.TotalAdRevenue.SetValue(1);
        Tracker.UpdateTotalIAPPurchased("coins_small");
        Tracker.DailyLevelStreak.Init();
        Assert.Equal(0, Tracker.DailyLevelStreak.GetLevelStreakAnalyticsObject().dly);
    }
}
