namespace TessaSort;

public delegate void GameEventHandler();

/// <summary>
/// Lets features meet that must not know each other: one raises it, all that listen are called at once, in the order in which they
/// came. Whoever listens while it can be seen also stops listening when it is hidden.
/// </summary>
public sealed class GameEvent
{
    public event GameEventHandler? Handler;

    public void Invoke() => Handler.Tell(static listener => listener());
}
