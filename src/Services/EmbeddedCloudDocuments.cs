/*
 * Keeps documents as rows of one SQLite table, keyed by collection and id, with their fields as
 * JSON text. Public operations first wait in Answer, which acts out a slow, failing or offline
 * cloud, and then do their database work in Guarded. Command opens the connection on first use,
 * and the operations share it. After a SQLite error Guarded drops the connection and throws an
 * IOException, so the next call opens the file anew.
 */
using Microsoft.Data.Sqlite;
using SQLitePCL;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Storage;

namespace TessaSort.Services;

/// <summary>
/// The cloud on the player's own disk, in a file apart from the preferences, so that it outlives them. A damaged one is set aside and
/// replaced by an empty one, which the next save fills.
/// </summary>
public sealed class EmbeddedCloudDocuments(string dataFolder, TimeProvider time, Failures failures) : ICloudDocuments, IDisposable
{
    const string Tag = "Cloud";

    readonly string _path = Path.Combine(dataFolder, "cloud.db");
    /// <summary>
    /// Null before the first command and again after a SQLite error.
    /// </summary>
    SqliteConnection? _connection;

    /// <summary>Collections whose documents are worked out when somebody reads them: null where there is none.</summary>
    public Dictionary<string, Func<string, Task<Dictionary<string, object?>?>>> Composed { get; } = [];

    public async Task<CloudDocument> Get(string collection, string id)
    {
        await Answer();
        bool isOffline = failures.Cloud == Failure.Offline;
        // Empty gives a document that exists but has no fields, whereas null means there is none.
        // Composed collections are worked out by their function and never touch the table.
        var fields =
            failures.Cloud == Failure.Empty ? []
            : Composed.TryGetValue(collection, out var compose) ? await compose(id)
            : Guarded(() => Read(collection, id));
        return new(id, fields is not null, isOffline, Answered(fields ?? []));
    }

    public async Task<bool> Commit(IReadOnlyList<CloudWrite> writes)
    {
        await Answer(isOnlineOnly: true);
        return Guarded(() =>
        {
            // Leaving without Commit, by an unmet condition or an exception, rolls back all writes
            // of the list, so either all of them count or none.
            using var transaction = Open().BeginTransaction();
            foreach (var write in writes)
            {
                // Read inside the transaction, so a second write to the same document sees what
                // the first one did. A missing or unreadable document starts empty.
                var old = Read(write.Collection, write.Id) ?? [];
                // Compared as JSON, because two maps with the same content are still different
                // objects. A missing field yields null and so meets a condition of null.
                if (write.OnlyIf is var (key, value) && Json.Write(old.GetValueOrDefault(key)) != Json.Write(value))
                    return false;
                var fields = write.IsMerged ? old : [];
                Merge(fields, write.Fields);
                using var command = Command(
                    "INSERT INTO documents VALUES ($collection, $id, $fields) ON CONFLICT DO UPDATE SET fields = excluded.fields",
                    ("$collection", write.Collection),
                    ("$id", write.Id),
                    ("$fields", Json.Write(fields))
                );
                command.ExecuteNonQuery();
            }
            transaction.Commit();
            return true;
        });
    }

    public async Task<int> Count(string collection)
    {
        await Answer(isOnlineOnly: true);
        return Guarded(() =>
        {
            using var command = Command("SELECT count(*) FROM documents WHERE collection = $collection", ("$collection", collection));
            // SQLite counts in long, and a boxed long must be unboxed as such before it can become
            // an int.
            return (int)(long)command.ExecuteScalar()!;
        });
    }

    public async Task<IReadOnlyList<CloudDocument>> Find(string collection, string field, IReadOnlyList<string> texts)
    {
        await Answer();
        return Guarded(() =>
        {
            var found = new List<CloudDocument>();
            // The fields are text to the database, so the whole collection is read and sifted
            // here. Unreadable documents and fields that are not strings are passed over.
            using var command = Command("SELECT id, fields FROM documents WHERE collection = $collection", ("$collection", collection));
            using var reader = command.ExecuteReader();
            while (reader.Read())
                if (FieldsOf(reader.GetString(1)) is { } fields && fields.GetValueOrDefault(field) is string text && texts.Contains(text))
                    found.Add(new(reader.GetString(0), Exists: true, failures.Cloud == Failure.Offline, Answered(fields)));
            return found;
        });
    }

    public async Task Delete(IReadOnlyList<string> ids)
    {
        await Answer(isOnlineOnly: true);
        Guarded(() =>
        {
            // An id is deleted from every collection that has it. json_each turns the one
            // parameter into rows, so the list needs no parameter for each id, and an empty list
            // deletes nothing.
            using var command = Command("DELETE FROM documents WHERE id IN (SELECT value FROM json_each($ids))", ("$ids", Json.Write(ids)));
            return command.ExecuteNonQuery();
        });
    }

