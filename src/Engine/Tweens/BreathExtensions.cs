using TessaSort.Engine.Nodes;
using TessaSort.Engine.Routines;

namespace TessaSort.Engine.Tweens;

/// <summary>
/// Idle life: half a second every few seconds, in step with all others. In between nothing moves, and a picture in which nothing moves is
/// not drawn again. What moves without end keeps the machine busy for as long as it can be seen.
/// </summary>
public static class BreathExtensions
{
    const float Seconds = 0.5f;

    /// <summary>Swells by a share of its size and comes back.</summary>
    public static void Breathe(this Node node, float growth) =>
        node.Breathe(() => node.PunchScale(node.Scale * growth, Seconds, vibrato: 4));

    /// <summary>Begins whatever shows that the thing is alive, and is over within half a second.</summary>
    public static void Breathe(this Node node, Action live) => node.Run(Breathing(live));

    static IEnumerator<Wait> Breathing(Action live)
    {
        while (true)
        {
            yield return Wait.Breath;
            live();
        }
    }
}
