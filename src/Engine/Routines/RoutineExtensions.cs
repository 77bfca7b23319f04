using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Routines;

public static class RoutineExtensions
{
    /// <summary>Runs a routine that belongs to this node: at once up to its first wait, then on from frame to frame.</summary>
    public static Routine Run(this Node node, IEnumerator<Wait> steps) => node.Run(new Routine(steps));

    /// <summary>Calls back after some engine time, unless the node is hidden or gone by then.</summary>
    public static Routine After(this Node node, float seconds, Action action) => node.Run(Later(Wait.Seconds(seconds), action));

    /// <summary>Calls back after some real time, also while engine time stands still.</summary>
    public static Routine AfterReal(this Node node, float seconds, Action action) => node.Run(Later(Wait.RealSeconds(seconds), action));

    static IEnumerator<Wait> Later(Wait wait, Action action)
    {
        yield return wait;
        action();
    }
}
