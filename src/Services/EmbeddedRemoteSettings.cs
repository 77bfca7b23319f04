/*
 * Reads JSON files into texts by key, in two stages: Fetch fills _fetched, and only Activate makes
 * that what Get reads. Until then Get keeps answering from the older values, and from the defaults
 * where a key is missing. The failure set for remote settings can delay a fetch, refuse it, empty
 * it or mix its types.
 */
using System.Text.Json;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// Remote settings from folders, the later one over the earlier: <c>values.json</c> holds the small values by key, every other file is a
/// document, and its name the key. Edits show at the next fetch.
/// </summary>
public sealed class EmbeddedRemoteSettings(TimeProvider time, Failures failures, params string[] folders) : IRemoteSettings
{
    const int MostBytes = 1 << 20;

    IReadOnlyDictionary<string, string> _defaults = new Dictionary<string, string>();
    Dictionary<string, string> _fetched = [];
    Dictionary<string, string> _active = [];
    long? _lastFetch;

    public void SetDefaults(IReadOnlyDictionary<string, string> values) => _defaults = values;

    public async Task<bool> Fetch(TimeSpan cacheExpiration)
    {
        await Task.Yield();
        // Only a fetch that succeeded sets the time, so a failed one can be repeated at once. An
        // expiration of zero always reads again.
        if (_lastFetch is { } last && time.GetElapsedTime(last) < cacheExpiration)
            return true;
        var failure = failures.RemoteSettings;
        if (failure == Failure.Slow)
            await failures.Delay(time);
        if (failure is Failure.Offline or Failure.ErrorReply)
            return false;
        _fetched = failure == Failure.Empty ? [] : Read();
        if (failure == Failure.WrongTypes)
            _fetched = _fetched.ToDictionary(entry => entry.Key, entry => Failures.MixTypes(entry.Value));
        _lastFetch = time.GetTimestamp();
        return true;
    }

    /// <summary>
    /// Fetch puts a new dictionary in place instead of changing the old one, so active values hold
    /// still until the next call.
    /// </summary>
    public void Activate() => _active = _fetched;

    public string Get(string key) => _active.GetValueOrDefault(key) ?? _defaults.GetValueOrDefault(key, "");

    Dictionary<string, string> Read()
    {
        var values = new Dictionary<string, string>();
        // Folders are read in the order given, and a key found again replaces the earlier value.
        foreach (string path in folders.Where(Directory.Exists).SelectMany(folder => Directory.EnumerateFiles(folder, "*.json")))
        {
            try
            {
                // Up to 1,048,576 bytes are allowed; a longer file is logged below and skipped,
                // and the others are still read.
                if (new FileInfo(path).Length > MostBytes)
                    throw new IOException("No document is as long as this.");
                string text = File.ReadAllText(path);
                // In values.json a text is kept as it is and other values as their JSON, so the
                // number 5 is read as the text 5.
                if (Path.GetFileName(path) != "values.json")
                    values[Path.GetFileNameWithoutExtension(path)] = text;
                else
                    foreach (var (key, value) in Json.Read<Dictionary<string, object?>>(text))
                        values[key] = value as string ?? Json.Write(value);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
            {
                Log.Error("RemoteSettings", $"{path}: {exception.Message}");
            }
        }
        return values;
    }
}
