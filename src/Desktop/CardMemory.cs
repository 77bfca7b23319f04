namespace TessaSort.Desktop;

/// <summary>
/// What has been sent to the graphics card, by what it was made from. What nobody has seen for a while is let go, and sooner when there
/// is much of it.
/// </summary>
abstract class CardMemory<TKey, TItem> : IDisposable
    where TKey : notnull
{
    const double SecondsKept = 5;
    const long MostBytes = 128 << 20;

    readonly Dictionary<TKey, Entry> _entries = [];
    long _bytes;
    double _now;
    double _nextCleaning;

    /// <summary>Begins a frame at a time in seconds.</summary>
    public void Begin(double now)
    {
        double last = _now;
        _now = now;
        bool isFull = _bytes > MostBytes;
        if (now < _nextCleaning && !isFull)
            return;
        _nextCleaning = now + 1;
        // When a window changes its size, everything is made anew with each frame: then only the last one's is worth keeping.
        double oldest = isFull ? last : Math.Min(last, now - SecondsKept);
        foreach (var (key, entry) in _entries)
            if (entry.LastSeen < oldest)
                Drop(key, entry);
    }

    public TItem Get(TKey key)
    {
        if (!_entries.TryGetValue(key, out var entry))
        {
            var item = Load(key);
            _entries.Add(key, entry = new(item, SizeOf(item)));
            _bytes += entry.Bytes;
        }
        entry.LastSeen = _now;
        return entry.Item;
    }

    public void Dispose()
    {
        foreach (var (key, entry) in _entries)
            Drop(key, entry);
    }

    protected abstract TItem Load(TKey key);

    protected abstract void Unload(TItem item);

    protected abstract long SizeOf(TItem item);

    void Drop(TKey key, Entry entry)
    {
        _entries.Remove(key);
        _bytes -= entry.Bytes;
        Unload(entry.Item);
    }

    sealed record Entry(TItem Item, long Bytes)
    {
        public double LastSeen { get; set; }
    }
}
