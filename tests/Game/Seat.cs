using System.Reflection;

namespace TessaSort.Tests;

/// <summary>
/// Several games run side by side in a test. They share their static names, which each of them therefore finds as it left them: whoever plays
/// takes his seat first.
/// </summary>
sealed class Seat
{
    static readonly FieldInfo[] Names =
    [
        .. typeof(Game)
            .Assembly.GetTypes()
            .Where(type => !type.ContainsGenericParameters)
            .SelectMany(type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Where(field => !field.IsLiteral && !field.IsInitOnly),
    ];

    static Seat? _taken;

    readonly SynchronizationContext? _outer = SynchronizationContext.Current;
    object?[] _values = new object?[Names.Length];
    SynchronizationContext? _context;

    public void Take()
    {
        if (_taken == this)
            return;
        _taken?.Leave();
        _taken = this;
        for (int i = 0; i < Names.Length; i++)
            Names[i].SetValue(null, _values[i]);
        SynchronizationContext.SetSynchronizationContext(_context);
    }

    /// <summary>Nobody sits there any more.</summary>
    public void Free()
    {
        Take();
        Statics.Forget();
        _taken = null;
        SynchronizationContext.SetSynchronizationContext(_outer);
    }

    void Leave()
    {
        _values = [.. Names.Select(field => field.GetValue(null))];
        _context = SynchronizationContext.Current;
    }
}
