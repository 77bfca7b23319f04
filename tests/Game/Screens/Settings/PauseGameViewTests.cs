/*
 * Checks the settings view by tapping its switches and comparing them with the state of the game
 * behind them. The constructor brings the game to the menu and waits for the remote configuration;
 * each test then opens the settings and finds its switches by the text of their line. Failures of
 * outside services are set through the Failures property, which changes what notifications and
 * payments answer. Dispose asserts that no errors were recorded.
 */
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Screens;
using TessaSort.Services;
using TessaSort.Store;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Tests.Screens;

public sealed class PauseGameViewTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public PauseGameViewTests()
    {
        _player = new(device => _game = Menus.Start(device, 5));
        _player.WaitForMenu(0);
        // The configuration arrives after the start, and the test of the game boost needs the
        // switch that it allows.
        _player.WaitUntil(() => _game.Remote.TessaQualitySetiingsConfig.ShowGameBoostButton);
        _player.Wait(2);
    }

    Failures Failures => _game.Remote.Outside.Settings.Failures;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Symbols_and_numbers_are_never_both_on_however_they_are_switched()
    {
        var (symbols, numbers) = (_game.Board.ColorBlindEnabled, _game.Board.CellNumbersEnabled);
        Open();
        // A fixed seed, so a failing sequence of taps comes again in the next run.
        var random = new Random(1);
        for (int i = 0; i < 30; i++)
        {
            string line = random.Next(2) == 0 ? "Symbols on tiles" : "Count tiles";
            // Both switches are looked up anew each time, since tapping one may also turn the
            // other off.
            bool wasOn = SwitchOf(line)!.IsOn;
            _player.Tap(SwitchOf(line)!);
            Assert.Equal(!wasOn, SwitchOf(line)!.IsOn);
            Assert.Equal((SwitchOf("Symbols on tiles")!.IsOn, SwitchOf("Count tiles")!.IsOn), (symbols.Value, numbers.Value));
            Assert.False(symbols && numbers);
        }
    }

    [Fact]
    public void Without_sound_the_island_is_silent_and_keeps_what_the_player_chose()
    {
        Open();
        _player.Tap(SwitchOf("Sound")!);
        // Tapped while the sound is off: the switch stays off and the tap must not change the
        // stored choice, which shows again as soon as the sound is back.
        _player.Tap(SwitchOf("Island sounds")!);
        Assert.False(SwitchOf("Island sounds")!.IsOn);
        _player.Tap(SwitchOf("Sound")!);
        Assert.True(SwitchOf("Island sounds")!.IsOn);
        Assert.True(_game.App.MetaSoundsEnabled);
    }

    [Fact]
    public void The_game_boost_acts_at_once()
    {
        Open();
        _player.Tap(SwitchOf("Smoother game")!);
        Assert.Equal(0.75f, _player.World.Screen.Detail);
        _player.Tap(SwitchOf("Smoother game")!);
        Assert.Equal(1, _player.World.Screen.Detail);
    }

    [Fact]
    public void Notifications_are_on_when_the_player_and_his_system_want_them()
    {
        Open();
        _player.Tap(SwitchOf("Notifications")!);
        Assert.True(SwitchOf("Notifications")!.IsOn);
        Failures.Notifications = Failure.Offline;
        // Permission is looked at again when the player returns to the game, so each change of the
        // failure needs this before the switch can follow.
        _player.LookAway();
        _player.Wait(0.3f);
        Assert.False(SwitchOf("Notifications")!.IsOn);
        // A tap cannot turn it on against the system, nor may it cancel the player's wish: the
        // switch comes back on by itself once the failure is gone.
        _player.Tap(SwitchOf("Notifications")!);
        _player.Wait(0.1f);
        Assert.False(SwitchOf("Notifications")!.IsOn);
        Failures.Notifications = Failure.None;
        _player.LookAway();
        _player.Wait(0.3f);
        Assert.True(SwitchOf("Notifications")!.IsOn);
    }

    [Fact]
    public void Only_who_has_something_that_vibrates_is_asked_about_it()
    {
        Open();
        Assert.Null(SwitchOf("Vibration"));
        _player.Find<PauseGameView>().Close();
        _player.Wait(1);
        // Having a listener is what makes the device count as one that vibrates. The settings are
        // closed before and opened again after, to be built with that in mind.
        _player.Device.Vibrated += _ => { };
        Open();
        Assert.NotNull(SwitchOf("Vibration"));
    }

    [Theory]
    [InlineData(Failure.None, RestorePurchaseNothing)]
    [InlineData(Failure.Slow, RestorePurchaseNothing)]
    [InlineData(Failure.Offline, PurchaseFailUnavailable)]
    public void Who_wants_his_purchases_back_and_has_none_hears_why_nothing_comes(Failure failure, LocalizationKeywords reason)
    {
        Failures.Payments = failure;
        Open();
        var restore = _player.World.Root.FindAll<Button>().Single(button => button.IsActive && button.Text == "Restore purchases");
        _player.Tap(restore);
        // The second tap falls into the running request and must not start another, hence the
        // single message below.
        _player.Tap(restore);
        _player.WaitUntil(() => restore.IsEnabled, atMost: 30);
        Assert.Empty(_player.World.Root.FindAll<RestorePurchaseSuccessView>());
        var floater = Assert.Single(_player.World.Root.FindAll<GenericFloaterView>());
        Assert.Contains(floater.FindAll<Label>(), label => label.Text == LocalizeString.Get(reason));
    }

    void Open()
    {
        _game.Screens.MainMenuState.OpenSettings!();
        _player.Wait(0.5f);
    }

    /// <summary>
    /// Gives null when no active line has this text, which is how a missing setting is recognised.
    /// </summary>
    Switch? SwitchOf(string line) =>
        _player.World.Root.FindAll<Line>().FirstOrDefault(found => found.IsActive && found.Text == line)?.Find<Switch>();
}
