/*
 * Puts together the meshes of the things collected in a season, from balls, tubes, boxes and
 * cut-out outlines. Each call builds a new mesh, so a caller who needs one often should keep it.
 * Where a thing is easier to build straight or standing, it is finished first and then turned as a
 * whole by a second builder.
 */
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Quests;

/// <summary>What won levels bring in a season, one for each month. All of them lie on the ground, their upper edge away from the viewer.</summary>
static class SeasonKeys
{
    public static Mesh Goggles()
    {
        (float, float)[] rim = [(-0.86f, 0.4f), (0.86f, 0.4f), (1, -0.12f), (0.56f, -0.5f), (0, -0.26f), (-0.56f, -0.5f), (-1, -0.12f)];
        // Cut from the same rim as the white frame, then made smaller and raised by 0.16. At the
        // widest point the glass reaches 0.84 of 1, which leaves 0.16 of the frame to be seen.
        var glass = Shape.Extrude(0.2f, 0.08f, 0.16f, rim);
        return new MeshBuilder()
            .AddPair(Shape.Box(0.4f, 0.14f, 0.42f, 0.06f), Purple, at: new(1, 0.04f, 0.06f), turn: new(0, 10, 0))
            .Add(Shape.Extrude(0.3f, 0.1f, 0.2f, rim), White)
            .Add(glass, Rgb(0xFF8A3D), at: new(0, 0.16f, 0), scale: new(0.84f, 1, 0.76f))
            .Add(Shape.Box(0.5f, 0.1f, 0.1f, 0.04f), LightGold, at: new(-0.36f, 0.3f, 0.14f), turn: new(0, 20, 0))
            .Build();
    }

    public static Mesh Koi()
    {
        // Built straight along z, because the pairs of fins and eyes are mirrored to both sides of
        // that axis. Only the finished fish is turned, by 38 degrees; turning single parts would
        // pull the pairs apart.
        var fish = new MeshBuilder()
            .AddPair(Shape.Ball(0.26f), Rgb(0xFFB08A), at: new(0.44f, 0, 0.2f), turn: new(0, 34, 0), scale: new(1.3f, 0.3f, 0.7f))
            .AddPair(Shape.Ball(0.3f), Rgb(0xFF8A5C), at: new(0.2f, 0.06f, -0.98f), turn: new(0, 62, 0), scale: new(1.3f, 0.4f, 0.66f))
            .Add(Shape.Ball(0.46f), Cream, scale: new(0.9f, 0.7f, 1.86f))
            .Add(Shape.Ball(0.34f), Rgb(0xFF6B35), at: new(0.04f, 0.16f, 0.4f), scale: new(0.9f, 0.8f, 0.9f))
            .Add(Shape.Ball(0.3f), Rgb(0xFF6B35), at: new(-0.06f, 0.22f, -0.3f), scale: new(0.9f, 0.8f, 1.1f))
            .AddPair(Shape.Ball(0.08f), Ink, at: new(0.26f, 0.42f, 0.56f));
        return new MeshBuilder().Add(fish.Build(), White, turn: new(0, -38, 0)).Build();
    }

    public static Mesh Egg()
    {
        var egg = new MeshBuilder().Add(Shape.Egg(0.66f, 1.7f), Rgb(0xFF9AC2));
        // Three bands, 0.26 apart, put on while the egg still stands, so that only their height is
        // needed.
        foreach (var (height, color) in new[] { (0.5f, 0xFFE07Au), (0.76f, 0xFFFFFFu), (1.02f, 0x7FD8F5u) })
            egg.Add(Shape.Ring(0.62f, 0.15f), Rgb(color), at: new(0, height, 0));
        // The quarter turn lays the height of 1.7 along z. Moved by -0.8 it reaches from about
        // -0.8 to 0.9, and so lies around the middle.
        return new MeshBuilder().Add(egg.Build(), White, at: new(0, 0.6f, -0.8f), turn: new(90, 0, 0)).Build();
    }

