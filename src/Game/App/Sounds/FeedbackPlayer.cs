using TessaSort.Engine.Sound;

namespace TessaSort.App;

/// <summary>Plays one moment of the game: its sound, and what the hand feels.</summary>
public sealed class FeedbackPlayer(Func<SoundClip> make)
{
    // Each step higher than the one before, when it follows soon enough.
    const float TimeOut = 0.5f;
    const int MaxStep = 5;
    const float IncreaseValue = 0.15f;

    // Two that come together are heard as one.
    const double LeastApart = 0.03;

    SoundClip? _clip;
    SoundSource? _playing;
    double _last = double.NegativeInfinity;
    int _step;

    /// <summary>Its pitch climbs while it is played again and again.</summary>
    public bool Climbs { get; init; }

    public Action? Haptic { get; init; }

    public bool IsPlaying => _playing is { IsPlaying: true };

    public SoundClip Clip => _clip ??= make();

    public void Play()
    {
        var device = Statics.Device;
        double now = device.World.Clock.Real;
        if (now - _last < LeastApart)
            return;
        _step = now - _last > TimeOut ? 0 : Math.Min(_step + 1, MaxStep);
        _last = now;
        Haptic?.Invoke();
        if (SoundSettings.IsSoundEnabled)
            _playing = device.Mixer.Play(Clip, pitch: Climbs ? 1 + IncreaseValue * _step : 1);
    }

    public void Stop() => _playing?.Stop();
}
