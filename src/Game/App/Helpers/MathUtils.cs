using System.Numerics;

namespace TessaSort.App;

/// <summary>Smooth turning through several rotations, as a spline goes through several points.</summary>
public static class MathUtils
{
    const double Close = 1e-5;

    /// <summary>Between two rotations, bent by the control rotation of each.</summary>
    public static Quaternion GetQuatSquad(float t, Quaternion q0, Quaternion q1, Quaternion a0, Quaternion a1) =>
        Slerp(Slerp(q0, q1, t), Slerp(a0, a1, t), 2 * t * (1 - t));

    /// <summary>The control rotation of the middle one of three.</summary>
    public static Quaternion GetSquadIntermediate(Quaternion q0, Quaternion q1, Quaternion q2)
    {
        var back = Quaternion.Conjugate(q1);
        return q1 * Exp((Log(back * q2) + Log(back * q0)) / -4);
    }

    /// <summary>Takes the way that the signs of the two say, also when it is the longer one: the spline would jump otherwise.</summary>
    public static Quaternion Slerp(Quaternion p, Quaternion q, float t)
    {
        float cos = Quaternion.Dot(p, q);
        // Opposite signs are one and the same rotation.
        if (1 + (double)cos <= Close)
            return p;
        if (1 - (double)cos <= Close)
            return p * (1 - t) + q * t;
        float angle = MathF.Acos(cos);
        return (p * MathF.Sin((1 - t) * angle) + q * MathF.Sin(t * angle)) * (1 / MathF.Sin(angle));
    }

    static Vector3 Log(Quaternion q)
    {
        var axis = new Vector3(q.X, q.Y, q.Z);
        float sin = axis.Length();
        return sin > 0 ? axis * (MathF.Atan2(sin, q.W) / sin) : axis;
    }

    static Quaternion Exp(Vector3 v)
    {
        float angle = v.Length();
        return angle > 0 ? new(v * (MathF.Sin(angle) / angle), MathF.Cos(angle)) : Quaternion.Identity;
    }
}
