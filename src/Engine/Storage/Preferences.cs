namespace TessaSort.Engine.Storage;

/// <summary>
/// Whole numbers, floats and texts that the device keeps for the game, by key. Each is read as what it was set as: asking for a number
/// where a text stands gives the default. Reading and setting only touch memory; the device writes what changed at the end of each
/// frame, so that a killed process loses no more than its last one.
/// </summary>
public sealed class Preferences : IDisposable
{
    readonly PreferenceFile? _file;
    readonly Dictionary<string, object> _values = [];
    readonly HashSet<string> _changed = [];

    /// <summary>Preferences in memory alone, for what needs some but keeps nothing.</summary>
    public Preferences() { }

    public Preferences(string path)
    {
        _file = new(path);
        _values = _file.Load();
    }

    Preferences(Dictionary<string, object> values) => _values = values;

    /// <summary>Another running game saves here, so this one cannot.</summary>
    public bool IsTaken => _file is { IsTaken: true };

    /// <summary>How often something has been set to what it was not.</summary>
    public int Changes { get; private set; }

    public bool Has(string key) => _values.ContainsKey(key);

    public int GetInt(string key, int otherwise = 0) => Get(key, otherwise);

    public float GetFloat(string key, float otherwise = 0) => Get(key, otherwise);

    public string GetText(string key, string otherwise = "") => Get(key, otherwise);

    public void SetInt(string key, int value) => Set(key, value);

    public void SetFloat(string key, float value) => Set(key, value);

    /// <summary>Keeps a text; one that is absent is kept as an empty one.</summary>
    public void SetText(string key, string? value) => Set(key, value ?? "");

    public void Delete(string key)
    {
        if (_values.Remove(key))
            _changed.Add(key);
    }

    public void DeleteAll()
    {
        _changed.UnionWith(_values.Keys);
        _values.Clear();
    }

    /// <summary>The next start finds other values than these. What is set until then is forgotten.</summary>
    public bool IsLeft { get; private set; }

    /// <summary>Keeps other values in the place of all that is there, but for a few, and nothing more until the game starts again.</summary>
    /// <returns>It could be written. Otherwise all is as before.</returns>
    public bool Leave(IEnumerable<string> kept, Dictionary<string, object> next)
    {
        foreach (string key in kept)
            if (_values.TryGetValue(key, out object? value))
                next[key] = value;
        var changed = _values.Keys.Concat(next.Keys).ToHashSet();
        if (_file?.Save(next, changed) == false)
            return false;
        _changed.UnionWith(changed);
        return IsLeft = true;
    }

    /// <summary>What was set until the last <see cref="Flush"/> outlives the game. Not so on a full disk, for one.</summary>
    public bool IsKept { get; private set; } = true;

    /// <summary>Writes what changed since the last time.</summary>
    public void Flush()
    {
        IsKept = !IsLeft && (_changed.Count == 0 || _file?.Save(_values, _changed) != false);
        if (IsKept)
            _changed.Clear();
    }

    /// <summary>The same values in memory alone: what is set there stays there.</summary>
    public Preferences Copy() => new(new Dictionary<string, object>(_values)) { IsLeft = IsLeft };

    /// <summary>Lets go of the file without writing.</summary>
    public void Dispose() => _file?.Dispose();

    T Get<T>(string key, T otherwise) => _values.GetValueOrDefault(key) is T value ? value : otherwise;

    void Set<T>(string key, T value)
        where T : notnull
    {
        if (IsLeft || _values.GetValueOrDefault(key) is T old && EqualityComparer<T>.Default.Equals(old, value))
            return;
        _values[key] = value;
        _changed.Add(key);
        Changes++;
    }
}
