/*
 * Builds the island of the main menu from pieces, which are plain descriptions of a mesh, its
 * colour and its place. The static lists are made once, when the type is first used, and Put and
 * Seen cut large meshes down to the side that the viewer sees. Each island then turns the pieces
 * into nodes through Show. It keeps hold of the duck, the balloon and the smoke alone, because
 * Started sets these moving.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Engine.Tweens;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Screens;

/// <summary>A toy island that floats on a stack of its own tiles. What can still be built stands there pale.</summary>
sealed class Isle : Node
{
    /// <summary>
    /// The top of the lawn, which is the first slab with its foot at 0 and a height of 0.5. Change
    /// them together, or everything sinks or floats.
    /// </summary>
    const float Ground = 0.5f;

    // So many corners are worth a mesh of its own.
    const int Large = 1200;

    static readonly Color Pale = Rgb(0xEDEDFC);
    static readonly Color Sand = Rgb(0xFFF1DC);
    static readonly Color Blue = Rgb(0x6FC8FF);

    static readonly Mesh Stone = Shape.Extrude(0.1f, 0.04f, 0.08f, Outline.Polygon(6, 0.34f));
    static readonly Mesh Plot = Shape.Extrude(0.05f, 0.02f, 0.1f, Outline.Polygon(6, 1));
    static readonly Mesh Puff = Shape.Roughly(2, () => new MeshBuilder().Add(Shape.Ball(0.5f), White));

    // From the lawn down: its radius, its height, where its foot is.
    static readonly (float Radius, float Height, float Foot, uint Color)[] Slabs =
    [
        (4.3f, 0.5f, 0, 0x6CD66E),
        (4.05f, 0.3f, -0.32f, 0xFFE7B8),
        (3.85f, 0.8f, -1.14f, 0xFFB98C),
        (3.35f, 0.8f, -1.96f, 0xF78FA7),
        (2.75f, 0.8f, -2.78f, 0xC07BE6),
        (2.05f, 0.8f, -3.6f, 0x8F7BF2),
        (1.25f, 0.8f, -4.42f, 0x6F9BFF),
    ];

    /// <summary>
    /// Runs from near the house to the front edge of the lawn.
    /// </summary>
    static readonly (float X, float Z)[] Path =
    [
        (-0.55f, 0.15f),
        (-0.2f, -0.4f),
        (0.22f, -0.92f),
        (0.38f, -1.54f),
        (0.26f, -2.18f),
        (0.04f, -2.8f),
        (0, -3.45f),
    ];

    static readonly (float X, float Z, uint Color)[] Flowers =
    [
        (-3.1f, -0.5f, 0xFFFFFF),
        (-3, -1.3f, 0xFFB3CB),
        (-0.7f, -1.9f, 0xFFFFFF),
        (0.9f, -2.4f, 0xFFB3CB),
        (-0.45f, -1.2f, 0xFFB3CB),
        (1, -0.9f, 0xFFFFFF),
    ];

    static readonly Vector3 Pond = new(-1.65f, Ground, -0.8f);

    /// <summary>
    /// Static fields are set in the order they are written, and these methods read the colours,
    /// meshes, slabs, path, flowers and pond above. Moved further up, this list would be built from
    /// fields that are still null or zero.
    /// </summary>
    static readonly Piece[] Still = [.. Land(), .. Life(), .. Water(), .. Plans(), .. Clouds()];

    /// <summary>
    /// From puff to puff the smoke rises, drifts to the side, grows from 0.34 to 0.6 and fades from
    /// 0.76 to 0.5.
    /// </summary>
    static readonly Piece[] Smoke =
    [
        Put(Puff, White with { A = 0.76f }, new(1.1f, 3.75f, 1.2f), 0, 0.34f),
        Put(Puff, White with { A = 0.64f }, new(1.3f, 4.2f, 1.2f), 0, 0.46f),
        Put(Puff, White with { A = 0.5f }, new(1.6f, 4.75f, 1.2f), 0, 0.6f),
    ];

    /// <summary>
    /// It is moved but not turned, so it can do without the side that Seen may cut away.
    /// </summary>
    static readonly Piece Balloon = Put(Sights.Balloon, White, new(-1.9f, 3.7f, 3), 20, 0.76f);

    // It turns, and so is there from all sides.
    static readonly Piece Duck = new(Sights.Duck, White, Pond + new Vector3(0.06f, 0.06f, 0.14f), new(0, 36, 0), 0.78f);

    readonly Model _duck;
    readonly Model _balloon;
    readonly Model[] _smoke;

    public Isle()
    {
        foreach (var piece in Still)
            Show(piece);
        _duck = Show(Duck);
        _balloon = Show(Balloon);
        // The spread runs Show for each puff right here, so the nodes are added in the
        // constructor.
        _smoke = [.. Smoke.Select(Show)];
    }

    protected override void Started()
    {
        _duck.Breathe(() => _duck.PunchAngles(new(0, 24, 8), 0.6f, vibrato: 3));
        _balloon.Breathe(() => _balloon.PunchPosition(new(0.05f, 0.16f, 0), 0.6f, vibrato: 2));
        foreach (var puff in _smoke)
            puff.Breathe(0.25f);
    }

    static IEnumerable<Piece> Land()
    {
        // Each slab's top is 0.02 below the foot of the one above: the second ends at -0.32 + 0.3
        // = -0.02, under the lawn's foot at 0.
        foreach (var (radius, height, foot, color) in Slabs)
            yield return Put(Shape.Extrude(height, 0.12f, 0.2f * radius, Outline.Polygon(6, radius)), Rgb(color), new(0, foot, 0), 30);
        // A lighter field that ends at 0.46 + 0.06 = 0.52, just above the lawn, so the two
        // surfaces do not coincide.
        yield return Put(Shape.Extrude(0.06f, 0.03f, 0.8f, Outline.Polygon(6, 3.85f)), Rgb(0x8DE587), new(0, 0.46f, 0), 30);
        // The stones are sunk a little into the lawn. Their turn follows from x, so they do not
        // all lie alike: -0.55 gives 19 degrees, 0.38 gives 37.6.
        foreach (var (x, z) in Path)
            yield return Put(Stone, Sand, new(x, 0.48f, z), 30 + 20 * x);
    }

    static IEnumerable<Piece> Life()
    {
        yield return Put(Sights.House, White, new(0.2f, Ground, 1.2f), 28, 1.45f, shadow: 3.4f);
        yield return Put(Plants.GreenTree, White, new(-2, Ground, 1.8f), 0, 1.25f, shadow: 1.7f);
        yield return Put(Plants.PinkTree, White, new(-2.9f, Ground, 0.7f), 40, 1.05f, shadow: 1.4f);
        yield return Put(Plants.Fir, White, new(-1, Ground, 2.9f), 0, 1.1f, shadow: 1.4f);
        yield return Put(Plants.Fir, White, new(1.5f, Ground, 2.9f), 0, 1.1f, shadow: 1.4f);
        yield return Put(Plants.Bush, White, new(-1.5f, Ground, 0.6f), 0, 0.9f, shadow: 1);
        yield return Put(Plants.Bush, White, new(1.3f, Ground, 0), 40, 0.8f, shadow: 0.9f);
        foreach (var (x, z, color) in Flowers)
            yield return Put(Plants.Flower, Rgb(color), new(x, Ground, z));
    }

    /// <summary>
    /// The water is narrower than the sand and stands higher, 0.08 against 0.05, so a sandy rim
    /// shows around it. The brook is made on its side and laid down by the turn of -90 degrees; its
    /// two light streaks are lifted by 0.012 to lie over the blue.
    /// </summary>
    static IEnumerable<Piece> Water() =>
        [
            Put(Shape.Cylinder(0.96f, 0.05f, 0.02f), Sand, Pond),
            Put(Shape.Cylinder(0.85f, 0.08f, 0.02f), Blue, Pond),
            Seen(Brook(0.8f, 0), Blue, new(-1.15f, 0.54f, -1.4f), new(-90, 120, 0), 1),
            Seen(Brook(0.08f, 0.012f), Rgb(0xD6F2FF), new(-1.32f, 0.54f, -1.3f), new(-90, 120, 0), 1),
            Seen(Brook(0.14f, 0.012f), Rgb(0xB4E4FF), new(-1.58f, 0.54f, -1.15f), new(-90, 120, 0), 1),
        ];

    // What could stand here, on its plot.
    static IEnumerable<Piece> Plans()
    {
        foreach (
            var (mesh, x, z, turn, size) in new[] { (Sights.Windmill, 2.5f, 0.5f, 16f, 1.05f), (Sights.Fountain, 1.7f, -1.6f, 0, 0.9f) }
        )
        {
            // The plot is 0.05 high, and what stands on it is raised by as much.
            yield return Put(Plot, White with { A = 0.5f }, new(x, Ground, z), 30);
            yield return Put(mesh, Pale, new(x, Ground + 0.05f, z), turn, size);
        }
    }

    static IEnumerable<Piece> Clouds() =>
        [
            Put(Sights.Cloud, White with { A = 0.7f }, new(2.4f, 5.2f, 3), 0, 0.5f),
            Put(Sights.Cloud, White, new(-3.4f, -3.4f, 2), 0, 1.3f),
            Put(Sights.Cloud, White, new(3.2f, -3.9f, 1), 180, 1.1f),
            Put(Sights.Cloud, White, new(-2.6f, -2.75f, -3.7f), 0, 0.74f),
        ];

    // Runs over the lawn and falls from its edge: a line of even thickness, raised to the width of the water.
    static Mesh Brook(float width, float lift)
    {
        // The lift also moves the falling part outwards, so a streak stays in front of the water
        // there too: 2.412 against 2.4.
        var (near, far) = (2.2f, 2.4f + lift);
        return Shape.Extrude(
            width,
            0.01f,
            0.3f,
            (0, 0.05f + lift),
            (far - 0.3f, 0.05f + lift),
            (far, -0.5f),
            (far, -2.7f),
            (near, -2.7f),
            (near, -0.5f),
            (near - 0.3f, -0.05f),
            (0, -0.05f)
        );
    }

    /// <summary>
    /// For things that stand upright and turn only about the vertical; the brook needs all three
    /// angles and goes to Seen directly.
    /// </summary>
    static Piece Put(Mesh mesh, Color color, Vector3 place, float turn = 0, float size = 1, float shadow = 0) =>
        Seen(mesh, color, place, new(0, turn, 0), size, shadow);

    // Nobody comes round the island, so only half of a large thing is there. Small ones that are alike are drawn together.
    static Piece Seen(Mesh mesh, Color color, Vector3 place, Vector3 angles, float size, float shadow = 0)
    {
        // Corners are counted, three to a triangle, so the limit is 400 triangles. Below it the
        // mesh itself is passed on, which lets equal pieces share it.
        if (mesh.Corners.Length < Large)
            return new(mesh, color, place, angles, size, shadow);
        // The direction of view, brought into the mesh's own space: first tilted like the view,
        // then turned back by the piece's angles. Place and even scale do not change which way a
        // triangle faces, so they are left out. A piece that is turned later would show its
        // missing side.
        var ahead = Vector3.Transform(Vector3.UnitZ, Quaternion.Inverse(Space.Turned(angles)) * Space.Turned(MainMenuView.Tilt, 0, 0));
        var corners = new List<ushort>();
        for (int i = 0; i < mesh.Corners.Length; i += 3)
        {
            var triangle = mesh.Corners.AsSpan(i, 3);
            var (a, b, c) = (mesh.Vertices[triangle[0]].Point, mesh.Vertices[triangle[1]].Point, mesh.Vertices[triangle[2]].Point);
            // The corners run round a triangle so that this product points away from the viewer
            // when the triangle faces him. Those seen exactly from the edge are dropped as well.
            if (Vector3.Dot(Vector3.Cross(b - a, c - a), ahead) > 0)
                corners.AddRange(triangle);
        }
        // The vertices are kept whole, so the remaining corners still point at the right ones.
        return new(new(mesh.Vertices, [.. corners]), color, place, angles, size, shadow);
    }

    /// <summary>
    /// Adds a piece to the island and returns its model for those that move. A shadow is a node of
    /// its own beside the model and would not move with it.
    /// </summary>
    Model Show(Piece piece)
    {
        // The spot is laid flat and raised by 0.04, which puts it at 0.54 for things on the
        // ground, above the light field at 0.52.
        if (piece.Shadow > 0)
            Add(
                new Sprite
                {
                    Picture = new Spot(0.3f),
                    Size = new(piece.Shadow),
                    Color = Rgb(0x1E5A50, 0.4f),
                    Position = piece.Place + new Vector3(0.12f, 0.04f, -0.1f),
                    Angles = new(90, 0, 0),
                }
            );
        return Add(
            new Model
            {
                Mesh = piece.Mesh,
                Color = piece.Color,
                Position = piece.Place,
                Angles = piece.Angles,
                Scale = new(piece.Size),
            }
        );
    }

    /// <summary>
    /// Cannot be changed once made, so the static lists serve each island that is built. A shadow
    /// of 0 means none.
    /// </summary>
    sealed record Piece(Mesh Mesh, Color Color, Vector3 Place, Vector3 Angles, float Size, float Shadow = 0);
}
