namespace TessaSort;

/// <summary>A list that several features share; <see cref="Add"/> keeps it free of duplicates.</summary>
public abstract class Array<T>
{
    readonly List<T> _list = [];

    public int Count => _list.Count;

    public T this[int index] => _list[index];

    public void Clear() => _list.Clear();

    public virtual bool Add(T item)
    {
        if (_list.Contains(item))
            return false;
        _list.Add(item);
        return true;
    }

    public void InsertAtIndex(int index, T item) => _list.Insert(index, item);

    public bool Remove(T item) => _list.Remove(item);
}

public sealed class ArrayInt : Array<int>;
