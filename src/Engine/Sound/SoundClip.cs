namespace TessaSort.Engine.Sound;

/// <summary>How a place answers: the share of the answer, and the seconds until it has died away.</summary>
public sealed record Echo(float Share, float Seconds);

/// <summary>
/// A sound or a piece of music, written as phrases that play together. It is rendered once, when it is first heard; how long it
/// takes is known before.
/// </summary>
public sealed class SoundClip
{
    // Music is soft above half the rate's reach, and a minute of it then takes 6 MB instead of 12.
    const float LongestEffect = 10;

    readonly Lazy<Rendering> _rendering;
    readonly Lazy<float> _length;
    readonly Note[] _notes;
    readonly float _beats;

    public SoundClip(params ReadOnlySpan<Phrase> phrases)
    {
        var all = new List<Note>();
        foreach (var phrase in phrases)
        {
            var (notes, beats) = phrase.Read();
            all.AddRange(notes);
            _beats = MathF.Max(_beats, beats);
        }
        _notes = [.. all];
        _length = new(Measure);
        _rendering = new(() => Synthesiser.Render(this));
    }

    /// <summary>Beats a minute. At 60, a phrase's step is in seconds.</summary>
    public float Tempo { get; init; } = 60;

    public Echo? Echo { get; init; }

    /// <summary>How loud it is beside others: rendering brings all clips to one loudness first.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>Seconds until the last of it has died away.</summary>
    public float Length => _length.Value;

    /// <summary>Seconds after which it begins again when it is looped; what still rings then rings on.</summary>
    public float Period => _beats * Beat;

    internal ReadOnlySpan<Note> Notes => _notes;

    internal float Beat => 60 / Tempo;

    internal int Rate => Length > LongestEffect ? Mixer.Rate / 2 : Mixer.Rate;

    /// <summary>Its samples, once they are there.</summary>
    internal Rendering? Rendering => _rendering.IsValueCreated ? _rendering.Value : null;

    /// <summary>Renders it now, unless that has been done. Any thread may do it.</summary>
    public void Render() => _ = _rendering.Value;

    float Measure()
    {
        float end = 0;
        foreach (var note in _notes)
        foreach (var layer in note.Phrase.Instrument)
            end = MathF.Max(end, note.Start * Beat + note.Phrase.Sway + layer.LengthOf(note.Beats * Beat));
        return end + (Echo?.Seconds ?? 0);
    }
}

/// <summary>What is heard of a clip: pairs of left and right, as loud as 16 bits allow, and the volume that makes up for it.</summary>
sealed record Rendering(short[] Samples, float Volume);
