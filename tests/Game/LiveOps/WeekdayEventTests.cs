using TessaSort.App;
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Play;
using TessaSort.LiveOps;
using TessaSort.Screens;

namespace TessaSort.Tests.LiveOps;

/// <summary>A bell that rings from Friday to Monday. Its second and its fourth ring win coins.</summary>
public sealed class WeekdayEventTests : IDisposable
{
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
            Documents.Give(
                device,
                "GameEventsConfig",
                """{"GameEvents": [{"Type": "StickerHunt", "StartDay": 1, "EndDay": 31, "IsLeftSideItem": true, "CanShowAsLocked": true}]}"""
            );
            bool isNew = _game is null;
            _game = new(device);
            _event = new(_game);
            _game.Remote.FirebaseRemoteData.Add(_event.RemoteConfig);
            _game.LiveOps.LiveOpsSystem.Add(_event);
            Documents.Give(device, "BellConfig", Rules);
            if (isNew)
                _game.App.Level.SetValue(5);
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
        WaitForMenu();
        Assert.Equal(MainMenuButtonState.New, Button?.State);
        Answer("Let’s go!");
        Assert.Equal((GameEventState.Active, MainMenuButtonState.Running), (_event.State, Button?.State));
        int before = Balance;
        foreach (var day in new[] { DayOfWeek.Friday, DayOfWeek.Saturday, DayOfWeek.Sunday, DayOfWeek.Monday })
        {
            Assert.Equal(day, _player.Time.Calendar.DayOfWeek);
            Assert.True(_event.IsActive);
            _event.LevelComplete();
            _player.Frame();
            _player.KillAndRestart();
            WaitForMenu();
            _player.Time.Advance(TimeSpan.FromDays(1));
        }
        _player.Restart();
        WaitForMenu();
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
        WaitForMenu();
        Assert.Equal((MainMenuButtonState.Locked, "Level 5"), (Button!.State, Button.Words));
        _player.Tap(Button);
        _player.Wait(0.1f);
        Assert.Contains(Button.FindAll<Widget>(), part => part.Picture is Art { Name: "lock" } && part.Angles.Z != 0);
        _game.App.Level.SetValue(5);
        _game.App.MainMenu.View!.ShowMainMenu();
        Answer("Let’s go!");
        _event.LevelComplete();
        _game.App.MainMenu.View!.ShowMainMenu();
        _player.WaitUntil(() => _player.World.Root.Find<LiveOpsMainMenuFloaterJumpAnim>() is not null);
        Assert.Equal((1, 1, 2), (Button.Gained, Button.Value, Button.Most));
        _player.WaitUntil(() => Button.Gained == 0, atMost: 2);
    }

    [Fact]
    public void The_more_is_left_the_better_the_booster_that_comes_of_it() =>
        Assert.Equal(
            [RewardTypes.Shuffle, RewardTypes.Shuffle, RewardTypes.Hammer, RewardTypes.Hammer, RewardTypes.Replace],
            new[] { 0, 30, 31, 50, 51 }.Select(count => GameEventFinalRewardConversionView.RewardFor(count).RewardType)
        );

    void Answer(string text)
    {
        _player.WaitUntil(() => _player.World.Root.FindAll<Button>().Any(button => button.IsActive && button.Text == text));
        _player.Wait(0.5f);
        _player.Tap(_player.World.Root.FindAll<Button>().Last(button => button.Text == text));
        _player.Wait(1);
    }

    void WaitForMenu()
    {
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is not null && _game.App.MainMenu.IsFilled);
        _player.Wait(1);
    }
}
