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
    IReadOnlyDictionary<Type, object?>? _kept;

    public void Add<T>(Func<T?> read)
        where T : class, new() => _blocks[typeof(T)] = read;

    public T Get<T>()
        where T : class, new() => Find<T>() ?? new();

    /// <summary>None when the feature is not there, or has nothing to say now.</summary>
    public T? Find<T>()
        where T : class, new() => (T?)(_kept is null ? Read(typeof(T)) : _kept.GetValueOrDefault(typeof(T)));

    /// <summary>A report that says of all features what they say at this moment, whenever it is built.</summary>
    public Action AsOfNow(Action build)
    {
        var said = _blocks.Keys.ToDictionary(type => type, Read);
        return () =>
        {
            _kept = said;
            try
            {
                build();
            }
            finally
            {
                _kept = null;
            }
        };
    }

    object? Read(Type type)
    {
        try
        {
            return _blocks.GetValueOrDefault(type)?.Invoke();
        }
        catch (Exception exception)
        {
            if (_failed.Add(type))
                Log.Error("Reports", $"There is no {type.Name}: {exception}");
            return null;
        }
    }
}
