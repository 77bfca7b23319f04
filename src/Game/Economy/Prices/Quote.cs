using TessaSort.Engine.Nodes;

namespace TessaSort.Economy;

/// <summary>
/// What something costs, and what else is said of it, as the player sees it. What he saw is what he pays and gets: whoever sells it asks first
/// whether that still <see cref="Holds"/>.
/// </summary>
/// <param name="place">Where it stands.</param>
/// <param name="now">As it is at this moment.</param>
/// <param name="show">Puts it before the player's eyes.</param>
public sealed class Quote<T>(Node place, Func<T> now, Action<T> show)
    where T : struct, IEquatable<T>
{
    T? _seen;
    double _changedAt = double.MinValue;

    /// <summary>If not, the player sees it anew, and nothing is sold for this press, nor for a second one that comes too soon to be meant for it.</summary>
    public bool Holds()
    {
        Show();
        return place.World.Clock.Real - _changedAt >= Quote.DoubleTap;
    }

    /// <summary>Keeps up with what changes while the player looks at it.</summary>
    public void Show()
    {
        var current = now();
        if (_seen is { } seen && seen.Equals(current))
            return;
        if (_seen is not null)
            _changedAt = place.World.Clock.Real;
        _seen = current;
        show(current);
    }
}

public static class Quote
{
    /// <summary>A tap that comes so soon after another, in seconds, was meant for what stood there before.</summary>
    public const double DoubleTap = 0.4;
}
