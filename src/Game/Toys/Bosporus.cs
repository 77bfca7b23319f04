/*
 * Builds toys with an eastern look out of simple shapes: buildings, pools, lamps, tea, flowers and
 * a cat. Each public method starts from a new MeshBuilder and gives back a Mesh, or a Figure in
 * the case of Lamps and FlyingCat. Domes and arches come from Masonry, and the only things shared
 * are the colours. Y points up and the viewer is on the side of negative z, so details of a front
 * need a smaller z than what they lie on. A ball's place is its lowest point, not its middle,
 * which explains many of the heights.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>Domes, lamps, and tea.</summary>
static class Bosporus
{
    static readonly Color Marble = Rgb(0xFFF9F0);
    static readonly Color Leaf = Rgb(0x3CC46B);
    static readonly Color Turquoise = Rgb(0x22B8C4);
    /// <summary>
    /// For windows with light behind them.
    /// </summary>
    static readonly Color Lit = Rgb(0xFFDF7A);

    /// <summary>A palace with domes and four slender towers.</summary>
    public static Mesh Palace()
    {
        // Built once and used four times: the palace adds it in two mirrored pairs, one in front
        // and one behind. The roof starts at 2.66, a little below the top of the shaft at 2.7, to
        // close the seam.
        var tower = new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.2f, 0), (0.15f, 2.7f)), Marble)
            .Add(Shape.Cylinder(0.26f, 0.14f, 0.05f), Gold, at: new(0, 1.6f, 0))
            .Add(Shape.Cylinder(0.24f, 0.14f, 0.05f), Gold, at: new(0, 2.26f, 0))
            .Add(Shape.Lathe(0.04f, (0.26f, 2.66f), (0.02f, 3.4f)), Turquoise)
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 3.3f, 0))
            .Build();
        // The storeys rest on each other, so their heights go together: the drum starts at 1.7 and
        // is 0.36 high, and the great dome starts at 2.06, where it ends. At the door, the smaller
        // blue arch is 0.06 nearer to the viewer than the turquoise one, which leaves the larger
        // as a frame round it.
        var palace = new MeshBuilder()
            .Add(Shape.Box(3, 0.16f, 2.4f, 0.05f), Rgb(0xE6DDF2))
            .Add(Shape.Box(2.6f, 1.1f, 2, 0.06f), Marble, at: new(0, 0.1f, 0))
            .Add(Shape.Box(2.68f, 0.12f, 2.08f, 0.04f), Gold, at: new(0, 1.08f, 0))
            .Add(Shape.Box(2.6f, 0.12f, 2, 0.04f), Marble, at: new(0, 1.14f, 0))
            .Add(Shape.Box(1.7f, 0.6f, 1.5f, 0.06f), Marble, at: new(0, 1.22f, 0.1f))
            .AddPair(Masonry.Dome(0.44f), Turquoise, at: new(0.86f, 1.24f, -0.6f))
            .Add(Masonry.Dome(0.5f), Turquoise, at: new(0, 1.24f, -0.62f))
            .Add(Shape.Cylinder(0.86f, 0.36f, 0.05f), Marble, at: new(0, 1.7f, 0.1f))
            .AddAround(14, Shape.Box(0.14f, 0.2f, 0.06f, 0.02f), Rgb(0x3E63C8), at: new(0, 1.78f, -0.85f))
            .Add(Shape.Ring(0.84f, 0.12f), Gold, at: new(0, 2, 0))
            .Add(Masonry.Dome(0.84f), Turquoise, at: new(0, 2.06f, 0.1f))
            .Add(Shape.Ball(0.13f), Gold, at: new(0, 2.84f, 0.1f))
            .Add(Shape.Cylinder(0.03f, 0.4f, 0.01f), Gold, at: new(0, 3, 0.1f))
            .Add(Masonry.Arch(0.34f, 0.9f), Turquoise, at: new(0, 0.1f, -0.94f))
            .Add(Masonry.Arch(0.24f, 0.76f), Rgb(0x3E63C8), at: new(0, 0.1f, -1))
            .AddPair(tower, White, at: new(1.5f, 0, -0.9f))
            .AddPair(tower, White, at: new(1.5f, 0, 1));
        // Two lit windows on each side of the door, at x 0.62 and 1.02 and their mirror places.
        for (int i = 0; i < 2; i++)
            palace.AddPair(Masonry.Arch(0.15f, 0.56f), Lit, at: new(0.62f + 0.4f * i, 0.34f, -0.94f));
        return palace.Build();
    }

    /// <summary>A home in a rock that wears a hat.</summary>
    public static Mesh RockHome()
    {
        var rock = Rgb(0xFFE3C4);
        // The darker bands follow the rock's slope just outside it. At height 1.06 the rock's
        // profile is about 0.61 wide and the band 0.62; with less it would vanish inside. Door and
        // windows lean back with the wall, by 6 degrees below and 16 above where it is steeper to
        // the axis, and their z moves inwards as the rock gets thinner.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (0.86f, 0), (0.66f, 0.9f), (0.34f, 1.9f)), rock)
            .Add(Shape.Lathe(0.1f, (0.9f, 0), (0.82f, 0.4f)), Rgb(0xF7BE96))
            .Add(Shape.Lathe(0.06f, (0.62f, 1.06f), (0.575f, 1.2f)), Rgb(0xF7BE96))
            .Add(Shape.Ball(0.4f), Rgb(0xF7BE96), at: new(0.64f, -0.14f, -0.1f))
            .Add(Shape.Lathe(0.12f, (0.5f, 1.8f), (0.44f, 2.02f), (0.1f, 2.5f)), Rgb(0x9A5F7E))
            .Add(Masonry.Arch(0.25f, 0.76f), Cream, at: new(-0.1f, 0, -0.78f), turn: new(6, 0, 0))
            .Add(Masonry.Arch(0.18f, 0.66f), Turquoise, at: new(-0.1f, 0, -0.84f), turn: new(6, 0, 0))
            .Add(Masonry.Arch(0.13f, 0.32f), Lit, at: new(0.1f, 1, -0.5f), turn: new(16, 0, 0))
            .Add(Masonry.Arch(0.1f, 0.26f), Lit, at: new(-0.12f, 1.46f, -0.38f), turn: new(16, 0, 0))
            .Build();
    }

    /// <summary>White pools, each running over into the next one.</summary>
    public static Mesh Terraces()
    {
        var water = Rgb(0x3FCBEF);
        var pools = new MeshBuilder();
        (float X, float Z, float Radius, float Height)[] places =
        [
            (0.24f, 1.2f, 0.84f, 0.86f),
            (-0.4f, 0.46f, 0.86f, 0.62f),
            (0.38f, -0.16f, 0.86f, 0.4f),
            (-0.3f, -0.9f, 0.9f, 0.2f),
        ];
        // The places go from the highest pool at the back (0.86) to the lowest in front (0.2), and
        // the pools overlap so that they look like steps. The water has the same wavy outline at
        // 0.8 of the size, which leaves a white rim everywhere. It starts 0.04 below the top and
        // is 0.06 thick, so it shows 0.02 above the lime. Brim takes 14 points, far and near in
        // turn; an odd number would put two far ones side by side where the outline closes.
        foreach (var (x, z, radius, height) in places)
            pools
                .Add(Shape.Extrude(height, 0.09f, Shape.Soft, Brim(radius)), White, at: new(x, 0, z))
                .Add(Shape.Extrude(0.06f, 0.02f, Shape.Soft, Brim(0.8f * radius)), water, at: new(x, height - 0.04f, z));
        return pools.Build();

        // Lime has made it wavy.
        static (float, float)[] Brim(float radius) =>
            [
                .. Enumerable
                    .Range(0, 14)
                    .Select(i => (Turn: MathF.Tau * i / 14, Radius: i % 2 == 0 ? 1.22f * radius : 0.84f * radius))
                    .Select(p => (p.Radius * MathF.Cos(p.Turn), p.Radius * MathF.Sin(p.Turn))),
            ];
    }

    /// <summary>Lamps of coloured glass on a golden stand.</summary>
    public static Figure Lamps()
    {
        var lamps = new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.36f, 0), (0.1f, 0.2f), (0.06f, 2.3f)), DeepGold)
            .Add(Shape.Ball(0.12f), Gold, at: new(0, 2.26f, 0));
        // Mind the order: Hang takes z first, then x and y. It adds to the builder above, so the
        // three calls must come before Build.
        Hang(0, -0.72f, 2.3f, 0.36f, Rgb(0x3D7BFF));
        Hang(0, 0.72f, 2.1f, 0.36f, Rgb(0xF4485E));
        Hang(-0.5f, 0.02f, 1.84f, 0.32f, Rgb(0xFFB02B));
        return new(lamps.Build()) { Mouth = new(0, 1.5f, 0) };

        // Everything hangs from y. For the blue lamp, with y 2.3 and size 0.36, the arm ends at
        // 2.0, where the gold cap has its top; the glass reaches from 1.94 down to 1.22, and the
        // gold ball below starts at 1.08 and runs 0.04 into it. The beads are built round the
        // middle of the glass, so they are put at 1.58. A new size moves the glass, the lower ball
        // and the beads by itself.
        void Hang(float z, float x, float y, float size, Color glass) =>
            lamps
                .Add(Shape.Tube(0.045f, (0, y - 0.2f, 0), (0.6f * x, y + 0.24f, 0.6f * z), (x, y, z), (x, y - 0.3f, z)), DeepGold)
                .Add(Shape.Ball(size), glass, at: new(x, y - 0.36f - 2 * size, z))
                .Add(Shape.Lathe(0.03f, (0.6f * size, 0), (0.06f, 0.18f)), Gold, at: new(x, y - 0.48f, z))
                .Add(Shape.Ball(0.09f), Gold, at: new(x, y - 0.5f - 2 * size, z))
                .Add(Beads(size), White, at: new(x, y - 0.36f - size, z));

        // Pieces of other glass, flat on the round one.
        static Mesh Beads(float size) =>
            new MeshBuilder()
                .AddAround(6, Shape.Ball(0.11f), Rgb(0xFFF3C0), at: new(0, -0.11f, -0.96f * size), scale: new(0.9f, 1.1f, 0.35f))
                .AddAround(
                    6,
                    Shape.Ball(0.07f),
                    Rgb(0x8FF0E0),
                    at: new(0, 0.54f * size, -0.76f * size),
                    turn: new(44, 0, 0),
                    scale: new(1, 1, 0.4f)
                )
                .AddAround(
                    6,
                    Shape.Ball(0.07f),
                    Rgb(0x8FF0E0),
                    at: new(0, -0.76f * size, -0.66f * size),
                    turn: new(-44, 0, 0),
                    scale: new(1, 1, 0.4f)
                )
                .Build();
    }

    /// <summary>A glass of tea with two lumps of sugar.</summary>
    public static Mesh Tea() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.5f, 0), (0.84f, 0.14f), (0.78f, 0.2f), (0.4f, 0.1f)), White)
            .Add(Shape.Ring(0.68f, 0.09f), Red, at: new(0, 0.1f, 0))
            .Add(Shape.Lathe(0.14f, (0.32f, 0), (0.4f, 0.3f), (0.26f, 0.66f), (0.36f, 1)), Rgb(0xD8502E), at: new(0, 0.12f, 0))
            .Add(Shape.Lathe(0.03f, (0.38f, 0), (0.43f, 0.22f), (0.37f, 0.22f), (0.34f, 0.04f)), Rgb(0xE6F6FF), at: new(0, 1.06f, 0))
            .Add(Shape.Cylinder(0.34f, 0.05f, 0.01f), Rgb(0xF07A3C), at: new(0, 1.12f, 0))
            .Add(Shape.Ring(0.29f, 0.07f), LightGold, at: new(0, 0.76f, 0))
            .Add(Shape.Box(0.2f, 0.18f, 0.2f, 0.04f), White, at: new(0.56f, 0.18f, -0.2f), turn: new(0, 20, 0))
            .Add(Shape.Box(0.2f, 0.18f, 0.2f, 0.04f), White, at: new(0.36f, 0.18f, -0.46f), turn: new(0, 50, 0))
            .Build();

    /// <summary>
    /// Five flowers in a row, each with a stem, one green leaf and a blossom.
    /// </summary>
    public static Mesh Tulips()
    {
        // One paint for each flower, so this needs at least as many entries as the loop has turns.
        Color[] paints = [Red, Rgb(0xFFC93B), Rgb(0xFF7FB0), Purple, Red];
        var bed = new MeshBuilder();
        for (int i = 0; i < 5; i++)
        {
            // The flowers stand 0.36 apart, from x -0.72 to 0.72. Even ones are in the back row
            // and odd ones in front, so that the blossoms don't hide each other.
            var (x, z) = (0.36f * (i - 2), i % 2 == 0 ? 0.14f : -0.18f);
            // Gives 0.66, 0.78, 0.9, 0.66 and 0.78.
            float height = 0.66f + 0.12f * (i % 3);
            bed.Add(Shape.Tube(0.04f, (x, 0, z), (x, height, z)), Leaf)
                .Add(Shape.Egg(0.1f, 0.5f), Leaf, at: new(x + 0.04f, 0, z - 0.04f), turn: new(0, 0, -28), scale: new(0.7f, 1, 0.5f))
                .Add(Shape.Lathe(0.1f, (0.08f, 0), (0.2f, 0.16f), (0.16f, 0.34f)), paints[i], at: new(x, height - 0.02f, z));
            // Three petals round the blossom. 2.1 is about a third of a full turn in radians, and
            // the first petal, at angle 0, faces the viewer.
            for (int leaf = 0; leaf < 3; leaf++)
                bed.Add(
                    Shape.Egg(0.11f, 0.42f),
                    paints[i],
                    at: new(x + 0.09f * MathF.Sin(2.1f * leaf), height + 0.06f, z - 0.09f * MathF.Cos(2.1f * leaf))
                );
        }
        return bed.Build();
    }

    /// <summary>A cat on a carpet that flies. One of its eyes is blue, one amber.</summary>
    public static Figure FlyingCat()
    {
        var amber = Rgb(0xF2A35E);
        // Only the body, with paws, tail and collar. It becomes part of the carpet; the head stays
        // apart, as it moves.
        var cat = new MeshBuilder()
            .Add(Shape.Egg(0.46f, 0.96f), White, scale: new(1, 1, 0.9f))
            .AddPair(Shape.Ball(0.15f), White, at: new(0.17f, -0.02f, -0.36f), scale: new(1, 0.8f, 1.4f))
            .Add(Shape.Tube(0.13f, 0.1f, (0.2f, 0.14f, 0.3f), (0.72f, 0.12f, 0.2f), (0.92f, 0.44f, 0.1f), (0.8f, 0.84f, 0.1f)), amber)
            .Add(Shape.Ring(0.3f, 0.14f), Red, at: new(0, 0.72f, -0.02f))
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 0.62f, -0.36f));
        // Built round its own origin, which becomes the point about which it leans; the ball is
        // lowered by its radius to bring its middle there. The face is laid in layers towards the
        // viewer: eyes at z -0.39, pupils at -0.45, glints at -0.5. In another order they would
        // cover each other.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.46f), White, at: new(0, -0.46f, 0), scale: new(1.12f, 0.94f, 0.94f))
            .AddPair(
                Shape.Lathe(0.05f, (0.17f, 0), (0.03f, 0.36f)),
                amber,
                at: new(0.3f, 0.2f, 0),
                turn: new(0, 0, -20),
                scale: new(1, 1, 0.7f)
            )
            .AddPair(
                Shape.Lathe(0.04f, (0.1f, 0), (0.02f, 0.24f)),
                Rgb(0xFFB3C4),
                at: new(0.29f, 0.22f, -0.08f),
                turn: new(0, 0, -20),
                scale: new(1, 1, 0.5f)
            )
            .Add(Shape.Ball(0.14f), Rgb(0x3D9BFF), at: new(-0.2f, -0.12f, -0.39f), scale: new(0.9f, 1.1f, 0.5f))
            .Add(Shape.Ball(0.14f), Gold, at: new(0.2f, -0.12f, -0.39f), scale: new(0.9f, 1.1f, 0.5f))
            .AddPair(Shape.Ball(0.08f), Ink, at: new(0.19f, -0.05f, -0.45f), scale: new(0.8f, 1.2f, 0.5f))
            .AddPair(Shape.Ball(0.035f), White, at: new(0.16f, 0.06f, -0.5f))
            .Add(Shape.Ball(0.05f), Pink, at: new(0, -0.14f, -0.46f), scale: new(1.3f, 0.8f, 0.7f))
            .Add(Shape.Tube(0.028f, (-0.11f, -0.19f, -0.44f), (0, -0.31f, -0.45f), (0.11f, -0.19f, -0.44f)), Ink)
            .AddPair(Shape.Ball(0.08f), Rgb(0xFF9DB4), at: new(0.36f, -0.24f, -0.33f), scale: new(1.1f, 0.7f, 0.5f))
            .Build();
        // Four layers of equal length, each narrower than the last but thicker, so that each shows
        // as a stripe on the one before. With lifts of 0, 0.015, 0.03 and 0.045 they are 0.08,
        // 0.11, 0.14 and 0.17 thick.
        var carpet = new MeshBuilder()
            .Add(Wave(1.5f, 0), Red)
            .Add(Wave(1.24f, 0.015f), LightGold)
            .Add(Wave(1.1f, 0.03f), Purple)
            .Add(Wave(0.3f, 0.045f), Turquoise);
        // Seven tassels at each end, from z -0.66 to 0.66, within the carpet's half width of 0.75.
        // The left ones are higher because the wave ends higher there.
        for (int i = 0; i < 7; i++)
            carpet
                .Add(Shape.Tube(0.04f, (-1.36f, 0.26f, 0), (-1.6f, 0.3f, 0)), LightGold, at: new(0, 0, 0.22f * (i - 3)))
                .Add(Shape.Tube(0.04f, (1.36f, 0.16f, 0), (1.6f, 0.24f, 0)), LightGold, at: new(0, 0, 0.22f * (i - 3)));
        carpet.Add(cat.Build(), White, at: new(0, 0.14f, 0.06f), scale: new(1.14f));
        // The head has the same scale of 1.14 as the body, and its height of 1.44 sets it on the
        // collar. Whoever moves or scales the cat must change both.
        return new(carpet.Build(), Joint.On(head, new(0, 1.44f, -0.01f), new(26, 0, 0), 1.14f) with { Leans = 14 });

        static Mesh Wave(float width, float lift)
        {
            // 13 points along the lower edge and 13 along the upper one.
            var line = new (float X, float Y)[26];
            for (int i = 0; i < 13; i++)
            {
                // Runs from -1.38 to 1.38, with 0 at the seventh point.
                float x = 0.23f * (i - 6);
                float y = 0.12f + 0.11f * MathF.Sin(2.6f * x + 0.5f);
                line[i] = (x, y - lift);
                // The upper edge is filled from the back, so the outline goes right along the
                // bottom and left along the top. Point 12 is then next to 13, and 25 closes to 0;
                // filled forwards, the edges would cross.
                line[25 - i] = (x, y + 0.08f + lift);
            }
            // Laid down, the strip runs towards the viewer from where it is put, so half the width
            // brings its middle to z 0 and keeps the layers centred on each other.
            return new MeshBuilder()
                .Add(Shape.Extrude(width, 0.01f, 0.02f, line), White, at: new(0, 0, width / 2), turn: Shape.Upright)
                .Build();
        }
    }
}
