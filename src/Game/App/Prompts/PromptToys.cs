/*
 * Builds the little figures of the prompts out of simple shapes. Each public property makes its
 * mesh on first use and keeps it, so later readers share one instance. The two clouds start from
 * the same Cloud builder and end in the same Plug, while pencil, egg and bell are built on their
 * own. Coordinates are set by hand, so a change to a body means moving the face and parts that
 * rest on it.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.App;

/// <summary>Who stands in the pictures of notices and questions.</summary>
static class PromptToys
{
    static readonly Color Ink = Rgb(0x3A2C77);
    static readonly Color Snow = Rgb(0xF6F7FF);
    static readonly Color Rose = Rgb(0xFFB3C4);
    static readonly Color Gold = Rgb(0xFFC02B);
    static readonly Color DeepGold = Rgb(0xF29A0C);

    /// <summary>A cloud whose plug is out. It lies on its back.</summary>
    public static Mesh LostCloud => field ??= MakeLostCloud();

    /// <summary>A cloud that is at home. It lies on its back, too.</summary>
    public static Mesh GladCloud => field ??= MakeGladCloud();

    /// <summary>A pencil that writes nothing more. It lies on its back.</summary>
    public static Mesh BrokenPencil => field ??= MakeBrokenPencil();

    /// <summary>About to hatch.</summary>
    public static Mesh Egg => field ??= MakeEgg();

    /// <summary>Swings, and has something to tell.</summary>
    public static Mesh Bell => field ??= MakeBell();

    /// <summary>
    /// The cloud lies on its back, so y points at the viewer and z runs up its face: the features
    /// sit at y 1.3 or so, and the cable runs down towards negative z.
    /// </summary>
    static Mesh MakeLostCloud()
    {
        // The middle point is lower in z than the ends, -0.08 against 0.05, which makes each eye a
        // downward curve.
        var eye = Shape.Tube(0.05f, (-0.15f, 0, 0.05f), (0, 0, -0.08f), (0.15f, 0, 0.05f));
        return Cloud()
            .AddPair(eye, Ink, at: new(0.34f, 1.34f, 0.06f))
            .Add(Shape.Ball(0.07f), Ink, at: new(0, 1.3f, -0.16f))
            .Add(Shape.Tube(0.06f, (0.7f, 0.2f, -0.4f), (0.8f, 0.2f, -0.9f), (0.3f, 0.2f, -1.05f), (0.1f, 0.2f, -1.3f)), Ink)
            .Add(Plug(Rgb(0xF4485E)), White, at: new(0.02f, 0.05f, -1.46f), turn: new(0, 14, 0))
            .Build();
    }

    /// <summary>
    /// The cable ends at z -0.9 and the plug sits at -1.02. Its prongs, 0.28 further on, come to
    /// -1.3, within the socket box of depth 0.4 around -1.4, so the plug looks pushed in.
    /// </summary>
    static Mesh MakeGladCloud()
    {
        var smile = Shape.Tube(0.05f, (-0.16f, 0, 0.06f), (0, 0, -0.1f), (0.16f, 0, 0.06f));
        return Cloud()
            .AddPair(Shape.Ball(0.1f), Ink, at: new(0.34f, 1.3f, 0.08f), scale: new(0.9f, 0.8f, 1.3f))
            .AddPair(Shape.Ball(0.035f), White, at: new(0.31f, 1.46f, 0.17f))
            .Add(smile, Ink, at: new(0, 1.36f, -0.1f))
            .Add(Shape.Tube(0.06f, (0.5f, 0.2f, -0.4f), (0.56f, 0.2f, -0.72f), (0.1f, 0.2f, -0.7f), (0, 0.2f, -0.9f)), Ink)
            .Add(Plug(Rgb(0x43C968)), White, at: new(0, 0.05f, -1.02f))
            .Add(Shape.Box(1.1f, 0.4f, 0.4f, 0.14f), Rgb(0x8F8AE6), at: new(0, 0, -1.4f))
            .Add(Shape.Ball(0.07f), Rgb(0x8BE89F), at: new(0.36f, 0.36f, -1.4f))
            .Build();
    }

    /// <summary>
    /// Returns the builder unbuilt, so that each caller can add its own face and cable before
    /// calling Build. Moving a puff shifts the surface under the faces of both clouds.
    /// </summary>
    static MeshBuilder Cloud()
    {
        (float X, float Y, float Z, float Size)[] puffs =
        [
            (-1.1f, 0, -0.1f, 0.46f),
            (1.1f, 0, -0.12f, 0.44f),
            (-0.52f, 0.1f, 0.34f, 0.6f),
            (0.42f, 0.1f, 0.42f, 0.68f),
            (-0.4f, 0.24f, -0.18f, 0.56f),
            (0.42f, 0.24f, -0.2f, 0.56f),
        ];
        var cloud = new MeshBuilder();
        foreach (var (x, y, z, size) in puffs)
            cloud.Add(Shape.Ball(size), Snow, at: new(x, y, z));
        return cloud.AddPair(Shape.Ball(0.1f), Rose, at: new(0.6f, 1.14f, -0.12f), scale: new(1.3f, 0.6f, 0.8f));
    }

    /// <summary>
    /// Carries its own paint, which is why the clouds add the finished mesh with White. The prongs
    /// point to negative z, the way the cable leads.
    /// </summary>
    static Mesh Plug(Color paint) =>
        new MeshBuilder()
            .Add(Shape.Box(0.42f, 0.3f, 0.36f, 0.1f), paint)
            .AddPair(Shape.Box(0.08f, 0.08f, 0.26f, 0.03f), Rgb(0xFFE07A), at: new(0.11f, 0.1f, -0.28f))
            .Build();

    /// <summary>
    /// Both halves are modelled upright along y and laid down only when they are joined at the end.
    /// </summary>
    static Mesh MakeBrokenPencil()
    {
        var eye = Shape.Ball(0.1f);
        // The face is on the negative z side. The middle of the mouth is higher than its ends,
        // 0.66 against 0.58, so it frowns.
        var upper = new MeshBuilder()
            .Add(Shape.Lathe(0.04f, (0.14f, -0.2f), (0.42f, 0.06f), (0.42f, 1.5f)), Gold)
            .Add(Shape.Cylinder(0.45f, 0.3f, 0.06f), Rgb(0xB9C4F2), at: new(0, 1.46f, 0))
            .Add(Shape.Cylinder(0.4f, 0.46f, 0.2f), Rgb(0xFF8F9F), at: new(0, 1.7f, 0))
            .AddPair(eye, Ink, at: new(0.17f, 0.84f, -0.38f), scale: new(0.8f, 1.2f, 0.6f))
            .Add(Shape.Tube(0.035f, (-0.1f, 0.58f, -0.42f), (0, 0.66f, -0.43f), (0.1f, 0.58f, -0.42f)), Ink)
            .Build();
        // The profile climbs to height 1 at radius 0.2 and drops back to 0.84 at the axis, which
        // leaves a ragged hollow at the break. The wood and the dark tip go down from there to
        // -0.9.
        var lower = new MeshBuilder()
            .Add(Shape.Lathe(0.04f, (0.42f, 0), (0.42f, 0.8f), (0.2f, 1), (0, 0.84f)), Gold)
            .Add(Shape.Lathe(0.03f, (0.14f, -0.64f), (0.42f, 0.02f)), Rgb(0xFFE2B8))
            .Add(Shape.Lathe(0.04f, (0.03f, -0.9f), (0.15f, -0.6f)), Ink)
            .Build();
        var splinter = Shape.Tube(0.06f, 0.03f, (0, 0, 0), (0, 0, 0.34f));
        // Turning by 90 about x lays each half down with its front up. The second angles, 34 and
        // 62, differ by 28 degrees, so the halves no longer line up.
        return new MeshBuilder()
            .Add(upper, White, at: new(0.3f, 0.4f, 0.2f), turn: new(90, 34, 0))
            .Add(lower, White, at: new(-0.5f, 0.4f, -0.9f), turn: new(90, 62, 0))
            .Add(splinter, DeepGold, at: new(-0.5f, 0.4f, 0.3f), turn: new(0, -40, 0))
            .Add(splinter, DeepGold, at: new(0.5f, 0.4f, -0.7f), turn: new(0, 130, 0))
            .Build();
    }

    static Mesh MakeEgg()
    {
        // Each dot's Radius follows the shell at its Height, from 0.77 near the middle to 0.56 at
        // 1.62, so another egg shape needs other radii.
        var egg = new MeshBuilder().Add(Shape.Egg(0.8f, 2), Rgb(0xFFF4E4));
        // Its dots lie on the side that is seen.
        (float Turn, float Height, float Radius, float Size, uint Paint)[] dots =
        [
            (-30, 0.66f, 0.77f, 0.25f, 0x43C968),
            (20, 0.46f, 0.74f, 0.19f, 0x3D8BFF),
            (46, 1.06f, 0.76f, 0.24f, 0xFFC62E),
            (-6, 1.16f, 0.77f, 0.21f, 0xF4485E),
            (-52, 1.3f, 0.7f, 0.19f, 0xA45CF0),
            (22, 1.62f, 0.56f, 0.16f, 0x34D0DE),
        ];
        foreach (var (turn, height, radius, size, paint) in dots)
        {
            // Turn 0 faces negative z, and positive turns go towards positive x. A turn of 20 at
            // radius 0.74 gives x 0.25 and z -0.70.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            // The dot is squeezed to 0.34 along z, and turning it by -turn points that thin axis
            // away from the egg's middle, so it lies flat on the shell. Its size comes off the
            // height: 0.46 with size 0.19 is placed at y 0.27.
            egg.Add(
                Shape.Ball(size),
                Rgb(paint),
                at: new(radius * sin, height - size, -radius * cos),
                scale: new(1, 1, 0.34f),
                turn: new(0, -turn, 0)
            );
        }
        return egg.Build();
    }

    /// <summary>
    /// The bell stands upright with its face at negative z. The clapper is placed below the rim at
    /// height 0, and the upper ring is turned by 90 to stand on the crown, which ends at 1.6.
    /// </summary>
    static Mesh MakeBell()
    {
        var eye = Shape.Ball(0.07f);
        return new MeshBuilder()
            .Add(Shape.Ball(0.24f), DeepGold, at: new(0, -0.24f, 0))
            .Add(Shape.Lathe(0.5f, (1.06f, 0), (0.84f, 0.34f), (0.7f, 1), (0.6f, 1.58f), (0, 1.6f)), Gold)
            .Add(Shape.Ring(0.84f, 0.12f), DeepGold, at: new(0, 0.3f, 0))
            .Add(Shape.Ring(0.2f, 0.1f), DeepGold, at: new(0, 1.7f, 0), turn: new(90, 0, 0))
            .AddPair(eye, Ink, at: new(0.24f, 0.78f, -0.7f), scale: new(1, 1.3f, 0.6f))
            .AddPair(Shape.Ball(0.09f), Rose, at: new(0.42f, 0.6f, -0.62f), scale: new(1.2f, 0.8f, 0.5f))
            .Add(Shape.Tube(0.035f, (-0.1f, 0.7f, -0.77f), (0, 0.62f, -0.78f), (0.1f, 0.7f, -0.77f)), Ink)
            .Build();
    }
}
