using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace TessaSort.Desktop;

/// <summary>The display that a window opens on.</summary>
static partial class Display
{
    static readonly string[] SoftwareRenderers = ["llvmpipe", "softpipe", "swiftshader", "swrast", "gdi generic", "basic render"];

    // Without OpenGL, with one too old, and with none that draws what we ask for.
    static readonly string[] NoOpenGL = ["GLFW: Error: 65542", "GLFW: Error: 65543", "GLFW: Error: 65545"];

    const string RendererIs = "Renderer:";

    /// <summary>What draws the pictures, as it calls itself.</summary>
    public static string Renderer { get; private set; } = "";

    /// <summary>Pictures are drawn by the processor: there is no graphics card, or none that the system knows how to use.</summary>
    public static bool IsSoftware { get; private set; }

    /// <summary>Our own connection to an X display, if that is what the window stands on.</summary>
    public static nint Connection { get; private set; }

    /// <summary>
    /// Opens the window, with smooth edges where a graphics card makes them at no cost. Where no window can open, the program ends with a
    /// sentence that says so.
    /// </summary>
    public static unsafe void Open(int width, int height, ConfigFlags flags)
    {
        if (!IsThere())
            GiveUp();
        // The library tells the renderer's name only in its log and only while a window opens, and smooth edges must be asked for before.
        // So a card gets a second window; the first is never seen.
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.SetTraceLogCallback(&Listen);
        Raylib.SetConfigFlags(flags | ConfigFlags.HiddenWindow);
        Raylib.InitWindow(width, height, "TessaSort");
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        if (IsSoftware)
            KeepMemory();
        else
        {
            Raylib.CloseWindow();
            Raylib.SetConfigFlags(ConfigFlags.Msaa4xHint);
            Raylib.InitWindow(width, height, "TessaSort");
        }
        if (!flags.HasFlag(ConfigFlags.HiddenWindow))
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
    }

    /// <summary>
    /// Asks for the display before the window library does, which does not survive a missing one. The connection stays open: a virtual
    /// display starts afresh when its last guest leaves, and turns others away meanwhile.
    /// </summary>
    static bool IsThere()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        try
        {
            return (Connection = XOpenDisplay(0)) != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Listen(int level, sbyte* format, sbyte* arguments)
    {
        string line = Logging.GetLogMessage((nint)format, (nint)arguments);
        // It tells why it got no window, and then crashes for want of one.
        if (NoOpenGL.Any(line.StartsWith))
            GiveUp();
        if (!line.Contains(RendererIs))
            return;
        Renderer = line.Split(RendererIs)[^1].Trim();
        IsSoftware = SoftwareRenderers.Any(name => Renderer.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    static void GiveUp()
    {
        Terminal.Say("TessaSort needs a display with OpenGL 3.3 to open its window.", isError: true);
        Environment.Exit(1);
    }

    /// <summary>
    /// Who draws with the processor needs large pieces of memory for every single mesh. Linux takes each back at once and clears it before
    /// it gives it out again, which can take three times as long as the drawing. So what was needed once stays with the program.
    /// </summary>
    static void KeepMemory()
    {
        const int trimThreshold = -1;
        const int mapThreshold = -3;
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            mallopt(trimThreshold, 64 << 20);
            mallopt(mapThreshold, 32 << 20);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // This system's C library has no such function, and manages memory in its own way.
        }
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int parameter, int value);
}
