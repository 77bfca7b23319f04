using System.Runtime.InteropServices;

namespace TessaSort.Desktop;

/// <summary>
/// Gives back to the system what playing and drawing have left behind, now and then while a picture stands still: then nobody waits for the
/// next. Without it, what drawing without a graphics card needed at its most would stay with the game.
/// </summary>
sealed partial class Tidying
{
    const double SecondsOfRest = 0.7;
    const double SecondsBetween = 60;

    bool _canTrim = OperatingSystem.IsLinux();
    double _next = SecondsBetween;

    /// <summary>Nothing moves.</summary>
    /// <param name="now">In seconds.</param>
    /// <param name="drawn">When the picture was last drawn.</param>
    public void Rest(double now, double drawn)
    {
        if (now < _next || now - drawn < SecondsOfRest)
            return;
        _next = now + SecondsBetween;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!_canTrim)
            return;
        try
        {
            malloc_trim(0);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // This system's C library has no such function, and manages memory in its own way.
            _canTrim = false;
        }
    }

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint kept);
}
