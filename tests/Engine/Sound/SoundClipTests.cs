/*
 * Checks how phrases of note text become a clip: its length, its fading, its loudness and the
 * refusal of malformed notes. Tests that listen go through Hear, which renders the clip, plays it
 * on a mixer of its own and returns stereo samples, left and right in turn; Peak then measures a
 * stretch of them given in seconds. Length is read without rendering.
 */
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Play;
using TessaSort.Engine.Sound;

namespace TessaSort.Engine.Tests.Sound;

public sealed class SoundClipTests
{
    static readonly IReadOnlyList<SoundLayer> Struck = [new() { Attack = 0.005f, Decay = 0.4f }];
    static readonly IReadOnlyList<SoundLayer> Held =
    [
        new()
        {
            Attack = 0.05f,
            Sustain = 0.8f,
            Release = 0.3f,
        },
    ];

    [Fact]
    public void A_struck_note_is_there_at_once_and_fades_into_silence()
    {
        var clip = new SoundClip(new Phrase(Struck, "A4 . . A4"));
        float[] sound = Hear(clip, clip.Length);

        // Three steps of one second lie before the last A4, which adds 0.005 s of attack and 0.4 s
        // of decay.
        Assert.Equal(3.405f, clip.Length, 0.001f);
        Assert.Equal(0, sound[0]);
        Assert.Equal(0, sound[^1], 0.0001f);
        Assert.True(Peak(sound, 0, 0.01f) > 0.9f * Peak(sound, 0, 1));
        Assert.True(Peak(sound, 0.2f, 0.3f) < 0.1f * Peak(sound, 0, 1));
        // Exact silence, since the first note is over at 0.405 s and the next begins at 3 s.
        Assert.Equal(0, Peak(sound, 0.5f, 2.9f));
        Assert.True(Peak(sound, 3, 3.1f) > 0);
    }

    /// <summary>
    /// Rests at the end add nothing, "-" holds a note for one more step and "|" takes no time. The
    /// last case is 1 + 2 steps and 0.3 s of release, so 3.3 s.
    /// </summary>
    [Theory]
    [InlineData("A4 . .", 1.3f)]
    [InlineData("A4 - -", 3.3f)]
    [InlineData("A4 | F#4+Bb3~ -", 3.3f)]
    public void A_held_note_lasts_as_long_as_it_is_written(string notes, float length) =>
        Assert.Equal(length, new SoundClip(new Phrase(Held, notes)).Length, 0.001f);

    [Theory]
    [InlineData("H4")]
    [InlineData("A")]
    [InlineData("A4+")]
    [InlineData("Axy")]
    public void A_slip_of_the_pen_is_told(string notes) =>
        Assert.Throws<FormatException>(() => new SoundClip(new Phrase(Struck, $"C4 {notes}")));

    [Fact]
    public void All_clips_are_equally_loud_however_they_are_written()
    {
        var quiet = new SoundClip(new Phrase(Held, "A4") { Volume = 0.01f });
        var loud = new SoundClip(new Phrase(Held, "A4"), new Phrase(Held, "A4"), new Phrase(Held, "A4"));

        Assert.Equal(Peak(Hear(quiet, 1), 0, 1), Peak(Hear(loud, 1), 0, 1), 0.001f);
    }

    static float[] Hear(SoundClip clip, float seconds)
    {
        clip.Render();
        var mixer = new Mixer(new Clock(new SteppedTime())) { HasListener = true };
        mixer.Play(clip);
        float[] sound = new float[2 * (int)(seconds * Mixer.Rate)];
        mixer.Mix(sound);
        return sound;
    }

    /// <summary>
    /// Doubling after the cast keeps both ends of the slice on whole pairs of samples.
    /// </summary>
    static float Peak(float[] sound, float from, float to) =>
        sound[(2 * (int)(from * Mixer.Rate))..(2 * (int)(to * Mixer.Rate))].Max(MathF.Abs);
}
