using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.LiveOps;

/// <summary>A little horse of paper fringes, full of sweets. It is two units long.</summary>
/// <param name="papers">Seven colours, which go round it from the top down.</param>
public sealed class PinataToy(params uint[] papers)
{
    // Things are darker at their feet, and these parts have none: their meshes begin so much higher.
    const float Lift = 1.2f;

    // As it hangs, one sees its face and its side.
    const float Turn = 52;

    /// <summary>What it is made of, and what flies about when it bursts.</summary>
    public IReadOnlyList<Color> Papers { get; } = [.. papers.Select(static paper => Rgb(paper))];

    public Func<MeshBuilder>? Hat { get; init; }

    /// <summary>It looks out of a button.</summary>
    public Picture Head => field ??= new Portrait(new Node { Angles = new(0, 40, 0), Children = [new Model { Mesh = HeadMesh }] }, 16);

    public Picture Whole => field ??= new Portrait(new Node { Angles = new(0, Turn, 0), Children = [Make()] }, 16);

    // They take a moment to make, and many a player never sees the last ones.
    Mesh HeadMesh => field ??= Lifted(MakeHead());

    Mesh Trunk => field ??= Lifted(MakeTrunk());

    Mesh Leg =>
        field ??= Lifted(
            new MeshBuilder()
                .Add(Fringed(11, 2, (0.24f, 0.1f), (0.25f, -0.2f), (0.25f, -0.5f), (0.25f, -0.78f)), White)
                .Add(Shape.Cylinder(0.235f, 0.26f, 0.06f), Toybox.Cream, at: new(0, -1.04f, 0))
                .Build()
        );

    Mesh Tail => field ??= Lifted(MakeTail());

    Mesh TornFront => field ??= Torn(Trunk, -1);

    Mesh TornBack => field ??= Torn(Trunk, 1);

    // What one sees where it is torn: the torn edge, the cardboard inside, and sweets that have not fallen out yet.
    Mesh Tear => field ??= Lifted(MakeTear());

    public Node Make() => new() { Children = [Hanging(Trunk, default), Front(), Back()] };

    /// <summary>It has come apart: the half with the head, or the one with the tail.</summary>
    public Node Half(bool hasHead)
    {
        var half = hasHead ? Front() : Back();
        float side = hasHead ? -1 : 1;
        half.Add(Hanging(hasHead ? TornFront : TornBack, default));
        var tear = half.Add(Hanging(Tear, new(0, 0.08f, 0.02f * side)));
        tear.Angles = new(0, hasHead ? 180 : 0, 0);
        tear.Scale = new(1, 0.86f, 1);
        return half;
    }

    Node Front() => new() { Children = [Hanging(HeadMesh, new(0, 0.4f, -0.87f)), Foot(-0.42f, -0.62f, 10), Foot(0.42f, -0.62f, 18)] };

    Node Back() => new() { Children = [Hanging(Tail, new(0, 0.34f, 1.16f)), Foot(-0.42f, 0.62f, -12), Foot(0.42f, 0.62f, -8)] };

    Node Foot(float x, float z, float lean)
    {
        var foot = Hanging(Leg, new(x, -0.32f, z));
        foot.Angles = new(lean, 0, 0);
        return foot;
    }

    static Node Hanging(Mesh mesh, Vector3 place) =>
        new() { Position = place, Children = [new Model { Mesh = mesh, Position = new(0, -Lift, 0) }] };

    static Mesh Lifted(Mesh mesh) => new MeshBuilder().Add(mesh, White, at: new(0, Lift, 0)).Build();

    static Mesh Torn(Mesh mesh, float side)
    {
        var corners = new List<ushort>();
        for (int i = 0; i < mesh.Corners.Length; i += 3)
        {
            ushort[] triangle = [mesh.Corners[i], mesh.Corners[i + 1], mesh.Corners[i + 2]];
            if (triangle.All(corner => side * mesh.Vertices[corner].Point.Z > -0.06f))
                corners.AddRange(triangle);
        }
        return new(mesh.Vertices, [.. corners]);
    }

