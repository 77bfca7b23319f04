using System.Numerics;

namespace TessaSort.Engine.Drawing;

public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray meets the plane through a point, if it does.</summary>
    public Vector3? Meets(Vector3 point, Vector3 normal)
    {
        float slope = Vector3.Dot(Direction, normal);
        if (MathF.Abs(slope) < 1e-6f)
            return null;
        float distance = Vector3.Dot(point - Origin, normal) / slope;
        return distance >= 0 ? At(distance) : null;
    }
}
