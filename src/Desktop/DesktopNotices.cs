using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace TessaSort.Desktop;

/// <summary>Says something to the player outside of the window, where his desktop has the usual program for it.</summary>
sealed partial class DesktopNotices
{
    const string Program = "notify-send";
    const string Show = "default";
    const int Interrupt = 2;

    volatile bool _isWanted;

    /// <summary>Whether the player has asked for the game since the last time.</summary>
    public bool TakeWish()
    {
        bool isWanted = _isWanted;
        _isWanted = false;
        return isWanted;
    }

    /// <returns>Whether he has pressed it; null, or an exception, where nobody can say it.</returns>
    public Task<bool>? Say(string title, string text, CancellationToken back) =>
        // The program ends when the notice is gone, and writes what was pressed. Older versions of it do not know these two options.
        Start(title, text, "--wait", $"--action={Show}=TessaSort") is { } process
            ? Listen(process, title, text, back)
            : null;

    static Process? Start(string title, string text, params string[] options)
    {
        // What is said reaches the program as it is: no command line reads it, and nothing in it counts as an option.
        var start = new ProcessStartInfo(Program, [.. options, "--app-name=TessaSort", "--icon=applications-games", "--", title, text])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            return OperatingSystem.IsLinux() ? Process.Start(start) : null;
        }
        catch (Win32Exception)
        {
            return null;
        }
    }

    static async Task SayOnly(string title, string text)
    {
        using var process = Start(title, text)!;
        await process.WaitForExitAsync().ConfigureAwait(false);
        if (process.ExitCode != 0)
            throw new IOException("The desktop shows no notices.");
    }

    async Task<bool> Listen(Process process, string title, string text, CancellationToken back)
    {
        using (process)
        // An interrupted program takes its notice with it.
        using (back.Register(() => kill(process.Id, Interrupt)))
        {
            string pressed = await process.StandardOutput.ReadToEndAsync().ConfigureAwait(false);
            await process.WaitForExitAsync().ConfigureAwait(false);
            if (process.ExitCode != 0 && !back.IsCancellationRequested)
                await SayOnly(title, text).ConfigureAwait(false);
            _isWanted |= pressed.Trim() == Show;
            return pressed.Trim() == Show;
        }
    }

    [LibraryImport("libc")]
    private static partial int kill(int process, int signal);
}
