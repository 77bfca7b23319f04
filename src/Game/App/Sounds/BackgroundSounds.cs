using TessaSort.Engine;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Sound;
using TessaSort.Engine.Tweens;

namespace TessaSort.App;

/// <summary>
/// The music: one track at a time, each fading into the next. Muted it plays on unheard, so that it keeps its place. It rests only while the
/// window is out of sight; a player who looks at another one beside it still hears it, as he does with other players of music.
/// </summary>
public sealed class BackgroundSounds : Node
{
    const float Loudness = 0.6f;
    const float FadeTime = 0.6f;

    readonly Device _device;
    readonly SoundSource _source;
    SoundClip? _next;
    Tween? _fade;

    public BackgroundSounds(Device device)
    {
        _device = device;
        _source = new(device.Mixer) { Loops = true, Volume = 0 };
    }

    public SoundClip? CurrentlyPlayingMusic => _next ?? _source.Clip;

    static float Volume => SoundSettings.IsMusicEnabled ? Loudness : 0;

    public void PlayMainMenuSound() => ChangeSound(Music.Garden);

    public void PlayLevelSound() => ChangeSound(Music.Pond);

    public void MusicToggled() => FadeTo(Volume);

    protected override void Enabled() => _device.PauseChanged += Rest;

    protected override void Disabled()
    {
        _device.PauseChanged -= Rest;
        _source.Stop();
    }

    void ChangeSound(SoundClip clip)
    {
        if (CurrentlyPlayingMusic == clip)
            return;
        _next = clip;
        if (_source.IsPlaying)
            FadeTo(0).OnComplete(Begin);
        else
            Begin();
    }

    void Begin()
    {
        _source.Clip = _next;
        _next = null;
        _source.Play();
        FadeTo(Volume);
    }

    Tween FadeTo(float volume)
    {
        _fade?.Stop();
        return _fade = this.Count(_source.Volume, volume, FadeTime, value => _source.Volume = value).Eased(Ease.Linear).InRealTime();
    }

    void Rest(bool isPaused)
    {
        if (isPaused)
            _source.Pause();
        else if (_source.Clip is not null)
            _source.Play();
    }
}
