using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>Plays one moment of the game: what is heard of it, and what the hand feels.</summary>
public sealed class FeedbackPlayer(Func<SoundClip> write)
{
    // Those that come closer together are heard as one. Ten of them are louder by 4 decibels, and more are no louder than ten.
    const double LeastApart = 0.03;
    const float Growth = 0.2f;
    const int MostTogether = 10;

    SoundClip? _clip;
    SoundSource? _source;
    double _last = double.NegativeInfinity;
    float _volume;
    int _together;

    public Action? Haptic { get; init; }

    public FeedbackPitchController? PitchController { get; init; }

    public SoundClip Clip => _clip ??= write();

    public bool IsPlaying => _source is { IsPlaying: true };

    public void Play() => Play(volume: 1);

    public void Play(float volume)
    {
        double now = Statics.Device.World.Clock.Now;
        // One that a feature keeps for itself outlives the game and its clock.
        if (Math.Abs(now - _last) < LeastApart)
        {
            _together = Math.Min(_together + 1, MostTogether);
            _source?.Volume = _volume * MathF.Pow(_together, Growth);
            return;
        }
        (_last, _volume, _together) = (now, volume, 1);
        Haptic?.Invoke();
        float pitch = PitchController?.Pitch(now) ?? 1;
        _source = Statics.Device.Mixer.Play(Clip, volume, pitch);
    }

    /// <summary>Ends what was played last, if it still plays.</summary>
    public void Stop() => _source?.Stop();
}
