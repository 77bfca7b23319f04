using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;

namespace TessaSort.Meta;

/// <summary>A stack of slabs that floats in the sky, and what lies flat on it. Things throw their shadows on it.</summary>
sealed class IslandGround : Node
{
    /// <summary>Where things stand.</summary>
    public const float Top = 0.5f;

    // Where it ends below.
    const float Low = -4.5f;

    // From the middle of the ground to the middle of its sides.
    const float Breadth = 3.72f;

    // The rounding of its corners, as a share of its radius.
    const float Roundness = 0.2f;

    // How far a thing's shadow falls to the right and away, for each unit of its height.
    static readonly Vector2 Fall = new(0.5f, 0.12f);

    readonly int _corners;

    // The ground without its round rim.
    readonly Vector2[] _core;
    readonly float _rounding;
    readonly Color _shade;
    readonly List<Model> _layers = [];

    public IslandGround(GroundRecipe recipe)
    {
        _corners = Math.Clamp(recipe.Corners, 3, 64);
        var top = IslandRecipe.ColorOf(recipe.Top);
        _shade = Color.Mix(top.Shaded().Shaded(), Color.Rgb(0x2A1C6B), 0.3f) with { A = 0.34f };
        float radius = Breadth / MathF.Cos(MathF.PI / _corners);
        _rounding = Roundness * radius;
        float within = (Breadth - _rounding) / Breadth * radius;
        _core = [.. Corners(within).Select(corner => new Vector2(corner.X, corner.Y))];
        Show(Slab(radius, Top), top, default);
        float foot = 0.12f;
        for (int i = 0; i < Math.Min(recipe.Layers.Length, 6); i++)
        {
            float height = i == 0 ? 0.42f : 0.84f;
            foot -= height - 0.04f;
            Show(Slab(radius - 0.2f - 0.3f * i - 0.08f * i * i, height), IslandRecipe.ColorOf(recipe.Layers[i]), new(0, foot, 0));
        }
        if (recipe.Drips > 0 && _corners <= 12)
            Show(Drips(MathF.Min(recipe.Drips, 1)), top, new(0, Top - 2, 0));
        for (int i = 0; i < Math.Min(recipe.Lands.Length, 32); i++)
            if (recipe.Lands[i].Outline.Length is >= 3 and <= 32)
                Show(Land(recipe.Lands[i]), IslandRecipe.ColorOf(recipe.Lands[i].Color), new(0, Top - 0.08f + 0.012f * i, 0));
    }

    /// <summary>Colours it from below up to a share of its height. The rest is pale, as an island that the player has not reached.</summary>
    public void Build(float share)
    {
        float line = share < 1 ? float.Lerp(Low, Top + Model.BuiltEdge, share) : Model.Whole;
        foreach (var layer in _layers)
            layer.BuiltTo = line - layer.Position.Y;
    }

    /// <summary>Shows the shadow of a thing that stands on it; null for one that stands beside it.</summary>
    public Model? Shade(Figure thing, Vector3 place, Quaternion rotation, Vector3 scale)
    {
        var foot = new Vector2(place.X, place.Z);
        if (Inside(foot) != foot)
            return null;
        var parts = thing.Joints.Select(joint => joint.Mesh).Prepend(thing.Body).Select(mesh => mesh.Small ?? mesh);
        return Add(
            new Model
            {
                Mesh = Thrown(parts, Space.Place(place - new Vector3(0, Top, 0), rotation, scale)),
                Color = _shade,
                // Of two shadows in one place only the first is drawn: the farther one, which lies higher.
                Position = new(0, Top + 0.008f * place.Z - 0.02f, 0),
            }
        );
    }

