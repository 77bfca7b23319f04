using System.Numerics;

namespace TessaSort.Engine.Shapes;

/// <summary>Solid toy-like shapes from a few numbers. All stand on the ground unless their points say otherwise.</summary>
public static class Shape
{
    /// <summary>A six-sided tile with rounded corners and a soft bevel round its top edge; it has no underside.</summary>
    public static Mesh HexTile(float radius, float height, float corner, float bevel, int detail = 2)
    {
        var rings = new List<(Vector2[] Outline, float Y, float Up)> { (HexOutline(radius, corner, detail), 0, 0) };
        for (int step = 0; step <= detail; step++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * step / detail);
            float inset = bevel * (1 - cos);
            rings.Add((HexOutline(radius - inset, MathF.Max(0.02f, corner - inset), detail), height - bevel + bevel * sin, sin));
        }

        var mesh = new MeshBuilder();
        int around = rings[0].Outline.Length;
        foreach (var (outline, y, up) in rings)
        {
            for (int i = 0; i < around; i++)
            {
                var along = Vector2.Normalize(outline[(i + 1) % around] - outline[(i + around - 1) % around]);
                var outward = new Vector2(along.Y, -along.X) * MathF.Sqrt(1 - up * up);
                mesh.Add(new(outline[i].X, y, outline[i].Y), new(outward.X, up, outward.Y));
            }
        }
        for (int ring = 0; ring < rings.Count - 1; ring++)
        {
            for (int i = 0; i < around; i++)
            {
                int a = ring * around + i;
                int b = ring * around + (i + 1) % around;
                mesh.Quad(a, a + around, b, b + around);
            }
        }
        int top = (rings.Count - 1) * around;
        for (int i = 1; i < around - 1; i++)
            mesh.Triangle(top, top + i, top + i + 1);
        return mesh.Build();
    }

    static Vector2[] HexOutline(float radius, float corner, int steps)
    {
        var points = new List<Vector2>();
        for (int side = 0; side < 6; side++)
        {
            float angle = MathF.PI / 3 * side;
            var centre = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * (radius - corner / MathF.Cos(MathF.PI / 6));
            for (int step = 0; step <= steps; step++)
            {
                var (sin, cos) = MathF.SinCos(angle - MathF.PI / 6 + MathF.PI / 3 * step / steps);
                points.Add(centre + new Vector2(cos, sin) * corner);
            }
        }
        return [.. points];
    }
}
