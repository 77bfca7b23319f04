using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Sound;

/// <summary>
/// Brings all that plays together into one stream. What plays moves on by the clock, whether or not anyone listens: without a
/// loudspeaker a game hears nothing, but every sound ends when it should.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, each a pair of left and right.</summary>
    public const int Rate = 48000;

    const int MostVoices = 32;

    // Some more than may play, for those that are fading out.
    readonly Voice[] _voices = new Voice[MostVoices + 16];
    readonly HashSet<object> _holders = [];
    readonly Clock _clock;
    Limiter _limiter;
    long _started;
    double _rested;
    double? _pausedAt;
    float _heard = 1;

    public Mixer(Clock clock)
    {
        _clock = clock;
        for (int i = 0; i < _voices.Length; i++)
            _voices[i] = new();
    }

    /// <summary>Somebody takes the samples of <see cref="Mix"/>. Only then are clips rendered.</summary>
    public bool HasListener { get; set; }

    /// <summary>Everything else goes on unheard.</summary>
    public bool PlaysOnlyMusic { get; set; }

    /// <summary>All that plays holds still, and goes on later where it was.</summary>
    public bool IsPaused => _pausedAt.HasValue;

    internal double Now => (_pausedAt ?? _clock.Real) - _rested;

    /// <summary>Holds everything still for as long as anybody wants it: a window out of sight and a film may do so at once.</summary>
    public void Pause(object holder, bool isOn)
    {
        _ = isOn ? _holders.Add(holder) : _holders.Remove(holder);
        if (_holders.Count > 0 == IsPaused)
            return;
        if (!isOn)
            _rested += _clock.Real - _pausedAt!.Value;
        _pausedAt = isOn ? _clock.Real : null;
    }

    /// <summary>Plays a clip once.</summary>
    public SoundSource Play(SoundClip clip, float volume = 1, float pitch = 1)
    {
        var source = new SoundSource(this)
        {
            Clip = clip,
            Volume = volume,
            Pitch = pitch,
        };
        source.Play();
        return source;
    }

    /// <summary>Fills a buffer with the next pairs of left and right. This is for the thread of the loudspeaker.</summary>
    public void Mix(Span<float> sound)
    {
        sound.Clear();
        float before = _heard;
        _heard = IsPaused ? 0 : 1;
        if (before == 0 && _heard == 0)
            return;
        foreach (var voice in _voices)
            voice.Mix(sound, PlaysOnlyMusic);
        _limiter.Limit(sound);
        // Falls silent and comes back within one buffer, so that no step is heard as a click.
        if (_heard != before)
            for (int i = 0; i < sound.Length; i++)
                sound[i] *= float.Lerp(before, _heard, (float)i / sound.Length);
    }

    /// <summary>Gives a source a voice. When too many play, the quietest gives way, of equals the one that came first; loops stay.</summary>
    internal Voice? Start(SoundSource source, double seconds)
    {
        if (!HasListener || PlaysOnlyMusic && !source.IsMusic)
            return null;
        var clip = source.Clip!;
        if (clip.Rendering is null)
            Task.Run(clip.Render);
        Voice? free = null;
        Voice? weakest = null;
        int playing = 0;
        foreach (var voice in _voices)
        {
            if (voice.IsFree)
                free ??= voice;
            if (!voice.IsPlaying)
                continue;
            playing++;
            if (weakest is null || (voice.Loops, voice.Volume, voice.Number).CompareTo((weakest.Loops, weakest.Volume, weakest.Number)) < 0)
                weakest = voice;
        }
        if (playing >= MostVoices)
            weakest!.Leave();
        free?.Start(source, seconds, ++_started);
        return free;
    }
}
