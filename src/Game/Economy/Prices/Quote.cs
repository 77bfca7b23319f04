namespace TessaSort.Economy;

/// <summary>
/// What something costs, and what else is said of it, as the player sees it. What he saw is what he pays and gets: whoever sells it asks first
/// whether that still <see cref="Holds"/>.
/// </summary>
/// <param name="now">As it is at this moment.</param>
/// <param name="show">Puts it before the player's eyes.</param>
public sealed class Quote<T>(Func<T> now, Action<T> show)
    where T : struct, IEquatable<T>
{
    T? _seen;

    /// <summary>If not, the player sees it anew, and nothing is sold for this press.</summary>
    public bool Holds()
    {
        var current = now();
        if (_seen is { } seen && seen.Equals(current))
            return true;
        _seen = current;
        show(current);
        return false;
    }

    /// <summary>Keeps up with what changes while the player looks at it.</summary>
    public void Show() => Holds();
}
