using TessaSort.Engine.Nodes;

namespace TessaSort.App;

/// <summary>
/// Keeps the drivers of all sound effects: those that play, by the name of their sound, and those that are free. They outlive every scene.
/// </summary>
public static class AudioFactory
{
    static Node? _audioSourcesParent;
    static List<AudioSourceDriver>? _pool;
    static Dictionary<string, AudioSourceDriver>? _activeAudioDrivers;

    /// <summary>A free driver. It stays free until it really plays, so that one taken for nothing is not lost.</summary>
    public static AudioSourceDriver GetAudioDriver()
    {
        _audioSourcesParent ??= Statics.Device.World.Root.Add(new Node { Name = "AudioContainer" });
        _pool ??= [];
        if (_pool.Count == 0)
            _pool.Add(_audioSourcesParent.Add(new AudioSourceDriver(Statics.Device.Mixer)));
        return _pool[0];
    }

    public static AudioSourceDriver? GetAudioDriverFromID(string id) => _activeAudioDrivers?.GetValueOrDefault(id);

    /// <summary>False when the sound plays already: no sound piles up on itself.</summary>
    internal static bool AddToActivePool(string id, AudioSourceDriver driver)
    {
        _activeAudioDrivers ??= [];
        if (!_activeAudioDrivers.TryAdd(id, driver))
            return false;
        _pool?.Remove(driver);
        return true;
    }

    internal static void AddToPool(string id, AudioSourceDriver driver)
    {
        if (_activeAudioDrivers?.Remove(id) == true)
            _pool?.Add(driver);
    }
}
