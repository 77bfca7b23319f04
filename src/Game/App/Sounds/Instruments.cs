/*
 * Holds recipes for timbres: an instrument is a list of layers that sound together for each note,
 * and the phrases and clips of Music and Sounds bring the notes. Pitch is a multiple of the played
 * note, so one recipe serves high and low notes alike. PadVoice and Breath build layers that
 * differ by one number. The lists are shared by whoever plays them, so Damped copies each layer
 * with a scaled Decay: at a share of 0.5 the first Marimba layer goes from 0.7 to 0.35, and
 * Marimba itself stays as it is.
 */
using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>
/// What the toy world is played on: wood, plucked metal, glass and felt. Every tone is mostly one round sine; what makes it wood or
/// glass dies away within a moment.
/// </summary>
public static class Instruments
{
    /// <summary>
    /// The higher a layer, the sooner it is gone: those at 1, 3.93 and 9.6 times the note decay in
    /// 0.7, 0.2 and 0.06, so a bright start leaves a plain tone behind. The noise is the tap of the
    /// mallet, over after 0.025.
    /// </summary>
    public static readonly IReadOnlyList<SoundLayer> Marimba =
    [
        new() { Decay = 0.7f },
        new()
        {
            Pitch = 3.93f,
            Volume = 0.3f,
            Decay = 0.2f,
        },
        new()
        {
            Pitch = 9.6f,
            Volume = 0.08f,
            Decay = 0.06f,
        },
        new()
        {
            Wave = Wave.Noise,
            Volume = 0.3f,
            Attack = 0.001f,
            Decay = 0.025f,
            Filter = new(FilterKind.Band, 4),
        },
    ];

    /// <summary>
    /// Rings longer than Marimba, 1.3 against 0.7. The second layer is kept just off a true octave:
    /// for a note of 440 Hz it lies at 881.32 and not at 880, so the two drift against each other
    /// and do not fuse.
    /// </summary>
    public static readonly IReadOnlyList<SoundLayer> Kalimba =
    [
        new() { Decay = 1.3f },
        new()
        {
            Pitch = 2.003f,
            Volume = 0.22f,
            Decay = 0.8f,
        },
        new()
        {
            Pitch = 5.4f,
            Volume = 0.16f,
            Decay = 0.25f,
        },
        new()
        {
            Pitch = 8.9f,
            Volume = 0.05f,
            Decay = 0.08f,
        },
        new()
        {
            Wave = Wave.Noise,
            Volume = 0.25f,
            Attack = 0.001f,
            Decay = 0.02f,
            Filter = new(FilterKind.Band, 6),
        },
    ];

    /// <summary>
    /// The first two layers are almost in unison, and their difference is heard as a slow shimmer:
    /// for a note of 440 Hz the second lies at 441.76, which beats a little under twice a second.
    /// Setting it to 1 would take the shimmer away.
    /// </summary>
    public static readonly IReadOnlyList<SoundLayer> Glass =
    [
        new() { Attack = 0.004f, Decay = 1.1f },
        new()
        {
            Pitch = 1.004f,
            Volume = 0.4f,
            Attack = 0.01f,
            Decay = 1.4f,
        },
        new()
        {
            Pitch = 2.76f,
            Volume = 0.13f,
            Decay = 0.4f,
        },
        new()
        {
            Pitch = 5.1f,
            Volume = 0.04f,
            Decay = 0.15f,
        },
    ];

    /// <summary>A knuckle on a wooden toy: the pitch falls so fast that one hears a knock, not a note.</summary>
    public static readonly IReadOnlyList<SoundLayer> Knock =
    [
        new()
        {
            // A positive Bend starts above the note and falls to it, here within 0.025, long
            // before the Decay of 0.11 is over.
            Decay = 0.11f,
            Bend = 9,
            BendTime = 0.025f,
        },
        new()
        {
            Pitch = 2.7f,
            Volume = 0.35f,
            Decay = 0.05f,
        },
        new()
        {
            Pitch = 6.1f,
            Volume = 0.16f,
            Attack = 0.001f,
            Decay = 0.025f,
        },
        new()
        {
            Wave = Wave.Noise,
            Volume = 0.5f,
            Attack = 0.001f,
            Decay = 0.015f,
            Filter = new(FilterKind.Low, 8),
        },
    ];

