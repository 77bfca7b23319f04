/*
 * Checks when a new booster is announced and that it belongs to the player from the win on, not
 * from the moment he sees the announcement. Win plays a level to its end by a debug command and
 * steps on until the menu is back. The tests then wait for View, which is null while no
 * announcement is on the screen.
 */
using TessaSort.Engine.Interface;
using TessaSort.Level;
using TessaSort.Screens;

namespace TessaSort.Tests.Level;

public sealed class BoosterUnlockTests : IDisposable
{
    readonly Finger _finger = new(4, 0.1f, 0);

    Game Game => _finger.Game;

    public void Dispose() => _finger.Dispose();

    [Fact]
    public void Each_booster_comes_once_with_a_few_of_it_and_none_at_the_same_time()
    {
        int[] levels = [.. Game.Level.BoosterSystem.All.Select(booster => booster.LevelToUnlock)];
        // Equal only if the levels rise strictly: a pair such as 5, 5 or 7, 5 would fail.
        Assert.Equal([.. levels.Order().Distinct()], levels);
        Assert.InRange(levels[^1], 1, 30);
        foreach (var booster in Game.Level.BoosterSystem.All)
        {
            // One level short of the unlocking one, so that the next win reaches it.
            Game.App.Level.SetValue(booster.LevelToUnlock - 1);
            Assert.False(booster.IsUnlocked);
            Win();
            Assert.True(booster is { IsUnlocked: true, Count: > 1 });
            _finger.Player.WaitUntil(() => View is not null);
            _finger.Player.TapUntil(() => View is null);
            // From its next win on it is nothing new.
            Win();
            _finger.Player.Wait(4);
            Assert.Null(View);
        }
    }

    [Fact]
    public void It_is_the_players_also_when_he_closes_the_game_before_he_has_seen_it()
    {
        Win();
        _finger.Player.WaitUntil(() => View is not null);
        _finger.Player.KillAndRestart();
        _finger.Player.WaitUntil(() => _finger.IsInMenu);
        _finger.Player.Wait(4);
        Assert.Null(View);
        Assert.True(Game.Level.BoosterSystem.HammerBooster is { IsUnlocked: true, CanUnlock: false, Count: > 0 });
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Keys_take_him_on_as_a_tap_does(bool isEnter)
    {
        Win();
        _finger.Player.WaitUntil(() => View is not null);
        // The condition itself presses the key and looks again, because one press may come too
        // early or only take him a step further.
        _finger.Player.WaitUntil(
            () =>
            {
                if (isEnter)
                    _finger.Player.Device.Keyboard.Press(EditKey.Enter);
                _finger.Player.Device.SetBack(!isEnter);
                _finger.Player.Wait(0.5f);
                _finger.Player.Device.SetBack(false);
                return View is null;
            },
            atMost: 15
        );
    }

    [Fact]
    public void Who_goes_on_at_once_hears_of_it_when_he_is_back()
    {
        Win();
        // Taps the play button as soon as the menu is there, so that he leaves before the
        // announcement can hold him.
        _finger.Player.WaitUntil(() =>
        {
            if (_finger.IsInMenu)
                _finger.Player.Tap(_finger.Player.Find<MainMenuPlayButton>());
            return !_finger.IsInMenu;
        });
        _finger.EnterLevel();
        Game.Level.GameState.GameplayQuit(0);
        _finger.Player.WaitUntil(() => View is not null);
    }

    /// <summary>
    /// Searches anew at each call, so it follows views that come and go, also over a restart.
    /// </summary>
    BoosterUnlockView? View => _finger.Player.World.Root.Find<BoosterUnlockView>();

    void Win()
    {
        _finger.EnterLevel();
        Game.App.DebuggerOptions.Run("LevelComplete");
        while (!_finger.IsInMenu)
            _finger.Step();
    }
}
