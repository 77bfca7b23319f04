/*
 * Plays the paid daily pass through a simulated player and compares the coins it brings with the
 * days gone by. The callback given to Player sets _game at each start, so Pass, Balance and Offer
 * read through that field and follow the game over a restart. Order presses through the offer and
 * the payment sheet, Buy also waits for the pass, and Collect takes the day's coins. Dispose fails
 * a test that left errors behind, whatever it asserted itself.
 */
using TessaSort.App;
using TessaSort.Daily;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.Daily.DailyRewardSubscriptionMacroState;

namespace TessaSort.Tests.Daily;

public sealed class DailyRewardSubscriptionTests : IDisposable
{
    /// <summary>
    /// What a day of the pass brings. Two tests lower the amount to 5 after the order and still
    /// expect 200, since a sold pass keeps what it promised.
    /// </summary>
    const int Coins = 200;

    readonly Player _player;
    Game _game = null!;

    public DailyRewardSubscriptionTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device, except: "DailyRewardSubscriptionRemoteConfig");
            return _game = Menus.Start(device, 42);
        });
        _player.WaitForMenu();
    }

    DailyRewardSubscriptionSystem Pass => _game.DailyRewardSubscription;

    int Balance => _game.Economy.Coin.Balance;

    DailyRewardSubscriptionView? Offer => _player.World.Root.Find<DailyRewardSubscriptionView>();

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void It_pays_once_on_each_of_thirty_days_and_is_then_offered_again()
    {
        Buy();
        var texts = _game.App.LocalizationSystem;
        texts.SetCurrentLanguage(texts.LanguageList.First(language => language.Language == "German"));
        Assert.Equal("Abholen", _player.Find<DailyRewardSubscriptionButton>().Words);
        int before = Balance;
        // Day 1 must reach 200 coins and day 30 must reach 6000. The second Collect of a day may
        // add nothing.
        for (int day = 1; day <= 30; day++)
        {
            Assert.Equal(Active, Pass.SubscriptionState);
            Collect();
            Collect();
            Assert.Equal(day * Coins, Balance - before);
            // By turns the game is closed over night, and left open.
            _player.Time.Advance(TimeSpan.FromDays(1));
            if (day % 2 == 0)
                Restart();
        }
        Assert.Equal((30 * Coins, InvitePending), (Balance - before, Pass.SubscriptionState));
        Assert.NotNull(Offer);
    }

    /// <summary>The player comes when he likes, and his clock is wrong now and then. Each day brings its coins once.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_day_is_lost_or_paid_twice(int seed)
    {
        var random = new Random(seed);
        Buy();
        int before = Balance;
        // latest is the highest day index the clock has shown so far, right or wrong. The coins
        // follow it and not the true day.
        var (bought, latest) = (_player.Time.Calendar.Date, 0);
        // Steps of one to three days skip some, and those are paid later. The last day visited is
        // at least 31, so the cap of 30 is reached.
        for (int day = 0; day < 34; day += random.Next(1, 4))
        {
            var right = bought.AddDays(day).AddHours(random.Next(24));
            // First a clock that may be wrong by up to five days, though never before the day of
            // purchase, then the right one. On day 4 with a clock 3 ahead, latest becomes 7 and
            // the gain 8 * 200 = 1600; with the clock put right it must stay 1600.
            foreach (int wrong in new[] { random.Next(2) * random.Next(Math.Max(-day, -5), 6), 0 })
            {
                _player.Time.Calendar = new(right.AddDays(wrong), TimeSpan.Zero);
                Restart();
                latest = Math.Max(latest, day + wrong);
                Collect();
                if (random.Next(2) == 0)
                    _player.KillAndRestart();
                Assert.Equal(Math.Min(30, latest + 1) * Coins, Balance - before);
            }
        }
        Assert.Equal(30 * Coins, Balance - before);
    }

    [Fact]
    public void Bought_with_a_clock_that_is_a_year_fast_it_goes_on_when_that_is_put_right()
    {
        var right = _player.Time.Calendar;
        _player.Time.Calendar = right.AddYears(1);
        Restart();
        Buy();
        // Taken before the Collect under the fast clock, so those 200 coins count as day 0. At the
        // right date day 0 adds nothing, and day 1 makes 400.
        int before = Balance;
        Collect();
        for (int day = 0; day < 3; day++)
        {
            _player.Time.Calendar = right.AddDays(day);
            Restart();
            Collect();
            Assert.Equal((day + 1) * Coins, Balance - before);
        }
    }

    [Theory]
    [InlineData(Failure.None)]
    [InlineData(Failure.NextStart)]
    public void Killed_while_he_pays_the_player_has_the_pass_he_was_promised(Failure failure)
    {
        _game.Remote.Outside.Settings.Failures.Payments = failure;
        Order();
        _player.Wait(0.1f);
        Pass.RemoteConfig.RemoteJsonVariable.SetValue("""{"IsEnabled": false, "DailyCoinReward": 5}""");
        _player.KillAndRestart();
        _player.WaitForMenu();
        Assert.Equal((Active, 30, Coins), (Pass.SubscriptionState, Pass.DaysLeft, Pass.PendingReward));
    }

    [Fact]
    public void A_pass_brings_what_it_showed_when_it_was_sold()
    {
        var failures = _game.Remote.Outside.Settings.Failures;
        (failures.Payments, failures.SlowSeconds) = (Failure.Slow, 20);
        Order();
        // After 11 of the 20 seconds the game shows a failure while the payment is still on its
        // way. The waits add up to 23 seconds, so it arrives before the last assertion.
        _player.Wait(11);
        _player.Find<PurchaseFailView>().Close();
        _player.Wait(1);
        Pass.RemoteConfig.RemoteJsonVariable.SetValue("""{"IsEnabled": true, "DailyCoinReward": 5}""");
        Pass.RemoteConfig.FetchComplete();
        // The first press only shows him what a pass brings by now.
        _player.Tap(ButtonOf(Offer!));
        _player.Wait(0.5f);
        Assert.Null(_player.World.Root.Find<PaymentSheet>());
        // 30 days at 5 coins. The sheet is then closed without paying, so the 30 days and 200
        // coins at the end come from the first order.
        Assert.Contains(Offer!.FindAll<Label>(), label => label.Text.Contains("150"));
        _player.Tap(ButtonOf(Offer!));
        _player.Wait(0.5f);
        _player.Find<PaymentSheet>().Close();
        _player.Wait(10);
        Assert.Equal((30, Coins), (Pass.DaysLeft, Pass.PendingReward));
    }

    [Fact]
    public void A_payment_that_comes_late_takes_the_offer_away()
    {
        var failures = _game.Remote.Outside.Settings.Failures;
        (failures.Payments, failures.SlowSeconds) = (Failure.Slow, 15);
        Order();
        _player.Wait(11);
        _player.Find<PurchaseFailView>().Close();
        _player.Wait(1);
        Assert.NotNull(Offer);
        _player.Wait(5);
        Assert.Equal((null, Active, 30), (Offer, Pass.SubscriptionState, Pass.DaysLeft));
    }

    [Fact]
    public void Bought_on_two_devices_it_brings_the_same_for_twice_as_long()
    {
        Buy();
        // The values of this device also serve as those of the other. The merge adds the days, 30
        // + 30 = 60, but not the daily amount.
        var other = DBManager.Shared.ToDictionary(entry => entry.Key, entry => (object?)entry.Value.GetValue());
        var merged = new CloudLedger().Merge("", other, isNew: true);
        DBManager.LoadJsonData(merged.Where(static entry => entry.Key.StartsWith("Subscription", StringComparison.Ordinal)));
        Assert.Equal((60, Coins), (Pass.DaysLeft, Pass.PendingReward));
    }

    [Fact]
    public void The_offer_opens_by_itself_once_a_week_at_most()
    {
        List<int> days = [];
        for (int day = 0; day < 14; day++)
        {
            if (Offer is { } offer)
            {
                days.Add(day);
                offer.Close();
            }
            _player.Time.Advance(TimeSpan.FromDays(1));
            Restart();
        }
        Assert.Equal([1, 8], days);
        _game.App.Level.SetValue(24);
        Assert.Equal(Inactive, Pass.SubscriptionState);
    }

    /// <summary>
    /// Returns with the payment just begun; the caller decides how long to wait for it.
    /// </summary>
    void Order()
    {
        if (Offer is null)
            _player.Tap(_player.Find<DailyRewardSubscriptionButton>());
        _player.Wait(0.5f);
        _player.Tap(ButtonOf(Offer!));
        _player.Wait(0.5f);
        _player.Tap(ButtonOf(_player.Find<PaymentSheet>()));
    }

    void Buy()
    {
        Order();
        _player.Wait(1);
        Assert.Null(Offer);
    }

    /// <summary>
    /// May be called again on the same day or without a pass. A start can open the offer by itself,
    /// so that is closed first.
    /// </summary>
    void Collect()
    {
        Offer?.Close();
        _player.Wait(0.3f);
        // Without a pass it would open the offer.
        if (Pass.SubscriptionState == Active)
            _player.Tap(_player.Find<DailyRewardSubscriptionButton>());
    }

    void Restart()
    {
        _player.Restart();
        _player.WaitForMenu();
    }

    static Button ButtonOf(UIView view) => view.FindAll<Button>().First(button => button is not RoundButton);
}
