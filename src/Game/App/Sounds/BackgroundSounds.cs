using TessaSort.Engine.Nodes;
using TessaSort.Engine.Sound;
using TessaSort.Engine.Tweens;

namespace TessaSort.App;

/// <summary>The music: one track at a time, each fading into the next. Muted it plays on unheard, so that it keeps its place.</summary>
public sealed class BackgroundSounds(Mixer mixer) : Node
{
    const float Loudness = 0.6f;
    const float FadeTime = 0.6f;

    // Each keeps its place while the other plays.
    readonly Dictionary<SoundClip, SoundSource> _tracks = [];
    SoundSource _source = new(mixer);
    SoundClip? _next;
    Tween? _fade;

    static float Volume => SoundSettings.IsMusicEnabled ? Loudness : 0;

    public void PlayMainMenuSound() => ChangeSound(Music.Garden);

    public void PlayLevelSound() => ChangeSound(Music.Pond);

    public void MusicToggled()
    {
        // A track that is on its way comes with the new volume.
        if (_next is null && _source.IsPlaying)
            FadeTo(Volume);
    }

    protected override void Disabled() => _source.Stop();

    void ChangeSound(SoundClip clip)
    {
        if ((_next ?? _source.Clip) == clip)
            return;
        _next = clip;
        if (_source.IsPlaying)
            FadeTo(0).OnComplete(Begin);
        else
            Begin();
    }

    void Begin()
    {
        if (_source.Clip != _next)
        {
            _source.Pause();
            if (!_tracks.TryGetValue(_next!, out var track))
                _tracks[_next!] = track = new(mixer)
                {
                    Clip = _next,
                    IsMusic = true,
                    Loops = true,
                    Volume = 0,
                };
            _source = track;
        }
        _next = null;
        // Somebody may have wanted another track and then this one again.
        if (!_source.IsPlaying)
            _source.Play();
        FadeTo(Volume);
    }

    Tween FadeTo(float volume)
    {
        _fade?.Stop();
        return _fade = this.Count(_source.Volume, volume, FadeTime, value => _source.Volume = value).Eased(Ease.Linear).InRealTime();
    }
}
