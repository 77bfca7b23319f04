using System.Numerics;

namespace TessaSort.Engine.Shapes;

/// <summary>
/// Solid toy-like shapes from a few numbers. All stand on the ground unless their points say otherwise, and take as many triangles as
/// they need to look round on a board.
/// </summary>
public static class Shape
{
    /// <summary>A rounding: as round as the points leave room for.</summary>
    public const float Soft = float.PositiveInfinity;

    /// <summary>The angles by which what lies on its back faces the viewer.</summary>
    public static readonly Vector3 Upright = new(-90, 0, 0);

    /// <summary>
    /// Everything that a recipe makes takes fewer triangles: it may leave its true curve so many times as far. For small parts, and for
    /// whole toys where they are small on the screen.
    /// </summary>
    public static Mesh Roughly(float times, Func<MeshBuilder> recipe) => Roughly<MeshBuilder>(times, recipe).Build();

    /// <inheritdoc cref="Roughly(float, Func{MeshBuilder})"/>
    public static T Roughly<T>(float times, Func<T> recipe)
    {
        float before = Bends.Coarseness;
        Bends.Coarseness = times;
        try
        {
            return recipe();
        }
        finally
        {
            Bends.Coarseness = before;
        }
    }

    /// <summary>
    /// A six-sided tile with rounded corners and soft edges. Drawn by the hundred, it is simpler while it lies, and more so where it is
    /// small.
    /// </summary>
    public static Mesh HexTile(float radius, float height, float corner, float bevel)
    {
        var outline = Outline.Polygon(6, radius);
        // The soft edge of a small tile is less than a pixel high where another one lies on it.
        var plain = WithoutTop(Extrude(height, 0, corner, outline, Bends.Coarse, hasUnderside: false));
        ReachInto(plain.Covered!);
        var soft = Extrude(height, bevel, corner, outline, Bends.Coarse, hasUnderside: false);
        var small = new Mesh(soft.Vertices, soft.Corners) { Covered = plain.Covered };
        var lying = WithoutTop(Extrude(height, bevel, corner, outline, Bends.Lean, hasUnderside: false), small);
        var whole = Extrude(height, bevel, corner, outline, Bends.Lean, hasUnderside: true);
        return new(whole.Vertices, whole.Corners) { Lying = lying };

        // The top comes last: all that is level with the highest points.
        static Mesh WithoutTop(Mesh mesh, Mesh? small = null)
        {
            int sides = mesh.Corners.Length;
            while (mesh.Corners[(sides - 3)..sides].All(corner => mesh.Vertices[corner].Point.Y >= mesh.High.Y))
                sides -= 3;
            return new(mesh.Vertices, mesh.Corners) { Small = small, Covered = new(mesh.Vertices, mesh.Corners[..sides]) };
        }

        // Without a soft edge, light would shine through below the tile that lies on it. So its sides end just inside that one.
        static void ReachInto(Mesh mesh)
        {
            const float lean = 0.995f;
            float top = mesh.High.Y;
            foreach (ref var vertex in mesh.Vertices.AsSpan())
                if (vertex.Point.Y >= top)
                    vertex = vertex with { Point = vertex.Point * new Vector3(lean, 1 + Mesh.MostGap, lean) };
            mesh.Changed();
        }
    }

    /// <summary>A box with all its edges rounded.</summary>
    public static Mesh Box(float width, float height, float depth, float rounding)
    {
        var (x, y) = (width / 2, depth / 2);
        return Extrude(height, rounding, rounding, (-x, -y), (x, -y), (x, y), (-x, y));
    }

    public static Mesh Cylinder(float radius, float height, float rounding) => Lathe(rounding, (radius, 0), (radius, height));

    public static Mesh Ball(float radius) => Cylinder(radius, 2 * radius, radius);

    /// <summary>An egg on its thick end.</summary>
    public static Mesh Egg(float radius, float height) => Lathe(Soft, (radius * 1.04f, 0), (radius * 0.92f, height));

    /// <summary>A lying ring; its radius reaches to the middle of its thickness.</summary>
    public static Mesh Ring(float radius, float thickness)
    {
        var (near, far) = (radius - thickness / 2, radius + thickness / 2);
        return Lathe(Soft, (far, 0), (far, thickness), (near, thickness), (near, 0), (far, 0));
    }

