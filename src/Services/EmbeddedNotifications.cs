using System.Diagnostics;
using TessaSort.Engine;
using TessaSort.Engine.Nodes;

namespace TessaSort.Services;

/// <summary>
/// A desktop lets every program speak, and asks nobody. Who wants it quiet says so in its settings. The game speaks only as long as it runs, and
/// where it cannot be heard outside of its window, what it has to say waits there.
/// </summary>
public sealed class EmbeddedNotifications : INotifications
{
    readonly Device _device;
    readonly Failures _failures;
    readonly List<(Notice Notice, DateTimeOffset Time)> _pending = [];
    readonly List<(Notice Notice, Task<bool>? Answer)> _said = [];

    CancellationTokenSource _back = new();

    public EmbeddedNotifications(Device device, Failures failures)
    {
        (_device, _failures) = (device, failures);
        device.Resting += SayWhatIsDue;
    }

    public bool IsAllowed => _failures.Notifications == Failure.None;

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

    // By the calendar: a machine may have slept meanwhile.
    public void Post(Notice notice) => _pending.Add((notice, _device.World.Clock.Calendar.AddSeconds(notice.Seconds)));

    public IReadOnlyList<Notice> Cancel()
    {
        Notice[] said =
        [
            .. _said.Select(static said =>
                said.Notice with
                {
                    IsAnswered = said.Answer is null or { IsFaulted: true } or { IsCompletedSuccessfully: true, Result: true },
                    WasShown = said.Answer is { IsFaulted: false },
                }
            ),
        ];
        if (said.Length > 0)
        {
            _back.Cancel();
            _back = new();
        }
        _said.Clear();
        _pending.Clear();
        return said;
    }

    void SayWhatIsDue()
    {
        var now = _device.World.Clock.Calendar;
        foreach (var due in _pending.Where(entry => entry.Time <= now).OrderBy(static entry => entry.Time).ToArray())
        {
            _pending.Remove(due);
            _said.Add((due.Notice, _device.Notify?.Invoke(due.Notice.Title, due.Notice.Text, _back.Token)));
        }
    }
}
