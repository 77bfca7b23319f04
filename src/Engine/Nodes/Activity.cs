namespace TessaSort.Engine.Nodes;

/// <summary>When in a frame an activity takes its step.</summary>
public enum Turn
{
    Routines,
    Tweens,
}

/// <summary>
/// Something that goes on over frames and belongs to a node: it steps while the node is active and is stopped when the node is
/// hidden or destroyed. Started before its node was ever active, it begins when the node becomes so.
/// </summary>
public abstract class Activity
{
    public Node? Owner { get; internal set; }

    public bool IsOver { get; private set; }

    internal bool HasBegun { get; set; }

    protected internal abstract Turn Turn { get; }

    /// <summary>Runs once, when the activity begins.</summary>
    protected internal virtual void Begin() { }

    protected internal abstract void Step(Clock clock);

    /// <summary>Runs once, however the activity ended.</summary>
    protected virtual void Ended() { }

    /// <summary>Ends the activity where it stands.</summary>
    public void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        Owner?.Forget(this);
        if (Owner?.WorldOrNull is { } world)
            world.Guard(this, static (activity, _) => activity.Ended());
        else
            Ended();
    }
}
