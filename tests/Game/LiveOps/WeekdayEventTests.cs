/*
 * Takes a small weekend event, BellEvent, from its invitation to its payout and moves the clock,
 * the stored data and the level to see what becomes of its state, its button and its rings. The
 * constructor's start function builds game and event anew, and the clock begins on a Friday, the
 * first day of a run. GoTo changes the date and Answer taps a text on the screen. Dispose also
 * checks that the player has collected no errors, so a reported error fails the test.
 */
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Storage;
using TessaSort.LiveOps;

namespace TessaSort.Tests.LiveOps;

/// <summary>A bell that rings from Friday to Monday. Its second and its fourth ring win coins.</summary>
public sealed class WeekdayEventTests : IDisposable
{
    /// <summary>
    /// Days count from Sunday as 0, so 5 to 1 wraps over the weekend and takes in four days. A full
    /// run pays 20 + 40 = 60 coins.
    /// </summary>
    const string Rules = """
        {
          "FeatureEnabled": true, "MinLevel": 5, "StartDay": 5, "EndDay": 1, "Multipliers": [1, 2],
          "Rewards": {"2": {"RewardsList": [{"Type": 0, "Amount": 20}]}, "4": {"RewardsList": [{"Type": 0, "Amount": 40}]}}
        }
        """;

    readonly Player _player;
    Game _game = null!;
    BellEvent _event = null!;

