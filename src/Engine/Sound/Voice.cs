namespace TessaSort.Engine.Sound;

/// <summary>
/// A place at the mixer that sounds one clip at a time. The game's thread starts it while it is free; from then on the thread that
/// mixes owns it, until it is free again. Volume and pitch may change at any time.
/// </summary>
sealed class Voice
{
    const int Free = 0;
    const int Playing = 1;
    const int Leaving = 2;

    // How fast the volume follows its target: within 5 ms, so that no step is heard as a click.
    const float Following = 0.01f;
    const float Silence = 0.0005f;

    int _state;
    SoundClip _clip = null!;
    double _place;
    int _rounds;
    bool _isMusic;
    float _heard;

    public bool IsFree => Volatile.Read(ref _state) == Free;

    public bool IsPlaying => Volatile.Read(ref _state) == Playing;

    /// <summary>Who started it last. Only the game's thread asks.</summary>
    public SoundSource? Source { get; private set; }

    public float Volume { get; set; }

    public float Pitch { get; set; }

    public bool Loops { get; set; }

    /// <summary>Counts the sounds of a game; a later one has a higher number.</summary>
    public long Number { get; private set; }

    public void Start(SoundSource source, double seconds, long number)
    {
        Source = source;
        Number = number;
        _clip = source.Clip!;
        _isMusic = source.IsMusic;
        (Volume, Pitch, Loops) = (source.Volume, source.Pitch, source.Loops);
        _rounds = 0;
        _place = seconds * _clip.Rate;
        _heard = seconds > 0 ? 0 : Volume;
        Volatile.Write(ref _state, Playing);
    }

    /// <summary>Falls silent at once, but without a click.</summary>
    public void Leave() => Interlocked.CompareExchange(ref _state, Leaving, Playing);

    /// <summary>Adds what it plays to pairs of left and right.</summary>
    public void Mix(Span<float> sound, bool onlyMusic)
    {
        int state = Volatile.Read(ref _state);
        if (state == Free)
            return;
        if (_clip.Rendering is not { } rendering)
        {
            if (state == Leaving)
                Volatile.Write(ref _state, Free);
            return;
        }
        short[] samples = rendering.Samples;
        int last = samples.Length / 2 - 1;
        double period = (double)_clip.Period * _clip.Rate;
        double step = (double)Pitch * _clip.Rate / Mixer.Rate;
        float target = state == Leaving || onlyMusic && !_isMusic ? 0 : Volume;
        float scale = rendering.Volume / short.MaxValue;
        bool loops = Loops;
        for (int i = 0; i < sound.Length; i += 2)
        {
            if (loops && _place >= period)
            {
                _place -= period;
                _rounds++;
            }
            if (_place >= last && !loops || state == Leaving && _heard < Silence)
            {
                Volatile.Write(ref _state, Free);
                return;
            }
            _heard += (target - _heard) * Following;
            // Of a looped clip, the end of the round before still rings.
            double place = _place;
            for (int round = 0; round <= _rounds && place < last; round++, place += period)
            {
                int at = (int)place;
                float share = (float)(place - at);
                at *= 2;
                sound[i] += (samples[at] + (samples[at + 2] - samples[at]) * share) * scale * _heard;
                sound[i + 1] += (samples[at + 1] + (samples[at + 3] - samples[at + 1]) * share) * scale * _heard;
            }
            _place += step;
        }
    }
}
