using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Play;
using TessaSort.Services;

namespace TessaSort.Tests.App;

public sealed class NotificationTests : IDisposable
{
    readonly Player _player;
    readonly Failures _failures = new();
    NotificationPermission _permission = null!;
    int _refilled;

    public NotificationTests() =>
        _player = new(device =>
        {
            Statics.Begin(device);
            _permission = new(new EmbeddedNotifications(device, _failures)) { RefillLives = () => _refilled++ };
            return null;
        });

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whatever_the_player_answers_he_is_thanked_once(bool isAllowed)
    {
        _failures.Notifications = isAllowed ? Failure.None : Failure.Offline;
        for (int i = 0; i < 2; i++)
        {
            NotificationsViewFTUE.Create(_permission, canGiveReward: true);
            _player.Wait(0.5f);
            var yes = _player.World.Root.FindAll<Button>().Last(button => button.Text.Length > 0);
            _player.Tap(yes);
            _player.Tap(yes);
            _player.Wait(0.5f);
        }
        Assert.Equal((1, isAllowed, false), (_refilled, _permission.IsOn, _permission.LivesRefillFTUE.Value));
    }

    [Fact]
    public void The_footer_pays_when_notifications_are_on_and_never_again()
    {
        _failures.Notifications = Failure.Offline;
        var footer = Open();
        _player.Tap(footer.Find<Switch>()!);
        _player.Wait(1);
        Assert.Equal((0, false, true), (_refilled, footer.Find<Switch>()!.IsOn, footer.Visible));
        // The player changes his mind in his system's settings.
        _failures.Notifications = Failure.None;
        _player.Tap(footer.Find<Switch>()!);
        _player.Wait(1);
        Assert.Equal((1, false), (_refilled, footer.Visible));
        _permission.GameSettingsNotificationStatus.SetValue(false);
        footer = Open();
        _player.Tap(footer.Find<Switch>()!);
        _player.Wait(1);
        Assert.Equal((1, false), (_refilled, footer.Visible));
    }

    [Fact]
    public void Who_was_asked_too_often_is_shown_the_way()
    {
        _failures.Notifications = Failure.Offline;
        for (int i = 0; i < 3; i++)
        {
            Assert.Null(_player.World.Root.Find<NotificationsView>());
            _permission.Request();
            _player.Frame();
        }
        Assert.NotNull(_player.World.Root.Find<NotificationsView>());
    }

    NotificationFooterCheckBox Open()
    {
        var footer = new NotificationFooterCheckBox(_permission);
        _player.World.Root.Add(new Popup { Content = [footer] });
        _player.Wait(0.5f);
        return footer;
    }
}
