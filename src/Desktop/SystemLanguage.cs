/*
 * Asks the operating system for the player's preferred language: through kernel32 on Windows,
 * CoreFoundation on macOS, and environment variables elsewhere. Each way ends in a name with
 * hyphens or, when nothing is found, an empty string.
 */
using System.Runtime.InteropServices;

namespace TessaSort.Desktop;

/// <summary>
/// Which language the player's system speaks, as in "de-AT". The runtime does not tell, since the game runs without its data on
/// cultures.
/// </summary>
static unsafe partial class SystemLanguage
{
    const string CoreFoundation = "/System/Library/Frameworks/CoreFoundation.framework/CoreFoundation";
    /// <summary>
    /// Room for the name with its closing zero, counted in characters on Windows and in bytes on
    /// macOS.
    /// </summary>
    const int Length = 85;
    const uint Utf8 = 0x08000100;

    public static string Name =>
        OperatingSystem.IsWindows() ? FromWindows()
        : OperatingSystem.IsMacOS() ? FromMac()
        : FromEnvironment();

    // As in "de_AT.UTF-8" or, for several, "de_AT:de:en".
    static string FromEnvironment()
    {
        string[] variables = ["LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"];
        // The order of the list decides: the first variable that is neither missing nor empty
        // wins.
        string? name = variables.Select(Environment.GetEnvironmentVariable).FirstOrDefault(value => value is { Length: > 0 });
        // Cuts at the first separator, so "de_AT:de:en" and "de_AT.UTF-8" both give "de-AT".
        return name?.Split(':', '.', '@')[0].Replace('_', '-') ?? "";
    }

    static string FromWindows()
    {
        char* name = stackalloc char[Length];
        // The call returns 0 when it fails, and the buffer is then not read.
        return LCIDToLocaleName(GetUserDefaultUILanguage(), name, Length, 0) > 0 ? new(name) : "";
    }

    static string FromMac()
    {
        byte* name = stackalloc byte[Length];
        nint languages = CFLocaleCopyPreferredLanguages();
        // The count is checked first, because an empty list has no element 0. The copy yields 0 if
        // the text does not fit.
        bool isKnown = CFArrayGetCount(languages) > 0 && CFStringGetCString(CFArrayGetValueAtIndex(languages, 0), name, Length, Utf8) != 0;
        // A Copy function hands over ownership, so the list is released here, but only after its
        // text has been copied: the element belongs to the list.
        CFRelease(languages);
        return isKnown ? Marshal.PtrToStringUTF8((nint)name)! : "";
    }

    [LibraryImport("kernel32")]
    private static partial ushort GetUserDefaultUILanguage();

    [LibraryImport("kernel32")]
    private static partial int LCIDToLocaleName(uint language, char* name, int length, uint flags);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFLocaleCopyPreferredLanguages();

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetCount(nint array);

    [LibraryImport(CoreFoundation)]
    private static partial nint CFArrayGetValueAtIndex(nint array, nint index);

    /// <summary>
    /// CoreFoundation's Boolean is a single byte, hence the return type.
    /// </summary>
    [LibraryImport(CoreFoundation)]
    private static partial byte CFStringGetCString(nint text, byte* buffer, nint size, uint encoding);

    [LibraryImport(CoreFoundation)]
    private static partial void CFRelease(nint thing);
}
