using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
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
    int _building;
    int _closing;

    /// <summary>What goes wrong now is logged, and no news: its report could go wrong in the same way.</summary>
    public bool IsBuilding => _building == Environment.CurrentManagedThreadId;

    /// <param name="name">What the log calls it when it fails.</param>
    public void Add(Action build, [CallerArgumentExpression(nameof(build))] string name = "")
    {
        if (receiver.IsReceiving && !DBManager.IsScratch && _waiting.Count < MostWaiting)
            Then(build, name);
    }

    /// <summary>Does something once all reports up to here are built, which may need what it changes.</summary>
    public void Then(Action act, [CallerArgumentExpression(nameof(act))] string name = "")
    {
        _waiting.Enqueue((name, act));
        if (_closing == Environment.CurrentManagedThreadId)
            Flush();
    }

    /// <summary>No further frame comes, though others may still have something to say.</summary>
    public void Close()
    {
        _closing = Environment.CurrentManagedThreadId;
        Flush();
    }

    public void Frame()
    {
        if (!_waiting.IsEmpty)
            Flush();
    }

    /// <summary>Builds all that wait.</summary>
    public void Flush()
    {
        if (IsBuilding)
            return;
        _building = Environment.CurrentManagedThreadId;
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
        _building = 0;
    }
}
