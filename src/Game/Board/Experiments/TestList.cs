using TessaSort.Engine.Storage;

namespace TessaSort.Board;

/// <summary>
/// The tests that a remote text lists. One that cannot be read is left out, and the others go on. If it is the player's own, or the whole
/// text, there is no list at all, so that he stays where he is.
/// </summary>
sealed class TestList<T>(DBString remoteJson, Func<string> currentTest)
    where T : class
{
    string _lastJsonUsed = "";
    List<T>? _tests;

    public List<T>? Tests
    {
        get
        {
            if (_lastJsonUsed != remoteJson)
            {
                _lastJsonUsed = remoteJson;
                _tests = Read(_lastJsonUsed);
            }
            return _tests;
        }
    }

    List<T>? Read(string json)
    {
        if (!Json.TryRead<Dictionary<string, object?>>(json, out var list) || list.GetValueOrDefault("Tests") is not List<object?> entries)
            return null;
        var tests = new List<T>();
        foreach (var entry in entries.OfType<Dictionary<string, object?>>())
        {
            if (entry.GetValueOrDefault("TestName") is not string { Length: > 0 } name)
                continue;
            if (Json.TryRead<T>(Json.Write(entry), out var test))
                tests.Add(test);
            else if (name == currentTest())
                return null;
        }
        return tests;
    }
}
