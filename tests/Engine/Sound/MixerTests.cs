/*
 * Tests the mixer in two ways: by the position that sources reach in game time, and by the samples
 * that Mix writes. Wait moves the game's clock and Hear draws sound, and neither does the other's
 * work, so tests that check both call both. Waves measures pitch and Jump finds clicks in what was
 * heard. A steady one-second tone, rendered before each test, makes the expected numbers easy to
 * work out.
 */
using TessaSort.Engine.Play;
using TessaSort.Engine.Sound;

namespace TessaSort.Engine.Tests.Sound;

public sealed class MixerTests : IDisposable
{
    /// <summary>
    /// Holds at full strength between a short rise and fall, so peaks from different moments of a
    /// note can be compared.
    /// </summary>
    static readonly IReadOnlyList<SoundLayer> Organ =
    [
        new()
        {
            Attack = 0.05f,
            Sustain = 1,
            Release = 0.05f,
        },
    ];
    static readonly SoundClip Second = new(new Phrase(Organ, "A4 "));

    readonly Player _player = new(_ => null);

    /// <summary>
    /// Rendered beforehand, so that no test begins with a clip that isn't ready.
    /// </summary>
    public MixerTests() => Second.Render();

    Mixer Mixer => _player.Device.Mixer;

    [Fact]
    public void A_sound_ends_in_game_time_without_a_loudspeaker()
    {
        var slow = Mixer.Play(Second);
        var fast = Mixer.Play(Second, pitch: 2);
        var muted = Mixer.Play(Second, volume: 0);
        var paused = Mixer.Play(Second);
        var endless = new SoundSource(Mixer) { Clip = Second, Loops = true };
        endless.Play();
        // After 0.6 seconds the clip at double pitch is over, as it lasts 1 / 2 = 0.5. The one at
        // normal pitch and the muted one stand at 0.6.
        _player.Wait(0.6f);
        paused.Pause();

        Assert.True(slow.IsPlaying && muted.IsPlaying);
        Assert.False(fast.IsPlaying || paused.IsPlaying);
        Assert.Equal(0.6f, muted.Position, 0.02f);
        _player.Wait(0.6f);
        Assert.False(slow.IsPlaying || muted.IsPlaying);
        // The loop has played 1.2 seconds, which is 0.2 into its second round. The paused source
        // has kept its 0.6.
        Assert.Equal(0.2f, endless.Position, 0.02f);
        Assert.Equal(0.6f, paused.Position, 0.02f);
        paused.Play();
        _player.Wait(0.3f);
        Assert.Equal(0.9f, paused.Position, 0.02f);
        paused.Stop();
        // Unlike Pause, Stop goes back to the beginning.
        Assert.Equal(0, paused.Position);
        _player.Wait(600);
        Assert.True(endless.IsPlaying);
    }

    [Fact]
    public void What_is_heard_follows_volume_pitch_pause_and_stop()
    {
        Mixer.HasListener = true;
        var source = new SoundSource(Mixer) { Clip = Second, Loops = true };
        source.Play();
        // Thrown away, as it holds the rise of the note. The same is done after the change of
        // volume, so that full and half are measured at a steady level.
        Hear(0.1f);
        float[] full = Hear(0.1f);
        source.Volume = 0.5f;
        Hear(0.1f);
        float[] half = Hear(0.1f);
        source.Pitch = 2;
        float[] high = Hear(0.1f);
        _player.Wait(0.4f);
        source.Pause();
        float[] fading = Hear(0.1f);
        float[] paused = Hear(0.1f);
        source.Play();
        Hear(0.05f);
        float[] resumed = Hear(0.05f);
        source.Stop();
        Hear(0.1f);

        Assert.Equal(0.5f, half.Max() / full.Max(), 0.02f);
        // A4 is 440 waves a second, so 44 in a tenth of a second, and 88 at double pitch.
        Assert.Equal(44, Waves(full), 1f);
        Assert.Equal(88, Waves(high), 1f);
        // A sound cut off at once would jump to zero. Staying near the steps of the plain tone
        // shows that the pause fades out.
        Assert.True(Jump(fading) <= 1.1f * Jump(high));
        Assert.Equal(0, paused.Max());
        Assert.Equal(half.Max(), resumed.Max(), 0.02f);
        Assert.Equal(0, Hear(0.1f).Max());
    }

