namespace TessaSort;

// One player leaves, and the next start has another one.
public static partial class DBManager
{
    /// <summary>The next start finds nothing of the player who is here. Nothing is kept any more until then.</summary>
    public static bool IsWiped => (_kept ?? Database).IsLeft;

    /// <summary>The player wants nothing of him to be left.</summary>
    public static void Wipe() => (_kept ?? Database).Leave([], []);

    /// <summary>
    /// The next start has another player's values, and of those that are here only what belongs to the device, and how it is set up. Whatever
    /// this one still does is forgotten.
    /// </summary>
    /// <returns>It could be written. Otherwise all is as before.</returns>
    public static bool Leave(IEnumerable<KeyValuePair<string, object?>> values)
    {
        var next = new Dictionary<string, object>();
        foreach (var (key, value) in values)
        {
            var variable = _dbVariables!.GetValueOrDefault(key);
            if (!IsOfDevice(variable) && Stored(value) is { } stored)
                next[key] = variable?.GetValue() is float ? Convert.ToSingle(stored) : stored;
        }
        BeginScratch();
        return _kept!.Leave(_dbVariables!.Where(static entry => IsOfDevice(entry.Value)).Select(static entry => entry.Key), next);
    }

    static bool IsOfDevice(IDBVariable? variable) => variable?.GetCollection() is DBCollection.Device or DBCollection.Others;
}
