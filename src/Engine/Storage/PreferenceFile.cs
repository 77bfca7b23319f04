using Microsoft.Data.Sqlite;
using SQLitePCL;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Storage;

/// <summary>
/// The database behind the preferences. Whatever is wrong with its file, the game goes on: a damaged one is set aside and replaced by
/// a new one, and where nothing can be written, the values live in memory.
/// </summary>
/// <remarks>
/// Of two games on one folder, the first saves. The second saves nothing and says so by <see cref="IsTaken"/>: if both wrote, the
/// progress would become a mixture that nobody played.
/// </remarks>
sealed class PreferenceFile : IDisposable
{
    const string Tag = "Preferences";
    const int RestAfterFailure = 5000;

    readonly string _path;
    FileStream? _claim;
    SqliteConnection? _connection;
    bool _isNew = true;
    bool _isFailing;
    long _restsUntil;

    public PreferenceFile(string path)
    {
        _path = Path.GetFullPath(path);
        // Another game may end between the two questions, and then the file is free for this one.
        for (int attempt = 0; attempt < 2 && _claim is null && !IsTaken; attempt++)
        {
            try
            {
                FileUse.MakePrivateFolder(Path.GetDirectoryName(_path)!);
                _claim = new(_path + ".lock", FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                IsTaken = FileUse.IsTaken(_path + ".lock");
                if (!IsTaken && attempt > 0)
                    Log.Error(Tag, $"Nothing will be saved: {exception.Message}");
            }
        }
    }

    public bool IsTaken { get; }

    public Dictionary<string, object> Load()
    {
        if (!File.Exists(_path))
            return [];
        try
        {
            return Read(_path);
        }
        catch (Exception exception)
        {
            try
            {
                // In a folder without room or rights for the database's side files, it still opens for reading alone.
                var values = Read(new Uri(_path).AbsoluteUri + "?immutable=1");
                StopSaving(exception);
                return values;
            }
            catch (Exception)
            {
                SetAside(exception);
                return [];
            }
        }
        finally
        {
            Close();
        }
    }

    /// <summary>Writes the changed values and deletes those that are gone, all at once or not at all.</summary>
    public bool Save(Dictionary<string, object> values, HashSet<string> changed)
    {
        if (_claim is null || Environment.TickCount64 < _restsUntil)
            return false;
        try
        {
            Write(values, _isNew ? values.Keys : changed);
            _isNew = _isFailing = false;
            return true;
        }
        catch (SqliteException exception) when (!_isNew && IsDamage(exception))
        {
            SetAside(exception);
            return Save(values, changed);
        }
        catch (Exception exception)
        {
            // A full disk may have room again later; trying in every frame would only slow the game.
            Close();
            _restsUntil = Environment.TickCount64 + RestAfterFailure;
            if (!_isFailing)
                Log.Error(Tag, $"Nothing can be saved at the moment: {exception.Message}");
            _isFailing = true;
            return false;
        }
    }

    public void Dispose()
    {
        Close();
        _claim?.Dispose();
        _claim = null;
    }

    void Open(string source)
    {
        Close();
        var options = new SqliteConnectionStringBuilder
        {
            DataSource = source,
            Pooling = false,
            DefaultTimeout = 1,
        };
        _connection = new(options.ToString());
        _connection.Open();
        using var command = Command(
            """
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            PRAGMA secure_delete = ON;
            CREATE TABLE IF NOT EXISTS preferences (key TEXT PRIMARY KEY, value) WITHOUT ROWID;
            """
        );
        command.ExecuteNonQuery();
    }

    Dictionary<string, object> Read(string source)
    {
        Open(source);
        using var check = Command("PRAGMA integrity_check(1)");
        if (check.ExecuteScalar() is not "ok")
            throw new InvalidDataException("Its pages do not fit together.");
        var values = new Dictionary<string, object>();
        using var select = Command("SELECT key, value FROM preferences");
        using var reader = select.ExecuteReader();
        while (reader.Read())
            values[reader.GetString(0)] = reader.GetValue(1) switch
            {
                long number => (int)number,
                double number => (float)number,
                DBNull => float.NaN,
                var text => text,
            };
        _isNew = false;
        return values;
    }

    void Write(Dictionary<string, object> values, IEnumerable<string> keys)
    {
        if (_connection is null)
            Open(_path);
        using var transaction = _connection!.BeginTransaction();
        using var set = Command("INSERT INTO preferences VALUES ($key, $value) ON CONFLICT (key) DO UPDATE SET value = excluded.value");
        using var delete = Command("DELETE FROM preferences WHERE key = $key");
        foreach (string key in keys)
        {
            var command = delete;
            if (values.TryGetValue(key, out object? value))
            {
                command = set;
                // The database has no NaN; it stands as NULL.
                command.Parameters.AddWithValue("$value", value is float.NaN ? DBNull.Value : value);
            }
            command.Parameters.AddWithValue("$key", key);
            command.ExecuteNonQuery();
            command.Parameters.Clear();
        }
        transaction.Commit();
    }

    void SetAside(Exception reason)
    {
        Close();
        _isNew = true;
        if (_claim is null)
            return;
        try
        {
            Log.Error(Tag, $"The file cannot be used and was set aside as {FileUse.SetAside(_path)}: {reason.Message}");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            StopSaving(exception);
        }
    }

    void StopSaving(Exception reason)
    {
        if (_claim is not null)
            Log.Error(Tag, $"Nothing will be saved: {reason.Message}");
        Dispose();
    }

    static bool IsDamage(SqliteException exception) =>
        exception.SqliteErrorCode is not (raw.SQLITE_FULL or raw.SQLITE_IOERR or raw.SQLITE_BUSY or raw.SQLITE_LOCKED or raw.SQLITE_NOMEM);

    SqliteCommand Command(string text)
    {
        var command = _connection!.CreateCommand();
        command.CommandText = text;
        return command;
    }

    void Close()
    {
        _connection?.Dispose();
        _connection = null;
    }
}
