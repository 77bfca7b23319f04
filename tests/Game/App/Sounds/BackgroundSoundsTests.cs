/*
 * Checks that the music returns at the right place after a disturbance, by comparing samples with
 * those of a second game that was left alone. Each disturbance is a pair of actions, one to begin
 * it and one to end it. Both games hear a fixed number of frames, so a track that is off by a
 * frame shows up as different samples.
 */
using TessaSort.App;

namespace TessaSort.Tests.App;

public sealed class BackgroundSoundsTests
{
    static readonly Dictionary<string, (Action<HeardGame> Begin, Action<HeardGame> End)> Disturbances = new()
    {
        ["mute"] = (_ => SoundSettings.ToggleMusic(), _ => SoundSettings.ToggleMusic()),
        ["minimise"] = (game => game.Player.Device.SetPaused(true), game => game.Player.Device.SetPaused(false)),
        ["look away"] = (game => game.Player.Device.SetFocus(false), game => game.Player.Device.SetFocus(true)),
        ["play a level"] = (game => game.Music.PlayLevelSound(), game => game.Music.PlayMainMenuSound()),
    };

    public BackgroundSoundsTests()
    {
        Music.Garden.Render();
        Music.Pond.Render();
    }

    /// <summary>
    /// The last number is where the track must stand at the comparison. If it runs on unheard, that
    /// is 60 + 60 + 60 + 80 = 260 frames. If it is held, the 120 disturbed frames drop out but for
    /// one: 60 + 1 + 80 = 141.
    /// </summary>
    [Theory]
    [InlineData("mute", true, 260)]
    // The frame in which it falls silent still counts.
    [InlineData("minimise", true, 141)]
    [InlineData("look away", false, 260)]
    [InlineData("play a level", false, 141)]
    public void Music_begins_at_once_and_keeps_its_place(string disturbance, bool silences, int frameOfTheTrack)
    {
        using var undisturbed = new HeardGame();
        undisturbed.Music.PlayMainMenuSound();
        undisturbed.Hear(frameOfTheTrack);
        float[] expected = undisturbed.Hear(30);

        using var game = new HeardGame();
        game.Music.PlayMainMenuSound();
        Assert.True(game.Hear(60).Max() > 0.01f);
        Disturbances[disturbance].Begin(game);
        game.Hear(60);
        Assert.Equal(silences, game.Hear(60).Max() < 0.0001f);
        Disturbances[disturbance].End(game);
        game.Hear(80);
        Assert.All(game.Hear(30).Zip(expected), pair => Assert.Equal(pair.Second, pair.First, 0.003f));
    }

    [Fact]
    public void One_track_goes_over_into_the_other_whatever_the_player_does_meanwhile()
    {
        using var level = new HeardGame();
        level.Music.PlayLevelSound();
        level.Hear(102);
        float[] expected = level.Hear(30);

        using var game = new HeardGame();
        game.Music.PlayMainMenuSound();
        game.Hear(60);
        game.Music.PlayLevelSound();
        game.Hear(10);
        SoundSettings.ToggleMusic();
        game.Hear(10);
        SoundSettings.ToggleMusic();
        // 10 + 10 + 117 = 137 frames after the change, the level track must stand where a fresh
        // one stands after 102. It therefore begins 35 frames after it was asked for, and muting
        // in between must not shift that.
        game.Hear(117);
        Assert.Equal(expected, game.Hear(30));
    }
}
