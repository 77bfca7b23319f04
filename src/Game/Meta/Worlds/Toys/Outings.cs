/*
 * Builds the 3D models of holiday props, from a tent and fairground rides to a Japanese garden,
 * out of coloured primitives. A public method takes no arguments, starts a MeshBuilder, adds
 * shapes at fixed or computed places and returns the built Mesh. Compound parts, such as a gondola
 * or a horse, are first built as meshes of their own and then added with White, which leaves their
 * colours as they were. Y points up, and fronts such as doors and faces lie at negative Z. The
 * methods share just the palette and the Upright turn, which they read and do not change, so they
 * can be called in any order.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>Where one goes for a holiday: the camp in the forest, the fair, the garden in Japan.</summary>
static class Outings
{
    // Lets what lies face the viewer.
    static readonly Vector3 Upright = new(-90, 0, 0);

    /// <summary>
    /// Several props draw on these colours, so a new shade shows in more than one place: Bark, for
    /// example, is also the lamp poles, the bear's stick and the guitar's neck.
    /// </summary>
    static readonly Color Bark = Rgb(0x9A6238);
    static readonly Color Glow = Rgb(0xFFE27A);
    static readonly Color Leaf = Rgb(0x3FB85F);
    static readonly Color Stone = Rgb(0xA9B0C9);
    static readonly Color Lacquer = Rgb(0xF0503F);
    static readonly Color Tiles = Rgb(0x4A6FB8);
    /// <summary>
    /// Callers count on exactly eight entries: they index with a remainder of 8, or with a loop
    /// from 0 to 7 in FerrisWheel. A shorter array would throw there, and entries past the eighth
    /// would go unused.
    /// </summary>
    static readonly Color[] Rainbow = [Red, Rgb(0xFF9A2E), Rgb(0xFFD23E), Rgb(0x3CC46B), Rgb(0x34C6E0), Blue, Purple, Rgb(0xFF7FB0)];

    /// <summary>Its two sheets lean on each other; one looks into it.</summary>
    public static Mesh RidgeTent()
    {
        var cloth = Rgb(0xFF9F2E);
        // A box stands on its foot, so the 35 degree turn swings the top inwards. The sheet is
        // 1.94 long: its top moves 1.94 * sin 35 = 1.11 from the foot at x 1.12 and so ends at the
        // middle, about 1.59 up, just over the gable's peak of 1.56. Length, foot and angle must
        // change together or the ridge opens.
        var sheet = Shape.Box(0.09f, 1.94f, 2.1f, 0.04f);
        // Slightly thicker and longer than the sheet, so the stripe stands out of the cloth on
        // both faces instead of sharing a surface with it, which would flicker.
        var stripe = Shape.Box(0.11f, 1.95f, 0.3f, 0.03f);
        // Upright turns an outline's second coordinate into height and makes the extrusion run
        // towards the viewer, so the Z given is that of the back. The inner wedge starts at 0.96
        // and is 1.9 deep, which puts its front at -0.94; the door flap starts at -0.93 and
        // reaches -0.99, and so shows in front of it.
        return new MeshBuilder()
            .Add(Shape.Extrude(1.9f, 0.02f, 0.03f, (-1.06f, 0), (1.06f, 0), (0, 1.56f)), Rgb(0xFFC45A), at: new(0, 0, 0.96f), turn: Upright)
            .AddPair(sheet, cloth, at: new(1.12f, 0, 0), turn: new(0, 0, 35))
            .AddPair(stripe, Cream, at: new(1.13f, 0, -0.5f), turn: new(0, 0, 35))
            .AddPair(stripe, Cream, at: new(1.13f, 0, 0.5f), turn: new(0, 0, 35))
            .Add(
                Shape.Extrude(0.06f, 0.01f, 0.05f, (-0.56f, 0), (0.56f, 0), (0, 1.24f)),
                Rgb(0x7E3F5C),
                at: new(0, 0, -0.93f),
                turn: Upright
            )
            .AddPair(Shape.Extrude(0.1f, 0.03f, 0.05f, (0.34f, 0), (0.72f, 0), (0, 1.34f)), Cream, at: new(0.04f, 0, -0.95f), turn: Upright)
            .AddPair(Shape.Tube(0.05f, (-0.2f, 1.4f, -1.06f), (0.2f, 1.96f, -1.06f)), Toybox.Wood)
            .Add(Shape.Box(0.44f, 0.18f, 0.7f, 0.09f), Blue, at: new(0, 0.02f, -1.06f))
            .Add(Shape.Box(0.36f, 0.14f, 0.24f, 0.07f), White, at: new(0, 0.16f, -0.98f))
            .Build();
    }

    /// <summary>A round caravan, seen from the side, with an awning over its door.</summary>
    public static Mesh Caravan()
    {
        var coral = Rgb(0xFF7A5C);
        (float, float)[] side = [(-1.2f, 0.3f), (1.2f, 0.3f), (1.2f, 1.3f), (0.86f, 1.9f), (-0.86f, 1.9f), (-1.2f, 1.3f)];
        (float, float)[] low = [(-1.2f, 0.3f), (1.2f, 0.3f), (1.2f, 0.94f), (-1.2f, 0.94f)];
        // Built lying flat and turned Upright when added. The tyre's radius of 0.3 equals the
        // height at which the wheels are set, so they just touch the ground; the hub is 0.04
        // thicker than the tyre and sticks out of it.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.3f, 0.16f, 0.06f), Ink).Add(Shape.Cylinder(0.15f, 0.2f, 0.04f), White).Build();
        // The extruded layers are centred by giving half their depth as Z: 0.53 for 1.06, 0.55 for
        // 1.1, 0.15 for 0.3. The lower band thus stands 0.02 out of the body at front and back.
        // The window is layered in the same way, with frame, pane and bar at -0.53, -0.56 and
        // -0.57; level with one another they would hide or flicker.
        var caravan = new MeshBuilder()
            .Add(Shape.Extrude(1.06f, 0.1f, 0.5f, side), White, at: new(0, 0, 0.53f), turn: Upright)
            .Add(Shape.Extrude(1.1f, 0.1f, 0.24f, low), Rgb(0x35C4BC), at: new(0, 0, 0.55f), turn: Upright)
            .Add(
                Shape.Extrude(0.3f, 0.04f, 0.5f, side),
                Rgb(0x35C4BC),
                at: new(0, 0.03f, 0.15f),
                turn: Upright,
                scale: new(1.02f, 1, 1.01f)
            )
            .Add(wheel, White, at: new(-0.62f, 0.3f, -0.48f), turn: Upright)
            .Add(wheel, White, at: new(-0.62f, 0.3f, 0.62f), turn: Upright)
            .Add(Shape.Tube(0.05f, (-1.1f, 0.4f, 0), (-1.42f, 0.36f, 0)), Ink)
            .Add(Shape.Box(0.54f, 1.14f, 0.08f, 0.1f), coral, at: new(0.5f, 0.34f, -0.57f))
            .Add(Shape.Box(0.3f, 0.34f, 0.08f, 0.08f), Glow, at: new(0.5f, 0.98f, -0.6f))
            .Add(Shape.Ball(0.05f), Gold, at: new(0.32f, 0.8f, -0.62f))
            .Add(Shape.Box(0.84f, 0.54f, 0.08f, 0.14f), Ink, at: new(-0.44f, 1.02f, -0.53f))
            .Add(Shape.Box(0.7f, 0.41f, 0.08f, 0.1f), Glow, at: new(-0.44f, 1.085f, -0.56f))
            .Add(Shape.Box(0.06f, 0.41f, 0.08f, 0.01f), Ink, at: new(-0.44f, 1.085f, -0.57f));
        // Add changes the builder itself, so its result can be dropped in a loop. The five awning
        // strips are centred on the door at x 0.5 by the i - 2 and run from 0.13 to 0.87. They are
        // 0.19 wide but 0.185 apart, so no gap shows, and the odd count puts coral at both ends.
        for (int i = 0; i < 5; i++)
            caravan.Add(
                Shape.Box(0.19f, 0.07f, 0.46f, 0.03f),
                i % 2 == 0 ? coral : White,
                at: new(0.185f * (i - 2) + 0.5f, 1.56f, -0.72f),
                turn: new(-30, 0, 0)
            );
        return caravan.Build();
    }

    /// <summary>A hut high in an old tree.</summary>
    public static Mesh TreeHouse()
    {
        var light = Rgb(0x63D477);
        // The gable has the walls' colour, depth and Z range (0.23 to -0.63) and starts at 2.34, a
        // little below the walls' top at 2.36, so the two read as one front. The roof is 1.2 deep
        // from 0.36 and so juts out 0.21 in front. Moving the hut means moving walls, gable, roof,
        // door and window together.
        var tree = new MeshBuilder()
            .Add(Shape.Tube(0.46f, 0.34f, (0, 0, 0.2f), (0.06f, 1.2f, 0.2f), (0, 2.6f, 0.3f)), Bark)
            .AddAround(5, Shape.Tube(0.2f, 0.1f, (0.2f, 0.34f, 0), (0.62f, 0.06f, 0)), Bark)
            .AddPair(Shape.Ball(0.74f), Leaf, at: new(0.96f, 1.8f, 0.7f), scale: new(1.1f, 0.9f, 1))
            .AddPair(Shape.Ball(0.66f), Leaf, at: new(0.5f, 2.56f, 0.86f), scale: new(1.1f, 0.9f, 1))
            .Add(Shape.Ball(0.62f), light, at: new(0.14f, 2.92f, 0.6f), scale: new(1.15f, 0.9f, 1))
            .Add(Shape.Ball(0.44f), light, at: new(-0.84f, 2.6f, 0.36f))
            .Add(Shape.Ball(0.4f), light, at: new(1.02f, 2.56f, 0.36f))
            .Add(Shape.Ball(0.36f), light, at: new(-1.44f, 1.98f, 0.3f))
            .Add(Shape.Ball(0.4f), light, at: new(1.42f, 1.9f, 0.3f))
            .AddPair(Shape.Tube(0.07f, (0.2f, 0.7f, 0), (0.86f, 1.34f, -0.4f)), Bark)
            .Add(Shape.Box(1.36f, 0.96f, 0.86f, 0.05f), Rgb(0xFFE7B8), at: new(0, 1.4f, -0.2f))
            .Add(
                Shape.Extrude(0.86f, 0.03f, 0.04f, (-0.66f, 0), (0.66f, 0), (0, 0.6f)),
                Rgb(0xFFE7B8),
                at: new(0, 2.34f, 0.23f),
                turn: Upright
            )
            .Add(
                Shape.Extrude(
                    1.2f,
                    0.06f,
                    0.07f,
                    (-1.02f, -0.2f),
                    (-0.88f, -0.32f),
                    (0, 0.52f),
                    (0.88f, -0.32f),
                    (1.02f, -0.2f),
                    (0, 0.78f)
                ),
                Red,
                at: new(0, 2.4f, 0.36f),
                turn: Upright
            )
            .Add(Shape.Box(0.4f, 0.7f, 0.08f, 0.06f), Blue, at: new(0.3f, 1.42f, -0.64f))
            .Add(Shape.Ball(0.035f), Gold, at: new(0.18f, 1.7f, -0.7f))
            .Add(Shape.Box(0.44f, 0.44f, 0.08f, 0.05f), White, at: new(-0.28f, 1.7f, -0.62f))
            .Add(Shape.Box(0.32f, 0.32f, 0.08f, 0.03f), Glow, at: new(-0.28f, 1.76f, -0.65f))
            .Add(Shape.Box(0.05f, 0.32f, 0.08f, 0.01f), White, at: new(-0.28f, 1.76f, -0.67f))
            .Add(Shape.Cylinder(0.14f, 0.06f, 0.02f), Glow, at: new(0, 2.44f, -0.62f), turn: Upright);
        // Eight is even, so the middle lies between two planks: i - 3.5 gives places from -1.015
        // to 1.015. Planks of 0.28 at a step of 0.29 leave a narrow gap. Their tops are at 1.44,
        // slightly above the hut's foot at 1.4, so the hut sits in the floor.
        for (int i = 0; i < 8; i++)
            tree.Add(
                Shape.Box(0.28f, 0.14f, 1.3f, 0.04f),
                i % 2 == 0 ? LightWood : Rgb(0xD18F50),
                at: new(0.29f * (i - 3.5f), 1.3f, -0.3f)
            );
        // The posts stand from x -1.06 to 0.02 and stop there, which leaves the right side open
        // for the ladder and the door. They end at 1.76, inside the rail that is laid at 1.78 with
        // a radius of 0.055.
        for (int i = 0; i < 5; i++)
            tree.Add(Shape.Cylinder(0.045f, 0.36f, 0.02f), White, at: new(0.27f * i - 1.06f, 1.4f, -0.88f));
        tree.Add(Shape.Tube(0.055f, (-1.08f, 1.78f, -0.88f), (0.04f, 1.78f, -0.88f)), White);
        // Gives side the values -1 and 1, and so the ladder's two rails at x 0.3 and 0.7, the same
        // places where the rungs below begin and end.
        for (int side = -1; side <= 1; side += 2)
            tree.Add(Shape.Tube(0.05f, (0.5f + 0.2f * side, 0, -1.5f), (0.5f + 0.2f * side, 1.62f, -0.94f)), LightWood);
        // The rungs follow the slope of the rails, which come forward 0.56 over a height of 1.62.
        // A rung 0.28 higher must therefore move 0.28 * 0.56 / 1.62 = 0.097 in Z, and the first,
        // at height 0.2, starts at -1.43. If the rails are tilted differently, both numbers have
        // to be worked out again.
        for (int i = 0; i < 5; i++)
            tree.Add(
                Shape.Tube(0.04f, (0.3f, 0.2f + 0.28f * i, -1.43f + 0.097f * i), (0.7f, 0.2f + 0.28f * i, -1.43f + 0.097f * i)),
                LightWood
            );
        return tree.Build();
    }

    /// <summary>Lies sideways on the water, with its paddle.</summary>
    public static Mesh Canoe()
    {
        (float, float)[] hull = [(-1.3f, 0), (-0.6f, -0.4f), (0.6f, -0.4f), (1.3f, 0), (0.6f, 0.4f), (-0.6f, 0.4f)];
        // One outline serves three times, lying flat without Upright. The cream rim is scaled a
        // little wider than the red hull and ends at 0.46; the brown inside is scaled narrower and
        // ends at 0.475. Because its top is just above the rim's, it covers the middle and leaves
        // a cream border, so the boat looks hollow though it is solid.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.42f, 0.14f, 0.5f, hull), Red)
            .Add(Shape.Extrude(0.1f, 0.04f, 0.5f, hull), Cream, at: new(0, 0.36f, 0), scale: new(1.02f, 1, 1.06f))
            .Add(Shape.Extrude(0.06f, 0.01f, 0.5f, hull), Rgb(0x8F4A34), at: new(0, 0.415f, 0), scale: new(0.88f, 1, 0.76f))
            .AddPair(Shape.Box(0.22f, 0.1f, 0.66f, 0.04f), LightWood, at: new(0.44f, 0.4f, 0))
            .AddPair(Shape.Tube(0.1f, 0.07f, (1.02f, 0.3f, 0), (1.26f, 0.62f, 0)), Red)
            .Add(Shape.Tube(0.045f, (-0.5f, 0.58f, -0.4f), (0.66f, 0.6f, 0.24f)), LightWood)
            .Add(Shape.Ball(0.17f), Gold, at: new(-0.62f, 0.5f, -0.46f), turn: new(0, -30, 0), scale: new(1.5f, 0.4f, 0.9f))
            .Build();
    }

    /// <summary>Sits and toasts a marshmallow over the fire on the left.</summary>
    public static Mesh Bear()
    {
        var fur = Rgb(0xB9733F);
        // The head is modelled round its own centre: its ball is 0.94 high after scaling and is
        // set down by 0.48, which puts the middle close to the origin. The later tilt of 24
        // degrees then nods the whole face in place instead of swinging it away from the body.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.5f), fur, at: new(0, -0.48f, 0), scale: new(1.12f, 0.94f, 0.96f))
            .AddPair(Shape.Ball(0.18f), fur, at: new(0.4f, 0.2f, 0.04f))
            .AddPair(Shape.Ball(0.11f), Rgb(0xFFB08A), at: new(0.4f, 0.26f, -0.09f))
            .Add(Shape.Ball(0.22f), Cream, at: new(0, -0.34f, -0.4f), scale: new(1.24f, 0.86f, 0.8f))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, -0.1f, -0.58f), scale: new(1.35f, 0.9f, 0.8f))
            .Add(Shape.Tube(0.03f, (-0.1f, -0.19f, -0.575f), (0, -0.29f, -0.6f), (0.1f, -0.19f, -0.575f)), Ink)
            .Add(Smiles.Eyes(0.44f), White, at: new(0, 0.1f, -0.44f))
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF8FA8), at: new(0.38f, -0.2f, -0.36f), scale: new(1.1f, 0.8f, 0.5f))
            .Build();
        // The marshmallow's turn of 64 degrees matches the stick, which goes 0.8 to the left while
        // it rises 0.38. The toasted piece is shifted by about 0.19 along that same line and is a
        // hair wider, 0.152 against 0.15, so it wraps the white one and ends just past its tip.
        // Stick, marshmallow and toasted piece must be turned together.
        return new MeshBuilder()
            .Add(Shape.Egg(0.56f, 1.04f), fur)
            .Add(Shape.Egg(0.42f, 0.78f), Rgb(0xF3CC9A), at: new(0, 0.06f, -0.2f))
            .AddPair(Shape.Tube(0.19f, 0.2f, (0.34f, 0.18f, -0.2f), (0.52f, 0.2f, -0.66f)), fur)
            .AddPair(Shape.Ball(0.13f), Rgb(0xF3CC9A), at: new(0.53f, 0.12f, -0.78f), scale: new(1, 1, 0.5f))
            .Add(Shape.Tube(0.15f, (0.42f, 0.76f, 0), (0.6f, 0.5f, -0.2f), (0.36f, 0.42f, -0.46f)), fur)
            .Add(Shape.Tube(0.15f, (-0.42f, 0.76f, 0), (-0.7f, 0.66f, -0.2f), (-0.86f, 0.74f, -0.34f)), fur)
            .Add(Shape.Tube(0.035f, (-0.7f, 0.66f, -0.38f), (-1.5f, 1.04f, -0.34f)), Bark)
            .Add(Shape.Cylinder(0.15f, 0.3f, 0.07f), White, at: new(-1.4f, 0.96f, -0.34f), turn: new(0, 0, 64))
            .Add(Shape.Cylinder(0.152f, 0.12f, 0.06f), Rgb(0xF0B468), at: new(-1.57f, 1.04f, -0.34f), turn: new(0, 0, 64))
            .Add(head, White, at: new(0, 1.32f, -0.08f), turn: new(24, 0, 0))
            .Build();
    }

    /// <summary>Lamps on a line between two poles.</summary>
    public static Mesh LampLine()
    {
        // The cord's ends at x -1.5 and 1.5 are where AddPair sets the two poles, so the three
        // must keep the same distance.
        var line = new MeshBuilder()
            .AddPair(Shape.Cylinder(0.07f, 2.1f, 0.03f), Bark, at: new(1.5f, 0, 0))
            .AddPair(Shape.Ball(0.11f), Gold, at: new(1.5f, 2.04f, 0))
            .Add(Shape.Tube(0.025f, (-1.5f, 2, 0), (-0.8f, 1.72f, 0), (0, 1.62f, 0), (0.8f, 1.72f, 0), (1.5f, 2, 0)), Ink);
        // The square of i lifts the lamps with the cord's sag: 1.35 in the middle and 1.35 + 0.03
        // * 9 = 1.62 at the ends. The + 8 is needed because a remainder in C# keeps its sign: for
        // i = -3 it gives 2, where -6 % 8 would be -6 and throw. The colours run 2, 4, 6, 0, 2, 4,
        // 6.
        for (int i = -3; i <= 3; i++)
            line.Add(Shape.Egg(0.14f, 0.32f), Rainbow[(2 * i + 8) % 8], at: new(0.4f * i, 1.35f + 0.03f * i * i, -0.02f));
        return line.Build();
    }

    /// <summary>A log to sit on, and a guitar that leans on it.</summary>
    public static Mesh Guitar()
    {
        var body = Rgb(0xFFB347);
        // Modelled on its back, with the neck along positive Z and the strings' side up. This
        // keeps the parts simple to place; a single turn sets the whole instrument up afterwards.
        var guitar = new MeshBuilder()
            .Add(Shape.Cylinder(0.34f, 0.16f, 0.05f), body)
            .Add(Shape.Cylinder(0.26f, 0.16f, 0.05f), body, at: new(0, 0, 0.4f))
            .Add(Shape.Cylinder(0.12f, 0.02f, 0), Ink, at: new(0, 0.155f, 0.2f))
            .Add(Shape.Box(0.28f, 0.05f, 0.07f, 0.02f), Bark, at: new(0, 0.14f, -0.1f))
            .Add(Shape.Box(0.1f, 0.06f, 0.7f, 0.02f), Bark, at: new(0, 0.13f, 0.72f))
            .Add(Shape.Box(0.2f, 0.08f, 0.26f, 0.04f), Red, at: new(0, 0.12f, 1.12f))
            .Build();
        // The turn of -62 degrees raises the neck and brings the guitar's face to the viewer, but
        // stops 28 degrees short of upright, so it leans back over the log behind it. The -14 tips
        // it sideways.
        return new MeshBuilder()
            .Add(Shape.Tube(0.24f, (-0.62f, 0.22f, 0), (0.62f, 0.22f, 0)), Bark)
            .AddPair(Shape.Cylinder(0.21f, 0.06f, 0.02f), Rgb(0xF3CC9A), at: new(0.8f, 0.22f, 0), turn: new(0, 0, -90))
            .Add(guitar, White, at: new(0.24f, 0.3f, -0.36f), turn: new(-62, 0, -14))
            .Build();
    }

    /// <summary>
    /// Builds the wheel flat, stands it up on its struts and then hangs the gondolas on the frame
    /// rather than on the wheel, so that they stay upright and are not turned along with it.
    /// </summary>
    public static Mesh FerrisWheel()
    {
        // The hub's height, shared by the struts, the wheel and the gondolas. If it shrinks or the
        // radius grows, the lowest gondolas come down into the base.
        const float high = 2.5f;
        const float radius = 1.7f;
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(radius, 0.2f), Rgb(0xFF5F8F))
            .Add(Shape.Ring(0.96f, 0.12f), Rgb(0xFF5F8F), at: new(0, 0.04f, 0))
            .AddAround(8, Shape.Tube(0.06f, (0.2f, 0.1f, 0), (radius, 0.1f, 0)), White)
            .AddAround(16, Shape.Ball(0.08f), Rgb(0xFFF3B8), at: new(radius, 0.12f, 0))
            .Add(Shape.Cylinder(0.4f, 0.34f, 0.06f), Purple)
            .Add(Shape.Cylinder(0.24f, 0.44f, 0.08f), Gold)
            .Build();
        var ferris = new MeshBuilder()
            .Add(Shape.Box(2.5f, 0.18f, 1.1f, 0.08f), Purple)
            .AddPair(Shape.Tube(0.12f, (0.1f, high, -0.44f), (1, 0.14f, -0.4f)), Blue)
            .AddPair(Shape.Tube(0.12f, (0.1f, high, 0.2f), (1, 0.14f, 0.36f)), Blue)
            .Add(wheel, White, at: new(0, high, 0.1f), turn: Upright);
        for (int i = 0; i < 8; i++)
        {
            // The half step hangs the gondolas at 22.5, 67.5 degrees and so on, which keeps the
            // very bottom free. The lowest then have their foot at 2.5 - 1.7 * 0.924 - 0.66 =
            // 0.27, clear of the base's top at 0.18; one hung straight down would be at 0.14,
            // inside it.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / 8);
            // A gondola's origin is its foot, so 0.66 is taken off to hang it from the rim. At a
            // scale of 1.2 that is 0.55 of its own height, just below its roof. The Z of -0.34
            // keeps it in front of the wheel.
            ferris.Add(Gondola(Rainbow[i]), White, at: new(radius * sin, high + radius * cos - 0.66f, -0.34f), scale: new(1.2f));
        }
        return ferris.Build();
    }

    /// <summary>
    /// Stands on its own origin, which the caller relies on when it hangs it. The post runs from
    /// 0.3 to 0.7 and so reaches into the roof, which begins at 0.62; the disc near the rim closes
    /// the tub with a paler shade of the same colour.
    /// </summary>
    static Mesh Gondola(Color color) =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.12f, (0.22f, 0), (0.33f, 0.34f)), color)
            .Add(Shape.Ring(0.3f, 0.07f), White, at: new(0, 0.29f, 0))
            .Add(Shape.Cylinder(0.27f, 0.03f, 0), Mix(color, White, 0.45f), at: new(0, 0.325f, 0))
            .Add(Shape.Cylinder(0.045f, 0.4f, 0), White, at: new(0, 0.3f, 0))
            .Add(Shape.Lathe(0.06f, (0.28f, 0.62f), (0.05f, 0.82f)), color)
            .Build();

    /// <summary>
    /// Builds platform, middle column and roof on one axis, then sets six roof stripes and six
    /// horses round it with one shared angle, so that a horse stands beneath its stripe.
    /// </summary>
    public static Mesh Carousel()
    {
        // The height of the roof's lower edge. Roof, stripes, ball and flag are placed from it and
        // move along when it changes; the column and the horses' poles have fixed lengths and do
        // not.
        const float eave = 1.78f;
        // A long wedge, wide at the eave and pointed at the top. Its length of 1.4 fits the roof's
        // slope, which goes in 1.23 and up 0.66, about 1.396 along the slant.
        var stripe = Shape.Extrude(0.06f, 0.02f, 0.03f, (-0.34f, 0), (0.34f, 0), (0.03f, 1.4f));
        var carousel = new MeshBuilder()
            .Add(Shape.Cylinder(1.34f, 0.24f, 0.07f), Rgb(0xFF7FB0))
            .Add(Shape.Ring(1.28f, 0.09f), Gold, at: new(0, 0.2f, 0))
            .Add(Shape.Cylinder(0.42f, 1.7f, 0.05f), Cream, at: new(0, 0.1f, 0))
            .AddAround(6, Shape.Box(0.18f, 1.2f, 0.05f, 0.02f), Rgb(0x34C6E0), at: new(0, 0.3f, -0.42f))
            .Add(Shape.Lathe(0.06f, (1.28f, eave), (0.05f, eave + 0.66f)), White)
            .Add(Shape.Cylinder(1.36f, 0.14f, 0.06f), Gold, at: new(0, eave - 0.09f, 0));
        for (int i = 0; i < 6; i++)
        {
            float turn = 60 * i + 12;
            // Both sine and cosine are negated below, so angle 0 is at the front, towards the
            // viewer, and the first horse at 12 degrees stands nearly there. The same angle as a
            // turn points a stripe's tip at the axis and makes a horse, which is modelled along X,
            // run along the circle.
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            carousel.Add(stripe, Red, at: new(-1.28f * sin, eave + 0.005f, -1.28f * cos), turn: new(-27.5f, turn, 0));
            // The saddles take entries 4, 7, 2, 5, 0 and 3, so no two horses match. The i % 2
            // raises the odd ones by 0.12, from 0.26 to 0.38, as if they went up and down.
            carousel.Add(
                Horse(Rainbow[(3 * i + 4) % 8]),
                White,
                at: new(-0.96f * sin, 0.26f + 0.12f * (i % 2), -0.96f * cos),
                turn: new(0, turn, 0),
                scale: new(1.14f)
            );
        }
        return carousel
            .Add(Shape.Ball(0.15f), Gold, at: new(0, eave + 0.58f, 0))
            .Add(Shape.Cylinder(0.035f, 0.6f, 0.01f), Gold, at: new(0, eave + 0.7f, 0))
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.32f), (0.48f, 0.16f)), Blue, at: new(0.02f, eave + 0.96f, 0), turn: Upright)
            .Build();
    }

    // Runs to the right, on its pole.
    static Mesh Horse(Color saddle) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.03f, 1.2f, 0), Gold)
            .Add(Shape.Ball(0.17f), White, at: new(0, 0.28f, 0), scale: new(1.7f, 0.9f, 0.9f))
            .Add(Shape.Tube(0.1f, 0.08f, (0.2f, 0.46f, 0), (0.34f, 0.74f, 0)), White)
            .Add(Shape.Tube(0.09f, 0.07f, (0.32f, 0.76f, 0), (0.52f, 0.68f, 0)), White)
            .Add(Shape.Box(0.2f, 0.13f, 0.34f, 0.05f), saddle, at: new(-0.02f, 0.5f, 0))
            .Add(Shape.Tube(0.05f, (0.12f, 0.6f, 0), (0.24f, 0.88f, 0)), saddle)
            .Add(Shape.Tube(0.05f, 0.03f, (-0.26f, 0.46f, 0), (-0.44f, 0.3f, 0)), saddle)
            .Add(Shape.Tube(0.045f, (0.2f, 0.36f, -0.06f), (0.36f, 0.14f, -0.06f)), White)
            .Add(Shape.Tube(0.045f, (-0.2f, 0.36f, -0.06f), (-0.3f, 0.1f, -0.06f)), White)
            .Build();

    /// <summary>A dragon that carries children round on a track with a hill.</summary>
    public static Mesh DragonRide()
    {
        var (green, light) = (Rgb(0x45CF6A), Rgb(0x7BE36F));
        var sleeper = Shape.Box(0.22f, 0.08f, 0.5f, 0.03f);
        // The body is white so that the colour handed to Lay becomes the car's colour; any other
        // colour here would be mixed into it.
        var car = new MeshBuilder()
            .Add(Shape.Box(0.64f, 0.42f, 0.58f, 0.17f), White)
            .Add(Shape.Box(0.4f, 0.05f, 0.36f, 0.1f), Rgb(0x4FA878), at: new(-0.02f, 0.39f, 0))
            .Build();
        // The spike carries its offset within its own mesh. Laid at the same angle as its car, it
        // therefore tilts and turns with it and stays at the car's leading end.
        var spike = new MeshBuilder().Add(Shape.Lathe(0.03f, (0.12f, 0), (0.02f, 0.28f)), Gold, at: new(0.26f, 0.36f, 0)).Build();
        // Lay adds to this builder, so it has to exist before the first call.
        var ride = new MeshBuilder();
        // Thirty steps of 12 degrees make one full round; the last sleeper is at 348, so none lies
        // on top of the first.
        for (int i = 0; i < 30; i++)
            Lay(sleeper, i % 2 == 0 ? Purple : Rgb(0xC08BFF), 12 * i, 0);
        // The rails lie 0.16 to either side of the track's middle. Their 26 points go from 0 to
        // 375 degrees, one step past the full round, so that the tube overlaps its own start and
        // shows no open joint.
        for (int side = -1; side <= 1; side += 2)
            ride.Add(Shape.Tube(0.045f, [.. Enumerable.Range(0, 26).Select(i => Track(15 * i, 0.16f * side, 0.12f))]), Gold);
        // Posts stand from -30 to 210 degrees, round the back where the hill is; the front has
        // none. A post's length is the track's height at its place: 0.3 at the ends and 1.3 at 90
        // degrees.
        for (int i = 0; i < 7; i++)
        {
            var (x, y, z) = Track(40 * i - 30, 0);
            ride.Add(Shape.Cylinder(0.09f, y, 0.02f), White, at: new(x, 0, z));
        }
        // The cars are at 256, 230.7, 205.4 and 180.1 degrees. Rising degrees are forwards, so the
        // first is the one behind the head.
        for (int i = 0; i < 4; i++)
        {
            Lay(car, i % 2 == 0 ? green : light, 256 - 25.3f * i, 0.12f);
            Lay(spike, White, 256 - 25.3f * i, 0.12f);
        }
        // Tail and head are placed straight from the track, without Lay, and their turns are fixed
        // to suit these two angles. If the cars move or their number changes, 166 and 284 have to
        // follow, and the head's turn with them.
        var (tailX, tailY, tailZ) = Track(166, 0);
        var (headX, headY, headZ) = Track(284, 0);
        return ride.Add(
                Shape.Tube(
                    0.15f,
                    0.06f,
                    (tailX, tailY + 0.3f, tailZ - 0.1f),
                    (tailX, tailY + 0.5f, tailZ + 0.16f),
                    (tailX - 0.24f, tailY + 0.9f, tailZ + 0.16f)
                ),
                green
            )
            .Add(DragonHead(green), White, at: new(headX + 0.06f, headY + 0.68f, headZ - 0.06f), turn: new(26, -10, 0), scale: new(1.16f))
            .Build();

        // Lets a part look along the track.
        void Lay(Mesh part, Color color, float degrees, float above)
        {
            // The direction comes from the point 4 degrees further back, seen from the place
            // itself. At 270 degrees, the front, the part has moved about 0.11 to the right and
            // hardly in Z, so it looks right; at 90 degrees, on top of the hill, it looks left.
            var (x, y, z) = Track(degrees, 0, above);
            var (fromX, fromY, fromZ) = Track(degrees - 4, 0, above);
            // The distance covered on the flat, which the climb is measured against. Z is
            // subtracted the other way round in the turn below because a positive turn about Y
            // swings the X axis towards negative Z.
            float level = MathF.Sqrt((x - fromX) * (x - fromX) + (z - fromZ) * (z - fromZ));
            float turn = MathF.Atan2(fromZ - z, x - fromX) * 180 / MathF.PI;
            ride.Add(part, color, at: new(x, y, z), turn: new(0, turn, MathF.Atan2(y - fromY, level) * 180 / MathF.PI));
        }
    }

    // A place on the track by its turn, clockwise from the right, and how far outside the middle. The hill is at the back.
    static (float X, float Y, float Z) Track(float degrees, float outside, float above = 0)
    {
        // Degrees may be negative or above 360, as the posts and rails need, since sine and cosine
        // repeat.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        // Goes from 0 to 1: it is 0 wherever the sine is -0.25 or less and 1 at 90 degrees.
        // Squaring it lets the hill begin without a kink. The Max must come before the square,
        // otherwise the front would rise too: at 270 degrees -0.6 would turn into a bump of 0.36.
        float hill = MathF.Max(0, sin + 0.25f) / 1.25f;
        return ((1.6f + outside) * cos, 0.3f + hill * hill + above, (0.9f + outside) * sin);
    }

    /// <summary>
    /// Modelled round its own centre like the bear's head, so that the ride can tilt and scale it
    /// in place. The white eyeballs sit 0.08 in front of slightly larger green balls, which are
    /// left showing round them as lids.
    /// </summary>
    static Mesh DragonHead(Color green) =>
        new MeshBuilder()
            .Add(Shape.Ball(0.46f), green, at: new(0, -0.42f, 0), scale: new(1.1f, 0.92f, 0.96f))
            .Add(Shape.Ball(0.3f), Rgb(0x8BEB8F), at: new(0, -0.46f, -0.34f), scale: new(1.3f, 0.8f, 0.9f))
            .AddPair(Shape.Ball(0.04f), Rgb(0x1F7E4C), at: new(0.12f, -0.12f, -0.56f))
            .Add(Shape.Tube(0.03f, (-0.2f, -0.22f, -0.58f), (0, -0.36f, -0.63f), (0.2f, -0.22f, -0.58f)), Ink)
            .AddPair(Shape.Ball(0.19f), green, at: new(0.22f, 0.2f, -0.2f))
            .AddPair(Shape.Ball(0.16f), White, at: new(0.22f, 0.21f, -0.28f))
            .Add(Smiles.Eyes(0.42f), White, at: new(0, 0.36f, -0.41f))
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF8FA8), at: new(0.42f, -0.18f, -0.3f), scale: new(1, 0.8f, 0.5f))
            .AddPair(Shape.Lathe(0.03f, (0.1f, 0), (0.02f, 0.34f)), Gold, at: new(0.3f, 0.3f, 0.1f), turn: new(10, 0, -24))
            .Add(Shape.Lathe(0.03f, (0.12f, 0), (0.02f, 0.26f)), Rgb(0xFF7FB0), at: new(0, 0.38f, 0.04f))
            .Build();

    /// <summary>Three cups that turn round their pot.</summary>
    public static Mesh TeaCups()
    {
        var ride = new MeshBuilder()
            .Add(Shape.Cylinder(1.16f, 0.16f, 0.06f), Blue)
            .Add(Shape.Cylinder(1.02f, 0.05f, 0.02f), Rgb(0xBFE8FF), at: new(0, 0.14f, 0))
            .Add(Shape.Lathe(Shape.Soft, (0.2f, 0), (0.34f, 0.3f), (0.14f, 0.6f)), Cream, at: new(0, 0.16f, 0.1f))
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 0.72f, 0.1f));
        // One colour for a cup; the loop below reads three, so a change of its count needs a
        // change here.
        Color[] colors = [Rgb(0xFF6F9E), Rgb(0xFFC93E), Rgb(0x3FCFA8)];
        for (int i = 0; i < 3; i++)
        {
            // The cups stand 120 degrees apart, and the added 0.5 turns the whole group a little.
            // At 0.62 from the axis their middles are 1.07 apart, enough for saucers of radius
            // 0.42 not to meet, and they stay within the platform's 1.16. The separate turns of
            // -30, 120 and 270 point the handles different ways.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 3 + 0.5f);
            ride.Add(Cup(colors[i]), White, at: new(0.62f * sin, 0.18f, -0.62f * cos), turn: new(0, 150 * i - 30, 0));
        }
        return ride.Build();
    }

    /// <summary>
    /// The cup is hollow: its outline climbs the outer wall, crosses the rim and comes back down
    /// inside, where it stops open at radius 0.32. The brown disc is a little wider, 0.34, and sits
    /// at that height, so it closes the bottom and passes for the drink.
    /// </summary>
    static Mesh Cup(Color color) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.42f, 0.07f, 0.03f), White)
            .Add(Shape.Lathe(0.04f, (0.2f, 0), (0.4f, 0.2f), (0.43f, 0.5f), (0.36f, 0.5f), (0.32f, 0.24f)), color, at: new(0, 0.05f, 0))
            .Add(Shape.Ring(0.4f, 0.08f), White, at: new(0, 0.5f, 0))
            .Add(Shape.Cylinder(0.34f, 0.04f, 0), Rgb(0x8A5528), at: new(0, 0.26f, 0))
            .Add(Shape.Ring(0.13f, 0.08f), color, at: new(0.48f, 0.34f, 0.04f), turn: Upright)
            .Build();

    /// <summary>A tower with a slide that winds down round it.</summary>
    public static Mesh SlideTower()
    {
        var tower = new MeshBuilder().Add(Shape.Cylinder(1.06f, 0.12f, 0.05f), Rgb(0xFFB84A));
        // The foot of a ring has the radius of the top of the one below, for instance 0.57 for the
        // second, so the five make one smooth taper. The last ends at a height of 2.6 with a
        // radius of 0.37.
        for (int i = 0; i < 5; i++)
            tower.Add(
                Shape.Lathe(0.02f, (0.62f - 0.05f * i, 0), (0.57f - 0.05f * i, 0.5f)),
                i % 2 == 0 ? Rgb(0x34C6E0) : White,
                at: new(0, 0.1f + 0.5f * i, 0)
            );
        (float X, float Y, float Z) Down(int i, float lift)
        {
            // A place on the slide, counted from the top. Over 33 steps of 0.42 radians it winds
            // about 2.2 times round, sinks from 2.36 to 0.18 and moves out from 0.62 to 0.98, as
            // the tower gets wider towards the ground. It has to stay within the base's radius of
            // 1.06.
            var (sin, cos) = MathF.SinCos(0.42f * i + 0.5f);
            float far = 0.62f + 0.011f * i;
            return (far * sin, 2.36f - 0.066f * i + lift, far * cos);
        }
        // Both tubes follow the same 34 points. The thinner one is lifted by 0.1, so its top is at
        // 0.2 above the path against 0.17 for the pink one, and it shows as a pale strip to slide
        // on. The two counts must stay equal.
        return tower
            .Add(Shape.Tube(0.17f, [.. Enumerable.Range(0, 34).Select(i => Down(i, 0))]), Rgb(0xFF5F8F))
            .Add(Shape.Tube(0.1f, [.. Enumerable.Range(0, 34).Select(i => Down(i, 0.1f))]), Rgb(0xFFD0E0))
            .Add(Shape.Cylinder(0.56f, 0.12f, 0.05f), Purple, at: new(0, 2.56f, 0))
            .AddAround(6, Shape.Cylinder(0.05f, 0.5f, 0.02f), White, at: new(0.42f, 2.64f, 0))
            .Add(Shape.Lathe(0.06f, (0.64f, 3.1f), (0.04f, 3.86f)), Purple)
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 3.78f, 0))
            .Add(Shape.Cylinder(0.03f, 0.5f, 0.01f), Gold, at: new(0, 3.9f, 0))
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.3f), (0.46f, 0.15f)), Gold, at: new(0.02f, 4.1f, 0), turn: Upright)
            .Build();
    }

    /// <summary>
    /// Builds a cart with a striped roof and two wheels on the side that faces the viewer, its
    /// popcorn pressed against the front of a pale box.
    /// </summary>
    public static Mesh PopcornCart()
    {
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(0.26f, 0.09f), Gold)
            .AddAround(6, Shape.Tube(0.025f, (0, 0.045f, 0), (0.26f, 0.045f, 0)), Gold)
            .Build();
        var cart = new MeshBuilder()
            .Add(Shape.Box(1.1f, 0.5f, 0.7f, 0.07f), Red, at: new(0, 0.3f, 0))
            .Add(Shape.Box(1.16f, 0.08f, 0.76f, 0.03f), White, at: new(0, 0.76f, 0))
            .Add(Shape.Box(0.94f, 0.6f, 0.56f, 0.05f), Rgb(0xFFEFB0), at: new(0, 0.8f, 0))
            .AddPair(Shape.Cylinder(0.04f, 0.74f, 0), Gold, at: new(0.5f, 0.8f, -0.3f))
            .Add(wheel, White, at: new(-0.3f, 0.3f, -0.36f), turn: Upright)
            .Add(wheel, White, at: new(0.34f, 0.3f, -0.36f), turn: Upright);
        // The popcorn takes three heights in turn, 0.84, 0.97 and 1.10, since i * 7 % 3 gives 0,
        // 1, 2 and repeats. The lowest of the three are the yellow ones. At Z -0.25 the balls
        // bulge through the box's front at -0.28; further back they would be hidden inside it.
        for (int i = 0; i < 9; i++)
            cart.Add(Shape.Ball(0.12f), i % 3 == 0 ? Rgb(0xFFD867) : White, at: new(0.11f * (i - 4), 0.84f + 0.13f * (i * 7 % 3), -0.25f));
        // The strips are 0.25 wide and 0.24 apart, so they overlap slightly, and five of them
        // leave red at both ends.
        for (int i = 0; i < 5; i++)
            cart.Add(Shape.Box(0.25f, 0.16f, 0.86f, 0.07f), i % 2 == 0 ? Red : White, at: new(0.24f * (i - 2), 1.48f, 0));
        return cart.Build();
    }

    /// <summary>They pull at their strings.</summary>
    public static Mesh Balloons()
    {
        var bunch = new MeshBuilder().Add(Shape.Box(0.3f, 0.26f, 0.3f, 0.06f), Gold);
        (float X, float Y, float Z)[] places =
        [
            (-0.5f, 1.1f, 0),
            (0.5f, 1.16f, 0),
            (0, 1.04f, -0.34f),
            (-0.3f, 1.66f, 0.14f),
            (0.34f, 1.7f, 0.1f),
            (0, 2.1f, 0.2f),
        ];
        // The places give the bottom tip of a balloon. The egg is turned by 180 degrees to bring
        // its narrow end down and then hangs below its origin, which is why its height of 0.78 is
        // added to y. The string ends 0.04 above the tip, inside the balloon. Steps of 3 through
        // the eight colours give 0, 3, 6, 1, 4, 7, so the six differ.
        for (int i = 0; i < places.Length; i++)
        {
            var (x, y, z) = places[i];
            bunch
                .Add(Shape.Egg(0.32f, 0.78f), Rainbow[(3 * i) % 8], at: new(x, y + 0.78f, z), turn: new(180, 0, 14 * x))
                .Add(Shape.Tube(0.015f, (0, 0.2f, 0), (0.3f * x, 0.6f, 0.3f * z), (x, y + 0.04f, z)), White);
        }
        return bunch.Build();
    }

    /// <summary>
    /// Stacks three storeys that get narrower but keep their height, then sets the spire on
    /// whatever height the loop has reached.
    /// </summary>
    public static Mesh Pagoda()
    {
        var pagoda = new MeshBuilder()
            .Add(Shape.Box(2.3f, 0.22f, 2.3f, 0.06f), Stone)
            .Add(Shape.Box(0.8f, 0.12f, 0.4f, 0.03f), Rgb(0xD5D9EA), at: new(0, 0, -1.26f));
        // The height at which the next part stands: 0.2, 1.32 and 2.44 for the storeys, and 3.56
        // for the spire after the loop. It starts slightly below the platform's top at 0.22, so no
        // gap shows.
        float foot = 0.2f;
        for (int i = 0; i < 3; i++)
        {
            // Widths shrink to 1, 0.82 and 0.64, and the places of posts, beams and windows are
            // multiplied along with them so that they stay on the walls. Heights are not scaled,
            // because the step of 1.12 is the same for every storey. A roof's top is at about foot
            // + 1.22, so the next storey stands sunk in it.
            float size = 1 - 0.18f * i;
            pagoda
                .Add(Shape.Box(1.6f * size, 0.92f, 1.6f * size, 0.04f), Cream, at: new(0, foot, 0))
                .AddAround(4, Shape.Box(0.15f, 0.92f, 0.15f, 0.03f), Lacquer, at: new(0.78f * size, foot, 0.78f * size))
                .AddAround(4, Shape.Box(1.6f * size, 0.13f, 0.1f, 0.02f), Lacquer, at: new(0, foot + 0.1f, -0.8f * size))
                .AddAround(
                    4,
                    Shape.Box(0.56f * size, 0.5f, 0.06f, 0.02f),
                    i == 0 ? Rgb(0xA8323A) : Glow,
                    at: new(0, foot + 0.16f, -0.81f * size)
                )
                .Add(PagodaRoof(), White, at: new(0, foot + 0.84f, 0), scale: new(size, 0.9f, size));
            foot += 1.12f;
        }
        return pagoda
            .Add(Shape.Lathe(0.05f, (0.3f, 0), (0.1f, 0.3f)), Gold, at: new(0, foot + 0.02f, 0))
            .Add(Shape.Cylinder(0.05f, 0.9f, 0.02f), Gold, at: new(0, foot + 0.06f, 0))
            .Add(Shape.Ring(0.13f, 0.1f), Gold, at: new(0, foot + 0.4f, 0))
            .Add(Shape.Ball(0.11f), Gold, at: new(0, foot + 0.8f, 0))
            .Build();
    }

    // Four sheets that swing up towards their corners.
    static Mesh PagodaRoof() =>
        new MeshBuilder()
            .Add(
                Shape.Gem(4, (1.2f, 0), (1.62f, 0.06f), (1.64f, 0.14f), (1.2f, 0.22f), (0.86f, 0.36f), (0.6f, 0.42f)),
                Tiles,
                turn: new(0, 45, 0)
            )
            .AddAround(
                4,
                Shape.Tube(0.08f, 0.07f, (0.6f, 0.4f, 0), (1.1f, 0.24f, 0), (1.5f, 0.14f, 0), (1.78f, 0.34f, 0)),
                Rgb(0x86B4F0),
                turn: new(0, 45, 0)
            )
            .Build();

    /// <summary>A gate without a wall.</summary>
    public static Mesh ShrineGate()
    {
        (float, float)[] beam =
        [
            (-1.5f, 0.16f),
            (-0.8f, 0),
            (0.8f, 0),
            (1.5f, 0.16f),
            (1.62f, 0.46f),
            (0.8f, 0.28f),
            (-0.8f, 0.28f),
            (-1.62f, 0.46f),
        ];
        // The upper beam reuses the outline at half its height: scaling comes before the turn, so
        // the outline's second coordinate, which Upright makes the height, is the scale's Z. The 3
        // degree turn leans a post's top inwards by about 0.12.
        return new MeshBuilder()
            .AddPair(Shape.Cylinder(0.25f, 0.24f, 0.06f), Ink, at: new(1.02f, 0, 0))
            .AddPair(Shape.Cylinder(0.16f, 2.2f, 0.04f), Lacquer, at: new(1.02f, 0.1f, 0), turn: new(0, 0, 3))
            .Add(Shape.Box(2.6f, 0.2f, 0.2f, 0.04f), Lacquer, at: new(0, 1.56f, 0))
            .Add(Shape.Box(0.28f, 0.46f, 0.14f, 0.04f), Gold, at: new(0, 1.74f, -0.06f))
            .Add(Shape.Extrude(0.3f, 0.05f, 0.06f, beam), Lacquer, at: new(0, 2.14f, 0.15f), turn: Upright)
            .Add(Shape.Extrude(0.2f, 0.05f, 0.06f, beam), Ink, at: new(0, 2.38f, 0.1f), turn: Upright, scale: new(1, 1, 0.5f))
            .Build();
    }

    /// <summary>A crooked old cherry tree in flower.</summary>
    public static Mesh CherryTree()
    {
        // Three shades give the crown depth: the deep one lies at the back, the middle one in
        // front of it, and the light one on the tips and the top.
        var (deep, pink, light) = (Rgb(0xFF8DB8), Rgb(0xFFA9CB), Rgb(0xFFC9DE));
        var tree = new MeshBuilder()
            .Add(Shape.Tube(0.24f, 0.14f, (0, 0, 0), (0.12f, 0.5f, 0), (-0.32f, 1, 0), (-0.1f, 1.8f, 0)), Rgb(0x8A5548))
            .Add(Shape.Tube(0.13f, 0.08f, (-0.16f, 0.9f, 0), (0.5f, 1.2f, 0), (0.86f, 1.6f, 0)), Rgb(0x8A5548));
        (float X, float Y, float Z, float Radius, Color Color)[] clouds =
        [
            (-0.7f, 1.3f, 0.3f, 0.52f, deep),
            (0.1f, 1.5f, 0.4f, 0.56f, deep),
            (0.88f, 1.3f, 0.3f, 0.48f, deep),
            (-1.06f, 1.32f, -0.1f, 0.36f, pink),
            (-0.46f, 1.5f, -0.2f, 0.46f, pink),
            (0.62f, 1.44f, -0.16f, 0.42f, pink),
            (1.2f, 1.34f, -0.08f, 0.32f, pink),
            (-0.3f, 2, 0.16f, 0.44f, light),
            (0.4f, 1.96f, 0.12f, 0.4f, light),
            (-0.84f, 1.74f, 0, 0.3f, light),
            (0.06f, 1.5f, -0.42f, 0.3f, light),
            (0.98f, 1.76f, 0, 0.26f, light),
        ];
        foreach (var (x, y, z, radius, color) in clouds)
            tree.Add(Shape.Ball(radius), color, at: new(x, y, z), scale: new(1.1f, 0.9f, 1));
        // Fallen petals, flattened on the ground. A step of 2.4 radians, about 137 degrees, with a
        // distance growing from 0.5 to 1.06 scatters them in a spiral, so they do not line up in
        // rows.
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(2.4f * i);
            float far = 0.5f + 0.07f * i;
            tree.Add(Shape.Ball(0.08f), i % 2 == 0 ? deep : light, at: new(far * sin, 0, far * cos), scale: new(1.3f, 0.4f, 1));
        }
        return tree.Build();
    }

    /// <summary>A sleeping volcano under its snow.</summary>
    public static Mesh SnowPeak()
    {
        // The outline's last point goes inwards and down, from 2.5 to 2.44, and leaves a dent for
        // the crater. The snow is a second shell about 0.05 wider than the rock at the same
        // height; a change to the mountain's slope has to be made in the snow too, or rock breaks
        // through.
        var peak = new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (1.75f, 0), (1.2f, 0.6f), (0.74f, 1.5f), (0.44f, 2.5f), (0.34f, 2.44f)), Rgb(0x9C9FEA))
            .Add(Shape.Lathe(0.14f, (0.72f, 1.72f), (0.49f, 2.56f), (0.32f, 2.48f)), White);
        // Tongues of snow, all made at the front and turned round the axis by 40 degrees a step,
        // which closes the circle after nine. They end at 1.5 and 1.7 in turn; as nine is odd, two
        // long ones meet where the circle closes.
        for (int i = 0; i < 9; i++)
            peak.Add(Shape.Tube(0.17f, 0.12f, (0, 2, -0.5f), (0, 1.5f + 0.2f * (i % 2), -0.68f)), White, turn: new(0, 40 * i, 0));
        return peak.Build();
    }

    /// <summary>
    /// Stacks the lantern from the ground up, with a part starting a little below the end of the
    /// one before: the shaft ends at 0.7 and the bowl starts at 0.66, the light ends at 1.18 and
    /// the roof starts at 1.14. That overlap hides the joints, so a changed height must be carried
    /// on upwards. The four posts stand just outside the light.
    /// </summary>
    public static Mesh StoneLantern() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 0.16f, 0.06f), Stone)
            .Add(Shape.Lathe(0.05f, (0.2f, 0.1f), (0.14f, 0.7f)), Stone)
            .Add(Shape.Lathe(0.05f, (0.2f, 0.66f), (0.36f, 0.84f)), Stone)
            .Add(Shape.Cylinder(0.22f, 0.36f, 0.03f), Glow, at: new(0, 0.82f, 0))
            .AddAround(4, Shape.Cylinder(0.05f, 0.36f, 0.01f), Stone, at: new(0.2f, 0.82f, 0.2f))
            .Add(Shape.Lathe(0.06f, (0.52f, 1.14f), (0.48f, 1.24f), (0.1f, 1.46f)), Rgb(0x8D95B4))
            .Add(Shape.Ball(0.1f), Stone, at: new(0, 1.4f, 0))
            .Build();

    /// <summary>Sand, raked round three stones.</summary>
    public static Mesh RakedSand()
    {
        var (sand, furrow) = (Rgb(0xFFFBF0), Rgb(0xDCD3C4));
        var garden = new MeshBuilder()
            .Add(Shape.Box(2.5f, 0.12f, 1.7f, 0.05f), Toybox.Wood)
            .Add(Shape.Box(2.3f, 0.05f, 1.5f, 0.02f), sand, at: new(0, 0.09f, 0));
        // The furrows lie at 0.115, partly sunk in the sand, whose top is at 0.14. The largest
        // ring has a radius of 0.72, which nearly fills the sand's half depth of 0.75, so a fourth
        // would run over the edge.
        for (int i = 0; i < 3; i++)
            garden.Add(Shape.Ring(0.44f + 0.14f * i, 0.045f), furrow, at: new(-0.42f, 0.115f, 0));
        // These rings reach left to x 0.33 and the larger set reaches right to 0.30, so the two
        // patterns come close without crossing.
        for (int i = 0; i < 2; i++)
            garden.Add(Shape.Ring(0.26f + 0.13f * i, 0.045f), furrow, at: new(0.72f, 0.115f, -0.24f));
        return garden
            .Add(Shape.Ball(0.3f), Rgb(0x8D95B4), at: new(-0.5f, 0, 0.04f), scale: new(1, 1.2f, 0.9f))
            .Add(Shape.Ball(0.17f), Stone, at: new(-0.24f, 0.04f, -0.14f), scale: new(1.2f, 1, 1))
            .Add(Shape.Ball(0.17f), Stone, at: new(0.72f, 0.02f, -0.24f), scale: new(1.1f, 1.2f, 1))
            .Add(Shape.Ball(0.16f), Leaf, at: new(-0.74f, 0.06f, -0.06f), scale: new(1.2f, 0.8f, 1))
            .Build();
    }

    /// <summary>A monkey that dozes in a hot spring, a cloth on its head.</summary>
    public static Mesh BathingMonkey()
    {
        var (fur, face) = (Rgb(0xC59A70), Rgb(0xFFAE9C));
        // An arc with its middle raised, which reads as a closed eye.
        var eye = Shape.Tube(0.035f, (-0.09f, -0.03f, 0), (0, 0.07f, -0.02f), (0.09f, -0.03f, 0));
        // As with the bear, the origin is the head's centre: the ball's scaled half height is
        // 0.48, the same as its offset. The cloth's blue stripe is 0.01 taller and deeper than the
        // white box and so shows on its surface.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.5f), fur, at: new(0, -0.48f, 0), scale: new(1.14f, 0.96f, 0.94f))
            .AddPair(Shape.Ball(0.14f), face, at: new(0.54f, -0.14f, 0.02f), scale: new(0.7f, 1, 0.8f))
            .AddPair(Shape.Ball(0.24f), face, at: new(0.16f, -0.16f, -0.32f), scale: new(1, 1, 0.66f))
            .Add(Shape.Ball(0.27f), face, at: new(0, -0.42f, -0.38f), scale: new(1.2f, 0.84f, 0.74f))
            .AddPair(eye, Ink, at: new(0.18f, 0.08f, -0.49f))
            .AddPair(Shape.Ball(0.025f), Ink, at: new(0.05f, -0.12f, -0.56f))
            .Add(Shape.Tube(0.03f, (-0.12f, -0.22f, -0.57f), (0, -0.3f, -0.59f), (0.12f, -0.22f, -0.57f)), Ink)
            .AddPair(Shape.Ball(0.08f), Rgb(0xFF7382), at: new(0.3f, -0.16f, -0.46f), scale: new(1.1f, 0.8f, 0.4f))
            .Add(Shape.Box(0.56f, 0.16f, 0.42f, 0.07f), White, at: new(0, 0.4f, -0.04f))
            .Add(Shape.Box(0.12f, 0.17f, 0.43f, 0.03f), Blue, at: new(0.14f, 0.4f, -0.04f))
            .Build();
        // The second six stones sit at 30 degrees and nearly the same distance, 1.04, and so fill
        // the gaps between the first six. The water's radius of 0.98 reaches into the stones and
        // leaves no gap. The body starts at -0.1, below the water's top at 0.14, so the monkey
        // seems to sit in it.
        return new MeshBuilder()
            .AddAround(6, Shape.Ball(0.3f), Stone, at: new(1.04f, -0.14f, 0), scale: new(1, 0.9f, 1.2f))
            .AddAround(6, Shape.Ball(0.26f), Rgb(0x8D95B4), at: new(0.9f, -0.12f, 0.52f), scale: new(1.1f, 0.9f, 1.2f))
            .Add(Shape.Cylinder(0.98f, 0.14f, 0.02f), Rgb(0x7FE3E6))
            .Add(Shape.Ring(0.62f, 0.05f), White, at: new(0, 0.115f, 0.04f))
            .Add(Shape.Egg(0.46f, 0.8f), fur, at: new(0, -0.1f, 0.06f))
            .AddPair(Shape.Tube(0.13f, (0.34f, 0.4f, 0.06f), (0.6f, 0.2f, -0.1f), (0.7f, 0.1f, -0.4f)), fur)
            .Add(head, White, at: new(0, 0.92f, 0), turn: new(26, 0, 0))
            .Build();
    }
}
