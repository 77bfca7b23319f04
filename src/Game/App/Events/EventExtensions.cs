namespace TessaSort;

/// <summary>How every event of the game is raised: who fails while he listens is named in the log, and all others hear it.</summary>
static class EventExtensions
{
    public static void Tell(this Action? listeners) => listeners.Tell(static listener => listener());

    public static void Tell<T>(this Action<T>? listeners, T value) => listeners.Tell(listener => listener(value));

    public static void Tell<T>(this T? listeners, Action<T> call)
        where T : Delegate
    {
        if (Statics.HasGame)
            Statics.Device.World.Tell(listeners, call);
        else
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
                call(listener);
    }
}
