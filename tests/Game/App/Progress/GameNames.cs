using System.Reflection;

namespace TessaSort.Tests.App;

/// <summary>
/// What one of several games that run side by side calls by static names, which they all share. <see cref="Enter"/> changes to this one.
/// </summary>
sealed class GameNames : IDisposable
{
    static readonly FieldInfo[] Names =
    [
        .. typeof(Game)
            .Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => !field.IsLiteral && !field.IsInitOnly),
    ];

    static GameNames? _active;

    readonly SynchronizationContext? _outer = SynchronizationContext.Current;
    object?[]? _values;
    SynchronizationContext? _context;

    public void Enter()
    {
        if (_active == this)
            return;
        if (_active is not null)
            (_active._values, _active._context) = ([.. Names.Select(field => field.GetValue(null))], SynchronizationContext.Current);
        _active = this;
        if (_values is null)
            return;
        for (int i = 0; i < Names.Length; i++)
            Names[i].SetValue(null, _values[i]);
        SynchronizationContext.SetSynchronizationContext(_context);
    }

    /// <summary>Its game is over.</summary>
    public void Dispose()
    {
        Statics.Forget();
        _active = null;
        SynchronizationContext.SetSynchronizationContext(_outer);
    }
}
