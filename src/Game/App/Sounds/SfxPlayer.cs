namespace TessaSort.App;

/// <summary>
/// The sounds of a feature: what derives from it has a <see cref="SoundReference"/> for each and plays them by name. One that still plays
/// is not begun again.
/// </summary>
public abstract class SfxPlayer
{
    static AudioSourceDriver AudioDriver => AudioFactory.GetAudioDriver();

    public void PlaySound(string id) => AudioDriver.PlaySound(id);

    public void PlaySound(string id, float volume, float pitch = 1) => AudioDriver.PlaySound(id, volume, pitch);

    public void PlaySound(
        string id,
        float volume,
        bool isLooping,
        float loopOffset,
        float fadeInDuration,
        float fadeOutDuration,
        float startWait = 0
    ) => AudioDriver.PlaySound(id, volume, isLooping, loopOffset, fadeInDuration, fadeOutDuration, startWait);

    public void PlaySoundWithPitch(string id, float pitch) => AudioDriver.PlaySound(id, pitch: pitch);

    public void StopSound(string id, bool forceStop = false) => AudioFactory.GetAudioDriverFromID(id)?.StopSound(id, forceStop);
}
