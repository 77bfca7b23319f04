using System.Text;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort;

/// <summary>
/// Every persisted variable by its key, in the order in which they were created, and the store behind them. Whole collections leave
/// the device and come back as one dictionary.
/// </summary>
public static partial class DBManager
{
    const long PER_DOC_SIZE_LIMIT_IN_BYTES = 1_048_576;

    static Preferences? _database;
    static Preferences? _kept;
    static Action? _stopScratch;
    static OrderedDictionary<string, IDBVariable>? _dbVariables;

    static Preferences Database => _database ?? throw new InvalidOperationException("No game has opened its store yet.");

    /// <summary>Begins with an empty registry on a store; a game does this before it creates its first variable.</summary>
    public static void Open(Preferences database) => (_database, _kept, _stopScratch, _dbVariables) = (database, null, null, []);

    /// <summary>What is set now is only tried out: it lives in memory, and nobody outside the game is to hear of it.</summary>
    public static bool IsScratch => _kept is not null;

    /// <summary>From now on nothing is kept, until <see cref="EndScratch"/> brings everything back as it is now.</summary>
    /// <param name="stop">Stops what tries something out. Another screen that comes in has to have the player's own values.</param>
    public static void BeginScratch(Action? stop = null)
    {
        if (!IsScratch)
            (_kept, _database, _stopScratch) = (Database, Database.Copy(), stop);
    }

    public static void EndScratch()
    {
        var stop = _stopScratch;
        _stopScratch = null;
        stop?.Invoke();
        // Who has left does not come back by going to another screen.
        if (!IsScratch || IsWiped)
            return;
        (_database, _kept) = (_kept, null);
        foreach (var variable in _dbVariables!.Values)
            variable.Load();
    }

    /// <summary>How often anything has changed. Who calls others sees by it whether they have kept something before they failed.</summary>
    public static int Changes => Database.Changes;

    /// <summary>How often the player has won or spent something, or got further.</summary>
    public static int SharedChanges { get; private set; }

    public static bool HasKey(IDBVariable? variable, string key) => Track(variable, key).Has(key);

    public static int GetInt(IDBVariable? variable, string key) => Track(variable, key).GetInt(key);

    public static float GetFloat(IDBVariable? variable, string key) => Track(variable, key).GetFloat(key);

    public static bool GetBool(IDBVariable? variable, string key) => Track(variable, key).GetInt(key) == 1;

    public static string GetString(IDBVariable? variable, string key) => Track(variable, key).GetText(key);

    public static void SetInt(IDBVariable? variable, string key, int value) => Set(variable, key, store => store.SetInt(key, value));

    public static void SetFloat(IDBVariable? variable, string key, float value) => Set(variable, key, store => store.SetFloat(key, value));

    public static void SetBool(IDBVariable? variable, string key, bool value) => SetInt(variable, key, value ? 1 : 0);

    public static void SetString(IDBVariable? variable, string key, string value) => Set(variable, key, store => store.SetText(key, value));

    /// <summary>The values of a collection by key. Those of the live events travel at the end of the player's state.</summary>
    public static OrderedDictionary<string, object?> GetJsonData(DBCollection collection)
    {
        var data = new OrderedDictionary<string, object?>();
        foreach (var (key, variable) in _dbVariables ?? [])
            if (variable.GetCollection() == collection)
                data.Add(key, variable.GetValue());
        if (data.Count == 0)
            return data;
        if (collection == DBCollection.UserState)
            foreach (var (key, value) in GetJsonData(DBCollection.LiveoOps))
                data.Add(key, value);
        RemoveBoaltedData(data);
        return data;
    }

    /// <summary>All that the player has on each of his devices, by key. What he is told by documents every device asks for itself.</summary>
    public static IEnumerable<KeyValuePair<string, IDBVariable>> Shared =>
        (_dbVariables ?? []).Where(static entry =>
            entry.Value.GetCollection() is not (DBCollection.Local or DBCollection.Device or DBCollection.RemoteConfig)
        );

    /// <summary>
    /// Gives every variable its value from the dictionary, and keeps those of unknown keys for variables to come. What never leaves the
    /// device cannot come back to it either.
    /// </summary>
    public static void LoadJsonData(IEnumerable<KeyValuePair<string, object?>> data)
    {
        foreach (var (key, value) in data)
        {
            try
            {
                if (!_dbVariables!.TryGetValue(key, out var variable))
                    SaveUnknownVariable(key, value);
                else if (variable.GetCollection() is not (DBCollection.Local or DBCollection.Device))
                    variable.Update(value);
            }
            catch (Exception exception)
            {
                Log.Error("DBM", $"Error saving data : {key}: {exception.Message}");
            }
        }
    }

    public static long GetDocumentSizeInBytes(object? data) => Encoding.UTF8.GetByteCount(Json.Write(data));

    static void Set(IDBVariable? variable, string key, Action<Preferences> set)
    {
        int changes = Changes;
        set(Track(variable, key));
        if (Changes != changes && variable is not null && IsNews(variable))
            SharedChanges++;
    }

    // Settings are worth a write of their own, and so is what was won or spent. The rest goes to the cloud with them.
    static bool IsNews(IDBVariable variable) =>
        variable.GetCollection() switch
        {
            DBCollection.Others => true,
            DBCollection.UserState or DBCollection.LiveoOps => variable.Join is { IsGrowing: false } join && join != Join.Choice,
            _ => false,
        };

    /// <summary>The first variable with a key owns it; a later one only shares what is stored.</summary>
    static Preferences Track(IDBVariable? variable, string key)
    {
        if (variable is not null)
            _dbVariables?.TryAdd(key, variable);
        return Database;
    }

    // Gives up the largest values first, of equals the one that came first.
    static void RemoveBoaltedData(OrderedDictionary<string, object?> data)
    {
        if (GetDocumentSizeInBytes(data) < PER_DOC_SIZE_LIMIT_IN_BYTES)
            return;
        var largestFirst = new Queue<string>(
            data.OrderByDescending(entry => GetDocumentSizeInBytes(entry.Value)).Select(entry => entry.Key)
        );
        while (GetDocumentSizeInBytes(data) > PER_DOC_SIZE_LIMIT_IN_BYTES)
        {
            string key = largestFirst.Dequeue();
            data.Remove(key);
            Log.Error("DBM", $"The collection is too large; it goes without {key}.");
        }
    }

    static void SaveUnknownVariable(string key, object? value)
    {
        switch (Stored(value))
        {
            case int number:
                Database.SetInt(key, number);
                break;
            case float number:
                Database.SetFloat(key, number);
                break;
            case string text:
                Database.SetText(key, text);
                break;
            case null when value is not System.Collections.IList:
                Log.Error("DBM", $"Error saving data {key}");
                break;
        }
    }

    // As the device keeps it; null for what is no single value.
    static object? Stored(object? value) =>
        value switch
        {
            long number => checked((int)number),
            double number => (float)number,
            bool flag => flag ? 1 : 0,
            int or float or string => value,
            _ => null,
        };
}