    /// <summary>
    /// A profile turned round the upright axis: pots, dials, bottles, domes, wheels. Its corners are rounded, but one that is given
    /// twice stays hard. Its ends are closed towards the axis; a profile that ends where it began is a ring.
    /// </summary>
    public static Mesh Lathe(float rounding, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        var (corners, isRing) = Solid(profile);
        var line = Bends.Round(corners, rounding, isRing);
        float outside = AreaOf(corners) > 0 ? 1 : -1;
        float widest = 0;
        foreach (var (radius, _) in profile)
            widest = MathF.Max(widest, radius);
        int sides = (Bends.Steps(widest, MathF.Tau) + 1) / 2 * 2;

        var mesh = new MeshBuilder();
        var first = (First: 0, Count: 0);
        var last = first;
        foreach (var (point, along) in line)
        {
            bool isTip = point.X < 1e-5f;
            var ring = (First: mesh.Count, Count: isTip ? 1 : sides);
            var normal = new Vector2(isTip ? 0 : along.Y, -along.X) * outside;
            for (int i = 0; i < ring.Count; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
                mesh.Add(new(point.X * cos, point.Y, point.X * sin), new(normal.X * cos, normal.Y, normal.X * sin));
            }
            if (last.Count > 0)
                mesh.Join(last, ring);
            else
                first = ring;
            last = ring;
        }
        if (isRing)
            mesh.Join(last, first);
        return mesh.Build();
    }

