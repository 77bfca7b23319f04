namespace TessaSort.Engine.Sound;

public enum Wave
{
    Sine,
    Triangle,

    /// <summary>Hollow like a clarinet.</summary>
    SoftSquare,
    Noise,
}

/// <summary>
/// One layer of an instrument; an instrument is a list of them that sound together. Times are seconds, pitches are relative to the
/// note that is played, so that one instrument serves every note.
/// </summary>
public sealed record SoundLayer
{
    public Wave Wave { get; init; }

    /// <summary>A multiple of the note's pitch: 2 is an octave above it, 3.9 the ring of a wooden bar.</summary>
    public float Pitch { get; init; } = 1;

    public float Volume { get; init; } = 1;

    /// <summary>From silence to full volume.</summary>
    public float Attack { get; init; } = 0.002f;

    /// <summary>From full volume to silence, or to <see cref="Sustain"/>.</summary>
    public float Decay { get; init; } = 0.5f;

    /// <summary>What is left for as long as the note is held. With 0 the tone rings out freely, as if it was struck.</summary>
    public float Sustain { get; init; }

    /// <summary>From the end of a held note to silence.</summary>
    public float Release { get; init; } = 0.2f;

    /// <summary>How many semitones away from its pitch it starts; it slides home within <see cref="BendTime"/>.</summary>
    public float Bend { get; init; }

    public float BendTime { get; init; } = 0.05f;

    /// <summary>How many semitones it trembles up and down.</summary>
    public float Vibrato { get; init; }

    public float VibratoRate { get; init; } = 5;

    public Filter? Filter { get; init; }

    /// <summary>How long it can be heard when its note is held for so many seconds.</summary>
    public float LengthOf(float held) => Sustain > 0 ? MathF.Max(held, Attack) + Release : Attack + Decay;
}

public enum FilterKind
{
    Low,
    High,
    Band,
}

/// <summary>
/// Lets only a part of a tone through. Where it cuts is a multiple of the tone's pitch and slides along with it: a band at 1 makes
/// noise sing the note. A sharper one rings at its edge.
/// </summary>
public sealed record Filter(FilterKind Kind, float At, float Sharpness = 0.7f);