    // Meshes laid on the ground along the light, not quite flat: so each of their layers hides those below. What would fall beyond the
    // edge is pushed back to it. The lit side of a thing throws all of its shadow.
    Mesh Thrown(IEnumerable<Mesh> meshes, in Matrix4x4 place)
    {
        var vertices = new List<Vertex>();
        var corners = new List<ushort>();
        var light = new Vector3(-Fall.X, 1, -Fall.Y);
        foreach (var mesh in meshes)
        {
            var numbers = new Dictionary<ushort, ushort>();
            Vector3[] points = [.. mesh.Vertices.Select(vertex => vertex.Point)];
            for (int i = 0; i < points.Length; i++)
                points[i] = Vector3.Transform(points[i], place);
            for (int i = 0; i < mesh.Corners.Length; i += 3)
            {
                var (a, b, c) = (points[mesh.Corners[i]], points[mesh.Corners[i + 1]], points[mesh.Corners[i + 2]]);
                if (Vector3.Dot(Vector3.Cross(b - a, c - a), light) >= 0)
                    continue;
                for (int corner = i; corner < i + 3; corner++)
                {
                    ushort old = mesh.Corners[corner];
                    if (!numbers.TryGetValue(old, out ushort number))
                    {
                        numbers[old] = number = (ushort)vertices.Count;
                        vertices.Add(new(Fallen(points[old], vertices.Count), Vector3.UnitY, uint.MaxValue));
                    }
                    corners.Add(number);
                }
            }
        }
        return new([.. vertices], [.. corners]);

        Vector3 Fallen(Vector3 point, int number)
        {
            var fallen = Inside(new Vector2(point.X, point.Z) + Fall * point.Y);
            return new(fallen.X, 0.06f + 0.012f * point.Y + 3e-6f * number, fallen.Y);
        }
    }

    // The point itself, or the nearest one that lies on the ground.
    Vector2 Inside(Vector2 point)
    {
        var core = point;
        for (int i = 0; i < _core.Length; i++)
        {
            var (from, to) = (_core[i], _core[(i + 1) % _core.Length]);
            var along = Vector2.Normalize(to - from);
            var outside = new Vector2(along.Y, -along.X);
            core -= outside * MathF.Max(0, Vector2.Dot(core - from, outside));
        }
        float beyond = Vector2.Distance(core, point);
        float most = _rounding - 0.12f;
        return beyond > most ? Vector2.Lerp(core, point, most / beyond) : point;
    }

    // One corner looks at the viewer: one side is lit, one in the shade.
    Mesh Slab(float radius, float height) => Shape.Extrude(height, 0.12f, Roundness * radius, Corners(radius));

    (float X, float Y)[] Corners(float radius) =>
        [
            .. Enumerable
                .Range(0, _corners)
                .Select(i => MathF.Tau * i / _corners)
                .Select(turn => (radius * MathF.Sin(turn), -radius * MathF.Cos(turn))),
        ];

    static Mesh Land(LandRecipe land)
    {
        (float, float)[] outline = [.. land.Outline.Select(corner => (ToyRecipe.Near(corner, 0), ToyRecipe.Near(corner, 1)))];
        return Shape.Extrude(0.1f, 0.02f, 0.9f, outline);
    }

    // Runs down in tongues that hang side by side along each edge, and one at each corner.
    Mesh Drips(float depth)
    {
        float[] lengths = [0.8f, 0.45f, 1, 0.6f, 0.85f, 0.4f, 0.7f];
        float part = MathF.Tau / _corners;
        float width = (2 * Breadth * MathF.Tan(part / 2) - 0.7f) / lengths.Length;
        float corner = (Breadth - _rounding) / MathF.Cos(part / 2) + _rounding;
        var drips = new MeshBuilder();
        for (int edge = 0; edge < _corners; edge++)
        {
            Hang(edge * 360f / _corners, 0, corner, 0.5f);
            for (int i = 0; i < lengths.Length; i++)
                Hang((edge + 0.5f) * 360 / _corners, width * (i - 3), Breadth, lengths[i]);
        }
        return drips.Build();

        void Hang(float turn, float aside, float distance, float share)
        {
            float length = 0.62f + depth * share;
            float half = 0.58f * width;
            var place = Vector3.Transform(new(aside, 1.88f - length, 0.32f - distance), Space.Turned(0, turn, 0));
            drips.Add(
                Shape.Extrude(0.34f, 0.12f, width, (-half, 0), (half, 0), (half, length), (-half, length)),
                Color.White,
                place,
                new(-90, turn, 0)
            );
        }
    }

    void Show(Mesh mesh, Color color, Vector3 place) =>
        _layers.Add(
            Add(
                new Model
                {
                    Mesh = mesh,
                    Color = color,
                    Position = place,
                }
            )
        );
}