    /// <summary>A drop of water, or a soft cork.</summary>
    public static readonly IReadOnlyList<SoundLayer> Drop =
    [
        new()
        {
            // A negative Bend starts below the note and rises to it. Both layers need the same
            // Bend and BendTime, or the octave between them would be out of tune while they glide.
            Attack = 0.004f,
            Decay = 0.12f,
            Bend = -10,
            BendTime = 0.06f,
        },
        new()
        {
            Pitch = 2,
            Volume = 0.12f,
            Attack = 0.004f,
            Decay = 0.06f,
            Bend = -10,
            BendTime = 0.06f,
        },
    ];

    /// <summary>A small drum under a blanket.</summary>
    public static readonly IReadOnlyList<SoundLayer> Drum =
    [
        new()
        {
            // The fall takes 0.05, twice as long as in Knock, and the tone goes on to 0.3, so a
            // low note is left after the blow.
            Attack = 0.003f,
            Decay = 0.3f,
            Bend = 8,
            BendTime = 0.05f,
        },
        new()
        {
            Pitch = 1.6f,
            Volume = 0.3f,
            Attack = 0.002f,
            Decay = 0.14f,
        },
        new()
        {
            Wave = Wave.Noise,
            Volume = 0.5f,
            Attack = 0.002f,
            Decay = 0.05f,
            Filter = new(FilterKind.Low, 7),
        },
    ];

    /// <summary>Thin metal: coins, nuts, lids.</summary>
    public static readonly IReadOnlyList<SoundLayer> Tin =
    [
        new() { Decay = 0.28f },
        new()
        {
            Pitch = 1.009f,
            Volume = 0.5f,
            Attack = 0.004f,
            Decay = 0.32f,
        },
        new()
        {
            Pitch = 2.92f,
            Volume = 0.25f,
            Decay = 0.16f,
        },
        new()
        {
            Pitch = 5.43f,
            Volume = 0.06f,
            Decay = 0.05f,
        },
    ];

    /// <summary>Thick cups that touch.</summary>
    public static readonly IReadOnlyList<SoundLayer> China =
    [
        new() { Attack = 0.001f, Decay = 0.13f },
        new()
        {
            Pitch = 2.32f,
            Volume = 0.5f,
            Decay = 0.09f,
        },
        new()
        {
            Pitch = 4.25f,
            Volume = 0.14f,
            Decay = 0.04f,
        },
    ];

    /// <summary>A toy on a coil.</summary>
    public static readonly IReadOnlyList<SoundLayer> Spring =
    [
        new()
        {
            // The glide is over after 0.09; the vibrato goes on and makes the wobble of the coil.
            // The layer above has the same bend, to stay in tune during the glide, but no vibrato.
            Attack = 0.006f,
            Decay = 0.34f,
            Bend = -7,
            BendTime = 0.09f,
            Vibrato = 1.6f,
            VibratoRate = 16,
        },
        new()
        {
            Pitch = 3,
            Volume = 0.12f,
            Attack = 0.004f,
            Decay = 0.12f,
            Bend = -7,
            BendTime = 0.09f,
        },
    ];

    /// <summary>A small bird, or whoever whistles like one.</summary>
    public static readonly IReadOnlyList<SoundLayer> Whistle =
    [
        new()
        {
            // The rise takes 0.07 of a tone that decays in 0.13. With a much longer BendTime the
            // whistle would fade before it reached its note.
            Attack = 0.02f,
            Decay = 0.13f,
            Bend = -5,
            BendTime = 0.07f,
        },
    ];

    /// <summary>A clockwork that purrs for as long as it is held.</summary>
    public static readonly IReadOnlyList<SoundLayer> Motor =
    [
        new()
        {
            // Has a Sustain, unlike the struck sounds: after Attack and Decay it holds at 0.7
            // while the note lasts, then fades over Release. Tone and noise share these four
            // numbers, so that they swell and stop as one.
            Wave = Wave.SoftSquare,
            Attack = 0.12f,
            Decay = 0.4f,
            Sustain = 0.7f,
            Release = 0.25f,
            Vibrato = 0.7f,
            VibratoRate = 19,
            Filter = new(FilterKind.Low, 4),
        },
        new()
        {
            Wave = Wave.Noise,
            Volume = 0.35f,
            Attack = 0.12f,
            Decay = 0.4f,
            Sustain = 0.7f,
            Release = 0.25f,
            Filter = new(FilterKind.Band, 3, 2),
        },
    ];

