namespace TessaSort.Services;

/// <summary>Values that are changed from afar, each a text by its key.</summary>
public interface IRemoteSettings
{
    /// <summary>What a key has for which the service knows no value.</summary>
    void SetDefaults(IReadOnlyDictionary<string, string> values);

    /// <summary>Asks for the newest values, unless those of the last time are fresh enough. False: they could not be had.</summary>
    Task<bool> Fetch(TimeSpan cacheExpiration);

    /// <summary>Makes what was fetched last the values that are read.</summary>
    void Activate();

    string Get(string key);
}
