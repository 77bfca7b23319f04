using System.Runtime.InteropServices;

namespace TessaSort.Desktop;

/// <summary>
/// Hears clicks that begin and end between two frames, as a light tap on a touchpad may. The window library only knows how the button
/// stands when it looks; an X display tells of each one. Other systems are not asked.
/// </summary>
sealed unsafe partial class QuickClicks
{
    const int AllPointers = 1;
    const int GenericEvent = 35;
    const int ButtonUp = 16;
    const int Left = 1;

    // Larger than any event of the display.
    const int EventSize = 256;

    readonly nint _display;
    int _made;
    int _due;
    int _heard;

    /// <summary>Listens on a connection of its own, or not at all where there is none.</summary>
    public QuickClicks(nint display)
    {
        if (display == 0)
            return;
        try
        {
            // Only from this version on are presses told that another program, here the window, has grabbed.
            int major = 2;
            int minor = 2;
            if (XIQueryVersion(display, &major, &minor) != 0)
                return;
            byte* wanted = stackalloc byte[4] { 0, 0, 1 << (ButtonUp - 16), 0 };
            var mask = new EventMask(AllPointers, 4, (nint)wanted);
            XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            _display = display;
        }
        catch (DllNotFoundException) { }
    }

    /// <summary>
    /// Asked once a frame: whether there was a click that the window did not hear. It is told a frame late, to be sure of that.
    /// </summary>
    public bool WasMissed(bool windowHeardPress)
    {
        if (windowHeardPress)
            _heard++;
        bool isMissed = _due > _heard;
        _heard = Math.Max(_heard, _due);
        Read();
        _due = _made;
        return isMissed;
    }

    void Read()
    {
        if (_display == 0)
            return;
        byte* buffer = stackalloc byte[EventSize];
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, buffer);
            var cookie = (Cookie*)buffer;
            if (cookie->Type != GenericEvent || XGetEventData(_display, cookie) == 0)
                continue;
            if (cookie->Kind == ButtonUp && cookie->Press->Button == Left)
                _made++;
            XFreeEventData(_display, cookie);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    readonly record struct EventMask(int Device, int Length, nint Mask);

    [StructLayout(LayoutKind.Sequential)]
    struct Cookie
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public uint Number;
        public RawPress* Press;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawPress
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension;
        public int Kind;
        public nuint Time;
        public int Device;
        public int Source;
        public int Button;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, byte* buffer);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Cookie* cookie);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Cookie* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, int* major, int* minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
