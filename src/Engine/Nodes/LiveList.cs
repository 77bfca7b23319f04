/*
 * Items sit in one backing list, with a count of the walks under way. While any walk is open, a
 * removal only blanks its slot, so the indexes walks hold stay valid; the last walk disposed
 * sweeps out the blanks.
 */
namespace TessaSort.Engine.Nodes;

/// <summary>
/// A list that may change while it is walked: what is removed is skipped at once, what is added waits for the next walk.
/// Walking allocates nothing.
/// </summary>
public sealed class LiveList<T>
    where T : class
{
    readonly List<T?> _items = [];
    int _walks;
    bool _hasHoles;

    /// <summary>
    /// Leaves out blanked slots, so during a walk it can be below the length of the backing list.
    /// </summary>
    public int Count { get; private set; }

    public void Add(T item)
    {
        _items.Add(item);
        Count++;
    }

    public bool Remove(T item)
    {
        // Of equal items, the one added last goes.
        int index = _items.LastIndexOf(item);
        if (index < 0)
            return false;
        Count--;
        if (_walks == 0)
        {
            _items.RemoveAt(index);
            return true;
        }
        _items[index] = null;
        _hasHoles = true;
        return true;
    }

    public Walk GetEnumerator() => new(this);

    public struct Walk : IDisposable
    {
        readonly LiveList<T> _list;
        readonly int _end;
        int _index;

        internal Walk(LiveList<T> list)
        {
            _list = list;
            // Fixed here, so later additions lie past the end of this walk.
            _end = list._items.Count;
            _list._walks++;
        }

        public T Current { get; private set; } = null!;

        public bool MoveNext()
        {
            while (_index < _end)
            {
                if (_list._items[_index++] is not { } item)
                    continue;
                Current = item;
                return true;
            }
            return false;
        }

        public readonly void Dispose()
        {
            // Must run once per walk, as foreach does even on break. With two nested walks the
            // inner takes the count from 2 to 1 and leaves the blanks to the outer.
            if (--_list._walks > 0 || !_list._hasHoles)
                return;
            _list._items.RemoveAll(static item => item is null);
            _list._hasHoles = false;
        }
    }
}
