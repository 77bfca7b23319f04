using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Routines;

/// <summary>What a routine waits for before it goes on.</summary>
public readonly struct Wait
{
    internal enum Kind
    {
        Frame,
        Seconds,
        RealSeconds,
        Breath,
        Until,
        Activity,
        Task,
        Steps,
    }

    static readonly Action Nothing = static () => { };

    Wait(Kind what, float seconds = 0, object? subject = null, Action? failed = null) =>
        (What, Amount, Subject, Failed) = (what, seconds, subject, failed);

    internal Kind What { get; }

    internal float Amount { get; }

    internal object? Subject { get; }

    /// <summary>What follows a failure of guarded steps.</summary>
    internal Action? Failed { get; }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => new(Kind.Frame);

    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);

    /// <summary>Also passes while engine time stands still.</summary>
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);

    /// <summary>Until all idle things breathe.</summary>
    public static Wait Breath => new(Kind.Breath);

    public static Wait Until(Func<bool> condition) => new(Kind.Until, subject: condition);

    /// <summary>
    /// Until these steps are through. They are a part of the routine: it goes into them and out of them without losing a frame, and fails
    /// and ends together with them.
    /// </summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Steps, subject: steps);

    /// <summary>The same, but their failure stays their own: it is logged, and the routine goes on after them.</summary>
    public static Wait Guarded(IEnumerator<Wait> steps) => new(Kind.Steps, subject: steps, failed: Nothing);

    /// <summary>The same for somebody else's steps, which may fail before there are any.</summary>
    public static Wait Guarded(Func<IEnumerator<Wait>> steps, Action? failed = null) =>
        new(Kind.Steps, subject: steps, failed: failed ?? Nothing);

    /// <summary>Until a routine, a tween or a scene's loading is over, however it ended.</summary>
    public static Wait For(Activity activity) => new(Kind.Activity, subject: activity);

    /// <summary>Until a task has ended; its failure is the routine's to look at.</summary>
    public static Wait For(Task task) => new(Kind.Task, subject: task);
}
