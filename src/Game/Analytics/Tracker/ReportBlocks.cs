using TessaSort.Engine.Nodes;

namespace TessaSort.Analytics;

/// <summary>
/// What features say of themselves in the reports: a record of values each, which are read when a report needs them. Who is not there, or
/// fails, says what the record starts with.
/// </summary>
public sealed class ReportBlocks
{
    readonly Dictionary<Type, Func<object?>> _blocks = [];
    readonly HashSet<Type> _failed = [];

    public void Add<T>(Func<T?> read)
        where T : class, new() => _blocks[typeof(T)] = read;

    public T Get<T>()
        where T : class, new() => Find<T>() ?? new();

    /// <summary>None when the feature is not there, or has nothing to say now.</summary>
    public T? Find<T>()
        where T : class, new()
    {
        try
        {
            return _blocks.TryGetValue(typeof(T), out var read) ? (T?)read() : null;
        }
        catch (Exception exception)
        {
            if (_failed.Add(typeof(T)))
                Log.Error("Reports", $"There is no {typeof(T).Name}: {exception}");
            return null;
        }
    }
}
