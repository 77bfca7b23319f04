using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Sound;
using TessaSort.Engine.Tweens;

namespace TessaSort.App;

/// <summary>Plays one sound effect at a time, by its name. It keeps the volume it was last given for the sounds that name none.</summary>
public sealed class AudioSourceDriver(Mixer mixer) : Node
{
    const float AudioFadeInDuration = 0.2f;
    const float AudioFadeOutDuration = 0.2f;

    // Between two rounds of a loop that names no pause.
    const float LoopOffset = 1;

    readonly SoundSource _source = new(mixer);
    string _id = "";
    float _volume = 1;
    Tween? _audioFadeTween;
    Tween? _leaving;
    Routine? _playing;

    // Its volume from moment to moment, and how much of that is heard while it leaves.
    float _level;
    float _presence = 1;

    public void PlaySound(string id, float? volume = null, float pitch = 1)
    {
        if (!Begin(id, volume))
            return;
        Level = _volume;
        _source.Pitch = pitch;
        _source.Play();
        _playing = this.Run(PlayOnce());
    }

    /// <summary>Begins after a while, softly, and again and again if it is to loop, with a pause between the rounds.</summary>
    public void PlaySound(
        string id,
        float volume,
        bool isLooping,
        float loopOffset,
        float fadeInDuration,
        float fadeOutDuration,
        float startWait = 0
    )
    {
        if (!Begin(id, volume))
            return;
        Level = 0;
        _source.Pitch = 1;
        _playing = this.Run(
            isLooping
                ? PlayInRounds(loopOffset == 0 ? LoopOffset : loopOffset, fadeInDuration, fadeOutDuration, startWait)
                : PlayLater(startWait)
        );
    }

    /// <summary>Lets it fade. Wanted again before it is gone, it comes back and goes on.</summary>
    public void StopSound(string id, bool forceStop = false)
    {
        if (id != _id)
            return;
        // Between two rounds there is nothing to fade.
        if (forceStop || !_source.IsPlaying)
            Finish();
        else
            BePresent(0, AudioFadeOutDuration).OnComplete(Finish);
    }

    float Level
    {
        get => _level;
        set
        {
            _level = value;
            _source.Volume = _level * _presence;
        }
    }

    bool Begin(string id, float? volume)
    {
        if (IsGone || Sounds.Find(id) is not { } clip)
            return false;
        if (!AudioFactory.AddToActivePool(id, this))
        {
            AudioFactory.GetAudioDriverFromID(id)!.BePresent(1, AudioFadeInDuration);
            return false;
        }
        _id = id;
        _volume = volume ?? _volume;
        _source.Clip = clip;
        return true;
    }

    void Finish()
    {
        _audioFadeTween?.Stop();
        _leaving?.Stop();
        _playing?.Stop();
        _source.Stop();
        _presence = 1;
        AudioFactory.AddToPool(_id, this);
        _id = "";
    }

    IEnumerator<Wait> PlayOnce()
    {
        while (_source.IsPlaying)
            yield return Wait.Frame;
        Finish();
    }

    IEnumerator<Wait> PlayLater(float startWait)
    {
        yield return Wait.Seconds(startWait);
        _source.Play();
        FadeTo(_volume, AudioFadeInDuration);
        yield return Wait.For(PlayOnce());
    }

    IEnumerator<Wait> PlayInRounds(float loopOffset, float fadeInDuration, float fadeOutDuration, float startWait)
    {
        yield return Wait.Seconds(startWait);
        for (float fadeIn = AudioFadeInDuration; ; fadeIn = fadeInDuration)
        {
            _source.Play();
            FadeTo(_volume, fadeIn);
            yield return Wait.Seconds(_source.Clip!.Length - fadeOutDuration);
            FadeTo(0, fadeOutDuration).OnComplete(_source.Stop);
            yield return Wait.Seconds(loopOffset + AudioFadeOutDuration);
        }
    }

    Tween FadeTo(float volume, float seconds)
    {
        _audioFadeTween?.Stop();
        return _audioFadeTween = this.Count(Level, volume, seconds, level => Level = level);
    }

    Tween BePresent(float presence, float seconds)
    {
        _leaving?.Stop();
        return _leaving = this.Count(
            _presence,
            presence,
            seconds,
            value =>
            {
                _presence = value;
                Level = Level;
            }
        );
    }
}
