using System.Collections.Concurrent;

namespace TessaSort.Engine.Nodes;

/// <summary>Brings awaited work back to the thread that runs the frames.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _waiting = new();
    readonly int _thread = Environment.CurrentManagedThreadId;

    public override void Post(SendOrPostCallback callback, object? state) => _waiting.Enqueue((callback, state));

    public override void Send(SendOrPostCallback callback, object? state)
    {
        if (Environment.CurrentManagedThreadId == _thread)
            callback(state);
        else
            throw new NotSupportedException("Nothing may block another thread on a frame; post instead.");
    }

    /// <summary>Begins work that comes back here whenever it has waited for something.</summary>
    public T Begin<T>(Func<T> work)
    {
        var outer = Current;
        SetSynchronizationContext(this);
        try
        {
            return work();
        }
        finally
        {
            SetSynchronizationContext(outer);
        }
    }

    /// <summary>Runs what has arrived since the last frame; what that sets off waits for the next.</summary>
    public void RunWaiting()
    {
        var outer = Current;
        SetSynchronizationContext(this);
        for (int count = _waiting.Count; count > 0 && _waiting.TryDequeue(out var work); count--)
        {
            try
            {
                work.Callback(work.State);
            }
            catch (Exception exception)
            {
                Log.Error("MainThread", exception);
            }
        }
        SetSynchronizationContext(outer);
    }
}
