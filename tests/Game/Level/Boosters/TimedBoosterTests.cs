/*
 * Checks boosters that are free for a time: how the time adds up, what a wrong clock does to it,
 * what is given in its place, and how the menu shows it. Each test plays through the one Finger,
 * which the constructor brings to the menu. Give adds time as a reward, the tests then move the
 * calendar or the server's time, and IsHammerFree and GetRemainingTime tell what is left. One test
 * puts a time server of its own, Elsewhere, in the place of the game's.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Level;
using TessaSort.Services;

namespace TessaSort.Tests.Level;

public sealed class TimedBoosterTests : IDisposable
{
    readonly Finger _finger = new(25, 0.1f, 0);

    public TimedBoosterTests() => _finger.Player.WaitUntil(() => _finger.IsInMenu);

    /// <summary>
    /// Asked of the finger at each use, so that a test which restarts the process goes on with the
    /// game that runs now.
    /// </summary>
    Game Game => _finger.Game;

    TimedBoosterSystem Timed => Game.Level.TimedBoosters;

    Booster Hammer => Game.Level.BoosterSystem.HammerBooster;

    bool IsHammerFree => Timed.CanUseBoosterOfType(BoosterType.Hammer);

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void A_hammer_is_free_once_in_each_level_and_times_add_up()
    {
        Timed.TimedBoosterFtueSeen.SetValue(true);
        Give(900, RewardTypes.TimedHammer);
        Give(900, RewardTypes.TimedHammer);
        Assert.Equal(1800, Timed.GetRemainingTime(BoosterType.Hammer));
        int owned = Hammer.Count;
        UseHammer();
        // The free hammer is counted in LifeTimeUsed and leaves the stock as it was. It also ends
        // the free use in this level, though 1800 seconds were given.
        Assert.Equal((owned, 1, false), (Hammer.Count, Timed.InfoList[0].LifeTimeUsed.Value, IsHammerFree));

        // The same level as he left it is not a new one, and more time changes nothing in it.
        _finger.Player.KillAndRestart();
        _finger.EnterLevel();
        Give(900, RewardTypes.TimedHammer);
        Assert.False(IsHammerFree);
        UseHammer();
        // The second hammer in the same level is paid for from the stock.
        Assert.Equal(owned - 1, Hammer.Count);

        Game.Level.GameState.Restart();
        _finger.Player.Wait(1);
        Assert.True(IsHammerFree);
        // It was free when the level began.
        _finger.Player.Time.Calendar += TimeSpan.FromHours(1);
        _finger.Player.LookAway();
        Assert.Equal((0, true), (Timed.GetRemainingTime(BoosterType.Hammer), IsHammerFree));
    }

    [Fact]
    public void A_slow_clock_takes_nothing_from_whoever_is_not_connected()
    {
        Give(3600, RewardTypes.TimedHammer);
        _finger.Player.LookAway();
        Game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        _finger.Player.LookAway();
        Assert.True(IsHammerFree);
        _finger.Player.Time.Calendar -= TimeSpan.FromHours(2);
        Assert.True(IsHammerFree);
        // What he gets while the clock is wrong is not lost, either.
        Give(600, RewardTypes.TimedHammer);
        Game.Remote.Outside.Settings.Failures.Server = Failure.None;
        _finger.Player.Time.Calendar += TimeSpan.FromHours(2);
        _finger.Player.LookAway();
        Assert.True(IsHammerFree);
        // 3600 and 600 make 4200. The two hours back and the two hours forward cancel out, and the
        // ten seconds of tolerance are for the time played meanwhile.
        Assert.InRange(Timed.GetRemainingTime(BoosterType.Hammer), 4190, 4200);
        _finger.Player.Errors.Clear();
    }

    [Fact]
    public void A_clock_that_is_set_right_takes_nothing()
    {
        Give(3600, RewardTypes.TimedHammer);
        for (int i = 0; i < 3; i++)
        {
            _finger.Player.LookAway();
            // Half a minute back between two looks away, three times over: the clock ends 90
            // seconds behind, and the hammer must be free after each step.
            _finger.Player.Time.Calendar -= TimeSpan.FromSeconds(30);
            _finger.Player.LookAway();
            Assert.True(IsHammerFree);
        }
    }

    [Fact]
    public void A_game_started_by_a_wrong_clock_leaves_as_much_as_there_was()
    {
        Give(8 * 3600, RewardTypes.TimedHammer);
        // Slow and then right, fast and then right.
        foreach (var (change, left) in new[] { (-2, 8), (2, 8), (2, 6), (-2, 6) })
        {
            _finger.Player.Restart();
            // The calendar moves between two restarts, so the second start is the one that meets
            // the new time.
            _finger.Player.Time.Calendar += TimeSpan.FromHours(change);
            _finger.Player.Restart();
            _finger.Player.WaitUntil(() => _finger.IsInMenu);
            // The 120 seconds of tolerance have to cover the play of all rounds so far, not just
            // of this one.
            Assert.InRange(Timed.GetRemainingTime(BoosterType.Hammer), left * 3600 - 120, left * 3600);
        }
    }

    [Fact]
    public void A_clock_that_is_fifteen_years_ahead_gives_no_boosters_and_takes_no_lives()
    {
        // The second step undoes the first, so the game is started once about fifteen years ahead
        // and once at the right time again. Both times there are five lives and no free hammer.
        foreach (int days in new[] { 5500, -5500 })
        {
            _finger.Player.Restart();
            _finger.Player.Time.Calendar += TimeSpan.FromDays(days);
            _finger.Player.Restart();
            _finger.Player.WaitUntil(() => _finger.IsInMenu);
            _finger.Player.Wait(2);
            Assert.Equal((false, 5), (IsHammerFree, Game.Economy.LifeSystem.GetLivesCount()));
        }
        // It has told the game's own server, too.
        Assert.All(_finger.Player.Errors, error => Assert.Contains("Server Time", error.Message));
        _finger.Player.Errors.Clear();
    }

    [Fact]
    public void Who_is_told_by_a_server_that_it_is_earlier_than_it_was_loses_his_times_once()
    {
        // The lambda given to Elsewhere captures the variable now, so a later assignment to it
        // changes what the server answers.
        var (time, now) = (_finger.Player.Time, new DateTime(2026, 6, 15, 12, 0, 0));
        var server = new ServerClient(new Elsewhere(() => now), time, new(), () => Failure.None);
        var settings = new ServiceSettings { RankingServer = "https://time.example" };
        var system = new ServerTimeSystem(_finger.Player.World.Clock, server, new(new("Endpoints", DBCollection.Local), settings));
        // From here on the static ServerTime works with this system, the same one whose session
        // Ask starts.
        ServerTime.Init(system);
        Ask();
        Give(3600, RewardTypes.TimedHammer);
        _finger.Player.LookAway();
        // His own clock does not count as long as a server tells the time.
        time.Calendar -= TimeSpan.FromHours(5);
        Ask();
        Assert.True(IsHammerFree);
        // The server goes from 12:00 back to 10:00. The hour that was given is lost whole, but the
        // 600 seconds given afterwards count, so the loss happens once and does not last.
        now = now.AddHours(-2);
        Ask();
        Assert.Equal((false, 0), (IsHammerFree, Timed.GetRemainingTime(BoosterType.Hammer)));
        Give(600, RewardTypes.TimedHammer);
        Assert.True(IsHammerFree);

        // Starts a session, so that the server is asked for its present time, and lets the game
        // run until a time is available.
        void Ask()
        {
            system.SessionStart();
            _finger.Player.WaitUntil(() => ServerTime.IsAvailable);
        }
    }

    /// <summary>
    /// WeeklyQuest is not in the list of disabled features and keeps its timed reward. For Pinata,
    /// 1800 seconds lie between 901 and 3600 and become 2 of the plain booster, put after the
    /// coins. 5000 seconds lie beyond both ranges, so Pinata gives nothing for them, while
    /// DailyReward gives 35 coins.
    /// </summary>
    [Theory]
    [InlineData(Feature.WeeklyQuest, 1800, "1800 TimedReplace, 5 Coins")]
    [InlineData(Feature.Pinata, 1800, "5 Coins, 2 Replace")]
    [InlineData(Feature.Pinata, 5000, "5 Coins")]
    [InlineData(Feature.DailyReward, 5000, "5 Coins, 35 Coins")]
    public void Who_gives_no_time_gives_something_else(Feature feature, int seconds, string given)
    {
        Timed.Config.RemoteJsonVariable.SetValue(
            """
            { "IsEnabled": true, "IsFeatureEnabled": true, "FeaturesToDisableRewards": ["Pinata", "DailyReward"],
              "BoostersTimeConversions": [{ "Value": 1, "Min": 1, "Max": 900 }, { "Value": 2, "Min": 901, "Max": 3600 }] }
            """
        );
        // Init comes after SetValue, because the config has to be set up from the new document.
        Timed.Config.Init();
        var rewards = Game.Economy.RewardManager.GetFilteredRewards(
            [new(seconds, RewardTypes.TimedReplace), new(5, RewardTypes.Coins)],
            feature
        );
        Assert.Equal(given, string.Join(", ", rewards.Select(reward => $"{reward.Amount} {reward.RewardType}")));
    }

    [Fact]
    public void The_menu_shows_what_is_free_and_explains_it_once_by_itself()
    {
        _finger.Player.Wait(2);
        Assert.Empty(Tiles);
        Give(65, RewardTypes.TimedShuffle);
        // The hammer's 8 seconds outlast the first two waits, 1 + 5, so both tiles are still
        // there. They are over after the next 2.5, which leaves one tile, and the last 60 go past
        // the 65 of the shuffle.
        Give(8, RewardTypes.TimedHammer);
        _finger.Player.Wait(1);
        Assert.NotNull(_finger.Player.Find<TimedBoosterInfoView>());
        _finger.Player.Wait(5);
        Assert.Empty(_finger.Player.World.Root.FindAll<TimedBoosterInfoView>());
        Assert.Equal(2, Tiles.Length);

        _finger.Player.Tap(Tiles[0]);
        _finger.Player.Wait(0.5f);
        Assert.NotNull(_finger.Player.Find<TimedBoosterInfoView>());
        // What lies over it closes it again.
        _finger.Player.Tap(Tiles[^1]);
        _finger.Player.Wait(2);
        Assert.Single(Tiles);
        _finger.Player.Wait(60);
        Assert.Empty(Tiles);
    }

    /// <summary>
    /// Looked up anew at each use, and without the tiles that are not active, so its length follows
    /// what is free at that moment.
    /// </summary>
    TimedBoosterTile[] Tiles => [.. _finger.Player.World.Root.FindAll<TimedBoosterTile>().Where(tile => tile.IsActive)];

    /// <summary>
    /// Enters the level, presses the first booster button there is, and taps the first cell that
    /// the active booster accepts. It returns when no booster is active any more, so counts can be
    /// read right after it. It may also be called with the level already entered.
    /// </summary>
    void UseHammer()
    {
        _finger.EnterLevel();
        _finger.Player.Wait(3);
        _finger.Player.Tap(_finger.Player.Find<BoosterButton>());
        _finger.Player.Wait(0.6f);
        var boosters = Game.Level.GameState.GameLoop!.Boosters;
        boosters.CellTapped(Game.Board.GridSystem.Cells.Values.First(boosters.Active!.CanExecute));
        _finger.Player.WaitUntil(() => boosters.Active is null);
    }

    /// <summary>
    /// For the timed types the amount is in seconds, for the others it is a number of things.
    /// </summary>
    void Give(int amount, IAPRewardType type) => Game.Economy.RewardHandler.GiveRewards([new(amount, type)]);

    /// <summary>
    /// A time server without a network: whatever the request, it answers at once with success and
    /// the time that the delegate gives at that moment.
    /// </summary>
    sealed class Elsewhere(Func<DateTime> now) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            string answer = $$"""{"status": "success", "timestamp": "{{now():yyyy-MM-dd HH:mm:ss}}"}""";
            return Task.FromResult(new HttpResponseMessage { Content = new StringContent(answer) });
        }
    }
}
