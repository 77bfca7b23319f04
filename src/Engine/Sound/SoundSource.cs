namespace TessaSort.Engine.Sound;

/// <summary>
/// Plays a clip, as often as one likes. Where it is in its clip follows the real clock, not the loudspeaker, so that a game runs the
/// same with and without one.
/// </summary>
public sealed class SoundSource(Mixer mixer)
{
    Voice? _voice;
    SoundClip? _clip;
    float _volume = 1;
    float _pitch = 1;
    bool _loops;
    bool _isRunning;
    double _place;
    double _since;

    /// <summary>It stays when the mixer plays only music.</summary>
    public bool IsMusic { get; init; }

    /// <summary>What it plays. Another clip ends the one that plays.</summary>
    public SoundClip? Clip
    {
        get => _clip;
        set
        {
            if (_clip == value)
                return;
            Stop();
            _clip = value;
        }
    }

    /// <summary>At 0 it plays on unheard, at 1 as it was written.</summary>
    public float Volume
    {
        get => _volume;
        set
        {
            _volume = MathF.Max(0, value);
            if (Voice is { } voice)
                voice.Volume = _volume;
        }
    }

    /// <summary>How fast it plays, and so how high: 2 is an octave up.</summary>
    public float Pitch
    {
        get => _pitch;
        set
        {
            Settle();
            _pitch = Math.Clamp(value, 0.1f, 10);
            if (Voice is { } voice)
                voice.Pitch = _pitch;
        }
    }

    /// <summary>Begins again and again, without a seam.</summary>
    public bool Loops
    {
        get => _loops;
        set
        {
            Settle();
            _loops = value;
            if (Voice is { } voice)
                voice.Loops = value;
        }
    }

    /// <summary>False once it is paused or stopped or has come to its end.</summary>
    public bool IsPlaying => _isRunning && (_loops || Place < _clip!.Length);

    /// <summary>Seconds from the beginning of the clip; 0 when it has ended.</summary>
    public float Position =>
        (float)(
            _clip is null ? 0
            : _loops ? Place % _clip.Period
            : Place < _clip.Length ? Place
            : 0
        );

    double Place => _isRunning ? _place + (mixer.Now - _since) * _pitch : _place;

    // The mixer may have given it to another since.
    Voice? Voice => _voice?.Source == this ? _voice : null;

    /// <summary>Goes on after a pause, and begins at the beginning otherwise.</summary>
    public void Play()
    {
        if (_clip is null)
            return;
        if (_isRunning)
            Stop();
        _isRunning = true;
        _since = mixer.Now;
        _voice = mixer.Start(this, _place);
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;
        Settle();
        _isRunning = false;
        Voice?.Leave();
    }

    public void Stop()
    {
        _isRunning = false;
        _place = 0;
        Voice?.Leave();
    }

    // What it plays from here on follows new rules.
    void Settle() => (_place, _since, _isRunning) = (Position, mixer.Now, IsPlaying);
}