    // Neck, head, ears and mane. It ends where the neck begins.
    Mesh MakeHead()
    {
        var eye = new MeshBuilder()
            .Add(Toybox.Bead(0.14f), Toybox.Ink, scale: new(0.5f, 1.25f, 1))
            .Add(Toybox.Bead(0.05f), White, at: new(0.05f, 0.22f, -0.05f))
            .Build();
        var skull = new MeshBuilder()
            .Add(Fringed(13, 5, (0.2f, 1.06f), (0.42f, 0.92f), (0.46f, 0.66f), (0.4f, 0.4f)), White, scale: new(1, 1, 0.98f))
            .Add(Shape.Lathe(0.16f, (0.34f, 0), (0.37f, 0.42f)), Toybox.Cream)
            .Add(Shape.Cylinder(0.3f, 0.1f, 0.05f), Papers[6], at: new(0, 1.02f, 0))
            .AddPair(Toybox.Bead(0.045f), Toybox.Ink, at: new(0.13f, -0.03f, -0.06f), scale: new(1, 1, 1.4f))
            .Add(Shape.Tube(0.03f, (-0.2f, 0.08f, 0.3f), (0, -0.05f, 0.26f), (0.2f, 0.08f, 0.3f)), Rgb(0xE0607E))
            .AddPair(eye, White, at: new(0.47f, 0.5f, -0.1f), turn: new(-64, 0, 0))
            .AddPair(Shape.Ball(0.09f), Rgb(0xFF9DB8), at: new(0.36f, 0.16f, 0.02f), scale: new(0.5f, 1, 1))
            .Build();
        var head = new MeshBuilder()
            .Add(Fringed(13, 1, (0.3f, 1.16f), (0.36f, 0.86f), (0.42f, 0.56f), (0.5f, 0.26f), (0.56f, -0.04f)), White, turn: new(-24, 0, 0))
            .Add(skull, White, at: new(0, 0.86f, -1.06f), turn: new(64, 0, 0))
            .AddPair(
                Shape.Extrude(0.1f, 0.04f, 0.1f, (-0.15f, 0), (0.15f, 0), (0.1f, 0.32f), (0, 0.46f), (-0.1f, 0.32f)),
                Papers[0],
                at: new(0.24f, 1.48f, -0.32f),
                turn: new(-80, 0, -14)
            );
        // The mane stands up from the brow to the back.
        for (int i = 0; i < 8; i++)
        {
            float way = i / 7f;
            var at = Vector3.Lerp(new(0, 1.46f, -0.5f), new(0, 0.34f, 0.34f), way) + new Vector3(0, 0.1f, 0.2f) * MathF.Sin(MathF.PI * way);
            head.Add(
                Shape.Extrude(0.2f, 0.06f, 0.1f, (-0.14f, 0), (0.14f, 0), (0.1f, 0.4f), (-0.1f, 0.4f)),
                Papers[(i + 1) % Papers.Count],
                at: at,
                turn: new(-90 + 30 + 66 * way, 90, 0)
            );
        }
        if (Hat is { } hat)
            head.Add(hat().Build(), White, at: new(0, 1.46f, -0.36f), turn: new(-16, 0, 0));
        return head.Build();
    }

    Mesh MakeTrunk() =>
        new MeshBuilder()
            .Add(
                Fringed(26, 0, (0.22f, 0.74f), (0.6f, 0.66f), (0.88f, 0.46f), (1, 0.2f), (1, -0.08f), (0.9f, -0.34f), (0.6f, -0.54f)),
                White,
                scale: new(0.8f, 1, 1.26f)
            )
            .Add(Shape.Cylinder(0.4f, 0.12f, 0.06f), Papers[0], at: new(0, 0.68f, 0.04f), scale: new(0.8f, 1, 1.2f))
            .Add(Shape.Ring(0.12f, 0.07f), Toybox.Gold, at: new(0.03f, 0.92f, 0.04f), turn: new(0, 0, 90))
            .Build();

    Mesh MakeTear()
    {
        var tear = new MeshBuilder()
            .Add(Shape.Extrude(0.08f, 0.02f, 0.03f, Outline.Star(15, 0.78f, 0.68f)), Rgb(0xFFF1DC), turn: Shape.Upright)
            .Add(Shape.Extrude(0.1f, 0.02f, 0.03f, Outline.Star(15, 0.62f, 0.57f)), Rgb(0xE0A35C), turn: Shape.Upright);
        for (int i = 0; i < 13; i++)
        {
            // These steps spread any number of them evenly.
            var (sin, cos) = MathF.SinCos(2.4f * i);
            float way = 0.44f * MathF.Sqrt((i + 0.5f) / 13);
            tear.Add(Shape.Ball(0.13f), Papers[i % Papers.Count], at: new(way * sin, way * cos - 0.16f, -0.1f));
        }
        return tear.Build();
    }

    Mesh MakeTail()
    {
        var tail = new MeshBuilder();
        for (int i = 0; i < 5; i++)
            tail.Add(
                Shape.Tube(
                    0.09f,
                    0.05f,
                    (0, 0, 0),
                    (0.05f * (i - 2), 0.16f, 0.26f),
                    (0.12f * (i - 2), -0.2f, 0.5f),
                    (0.14f * (i - 2), -0.62f, 0.46f)
                ),
                Papers[i]
            );
        return tail.Build();
    }

    /// <summary>Rings of paper strips, each over the one below it. The profile runs from the top down.</summary>
    Mesh Fringed(int strips, int paper, params (float Radius, float Height)[] profile)
    {
        var thing = new MeshBuilder();
        (float, float)[] core = [.. profile.Reverse().Select(ring => (ring.Radius * 0.96f, ring.Height))];
        thing.Add(Shape.Lathe(0.04f, core), Papers[(paper + profile.Length) % Papers.Count].Shaded());
        for (int i = profile.Length - 1; i > 0; i--)
        {
            var (top, low) = (profile[i - 1], profile[i]);
            var fall = new Vector2(low.Radius + 0.05f - top.Radius, top.Height - low.Height);
            float length = fall.Length() * 1.22f;
            float half = MathF.PI * low.Radius / strips * 1.04f;
            (float, float)[] outline = [(-half, -0.03f), (half, -0.03f), (half, -length), (0, -length - 0.06f), (-half, -length)];
            // There are hundreds of strips: their edges are as plain as cut paper.
            var strip = Shape.Extrude(0.04f, 0, 0, outline);
            var color = Papers[(paper + i) % Papers.Count];
            float lean = MathF.Atan2(fall.X, fall.Y) * 180 / MathF.PI;
            var place = new Vector3(0, top.Height, -top.Radius);
            thing.AddAround(strips, strip, color, at: place, turn: new(lean - 90, 0, 0));
        }
        return thing.Build();
    }
}
