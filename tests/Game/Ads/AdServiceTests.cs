/*
 * Checks how advertisements are loaded, shown, paid and reported, partly with tiny networks
 * defined at the end and partly in a whole game. The constructor starts a game and waits until its
 * rewarded ad is ready, so tests can show a film at once. Tests about the next start call Restart
 * or KillAndRestart and then look at what the new game reports. Reports go to a cloud whose
 * answers come outside the player's time, so they are awaited with WaitForOthers.
 */
using TessaSort.Ads;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Offers;
using TessaSort.Services;

namespace TessaSort.Tests.Ads;

/// <summary>What the game asks of a network, and tells about it.</summary>
public sealed class AdServiceTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public AdServiceTests()
    {
        _player = new(device =>
        {
            // Assigned and configured inside the factory, so that whenever the player calls it,
            // _game is the newest game and reporting is already switched on in it.
            _game = new(device);
            _game.Offers.Ads.RewardedAdReporter.IsBadAdReportingEnabled.SetValue(true);
            return _game;
        });
        _player.WaitUntil(() => _game.Offers.Ads.RewardedAd.IsAdReady);
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_cannot_be_fetched_is_asked_for_again_at_once_and_then_not_for_a_while()
    {
        var network = new EmptyNetwork();
        var ad = new InterstitialAd(_player.Device, AdFormat.Interstitial, network);
        // The first number is the wait before a load and the second the total of requests after
        // it. The loads come at about 0.1, 5.3 and 15.5 s: the first asks twice, the one 5 s later
        // only once more, and the one after 10 s twice again.
        foreach (var (second, asked) in new[] { (0, 2), (5, 3), (10, 5) })
        {
            _player.Wait(second + 0.1f);
            _ = ad.Load();
            _player.Wait(0.1f);
            Assert.Equal(asked, network.Asked);
        }
    }

    [Fact]
    public void Of_several_units_all_are_fetched_and_the_first_is_shown()
    {
        var failures = new Failures();
        var units = new[] { "a", "b", "c" }
            .Select(unit => new EmbeddedAdvertisements(AdFormat.Interstitial, unit, _player.Time, failures) { Film = HouseAdView.Play })
            .ToList();
        var silent = new EmbeddedAdvertisements(AdFormat.Interstitial, "", _player.Time, new() { Advertisements = Failure.Silent });
        // One network that fails and one that stays silent come first; neither may keep the list
        // from finishing its load within a second or from reaching the units behind them.
        var list = new AdUnitList([new EmptyNetwork(), silent, .. units]);
        var loading = list.Load();
        _player.WaitUntil(() => loading.IsCompleted, atMost: 1);
        _player.WaitUntil(() => units.TrueForAll(unit => unit.IsReady), atMost: 1);
        _ = list.Show("test", (_, _) => { });
        Assert.Equal([true, false, false], units.Select(unit => unit.IsOnScreen));
    }

    [Fact]
    public void The_publisher_says_at_each_start_whether_the_player_pays_elsewhere()
    {
        _game.Remote.Outside.Settings.IsPayer = true;
        _player.Wait(14);
        Assert.True(_game.Offers.Ads.MonetizationSdks.IsZephraPayer);
        _player.Restart();
        // The publisher cannot be reached in this start, so the True below has to come from what
        // the last one remembered.
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        _player.Wait(14);
        Assert.True(_game.Offers.Ads.MonetizationSdks.IsZephraPayer);
        _player.Restart();
        // This start sets neither payer nor failure, so the publisher answers no, and that
        // replaces the remembered yes.
        _player.Wait(14);
        Assert.False(_game.Offers.Ads.MonetizationSdks.IsZephraPayer);
    }

    [Fact]
    public void A_film_that_the_game_does_not_outlive_is_reported_by_the_next_start()
    {
        string[] kinds = [];
        _ = _game.Offers.Ads.RewardedAd.Show(new(Feature.None, new IAPReward(1, RewardTypes.Coins)) { Placement = "test" });
        _player.Wait(1);
        // Kills the game with the film on screen. The handlers are added afterwards, so they hear
        // only what the next start tells.
        _player.KillAndRestart();
        RewardedAdReporter.ReportBadAdNotAwarded += () => kinds = [.. kinds, "not awarded"];
        RewardedAdReporter.LogBadAd += (_, record) =>
            kinds = [.. kinds, $"{record["message"]}", $"{record["trigger_point"]}", $"{record["duration"]}"];
        _player.Wait(20);
        Assert.Equal(["not awarded", "Ad was displayed but session was quit", "AppLaunch", "0"], kinds);
        _player.WaitForOthers(() => ReportsInCloud() == 1);
        // With the report made, the film is no longer pending.
        Assert.Equal(RewardedAdStatus.Inactive, _game.Offers.Ads.RewardedAdReporter.Status);
    }

    [Fact]
    public void The_cloud_hears_of_a_film_in_which_the_game_was_closed()
    {
        _ = _game.Offers.Ads.RewardedAd.Show(new(Feature.None, new IAPReward(1, RewardTypes.Coins)) { Placement = "test" });
        _player.Wait(1);
        _player.Restart();
        _player.Wait(20);
        _player.WaitForOthers(() => ReportsInCloud() == 1);
        // A second start must find nothing left to report, so the count stays at 1.
        _player.Restart();
        _player.Wait(20);
        Assert.Equal(1, ReportsInCloud());
    }

    [Fact]
    public void The_first_campaign_that_is_known_is_kept()
    {
        var (player, settings) = (_game.Offers.Ads.MonetizationSdks, _game.Remote.Outside.Settings.Attribution);
        settings.Campaign = "first";
        _player.Wait(2);
        settings.Campaign = "second";
        // Starting again makes it ask once more, now with another campaign on offer; the one
        // already known must win.
        player.Start(_player.World.Root);
        _player.Wait(2);
        Assert.Equal(("Organic", "first"), (player.InstallNetworkName.Value, player.CampaignName.Value));
    }

    [Fact]
    public void Revenue_that_a_network_does_not_know_counts_for_nothing()
    {
        foreach (double revenue in new[] { 0.5, -1, double.NaN, 0.25 })
            _ = new InterstitialAd(_player.Device, AdFormat.Interstitial, new PayingNetwork(revenue)).Show("test");
        // 0.5 + 0.25, both exact in binary. Adding -1 would lower the total, and adding NaN would
        // turn it into NaN for good, which is why a valid amount comes after them.
        Assert.Equal(0.75f, _game.App.TotalAdRevenue.Value);
    }

    int ReportsInCloud()
    {
        // The user's reports are the fields of one document, so their number is the number of
        // reports. Result is read only once the task is complete and therefore does not block.
        var reading = _game.Remote.Outside.Cloud.Get("AdReports", _game.App.UserId);
        _player.WaitForOthers(() => reading.IsCompleted);
        return reading.Result.Fields.Count;
    }

    sealed class EmptyNetwork : IAdvertisements
    {
        public int Asked { get; private set; }

        public bool IsReady => false;

        public bool IsOnScreen => false;

        public Task<bool> Load()
        {
            // Counts the attempt, although it fails, since the number of attempts is what the test
            // is after.
            Asked++;
            return Task.FromResult(false);
        }

        public Task Show(string placement, Action<AdEvent, AdInfo> happened) => throw new IOException();
    }

    sealed class PayingNetwork(double revenue) : IAdvertisements
    {
        public bool IsReady => true;

        public bool IsOnScreen => false;

        public Task<bool> Load() => Task.FromResult(true);

        public Task Show(string placement, Action<AdEvent, AdInfo> happened)
        {
            // Tells of the payment before it returns, so the test can read the total without
            // letting time pass.
            happened(AdEvent.Paid, new("unit", AdFormat.Interstitial, "network", placement, "creative", revenue));
            return Task.CompletedTask;
        }
    }
}
