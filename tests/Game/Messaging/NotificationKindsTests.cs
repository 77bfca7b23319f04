/*
 * Sends a player away for a number of minutes and listens to what the device is asked to announce.
 * Away pauses the device and moves the clock on minute by minute, while the Notify callback writes
 * each title down with the current minute. The callback also answers whether the player comes back
 * because of it. Tests spend lives or join an event first, then compare what was heard.
 */
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;

namespace TessaSort.Tests.Messaging;

/// <summary>What the whole game tells a player of level 42 who is away, and when.</summary>
public sealed class NotificationKindsTests : IDisposable
{
    readonly Player _player;
    readonly List<(string Title, int Minutes)> _heard = [];
    Game _game = null!;
    /// <summary>
    /// The answer to every notification. When true, the player has followed it into the game.
    /// </summary>
    bool _comesBack;

    public NotificationKindsTests()
    {
        _player = new(device =>
        {
            Documents.Silence(device);
            device.Notify = (title, _, _) =>
            {
                _heard.Add((title, Minutes));
                return Task.FromResult(_comesBack);
            };
            return _game = Menus.Start(device, 42);
        });
        _game.Remote.NotificationPermission.GameSettingsNotificationStatus.SetValue(true);
        _player.WaitForMenu(0);
    }

    /// <summary>
    /// Counts from 1 within one absence and starts again with the next, so it is not the time since
    /// the test began.
    /// </summary>
    int Minutes { get; set; }

    LifeSystem Lives => _game.Economy.LifeSystem;

    public void Dispose()
    {
        _player.Dispose();
        Assert.Empty(_player.Errors);
    }

    [Fact]
    public void Lives_are_announced_in_the_minute_in_which_they_are_full()
    {
        Lives.SpendLife();
        Lives.SpendLife();
        // Two lives need an hour, thirty minutes each. Nothing is said after 59 minutes, and the
        // first minute of the next absence is the sixtieth.
        Away(59);
        Assert.Empty(_heard);
        Away(2);
        Assert.Equal(
            [("Lives are Full!", 1)],
            _heard.Select(static said => (said.Title.Replace("FULL LIVES", "Lives are Full!"), said.Minutes))
        );
    }

    [Fact]
    public void Free_lives_come_once_a_day_and_fill_up_what_is_missing()
    {
        // One life of five is left. Following the notification fills up all four missing ones.
        for (int i = 0; i < 4; i++)
            Lives.SpendLife();
        _comesBack = true;
        Away(31);
        Assert.Single(_heard);
        _player.Wait(2);
        Assert.Equal(5, Lives.GetLivesCount());
        for (int i = 0; i < 4; i++)
            Lives.SpendLife();
        Away(40);
        Assert.Single(_heard);
        // One life was left and one grew back in forty minutes. A second gift on the same day
        // would have made it five.
        Assert.Equal(2, Lives.GetLivesCount());
    }

    /// <summary>With less than eight hours left, looking away and back again says nothing more.</summary>
    [Fact]
    public void The_end_of_the_donuts_is_announced_once()
    {
        var craze = _game.Events.DonutCraze;
        _game.App.Level.SetValue(craze.UnlockLevel);
        craze.MainMenuIconPressed();
        craze.InviteAccepted();
        // It is Monday, and lasts until Wednesday night.
        Away(craze.GetRemainingTime() / 60 - 7 * 60);
        Away(10);
        Away(10);
        Assert.Single(_heard, static said => said.Title.Contains("about to END"));
        Away(7 * 60);
        Assert.Single(_heard, static said => said.Title.Contains("It's a Wrap"));
    }

    [Fact]
    public void Everything_can_be_said_in_every_language()
    {
        var album = _game.Collections.CollectionsSystem.CollectionConfig;
        album.RemoteJsonVariable.SetValue(File.ReadAllText(Assets.PathOf("remote/CollectionConfig.json")));
        album.Init();
        foreach (var language in _game.App.LocalizationSystem.LanguageList)
        {
            // The language is switched for the whole game, so the lines have to be asked for after
            // it.
            LocalizeString.Load(language.Language);
            foreach (var (title, text) in _game.Remote.LocalNotification.Kinds.SelectMany(static kind => kind.Lines()))
            {
                // A title needs at least one letter or digit. The text must not be empty, and a
                // brace in it would be a place that was never filled in.
                Assert.Matches(@"\w", $"{title}");
                // Desktops read marks in it.
                Assert.DoesNotMatch("^$|[{}&<]", $"{text}");
            }
        }
        Assert.Equal(22, _game.Remote.LocalNotification.Kinds.Count());
    }

    void Away(int minutes)
    {
        _player.Device.SetPaused(true);
        // One big step would have everything announced in the same minute, and the moments could
        // not be told apart.
        for (Minutes = 1; Minutes <= minutes; Minutes++)
        {
            _player.Time.Advance(TimeSpan.FromMinutes(1));
            _player.Device.Rest();
        }
        _player.Device.SetPaused(false);
        _player.Wait(0.5f);
    }
}
