/*
 * Tests the pinata event, where won levels throw sweets that fill one pinata after another and
 * full ones are broken for rewards. Each test starts on Monday with the rules below and calls the
 * event's level methods directly, mostly through Win. The factory runs at each restart, replaces
 * _game and hooks up the race switch and the mission list again, while the lists and flags of the
 * test class live on. ReturnToMenu and GoTo are used to see what survives a restart or a change of
 * day.
 */
using System.Numerics;
using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.LiveOps;

namespace TessaSort.Tests.LiveOps;

public sealed class PinataTests : IDisposable
{
    /// <summary>
    /// One win throws three sweets. Monday has two pinatas of 5 each, Wednesday one of 3, and
    /// Friday none at all.
    /// </summary>
    const string Rules = """
        {
          "IsFeatureEnabled": true, "MinLevel": 5, "PinataMultiplier": 3, "PinataInfos": [
            {"StartingDayOfWeek": 1, "PinataCheckPoints": [
              {"LevelsRequired": 5, "Rewards": {"RewardsList": [{"Type": "Coin", "Amount": 20}]}},
              {"LevelsRequired": 5, "Rewards": {"RewardsList": [{"Type": "Coin", "Amount": 40}, {"Type": "Hammer", "Amount": 1}]}}]},
            {"StartingDayOfWeek": 3, "PinataCheckPoints": [
              {"LevelsRequired": 3, "Rewards": {"RewardsList": [{"Type": "Coin", "Amount": 70}]}}]},
            {"StartingDayOfWeek": 5}
          ]
        }
        """;

    // Monday, and the days after it.
    static readonly DateTime Monday = new(2026, 12, 7, 10, 0, 0);

    readonly Player _player;
    /// <summary>
    /// Collects the reported missions across restarts, so a test can see that breaking one was not
    /// reported twice.
    /// </summary>
    readonly List<(WeeklyQuestMissionSubType Type, int Count)> _missions = [];
    string _schedule =
        """{"GameEvents": [{"Type": "Pinata", "StartDay": 1, "EndDay": 31, "IsLeftSideItem": true, "CanShowAsLocked": true}]}""";
    Game _game = null!;
    bool _isRaceOn;

