using System.Runtime.InteropServices;

namespace TessaSort.Desktop;

/// <summary>
/// What the window library keeps to itself. An X display tells of clicks that begin and end between two frames, as a light tap on a
/// touchpad may, where the library only knows how the button stands when it looks; and of windows that move or close, under which ours
/// may have lost its picture. Other systems are not asked: they keep the pictures of their windows.
/// </summary>
sealed unsafe partial class DisplayNews
{
    const int AllPointers = 1;
    const int GenericEvent = 35;
    const int ButtonUp = 16;
    const int Left = 1;
    const nint WindowsMoving = 1 << 19;

    // Larger than any event of the display.
    const int EventSize = 256;

    readonly nint _display;
    int _made;
    int _due;
    int _heard;

    /// <summary>Listens on a connection of its own, or not at all where there is none.</summary>
    public DisplayNews(nint display)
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
            XSelectInput(display, XDefaultRootWindow(display), WindowsMoving);
            _display = display;
        }
        catch (DllNotFoundException) { }
    }

    /// <summary>Windows moved, came or went since the frame before.</summary>
    public bool HaveWindowsMoved { get; private set; }

    /// <summary>
    /// Asked once a frame: whether there was a click that the window did not hear. It is told a frame late, to be sure of that.
    /// </summary>
    public bool WasClickMissed(bool windowHeardPress)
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
        HaveWindowsMoved = false;
        if (_display == 0)
            return;
        byte* buffer = stackalloc byte[EventSize];
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, buffer);
            var cookie = (Cookie*)buffer;
            HaveWindowsMoved |= cookie->Type != GenericEvent;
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
    private static partial int XSelectInput(nint display, nuint window, nint events);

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