    [Fact]
    public void All_that_plays_holds_still_during_a_pause()
    {
        Mixer.HasListener = true;
        var sound = Mixer.Play(Second);
        _player.Wait(0.3f);
        Hear(0.3f);
        _player.Device.SetPaused(true);
        // Catches the short fade after the pause begins. All that is heard after it must be
        // exactly silent.
        float[] fading = Hear(0.01f);
        _player.Wait(5);
        Assert.Equal(0, Hear(5).Max());
        // Neither the five seconds of waiting nor those of listening may move the position.
        Assert.Equal(0.3f, sound.Position, 0.02f);
        _player.Device.SetPaused(false);
        float[] resumed = Hear(0.1f);
        _player.Wait(0.3f);

        Assert.True(sound.IsPlaying);
        Assert.True(resumed.Max() > 0.1f);
        Assert.True(Jump(fading) < 0.03f && Jump(resumed) < 0.03f);
    }

    [Fact]
    public void A_loop_rings_on_over_its_seam()
    {
        Mixer.HasListener = true;
        // A whole number of waves in a second: held notes that cross over make one unbroken tone.
        var source = new SoundSource(Mixer) { Clip = Second, Loops = true };
        source.Play();
        Hear(0.5f);
        float[] within = Hear(0.4f);
        // Runs from 0.9 to 1.1 seconds, across the join at 1.0. A click there would show as a
        // larger step than within the tone, and a gap as a lower peak.
        float[] seam = Hear(0.2f);

        Assert.True(Jump(seam) <= 1.05f * Jump(within));
        Assert.True(seam[..9600].Max() > 0.9f * within.Max());
        Assert.Equal(within.Max(), Hear(0.5f).Max(), 0.01f);
    }

    [Fact]
    public void A_crowd_is_turned_down_and_its_first_gives_way_but_not_the_music()
    {
        Mixer.HasListener = true;
        var low = new SoundClip(new Phrase(Organ, "A2 - - -"));
        low.Render();
        var music = new SoundSource(Mixer) { Clip = Second, Loops = true };
        music.Play();
        // Whole waves apart, so that all of them add up.
        for (int i = 0; i < 40; i++)
        {
            // A2 is 110 waves a second, so a tenth of a second holds 11 whole waves and each new
            // sound is in step with those before it.
            Mixer.Play(low);
            Hear(0.1f);
        }
        float[] crowd = Hear(0.1f);

        // Forty sounds in step would add up far beyond 1. The peak must stay below that, yet
        // remain loud, and sounds that give way must not click.
        Assert.InRange(crowd.Max(), 0.7f, 0.99f);
        Assert.True(Jump(crowd) < 0.03f);
        // Gives the crowd time to die away, so that what is still heard is the music, the oldest
        // source of all.
        Hear(4);
        Assert.True(Hear(0.5f).Max() > 0.1f);
    }

    [Fact]
    public void Mixing_allocates_nothing()
    {
        Mixer.HasListener = true;
        // Pitches from 1 to 1.39 make the mixer step through the clip at uneven speeds. The buffer
        // is made outside the measured call.
        for (int i = 0; i < 40; i++)
            Mixer.Play(Second, pitch: 1 + i * 0.01f);
        float[] buffer = new float[1024];

        Assert.Equal(0, Garbage.Of(() => Mixer.Mix(buffer)));
    }

    public void Dispose() => _player.Dispose();

    /// <summary>
    /// Draws the next stretch of sound, so each call goes on where the last ended. Two channels
    /// alternate, and the cast before doubling keeps the length even.
    /// </summary>
    float[] Hear(float seconds)
    {
        float[] sound = new float[2 * (int)(seconds * Mixer.Rate)];
        Mixer.Mix(sound);
        return sound;
    }

    /// <summary>
    /// Counts rises through zero in the first channel, hence the steps of two. A wave cut by the
    /// edge of the buffer may be missed, so callers allow a difference of 1.
    /// </summary>
    static int Waves(float[] sound)
    {
        int waves = 0;
        for (int i = 2; i < sound.Length; i += 2)
            if (sound[i - 2] < 0 && sound[i] >= 0)
                waves++;
        return waves;
    }

    /// <summary>
    /// Finds the largest step between neighbouring samples of the first channel. A click is a
    /// sudden step, so it shows here even when the peak looks normal.
    /// </summary>
    static float Jump(float[] sound)
    {
        float highest = 0;
        for (int i = 2; i < sound.Length; i += 2)
            highest = MathF.Max(highest, MathF.Abs(sound[i] - sound[i - 2]));
        return highest;
    }
}
