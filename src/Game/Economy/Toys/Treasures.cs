/*
 * Builds the meshes of coins, hearts, dice and offers, and offers three helpers: Timed puts a
 * clock on any mesh, Arc gives points for outlines, and Heap sets coins on a mound as a tree of
 * nodes. The coins are properties that are built once and shared, while the methods build a new
 * mesh at each call. Half has to stay above Coin, because static members are set in the order in
 * which they are written and Coin would otherwise be scaled by zero.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>What players own, as solid things. They lie on their backs and are looked at from above.</summary>
static class Treasures
{
    // What is shown large is made large and then shrunk, and so gets the finer curves.
    static readonly Vector3 Half = new(0.5f);

    /// <summary>Its hexagon is up.</summary>
    public static Mesh Coin { get; } =
        new MeshBuilder()
            .Add(Shape.Cylinder(1, 0.34f, 0.1f), Gold, scale: Half)
            .Add(Shape.Ring(0.84f, 0.2f), LightGold, at: new(0, 0.1f, 0), scale: Half)
            .Add(Shape.Cylinder(0.76f, 0.06f, 0.02f), DeepGold, at: new(0, 0.145f, 0), scale: Half)
            .Add(Shape.Extrude(0.08f, 0.03f, 0.05f, Outline.Polygon(6, 0.25f)), Rgb(0xFFF3B5), at: new(0, 0.13f, 0))
            .Build();

    /// <summary>One of many, and so a simpler one.</summary>
    public static Mesh SmallCoin { get; } = new MeshBuilder().Add(CoinEdge(), Gold).Add(CoinFace(), White, at: new(0, 0.12f, 0)).Build();

    /// <summary>One of many in the air, which shows both its sides.</summary>
    public static Mesh FlyingCoin { get; } =
        new MeshBuilder()
            .Add(CoinEdge(), Gold, at: new(0, 0.04f, 0))
            .Add(CoinFace(), White, at: new(0, 0.16f, 0))
            .Add(CoinFace(), White, at: new(0, 0.09f, 0), turn: new(180, 0, 0))
            .Build();

    public static Mesh Heart() => Heart(Red);

    /// <summary>As many as there is room for.</summary>
    public static Mesh Hearts()
    {
        // The red heart is raised by 0.4, so it lies over the two pink ones, which are mirror
        // images to its left and right.
        return new MeshBuilder()
            .AddPair(Heart(Pink), White, at: new(0.7f, 0, 0.42f), turn: new(0, 26, 0), scale: new(0.78f))
            .Add(Heart(), White, at: new(0, 0.4f, -0.3f), scale: new(0.94f))
            .Build();
    }

    /// <summary>One that does not end.</summary>
    public static Mesh EndlessHeart()
    {
        // Of the 25 points the last falls on the first, since the angle is divided by 24, and that
        // closes the loop.
        var loop = new (float, float, float)[25];
        for (int i = 0; i < loop.Length; i++)
        {
            // The points are 15 degrees apart, and the half step keeps them off the crossing at 90
            // and 270 degrees. There both strands pass X 0 and Z 0, one at a height of about 0.19
            // and the other at about 0.01.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / (loop.Length - 1));
            // One strand passes over the other.
            loop[i] = (0.92f * cos, 0.1f + 0.09f * sin, 0.72f * sin * cos);
        }
        return new MeshBuilder()
            .Add(Heart(), White, scale: new(1.16f))
            .Add(Shape.Tube(0.15f, loop), Gold, at: new(0, 0.56f, -0.02f))
            .Build();
    }

    public static Mesh Dice()
    {
        // A pip is 0.06 thick and starts 0.03 below the surface, as at 0.97 on a die that is 1
        // high, so it stands out by 0.03.
        var pip = Shape.Cylinder(0.13f, 0.06f, 0.02f);
        Mesh Die(Color paint, Color dot)
        {
            // Pips are put on three faces only: one on top, two on the side of lower Z and four on
            // the side of higher X. The other faces stay blank, so the turns given to the dice
            // below must not bring those into view.
            var die = new MeshBuilder()
                .Add(Shape.Box(1, 1, 1, 0.16f), paint)
                .Add(pip, dot, at: new(0, 0.97f, 0), scale: new(1.4f, 1, 1.4f));
            foreach (int side in new[] { -1, 1 })
            {
                // Side moves the pip along X and up at once, which puts the two on a diagonal:
                // (-0.24, 0.26) and (0.24, 0.74).
                die.Add(pip, dot, at: new(0.24f * side, 0.5f + 0.24f * side, -0.47f), turn: Shape.Upright);
                foreach (int other in new[] { -1, 1 })
                    die.Add(pip, dot, at: new(0.47f, 0.5f + 0.24f * side, 0.24f * other), turn: new(0, 0, -90));
            }
            return die.Build();
        }
        return new MeshBuilder()
            .Add(Die(Red, White), White, at: new(-0.56f, 0, 0.3f), turn: new(0, 52, 0), scale: new(0.92f))
            .Add(Die(White, Ink), White, at: new(0.46f, 0.1f, -0.3f), turn: new(0, 24, 9))
            .Build();
    }

    /// <summary>A screen on which nothing is advertised any more.</summary>
    public static Mesh NoAds()
    {
        (float, float)[] triangle = [(-0.2f, -0.3f), (0.34f, 0), (-0.2f, 0.3f)];
        // Each layer starts a little below the top of the one under it, so no gaps show. The red
        // bar runs to 0.6 in X and Z, about 0.85 from the middle, and so ends on the ring of
        // radius 0.84.
        return new MeshBuilder()
            .Add(Shape.Box(1.5f, 0.24f, 1.06f, 0.1f), Blue)
            .Add(Shape.Box(1.26f, 0.08f, 0.82f, 0.03f), LightBlue, at: new(0, 0.2f, 0))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.06f, triangle), White, at: new(-0.02f, 0.26f, 0))
            .Add(Shape.Ring(0.84f, 0.22f), Red, at: new(0, 0.34f, 0))
            .Add(Shape.Tube(0.1f, (-0.6f, 0.46f, 0.6f), (0.6f, 0.46f, -0.6f)), Red)
            .Build();
    }

    /// <summary>What was lost goes on.</summary>
    public static Mesh PlayOn()
    {
        (float, float)[] triangle = [(-0.26f, -0.42f), (0.48f, 0), (-0.26f, 0.42f)];
        // The triangle reaches further right than left because its centre of mass, not its width,
        // is put in the middle: (-0.26 + 0.48 - 0.26) / 3 is about -0.01.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.95f, 0.3f, 0.12f), Green)
            .Add(Shape.Ring(0.78f, 0.14f), LightGreen, at: new(0, 0.26f, 0))
            .Add(Shape.Extrude(0.2f, 0.07f, 0.1f, triangle), White, at: new(0, 0.28f, 0))
            .Build();
    }

    /// <summary>Two that hold each other: one thing comes after the other.</summary>
    public static Mesh Links() =>
        new MeshBuilder()
            .Add(Shape.Ring(0.3f, 0.16f), Gold, at: new(-0.24f, 0.1f, 0), scale: new(1.2f, 1, 1))
            .Add(Shape.Ring(0.3f, 0.16f), LightGold, at: new(0.24f, 0.14f, 0), turn: new(0, 0, -24), scale: new(1.2f, 1, 1))
            .Build();

    /// <summary>Anything that is the player's for a time only.</summary>
    public static Mesh Timed(Mesh thing)
    {
        var size = thing.High - thing.Low;
        // Only the width and depth count, since the thing is seen from above. The clock is one
        // unit wide, so a scale of half the reach makes it half as wide as the thing's longer
        // side. For X from -1 to 1 and Z from -0.8 to 0.8 the reach is 2, and the clock is 1 wide
        // at X 0.76 and Z -0.48, on top of the thing.
        float reach = MathF.Max(size.X, size.Z);
        return new MeshBuilder()
            .Add(thing, White)
            .Add(Clock(), White, at: new(thing.High.X - 0.12f * reach, thing.High.Y, thing.Low.Z + 0.16f * reach), scale: new(0.5f * reach))
            .Build();
    }

    /// <summary>A part of a circle, for outlines, between two angles in degrees.</summary>
    public static IEnumerable<(float X, float Y)> Arc(float x, float y, float radius, float from, float to)
    {
        // No step is wider than 15 degrees, and both ends are included: from 138 to -12 gives 10
        // steps and 11 points. The points follow the direction from the first angle to the second,
        // so arcs can be joined into one outline. The two angles have to differ, as the share
        // below is divided by the steps.
        int steps = (int)MathF.Ceiling(MathF.Abs(to - from) / 15);
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(from, to, (float)i / steps) * MathF.PI / 180);
            yield return (x + radius * cos, y + radius * sin);
        }
    }

    /// <summary>Coins all over a mound.</summary>
    public static Node Heap(Mesh mound, Mesh coin, int count, Vector3 size, float glow = 0)
    {
        // The same size stretches the mound and places the coins, so the mound's mesh should be
        // about 1 in radius and in height. With a count of zero the mound stays bare.
        var heap = new Node { Children = [new Model { Mesh = mound, Scale = size }] };
        for (int i = 0; i < count; i++)
        {
            // These steps spread any number of them evenly.
            float share = MathF.Sqrt((i + 0.3f) / count);
            // 2.4 radians are about 137.5 degrees, the same step as in Angles below. Each coin
            // thus faces the way it lies from the middle, and its tilt follows the slope outwards.
            var (sin, cos) = MathF.SinCos(2.4f * i);
            // The height falls from size.Y in the middle to zero at the rim. With 10 coins the
            // last has a share of about 0.96, so its height is 0.07 of size.Y before it is sunk by
            // 0.06. The first coin, nearest the top, is raised instead.
            heap.Add(
                new Model
                {
                    Mesh = coin,
                    Position = new(size.X * share * sin, size.Y * (1 - share * share) + (i == 0 ? 0.06f : -0.06f), size.Z * share * cos),
                    Angles = new(52 * size.Y * share, 137.5f * i, 0),
                    Scale = new(0.72f),
                    Glow = glow,
                }
            );
        }
        return heap;
    }

    /// <summary>
    /// The paint colours only the body; the highlight keeps its own pale pink.
    /// </summary>
    static Mesh Heart(Color paint) =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.46f, 0.15f, 0.1f, HeartLine()), paint)
            .Add(Shape.Ball(0.09f), Rgb(0xFFC2CC), at: new(-0.46f, 0.36f, 0.3f), turn: new(0, 42, 0), scale: new(0.8f, 0.7f, 1.5f))
            .Build();

    /// <summary>
    /// Lean enlarges this by 2.5, to a radius of 0.5 and a height of 0.17, which are the measures
    /// of Coin.
    /// </summary>
    static Mesh CoinEdge() => Lean(Shape.Lathe(0, (0.2f, 0), (0.2f, 0.068f)));

    /// <summary>
    /// The hexagon is not passed through Lean, so its 0.25 is final, while the ring round it grows
    /// from 0.15 and 0.2 to 0.375 and 0.5.
    /// </summary>
    static Mesh CoinFace() =>
        new MeshBuilder()
            .Add(Lean(Shape.Lathe(0, (0.15f, 0), (0.2f, 0), (0.18f, 0.03f), (0.15f, 0.03f), (0.15f, 0))), LightGold)
            .Add(Lean(Shape.Lathe(0, (0.15f, 0.021f), (0.15f, 0.022f))), DeepGold)
            .Add(Shape.Gem(6, (0.25f, 0), (0.25f, 0.05f), (0.21f, 0.08f)), Rgb(0xFFF3B5))
            .Build();

    // The smaller a shape is made, the fewer triangles it gets.
    static Mesh Lean(Mesh small) => new MeshBuilder().Add(small, White, scale: new(2.5f)).Build();

    // A stopwatch, one unit wide.
    static Mesh Clock() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(1, 0.44f, 0.14f), Purple, scale: Half)
            .Add(Shape.Cylinder(0.78f, 0.1f, 0.03f), White, at: new(0, 0.2f, 0), scale: Half)
            .Add(Shape.Box(0.1f, 0.06f, 0.32f, 0.03f), Ink, at: new(0, 0.24f, 0.1f))
            .Add(Shape.Box(0.1f, 0.06f, 0.24f, 0.03f), Red, at: new(0.08f, 0.24f, -0.03f), turn: new(0, 112, 0))
            .Add(Shape.Box(0.24f, 0.16f, 0.2f, 0.05f), LightGold, at: new(0, 0.03f, 0.56f))
            .Build();

    // Two lobes and a blunt tip.
    static (float, float)[] HeartLine() =>
        [.. Arc(0.37f, 0.2f, 0.42f, 138, -12), .. Arc(0, -0.56f, 0.2f, -20, -160), .. Arc(-0.37f, 0.2f, 0.42f, 192, 42)];
}
