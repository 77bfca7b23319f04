using System.Reflection;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort;

/// <summary>
/// The names that the whole game shares, such as <c>Cell.Merged</c> or <c>SoundSettings.IsMusicEnabled</c>, are static and live as long
/// as one game. Each game begins with them empty.
/// </summary>
/// <remarks>
/// So a static that changes never starts with a value of its own: it starts as null, 0 or false, or is made on first use.
/// </remarks>
static class Statics
{
    static Device? _device;

    /// <summary>There is a game, and not only a rule that is tried by itself.</summary>
    public static bool HasGame => _device is not null;

    /// <summary>What the game runs on, for static names alone. Everything else is given what it needs.</summary>
    public static Device Device => _device ?? throw new InvalidOperationException("No game has begun.");

    /// <summary>The first thing a game does, before it creates a variable.</summary>
    public static void Begin(Device device)
    {
        // A game that was properly closed has forgotten everything by itself; here one was not.
        if (HasGame)
            Forget();
        _device = device;
        DBManager.Open(device.Preferences);
    }

    /// <summary>Forgets everything, and tells of every node that has gone without taking its ear from an event.</summary>
    public static void Forget()
    {
        foreach (var type in typeof(Statics).Assembly.GetTypes())
        {
            if (type.ContainsGenericParameters)
                continue;
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            {
                if (field.IsLiteral || field.IsInitOnly || field.GetValue(null) is not { } value)
                    continue;
                foreach (var listener in Delegate.EnumerateInvocationList(value as MulticastDelegate))
                    if (listener.Target is Node { IsGone: true } node)
                        Log.Error("Statics", $"{node.GetType().Name} is gone and still listens to {type.Name}.{field.Name}.");
                field.SetValue(null, null);
            }
        }
    }
}