    public PinataTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            Documents.Give(device, "GameEventsConfig", _schedule);
            Documents.Give(device, "PinataConfig", Rules);
            _game = Menus.Start(device, 5);
            // The lambda reads the field at each call, so a test can switch the race on and off
            // while the game runs.
            _game.LiveOps.PinataSystem.IsRaceOn = () => _isRaceOn;
            WeeklyQuestEvents.MissionUpdated += (_, type, count) => _missions.Add((type, count));
            return _game;
        });
        _player.GoTo(Monday);
    }

    PinataSystem Pinata => _game.LiveOps.PinataSystem;

    PinataRecord Run => Pinata.UserData;

    GameEventButton? Button => _player.World.Root.Find<GameEventButton>();

    int Balance => _game.Economy.Coin.Balance;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void It_invites_once_and_won_levels_fill_one_after_the_other()
    {
        _player.WaitUntil(() => _player.World.Root.Find<PinataView>() is not null);
        _player.Find<PinataView>().Close();
        _player.ReturnToMenu();
        _player.Wait(2);
        // The invitation was closed once, and a restart must not bring it back.
        Assert.Null(_player.World.Root.Find<PinataView>());

        // Traced at three sweets a win: 6 fills the first pinata and leaves 1, 9 makes that 4, and
        // 12 would make it 7 but the last one stops at its 5. Progress keeps the full 12.
        foreach (var expected in new[] { (3, 3, 0), (1, 6, 1), (4, 9, 1), (5, 12, 2) })
        {
            Pinata.LevelComplete();
            Assert.Equal(expected, (Run.CheckPointLevelCount, Run.Progress, Run.CheckPointIndex));
        }
        Assert.Equal((PinataMacroState.Active, 2), (Pinata.State, Pinata.Standing.Waiting));
        // Who goes on without breaking them is given them.
        Pinata.LevelComplete();
        // Both are full, so a further win adds no sweets but ends the run and leaves its rewards
        // pending.
        Assert.Equal((PinataMacroState.RewardPending, 12), (Pinata.State, Run.Progress));
    }

    [Fact]
    public void Who_plays_on_before_he_could_see_his_invitation_gets_it_at_his_next_visit()
    {
        Close();
        _game.App.DebuggerOptions.Run("PinataResetEvent");
        _game.App.Level.SetValue(8);
        UIView.Open(() => new BellView("News", () => { }));
        // The menu's routine is run by hand while another view is open. The invitation must hold
        // back then and remember that it was not shown.
        _player.World.Root.Run(Pinata.MainMenuStart(isLevelComplete: false));
        _player.Wait(1);
        Assert.True(Run.IsPinataFirstTimeOpening);
        _player.ReturnToMenu();
        _player.WaitUntil(() => _player.World.Root.Find<PinataView>() is not null, atMost: 3);
    }

    [Fact]
    public void Its_button_says_that_one_is_full_when_the_sweets_have_arrived()
    {
        Close();
        Win(1);
        _game.App.MainMenu.Refill();
        Win(1);
        _game.App.MainMenu.Refill();
        _player.Frame();
        // Before the sweets land, the button still shows the state before the second win and 3
        // sweets on their way.
        Assert.Equal((MainMenuButtonState.Running, 0, 3), (Button!.State, Button.News, Button.Gained));
        _player.WaitUntil(() => Button.Gained == 0);
        // Six sweets are one full pinata of 5 and 1 in the next, which is what the button shows
        // once nothing is left to gain.
        Assert.Equal((MainMenuButtonState.Reward, 1, 1), (Button.State, Button.News, Button.Value));
    }

    [Fact]
    public void A_lost_level_costs_one_sweet_of_the_next_win_however_it_is_lost()
    {
        _player.WaitForMenu();
        Pinata.LevelFailStart();
        // The loss is booked as soon as he fails, before he has decided whether to go on; until
        // then the stake still names the full x3.
        Assert.Equal((2, "x3"), (Run.MultiplierValue, Pinata.Stake));
        Pinata.LevelRevive();
        Assert.Equal(3, Run.MultiplierValue);
        // The game is closed when he is asked to go on.
        Pinata.LevelFailStart();
        _player.ReturnToMenu();
        Pinata.LevelFail();
        // The loss was already booked before the restart, so this call must not take a second
        // sweet.
        Assert.Equal(2, Run.MultiplierValue);
        Pinata.LevelComplete();
        // The reduced multiplier counts for one win, which adds 2, and then returns to 3.
        Assert.Equal((2, 3), (Run.Progress, Run.MultiplierValue));
        // He gives one up.
        Pinata.LevelFail();
        Pinata.LevelFail();
        Pinata.LevelFail();
        // Three losses go 3, 2, 1 and stop there, as a win is worth at least one sweet. With
        // nothing left to lose the stake is empty.
        Assert.Equal((1, ""), (Run.MultiplierValue, Pinata.Stake));
    }

    [Fact]
    public void Whenever_the_game_is_killed_after_the_hit_it_is_paid_once()
    {
        var chance = new Random(7);
        for (int times = 1; times <= 10; times++)
        {
            _game.App.DebuggerOptions.Run("PinataResetEvent");
            int before = Balance;
            _player.ReturnToMenu();
            Win(2);
            Pinata.MainMenuIconPressed();
            _player.Tap("Break it!");
            _player.Wait(0.6f);
            _player.Tap(Vector2.Zero);
            // What is owed is booked right after the hit, before its animation ends, so a kill
            // during the animation can neither lose nor double it.
            Assert.Empty(Run.Owed);
            // Lets up to 259 frames pass, with a tap whenever the rest is a multiple of 50, so the
            // kill falls at varied points of the reward scene.
            for (int frames = chance.Next(260); frames > 0; frames--)
                if (frames % 50 == 0)
                    _player.Tap(Vector2.Zero);
                else
                    _player.Frame();
            _player.ReturnToMenu();
            // Rewards that are shown again after the restart are tapped away, and the second
            // restart proves that they do not return.
            _player.TapUntil(() => _player.World.Root.Find<RewardStage>() is null);
            _player.ReturnToMenu();
            // Two wins fill only the first pinata, which is worth 20 coins.
            Assert.Equal((before + 20, times), (Balance, _game.Level.UserStats.PinataBrokenLifetime.Value));
            Assert.Equal(times, _missions.Count(static mission => mission == (WeeklyQuestMissionSubType.BreakPinatas, 1)));
        }
    }

    [Fact]
    public void What_is_not_broken_by_the_evening_bursts_at_the_next_visit()
    {
        _player.WaitForMenu();
        int before = Balance;
        // Twelve sweets fill both of Monday's pinatas, which need 5 + 5.
        Win(4);
        _player.GoTo(Monday.Date + new TimeSpan(22, 59, 58));
        Assert.Equal(PinataMacroState.Active, Pinata.State);
        // The day's event ends at 23:00, and these three seconds carry the clock across it.
        _player.Wait(3);
        Assert.Equal(PinataMacroState.RewardPending, Pinata.State);
        _player.GoTo(Monday.AddDays(1));
        _player.Tap("Collect");
        // Both burst together and bring 20 + 40 coins.
        Assert.Equal((before + 60, PinataMacroState.Inactive), (Balance, Pinata.State));
        _player.TapUntil(() => _player.World.Root.Find<PinataRewardAnimation>() is null);
        Assert.Null(Button);
        // The next one brings what is written for its day, and nothing is left of the last one.
        _player.GoTo(Monday.AddDays(2));
        Win(1);
        // Wednesday's single pinata needs 3, so one win fills it. Only its 70 coins are owed,
        // which shows that Monday's run has been cleared away.
        Assert.Equal((70, 1), (Assert.Single(Pinata.OwedRewards).Amount, Run.CheckPointIndex));
    }

    [Fact]
    public void A_race_that_ends_takes_nothing_and_the_next_day_comes_early()
    {
        _player.GoTo(Monday.AddDays(1));
        _isRaceOn = true;
        Pinata.ChangeToRaceEventEnded();
        _player.ReturnToMenu();
        Assert.Equal((PinataMacroState.RaceEventEnded, null), (Pinata.State, Button));
        _isRaceOn = false;
        _player.ReturnToMenu();
        // It is still Tuesday, but the run has Wednesday's rules: all its pinatas together need 3,
        // where Monday's would need 10.
        Assert.Equal((PinataMacroState.Active, 3), (Pinata.State, Run.GetCombinedLevelCount(9)));
        int before = Balance;
        Win(1);
        Pinata.ChangeToRaceEventEnded();
        // A race that starts now does not take away the sweets that have yet to fly to the button.
        Assert.Equal(3, Button!.Gained);
        _player.ReturnToMenu();
        _player.Tap("Collect");
        Assert.Equal((before + 70, PinataMacroState.RaceEventEnded), (Balance, Pinata.State));
    }

    [Fact]
    public void A_day_without_anything_to_break_shows_nothing()
    {
        _player.GoTo(Monday.AddDays(4));
        _player.Wait(2);
        Assert.Equal((null, PinataMacroState.Inactive), (Button, Pinata.State));
        Win(1);
        // With no pinata for the day, a win must not gather sweets for a later one.
        Assert.Equal(0, Run.Progress);
        // Nor does an evening that ends over the open menu, when he has won nothing.
        _player.GoTo(Monday.AddDays(7));
        Close();
        Assert.NotNull(Button);
        // From ten in the morning this leads to half past eleven at night, past the end at 23:00,
        // while the menu stays open.
        _player.Time.Advance(TimeSpan.FromHours(13.5));
        _player.Wait(2);
        Assert.Null(Button);
    }

    /// <summary>
    /// Closes however many are open and does nothing when there are none. ToList copies them first,
    /// so closing does not disturb the search.
    /// </summary>
    void Close() => _player.World.Root.FindAll<PinataView>().ToList().ForEach(static view => view.Close());

    void Win(int times)
    {
        for (int i = 0; i < times; i++)
            Pinata.LevelComplete();
        // One frame lets the game take in the wins before the test looks at the result.
        _player.Frame();
    }
}