    public void Dispose() => _connection?.Dispose();

    SqliteConnection Open()
    {
        if (_connection is not null)
            return _connection;
        // Without pooling, disposing really closes the file, which SetAside needs in order to move
        // it.
        _connection = new(new SqliteConnectionStringBuilder { DataSource = _path, Pooling = false }.ToString());
        _connection.Open();
        // Command calls Open again, which returns at once only because the connection is already
        // assigned; assigned later, the two would call each other forever. secure_delete
        // overwrites what is deleted instead of just freeing its space.
        using var command = Command(
            """
            PRAGMA journal_mode = WAL;
            PRAGMA synchronous = NORMAL;
            PRAGMA secure_delete = ON;
            CREATE TABLE IF NOT EXISTS documents (collection TEXT, id TEXT, fields TEXT, PRIMARY KEY (collection, id)) WITHOUT ROWID;
            """
        );
        command.ExecuteNonQuery();
        return _connection;
    }

    // Whatever is wrong with the file, to the game it is a cloud that does not answer.
    T Guarded<T>(Func<T> work)
    {
        try
        {
            return work();
        }
        catch (SqliteException exception)
        {
            // Closed before the file is moved, and forgotten so that the next call opens a new
            // one.
            _connection?.Dispose();
            _connection = null;
            // Other errors, such as a locked file or a full disk, leave the file where it is. Even
            // after setting it aside this call fails; only the next one finds an empty database.
            if (IsDamage(exception))
                SetAside(exception);
            throw new IOException(exception.Message, exception);
        }
    }

    // A file without its end counts as a failure of the disk, but will never be better.
    static bool IsDamage(SqliteException exception) =>
        exception.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB or raw.SQLITE_ERROR
        || exception.SqliteExtendedErrorCode == raw.SQLITE_IOERR_SHORT_READ;

    void SetAside(Exception reason)
    {
        try
        {
            Log.Error(Tag, $"The file cannot be used and was set aside as {FileUse.SetAside(_path)}: {reason.Message}");
        }
        catch (UnauthorizedAccessException exception)
        {
            // UnauthorizedAccessException is no IOException, so it is wrapped to give callers the
            // one kind they expect here.
            throw new IOException(exception.Message, exception);
        }
    }

    static void Merge(Dictionary<string, object?> into, IEnumerable<KeyValuePair<string, object?>> fields)
    {
        foreach (var (key, value) in fields)
        {
            // Only two maps are merged: {a: {x: 1, y: 2}} with {a: {y: 3}} becomes {a: {x: 1, y:
            // 3}}. Anything else, lists and null included, replaces the old value whole. The
            // target is changed in place.
            if (into.GetValueOrDefault(key) is Dictionary<string, object?> old && value is Dictionary<string, object?> map)
                Merge(old, map);
            else
                into[key] = value;
        }
    }

    Dictionary<string, object?>? Read(string collection, string id)
    {
        using var command = Command(
            "SELECT fields FROM documents WHERE collection = $collection AND id = $id",
            ("$collection", collection),
            ("$id", id)
        );
        // No row and an unreadable one both give null, so a merged write over a damaged document
        // begins it anew.
        return command.ExecuteScalar() is string text ? FieldsOf(text) : null;
    }

    // Half a document is none.
    static Dictionary<string, object?>? FieldsOf(string text) =>
        Json.TryRead<Dictionary<string, object?>>(text, out var fields) ? fields : null;

    // Only answers go wrong, never what is kept.
    Dictionary<string, object?> Answered(Dictionary<string, object?> fields) =>
        failures.Cloud == Failure.WrongTypes ? FieldsOf(Failures.MixTypes(Json.Write(fields))) ?? [] : fields;

    async Task Answer(bool isOnlineOnly = false)
    {
        await Task.Yield();
        if (failures.Cloud == Failure.Slow)
            await failures.Delay(time);
        // ErrorReply fails every operation, Offline only those that need the cloud itself; Get and
        // Find go on and mark their answers as cached.
        if (failures.Cloud == Failure.ErrorReply || isOnlineOnly && failures.Cloud == Failure.Offline)
            throw new IOException("The cloud does not answer.");
    }

    /// <summary>
    /// Values are bound as parameters, never put into the text. As this may open the file, it
    /// belongs inside Guarded, and the caller disposes of the command.
    /// </summary>
    SqliteCommand Command(string text, params ReadOnlySpan<(string Name, string Value)> parameters)
    {
        var command = Open().CreateCommand();
        command.CommandText = text;
        foreach (var (name, value) in parameters)
            command.Parameters.AddWithValue(name, value);
        return command;
    }
}
