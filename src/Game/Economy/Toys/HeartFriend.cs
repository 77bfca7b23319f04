/*
 * Builds a heart with a sleeping or a glad face, its cloud and its snores, and sets them up as a
 * scene for popups. MakeHeart makes the body from the outline of Line and lays the given meshes on
 * top, so the two moods share all but face and plaster. The pictures are made once, when the class
 * is first used, and Show only arranges them: asleep, the heart is tilted and two snores grow as
 * they rise.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>A heart that has given its all and sleeps on a cloud, or is glad to be back. All lies on its back.</summary>
static class HeartFriend
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Third = new(1 / 3f);

    /// <summary>It is glad to be back.</summary>
    public static Mesh Glad { get; } = MakeHeart(GladFace());

    static readonly Picture Asleep = new Portrait(MakeHeart(SleepingFace(), Plaster()), White, 74);
    /// <summary>
    /// Static members are set from top to bottom. This has to stay below Glad, and Glad below
    /// Third, or the portrait would get no mesh and the heart a scale of zero.
    /// </summary>
    static readonly Picture Awake = new Portrait(Glad, White, 74);

    /// <summary>A bed for whoever sleeps, or flies.</summary>
    public static readonly Picture Cloud = new Portrait(MakeCloud(), White, 60);

    // The letter that rises from who is fast asleep.
    static readonly Picture Snore = new Portrait(
        Shape.Extrude(
            0.3f,
            0.08f,
            0.07f,
            (-0.5f, 0.55f),
            (0.5f, 0.55f),
            (0.5f, 0.28f),
            (-0.08f, -0.27f),
            (0.5f, -0.27f),
            (0.5f, -0.55f),
            (-0.5f, -0.55f),
            (-0.5f, -0.28f),
            (0.08f, 0.27f),
            (-0.5f, 0.27f)
        ),
        Rgb(0xDDE6FF),
        70
    );

    /// <summary>By night or by day, as wide as a popup's picture.</summary>
    public static Showcase Show(bool isAwake) =>
        new(isAwake ? Niche.Day(540) : Niche.Night(540), foot: 720)
        {
            Children =
            [
                new Widget
                {
                    // Wider than the heart's 540, so the pink glow reaches 110 beyond it on each
                    // side.
                    Size = new(760),
                    Picture = new Spot(0),
                    Color = Rgb(0xFF8FC0, 0.5f),
                },
                new Widget
                {
                    Size = new(540),
                    Offset = new(isAwake ? 0 : -26, 10),
                    Angles = new(0, 0, isAwake ? 0 : 7),
                    Picture = isAwake ? Awake : Asleep,
                },
                new Widget
                {
                    Size = new(700),
                    Offset = new(0, -204),
                    Picture = Cloud,
                },
                .. isAwake ? [] : new[] { Breath(262, 92, 66, -10), Breath(338, 176, 96, 8) },
            ],
        };

    /// <summary>A snore on its way up.</summary>
    public static Widget Breath(float x, float y, float size, float turn) =>
        new()
        {
            Offset = new(x, y),
            Size = new(size),
            Angles = new(0, 0, turn),
            Picture = Snore,
        };

    static Mesh MakeHeart(params Mesh[] onTop)
    {
        // The outline of Line reaches about 2.4 to each side and so 0.8 after shrinking. The
        // smaller, lighter heart above it and the two kinds of flattened balls, for shine and
        // cheeks, are placed in these shrunken measures.
        var heart = new MeshBuilder()
            .Add(Shape.Extrude(1.6f, 0.6f, 0.62f, Line(1)), Rgb(0xE8364F), scale: Third)
            .Add(Shape.Extrude(0.52f, 0.24f, 0.5f, Line(0.84f)), Rgb(0xFF5C72), at: new(0, 0.41f, 0.02f), scale: Third)
            .Add(Shape.Ball(0.3f), Rgb(0xFFD3DA), at: new(-0.6f, 0.5f, 0.4f), turn: new(0, 48, 0), scale: new(0.17f, 0.2f, 0.4f))
            .AddPair(Shape.Ball(0.3f), Rgb(0xFF9DB0), at: new(0.56f, 0.5f, -0.14f), scale: new(0.4f, 0.2f, 0.27f));
        // Added without any shift, so each mesh has to bring its own height above the heart's
        // front.
        foreach (var mesh in onTop)
            heart.Add(mesh, White);
        return heart.Build();
    }

    static Mesh SleepingFace()
    {
        // The middle point lies lower than the ends, which makes the curve of a closed lid. Shrunk
        // to a third, the tube's 0.15 becomes 0.05.
        var eye = Shape.Tube(0.15f, (-0.46f, 0, 0.16f), (0, 0, -0.36f), (0.46f, 0, 0.16f));
        return new MeshBuilder()
            .AddPair(eye, Ink, at: new(0.3f, 0.6f, 0.06f), scale: Third)
            .Add(Shape.Ball(0.3f), Ink, at: new(0, 0.5f, -0.22f), scale: new(0.24f, 0.3f, 0.3f))
            .Build();
    }

    static Mesh GladFace()
    {
        var smile = Shape.Tube(0.15f, (-0.5f, 0, 0.2f), (0, 0, -0.46f), (0.5f, 0, 0.2f));
        // The small white balls lie 0.1 higher than the dark eyes, so that they show on them as
        // glints.
        return new MeshBuilder()
            .AddPair(Shape.Ball(0.3f), Ink, at: new(0.3f, 0.54f, 0.08f), scale: new(0.34f, 0.3f, 0.48f))
            .AddPair(Shape.Ball(0.12f), White, at: new(0.27f, 0.64f, 0.15f), scale: new(0.36f))
            .Add(smile, Ink, at: new(0, 0.56f, -0.16f), scale: Third)
            .Build();
    }

    static Mesh Plaster() =>
        new MeshBuilder()
            .Add(
                new MeshBuilder()
                    .Add(
                        Shape.Extrude(0.1f, 0.04f, 0.15f, (-0.42f, -0.15f), (0.42f, -0.15f), (0.42f, 0.15f), (-0.42f, 0.15f)),
                        Rgb(0xFFD7A0)
                    )
                    .Add(Shape.Box(0.32f, 0.06f, 0.26f, 0.025f), Rgb(0xFFF0DA), at: new(0, 0.07f, 0))
                    .AddPair(Shape.Cylinder(0.03f, 0.03f, 0), Rgb(0xE5A963), at: new(0.27f, 0.09f, 0.06f))
                    .AddPair(Shape.Cylinder(0.03f, 0.03f, 0), Rgb(0xE5A963), at: new(0.27f, 0.09f, -0.06f))
                    .Build(),
                White,
                at: new(0.45f, 0.55f, 0.36f),
                turn: new(0, 36, 0),
                scale: new(0.86f)
            )
            .Build();

    // Fuller than a heart of circles and straight lines.
    static (float, float)[] Line(float size)
    {
        var line = new (float, float)[36];
        for (int i = 0; i < line.Length; i++)
        {
            // The half step keeps the points off the notch and the tip themselves: they run from 5
            // to 355 degrees in steps of 10, and each has its mirror image on the other side.
            float turn = MathF.Tau * (i + 0.5f) / line.Length;
            // Squares the sine but keeps its sign, so the left half stays left. At 30 degrees this
            // gives 0.3 instead of 0.6, which narrows the heart towards notch and tip.
            float x = 1.2f * MathF.Sin(turn) * MathF.Abs(MathF.Sin(turn));
            // The cosines add up to 0.5 at the notch, about 0.89 at 50 degrees and -1.32 at the
            // tip, so the lobes rise above the notch.
            float y = 1.04f * MathF.Cos(turn) - 0.36f * MathF.Cos(2 * turn) - 0.13f * MathF.Cos(3 * turn) - 0.05f * MathF.Cos(4 * turn);
            // The shift of 0.1 brings the shape nearer to its middle, from about 0.99 at the top
            // to -1.22 at the tip before doubling. The doubling is part of making it large, and
            // callers shrink it with Third.
            line[i] = (2 * size * x, 2 * size * (y + 0.1f));
        }
        return line;
    }

    static Mesh MakeCloud()
    {
        (float X, float Y, float Z, float Size)[] puffs =
        [
            (-1.45f, 0, 0.02f, 0.4f),
            (-0.86f, 0, 0.16f, 0.56f),
            (0.9f, 0, 0.14f, 0.54f),
            (1.48f, 0, 0, 0.38f),
            (0, 0.1f, 0.02f, 0.6f),
            (-0.5f, 0.5f, -0.2f, 0.42f),
            (0.52f, 0.5f, -0.18f, 0.44f),
            (-1.08f, 0.4f, -0.2f, 0.34f),
            (1.12f, 0.4f, -0.2f, 0.34f),
        ];
        var cloud = new MeshBuilder();
        // Neighbouring balls overlap, so that they read as one cloud. All are raised by 0.1 and
        // slightly flattened in depth.
        foreach (var (x, y, z, size) in puffs)
            cloud.Add(Shape.Ball(size), Rgb(0xF6F7FF), at: new(x, y + 0.1f, z), scale: new(1, 1, 0.86f));
        return cloud.Build();
    }
}