    /// <summary>
    /// Five petals stand 72 degrees apart. The darker marks use the same count, nearer to the
    /// middle and higher, so each lies on a petal.
    /// </summary>
    public static Mesh Blossom() =>
        new MeshBuilder()
            .AddAround(5, Shape.Ball(0.44f), Rgb(0xFF9AC2), at: new(0.56f, 0, 0), turn: new(0, 0, 8), scale: new(1.1f, 0.36f, 0.94f))
            .AddAround(5, Shape.Ball(0.16f), Rgb(0xF4568F), at: new(0.34f, 0.26f, 0), scale: new(1.7f, 0.36f, 0.5f))
            .Add(Shape.Ball(0.2f), Gold, at: new(0, 0.2f, 0), scale: new(1, 0.8f, 1))
            .Build();

    /// <summary>
    /// The second ring of petals is moved aside by 0.2 at 0.7 from the middle, which is about 16
    /// degrees. That is half of the 32.7 between two of 11 petals, so the upper ones lie over the
    /// gaps; another count needs another shift.
    /// </summary>
    public static Mesh Sunflower() =>
        new MeshBuilder()
            .AddAround(11, Shape.Ball(0.24f), Gold, at: new(0.78f, 0, 0), scale: new(1.5f, 0.4f, 0.94f))
            .AddAround(11, Shape.Ball(0.2f), LightGold, at: new(0.7f, 0.1f, 0.2f), scale: new(1.5f, 0.4f, 0.8f))
            .Add(Shape.Cylinder(0.54f, 0.32f, 0.12f), Rgb(0x9A5B2E))
            .Add(Shape.Cylinder(0.34f, 0.36f, 0.08f), Rgb(0x7A4322))
            .Build();

    public static Mesh Shell()
    {
        var shell = new MeshBuilder().Add(Shape.Box(0.7f, 0.22f, 0.3f, 0.1f), Rgb(0xF47BA4), at: new(0, 0, -0.78f));
        for (int i = -3; i <= 3; i++)
        {
            // Seven ribs from -51 to 51 degrees, all from the same foot at z -0.74. The middle one
            // ends at z 0.56, the outer ones at about 0.93 to the side and z 0.08, which makes the
            // fan.
            var (sin, cos) = MathF.SinCos(17 * i * MathF.PI / 180);
            // The colours alternate from rib to rib. The test for 0 holds for negative i as well,
            // where an odd one gives -1.
            shell.Add(
                Shape.Tube(
                    0.1f,
                    0.25f,
                    (0, 0.16f, -0.74f),
                    (0.62f * sin, 0.3f, -0.74f + 0.72f * cos),
                    (1.2f * sin, 0.18f, -0.74f + 1.3f * cos)
                ),
                i % 2 == 0 ? Rgb(0xFFB3CB) : Rgb(0xFFE3EC)
            );
        }
        return shell.Build();
    }

    public static Mesh Logs()
    {
        // The pale core is thinner than the bark, 0.3 to 0.36, but 0.04 longer, so the cut end
        // shows a light face with a dark rim. One mesh serves for all three logs.
        var log = new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 1.5f, 0.05f), Rgb(0xA5652F))
            .Add(Shape.Cylinder(0.3f, 1.54f, 0.02f), Rgb(0xFFD9A0))
            .Add(Shape.Ring(0.17f, 0.05f), Rgb(0xD9985A), at: new(0, 1.53f, 0))
            .Build();
        return new MeshBuilder()
            .AddPair(log, White, at: new(0.38f, 0.4f, 0.5f), turn: new(-26, 0, 0))
            .Add(log, White, at: new(0, 0.5f, 1.1f), turn: new(-26, 0, 0))
            .Build();
    }

    /// <summary>
    /// The gold cap begins at z 0.46, inside the ball, whose edge is at -0.2 + 0.74 = 0.54, so no
    /// gap opens between them.
    /// </summary>
    public static Mesh Bauble() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.74f), Red, at: new(0, 0, -0.2f))
            .AddAround(
                5,
                Shape.Extrude(0.1f, 0.03f, 0.04f, Outline.Star(5, 0.2f, 0.11f)),
                LightGold,
                at: new(0.36f, 1.3f, -0.2f),
                turn: new(0, 0, -26)
            )
            .Add(Shape.Cylinder(0.24f, 0.3f, 0.06f), Gold, at: new(0, 0.74f, 0.46f), turn: new(90, 0, 0))
            .Add(Shape.Ring(0.15f, 0.08f), LightGold, at: new(0, 0.7f, 0.88f))
            .Build();
}
