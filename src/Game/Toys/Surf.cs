/*
 * Builds the models of a beach from simple solids, with y up and the front towards -z. Each method
 * fills a new MeshBuilder and returns one still Mesh; larger models add smaller ones, with White
 * to keep their colours. Parasol joins Sunshade and BeachBall, which the rest of the assembly can
 * use as well. Blossom goes to the turtle, Slice to the juice bar and Board to the surfboards.
 * Three read-only colours are the shared state, so no call depends on an earlier one.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>A day at the beach.</summary>
static class Surf
{
    static readonly Color Sand = Rgb(0xFFD28A);
    /// <summary>
    /// For the foot of the castle and the tower rims, which set them off from the walls in Sand.
    /// </summary>
    static readonly Color DarkSand = Rgb(0xF0B262);
    static readonly Color Bark = Rgb(0x8A5528);

    /// <summary>A wave as in a pop-up book: three sheets of water, one before the other, that roll to the left.</summary>
    public static Mesh GreatWave()
    {
        (float, float)[] sheet =
        [
            (2.3f, -0.1f),
            (1.9f, 1.6f),
            (0.7f, 2.9f),
            (-1.3f, 3),
            (-2, 1.3f),
            (-1.3f, 1.8f),
            (-0.3f, 1.9f),
            (-0.1f, 0.7f),
            (-0.8f, 0.36f),
            (-1.5f, 0.3f),
            (-1.6f, -0.1f),
        ];
        (float X, float Y, float Size)[] foam =
        [
            (-1.72f, 1.56f, 0.28f),
            (-1.64f, 2, 0.36f),
            (-1.3f, 2.42f, 0.38f),
            (-0.8f, 2.68f, 0.36f),
            (-0.26f, 2.72f, 0.3f),
            (0.2f, 2.6f, 0.22f),
        ];
        // One outline serves all three sheets. Scaling comes before the turn, so the third number
        // shrinks the height and the middle one would change the thickness. The tops lie at about
        // 3, 2.4 and 1.74 and the fronts at 0.2, -0.2 and -0.5: each sheet is lower and nearer, so
        // those behind stay in view. The outline starts at -0.1 so that no gap opens at the
        // ground.
        var wave = new MeshBuilder()
            .Add(Shape.Extrude(0.7f, 0.1f, Shape.Soft, sheet), Rgb(0x2C86E8), at: new(0, 0, 0.9f), turn: Shape.Upright)
            .Add(
                Shape.Extrude(0.5f, 0.1f, Shape.Soft, sheet),
                Rgb(0x35B4F5),
                at: new(0.1f, 0, 0.3f),
                turn: Shape.Upright,
                scale: new(0.86f, 1, 0.8f)
            )
            .Add(
                Shape.Extrude(0.4f, 0.1f, Shape.Soft, sheet),
                Rgb(0x7ADFFA),
                at: new(0.24f, 0, -0.1f),
                turn: Shape.Upright,
                scale: new(0.7f, 1, 0.58f)
            );
        // A ball rests on its origin, so taking off the size puts its middle at (x, y), on the
        // crest of the rear sheet. The stretch along z lets the foam bulge out before that sheet,
        // whose front is at 0.2.
        foreach (var (x, y, size) in foam)
            wave.Add(Shape.Ball(size), White, at: new(x, y - size, 0.36f), scale: new(1, 1, 1.3f));
        return wave.Build();
    }

    /// <summary>A turtle that rides on a board.</summary>
    public static Mesh SurfTurtle()
    {
        var skin = Rgb(0x7BE07A);
        // Built upright around its own zero and tilted as a whole later. The shell sits back at z
        // 0.24 and the belly forward, so both can be seen. The face leans back by 30 degrees to
        // lie on the upper half of the head.
        var turtle = new MeshBuilder()
            .Add(Shape.Ball(0.58f), Rgb(0x1A9468), at: new(0, 0.06f, 0.24f), scale: new(1.12f, 1.1f, 0.8f))
            .Add(Shape.Ball(0.42f), Rgb(0xFFE9A8), at: new(0, 0.2f, -0.06f), scale: new(1, 1.08f, 0.8f))
            .AddPair(Shape.Tube(0.13f, (0.2f, 0.3f, 0), (0.32f, 0, -0.1f)), skin)
            .AddPair(Shape.Tube(0.13f, 0.11f, (0.4f, 0.78f, 0), (0.72f, 0.8f, -0.06f), (0.96f, 1.06f, -0.1f)), skin)
            .Add(Shape.Ball(0.46f), skin, at: new(0, 0.94f, -0.06f), scale: new(1.1f, 0.92f, 1))
            .Add(Smiles.Smiling(0.84f), White, at: new(0, 1.55f, -0.49f), turn: new(30, 0, 0))
            .Add(Blossom(), White, at: new(0.34f, 1.74f, -0.02f), turn: new(-30, 0, -24))
            .Build();
        (float, float)[] board = [(-1.5f, 0), (-0.8f, -0.42f), (0.9f, -0.4f), (1.2f, 0), (0.9f, 0.4f), (-0.8f, 0.42f)];
        // Without Shape.Upright the outline stays flat, as a board should. The turn of -5 degrees
        // lifts the nose at -x and lowers the tail, where the white balls make the spray. The
        // stripe needs the same turn, or it would cut through the board.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.14f, 0.05f, Shape.Soft, board), Red, at: new(0, 0.12f, 0), turn: new(0, 0, -5))
            .Add(Shape.Box(2.2f, 0.04f, 0.14f, 0.02f), White, at: new(-0.1f, 0.25f, 0), turn: new(0, 0, -5))
            .Add(turtle, White, at: new(0, 0.26f, 0), turn: new(0, 0, -6))
            .Add(Shape.Ball(0.2f), White, at: new(1.1f, -0.06f, -0.2f))
            .Add(Shape.Ball(0.26f), White, at: new(1.36f, -0.06f, 0.1f))
            .Add(Shape.Ball(0.16f), White, at: new(0.8f, -0.06f, -0.42f))
            .Build();
    }

    /// <summary>A hut under straw that sells juice.</summary>
    public static Mesh JuiceBar()
    {
        // Used for the two lower layers of the roof, the second one shrunk. They start at 1.36,
        // 1.72 and 2.06, each below the top of the one before, so the roof has no gaps.
        var straw = Shape.Lathe(0.08f, (1.3f, 0), (0.5f, 0.62f));
        // Four quarter turns of (0.74, 0.74) put a post at each corner, and the posts end at 1.5,
        // inside the straw. The drinking straws are drawn with absolute points, so they don't
        // follow when a cup is moved.
        return new MeshBuilder()
            .AddAround(4, Shape.Cylinder(0.08f, 1.5f, 0.03f), Bark, at: new(0.74f, 0, 0.74f))
            .Add(Shape.Box(1.7f, 0.74f, 1.3f, 0.06f), Rgb(0x2FC4B5))
            .Add(Shape.Box(1.9f, 0.12f, 1.5f, 0.05f), Cream, at: new(0, 0.7f, 0))
            .Add(Shape.Box(0.2f, 0.5f, 0.08f, 0.03f), Cream, at: new(-0.5f, 0.1f, -0.64f))
            .Add(Shape.Box(0.2f, 0.5f, 0.08f, 0.03f), Cream, at: new(0, 0.1f, -0.64f))
            .Add(Shape.Box(0.2f, 0.5f, 0.08f, 0.03f), Cream, at: new(0.5f, 0.1f, -0.64f))
            .Add(straw, Rgb(0xF0A63C), at: new(0, 1.36f, 0))
            .Add(straw, Rgb(0xFFC356), at: new(0, 1.72f, 0), scale: new(0.76f, 0.9f, 0.76f))
            .Add(Shape.Lathe(0.1f, (0.66f, 0), (0, 0.6f)), Rgb(0xFFD67C), at: new(0, 2.06f, 0))
            .Add(Slice(), White, at: new(0, 1.6f, -1.1f), turn: new(-62, 0, 0))
            .Add(Shape.Lathe(0.03f, (0.1f, 0), (0.14f, 0.3f)), Rgb(0xFF7FB0), at: new(0.4f, 0.8f, -0.5f))
            .Add(Shape.Tube(0.025f, (0.4f, 1, -0.5f), (0.54f, 1.34f, -0.5f)), White)
            .Add(Shape.Ball(0.17f), Bark, at: new(-0.36f, 0.8f, -0.5f))
            .Add(Shape.Tube(0.025f, (-0.36f, 1, -0.5f), (-0.24f, 1.34f, -0.5f)), Red)
            .Build();
    }

    /// <summary>With a towel and a ball below it.</summary>
    public static Mesh Parasol() =>
        new MeshBuilder()
            .Add(Sunshade(), White, at: new(0, 0, 0.1f), turn: new(8, 0, -12))
            .Add(Shape.Box(0.8f, 0.08f, 1.5f, 0.03f), Blue, at: new(-0.5f, 0, -0.5f), turn: new(0, 14, 0))
            .Add(Shape.Box(0.2f, 0.09f, 1.52f, 0.03f), White, at: new(-0.5f, 0, -0.5f), turn: new(0, 14, 0))
            .Add(BeachBall(), White, at: new(0.5f, 0, -0.8f), turn: new(30, 20, 16), scale: new(0.66f))
            .Build();

    /// <summary>
    /// Eight lobes in two sets of four, since AddAround takes one colour. The white set is the red
    /// one turned by 45 degrees: 0.355 is about 0.5 / 1.414, which keeps the same distance from the
    /// pole. The -24 makes the outer edges droop.
    /// </summary>
    internal static Mesh Sunshade() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.06f, 1.9f, 0.03f), Cream)
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 2.2f, 0))
            .AddAround(4, Shape.Ball(0.6f), Red, at: new(0.5f, 1.34f, 0), turn: new(0, 0, -24), scale: new(1, 0.5f, 0.78f))
            .AddAround(4, Shape.Ball(0.6f), White, at: new(0.355f, 1.34f, 0.355f), turn: new(0, -45, -24), scale: new(1, 0.5f, 0.78f))
            .Build();

    /// <summary>
    /// Six flattened balls overlap into one with stripes. The white ones sit 60 degrees on from the
    /// red: 0.1 * cos 60 = 0.05 and 0.1 * sin 60 = 0.087. Change offset and turn together.
    /// </summary>
    internal static Mesh BeachBall() =>
        new MeshBuilder()
            .AddAround(3, Shape.Ball(0.5f), Red, at: new(0.1f, 0, 0), scale: new(1, 1, 0.8f))
            .AddAround(3, Shape.Ball(0.5f), White, at: new(0.05f, 0, 0.087f), turn: new(0, -60, 0), scale: new(1, 1, 0.8f))
            .Add(Shape.Cylinder(0.16f, 0.06f, 0.03f), Gold, at: new(0, 0.97f, 0))
            .Build();

    public static Mesh SandCastle()
    {
        // AddPair mirrors the small towers, so their flags fly outwards on both sides. The gate is
        // a plate whose front, at -0.44, stands 0.04 out from the wall.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.1f, (1.1f, 0), (0.9f, 0.16f)), DarkSand)
            .Add(Shape.Box(1.1f, 0.66f, 0.8f, 0.06f), Sand, at: new(0, 0.1f, 0))
            .Add(Tower(0.36f, 1.3f, Red), White, at: new(0, 0.1f, 0.2f))
            .AddPair(Tower(0.26f, 0.86f, Blue), White, at: new(0.6f, 0.1f, -0.24f))
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.14f, (-0.17f, 0), (0.17f, 0), (0.17f, 0.42f), (-0.17f, 0.42f)),
                Rgb(0x9A5B2E),
                at: new(0, 0.12f, -0.34f),
                turn: Shape.Upright
            )
            .Build();

        // Heights count from the foot, so the parts on top follow when it changes. Rim, foot and
        // the circle of battlements grow with the radius, while the battlements keep their size
        // and number. The flag starts at height + 0.3 and is 0.26 high, so it ends level with the
        // pole at height + 0.56.
        static Mesh Tower(float radius, float height, Color flag) =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.05f, (radius * 1.12f, 0), (radius, height)), Sand)
                .Add(Shape.Cylinder(radius * 1.18f, 0.14f, 0.04f), DarkSand, at: new(0, height - 0.1f, 0))
                .AddAround(6, Shape.Box(0.13f, 0.18f, 0.13f, 0.04f), Sand, at: new(0, height, -radius))
                .Add(Shape.Cylinder(0.025f, 0.56f, 0.01f), Cream, at: new(0, height, 0))
                .Add(
                    Shape.Extrude(0.05f, 0.02f, 0.03f, (0, 0), (0.36f, 0.12f), (0, 0.26f)),
                    flag,
                    at: new(0, height + 0.3f, 0),
                    turn: Shape.Upright
                )
                .Build();
    }

    /// <summary>Three that stand in the sand.</summary>
    public static Mesh Surfboards() =>
        new MeshBuilder()
            .Add(Board(Gold, Red), White, at: new(-0.62f, -0.1f, 0.06f), turn: new(8, 0, 7))
            .Add(Board(Rgb(0xFF5C8A), White), White, at: new(0, -0.1f, 0), turn: new(8, 0, 0), scale: new(1.15f))
            .Add(Board(Purple, LightGold), White, at: new(0.62f, -0.1f, 0.06f), turn: new(8, 0, -7), scale: new(0.95f))
            .Build();

    /// <summary>A swimming ring that looks proudly to the left.</summary>
    public static Mesh FlamingoRing()
    {
        var pink = Rgb(0xFF6FA5);
        // Built around its own zero with the beak at -z, then tilted and enlarged as one. The dark
        // tip reaches further forward than the cream part, or it would be hidden in it.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.27f), pink)
            .Add(Shape.Ball(0.17f), Cream, at: new(0, 0.02f, -0.26f), scale: new(0.9f, 0.9f, 1.2f))
            .Add(Shape.Ball(0.13f), Ink, at: new(0, -0.06f, -0.42f), scale: new(0.8f, 1, 0.9f))
            .Add(Smiles.Eyes(0.3f), White, at: new(0, 0.44f, -0.18f))
            .Build();
        // The neck starts on the ring, 0.62 from the middle, and ends at 1.36, inside the head,
        // which spans about 1.14 to 1.79. Changing the last point of the neck means moving the
        // head too.
        return new MeshBuilder()
            .Add(Shape.Ring(0.62f, 0.42f), pink, at: new(0, -0.08f, 0))
            .Add(Shape.Tube(0.17f, 0.14f, (0, 0.2f, -0.62f), (0, 0.5f, -1.06f), (0, 1, -0.6f), (0, 1.36f, -0.7f)), pink)
            .Add(head, White, at: new(0, 1.14f, -0.74f), turn: new(10, 0, 0), scale: new(1.2f))
            .AddPair(Shape.Egg(0.2f, 0.7f), Rgb(0xFFA3C7), at: new(0.66f, 0.2f, -0.2f), turn: new(60, 0, 10), scale: new(0.6f, 1, 1))
            .Add(Shape.Ball(0.22f), Rgb(0xFFA3C7), at: new(0, 0.22f, 0.72f))
            .Build();
    }

    /// <summary>
    /// The petals lie flat and face up, so whoever adds the flower has to tilt it towards the
    /// front.
    /// </summary>
    static Mesh Blossom() =>
        new MeshBuilder()
            .AddAround(5, Shape.Ball(0.11f), Rgb(0xFF5C8A), at: new(0.13f, 0, 0), scale: new(1.2f, 0.5f, 1))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 0.04f, 0))
            .Build();

    /// <summary>
    /// Stands on its tip at zero and is 1.9 high. The stripe is sunk into the board and comes out
    /// by 0.02, at -0.14 against -0.12, which is enough to show.
    /// </summary>
    static Mesh Board(Color color, Color stripe) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(0.12f, 0.05f, 0.4f, (0, 0), (0.34f, 0.5f), (0.32f, 1.3f), (0, 1.9f), (-0.32f, 1.3f), (-0.34f, 0.5f)),
                color,
                turn: Shape.Upright
            )
            .Add(Shape.Box(0.12f, 1.4f, 0.06f, 0.02f), stripe, at: new(0, 0.2f, -0.11f))
            .Build();

    // A round of an orange, lying.
    static Mesh Slice() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 0.1f, 0.04f), Rgb(0xFF8A2E))
            .Add(Shape.Cylinder(0.3f, 0.12f, 0.02f), Rgb(0xFFF0C9))
            .AddAround(6, Shape.Extrude(0.14f, 0.02f, 0.04f, (0, 0.05f), (0.11f, 0.24f), (-0.11f, 0.24f)), Rgb(0xFFA63D))
            .Build();
}
