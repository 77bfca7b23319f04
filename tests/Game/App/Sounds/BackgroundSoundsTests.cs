using TessaSort.App;
using TessaSort.Engine;

namespace TessaSort.Tests.App;

public sealed class BackgroundSoundsTests
{
    static readonly Dictionary<string, Action<Device>> Disturbances = new()
    {
        ["mute"] = _ => SoundSettings.ToggleMusic(),
        ["minimise"] = device => device.SetPaused(!device.IsPaused),
        ["look away"] = device => device.SetFocus(!device.HasFocus),
    };

    public BackgroundSoundsTests()
    {
        Music.Garden.Render();
        Music.Pond.Render();
    }

    [Theory]
    [InlineData("mute", true, 240)]
    // The frame in which it falls silent still counts.
    [InlineData("minimise", true, 121)]
    [InlineData("look away", false, 240)]
    public void Music_begins_at_once_and_keeps_its_place(string disturbance, bool silences, int frameOfTheTrack)
    {
        using var undisturbed = new HeardGame();
        undisturbed.Music.PlayMainMenuSound();
        undisturbed.Hear(frameOfTheTrack);
        float[] expected = undisturbed.Hear(30);

        using var game = new HeardGame();
        game.Music.PlayMainMenuSound();
        Assert.True(game.Hear(60).Max() > 0.01f);
        Disturbances[disturbance](game.Player.Device);
        game.Hear(60);
        Assert.Equal(silences, game.Hear(60).Max() < 0.0001f);
        Disturbances[disturbance](game.Player.Device);
        game.Hear(60);
        Assert.All(game.Hear(30).Zip(expected), pair => Assert.Equal(pair.Second, pair.First, 0.002f));
    }

    [Fact]
    public void One_track_goes_over_into_the_other_whatever_the_player_does_meanwhile()
    {
        using var level = new HeardGame();
        level.Music.PlayLevelSound();
        level.Hear(100);
        float[] expected = level.Hear(30);

        using var game = new HeardGame();
        game.Music.PlayMainMenuSound();
        game.Hear(60);
        game.Music.PlayLevelSound();
        game.Hear(10);
        SoundSettings.ToggleMusic();
        game.Hear(10);
        SoundSettings.ToggleMusic();
        game.Hear(117);
        float[] heard = game.Hear(30);
        Assert.Equal(expected.Max(), heard.Max(), 0.01f);
    }
}
