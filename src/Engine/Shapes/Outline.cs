using System.Numerics;

namespace TessaSort.Engine.Shapes;

/// <summary>Closed flat lines for <see cref="Shape.Extrude(float, float, float, ReadOnlySpan{ValueTuple{float, float}})"/>.</summary>
public static class Outline
{
    /// <summary>Equal sides; the first corner lies to the right.</summary>
    public static (float X, float Y)[] Polygon(int corners, float radius)
    {
        var outline = new (float, float)[corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / corners);
            outline[i] = (radius * cos, radius * sin);
        }
        return outline;
    }

    /// <summary>Stars, flowers and cog wheels; the first tip points away from the viewer.</summary>
    public static (float X, float Y)[] Star(int tips, float radius, float innerRadius)
    {
        var outline = new (float, float)[2 * tips];
        for (int i = 0; i < outline.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / tips);
            float reach = i % 2 == 0 ? radius : innerRadius;
            outline[i] = (reach * sin, reach * cos);
        }
        return outline;
    }

    /// <summary>Cuts what an outline encloses into triangles, however it bends.</summary>
    internal static List<int> Fill(ReadOnlySpan<Vector2> points)
    {
        float area = 0;
        for (int i = 0; i < points.Length; i++)
            area += Cross(points[i], points[(i + 1) % points.Length]);
        float turn = MathF.Sign(area);

        var triangles = new List<int>();
        var left = Enumerable.Range(0, points.Length).ToList();
        while (left.Count > 2)
        {
            int ear = 0;
            while (ear < left.Count && !IsEar(points, left, ear, turn))
                ear++;
            // Rounding errors may hide the last ears of a very thin outline; any cut serves there.
            ear %= left.Count;
            triangles.AddRange([left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]]);
            left.RemoveAt(ear);
        }
        return triangles;
    }

    static bool IsEar(ReadOnlySpan<Vector2> points, List<int> left, int ear, float turn)
    {
        var a = points[left[(ear + left.Count - 1) % left.Count]];
        var b = points[left[ear]];
        var c = points[left[(ear + 1) % left.Count]];
        if (IsOne(a, b) || IsOne(b, c))
            return true;
        if (Cross(b - a, c - b) * turn < 1e-8f)
            return false;
        foreach (int index in left)
        {
            var p = points[index];
            bool isInside = Cross(b - a, p - a) * turn >= 0 && Cross(c - b, p - b) * turn >= 0 && Cross(a - c, p - c) * turn >= 0;
            if (isInside && !IsOne(p, a) && !IsOne(p, b) && !IsOne(p, c))
                return false;
        }
        return true;
    }

    static bool IsOne(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < 1e-9f;

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
