/*
 * Carries one value to all listeners through Tell; Raise is virtual, so a derived event can add to
 * it.
 */
namespace TessaSort;

public delegate void GameEventHandlerWithParam<in T>(T value);

/// <summary>A <see cref="GameEvent"/> that carries a value.</summary>
public class GameEventWithParam<T>
{
    public event GameEventHandlerWithParam<T>? Handler;

    public virtual void Raise(T value) => Handler.Tell(listener => listener(value));
}

public sealed class GameEventWithBoolParam : GameEventWithParam<bool>;
