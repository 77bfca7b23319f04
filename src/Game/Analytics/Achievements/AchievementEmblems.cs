/*
 * Models the emblems for the achievement badges out of simple shapes. AchievementFamily names one
 * method for each family, calls it when a badge is first needed, and builds the mesh from the
 * MeshBuilder it gets back. In all of them x runs across, z runs up the picture and y comes
 * towards the viewer, so details are laid over each other by raising y. The methods share only the
 * scale for shapes that are modelled larger; Stars is the one that reuses another emblem.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Analytics;

/// <summary>What is on the badges. All lie on their backs, and are about one unit large.</summary>
static class AchievementEmblems
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    /// <summary>
    /// The scale applies to the shape and not to its place: the tiles shrink to a third, but stay
    /// 0.6 apart in x.
    /// </summary>
    public static MeshBuilder Tiles()
    {
        var tile = Shape.Extrude(0.5f, 0.18f, 0.24f, Outline.Polygon(6, 0.96f));
        return new MeshBuilder()
            .Add(tile, Red, at: new(-0.3f, 0, 0.18f), scale: Third)
            .Add(tile, Gold, at: new(0.3f, 0, 0.18f), scale: Third)
            .Add(tile, Green, at: new(0, 0, -0.34f), scale: Third);
    }

    public static MeshBuilder Crown()
    {
        (float, float)[] line = [(-0.42f, -0.34f), (0.42f, -0.34f), (0.54f, 0.24f), (0.24f, 0), (0, 0.38f), (-0.24f, 0), (-0.54f, 0.24f)];
        // The balls sit on the points of the outline, the outer ones near (0.54, 0.24) and the
        // middle one just above (0, 0.38). Whoever moves a point has to move its ball too.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.22f, 0.08f, 0.06f, line), Gold)
            .Add(Shape.Box(0.84f, 0.28f, 0.16f, 0.05f), LightGold, at: new(0, 0, -0.28f))
            .AddPair(Shape.Ball(0.09f), LightGold, at: new(0.52f, 0.04f, 0.28f))
            .Add(Shape.Ball(0.11f), White, at: new(0, 0.04f, 0.42f));
    }

    /// <summary>
    /// The discs narrow from 1.5 to 0.3 while y rises from 0 to 0.19, so each leaves a rim of the
    /// one below in sight.
    /// </summary>
    public static MeshBuilder Target() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(1.5f, 0.4f, 0.12f), White, scale: Third)
            .Add(Shape.Cylinder(1.08f, 0.2f, 0.06f), Red, at: new(0, 0.11f, 0), scale: Third)
            .Add(Shape.Cylinder(0.68f, 0.2f, 0.06f), White, at: new(0, 0.15f, 0), scale: Third)
            .Add(Shape.Cylinder(0.3f, 0.24f, 0.06f), Red, at: new(0, 0.19f, 0), scale: Third);

    /// <summary>
    /// One triangle, pointing away from the middle, serves for all eight rays. The mouth is a smile
    /// because its middle point has the lower z, -0.14 against -0.07 at the ends; eyes and mouth
    /// need their y above 0.2 to lie on the flattened ball.
    /// </summary>
    public static MeshBuilder Sun() =>
        new MeshBuilder()
            .AddAround(8, Shape.Extrude(0.14f, 0.05f, 0.05f, (-0.12f, 0.36f), (0.12f, 0.36f), (0, 0.6f)), Gold)
            .Add(Shape.Ball(1), LightGold, scale: new(0.34f, 0.14f, 0.34f))
            .AddPair(Shape.Ball(0.05f), Ink, at: new(0.1f, 0.23f, 0.04f), scale: new(1, 0.6f, 1.4f))
            .Add(Shape.Tube(0.025f, (-0.09f, 0.27f, -0.07f), (0, 0.27f, -0.14f), (0.09f, 0.27f, -0.07f)), Ink);

    public static MeshBuilder Flame()
    {
        (float, float)[] line =
        [
            (-0.16f, -0.5f),
            (0.16f, -0.5f),
            (0.38f, -0.26f),
            (0.36f, 0.08f),
            (0.2f, 0.3f),
            (0.04f, 0.6f),
            (-0.08f, 0.26f),
            (-0.24f, 0.34f),
            (-0.38f, 0.02f),
            (-0.36f, -0.3f),
        ];
        // All three flames use the same outline, shrunk in x and z only. Each is lowered as well,
        // so that they nest near the foot and not around the middle: the feet lie at -0.5, 0.66 *
        // -0.5 - 0.12 = -0.45 and 0.36 * -0.5 - 0.24 = -0.42.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.2f, 0.08f, 0.12f, line), Rgb(0xFF6A3C))
            .Add(Shape.Extrude(0.12f, 0.05f, 0.12f, line), Gold, at: new(0, 0.14f, -0.12f), scale: new(0.66f, 1, 0.66f))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.12f, line), Cream, at: new(0, 0.22f, -0.24f), scale: new(0.34f, 1, 0.36f));
    }

    public static MeshBuilder Sweet()
    {
        // Only the wing on the positive x side is drawn; AddPair provides the other.
        var wing = Shape.Extrude(0.14f, 0.05f, 0.06f, (0.24f, -0.06f), (0.62f, -0.28f), (0.56f, 0), (0.62f, 0.28f), (0.24f, 0.06f));
        var sweet = new MeshBuilder()
            .AddPair(wing, LightGold, at: new(0, 0.04f, 0))
            .Add(Shape.Ball(1), Pink, scale: new(0.34f, 0.15f, 0.34f));
        // Each stripe leans 0.2 to the right on its way up, and its middle is raised to 0.3 to
        // pass over the bulge of the ball.
        foreach (float x in new[] { -0.13f, 0.05f })
            sweet.Add(Shape.Tube(0.045f, (x - 0.06f, 0.2f, -0.24f), (x + 0.04f, 0.3f, 0), (x + 0.14f, 0.2f, 0.24f)), White);
        // The sweet is built first and then added as a single mesh, so that one turn tilts wings,
        // ball and stripes together.
        return new MeshBuilder().Add(sweet.Build(), White, turn: new(0, -32, 0));
    }

    public static MeshBuilder Flag()
    {
        // The white cloth and the dark squares are both measured by this, so the flag can be
        // resized here; pole and knob have places of their own.
        const float side = 0.2f;
        var flag = new MeshBuilder()
            .Add(Shape.Tube(0.05f, (-0.42f, 0.06f, -0.56f), (-0.42f, 0.06f, 0.5f)), LightGold)
            .Add(Shape.Ball(0.08f), Gold, at: new(-0.42f, 0, 0.52f))
            .Add(Shape.Box(4 * side + 0.04f, 0.1f, 3 * side + 0.04f, 0.03f), White, at: new(0.02f, 0, 0.14f));
        // Four columns (i % 4) by three rows (i / 4), of which the six with an even sum are drawn.
        // The test may use i in place of the column because a row has an even number of squares.
        // For i = 5, row 1 and column 1, the sum 1 + 5 is even, and the square lies at x = 0.02 +
        // 0.2 * (1 - 1.5) = -0.08, z = 0.14.
        for (int i = 0; i < 12; i += 1)
            if ((i / 4 + i) % 2 == 0)
                flag.Add(
                    Shape.Box(side, 0.06f, side, 0.01f),
                    Ink,
                    at: new(0.02f + side * (i % 4 - 1.5f), 0.07f, 0.14f + side * (i / 4 - 1))
                );
        return flag;
    }

    public static MeshBuilder Arrow()
    {
        (float, float)[] head = [(-0.2f, 0.22f), (0.2f, 0.22f), (0, 0.62f)];
        (float, float)[] feather = [(0.04f, -0.62f), (0.2f, -0.54f), (0.2f, -0.26f), (0.04f, -0.36f)];
        var bow = Shape.Tube(
            0.055f,
            (-0.48f, 0.06f, 0.1f),
            (-0.3f, 0.06f, 0.24f),
            (0, 0.06f, 0.3f),
            (0.3f, 0.06f, 0.24f),
            (0.48f, 0.06f, 0.1f)
        );
        // Bow and arrow are modelled pointing straight up and turned together at the end. The
        // string's middle is drawn back to z = -0.3, and the shaft lies at y = 0.12 to pass over
        // string and bow, both at 0.06.
        var arrow = new MeshBuilder()
            .Add(bow, LightWood)
            .Add(Shape.Tube(0.018f, (-0.47f, 0.06f, 0.1f), (0, 0.06f, -0.3f), (0.47f, 0.06f, 0.1f)), White)
            .Add(Shape.Tube(0.045f, (0, 0.12f, -0.6f), (0, 0.12f, 0.3f)), Cream)
            .Add(Shape.Extrude(0.16f, 0.06f, 0.04f, head), Gold, at: new(0, 0.04f, 0))
            .AddPair(Shape.Extrude(0.08f, 0.03f, 0.03f, feather), Red, at: new(0, 0.08f, 0));
        return new MeshBuilder().Add(arrow.Build(), White, turn: new(0, 38, 0));
    }

    /// <summary>
    /// Eight sides take 45 degrees each, so half of that puts flat sides where corners would be.
    /// </summary>
    public static MeshBuilder Gem() =>
        new MeshBuilder().Add(Shape.Gem(8, (0.5f, 0), (0.54f, 0.08f), (0.32f, 0.28f)), Rgb(0x6FF0E4), turn: new(0, 22.5f, 0));

    public static MeshBuilder List()
    {
        var list = new MeshBuilder()
            .Add(Shape.Box(0.8f, 0.12f, 1, 0.05f), LightWood)
            .Add(Shape.Box(0.66f, 0.08f, 0.84f, 0.03f), White, at: new(0, 0.08f, -0.03f))
            .Add(Shape.Box(0.34f, 0.16f, 0.14f, 0.05f), Gold, at: new(0, 0.08f, 0.44f));
        // Three lines, 0.24 apart, each with a tick and a bar. The tick dips 0.06 below its line
        // and then rises 0.07 above it.
        foreach (float z in new[] { 0.2f, -0.04f, -0.28f })
            list.Add(Shape.Tube(0.032f, (-0.26f, 0.18f, z), (-0.2f, 0.18f, z - 0.06f), (-0.1f, 0.18f, z + 0.07f)), Green)
                .Add(Shape.Box(0.28f, 0.04f, 0.07f, 0.02f), Rgb(0xB9C4F2), at: new(0.12f, 0.15f, z));
        return list;
    }

    public static MeshBuilder Donut()
    {
        var donut = new MeshBuilder()
            .Add(Shape.Ring(1.02f, 0.66f), Rgb(0xF2B46A), scale: Third)
            .Add(Shape.Ring(1.02f, 0.58f), Rgb(0xFF7FB0), at: new(0, 0.06f, 0), scale: Third);
        Color[] sugar = [White, LightGold, LightBlue, LightGreen];
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 9);
            // The sugar alternates between two circles on either side of 0.34, which is the
            // icing's 1.02 shrunk to a third. There are nine pieces, an odd number, so the last
            // and the first both lie on the inner circle.
            float radius = i % 2 == 0 ? 0.28f : 0.4f;
            donut.Add(
                Shape.Box(0.045f, 0.04f, 0.12f, 0.02f),
                sugar[i % sugar.Length],
                at: new(radius * sin, 0.245f, radius * cos),
                turn: new(0, 67 * i, 0)
            );
        }
        return donut;
    }

    /// <summary>
    /// A smaller gold disc over a white one leaves the white edge of a sticker. The face is made as
    /// on the Sun, with the mouth's middle point lowest.
    /// </summary>
    public static MeshBuilder Sticker() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(1.56f, 0.2f, 0.08f), White, scale: Third)
            .Add(Shape.Cylinder(1.32f, 0.2f, 0.08f), Gold, at: new(0, 0.04f, 0), scale: Third)
            .AddPair(Shape.Ball(0.07f), Ink, at: new(0.15f, 0.06f, 0.1f), scale: new(1, 0.6f, 1.5f))
            .Add(Shape.Tube(0.04f, (-0.2f, 0.13f, -0.08f), (0, 0.13f, -0.26f), (0.2f, 0.13f, -0.08f)), Ink);

    /// <summary>
    /// The ribbons lie lowest, and pink star, white disc and gold star rise above them around the
    /// same centre, z = 0.16. The point at -0.54 between two lower ones cuts the notch into each
    /// ribbon's end.
    /// </summary>
    public static MeshBuilder Rosette()
    {
        (float, float)[] tail = [(0.02f, 0), (0.3f, -0.04f), (0.42f, -0.62f), (0.26f, -0.54f), (0.12f, -0.66f)];
        return new MeshBuilder()
            .AddPair(Shape.Extrude(0.08f, 0.03f, 0.02f, tail), Red, at: new(0, 0, 0.06f))
            .Add(Shape.Extrude(0.14f, 0.05f, 0.04f, Outline.Star(12, 0.46f, 0.38f)), Pink, at: new(0, 0.06f, 0.16f))
            .Add(Shape.Cylinder(0.96f, 0.3f, 0.1f), White, at: new(0, 0.12f, 0.16f), scale: Third)
            .Add(Shape.Extrude(0.08f, 0.03f, 0.03f, Outline.Star(5, 0.22f, 0.12f)), Gold, at: new(0, 0.21f, 0.16f));
    }

    /// <summary>
    /// Stars builds its three from this one, so a change here shows on both badges.
    /// </summary>
    public static MeshBuilder Star() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.7f, 0.28f, 0.36f, Outline.Star(5, 1.85f, 1.04f)), Gold, scale: Third)
            .Add(Shape.Extrude(0.2f, 0.08f, 0.3f, Outline.Star(5, 1.4f, 0.8f)), LightGold, at: new(0, 0.2f, 0), scale: Third);

    public static MeshBuilder Stars()
    {
        var star = Star().Build();
        return new MeshBuilder()
            .AddPair(star, White, at: new(0.34f, 0, -0.22f), turn: new(0, 14, 0), scale: new(0.56f))
            .Add(star, White, at: new(0, 0.12f, 0.22f), scale: new(0.7f));
    }

    public static MeshBuilder Cup()
    {
        (float, float)[] bowl = [(-0.32f, 0.44f), (0.32f, 0.44f), (0.28f, 0.06f), (0.1f, -0.16f), (-0.1f, -0.16f), (-0.28f, 0.06f)];
        // The stem spans z from -0.41 to -0.11, reaching into the foot below and into the bowl,
        // which ends at -0.16. Moving one of them alone can open a gap.
        return new MeshBuilder()
            .AddPair(Shape.Ring(0.13f, 0.08f), DeepGold, at: new(0.36f, 0.02f, 0.2f))
            .Add(Shape.Extrude(0.26f, 0.1f, 0.08f, bowl), Gold)
            .Add(Shape.Box(0.76f, 0.3f, 0.12f, 0.05f), LightGold, at: new(0, 0, 0.42f))
            .Add(Shape.Box(0.12f, 0.16f, 0.3f, 0.04f), DeepGold, at: new(0, 0.03f, -0.26f))
            .Add(Shape.Box(0.5f, 0.24f, 0.16f, 0.05f), LightGold, at: new(0, 0, -0.42f))
            .Add(Shape.Extrude(0.06f, 0.02f, 0.03f, Outline.Star(5, 0.17f, 0.09f)), White, at: new(0, 0.25f, 0.16f));
    }

    public static MeshBuilder Steps()
    {
        var steps = new MeshBuilder();
        Color[] paints = [LightBlue, LightGold, Gold];
        for (int i = 0; i < 3; i++)
        {
            float height = 0.3f + 0.24f * i;
            // A box is placed by its middle, so half its height is added to keep all feet at -0.5.
            // The heights 0.3, 0.54 and 0.78 then end at -0.2, 0.04 and 0.28, and the star stands
            // over the last, at the same x = 0.31.
            steps.Add(Shape.Box(0.28f, 0.2f, height, 0.06f), paints[i], at: new(0.31f * (i - 1), 0, height / 2 - 0.5f));
        }
        return steps.Add(Shape.Extrude(0.1f, 0.04f, 0.04f, Outline.Star(5, 0.2f, 0.11f)), White, at: new(0.31f, 0.08f, 0.46f));
    }
}
