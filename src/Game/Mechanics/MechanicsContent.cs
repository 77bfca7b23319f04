using System.Reflection;
using TessaSort.Board;

namespace TessaSort.Mechanics;

/// <summary>
/// Makes the special things known to the board: every <see cref="ACellState"/> there is, by its static <c>Settings</c>. So many people can
/// build some at the same time.
/// </summary>
public static class MechanicsContent
{
    /// <summary>Those that somebody has built.</summary>
    public static readonly IReadOnlyList<CellState> States = [.. Types.Select(type => SettingsOf(type).State)];

    static IEnumerable<Type> Types =>
        typeof(MechanicsContent).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsSubclassOf(typeof(ACellState)));

    public static void AddTo(CellStateFactory factory)
    {
        foreach (var type in Types)
            factory.Add(SettingsOf(type), setup => Make(type, setup));
    }

    static CellStateProperties SettingsOf(Type type) =>
        type.GetField("Settings")?.GetValue(null) as CellStateProperties
        ?? throw new InvalidOperationException($"{type.Name} needs a public static field Settings.");

    static ACellState Make(Type type, CellStateSetup setup) =>
        (ACellState)Activator.CreateInstance(type, BindingFlags.DoNotWrapExceptions, null, [setup], null)!;
}
