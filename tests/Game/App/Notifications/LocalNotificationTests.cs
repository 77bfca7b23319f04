/*
 * Adds notifications that are due after some seconds, takes the window out of sight, and checks
 * which titles the device is asked to show and whether Opened runs. The constructor joins device,
 * permission and LocalNotification, and puts in a Notify that notes the title and returns the task
 * in _answer. Away plays one absence from pause to return.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Services;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Tests.App;

public sealed class LocalNotificationTests : IDisposable
{
    readonly Player _player;
    readonly List<string> _heard = [];
    readonly Failures _failures = new();
    NotificationPermission _permission = null!;
    LocalNotification _notifications = null!;
    /// <summary>
    /// The player's answer to a message: pending until a test sets it, true if he pressed it. Null
    /// means that the device could not show it, and then the title is not noted.
    /// </summary>
    TaskCompletionSource<bool>? _answer = new();
    int _opened;

    public LocalNotificationTests()
    {
        _player = new(device =>
        {
            Statics.Begin(device);
            device.Notify = (title, _, _) =>
            {
                if (_answer is not null)
                    _heard.Add(title);
                return _answer?.Task;
            };
            var system = new EmbeddedNotifications(device, _failures);
            _permission = new(system);
            _notifications = new(device, system, _permission);
            return null;
        });
        _permission.Request();
        _player.Frame();
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_is_due_is_said_once_while_the_window_is_out_of_sight()
    {
        // Five kinds of time at once: an hour, one that throws, a minute, never, and one below
        // zero. The broken one must not keep the others from being said.
        Add(1, LocalNotificationsFullLives, () => 3600);
        Add(2, LocalNotificationsFreeGift, () => throw new InvalidOperationException("This feature is broken."));
        Add(3, LocalNotificationsOpenChest, () => 60);
        Add(4, LocalNotificationsNewQuestReady, () => MobileNotification.NEVER);
        Add(5, LocalNotificationsFreeRewardTitle, () => -5);
        // One second short of the hour, so only the chest is due.
        Away(3599);
        Assert.Equal(["OPEN CHEST!"], _heard);
        Away(3600);
        // The chest comes before the lives although it was added later: the order is that of the
        // times, 60 before 3600.
        Assert.Equal(["OPEN CHEST!", "OPEN CHEST!", "FULL LIVES"], _heard);
        _permission.GameSettingsNotificationStatus.SetValue(false);
        // Long enough for both, but the setting is off and the count stays at 3.
        Away(7200);
        Assert.Equal(3, _heard.Count);
        Assert.Single(_player.Errors);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    // Nobody could say it, and so the player hears it from the game.
    [InlineData(null, 1)]
    public void Whoever_comes_back_for_something_gets_it_once(bool? answer, int opened)
    {
        Add(1, LocalNotificationsFreeGift, () => 60);
        // The answer is set before the absence, so it is already there when the message is shown.
        if (answer is { } pressed)
            _answer!.SetResult(pressed);
        else
            _answer = null;
        Away(61);
        Assert.Equal((opened, answer is null), (_opened, _player.World.Root.Find<GenericFloaterView>() is not null));
        // Ten seconds are too short for a new message, so a rise in the count would mean that the
        // old answer was used again.
        Away(10);
        Away(10);
        Assert.Equal(opened, _opened);
    }

    [Fact]
    public void What_the_player_decides_in_his_systems_settings_holds()
    {
        _permission.OpenSettings();
        _failures.Notifications = Failure.Offline;
        // The system's choice is read again on coming back, so the change shows only after the
        // window has been away.
        _player.LookAway();
        Assert.False(_permission.GameSettingsNotificationStatus);
        _permission.OpenSettings();
        _failures.Notifications = Failure.None;
        _player.LookAway();
        Assert.True(_permission.IsOn);
    }

    /// <summary>
    /// Opened counts its calls and returns true, as the count is above zero by then.
    /// </summary>
    void Add(int id, LocalizationKeywords title, Func<int> getTime) =>
        _notifications.Add(
            new(id, $"{title}", getTime) { Lines = () => [(title, LocalNotificationsOpenChest)], Opened = () => ++_opened > 0 }
        );

    void Away(int seconds)
    {
        _player.Device.SetPaused(true);
        _player.Time.Advance(TimeSpan.FromSeconds(seconds));
        // The whole time has passed in one leap. The second Rest finds the same messages still due
        // and must not say them again.
        _player.Device.Rest();
        _player.Device.Rest();
        _player.Device.SetPaused(false);
        _player.Wait(0.5f);
    }
}
