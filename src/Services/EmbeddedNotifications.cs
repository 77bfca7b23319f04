using System.Diagnostics;
using TessaSort.Engine.Nodes;

namespace TessaSort.Services;

/// <summary>A desktop lets every program speak, and asks nobody. Who wants it quiet says so in its settings.</summary>
public sealed class EmbeddedNotifications(Failures failures) : INotifications
{
    public bool IsAllowed => failures.Notifications == Failure.None;

    public async Task<bool> Request()
    {
        await Task.Yield();
        return IsAllowed;
    }

    public void OpenSettings()
    {
        string page =
            OperatingSystem.IsWindows() ? "ms-settings:notifications"
            : OperatingSystem.IsMacOS() ? "x-apple.systempreferences:com.apple.preference.notifications"
            : "";
        if (page.Length > 0)
            Process.Start(new ProcessStartInfo(page) { UseShellExecute = true })?.Dispose();
        else
            Log.Info("Notifications", "Every desktop has this page elsewhere; the player finds it in his system's settings.");
    }
}
