/*
 * Checks when a new day or a new session is announced, how much playing time is counted, and which
 * level results are kept. The constructor starts a player without the real game: an
 * ApplicationBase with two idle states, whose announcements are written to a list. The tests then
 * move the clock, the focus or the pause state, or call the user state directly, and compare the
 * list or the stored values. A restart builds the content again, so what is read afterwards comes
 * from storage.
 */
using TessaSort.App;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.App;

public sealed class SessionTests : IDisposable
{
    readonly Player _player;
    readonly List<string> _heard = [];
    AppContent _app = null!;

    public SessionTests()
    {
        // This delegate runs at each start of the player, also after Restart and KillAndRestart,
        // and so _app then refers to the new content.
        _player = new(device =>
        {
            Statics.Begin(device);
            _app = new(device);
            ApplicationUserState.NewDayStarted += () => _heard.Add("day");
            ApplicationUserState.NewSessionStarted += () => _heard.Add("session");
            device.World.Root.Add(new ApplicationBase(device, _app, new(new Idle(), new Idle())));
            return null;
        });
        // Drops what the start itself announced, so that each test hears only what it causes.
        _heard.Clear();
    }

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(30, 0, "")]
    [InlineData(31, 0, "session")]
    [InlineData(0, 1, "day")]
    // The same day of the next month.
    [InlineData(0, 30, "day")]
    public void Who_was_away_for_long_begins_anew(int minutes, int days, string heard)
    {
        _player.Device.SetFocus(false);
        // Moves only the calendar, and no frame runs in between. Exactly 30 minutes away still
        // belong to the old session, 31 begin a new one, and a new date is announced as a day
        // alone.
        _player.Time.Calendar += new TimeSpan(days, 0, minutes, 0);
        _player.Device.SetFocus(true);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void A_day_begins_at_the_players_midnight()
    {
        _player.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("here", TimeSpan.FromHours(10), "here", "here");
        _app.ApplicationUserState.SessionStarted();
        _heard.Clear();
        // From 20:10 to 23:50, and on to 0:30, which is half past two in the afternoon elsewhere.
        _player.Time.Calendar += TimeSpan.FromHours(3.6);
        // More than 30 minutes have passed on the same local date, so this gives "session". The
        // next 50 minutes cross local midnight and give "day" instead.
        _app.ApplicationUserState.SessionStarted();
        _player.Time.Calendar += TimeSpan.FromMinutes(50);
        _app.ApplicationUserState.SessionStarted();
        Assert.Equal(["session", "day"], _heard);
    }

    [Theory]
    // The machine sleeps, or stays awake.
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_left_open_over_night_begins_a_new_day_with_the_first_touch(bool isAwake)
    {
        _player.Wait(60);
        if (!isAwake)
            _player.Time.Calendar += TimeSpan.FromHours(15);
        // 54,000 seconds in steps of 20 make 2,700 frames without a touch. None of them may
        // announce the day.
        for (int seconds = 0; isAwake && seconds < 15 * 60 * 60; seconds += 20)
        {
            _player.Time.Advance(TimeSpan.FromSeconds(20));
            _player.Frame();
        }
        Assert.Empty(_heard);
        _player.Device.Pointer.Move(new(100));
        _player.Wait(60);
        Assert.Equal(["day"], _heard);
        // The two waits make 120 seconds. The upper limit leaves room for some idle time, but not
        // for the 54,000 seconds of the night.
        Assert.InRange(_app.TotalAppTime.GetValue(), 110, 450);
    }

    [Fact]
    public void The_night_in_which_summer_time_ends_has_one_day()
    {
        _player.Time.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Vienna");
        // Half past midnight in summer time. Twelve hours later it is 11:30 in winter time on the
        // same date, so only a session may begin.
        _player.Time.Calendar = new(2026, 10, 25, 0, 30, 0, TimeSpan.FromHours(2));
        _app.ApplicationUserState.SessionStarted();
        _heard.Clear();
        _player.Time.Calendar += TimeSpan.FromHours(12);
        _app.ApplicationUserState.SessionStarted();
        Assert.Equal(["session"], _heard);
    }

    [Fact]
    public void The_time_before_the_game_is_counted_once_also_when_the_window_is_closed()
    {
        int before = _app.TotalAppTime.GetValue();
        _player.Wait(10);
        _player.Device.SetFocus(false);
        _player.Device.SetPaused(true);
        _player.Time.Advance(TimeSpan.FromSeconds(100));
        _player.Device.SetPaused(false);
        _player.Device.SetFocus(true);
        _player.Wait(5);
        _player.Restart();
        // 10 and 5 seconds in sight make 15. The 100 seconds of the pause would break the upper
        // limit, and so would counting the first 10 twice.
        Assert.InRange(_app.TotalAppTime.GetValue() - before, 14, 16);
    }

    [Fact]
    public void A_crash_takes_little_of_the_time()
    {
        _player.Wait(100);
        _player.LookAway(100);
        _player.Wait(100);
        _player.KillAndRestart();
        // The two waits make 200 seconds, and looking away adds nothing. A kill may cost up to 35
        // of them, so the time has to be stored while the game runs.
        Assert.InRange(_app.TotalAppTime.GetValue(), 165, 202);
    }

    [Fact]
    public void A_long_life_keeps_its_last_thousand_results()
    {
        _app.ApplicationUserEventsJson.Write(
            new AppEventList { Events = [.. Enumerable.Range(1, 5000).Select(level => new AppEventData { Level = level })] }
        );
        _app.Level.SetValue(5001);
        _app.ApplicationUserState.LevelFailed("out_of_space");
        // The failure at level 5001 is added to the 5,000 written before, and the oldest are
        // dropped: 4002 to 5001 remain.
        Assert.Equal(Enumerable.Range(4002, 1000), _app.ApplicationUserState.AppEvents.Events.Select(result => result.Level));
    }

    [Fact]
    public void Results_are_kept_with_the_level_they_belong_to()
    {
        // LevelCompleted expects the level to be raised already and records the one before, 7.
        // LevelFailed records the current one, 8.
        _app.Level.SetValue(8);
        _app.ApplicationUserState.LevelCompleted();
        _app.ApplicationUserState.LevelFailed("out_of_space");
        _player.Frame();
        _player.KillAndRestart();
        Assert.Equal(
            [(AppEventType.LevelCompleted, 7), (AppEventType.LevelFailed, 8)],
            _app.ApplicationUserState.AppEvents.Events.Select(result => (result.Type, result.Level))
        );
        // The results outlive the kill, but the count of the session starts again at zero.
        Assert.Equal(0, _app.ApplicationUserState.LevelsCompletedInSession);
    }

    sealed class Idle : AppState;
}