    /// <summary>A card or a page that is turned.</summary>
    public static readonly IReadOnlyList<SoundLayer> Paper =
    [
        new()
        {
            // The second rustle is lower, slower to start and longer than this one, so it is heard
            // as its tail.
            Wave = Wave.Noise,
            Attack = 0.015f,
            Decay = 0.06f,
            Filter = new(FilterKind.Band, 1, 1.2f),
        },
        new()
        {
            Wave = Wave.Noise,
            Pitch = 0.45f,
            Volume = 0.7f,
            Attack = 0.03f,
            Decay = 0.09f,
            Filter = new(FilterKind.Band, 1, 1.2f),
        },
    ];

    /// <summary>A breath that rises to its note.</summary>
    public static readonly IReadOnlyList<SoundLayer> BreathUp = Breath(-14);

    /// <summary>
    /// Starts above its note and sinks to it, the other way round from BreathUp.
    /// </summary>
    public static readonly IReadOnlyList<SoundLayer> BreathDown = Breath(12);

    /// <summary>A wave that runs up a beach, or a gust of wind.</summary>
    public static readonly IReadOnlyList<SoundLayer> Gust =
    [
        new()
        {
            // Attack and Decay add up to 3.9, so a gust needs about that long to run its course.
            // The bend of 2 is still under way when the swell of 1.5 has reached its height.
            Wave = Wave.Noise,
            Attack = 1.5f,
            Decay = 2.4f,
            Bend = -5,
            BendTime = 2,
            Filter = new(FilterKind.Low, 1, 0.6f),
        },
    ];

    /// <summary>
    /// The first layer sinks to a quarter of its level and stays there, so that the long notes in
    /// Music carry on quietly. The triangle an octave higher decays in 0.5 and colours mainly the
    /// start.
    /// </summary>
    public static readonly IReadOnlyList<SoundLayer> Bass =
    [
        new()
        {
            Attack = 0.012f,
            Decay = 1.6f,
            Sustain = 0.25f,
            Release = 0.25f,
        },
        new()
        {
            Wave = Wave.Triangle,
            Pitch = 2,
            Volume = 0.18f,
            Attack = 0.006f,
            Decay = 0.5f,
        },
    ];

    /// <summary>Felt and air under everything else. Two voices a little apart keep it moving.</summary>
    public static readonly IReadOnlyList<SoundLayer> Pad = [PadVoice(0.998f), PadVoice(1.0025f)];

    /// <summary>Rice in a small box.</summary>
    public static readonly IReadOnlyList<SoundLayer> Shaker =
    [
        new()
        {
            // The Attack is 0.018, where the taps in Marimba and Knock have 0.001: the grains roll
            // and do not hit.
            Wave = Wave.Noise,
            Attack = 0.018f,
            Decay = 0.07f,
            Filter = new(FilterKind.Band, 1, 0.9f),
        },
    ];

    /// <summary>An instrument with a hand on it, so that it rings for a part of its time only.</summary>
    public static IReadOnlyList<SoundLayer> Damped(IReadOnlyList<SoundLayer> instrument, float share) =>
        [.. instrument.Select(layer => layer with { Decay = layer.Decay * share })];

    /// <summary>
    /// The pitch scales the vibrato too: 0.998 gives a rate of about 4.19 and 1.0025 one of about
    /// 4.21, so the two voices slowly drift out of step. The long Attack and Release let one chord
    /// melt into the next.
    /// </summary>
    static SoundLayer PadVoice(float pitch) =>
        new()
        {
            Wave = Wave.SoftSquare,
            Pitch = pitch,
            Attack = 0.9f,
            Decay = 2,
            Sustain = 0.8f,
            Release = 1.2f,
            Vibrato = 0.05f,
            VibratoRate = 4.2f * pitch,
            Filter = new(FilterKind.Low, 1.6f, 0.6f),
        };

    /// <summary>
    /// Where the glide starts is given relative to the note: below it when negative, above it when
    /// positive. It takes 0.2 of the 0.23 that Attack and Decay last together, so the breath is
    /// heard moving nearly to its end.
    /// </summary>
    static IReadOnlyList<SoundLayer> Breath(float from) =>
        [
            new()
            {
                // Plain noise has no pitch; the narrow band of the filter lets the glide be heard.
                Wave = Wave.Noise,
                Attack = 0.07f,
                Decay = 0.16f,
                Bend = from,
                BendTime = 0.2f,
                Filter = new(FilterKind.Band, 1, 2.5f),
            },
        ];
}