    /// <summary>A profile turned in a few steps, with flat faces and hard edges, as a stone is cut.</summary>
    public static Mesh Gem(int sides, params ReadOnlySpan<(float Radius, float Height)> profile)
    {
        var (corners, _) = Solid(profile);
        var mesh = new MeshBuilder();
        float outside = AreaOf(corners) > 0 ? 1 : -1;
        for (int i = 1; i < corners.Length; i++)
        {
            var (low, high) = (corners[i - 1], corners[i]);
            for (int side = 0; side < sides; side++)
            {
                var (a, b, c, d) = (At(low, side), At(low, side + 1), At(high, side), At(high, side + 1));
                var middle = Vector3.Normalize(At(Vector3.UnitX, side) + At(Vector3.UnitX, side + 1));
                var slope = (high - low) * outside;
                // A face lies lower between its corners than the circle they stand on.
                var normal = middle * slope.Y - Vector3.UnitY * slope.X * MathF.Cos(MathF.PI / sides);
                int first = mesh.Add(a, normal);
                mesh.Add(b, normal);
                mesh.Add(c, normal);
                mesh.Add(d, normal);
                mesh.Triangle(first, first + 1, first + 2);
                mesh.Triangle(first + 2, first + 1, first + 3);
            }
        }
        return mesh.Build();

        Vector3 At(Vector3 corner, int side)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (side % sides) / sides);
            return new(corner.X * cos, corner.Y, corner.X * sin);
        }
    }

    /// <summary>
    /// A lying outline, x to the right and y away, raised to a height: hearts, stars, letters, arrows. Its upper and lower edges are
    /// bevelled, and its corners rounded at least as much.
    /// </summary>
    public static Mesh Extrude(float height, float bevel, float rounding, params ReadOnlySpan<(float X, float Y)> outline) =>
        Extrude(height, bevel, rounding, outline, Bends.Fine, hasUnderside: true);

    /// <summary>A round rod that bends smoothly along its points: handles, tails, ropes.</summary>
    public static Mesh Tube(float radius, params ReadOnlySpan<(float X, float Y, float Z)> path) => Tube(radius, radius, path);

    /// <summary>A rod that grows thinner or thicker on its way.</summary>
    public static Mesh Tube(float startRadius, float endRadius, params ReadOnlySpan<(float X, float Y, float Z)> path)
    {
        var corners = new Vector3[path.Length];
        for (int i = 0; i < path.Length; i++)
            corners[i] = new(path[i].X, path[i].Y, path[i].Z);
        var line = Bends.Round(corners, Soft, isClosed: false);
        float length = 0;
        for (int i = 1; i < line.Count; i++)
            length += Vector3.Distance(line[i - 1].Point, line[i].Point);

        float thickest = MathF.Max(startRadius, endRadius);
        int sides = Bends.Steps(thickest, MathF.Tau) + 1;
        int capSteps = Bends.Steps(thickest, MathF.PI / 2);
        var mesh = new MeshBuilder();
        var last = (First: 0, Count: 0);
        var side = Vector3.Cross(line[0].Along, MathF.Abs(line[0].Along.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX);

        for (int step = 0; step < capSteps; step++)
            Cut(line[0], startRadius, -MathF.Cos(MathF.PI / 2 * step / capSteps));
        float gone = 0;
        for (int i = 0; i < line.Count; i++)
        {
            gone += i > 0 ? Vector3.Distance(line[i - 1].Point, line[i].Point) : 0;
            Cut(line[i], float.Lerp(startRadius, endRadius, gone / length), 0);
        }
        for (int step = capSteps - 1; step >= 0; step--)
            Cut(line[^1], endRadius, MathF.Cos(MathF.PI / 2 * step / capSteps));
        return mesh.Build();

        // A ring across the line; a lean of -1 to 1 takes it from tip to tip of a ball round the point.
        void Cut(Bend bend, float radius, float lean)
        {
            var (point, along) = bend;
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            var up = Vector3.Cross(along, side);
            float breadth = MathF.Sqrt(1 - lean * lean);
            var ring = (First: mesh.Count, Count: breadth < 1e-4f ? 1 : sides);
            for (int i = 0; i < ring.Count; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
                var normal = (side * cos + up * sin) * breadth + along * lean;
                mesh.Add(point + normal * radius, normal);
            }
            if (last.Count > 0)
                mesh.Join(last, ring);
            last = ring;
        }
    }

    static Mesh Extrude(
        float height,
        float bevel,
        float rounding,
        ReadOnlySpan<(float X, float Y)> outline,
        float detail,
        bool hasUnderside
    )
    {
        var corners = new Vector3[outline.Length];
        for (int i = 0; i < outline.Length; i++)
            corners[i] = new(outline[i].X, outline[i].Y, 0);
        var line = Bends.Round(corners, MathF.Max(rounding, bevel), isClosed: true, detail);
        float outside = AreaOf(corners) > 0 ? 1 : -1;
        int bevelSteps = detail == Bends.Coarse ? 1 : Math.Min(2, Bends.Steps(bevel, MathF.PI / 2));

        var mesh = new MeshBuilder();
        var last = (First: 0, Count: 0);
        if (!hasUnderside)
            Level(0, 0, 0);
        for (int step = hasUnderside ? -bevelSteps : 0; step <= bevelSteps; step++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * step / bevelSteps);
            if (step == 0 && hasUnderside)
                Level(0, bevel, 0);
            Level(bevel * (1 - cos), step < 0 ? bevel + bevel * sin : height - bevel + bevel * sin, sin);
        }
        var top = new Vector2[line.Count];
        for (int i = 0; i < top.Length; i++)
            top[i] = new Vector2(line[i].Point.X, line[i].Point.Y) - new Vector2(line[i].Along.Y, -line[i].Along.X) * outside * bevel;
        var triangles = Outline.Fill(top);
        for (int i = 0; i < triangles.Count; i += 3)
        {
            mesh.Triangle(last.First + triangles[i], last.First + triangles[i + 1], last.First + triangles[i + 2]);
            if (hasUnderside)
                mesh.Triangle(triangles[i], triangles[i + 1], triangles[i + 2]);
        }
        return mesh.Build();

        void Level(float inset, float y, float up)
        {
            var ring = (First: mesh.Count, line.Count);
            float level = MathF.Sqrt(MathF.Max(0, 1 - up * up));
            foreach (var (point, along) in line)
            {
                var outward = new Vector3(along.Y, 0, -along.X) * outside;
                mesh.Add(new Vector3(point.X, y, point.Y) - outward * inset, outward * level + Vector3.UnitY * up);
            }
            if (last.Count > 0)
                mesh.Join(last, ring);
            last = ring;
        }
    }

    // The corners of a profile that encloses something: by itself, or together with the axis.
    static (Vector3[] Corners, bool IsRing) Solid(ReadOnlySpan<(float Radius, float Height)> profile)
    {
        bool isRing = profile.Length > 3 && profile[0] == profile[^1];
        var corners = new List<Vector3>();
        if (!isRing && profile[0].Radius > 0)
            corners.Add(new(0, profile[0].Height, 0));
        foreach (var (radius, height) in profile)
            corners.Add(new(radius, height, 0));
        if (!isRing && profile[^1].Radius > 0)
            corners.Add(new(0, profile[^1].Height, 0));
        return ([.. corners], isRing);
    }

    // Positive when the corners run counter-clockwise.
    static float AreaOf(ReadOnlySpan<Vector3> corners)
    {
        float area = 0;
        for (int i = 0; i < corners.Length; i++)
            area += Vector3.Cross(corners[i], corners[(i + 1) % corners.Length]).Z;
        return area / 2;
    }
}
