/*
 * Builds toy models for a warm seaside world out of simple shapes. Each public method fills a
 * MeshBuilder with shapes, each given a paint, a place, a turn and a scale, then returns the built
 * mesh; nothing is cached, so every call does the whole work again. Parts that repeat or must tilt
 * as one are built first round their own origin, then added like any other shape, and Dome, Arch
 * and Note serve as small shared parts. Throughout, x runs to the right, y runs up and the viewer
 * stands on the side of negative z.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>What stands in three old lands round a warm sea.</summary>
static class Shores
{
    /// <summary>
    /// Each paint in this list serves at least two of the models below, so a new value here changes
    /// several toys at once. Many other paints are written where they are used.
    /// </summary>
    static readonly Color Marble = Rgb(0xFFF9F0);
    static readonly Color Cobalt = Rgb(0x2F6FEA);
    static readonly Color Clay = Rgb(0xE8804E);
    static readonly Color Leaf = Rgb(0x3CC46B);
    static readonly Color Blossom = Rgb(0xFF5FA2);
    static readonly Color Turquoise = Rgb(0x22B8C4);
    static readonly Color Lit = Rgb(0xFFDF7A);

    /// <summary>A temple on its rock, with steps that lead up to it.</summary>
    public static Mesh Temple()
    {
        (float, float)[] foot =
        [
            (-2, -1.1f),
            (-0.9f, -1.5f),
            (1.1f, -1.5f),
            (2.1f, -0.9f),
            (2, 1.1f),
            (0.9f, 1.5f),
            (-1.1f, 1.4f),
            (-2.1f, 0.8f),
        ];
        // Built once and placed nine times. Its top lies at 1.24 + 0.14 = 1.38, so a column that
        // stands at 1.14 ends at 2.52 and reaches 0.02 into the beam at 2.5. A new column height
        // means that the beam and the whole roof must move too.
        var column = new MeshBuilder()
            .Add(Shape.Lathe(0.02f, (0.18f, 0), (0.14f, 1.3f)), Marble)
            .Add(Shape.Box(0.4f, 0.14f, 0.4f, 0.04f), Marble, at: new(0, 1.24f, 0))
            .Build();
        // Boxes and extrusions are measured from their underside, and each layer starts a little
        // below the top of the last one so that no gap shows. The rock ends at 0.42 + 0.46 = 0.88
        // and the first slab starts at 0.86; that slab ends at 1.02 and the next starts at 1.
        var temple = new MeshBuilder()
            .Add(Shape.Extrude(0.5f, 0.12f, 0.5f, foot), Rgb(0xE9A97A))
            .Add(Shape.Extrude(0.46f, 0.12f, 0.5f, foot), Rgb(0xF7C294), at: new(0, 0.42f, 0.06f), scale: new(0.9f, 1, 0.88f))
            .Add(Shape.Box(3.1f, 0.16f, 1.9f, 0.04f), Rgb(0xE9E2F2), at: new(0, 0.86f, 0.1f))
            .Add(Shape.Box(2.86f, 0.16f, 1.66f, 0.04f), Marble, at: new(0, 1, 0.1f))
            .Add(Shape.Box(2, 1.4f, 0.9f, 0.03f), Rgb(0x4F7DF0), at: new(0, 1.1f, 0.3f))
            .Add(Arch(0.27f, 1.06f), Gold, at: new(0, 1.12f, -0.1f));
        // One loop serves both steps and front columns because there are five of each. A step is
        // 0.2 high but rises by only 0.17, so neighbours overlap; the last starts at 0.68 and ends
        // at 0.88, level with the rock. The columns stand at x from -1.2 to 1.2.
        for (int i = 0; i < 5; i++)
            temple
                .Add(Shape.Box(0.9f, 0.2f, 0.34f, 0.04f), Marble, at: new(0, 0.17f * i, -2.1f + 0.2f * i))
                .Add(column, White, at: new(0.6f * (i - 2), 1.14f, -0.5f));
        // AddPair sets one copy on each side of x = 0. The front corners already have their
        // columns from the loop above, so these rows start behind them, at z 0.1 and 0.66.
        for (int i = 0; i < 2; i++)
            temple.AddPair(column, White, at: new(1.2f, 1.14f, 0.1f + 0.56f * i));
        // An outline lies flat and is extruded upwards, so the roof parts are drawn as seen from
        // the front and later turned by -90 about x. That stands the outline up and makes the
        // extrusion run towards the viewer.
        var gable = Shape.Extrude(1.6f, 0.03f, 0.03f, (-1.4f, 0), (1.4f, 0), (0, 0.6f));
        // The outline goes along the underside from left to right and comes back along the top,
        // which gives a bent plate about 0.2 thick and not a filled triangle. It is wider than the
        // gable, so the roof overhangs at both sides.
        var slope = Shape.Extrude(
            1.8f,
            0.05f,
            0.05f,
            (-1.64f, -0.1f),
            (0, 0.62f),
            (1.64f, -0.1f),
            (1.64f, 0.08f),
            (0, 0.82f),
            (-1.64f, 0.08f)
        );
        // The turned parts grow towards the viewer from their z: the gable from 0.9 to -0.7, the
        // roof from 1 to -0.8. Both are thus centred on z = 0.1 like the walls, and the roof
        // stands out 0.1 at front and back.
        temple
            .Add(Shape.Box(2.84f, 0.2f, 1.62f, 0.03f), Marble, at: new(0, 2.5f, 0.1f))
            .Add(Shape.Box(2.9f, 0.18f, 1.68f, 0.03f), Cobalt, at: new(0, 2.68f, 0.1f))
            .Add(gable, Rgb(0x8FB4FF), at: new(0, 2.84f, 0.9f), turn: new(-90, 0, 0))
            .Add(slope, Clay, at: new(0, 2.88f, 1), turn: new(-90, 0, 0));
        // Ribs across the roof. The slope falls from 0.82 to 0.08 over a width of 1.64, and the
        // arctangent of 0.74 / 1.64 is about 24.3 degrees, hence the turn; x = 0.82 is the middle
        // of one side. If the slope changes, angle, length and height here must follow.
        for (int i = 0; i < 5; i++)
            temple.AddPair(
                Shape.Box(1.74f, 0.08f, 0.12f, 0.04f),
                Rgb(0xFFA877),
                at: new(0.82f, 3.29f, 0.39f * (i - 2) + 0.1f),
                turn: new(0, 0, -24.3f)
            );
        // The disc starts at z -0.66, inside the gable whose front is at -0.7, and reaches -0.8,
        // so only its face stands out. The ball on the ridge sits at 3.66, just under the roof's
        // peak at 2.88 + 0.82 = 3.7.
        return temple
            .Add(Shape.Cylinder(0.21f, 0.14f, 0.05f), Gold, at: new(0, 3.12f, -0.66f), turn: new(-90, 0, 0))
            .Add(Shape.Ball(0.14f), Gold, at: new(0, 3.66f, -0.74f))
            .AddPair(Shape.Ball(0.12f), Gold, at: new(1.58f, 2.9f, -0.74f))
            .Build();
    }

    /// <summary>Two white houses, one with a blue dome. Flowers grow over their wall.</summary>
    public static Mesh DomeHouse()
    {
        // The drum starts 0.04 below the roof and the dome 0.02 below the top of the drum, so the
        // joints stay closed. Arches start just behind a wall and grow 0.16 forwards: the tall
        // house has its front at z -0.4, and its door runs from -0.36 to -0.52.
        return new MeshBuilder()
            .Add(Shape.Box(1.5f, 1.3f, 1.4f, 0.1f), White, at: new(-0.3f, 0, 0.3f))
            .Add(Shape.Cylinder(0.62f, 0.26f, 0.04f), White, at: new(-0.3f, 1.26f, 0.3f))
            .Add(Dome(0.62f), Cobalt, at: new(-0.3f, 1.5f, 0.3f))
            .Add(Shape.Ball(0.09f), Gold, at: new(-0.3f, 2.08f, 0.3f))
            .Add(Shape.Box(1, 0.84f, 1.1f, 0.08f), White, at: new(0.72f, 0, -0.2f))
            .Add(Shape.Box(0.8f, 0.06f, 0.9f, 0.02f), Rgb(0xFFD9B0), at: new(0.72f, 0.82f, -0.2f))
            .Add(Arch(0.2f, 0.76f), Cobalt, at: new(-0.5f, 0, -0.36f))
            .Add(Arch(0.13f, 0.34f), Cobalt, at: new(-0.02f, 0.6f, -0.36f))
            .Add(Arch(0.15f, 0.42f), Cobalt, at: new(0.82f, 0.12f, -0.7f))
            .Add(Vine(), White, at: new(0.24f, 0.84f, -0.72f))
            .Build();

        // Grows along the edge of the roof, and down at its end.
        static Mesh Vine()
        {
            // The origin is the corner where the vine bends: one arm hangs down 0.5, the other
            // runs 0.96 to the right. The caller puts that corner at the front edge of the low
            // roof.
            var vine = new MeshBuilder().Add(Shape.Tube(0.13f, 0.08f, (0, -0.5f, -0.02f), (-0.02f, 0, 0), (0.96f, 0, 0)), Leaf);
            for (int i = 0; i < 9; i++)
            {
                // Distance along the vine, counted from the bend. Negative values lie on the
                // hanging arm and positive ones on the roof edge; it runs from -0.4 to 0.96 in
                // nine steps.
                float along = 0.17f * i - 0.4f;
                // Max and Min split the distance, so that one number walks round the corner: below
                // zero it only moves y, above zero only x. For i = 0 the flower is at (0, -0.48),
                // for i = 8 at (0.96, -0.08). Odd flowers are smaller and shift by 0.05 and -0.08,
                // which breaks up the row.
                vine.Add(
                    Shape.Ball(i % 2 == 0 ? 0.12f : 0.1f),
                    i % 2 == 0 ? Blossom : Rgb(0xFF93C6),
                    at: new(MathF.Max(0, along) + 0.05f * (i % 2), MathF.Min(0, along) - 0.08f - 0.08f * (i % 2), -0.1f)
                );
            }
            return vine.Build();
        }
    }

    /// <summary>A round white mill with sails of cloth.</summary>
    public static Mesh SailMill()
    {
        // The straight edge lies on x = 0, the line of the spoke, and the third point pulls the
        // cloth out to one side. It ends at 0.92, just short of the spoke's end at 0.96.
        var sail = Shape.Extrude(0.05f, 0.02f, 0.03f, (0, 0.2f), (0, 0.92f), (0.44f, 0.78f));
        // The axle starts inside the wall and leans by -80 degrees about x, not -90, so it rises a
        // little towards the viewer.
        var mill = new MeshBuilder()
            .Add(Shape.Lathe(0.08f, (0.74f, 0), (0.6f, 2)), White)
            .Add(Shape.Lathe(0.08f, (0.74f, 1.96f), (0, 2.74f)), Rgb(0xE0904A))
            .Add(Arch(0.2f, 0.7f), Cobalt, at: new(0, 0, -0.64f))
            .Add(Shape.Cylinder(0.08f, 0.5f, 0.03f), Toybox.Wood, at: new(0, 1.76f, -0.5f), turn: new(-80, 0, 0));
        // The wheel is made lying flat round the y axis, where one turn about y is enough to place
        // a spoke and its sail.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.13f, 0.14f, 0.05f), Gold);
        // Eight steps of 45 degrees close the circle. The count is even, so the two sail paints
        // alternate all the way round with no equal neighbours.
        for (int i = 0; i < 8; i++)
            wheel
                .Add(Shape.Tube(0.03f, (0, 0.04f, 0), (0, 0.04f, 0.96f)), Toybox.Wood, turn: new(0, 45 * i, 0))
                .Add(sail, i % 2 == 0 ? Cream : Rgb(0x4F8DFF), at: new(0, 0.04f, 0), turn: new(0, 45 * i, 0));
        // The wheel takes the same -80 degrees as the axle, and its place lies on the axle's line:
        // going from z -0.5 to -0.92 lifts that line from 1.76 to about 1.83. Change the lean in
        // both places or the hub leaves its axle.
        return mill.Add(wheel.Build(), White, at: new(0, 1.84f, -0.92f), turn: new(-80, 0, 0)).Build();
    }

    /// <summary>
    /// An olive tree of two bent limbs and three flattened balls. The second limb starts inside the
    /// trunk, and both limbs end inside a crown, so no cut end is seen.
    /// </summary>
    public static Mesh OliveTree()
    {
        // The dark leaves make the two lower crowns and the light ones the crown on top.
        var (dark, light) = (Rgb(0x7FB069), Rgb(0xA5CC85));
        return new MeshBuilder()
            .Add(Shape.Tube(0.2f, 0.1f, (0, 0, 0), (0.14f, 0.4f, 0), (-0.12f, 0.8f, 0), (-0.36f, 1.2f, 0)), Rgb(0xA9795A))
            .Add(Shape.Tube(0.12f, 0.08f, (0.04f, 0.5f, 0), (0.36f, 0.8f, 0), (0.4f, 1.1f, 0)), Rgb(0xA9795A))
            .Add(Shape.Ball(0.46f), dark, at: new(-0.42f, 0.92f, 0), scale: new(1.1f, 0.84f, 1))
            .Add(Shape.Ball(0.42f), dark, at: new(0.44f, 0.86f, 0.04f), scale: new(1.1f, 0.84f, 1))
            .Add(Shape.Ball(0.44f), light, at: new(0.02f, 1.26f, 0.04f), scale: new(1.1f, 0.84f, 1))
            .AddPair(Shape.Ball(0.08f), DeepPurple, at: new(0.4f, 1.04f, -0.42f))
            .Add(Shape.Ball(0.08f), DeepPurple, at: new(0.06f, 1.5f, -0.38f))
            .Build();
    }

    /// <summary>
    /// Two jars from one mesh, the second one smaller and in another tint.
    /// </summary>
    public static Mesh Amphoras()
    {
        // The rings and the handles follow the profile in the first line: a handle leaves the neck
        // at radius 0.13 and comes back to the shoulder at 0.38. If the profile changes, they must
        // be moved with it or they will float or sink in.
        var pot = new MeshBuilder()
            .Add(Shape.Lathe(0.2f, (0.16f, 0), (0.44f, 0.6f), (0.36f, 0.92f), (0.14f, 1.04f), (0.13f, 1.26f)), Clay)
            .Add(Shape.Ring(0.16f, 0.1f), Ink, at: new(0, 1.22f, 0))
            .Add(Shape.Ring(0.37f, 0.1f), Ink, at: new(0, 0.4f, 0))
            .Add(Shape.Ring(0.38f, 0.08f), Cream, at: new(0, 0.68f, 0))
            .AddPair(Shape.Tube(0.05f, (0.13f, 1.16f, 0), (0.42f, 1.2f, 0), (0.38f, 0.8f, 0)), Ink)
            .Build();
        // The paint given with a finished mesh tints the colours it already has. White leaves them
        // as they are, and the pale orange warms the whole small jar, bands included.
        return new MeshBuilder()
            .Add(pot, White, at: new(-0.3f, 0, 0.1f))
            .Add(pot, Rgb(0xFFE0B0), at: new(0.46f, 0, -0.14f), scale: new(0.74f))
            .Build();
    }

    /// <summary>A wise owl with a wreath, on what is left of a column.</summary>
    public static Mesh Owl()
    {
        var (brown, light) = (Rgb(0xA9744F), Rgb(0xFFE6C2));
        // The owl is made with its feet near y = 0 and lifted onto the column at the end. Its eye
        // discs turn by -66 about x, so they face the viewer and 24 degrees upwards; the beak
        // turns by -150 and so points forwards and down.
        var owl = new MeshBuilder()
            .Add(Shape.Egg(0.5f, 1.16f), brown)
            .Add(Shape.Egg(0.36f, 0.7f), light, at: new(0, 0.04f, -0.22f))
            .AddPair(Shape.Egg(0.18f, 0.74f), Rgb(0x8A5A3E), at: new(0.44f, 0.12f, 0.02f), turn: new(0, 0, 12), scale: new(0.7f, 1, 1.3f))
            .AddPair(Shape.Cylinder(0.25f, 0.12f, 0.05f), White, at: new(0.21f, 0.82f, -0.36f), turn: new(-66, 0, 0))
            .AddPair(Shape.Ball(0.13f), Ink, at: new(0.18f, 0.72f, -0.5f), scale: new(1, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.045f), White, at: new(0.14f, 0.88f, -0.58f))
            .Add(Shape.Lathe(0.02f, (0.09f, 0), (0.01f, 0.2f)), Gold, at: new(0, 0.72f, -0.5f), turn: new(-150, 0, 0))
            .AddPair(Shape.Lathe(0.04f, (0.13f, 0), (0.02f, 0.3f)), brown, at: new(0.3f, 1, -0.04f), turn: new(0, 0, -24))
            .AddPair(Shape.Ball(0.1f), Gold, at: new(0.14f, -0.04f, -0.4f), scale: new(1, 0.7f, 1.3f));
        // The leaves of the wreath. A step of 0.63 radians is about 36 degrees and the start of
        // 0.3 about 17, so the turn about y uses the same angle in degrees, negated, to keep each
        // leaf along the ring. The first and last leaf sit at x about 0.1 and -0.1, which leaves a
        // small gap over the brow.
        for (int i = 0; i < 10; i++)
            owl.Add(
                Shape.Ball(0.1f),
                i % 2 == 0 ? Leaf : Rgb(0x6FDD7E),
                at: new(0.34f * MathF.Sin(0.63f * i + 0.3f), 0.98f, 0.02f - 0.34f * MathF.Cos(0.63f * i + 0.3f)),
                turn: new(0, -36 * i - 17, i % 2 == 0 ? 20 : -20),
                scale: new(1.5f, 0.7f, 0.6f)
            );
        // The rods stand at radius 0.38 and are 0.09 thick from their middle, so they reach 0.47
        // and bulge out of the 0.42 drum like the ribs of a column. The owl stands at 0.14 + 0.6 =
        // 0.74, the top of that drum.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.56f, 0.18f, 0.05f), Marble)
            .Add(Shape.Cylinder(0.42f, 0.6f, 0.03f), Rgb(0xE9E2F2), at: new(0, 0.14f, 0))
            .AddAround(10, Shape.Cylinder(0.09f, 0.6f, 0.03f), Marble, at: new(0.38f, 0.14f, 0))
            .Add(owl.Build(), White, at: new(0, 0.74f, 0))
            .Build();
    }

    /// <summary>A present on wheels. Somebody looks out of its belly.</summary>
    public static Mesh WoodenHorse()
    {
        var (dark, light) = (Toybox.Wood, Rgb(0xF0B474));
        // The yellow hub is longer than the red disc, 0.2 against 0.16, so it shows on the face
        // after the turn.
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.3f, 0.16f, 0.05f), Red)
            .Add(Shape.Cylinder(0.13f, 0.2f, 0.04f), LightGold)
            .Build();
        // The legs nearer to the viewer are light and the far ones dark, which keeps them apart to
        // the eye. All reach up to 1.32, well into the body that starts at 1.04, because its
        // rounded edges would leave a gap otherwise.
        var horse = new MeshBuilder()
            .Add(Shape.Box(2.2f, 0.16f, 1, 0.06f), dark, at: new(0, 0.3f, 0))
            .AddPair(Shape.Box(0.3f, 0.9f, 0.28f, 0.08f), light, at: new(0.58f, 0.42f, -0.24f))
            .AddPair(Shape.Box(0.3f, 0.9f, 0.28f, 0.08f), dark, at: new(0.58f, 0.42f, 0.26f))
            .Add(Shape.Box(1.76f, 0.94f, 0.96f, 0.3f), light, at: new(0, 1.04f, 0));
        // Height 0.3 equals the radius of the wheel, so it touches the ground. A turned wheel
        // grows towards the viewer from its z, which is why the values differ: the near ones fill
        // -0.46 to -0.62 and the far ones 0.62 to 0.46, the same distance from the middle.
        for (int i = 0; i < 2; i++)
            horse
                .Add(wheel, White, at: new(1.4f * i - 0.7f, 0.3f, -0.46f), turn: new(-90, 0, 0))
                .Add(wheel, White, at: new(1.4f * i - 0.7f, 0.3f, 0.62f), turn: new(-90, 0, 0));
        // Made facing straight ahead round its own origin, so that one turn can tip face, ears and
        // mane together.
        var head = new MeshBuilder()
            .Add(Shape.Box(0.62f, 0.72f, 0.66f, 0.2f), light)
            .Add(Shape.Box(0.66f, 0.42f, 0.5f, 0.18f), Rgb(0xFFD9A8), at: new(0, -0.1f, -0.34f))
            .AddPair(Shape.Ball(0.045f), Toybox.Wood, at: new(0.13f, 0.12f, -0.59f))
            .Add(Smiles.Eyes(0.4f), White, at: new(0, 0.5f, -0.35f), scale: new(1.2f))
            .Add(Shape.Tube(0.03f, (-0.14f, 0.06f, -0.58f), (0, -0.02f, -0.62f), (0.14f, 0.06f, -0.58f)), Ink)
            .AddPair(Shape.Ball(0.08f), Rgb(0xFF9DA0), at: new(0.3f, 0.22f, -0.32f), scale: new(0.7f, 0.8f, 1))
            .AddPair(Shape.Lathe(0.05f, (0.12f, 0), (0.02f, 0.34f)), light, at: new(0.24f, 0.64f, 0.06f), turn: new(0, 0, -12))
            .Add(Shape.Box(0.24f, 0.3f, 0.4f, 0.1f), Red, at: new(0, 0.62f, 0.02f))
            .Build();
        // The turn of 24 about x lifts the face and -8 about y swings it a little aside. The
        // ribbon is slightly larger than the body all round so that it shows on each side. At the
        // hatch every layer lies a bit nearer to the viewer than the one it must cover: frame,
        // dark hole, eyes, pupils. The eyes are placed one by one because they are not centred on
        // x = 0.
        return horse
            .Add(Shape.Tube(0.36f, 0.3f, (0.6f, 1.4f, 0), (0.9f, 2, -0.04f), (0.98f, 2.3f, -0.06f)), light)
            .Add(head, White, at: new(1.02f, 2.1f, -0.14f), turn: new(24, -8, 0))
            .Add(Shape.Tube(0.16f, (0.94f, 2.86f, 0.3f), (0.5f, 2.5f, 0.16f), (0.2f, 1.9f, 0.06f)), Red)
            .Add(Shape.Tube(0.15f, 0.08f, (-0.8f, 1.76f, 0), (-1.2f, 1.7f, 0), (-1.24f, 1, 0)), Red)
            // It is a present, after all.
            .Add(Shape.Box(0.26f, 1, 1.02f, 0.05f), Blue, at: new(-0.5f, 1.01f, 0))
            .Add(Shape.Ball(0.12f), Blue, at: new(-0.5f, 1.98f, -0.04f))
            .Add(Shape.Ball(0.2f), Blue, at: new(-0.76f, 1.94f, -0.04f), turn: new(0, 0, -16), scale: new(1.3f, 0.9f, 0.7f))
            .Add(Shape.Ball(0.2f), Blue, at: new(-0.24f, 1.94f, -0.04f), turn: new(0, 0, 16), scale: new(1.3f, 0.9f, 0.7f))
            .Add(Shape.Box(0.64f, 0.5f, 0.1f, 0.04f), dark, at: new(0.1f, 1.26f, -0.46f))
            .Add(Shape.Box(0.5f, 0.36f, 0.1f, 0.03f), Ink, at: new(0.1f, 1.33f, -0.48f))
            .Add(Shape.Ball(0.1f), White, at: new(0, 1.42f, -0.5f), scale: new(1, 1.1f, 0.6f))
            .Add(Shape.Ball(0.1f), White, at: new(0.2f, 1.42f, -0.5f), scale: new(1, 1.1f, 0.6f))
            .Add(Shape.Ball(0.05f), Ink, at: new(0.02f, 1.46f, -0.57f))
            .Add(Shape.Ball(0.05f), Ink, at: new(0.22f, 1.46f, -0.57f))
            .Build();
    }

    /// <summary>A palace with domes and four slender towers.</summary>
    public static Mesh Palace()
    {
        // One tower for all four corners, with its foot at y = 0. The roof's profile begins at
        // 2.66, just under the top of the shaft at 2.7, and needs no place of its own.
        var tower = new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.2f, 0), (0.15f, 2.7f)), Marble)
            .Add(Shape.Cylinder(0.26f, 0.14f, 0.05f), Gold, at: new(0, 1.6f, 0))
            .Add(Shape.Cylinder(0.24f, 0.14f, 0.05f), Gold, at: new(0, 2.26f, 0))
            .Add(Shape.Lathe(0.04f, (0.26f, 2.66f), (0.02f, 3.4f)), Turquoise)
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 3.3f, 0))
            .Build();
        // The door is two arches: a smaller one placed 0.06 nearer to the viewer covers the middle
        // of the larger one, whose edge is left as a frame. The gold band is wider than the walls
        // by 0.04 on each side and the white slab above it is not, so it reads as a ledge.
        var palace = new MeshBuilder()
            .Add(Shape.Box(3, 0.16f, 2.4f, 0.05f), Rgb(0xE6DDF2))
            .Add(Shape.Box(2.6f, 1.1f, 2, 0.06f), Marble, at: new(0, 0.1f, 0))
            .Add(Shape.Box(2.68f, 0.12f, 2.08f, 0.04f), Gold, at: new(0, 1.08f, 0))
            .Add(Shape.Box(2.6f, 0.12f, 2, 0.04f), Marble, at: new(0, 1.14f, 0))
            .Add(Shape.Box(1.7f, 0.6f, 1.5f, 0.06f), Marble, at: new(0, 1.22f, 0.1f))
            .AddPair(Dome(0.44f), Turquoise, at: new(0.86f, 1.24f, -0.6f))
            .Add(Dome(0.5f), Turquoise, at: new(0, 1.24f, -0.62f))
            .Add(Shape.Cylinder(0.86f, 0.36f, 0.05f), Marble, at: new(0, 1.7f, 0.1f))
            .AddAround(14, Shape.Box(0.14f, 0.2f, 0.06f, 0.02f), Rgb(0x3E63C8), at: new(0, 1.78f, -0.85f))
            .Add(Shape.Ring(0.84f, 0.12f), Gold, at: new(0, 2, 0))
            .Add(Dome(0.84f), Turquoise, at: new(0, 2.06f, 0.1f))
            .Add(Shape.Ball(0.13f), Gold, at: new(0, 2.84f, 0.1f))
            .Add(Shape.Cylinder(0.03f, 0.4f, 0.01f), Gold, at: new(0, 3, 0.1f))
            .Add(Arch(0.34f, 0.9f), Turquoise, at: new(0, 0.1f, -0.94f))
            .Add(Arch(0.24f, 0.76f), Rgb(0x3E63C8), at: new(0, 0.1f, -1))
            .AddPair(tower, White, at: new(1.5f, 0, -0.9f))
            .AddPair(tower, White, at: new(1.5f, 0, 1));
        // Two pairs make four windows, at x 0.62 and 1.02 on either side of the door. The door
        // reaches to 0.34 and the wall to 1.3, so they fit between.
        for (int i = 0; i < 2; i++)
            palace.AddPair(Arch(0.15f, 0.56f), Lit, at: new(0.62f + 0.4f * i, 0.34f, -0.94f));
        return palace.Build();
    }

    /// <summary>A home in a rock that wears a hat.</summary>
    public static Mesh RockHome()
    {
        var rock = Rgb(0xFFE3C4);
        // The turns about x lean doors and windows back with the wall. Its upper part narrows by
        // 0.32 over a height of 1, about 18 degrees, and the windows take 16. The thin band
        // follows the wall too: at height 1.06 the rock's radius is about 0.61 and the band has
        // 0.62, so it only just shows.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (0.86f, 0), (0.66f, 0.9f), (0.34f, 1.9f)), rock)
            .Add(Shape.Lathe(0.1f, (0.9f, 0), (0.82f, 0.4f)), Rgb(0xF7BE96))
            .Add(Shape.Lathe(0.06f, (0.62f, 1.06f), (0.575f, 1.2f)), Rgb(0xF7BE96))
            .Add(Shape.Ball(0.4f), Rgb(0xF7BE96), at: new(0.64f, -0.14f, -0.1f))
            .Add(Shape.Lathe(0.12f, (0.5f, 1.8f), (0.44f, 2.02f), (0.1f, 2.5f)), Rgb(0x9A5F7E))
            .Add(Arch(0.25f, 0.76f), Cream, at: new(-0.1f, 0, -0.78f), turn: new(6, 0, 0))
            .Add(Arch(0.18f, 0.66f), Turquoise, at: new(-0.1f, 0, -0.84f), turn: new(6, 0, 0))
            .Add(Arch(0.13f, 0.32f), Lit, at: new(0.1f, 1, -0.5f), turn: new(16, 0, 0))
            .Add(Arch(0.1f, 0.26f), Lit, at: new(-0.12f, 1.46f, -0.38f), turn: new(16, 0, 0))
            .Build();
    }

    /// <summary>White pools, each running over into the next one.</summary>
    public static Mesh Terraces()
    {
        var water = Rgb(0x3FCBEF);
        // The list below goes from the highest pool at the back to the lowest at the front. They
        // overlap in plan, so each lower rim seems to grow out of the pool behind it.
        var pools = new MeshBuilder();
        (float X, float Z, float Radius, float Height)[] places =
        [
            (0.24f, 1.2f, 0.84f, 0.86f),
            (-0.4f, 0.46f, 0.86f, 0.62f),
            (0.38f, -0.16f, 0.86f, 0.4f),
            (-0.3f, -0.9f, 0.9f, 0.2f),
        ];
        // The water is the same outline at 0.8 of the size. It starts 0.04 below the rim's height
        // and is 0.06 thick, so it ends 0.02 above the white and is not hidden by it.
        foreach (var (x, z, radius, height) in places)
            pools
                .Add(Shape.Extrude(height, 0.09f, Shape.Soft, Brim(radius)), White, at: new(x, 0, z))
                .Add(Shape.Extrude(0.06f, 0.02f, Shape.Soft, Brim(0.8f * radius)), water, at: new(x, height - 0.04f, z));
        // Brim puts 14 points on a circle, by turns at 1.22 and 0.84 of the radius. For radius 1
        // the first two are (1.22, 0) and about (0.76, 0.36). The number of points must stay even,
        // or two bumps would meet where the ring closes.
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
    public static Mesh Lamps()
    {
        // Hang adds to this same builder, so all its calls must come before Build.
        var lamps = new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.36f, 0), (0.1f, 0.2f), (0.06f, 2.3f)), DeepGold)
            .Add(Shape.Ball(0.12f), Gold, at: new(0, 2.26f, 0));
        // Mind the order of the arguments: z comes before x. These two lamps hang to the left and
        // right, the third one in front.
        Hang(0, -0.72f, 2.3f, 0.36f, Rgb(0x3D7BFF));
        Hang(0, 0.72f, 2.1f, 0.36f, Rgb(0xF4485E));
        Hang(-0.5f, 0.02f, 1.84f, 0.32f, Rgb(0xFFB02B));
        return lamps.Build();

        // All heights count down from y, the top of the hook. With y = 2.3 and size 0.36 the hook
        // ends at 2, where the cap also ends, and the glass fills 1.94 down to 1.22, since a ball
        // is placed by its lowest point. The beads are placed by the middle of the glass, here
        // 1.58. They are built round the origin because AddAround circles the y axis there, and
        // are moved to the lamp as one piece.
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
    /// Five tulips in a row, each made of a stem, a leaf, a cup and three petals.
    /// </summary>
    public static Mesh Tulips()
    {
        // One paint for each flower, taken by index: a sixth flower in the loop without a sixth
        // paint would throw.
        Color[] paints = [Red, Rgb(0xFFC93B), Rgb(0xFF7FB0), Purple, Red];
        var bed = new MeshBuilder();
        for (int i = 0; i < 5; i++)
        {
            // The flowers are centred on x = 0, from -0.72 to 0.72, and step back and forth in z
            // so that the row doesn't look like a fence.
            var (x, z) = (0.36f * (i - 2), i % 2 == 0 ? 0.14f : -0.18f);
            // The heights repeat after three flowers: 0.66, 0.78, 0.9, 0.66, 0.78. Cup and petals
            // are placed from this value, so they stay on the stem.
            float height = 0.66f + 0.12f * (i % 3);
            bed.Add(Shape.Tube(0.04f, (x, 0, z), (x, height, z)), Leaf)
                .Add(Shape.Egg(0.1f, 0.5f), Leaf, at: new(x + 0.04f, 0, z - 0.04f), turn: new(0, 0, -28), scale: new(0.7f, 1, 0.5f))
                .Add(Shape.Lathe(0.1f, (0.08f, 0), (0.2f, 0.16f), (0.16f, 0.34f)), paints[i], at: new(x, height - 0.02f, z));
            // 2.1 radians is close to a third of a circle, so three petals go once round the cup.
            // The first stands in front, at negative z.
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
    public static Mesh FlyingCat()
    {
        var amber = Rgb(0xF2A35E);
        // The body is left open as a builder because the head is added to it further down; it is
        // built only when it goes onto the carpet.
        var cat = new MeshBuilder()
            .Add(Shape.Egg(0.46f, 0.96f), White, scale: new(1, 1, 0.9f))
            .AddPair(Shape.Ball(0.15f), White, at: new(0.17f, -0.02f, -0.36f), scale: new(1, 0.8f, 1.4f))
            .Add(Shape.Tube(0.13f, 0.1f, (0.2f, 0.14f, 0.3f), (0.72f, 0.12f, 0.2f), (0.92f, 0.44f, 0.1f), (0.8f, 0.84f, 0.1f)), amber)
            .Add(Shape.Ring(0.3f, 0.14f), Red, at: new(0, 0.72f, -0.02f))
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 0.62f, -0.36f));
        // The head's ball is lowered by 0.46 so that the origin lies near its middle, and the
        // later turn of 26 tips the face up without moving the head off its neck. The two eyes are
        // added one by one since a pair would share one paint; their pupils are alike and can be a
        // pair.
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
        cat.Add(head, White, at: new(0, 1.14f, -0.06f), turn: new(26, 0, 0));
        // Four carpets lie in one another. Each is narrower than the last but has a larger lift,
        // so its stripe comes out above and below the wider one instead of lying in the same
        // surface.
        var carpet = new MeshBuilder()
            .Add(Wave(1.5f, 0), Red)
            .Add(Wave(1.24f, 0.015f), LightGold)
            .Add(Wave(1.1f, 0.03f), Purple)
            .Add(Wave(0.3f, 0.045f), Turquoise);
        // Seven tassels at each end, from z -0.66 to 0.66, which keeps them within the carpet's
        // half width of 0.75.
        for (int i = 0; i < 7; i++)
            carpet
                .Add(Shape.Tube(0.04f, (-1.36f, 0.26f, 0), (-1.6f, 0.3f, 0)), LightGold, at: new(0, 0, 0.22f * (i - 3)))
                .Add(Shape.Tube(0.04f, (1.36f, 0.16f, 0), (1.6f, 0.24f, 0)), LightGold, at: new(0, 0, 0.22f * (i - 3)));
        return carpet.Add(cat.Build(), White, at: new(0, 0.14f, 0.06f), scale: new(1.14f)).Build();

        // Makes one strip of the waving carpet. The lift is added on both sides, so the strip is
        // 0.08 + 2 * lift thick and its waves stay in step with those of the other strips.
        static Mesh Wave(float width, float lift)
        {
            // Thirteen points for the lower edge and thirteen for the upper one.
            var line = new (float X, float Y)[26];
            for (int i = 0; i < 13; i++)
            {
                float x = 0.23f * (i - 6);
                float y = 0.12f + 0.11f * MathF.Sin(2.6f * x + 0.5f);
                // Filled from both ends: the lower edge goes into 0 to 12 from left to right, the
                // upper edge into 25 down to 13. Read in order, the outline runs out below and
                // comes back above without crossing itself. Other counts need the 26, the 25 and
                // the 13 changed together.
                line[i] = (x, y - lift);
                line[25 - i] = (x, y + 0.08f + lift);
            }
            // After the turn the strip runs from z = width / 2 to -width / 2, so strips of all
            // widths share one middle.
            return new MeshBuilder()
                .Add(Shape.Extrude(width, 0.01f, 0.02f, line), White, at: new(0, 0, width / 2), turn: new(-90, 0, 0))
                .Build();
        }
    }

    /// <summary>A tower that has begun to lean, and thought better of it.</summary>
    public static Mesh LeaningTower()
    {
        // The tower is built upright, as AddAround sets arches and columns round an upright axis.
        // Only the finished tower is tilted.
        var tower = new MeshBuilder()
            .Add(Shape.Cylinder(0.94f, 0.7f, 0.04f), Marble)
            .AddAround(10, Arch(0.14f, 0.5f), Rgb(0xD9B8C8), at: new(0, 0.06f, -0.86f));
        for (int i = 0; i < 5; i++)
        {
            // The floor's base: 0.66, 1.18, 1.7, 2.22 and 2.74. A storey is 0.5 high and its
            // columns end there too, while the next slab begins at 0.48 and closes the joint.
            float low = 0.66f + 0.52f * i;
            tower
                .Add(Shape.Cylinder(0.96f, 0.12f, 0.05f), White, at: new(0, low - 0.04f, 0))
                .Add(Shape.Cylinder(0.66f, 0.5f, 0), Rgb(0xE3A0A0), at: new(0, low, 0))
                .AddAround(12, Shape.Cylinder(0.09f, 0.46f, 0), Marble, at: new(0.82f, low + 0.04f, 0));
        }
        // These heights continue from the last storey, which ends at 2.74 + 0.5 = 3.24. They are
        // plain numbers, so another storey in the loop means that each must rise by 0.52.
        tower
            .Add(Shape.Cylinder(0.96f, 0.14f, 0.05f), White, at: new(0, 3.22f, 0))
            .Add(Shape.Cylinder(0.64f, 0.52f, 0.04f), Marble, at: new(0, 3.32f, 0))
            .AddAround(6, Arch(0.14f, 0.38f), Rgb(0xC98A92), at: new(0, 3.38f, -0.54f))
            .Add(Shape.Cylinder(0.72f, 0.12f, 0.05f), White, at: new(0, 3.8f, 0))
            .Add(Shape.Lathe(0.04f, (0.6f, 0), (0.04f, 0.3f)), Clay, at: new(0, 3.9f, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 4.14f, 0));
        // A turn of -9 about z tips the top to the right, and the foot moves 0.1 to the left to
        // balance it. The round base is added apart and so stays level.
        return new MeshBuilder()
            .Add(Shape.Cylinder(1.26f, 0.14f, 0.05f), Rgb(0xD8D0E8))
            .Add(tower.Build(), White, at: new(-0.1f, 0.02f, 0), turn: new(0, 0, -9))
            .Build();
    }

    /// <summary>A house with a balcony, on which somebody listens.</summary>
    public static Mesh Villa()
    {
        var (wall, dove) = (Rgb(0xFF9A86), Rgb(0xFFF3F8));
        var shutter = Shape.Box(0.2f, 0.56f, 0.08f, 0.02f);
        // The four-sided roof is turned by 45 degrees so that its sides run along the walls. It is
        // built as a mesh of its own so that the later scale of 0.8 in z works on the turned roof;
        // scaling and turning in one step would skew it.
        var roof = new MeshBuilder().Add(Shape.Gem(4, (1.66f, 0), (1.66f, 0.1f), (0.24f, 1.12f)), White, turn: new(0, 45, 0)).Build();
        var villa = new MeshBuilder()
            .Add(Shape.Box(2, 2.1f, 1.5f, 0.06f), wall)
            .Add(Shape.Box(2.02f, 0.14f, 0.2f, 0.04f), Cream, at: new(0, 0, -0.7f))
            .Add(Shape.Box(2.06f, 0.12f, 1.56f, 0.04f), Cream, at: new(0, 2.02f, 0))
            .Add(Shape.Box(0.3f, 0.7f, 0.3f, 0.04f), Cream, at: new(0.56f, 2.5f, 0.1f))
            .Add(Shape.Box(0.4f, 0.12f, 0.4f, 0.05f), Clay, at: new(0.56f, 3.16f, 0.1f))
            .Add(roof, Rgb(0xE0603F), at: new(0, 2.1f, 0), scale: new(1, 1, 0.8f))
            .Add(Arch(0.25f, 0.84f), Cream, at: new(0.5f, 0.08f, -0.66f))
            .Add(Arch(0.19f, 0.76f), Rgb(0x2FA88C), at: new(0.5f, 0.08f, -0.7f))
            .Add(Arch(0.22f, 0.56f), Lit, at: new(-0.42f, 0.24f, -0.68f))
            .Add(Arch(0.26f, 0.78f), Rgb(0x8A4A6E), at: new(-0.34f, 1.16f, -0.68f))
            .Add(Arch(0.17f, 0.5f), Lit, at: new(0.6f, 1.26f, -0.68f))
            .Add(Shape.Box(1.16f, 0.1f, 0.56f, 0.04f), Cream, at: new(-0.34f, 1.06f, -1))
            .Add(Shape.Box(1.16f, 0.08f, 0.08f, 0.03f), Cream, at: new(-0.34f, 1.4f, -1.22f));
        // Each pair stands at equal distance from its opening: 0.42 on either side of the balcony
        // door at -0.34, and 0.28 on either side of the window at 0.6.
        foreach (float x in new[] { -0.76f, 0.08f, 0.32f, 0.88f })
            villa.Add(shutter, Rgb(0x2FA88C), at: new(x, 1.24f, -0.76f));
        // Subtracting 2.5 centres six posts on the balcony, so they stand from -0.84 to 0.16 on a
        // slab that spans -0.92 to 0.24. They end at 1.42, inside the rail that starts at 1.4.
        for (int i = 0; i < 6; i++)
            villa
                .Add(Shape.Cylinder(0.035f, 0.3f, 0), Cream, at: new(0.2f * (i - 2.5f) - 0.34f, 1.12f, -1.22f))
                .Add(Shape.Ball(0.12f), i % 2 == 0 ? Red : Gold, at: new(0.2f * (i - 2.5f) - 0.34f, 1, -1.3f));
        // The dove stands at x = -0.34 and AddPair mirrors at x = 0, so both halves of the bow are
        // placed by hand, 0.1 to either side of it.
        return villa
            .Add(Shape.Egg(0.26f, 0.6f), dove, at: new(-0.34f, 1.14f, -0.98f))
            .Add(Shape.Ball(0.24f), dove, at: new(-0.34f, 1.54f, -1))
            .Add(Smiles.Eyes(0.24f), White, at: new(-0.34f, 1.86f, -1.2f), turn: new(24, 0, 0), scale: new(0.7f))
            .Add(Shape.Lathe(0.02f, (0.06f, 0), (0.01f, 0.14f)), Gold, at: new(-0.34f, 1.74f, -1.2f), turn: new(-90, 0, 0))
            .Add(Shape.Ball(0.1f), Blossom, at: new(-0.44f, 1.96f, -1.02f), turn: new(0, 0, -20), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Shape.Ball(0.1f), Blossom, at: new(-0.24f, 1.96f, -1.02f), turn: new(0, 0, 20), scale: new(1.3f, 0.9f, 0.8f))
            .Build();
    }

    /// <summary>Leads over a canal, from left to right.</summary>
    public static Mesh StoneBridge()
    {
        (float, float)[] side =
        [
            (-1.5f, 0),
            (-0.8f, 0),
            .. Treasures.Arc(0, 0, 0.72f, 170, 10),
            (0.8f, 0),
            (1.5f, 0),
            (0.7f, 0.8f),
            (0, 1),
            (-0.7f, 0.8f),
        ];
        (float, float)[] rail =
        [
            (-1.5f, 0),
            (-0.7f, 0.78f),
            (0, 0.98f),
            (0.7f, 0.78f),
            (1.5f, 0),
            (1.5f, 0.26f),
            (0.72f, 1.06f),
            (0, 1.26f),
            (-0.72f, 1.06f),
            (-1.5f, 0.26f),
        ];
        // The side's outline follows the ground and the arc under the bridge from left to right,
        // then the road back to the left. After the turn the bridge spans z 0.5 to -0.5, and the
        // rails fill 0.56 to 0.42 and -0.42 to -0.56, so each stands out by 0.06. Their top
        // follows the road 0.26 to 0.28 higher.
        return new MeshBuilder()
            .Add(Shape.Extrude(1, 0.03f, 0.06f, side), Rgb(0xF0D3B4), at: new(0, 0, 0.5f), turn: new(-90, 0, 0))
            .Add(Shape.Extrude(0.14f, 0.04f, 0.08f, rail), Marble, at: new(0, 0, 0.56f), turn: new(-90, 0, 0))
            .Add(Shape.Extrude(0.14f, 0.04f, 0.08f, rail), Marble, at: new(0, 0, -0.42f), turn: new(-90, 0, 0))
            .Build();
    }

    /// <summary>
    /// A slim tree from one profile that closes to a point at radius 0. The trunk is 0.4 high and
    /// the leaves start at 0.24, so it ends inside them.
    /// </summary>
    public static Mesh Cypress() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.1f, 0.4f, 0.03f), Rgb(0x9A6238))
            .Add(Shape.Lathe(0.5f, (0.2f, 0), (0.4f, 0.5f), (0.3f, 1.5f), (0, 2.5f)), Rgb(0x2F9E62), at: new(0, 0.24f, 0))
            .Build();

    /// <summary>
    /// A brick oven with a fire in its mouth and a pizza on the ledge in front.
    /// </summary>
    public static Mesh PizzaOven()
    {
        // The layers all start at the bottom and each is narrower and higher than the last: crust
        // 0.1, cheese 0.12, red slices 0.15. So each one shows only where it rises out of the one
        // round it.
        var pizza = new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.1f, 0.04f), Rgb(0xE9A55A))
            .Add(Shape.Cylinder(0.42f, 0.12f, 0.03f), Rgb(0xFFD95C))
            .AddAround(5, Shape.Cylinder(0.09f, 0.15f, 0.02f), Red, at: new(0.26f, 0, 0))
            .AddAround(4, Shape.Ball(0.05f), Leaf, at: new(0.14f, 0.08f, 0.1f))
            .Build();
        // The mouth is built up towards the viewer: the pale arch ends at z -0.9, the dark one at
        // -0.96, and the flame, squeezed flat in z, stands at that face. The pizza's turn of -14
        // shows its top to the viewer.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.96f, 0.5f, 0.06f), Rgb(0xF0D3B4))
            .Add(Dome(0.9f), Clay, at: new(0, 0.46f, 0))
            .Add(Shape.Cylinder(0.17f, 0.5f, 0.04f), Rgb(0xC9623E), at: new(0.2f, 1, 0.4f))
            .Add(Shape.Cylinder(0.24f, 0.12f, 0.04f), Cream, at: new(0.2f, 1.46f, 0.4f))
            .Add(Arch(0.5f, 0.66f), Cream, at: new(0, 0.44f, -0.74f))
            .Add(Arch(0.38f, 0.54f), Rgb(0x6B2F3E), at: new(0, 0.46f, -0.8f))
            .Add(
                Shape.Lathe(0.14f, (0.12f, 0), (0.26f, 0.16f), (0, 0.46f)),
                Rgb(0xFF9A2E),
                at: new(0, 0.5f, -0.96f),
                scale: new(1, 1, 0.4f)
            )
            .Add(Shape.Box(1.1f, 0.12f, 0.7f, 0.04f), Cream, at: new(0, 0.4f, -1.1f))
            .Add(Shape.Box(1, 0.42f, 0.6f, 0.04f), Rgb(0xF0D3B4), at: new(0, 0, -1.1f))
            .Add(pizza, White, at: new(0, 0.52f, -1.2f), turn: new(-14, 0, 0))
            .Build();
    }

    /// <summary>Stands sideways and looks to the right.</summary>
    public static Mesh Scooter()
    {
        var paint = Rgb(0x2FC8B8);
        // The wheel's height of 0.27 below is its radius, so both wheels touch the ground. Their z
        // of 0.1 makes up for growing towards the viewer: the tyre fills 0.1 to -0.08, about the
        // middle of the scooter.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.27f, 0.18f, 0.08f), Ink).Add(Shape.Cylinder(0.14f, 0.22f, 0.04f), Cream).Build();
        // The shield turns by 14 about z, so its top leans back to the left, to about x 0.34 and y
        // 1.17, where the lamp and the handlebar meet it.
        return new MeshBuilder()
            .Add(wheel, White, at: new(-0.62f, 0.27f, 0.1f), turn: new(-90, 0, 0))
            .Add(wheel, White, at: new(0.74f, 0.27f, 0.1f), turn: new(-90, 0, 0))
            .Add(Shape.Box(1, 0.14f, 0.44f, 0.06f), paint, at: new(0.06f, 0.26f, 0))
            .Add(Shape.Ball(0.42f), paint, at: new(-0.58f, 0.26f, 0), scale: new(1.2f, 0.86f, 0.7f))
            .Add(Shape.Box(0.8f, 0.16f, 0.4f, 0.08f), Rgb(0x8A5528), at: new(-0.52f, 0.94f, 0))
            .Add(Shape.Box(0.12f, 0.9f, 0.56f, 0.06f), paint, at: new(0.56f, 0.3f, 0), turn: new(0, 0, 14))
            .Add(Shape.Ball(0.28f), paint, at: new(0.74f, 0.28f, 0), scale: new(1.1f, 0.8f, 0.6f))
            .Add(Shape.Tube(0.05f, (0.36f, 1.3f, -0.42f), (0.44f, 1.34f, 0), (0.36f, 1.3f, 0.42f)), Cream)
            .Add(Shape.Ball(0.16f), Lit, at: new(0.5f, 1.12f, 0))
            .Add(Shape.Ball(0.08f), Ink, at: new(0.34f, 1.22f, -0.46f))
            .Build();
    }

    /// <summary>A pigeon in a boat that lies sideways. It sings.</summary>
    public static Mesh Gondola()
    {
        var (feather, light) = (Rgb(0x8FA6E8), Rgb(0xC4D2FF));
        // It rises towards its ends.
        static float Rise(float x, float most) => most * MathF.Pow(MathF.Abs(x) / 2, 3);
        // The points stand closer together near the ends, where the hull bends most. Rise grows
        // with the third power: for most = 1 it gives 0.125 at x = 1 but 1 at x = 2, so the middle
        // stays almost flat.
        float[] along = [-2, -1.7f, -1.4f, -1, -0.5f, 0, 0.5f, 1, 1.4f, 1.7f, 2];
        (float, float)[] side = [.. along.Select(x => (x, Rise(x, 1))), .. along.Reverse().Select(x => (0.98f * x, 0.46f + Rise(x, 0.9f)))];
        // The gold trim uses the same formula as the hull's upper edge, at the near side z =
        // -0.35. If the shape of that edge changes, the trim must change too.
        var boat = new MeshBuilder()
            .Add(Shape.Extrude(0.7f, 0.06f, 0.06f, side), Ink, at: new(0, 0, 0.35f), turn: new(-90, 0, 0))
            .Add(Shape.Box(1.7f, 0.08f, 0.5f, 0.03f), LightWood, at: new(0, 0.42f, 0))
            .Add(Shape.Tube(0.055f, [.. along.Select(x => (0.96f * x, 0.46f + Rise(x, 0.9f), -0.35f))]), Gold)
            .Add(Shape.Box(0.5f, 0.26f, 0.5f, 0.1f), Red, at: new(0.56f, 0.46f, 0))
            .Add(Shape.Box(0.18f, 0.6f, 0.5f, 0.08f), Red, at: new(0.9f, 0.46f, 0))
            .Add(Shape.Tube(0.08f, (1.9f, 1.1f, 0), (2.1f, 1.66f, 0), (1.8f, 1.9f, 0)), Gold)
            .Add(Shape.Ball(0.13f), Gold, at: new(-1.94f, 1.22f, 0))
            .Add(Shape.Tube(0.06f, (-0.86f, 1.4f, -0.4f), (-1.34f, 0, -0.76f)), LightWood);
        var bird = new MeshBuilder().Add(Shape.Egg(0.48f, 1.1f), White);
        // The lowest band is a little narrower because the egg is slimmer near its foot.
        for (int i = 0; i < 3; i++)
            bird.Add(Shape.Ring(i == 0 ? 0.435f : 0.45f, 0.1f), Red, at: new(0, 0.15f + 0.22f * i, 0));
        // The two beak halves point apart, 24 degrees above level and 32 below, with a dark red
        // ball between them as the open mouth. The head's middle is at the origin, so the later
        // turn lifts the song to the sky without shifting the head.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.4f), feather, at: new(0, -0.4f, 0))
            .Add(Smiles.Eyes(0.4f), White, at: new(0, 0.04f, -0.36f), scale: new(1.1f))
            .Add(Shape.Lathe(0.03f, (0.13f, 0), (0.02f, 0.3f)), Gold, at: new(0, -0.04f, -0.32f), turn: new(-66, 0, 0))
            .Add(Shape.Lathe(0.03f, (0.11f, 0), (0.02f, 0.24f)), DeepGold, at: new(0, -0.2f, -0.32f), turn: new(-122, 0, 0))
            .Add(Shape.Ball(0.09f), Rgb(0xA8324E), at: new(0, -0.22f, -0.42f))
            .AddPair(Shape.Ball(0.08f), Rgb(0xFF9DB4), at: new(0.28f, -0.22f, -0.3f), scale: new(1.1f, 0.8f, 0.5f))
            .Add(Shape.Cylinder(0.5f, 0.07f, 0.03f), LightGold, at: new(0, 0.24f, 0.06f))
            .Add(Shape.Cylinder(0.3f, 0.24f, 0.05f), LightGold, at: new(0, 0.26f, 0.06f))
            .Add(Shape.Cylinder(0.315f, 0.1f, 0.02f), Red, at: new(0, 0.31f, 0.06f))
            .Build();
        bird.AddPair(Shape.Egg(0.16f, 0.66f), feather, at: new(0.5f, 0.3f, -0.02f), turn: new(0, 0, 24), scale: new(0.7f, 1, 1.2f))
            .Add(Shape.Egg(0.16f, 0.6f), light, at: new(0, 0.1f, 0.3f), turn: new(60, 0, 0))
            .Add(head, White, at: new(0, 1.22f, -0.04f), turn: new(24, 0, 0));
        // The notes are made in white, so the paint given here becomes their colour.
        return boat.Add(bird.Build(), White, at: new(-0.5f, 0.44f, 0))
            .Add(Note(), Red, at: new(0.36f, 1.7f, 0), scale: new(1.3f))
            .Add(Note(), Purple, at: new(1.06f, 2.1f, 0), scale: new(1.1f))
            .Build();
    }

    // Half a ball on its flat side.
    static Mesh Dome(float radius) => Shape.Lathe(Shape.Soft, [.. Treasures.Arc(0, 0, radius, 0, 90)]);

    // A note that flies through the air.
    static Mesh Note() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.15f), White, at: new(0, -0.14f, 0), scale: new(1.2f, 0.9f, 0.7f))
            .Add(Shape.Tube(0.04f, (0.14f, 0, 0), (0.14f, 0.6f, 0), (0.34f, 0.44f, 0)), White)
            .Build();

    // Stands upright and is round above. Its face is 0.16 nearer to the viewer.
    static Mesh Arch(float half, float height) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(0.16f, 0.03f, 0.03f, [(-half, 0), (half, 0), .. Treasures.Arc(0, height - half, half, 0, 180)]),
                White,
                turn: new(-90, 0, 0)
            )
            .Build();
}
