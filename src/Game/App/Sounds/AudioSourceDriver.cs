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
    Routine? _playing;

    public void PlaySound(string id, float? volume = null, float pitch = 1)
    {
        if (!Begin(id, volume))
            return;
        _source.Volume = _volume;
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
        _source.Volume = 0;
        _source.Pitch = 1;
        _playing = this.Run(
            isLooping
                ? PlayInRounds(loopOffset == 0 ? LoopOffset : loopOffset, fadeInDuration, fadeOutDuration, startWait)
                : PlayLater(startWait)
        );
    }

    public void StopSound(string id, bool forceStop = false)
    {
        if (id != _id)
            return;
        // Or the next round would begin while this one fades.
        _playing?.Stop();
        if (forceStop)
            Finish();
        else
            FadeTo(0, AudioFadeOutDuration).OnComplete(Finish);
    }

    public void Pause(string id)
    {
        if (id != _id)
            return;
        _playing?.Stop();
        _source.Pause();
    }

    public void Resume(string id)
    {
        if (id != _id || _source.IsPlaying)
            return;
        _source.Play();
        FadeTo(_volume, AudioFadeInDuration);
        _playing = this.Run(PlayOnce());
    }

    bool Begin(string id, float? volume)
    {
        if (IsGone || Sounds.Find(id) is not { } clip || !AudioFactory.AddToActivePool(id, this))
            return false;
        _audioFadeTween?.Stop();
        _id = id;
        _volume = volume ?? _volume;
        _source.Clip = clip;
        return true;
    }

    void Finish()
    {
        _audioFadeTween?.Stop();
        _playing?.Stop();
        _source.Stop();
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
        return _audioFadeTween = this.Count(_source.Volume, volume, seconds, value => _source.Volume = value);
    }
}