    public WeekdayEventTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Schedule(device, "StickerHunt");
            _game = Menus.Start(device, 5);
            _event = new(_game.LiveOps.LiveOpsSystem, _game.Economy);
            _event.Connect(_game.Remote);
            Documents.Give(device, "BellConfig", Rules);
            return _game;
        });
        // A Friday.
        _player.Time.Calendar = new(2026, 12, 4, 10, 0, 0, default);
    }

    GameEventButton? Button => _player.World.Root.Find<GameEventButton>();

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void It_invites_runs_pays_and_ends_by_the_calendar()
    {
        _player.Restart();
        _player.WaitForMenu();
        Assert.Equal(MainMenuButtonState.New, Button?.State);
        Answer("Let’s go!");
        Assert.Equal((GameEventState.Active, MainMenuButtonState.Running), (_event.State, Button?.State));
        int before = Balance;
        // One ring a day makes four, so both rewards fall due. The last pass moves the clock on to
        // Tuesday, the first day outside the run.
        foreach (var day in new[] { DayOfWeek.Friday, DayOfWeek.Saturday, DayOfWeek.Sunday, DayOfWeek.Monday })
        {
            Assert.Equal(day, _player.Time.Calendar.DayOfWeek);
            Assert.True(_event.IsActive);
            _event.LevelComplete();
            _player.ReturnToMenu();
            _player.Time.Advance(TimeSpan.FromDays(1));
        }
        _player.Restart();
        _player.WaitForMenu();
        Assert.Equal(MainMenuButtonState.Over, Button?.State);
        Answer("Collect");
        _player.Wait(5);
        Assert.Equal((GameEventState.Inactive, before + 60), (_event.State, Balance));
        Assert.Null(Button);
    }

    [Fact]
    public void Its_button_has_a_padlock_for_beginners_and_later_gets_what_levels_bring()
    {
        _game.App.Level.SetValue(3);
        _player.WaitForMenu();
        Assert.Equal((MainMenuButtonState.Locked, "Level 5"), (Button!.State, Button.Words));
        _player.Tap(Button);
        _player.Wait(0.1f);
        // The tap sets the padlock shaking, and a tenth of a second later it is caught while still
        // tilted.
        Assert.Contains(Button.FindAll<Widget>(), part => part.Picture is Art { Name: "lock" } && part.Angles.Z != 0);
        _game.App.Level.SetValue(5);
        _game.App.MainMenu.View!.ShowMainMenu();
        Answer("Let’s go!");
        _event.LevelComplete();
        _game.App.MainMenu.View!.ShowMainMenu();
        _player.WaitUntil(() => _player.World.Root.Find<LiveOpsMainMenuFloaterJumpAnim>() is not null);
        // One ring gained, which stands at 1 of the 2 that the first reward asks for. Gained goes
        // back to 0 shortly after.
        Assert.Equal((1, 1, 2), (Button.Gained, Button.Value, Button.Most));
        _player.WaitUntil(() => Button.Gained == 0, atMost: 2);
    }

    [Fact]
    public void It_is_over_by_its_time_alone_and_goes_on_when_only_the_clock_was_wrong()
    {
        GoTo(new(2027, 12, 3));
        Answer("Let’s go!");
        // Nobody waits a year for its end.
        _game.App.Level.SetValue(8);
        GoTo(new(2026, 12, 4));
        Answer("Let’s go!");
        GoTo(new(2026, 12, 9));
        _player.Wait(2);
        // No ring has been won in this run, so there is nothing to collect and no end view comes.
        Assert.Equal((null, null), (Button, _player.World.Root.Find<GameEventEndView>()));
        GoTo(new(2026, 12, 5));
        _event.LevelComplete();
        _event.LevelComplete();
        _event.GiveMultiplier();
        GoTo(new(2026, 12, 9));
        // Now two rings have reached the first reward, so the same date leaves a reward pending.
        // The multiplier is no longer at stake until the clock goes back.
        Assert.Equal((GameEventState.RewardPending, ""), (_event.State, _event.Stake));
        GoTo(new(2026, 12, 5));
        _event.LevelComplete();
        // The 2 rings from before and one win at a multiplier of 2 make 4.
        Assert.Equal((4, "x2"), (_event.UserData.Rings, _event.Stake));
    }

    [Fact]
    public void It_invites_once_and_whoever_only_closes_that_is_in_it()
    {
        _player.WaitForMenu(0);
        var news = UIView.Open(() => new BellView("News", () => { }))!;
        _player.Wait(2);
        // It waits for a free screen, and he is faster.
        _player.World.Root.Run(_event.MainMenuStart(isLevelComplete: false));
        _event.MainMenuIconPressed();
        Answer("Let’s go!");
        // It leads into the event, as the invitation that comes by itself does.
        Answer("Take");
        news.Close();
        _player.Wait(2);
        Assert.Null(_player.World.Root.Find<GameEventInviteView>());
        Assert.Null(_player.World.Root.Find<BellView>());

        _game.App.Level.SetValue(8);
        GoTo(new(2026, 12, 11));
        _player.WaitUntil(() => _player.World.Root.Find<GameEventInviteView>() is not null);
        _player.Find<GameEventInviteView>().CloseView();
        _player.Wait(1);
        Assert.Equal(GameEventState.Active, _event.State);
    }

    [Fact]
    public void Whoever_has_yet_to_take_leave_of_the_last_run_loses_no_win_of_the_next()
    {
        Answer("Let’s go!");
        _event.LevelComplete();
        _event.LevelComplete();
        GoTo(new(2026, 12, 11));
        // He plays on at once.
        _event.LevelComplete();
        _player.ReturnToMenu();
        Answer("Collect");
        _event.EvenEnded();
        _event.LevelComplete();
        // The win before the leave-taking and the one after it both belong to the next run, so its
        // 2 rings are there before the invitation is accepted.
        Assert.Equal((GameEventState.InvitePending, 2), (_event.State, _event.UserData.Rings));
        _player.ReturnToMenu();
        Answer("Let’s go!");
        Assert.Equal((GameEventState.Active, 2), (_event.State, _event.UserData.Rings));
    }

    [Fact]
    public void Two_devices_that_begin_it_apart_play_the_same_run()
    {
        Answer("Let’s go!");
        _event.LevelComplete();
        _event.LevelComplete();
        _event.Take("2");
        string there = Json.Write(_event.UserData);
        // Emptying the stored event makes the same game act as a second device that knows nothing
        // of the first.
        DBManager.LoadJsonData([new("BellEvent", "")]);
        _game.App.Level.SetValue(8);
        GoTo(new(2026, 12, 5));
        Answer("Let’s go!");
        _event.LevelComplete();
        DBManager.LoadJsonData([new("BellEvent", Join.Run.Merge("", Json.Write(_event.UserData), there))]);
        // The two sides had 1 ring and 2, and the merge keeps 2 instead of adding them up, so this
        // win makes 3. The reward taken on the first device stays taken, hence nothing is owed.
        _event.LevelComplete();
        Assert.Equal((3, false), (_event.UserData.Rings, _event.IsOwing));
    }

    [Fact]
    public void What_the_cloud_brings_back_stands_in_the_open_menu()
    {
        var progress = _game.Remote.UserProgress;
        _player.WaitForMenu();
        progress.SaveFullState();
        // The write can end later than the call, so it has to be finished before the local state
        // is changed and fetched back.
        _player.WaitForOthers(() => progress.LastWrite.IsCompleted);
        _player.Wait(1);
        _game.App.Level.SetValue(3);
        DBManager.LoadJsonData([new("BellEvent", "")]);
        _game.App.MainMenu.View!.ShowMainMenu();
        _player.Wait(1);
        Assert.Equal(MainMenuButtonState.Locked, Button?.State);
        bool isRestored = false;
        // Subscribed before the fetch, so that the signal cannot be missed. ShowMainMenu is not
        // called after it, because the open menu has to change by itself.
        progress.Restored += () => isRestored = true;
        progress.FetchFullState();
        _player.WaitForOthers(() => isRestored);
        Assert.Equal(MainMenuButtonState.New, Button?.State);
    }

    /// <summary>
    /// The counts stand at the borders: 30 still gives a Shuffle and 31 a Hammer, 50 still a Hammer
    /// and 51 a Replace.
    /// </summary>
    [Fact]
    public void The_more_is_left_the_better_the_booster_that_comes_of_it() =>
        Assert.Equal(
            [RewardTypes.Shuffle, RewardTypes.Shuffle, RewardTypes.Hammer, RewardTypes.Hammer, RewardTypes.Replace],
            new[] { 0, 30, 31, 50, 51 }.Select(count => GameEventFinalRewardConversionView.RewardFor(count).RewardType)
        );

    void GoTo(DateOnly day) => _player.GoTo(day.ToDateTime(new(10, 0)));

    void Answer(string text)
    {
        _player.Tap(text);
        _player.Wait(1);
    }
}
