using TessaSort.Engine.Interface;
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
        Answer("Ring it!");
        Assert.Equal(GameEventState.Active, _event.State);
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
        Assert.True(_event.IsOwing);
        Answer("It is over");
        _player.Wait(5);
        Assert.Equal((GameEventState.Inactive, before + 60), (_event.State, Balance));
    }

    void Answer(string text)
    {
        _player.WaitUntil(() => _player.World.Root.FindAll<Button>().Any(button => button.IsActive && button.Text == text));
        _player.Tap(_player.World.Root.FindAll<Button>().Last(button => button.Text == text));
        _player.Wait(1);
    }

    void WaitForMenu()
    {
        _player.WaitUntil(() => _player.World.Root.Find<MainMenuView>() is not null && _game.App.MainMenu.IsFilled);
        _player.Wait(1);
    }
}
