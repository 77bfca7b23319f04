/*
 * Runs a player with music, button sounds and settings, but without the game itself, and returns
 * the mixed samples for tests to compare. Hear moves the game and the mixer on together, frame by
 * frame, so a count of frames is also a position in the sound.
 */
using TessaSort.App;
using TessaSort.Engine.Play;
using TessaSort.Engine.Sound;

namespace TessaSort.Tests.App;

/// <summary>A game without a screen that one listens to.</summary>
sealed class HeardGame : IDisposable
{
    const int SamplesPerFrame = 2 * Mixer.Rate / 60;

    public HeardGame() =>
        Player = new(device =>
        {
            Statics.Begin(device);
            device.Mixer.HasListener = true;
            Music = device.World.Root.Add(new BackgroundSounds(device.Mixer));
            device.World.Root.Add(new ButtonSounds());
            var app = new AppContent(device);
            // Needs the Music and the content made above, so it has to come after them.
            SoundSettings.Initialize(Music, app.MusicEnabled, app.SoundEnabled);
            HapticsSystem.Initialize(app.HapticsEnabled);
            return null;
        });

    public Player Player { get; }

    public BackgroundSounds Music { get; private set; } = null!;

    public float[] Hear(int frames)
    {
        float[] sound = new float[frames * SamplesPerFrame];
        for (int i = 0; i < frames; i++)
        {
            // The frame runs before its slice is mixed, so a sound that it starts or stops can
            // already change that slice.
            Player.Frame();
            Player.Device.Mixer.Mix(sound.AsSpan(i * SamplesPerFrame, SamplesPerFrame));
        }
        return sound;
    }

    public void Dispose()
    {
        Player.Dispose();
        // Any error recorded on the way fails the test that used this game, even if its own checks
        // passed.
        Assert.Empty(Player.Errors);
    }
}
