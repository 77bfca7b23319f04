/*
 * Builds the meshes of the tools out of simple shapes, anew at every call. A part that is used
 * twice, or has to turn as a whole, is first built as a mesh of its own and then added to the
 * final builder. The colour given to Add tints what is added: White keeps the colours a mesh
 * already has, and a mesh made in White takes on any other. Hammer, Swap and Shuffle go through
 * Turned at the end, so their parts can be laid out along the axes.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>The boosters, as solid things. They lie on their backs.</summary>
static class Tools
{
    /// <summary>
    /// A cylinder grows from its position, and a turn of 90 about Z makes it grow towards lower X.
    /// The head therefore starts at 0.48 and, being 0.96 long, ends at -0.48, centred on the
    /// handle. The pink caps run from 0.68 to 0.44 and so overlap the head by 0.04.
    /// </summary>
    public static Mesh Hammer() =>
        Turned(
            40,
            new MeshBuilder()
                .Add(Shape.Tube(0.12f, 0.15f, (0, 0.32f, 0.2f), (0, 0.32f, -1.15f)), LightWood)
                .Add(Shape.Cylinder(0.2f, 0.2f, 0.06f), Gold, at: new(0, 0.32f, 0.1f), turn: Shape.Upright)
                .Add(Shape.Cylinder(0.36f, 0.96f, 0.08f), Red, at: new(0.48f, 0.36f, 0.42f), turn: new(0, 0, 90))
                .AddPair(Shape.Cylinder(0.42f, 0.24f, 0.1f), Pink, at: new(0.68f, 0.36f, 0.42f), turn: new(0, 0, 90))
                .AddPair(Shape.Ring(0.37f, 0.08f), Gold, at: new(0.42f, 0.36f, 0.42f), turn: new(0, 0, 90))
        );

    /// <summary>Two arrows that pass each other.</summary>
    public static Mesh Swap()
    {
        (float, float)[] arrow =
        [
            (-0.6f, -0.13f),
            (0.12f, -0.13f),
            (0.12f, -0.36f),
            (0.66f, 0),
            (0.12f, 0.36f),
            (0.12f, 0.13f),
            (-0.6f, 0.13f),
        ];
        // One solid serves for both arrows. Their lanes lie 0.34 to either side of the middle and
        // the heads are 0.36 to a side, so each head just crosses the middle line, but at opposite
        // ends in X, where they do not meet.
        var solid = Shape.Extrude(0.3f, 0.08f, 0.09f, arrow);
        return Turned(
            -12,
            new MeshBuilder()
                .Add(solid, Green, at: new(0.08f, 0, 0.34f))
                .Add(solid, LightGreen, at: new(-0.08f, 0, -0.34f), turn: new(0, 180, 0))
        );
    }

    /// <summary>Two arrows after each other in a circle.</summary>
    public static Mesh Shuffle()
    {
        (float, float, float)[] path = [.. Treasures.Arc(0, 0, 0.62f, 24, 156).Select(point => (point.X, 0.2f, point.Y))];
        // The head points to lower Z and its back edge is at Z 0.2, close to where the path
        // starts: at 24 degrees that is X 0.57, Z 0.25. A change to the radius or the first angle
        // has to move the head as well.
        var head = Shape.Extrude(0.3f, 0.1f, 0.1f, (0, -0.36f), (0.4f, 0.2f), (-0.4f, 0.2f));
        var arrow = new MeshBuilder()
            .Add(Shape.Tube(0.16f, path), White)
            .Add(head, White, at: new(0.62f, 0.05f, 0), turn: new(0, -8, 0))
            .Build();
        // The white arrow gets its colour only here, once for each half of the circle. Its arc
        // covers 132 of 180 degrees, and the rest is room for the heads.
        return Turned(-20, new MeshBuilder().Add(arrow, Blue).Add(arrow, Rgb(0xC4E2FF), turn: new(0, 180, 0)));
    }

    /// <summary>Its mouth looks up to the left, and its paint tells what colour it takes.</summary>
    public static Mesh Vacuum(Color paint)
    {
        var (shell, rubber) = (Rgb(0xF7F3FF), Rgb(0x5B4F8C));
        // The mouth is a mesh of its own so that its three parts tilt together. It is set at X
        // -1.2 and Z 0.1, where the hose ends, so the two have to move together.
        var mouth = new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.24f, 0), (0.28f, 0.2f), (0.6f, 0.56f), (0.5f, 0.6f), (0.3f, 0.5f)), shell)
            .Add(Shape.Ring(0.57f, 0.17f), paint, at: new(0, 0.5f, 0))
            .Add(Shape.Cylinder(0.48f, 0.04f, 0), Ink, at: new(0, 0.52f, 0))
            .Build();
        // The paint shows in two places, the upper part of the body and the ring round the mouth;
        // the other colours are fixed.
        return new MeshBuilder()
            .AddPair(Shape.Cylinder(0.44f, 0.26f, 0.1f), rubber, at: new(0.76f, 0.42f, -0.1f), turn: new(0, 0, -90))
            .AddPair(Shape.Cylinder(0.2f, 0.3f, 0.06f), Gold, at: new(0.76f, 0.42f, -0.1f), turn: new(0, 0, -90))
            .Add(Shape.Lathe(0.4f, (0.74f, 0), (0.96f, 0.5f), (0.84f, 0.86f)), shell, at: new(0, 0.08f, 0))
            .Add(Shape.Lathe(0.36f, (0.86f, 0), (0.74f, 0.5f)), paint, at: new(0, 0.78f, 0))
            .Add(Shape.Tube(0.1f, (-0.3f, 1.16f, 0.3f), (-0.3f, 1.6f, 0.3f), (0.3f, 1.6f, 0.3f), (0.3f, 1.16f, 0.3f)), rubber)
            .AddPair(Shape.Cylinder(0.15f, 0.12f, 0.04f), Gold, at: new(0.32f, 0.5f, -0.84f), turn: new(-86, 0, 0))
            .Add(Shape.Tube(0.2f, (-0.5f, 0.5f, -0.3f), (-1.3f, 0.4f, -0.4f), (-1.5f, 1, 0), (-1.2f, 1.5f, 0.1f)), rubber)
            .Add(mouth, White, at: new(-1.2f, 1.34f, 0.1f), turn: new(-12, 0, 38))
            .Build();
    }

    /// <summary>A white glove that points away from the viewer. The tip of its finger is at the origin.</summary>
    public static Mesh Hand()
    {
        var glove = Rgb(0xF7F3FF);
        // The pointing finger ends at Z -0.14 with a radius of 0.18, which brings its tip to about
        // the origin. Whoever places the hand relies on that, so a change to the finger must keep
        // it there.
        var hand = new MeshBuilder()
            .Add(
                Shape.Lathe(0.1f, (0.46f, 0), (0.5f, 0.46f)),
                Blue,
                at: new(0.04f, 0.4f, -1.9f),
                turn: Shape.Upright,
                scale: new(1, 1, 0.8f)
            )
            .Add(Shape.Ring(0.47f, 0.2f), LightBlue, at: new(0.04f, 0.4f, -1.86f), turn: new(90, 0, 0), scale: new(1, 1, 0.8f))
            .Add(Shape.Ball(0.56f), glove, at: new(0.06f, 0, -1.34f), scale: new(1, 0.72f, 1.1f))
            .Add(Shape.Tube(0.2f, 0.18f, (-0.2f, 0.44f, -1.2f), (-0.14f, 0.44f, -0.7f), (0, 0.2f, -0.14f)), glove)
            .Add(Shape.Tube(0.2f, 0.19f, (-0.3f, 0.4f, -1.5f), (-0.7f, 0.36f, -1.2f), (-0.56f, 0.3f, -0.8f)), glove);
        // Three fingers that are bent under the palm.
        for (int i = 0; i < 3; i++)
            hand.Add(
                Shape.Tube(
                    0.19f - 0.01f * i,
                    (0.14f + 0.24f * i, 0.5f, -1.2f),
                    (0.16f + 0.24f * i, 0.56f, -0.84f + 0.09f * i),
                    (0.15f + 0.22f * i, 0.2f, -0.9f + 0.1f * i)
                ),
                i % 2 == 0 ? Rgb(0xEDE7FF) : glove
            );
        return hand.Build();
    }

    /// <summary>
    /// Building first and turning afterwards swings the whole thing about the origin, whereas a
    /// turn given to a single Add moves only that part.
    /// </summary>
    static Mesh Turned(float angle, MeshBuilder thing) => new MeshBuilder().Add(thing.Build(), White, turn: new(0, angle, 0)).Build();
}
