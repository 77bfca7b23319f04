/*
 * Describes the computer as a Machine, which Read puts together from what the system tells. Model
 * and Processor look into the registry on Windows and into system files on Linux, and give null
 * elsewhere. Named then puts the system's name or the architecture in the gap. Memory comes from
 * the garbage collector in bytes, and the shift by 20 makes mebibytes: 8 GiB become 8192.
 */
using System.Runtime.InteropServices;
using Microsoft.Win32;
using TessaSort.Engine;

namespace TessaSort.Desktop;

/// <summary>Which computer the game runs on. Its own name is its owner's business, and not asked for.</summary>
static class SystemParts
{
    const string WindowsBios = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\BIOS";
    const string WindowsProcessor = @"HKEY_LOCAL_MACHINE\HARDWARE\DESCRIPTION\System\CentralProcessor\0";

    static string Architecture => $"{RuntimeInformation.OSArchitecture}";

    static string SystemName =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "Mac"
        : "Linux";

    /// <param name="graphics">What draws the window.</param>
    public static Machine Read(string graphics) =>
        new(
            Named(Model(), SystemName),
            Named(Processor(), Architecture),
            graphics,
            (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20)
        );

    static string Named(string? name, string otherwise) => string.IsNullOrWhiteSpace(name) ? otherwise : name.Trim();

    static string? Model() =>
        OperatingSystem.IsWindows() ? Registry.GetValue(WindowsBios, "SystemProductName", null) as string
        : OperatingSystem.IsLinux() ? FirstLine("/sys/class/dmi/id/product_name")
        : null;

    /// <summary>
    /// On Linux, what follows the last colon counts: "model name : Some CPU" gives " Some CPU",
    /// whose space Named trims.
    /// </summary>
    static string? Processor() =>
        OperatingSystem.IsWindows() ? Registry.GetValue(WindowsProcessor, "ProcessorNameString", null) as string
        : OperatingSystem.IsLinux() ? FirstLine("/proc/cpuinfo", "model name")?.Split(':')[^1]
        : null;

    /// <summary>
    /// Null if the file is missing or unreadable, or no line fits.
    /// </summary>
    static string? FirstLine(string path, string beginning = "")
    {
        try
        {
            // Lines are read lazily, so reading ends at the first fit.
            return File.ReadLines(path).FirstOrDefault(line => line.StartsWith(beginning, StringComparison.Ordinal));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
