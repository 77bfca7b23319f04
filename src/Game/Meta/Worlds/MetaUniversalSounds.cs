/*
 * Passes island sounds by name to PlaySound, and reads the player's setting anew at each call.
 */
using TessaSort.App;

namespace TessaSort.Meta;

/// <summary>Plays all that is heard of islands, for as long as the player wants to hear them.</summary>
public sealed class MetaUniversalSounds(Bool metaSoundsEnabled) : SfxPlayer
{
    public bool IsMetaSoundsEnabled => metaSoundsEnabled.Value;

    public void ObjectSpawn() => Play(nameof(Sounds.ObjectSpawn));

    public void ObjectCompleted() => Play(nameof(Sounds.ObjectCompleted));

    public void WorldCompleted() => Play(nameof(Sounds.WorldCompleted));

    public void WorldUnlocked() => Play(nameof(Sounds.WorldUnlock));

    public void Play(string sound, float volume, bool hasLoop, float loopOffset, float fadeInDuration, float fadeOutDuration)
    {
        // A loop asked for while the setting is off is dropped here and not kept for later, so
        // turning the setting on does not by itself start it.
        if (IsMetaSoundsEnabled)
            PlaySound(sound, volume, hasLoop, loopOffset, fadeInDuration, fadeOutDuration);
    }

    void Play(string sound)
    {
        if (IsMetaSoundsEnabled)
            PlaySound(sound, 1);
    }
}
