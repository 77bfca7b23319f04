/*
 * Runs nested iterators as one routine, on a stack with the innermost on top. Step checks whether
 * the current wait has passed; Continue then moves the top on, going into and out of nested steps
 * within the same frame, until one yields a wait that takes time. A failure drops steps down to
 * the nearest guarded ones; with none on the stack, the exception leaves the routine.
 */
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Routines;

/// <summary>Code that runs over many frames: it goes on once a frame, from one wait to the next.</summary>
public sealed class Routine(IEnumerator<Wait> steps) : Activity
{
    // The steps that it is in, and below them those that wait for them. Guarded ones know what follows their failure.
    readonly Stack<(IEnumerator<Wait> Steps, Action? Failed)> _steps = new([(steps, null)]);
    Wait _wait;
    double _due;
    /// <summary>
    /// The frame in which the steps last moved. Step demands a later one, so even a wait of zero
    /// seconds lasts until the next frame.
    /// </summary>
    long _frame;
    bool _isRunning;

    protected internal override Turn Turn => Turn.Routines;

    protected internal override void Begin() => Continue(Owner!.World.Clock);

    protected internal override void Step(Clock clock)
    {
        if (clock.Frame > _frame && IsDue(clock))
            Continue(clock);
    }

    protected override void Ended()
    {
        // An iterator cannot be disposed of by its own code; it is then when that code has come to its next wait.
        if (!_isRunning)
            LeaveSteps();
    }

    bool IsGuarded
    {
        get
        {
            foreach (var (_, failed) in _steps)
                if (failed is not null)
                    return true;
            return false;
        }
    }

    bool IsDue(Clock clock) =>
        _wait.What switch
        {
            Wait.Kind.Frame => true,
            Wait.Kind.Seconds => clock.Now >= _due,
            Wait.Kind.RealSeconds => clock.Real >= _due,
            Wait.Kind.Breath => clock.IsBreath,
            Wait.Kind.Until => IsTrue((Func<bool>)_wait.Subject!),
            Wait.Kind.Activity => ((Activity)_wait.Subject!).IsOver,
            Wait.Kind.Task => ((Task)_wait.Subject!).IsCompleted,
            _ => false,
        };

    bool IsTrue(Func<bool> condition)
    {
        try
        {
            return condition();
        }
        catch (Exception exception) when (IsGuarded)
        {
            LeaveGuarded(exception);
            // The steps that waited have just left the stack, so their wait counts as over and
            // those below go on in this frame.
            return true;
        }
    }

    void Continue(Clock clock)
    {
        _frame = clock.Frame;
        _isRunning = true;
        try
        {
            while (!IsOver && !IsAtNextWait(clock)) { }
        }
        finally
        {
            _isRunning = false;
        }
        // Catches up on the disposal that Ended puts off when the routine is stopped from within
        // its own steps.
        if (IsOver)
            LeaveSteps();
    }

    bool IsAtNextWait(Clock clock)
    {
        var steps = _steps.Peek().Steps;
        bool goesOn;
        try
        {
            goesOn = steps.MoveNext();
        }
        catch (Exception exception) when (IsGuarded)
        {
            LeaveGuarded(exception);
            return false;
        }
        if (!goesOn)
        {
            _steps.Pop().Steps.Dispose();
            if (_steps.Count == 0)
                Stop();
            return false;
        }
        if (steps.Current.What == Wait.Kind.Steps)
        {
            GoInto(steps.Current);
            return false;
        }
        Begin(steps.Current, clock);
        return true;
    }

    void GoInto(Wait wait)
    {
        if (wait.Subject is not Func<IEnumerator<Wait>> begin)
        {
            _steps.Push(((IEnumerator<Wait>)wait.Subject!, wait.Failed));
            return;
        }
        // If the call itself throws, nothing has been pushed, and the steps that asked for it
        // simply go on.
        try
        {
            _steps.Push((begin(), wait.Failed));
        }
        catch (Exception exception)
        {
            Owner!.World.Report(CodeName.Of(begin), exception);
            wait.Failed!();
        }
    }

    /// <summary>
    /// Call it only while IsGuarded holds, or the stack runs empty. With A at the bottom, guarded B
    /// on it and plain C on top, a throw in C disposes C, then B, is reported under B's name, and A
    /// goes on.
    /// </summary>
    void LeaveGuarded(Exception exception)
    {
        IEnumerator<Wait> steps;
        Action? failed;
        do
        {
            (steps, failed) = _steps.Pop();
            steps.Dispose();
        } while (failed is null);
        Owner!.World.Report(CodeName.OfSteps(steps), exception);
        failed();
    }

    void LeaveSteps()
    {
        while (_steps.TryPop(out var left))
            left.Steps.Dispose();
    }

    void Begin(Wait wait, Clock clock)
    {
        _wait = wait;
        // Counted from the clock at the yield: 0.5 s asked for at 10.0 passes in the first later
        // frame at or after 10.5.
        if (wait.What == Wait.Kind.Seconds)
            _due = clock.Now + wait.Amount;
        else if (wait.What == Wait.Kind.RealSeconds)
            _due = clock.Real + wait.Amount;
    }
}
