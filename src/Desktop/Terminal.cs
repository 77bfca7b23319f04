using System.Runtime.InteropServices;

namespace TessaSort.Desktop;

/// <summary>Says something where the game has no window.</summary>
static partial class Terminal
{
    const int OfParent = -1;
    const int ErrorIcon = 0x10;

    public static void Say(string text, bool isError = false)
    {
        // There the game has no terminal of its own. It borrows the one that it was started in, if any.
        if (OperatingSystem.IsWindows() && !AttachConsole(OfParent))
            _ = MessageBox(0, text, "TessaSort", isError ? ErrorIcon : 0);
        else
            (isError ? Console.Error : Console.Out).WriteLine(text);
    }

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AttachConsole(int process);

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, int kind);
}
