/*
 * Runs DeviceId.SetupUserId against a whole game and checks which user id it settles on. The
 * Player's callback makes a new Game at each start, so _game has to be read again after a restart.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Routines;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class DeviceIdTests : IDisposable
{
    readonly Player _player;
    Game _game = null!;

    public DeviceIdTests() => _player = new(device => _game = new(device));

    [Fact]
    public void A_device_is_known_again_after_all_preferences_were_deleted()
    {
        // Nothing waits between this and the reading of the id, so the routine has to finish
        // within Run when no service fails.
        SetUp();
        string name = _game.App.UserId;
        Assert.NotEmpty(name);
        Assert.Equal(name, _game.Remote.AdjustId);

        _player.Device.Preferences.DeleteAll();
        _player.Restart();
        // The new game starts without an id, which proves that the name found below was brought
        // back and not merely left over.
        Assert.Empty(_game.App.UserId.Value);
        SetUp();
        Assert.Equal(name, _game.App.UserId);
    }

    [Fact]
    public void A_late_name_is_waited_for_and_leaves_anothers_progress_in_use()
    {
        var failures = _game.Remote.Outside.Settings.Failures;
        // A cloud that answers would send him back to this device's own progress.
        (failures.Attribution, failures.Cloud) = (Failure.Offline, Failure.Offline);
        _game.App.UserId.SetValue("another");
        var steps = SetUp();
        _player.Wait(1);
        Assert.False(steps.IsOver);

        // The routine has to notice the recovery by itself, within 0.2 seconds.
        failures.Attribution = Failure.None;
        _player.Wait(0.2f);
        Assert.True(steps.IsOver);
        Assert.Equal("another", _game.App.UserId);
        Assert.Equal(DeviceId.Value, _game.Remote.AdjustId);
    }

    public void Dispose() => _player.Dispose();

    Routine SetUp() => _player.World.Root.Run(DeviceId.SetupUserId(_game.App.UserId, _game.Remote.AdjustId));
}
