/*
 * Tests the time the game takes from its server and what it falls back to when there is none. Each
 * test gets a fresh player and game. It usually sets the server's answer or failure first, then
 * moves the device's calendar and calls LookAway, after which the game has asked again. The static
 * ServerTime is then compared with the server's noon or with the device's clock. Two more tests
 * cover the keys of quarters, which are built from dates.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Services;
using TessaSort.Store;

namespace TessaSort.Tests.App;

public sealed class ServerTimeTests : IDisposable
{
    static readonly DateTime Noon = new(2026, 6, 15, 12, 0, 0);

    readonly Player _player;
    Game _game = null!;

    public ServerTimeTests()
    {
        _player = new(device => _game = new(device));
        _player.Wait(1);
    }

    [Fact]
    public void Countdowns_run_by_the_servers_time_whatever_happens_to_the_devices_clock()
    {
        bool? wasAvailable = null;
        // It stays null if the event does not come, and Assert.True fails on null as well. So this
        // checks both that the event is raised and that the time is already available at that
        // moment.
        _game.Remote.ServerTimeSystem.ServerTimeInitialised.Handler += () => wasAvailable = ServerTime.IsAvailable;
        _player.Time.Calendar += TimeSpan.FromHours(7);
        ServerSays("success", "2026-06-15 12:00:00");
        _player.LookAway();
        Assert.True(wasAvailable);
        Assert.Equal(Noon, ServerTime.Now, TimeSpan.FromSeconds(0.1));

        // The calendar jumps back three days, but only the 90 seconds that really pass may count.
        // The server's time goes on from its last answer by elapsed time, not by the device's
        // calendar.
        _player.Time.Calendar -= TimeSpan.FromDays(3);
        _player.Wait(90);
        Assert.True(ServerTime.IsAvailable);
        Assert.Equal(Noon.AddSeconds(90), ServerTime.Now, TimeSpan.FromSeconds(0.1));

        // Once a new question fails, the earlier answer no longer counts, and the device's own UTC
        // time is used.
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        _player.LookAway();
        Assert.False(ServerTime.IsAvailable);
        Assert.Equal(_player.Time.Calendar.UtcDateTime, ServerTime.Now);
        // Between these sessions the device's clock went back.
        Assert.False(ServerTime.IsValidSessionTime);
    }

    [Fact]
    public void Who_pays_elsewhere_comes_back_to_the_same_time()
    {
        // The device is 40 days off, so a fall back to its clock could not be mistaken for the
        // server's noon within the one minute allowed below.
        _player.Time.Calendar += TimeSpan.FromDays(40);
        ServerSays("success", "2026-06-15 12:00:00");
        _player.LookAway();
        // From here on the server only fails, so the right time after the purchase must come from
        // the answer it gave before.
        _game.Remote.Outside.Settings.Failures.Server = Failure.ErrorReply;
        _game.Store.IAPStore.PurcahseItem(IAPItems.CoinPacks[0], new Store.Buyer());
        _player.LookAway();
        Assert.True(ServerTime.IsAvailable);
        Assert.Equal(Noon, ServerTime.Now, TimeSpan.FromMinutes(1));
    }

    [Fact]
    public void Who_was_not_connected_gets_the_time_in_the_main_menu()
    {
        _game.Remote.Outside.Settings.Failures.Server = Failure.Offline;
        _player.LookAway();
        _game.Remote.Outside.Settings.Failures.Server = Failure.None;
        // A server that works again is not noticed by waiting. Leaving the level for the main menu
        // is what makes the game ask.
        _player.Wait(1);
        Assert.False(ServerTime.IsAvailable);
        _game.Level.GameState.GameplayQuit(0);
        _player.Wait(1);
        Assert.True(ServerTime.IsAvailable);
    }

    /// <summary>
    /// Spaces around the time are forgiven. A "T" in the middle, a month of one digit, a missing
    /// time and a status in other letters are refused, and so is the last day of the year 9999,
    /// although it is well formed. Each refusal must also report an error.
    /// </summary>
    [Theory]
    [InlineData("success", " 2026-07-31 23:59:59 ", true)]
    [InlineData("success", "2026-07-31T23:59:59", false)]
    [InlineData("success", "2026-7-31 23:59:59", false)]
    [InlineData("success", null, false)]
    [InlineData("Success", "2026-07-31 23:59:59", false)]
    [InlineData("success", "9999-12-31 23:59:59", false)]
    public void Only_a_time_that_is_one_counts(string status, string? timestamp, bool isAccepted)
    {
        ServerSays(status, timestamp);
        _player.LookAway();
        Assert.Equal(isAccepted, ServerTime.IsAvailable);
        Assert.Equal(isAccepted, _player.Errors.Count == 0);
    }

    [Fact]
    public void Developers_travel_in_time()
    {
        _player.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(3), null, null);
        _game.Remote.ServerTimeSystem.AddTempered1Day();
        // Without a server the time is the device's local one, three hours ahead of UTC here, and
        // the shift is added to that.
        Assert.Equal(_player.World.Clock.Calendar.DateTime.AddDays(1), ServerTime.Now);
        _game.Remote.ServerTimeSystem.ResetTemperedOffset();
        Assert.Equal(_player.World.Clock.Calendar.DateTime, ServerTime.Now);
    }

    /// <summary>
    /// A key is the year and a quarter of two digits. December gives (12 - 1) / 3 + 1 = 4, hence
    /// "202404", which starts in month 10 and ends one tick before the following quarter.
    /// </summary>
    [Theory]
    [InlineData("2024-12-31", "202404", "2024-10-01")]
    [InlineData("2025-05-10", "202502", "2025-04-01")]
    [InlineData("2026-01-01", "202601", "2026-01-01")]
    public void A_quarter_has_a_key_a_start_and_an_end(string date, string key, string start)
    {
        Assert.Equal(key, ServerTime.GetQuarterStringFromDate(DateTime.Parse(date)));
        Assert.Equal(DateTime.Parse(start), ServerTime.GetQuarterStartTimeForKey(key));
        Assert.Equal(DateTime.Parse(start).AddMonths(3).AddTicks(-1), ServerTime.GetQuarterEndTimeForKey(key));
    }

    /// <summary>
    /// One key is too short, one names a ninth quarter and one is no number. The expected 1 April
    /// 2026 rests on the test's clock standing in the second quarter of that year.
    /// </summary>
    [Theory]
    [InlineData("202")]
    [InlineData("202509")]
    [InlineData("20xx01")]
    public void What_is_no_quarters_key_means_the_current_one(string key) =>
        Assert.Equal(new(2026, 4, 1), ServerTime.GetQuarterStartTimeForKey(key));

    public void Dispose() => _player.Dispose();

    void ServerSays(string status, string? timestamp) =>
        _game.Remote.Outside.GameServer.Answer("/getUTCTimestamp", _ => new { status, timestamp });

    [Fact]
    public void After_a_night_in_which_the_machine_slept_the_game_is_in_the_new_day()
    {
        Assert.True(ServerTime.IsAvailable);
        // The calendar leaps without LookAway, so nothing tells the game that it was left. A moved
        // pointer and one second must be enough.
        _player.Time.Calendar += TimeSpan.FromHours(14);
        _player.Device.Pointer.Move(new(100));
        _player.Wait(1);
        Assert.Equal(_player.Time.Calendar.Date, ServerTime.Now.Date);
    }
}
