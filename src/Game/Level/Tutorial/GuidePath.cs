using System.Numerics;

namespace TessaSort.Level;

/// <summary>The bent way of a finger from a stack of the tray to where it lets go, so that the stack falls where it belongs.</summary>
readonly record struct GuidePath(Vector3 Start, Vector3 End)
{
    // A way straight up bends, too.
    const float LeastBend = 0.5f;

    public float Length => Vector3.Distance(Start, End);

    public Vector3 At(float share)
    {
        float side = Start.X > 0 ? 1 : -1;
        var bend = new Vector3(Start.X + side * LeastBend, 0, (Start.Z + End.Z) / 2);
        return Vector3.Lerp(Vector3.Lerp(Start, bend, share), Vector3.Lerp(bend, End, share), share);
    }
}
