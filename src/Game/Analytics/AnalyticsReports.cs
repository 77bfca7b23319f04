using System.Collections.Concurrent;
using TessaSort.Engine.Nodes;
using TessaSort.Services;

namespace TessaSort.Analytics;

/// <summary>
/// Builds each report after the frame that caused it, and none that nobody wants. One that fails is logged once, and all others go on.
/// </summary>
public sealed class AnalyticsReports(IReports receiver) : Node, IFrame
{
    // Something fails in every frame, or the game stands still.
    const int MostWaiting = 1000;

    // Errors are reported too, and come from any thread.
    readonly ConcurrentQueue<(string Name, Action Do)> _waiting = new();
    readonly HashSet<string> _failed = [];

    /// <summary>What goes wrong now is logged, and no news: its report could go wrong in the same way.</summary>
    public bool IsBuilding { get; private set; }

    /// <param name="name">What the log calls it when it fails.</param>
    public void Add(string name, Action build)
    {
        if (receiver.IsReceiving && _waiting.Count < MostWaiting)
            _waiting.Enqueue((name, build));
    }

    /// <summary>Does something once all reports up to here are built, which may need what it changes.</summary>
    public void Then(string name, Action act) => _waiting.Enqueue((name, act));

    public void Frame()
    {
        if (!_waiting.IsEmpty)
            Flush();
    }

    /// <summary>Builds all that wait, for there may be no further frame.</summary>
    public void Flush()
    {
        IsBuilding = true;
        while (_waiting.TryDequeue(out var report))
        {
            try
            {
                report.Do();
            }
            catch (Exception exception)
            {
                if (_failed.Add(report.Name))
                    Log.Error("Reports", $"{report.Name} is not reported: {exception}");
            }
        }
        IsBuilding = false;
    }
}
