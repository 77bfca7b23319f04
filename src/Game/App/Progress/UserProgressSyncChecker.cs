using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace TessaSort.App;

/// <summary>Says whether the cloud knows better than this device.</summary>
public sealed class UserProgressSyncChecker(DBInt gameLevel)
{
    public bool IsGameLevelOutOfSync(IReadOnlyDictionary<string, object?> document) => gameLevel < LevelIn(document);

    /// <summary>This device's own where the document has none.</summary>
    public int LevelIn(IReadOnlyDictionary<string, object?> document) =>
        TryGetValueAs<int>(gameLevel.Key, document, out int level) ? level : gameLevel;

    /// <summary>No document is ever written without a value, and a level is a number.</summary>
    public bool IsReadable(IReadOnlyDictionary<string, object?> document) =>
        document.Count > 0 && (!document.ContainsKey(gameLevel.Key) || TryGetValueAs<int>(gameLevel.Key, document, out _));

    /// <summary>Somebody wants every device to take what the cloud has.</summary>
    public bool IsOutOfSyncBool(IReadOnlyDictionary<string, object?> document) =>
        TryGetValueAs<bool>(UserProgress.FORCE_SYNC_KEY, document, out bool isSet)
            ? isSet
            : TryGetValueAs<int>(UserProgress.FORCE_SYNC_KEY, document, out int number) && number == 1;

    public static bool TryGetValueAs<T>(string key, IReadOnlyDictionary<string, object?> document, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (!document.TryGetValue(key, out object? found) || found is null)
            return false;
        try
        {
            value = found is T typed ? typed : (T)Convert.ChangeType(found, typeof(T), CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception exception) when (exception is FormatException or InvalidCastException or OverflowException)
        {
            return false;
        }
    }
}
