/*
 * Builds small coloured models of sights, animals and figures from simple rounded shapes, one
 * model per public method. A method joins shapes in a MeshBuilder, often making a smaller mesh
 * first (a side, a wheel, an ear) that it then places several times, and returns the finished
 * Mesh. The methods take no input and share only the colours below, so they can be called in any
 * order. In the models y points up, negative z faces the viewer and negative x is the viewer's
 * left. AddPair places a part and its mirror image in x; AddAround spreads copies evenly round the
 * y axis.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>What travellers come to see: in London, at the Nile and in Paris.</summary>
static class Wonders
{
    /// <summary>
    /// Colours used below but not declared here, such as Gold, Ink, Cream and White, come in
    /// through the static usings.
    /// </summary>
    static readonly Color Stone = Rgb(0xFFE2B0);
    static readonly Color DarkStone = Rgb(0xE9B878);
    /// <summary>
    /// Slate, Glass and Lapis each serve more than one model, so a new value shows in several
    /// places: Slate in the clock tower and the bridge, Glass in the bus, the phone box and the
    /// café, Lapis in the sphinx, the boat and the coffin.
    /// </summary>
    static readonly Color Slate = Rgb(0x5670D6);
    static readonly Color Glass = Rgb(0xBFE8FF);
    static readonly Color Sand = Rgb(0xF7BC62);
    static readonly Color Lapis = Rgb(0x2F62D8);
    static readonly Color Bronze = Rgb(0xFFB13D);

    /// <summary>
    /// Stacks the tower from the ground up, and each storey begins a little inside the one below:
    /// the shaft ends at 0.2 + 2.3 = 2.5, while the clock room starts at 2.36. Keep such overlaps
    /// when a height changes, or gaps open between the parts.
    /// </summary>
    public static Mesh ClockTower()
    {
        // One face of the tower, drawn on the viewer's side; AddAround later sets it on the four
        // walls. A turn of -90 about x makes a cylinder's height run towards the viewer. From z =
        // -0.66 the gold disc reaches -0.76 and the smaller cream one -0.8, which leaves a gold
        // rim, and the hands at -0.82 lie in front of both.
        var side = new MeshBuilder()
            .AddPair(Shape.Box(0.14f, 1.9f, 0.1f, 0.03f), DarkStone, at: new(0.2f, 0.36f, -0.58f))
            .AddPair(Shape.Box(0.16f, 2.1f, 0.16f, 0.04f), Stone, at: new(0.52f, 0.26f, -0.54f))
            .Add(Shape.Cylinder(0.54f, 0.1f, 0.03f), Gold, at: new(0, 2.96f, -0.66f), turn: new(-90, 0, 0))
            .Add(Shape.Cylinder(0.45f, 0.14f, 0.03f), Cream, at: new(0, 2.96f, -0.66f), turn: new(-90, 0, 0))
            .Add(Shape.Tube(0.045f, (0, 2.96f, -0.82f), (0, 3.27f, -0.82f)), Ink)
            .Add(Shape.Tube(0.045f, (0, 2.96f, -0.82f), (0.2f, 2.86f, -0.82f)), Ink)
            .Build();
        var dots = new MeshBuilder();
        for (int i = 0; i < 4; i++)
        {
            // Quarter turns give the marks at twelve, three, six and nine o'clock: i = 1 yields
            // sin 1 and cos 0, a dot 0.36 to the right. A ball stands on its place instead of
            // being centred there, so the height counts from 2.925, the dial's centre at 2.96 less
            // the radius 0.035.
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i);
            dots.Add(Shape.Ball(0.035f), Ink, at: new(0.36f * sin, 2.925f + 0.36f * cos, -0.8f));
        }
        // Finished meshes such as side and dots carry their own colours and are added with White.
        // The four-sided gems are turned by 45 degrees to line up with the square boxes: a corner
        // radius of 1.02 then gives a half width of about 0.72, which fits on the ledge's 0.77.
        return new MeshBuilder()
            .Add(Shape.Box(1.5f, 0.3f, 1.5f, 0.06f), DarkStone)
            .Add(Shape.Box(1.12f, 2.3f, 1.12f, 0.04f), Stone, at: new(0, 0.2f, 0))
            .Add(Shape.Box(1.4f, 1.16f, 1.4f, 0.07f), Stone, at: new(0, 2.36f, 0))
            .Add(Shape.Box(1.54f, 0.14f, 1.54f, 0.05f), DarkStone, at: new(0, 2.3f, 0))
            .Add(Shape.Box(1.54f, 0.14f, 1.54f, 0.05f), DarkStone, at: new(0, 3.46f, 0))
            .AddAround(4, side, White)
            .AddAround(4, dots.Build(), White)
            .Add(Shape.Gem(4, (1.02f, 0), (0.5f, 0.62f)), Slate, at: new(0, 3.58f, 0), turn: new(0, 45, 0))
            .Add(Shape.Box(0.7f, 0.2f, 0.7f, 0.04f), Gold, at: new(0, 4.12f, 0))
            .Add(Shape.Gem(4, (0.46f, 0), (0, 0.74f)), Slate, at: new(0, 4.3f, 0), turn: new(0, 45, 0))
            .AddAround(4, Shape.Lathe(0.03f, (0.1f, 0), (0, 0.36f)), Gold, at: new(0.66f, 3.56f, 0.66f))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 4.94f, 0))
            .Build();
    }

    /// <summary>A bridge with two towers. It is open, so that ships can pass towards the viewer.</summary>
    public static Mesh TowerBridge()
    {
        // A local colour, not the field Stone, from which it differs in name only by the small
        // letter. Mixing them up still compiles and merely changes the colour.
        var stone = Rgb(0xF3EEFF);
        var blue = Rgb(0x4AA3F0);
        // One tower round x = 0, so that AddPair can set it on both sides. Its window is an
        // outline drawn flat and stood up by the turn of -90: the outline's second number becomes
        // height, and the thickness of 0.08 runs from z = -0.38 to -0.46, past the wall at -0.4.
        var tower = new MeshBuilder()
            .Add(Shape.Box(1.1f, 0.5f, 1.1f, 0.1f), Rgb(0xB9B2E0))
            .Add(Shape.Box(0.7f, 1.7f, 0.8f, 0.05f), stone, at: new(0, 0.4f, 0))
            .Add(Shape.Box(0.92f, 0.12f, 0.98f, 0.04f), Rgb(0xB9B2E0), at: new(0, 1.98f, 0))
            .Add(Shape.Gem(4, (0.56f, 0), (0, 0.78f)), Slate, at: new(0, 2.1f, 0), turn: new(0, 45, 0))
            .AddAround(4, Shape.Lathe(0.03f, (0.12f, 0), (0.11f, 0.2f), (0, 0.5f)), Slate, at: new(0.34f, 2.06f, 0.38f))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 2.82f, 0))
            .Add(
                Shape.Extrude(0.08f, 0.02f, 0.14f, (-0.16f, 0), (0.16f, 0), (0.16f, 0.5f), (-0.16f, 0.5f)),
                Slate,
                at: new(0, 1.1f, -0.38f),
                turn: new(-90, 0, 0)
            )
            .Build();
        // Half of the road. It lies between x = 0 and -0.8, which makes x = 0 the hinge about
        // which it is swung up below.
        var leaf = new MeshBuilder()
            .Add(Shape.Box(0.8f, 0.14f, 0.66f, 0.04f), Rgb(0x6B74C9), at: new(-0.4f, 0, 0))
            .Add(Shape.Box(0.8f, 0.2f, 0.08f, 0.03f), blue, at: new(-0.4f, 0.06f, -0.32f))
            .Add(Shape.Box(0.8f, 0.2f, 0.08f, 0.03f), blue, at: new(-0.4f, 0.06f, 0.32f))
            .Build();
        // The turn of -46 degrees lifts the free end of the leaf: from the hinge at (0.74, 0.54)
        // the tip comes to about (0.18, 1.12). Its mirror image ends at -0.18, which leaves a gap
        // of some 0.37. The walkways above reach x = 0.75 and so run into the tower walls, whose
        // inner face is at 1.02 - 0.35 = 0.67. If the towers move, hinge and walkways must move
        // too.
        return new MeshBuilder()
            .AddPair(tower, White, at: new(1.02f, 0, 0))
            .AddPair(leaf, White, at: new(0.74f, 0.54f, 0), turn: new(0, 0, -46))
            .AddPair(Shape.Box(0.8f, 0.6f, 0.7f, 0.05f), Rgb(0xB9B2E0), at: new(1.76f, 0, 0))
            .AddPair(Shape.Box(0.84f, 0.12f, 0.8f, 0.04f), blue, at: new(1.76f, 0.54f, 0))
            .AddPair(Shape.Tube(0.06f, (1.36f, 1.8f, -0.3f), (1.5f, 0.9f, -0.36f), (2.12f, 0.7f, -0.36f)), blue)
            .AddPair(Shape.Tube(0.06f, (1.36f, 1.8f, 0.3f), (1.5f, 0.9f, 0.36f), (2.12f, 0.7f, 0.36f)), blue)
            .Add(Shape.Box(1.5f, 0.14f, 0.2f, 0.04f), blue, at: new(0, 1.66f, -0.32f))
            .Add(Shape.Box(1.5f, 0.14f, 0.2f, 0.04f), blue, at: new(0, 1.66f, 0.24f))
            .Build();
    }

    /// <summary>A red bus of two storeys that drives to the left.</summary>
    public static Mesh Bus()
    {
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.25f, 0.16f, 0.06f), Ink)
            .Add(Shape.Cylinder(0.12f, 0.19f, 0.04f), Rgb(0xE6E9FF))
            .Build();
        // The turn of -90 makes a wheel's thickness of 0.16 run towards the viewer. The near pair
        // therefore covers z from -0.38 to -0.54 and the far pair from 0.54 to 0.38, which is why
        // the two z values are not opposite numbers. Both stick out 0.06 from the body, whose
        // sides are at 0.48. The height of 0.25 equals the radius, so the wheels touch the ground.
        var bus = new MeshBuilder()
            .Add(Shape.Box(2.2f, 1.5f, 0.96f, 0.14f), Red, at: new(0, 0.18f, 0))
            .Add(Shape.Box(2.23f, 0.1f, 0.99f, 0.04f), Cream, at: new(0, 0.92f, 0))
            .Add(Shape.Box(2, 0.1f, 0.8f, 0.05f), Rgb(0xFF7384), at: new(0, 1.64f, 0))
            .AddPair(wheel, White, at: new(0.64f, 0.25f, -0.38f), turn: new(-90, 0, 0))
            .AddPair(wheel, White, at: new(0.64f, 0.25f, 0.54f), turn: new(-90, 0, 0))
            .Add(Shape.Box(0.08f, 0.36f, 0.72f, 0.04f), Glass, at: new(-1.09f, 1.14f, 0))
            .Add(Shape.Box(0.08f, 0.36f, 0.72f, 0.04f), Glass, at: new(-1.09f, 0.52f, 0))
            .Add(Shape.Ball(0.08f), LightGold, at: new(-1.1f, 0.26f, -0.3f))
            .Add(Shape.Ball(0.08f), LightGold, at: new(-1.1f, 0.26f, 0.3f));
        // The windows are centred on the bus: 0.49 * (i - 1.5) gives x = -0.735, -0.245, 0.245 and
        // 0.735. What Add returns is ignored here, because the builder itself keeps the part.
        for (int i = 0; i < 4; i++)
        {
            bus.Add(Shape.Box(0.4f, 0.36f, 0.08f, 0.04f), Glass, at: new(0.49f * (i - 1.5f), 1.14f, -0.47f));
            // The lower row stops after three windows, since the fourth place is taken by the dark
            // door at x = 0.76.
            if (i < 3)
                bus.Add(Shape.Box(0.4f, 0.32f, 0.08f, 0.04f), Glass, at: new(0.49f * (i - 1.5f), 0.54f, -0.47f));
        }
        return bus.Add(Shape.Box(0.36f, 0.62f, 0.08f, 0.04f), Ink, at: new(0.76f, 0.26f, -0.46f)).Build();
    }

    /// <summary>
    /// The glass is laid on a solid red block, not set into holes. A pane 0.06 thick round z =
    /// -0.37 reaches -0.4, just past the wall at -0.38, and the red left between the panes reads as
    /// bars.
    /// </summary>
    public static Mesh PhoneBox()
    {
        var pane = Shape.Box(0.19f, 0.27f, 0.06f, 0.02f);
        var side = new MeshBuilder();
        // Panes 0.27 high stand 0.31 apart, and panes 0.19 wide are centred 0.23 apart, so the
        // bars are 0.04 wide both ways. The top row ends at 1.27 + 0.27 = 1.54, below the cream
        // sign at 1.62; a fifth row would run into the sign.
        for (int i = 0; i < 4; i++)
            side.AddPair(pane, Glass, at: new(0.115f, 0.34f + 0.31f * i, -0.37f));
        return new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.14f, 0.9f, 0.04f), Rgb(0xC42F48))
            .Add(Shape.Box(0.76f, 1.76f, 0.76f, 0.05f), Red, at: new(0, 0.1f, 0))
            .AddAround(4, side.Build(), White)
            .AddAround(4, Shape.Box(0.56f, 0.14f, 0.06f, 0.02f), Cream, at: new(0, 1.62f, -0.38f))
            .Add(Shape.Box(0.9f, 0.12f, 0.9f, 0.05f), Red, at: new(0, 1.8f, 0))
            .Add(Shape.Lathe(0.16f, (0.42f, 0), (0.3f, 0.22f)), Red, at: new(0, 1.88f, 0))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 2.06f, 0))
            .Build();
    }

    /// <summary>Tea for one, on a tray.</summary>
    public static Mesh TeaTray()
    {
        var china = Rgb(0xFFFFFF);
        var blue = Rgb(0x5AA2F5);
        // The cup's profile climbs the outside to the rim at 0.3, steps inwards and goes down
        // again to 0.24, which makes a hollow. The tea is a disc as wide as the bottom of that
        // hollow and stands on it: 0.18 + 0.24 = 0.42. Its surface at 0.45 stays below the rim at
        // 0.48. A tube with two radii goes from the first to the second, as the spout does from
        // 0.12 to 0.07.
        return new MeshBuilder()
            .Add(Shape.Cylinder(1.02f, 0.12f, 0.05f), Gold)
            .Add(Shape.Cylinder(0.92f, 0.05f, 0.02f), Rgb(0xFFB6C8), at: new(0, 0.1f, 0))
            .Add(Shape.Ball(0.48f), china, at: new(-0.2f, 0.12f, 0.16f), scale: new(1.06f, 0.92f, 1.06f))
            .Add(Shape.Ring(0.5f, 0.1f), blue, at: new(-0.2f, 0.5f, 0.16f))
            .Add(Shape.Cylinder(0.26f, 0.1f, 0.04f), blue, at: new(-0.2f, 0.94f, 0.16f))
            .Add(Shape.Ball(0.1f), Gold, at: new(-0.2f, 1, 0.16f))
            .Add(Shape.Tube(0.12f, 0.07f, (0.14f, 0.4f, 0.16f), (0.46f, 0.5f, 0.12f), (0.56f, 0.9f, 0.1f)), china)
            .Add(Shape.Tube(0.06f, (-0.6f, 0.8f, 0.16f), (-1, 0.86f, 0.16f), (-1, 0.34f, 0.16f), (-0.6f, 0.36f, 0.16f)), blue)
            .Add(Shape.Cylinder(0.32f, 0.05f, 0.02f), china, at: new(0.42f, 0.14f, -0.44f))
            .Add(Shape.Lathe(0.08f, (0.12f, 0), (0.23f, 0.3f), (0.2f, 0.3f), (0.18f, 0.24f)), china, at: new(0.42f, 0.18f, -0.44f))
            .Add(Shape.Cylinder(0.18f, 0.03f, 0.01f), Rgb(0xC9773A), at: new(0.42f, 0.42f, -0.44f))
            .Add(Shape.Ball(0.15f), Rgb(0xF0B060), at: new(-0.34f, 0.12f, -0.6f), scale: new(1.2f, 0.8f, 1.2f))
            .Add(Shape.Ball(0.08f), Red, at: new(-0.34f, 0.28f, -0.6f))
            .Build();
    }

    /// <summary>He keeps watch and must not laugh.</summary>
    public static Mesh Guard() =>
        new MeshBuilder()
            .AddPair(Shape.Cylinder(0.17f, 0.5f, 0.06f), Ink, at: new(0.18f, 0, 0))
            .Add(Shape.Lathe(0.16f, (0.42f, 0), (0.34f, 0.7f)), Red, at: new(0, 0.34f, 0))
            .Add(Shape.Ring(0.4f, 0.11f), White, at: new(0, 0.48f, 0))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 0.46f, -0.44f))
            .Add(Shape.Ball(0.045f), Gold, at: new(0, 0.7f, -0.4f))
            .Add(Shape.Ball(0.045f), Gold, at: new(0, 0.86f, -0.36f))
            .AddPair(Shape.Tube(0.12f, (0.36f, 0.9f, 0), (0.5f, 0.66f, -0.04f), (0.46f, 0.44f, -0.1f)), Red)
            .AddPair(Shape.Ball(0.11f), White, at: new(0.46f, 0.28f, -0.1f))
            .Add(Shape.Ball(0.4f), Rgb(0xFFCBA0), at: new(0, 0.92f, -0.04f))
            .Add(Smiles.Smiling(0.9f), White, at: new(0, 1.44f, -0.42f), turn: new(20, 0, 0), scale: new(0.72f))
            .Add(Shape.Lathe(Shape.Soft, (0.44f, 0), (0.47f, 0.4f), (0.36f, 0.86f)), Rgb(0x3B3270), at: new(0, 1.46f, 0.08f))
            .Build();

    /// <summary>A small dog with a big crown. It looks to the left.</summary>
    public static Mesh Corgi()
    {
        // The head is centred on x = -0.42 and not on 0, so AddPair, which mirrors about x = 0, is
        // of no use for its ears. To move the head, move the face, ears and crown by the same
        // amount.
        var fur = Rgb(0xFFA04A);
        // Built upright so that one mesh serves for both ears. They are placed at x = -0.84 and 0,
        // each 0.42 from the middle of the head, and the turns of 24 and -24 degrees tip them
        // outwards.
        var ear = new MeshBuilder()
            .Add(Shape.Lathe(0.1f, (0.2f, 0), (0, 0.56f)), fur, scale: new(1, 1, 0.6f))
            .Add(Shape.Lathe(0.06f, (0.12f, 0), (0, 0.36f)), Rgb(0xFFC2B0), at: new(0, 0.04f, -0.07f), scale: new(1, 1, 0.5f))
            .Build();
        // The profile runs up the outside and back down the inside, which leaves the crown open at
        // the top. It is built round the y axis because AddAround turns about that axis; only the
        // finished crown is moved over the head.
        var crown = new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.33f, 0), (0.36f, 0.2f), (0.3f, 0.2f), (0.28f, 0.04f)), Gold)
            .AddAround(5, Shape.Lathe(0.02f, (0.16f, 0), (0.02f, 0.3f)), Gold, at: new(0, 0.14f, -0.32f), scale: new(1, 1, 0.4f))
            .AddAround(5, Shape.Ball(0.06f), Cream, at: new(0, 0.4f, -0.32f))
            .AddAround(5, Shape.Ball(0.055f), Red, at: new(0, 0.08f, -0.35f), turn: new(0, 36, 0))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Ball(0.44f), fur, at: new(0.3f, 0.2f, 0.1f), scale: new(1.6f, 0.9f, 0.96f))
            .Add(Shape.Ball(0.36f), White, at: new(-0.26f, 0.18f, -0.04f), scale: new(1, 1.06f, 1.1f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(-0.32f, 0, -0.28f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(0, 0, -0.26f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(0.72f, 0, -0.2f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(0.84f, 0, 0.3f))
            .Add(Shape.Ball(0.15f), White, at: new(1.02f, 0.56f, 0.12f))
            .Add(Shape.Ball(0.5f), fur, at: new(-0.42f, 0.6f, -0.14f), scale: new(1.1f, 0.94f, 0.96f))
            .Add(Shape.Ball(0.3f), White, at: new(-0.42f, 0.68f, -0.48f), scale: new(1.1f, 0.8f, 0.8f))
            .Add(Shape.Tube(0.1f, 0.07f, (-0.42f, 1, -0.56f), (-0.42f, 1.3f, -0.48f), (-0.42f, 1.46f, -0.3f)), White)
            .Add(Smiles.Eyes(0.46f), White, at: new(-0.42f, 1.24f, -0.52f), turn: new(30, 0, 0))
            .Add(Shape.Ball(0.09f), Ink, at: new(-0.42f, 0.98f, -0.72f), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Shape.Tube(0.03f, (-0.58f, 0.9f, -0.7f), (-0.42f, 0.7f, -0.78f), (-0.26f, 0.9f, -0.7f)), Ink)
            .Add(Shape.Ball(0.08f), Rgb(0xFF7F98), at: new(-0.42f, 0.72f, -0.72f), scale: new(1, 1, 0.6f))
            .Add(ear, White, at: new(-0.84f, 1.28f, -0.1f), turn: new(0, 0, 24))
            .Add(ear, White, at: new(0, 1.28f, -0.1f), turn: new(0, 0, -24))
            .Add(crown, White, at: new(-0.42f, 1.5f, -0.12f))
            .Build();
    }

    /// <summary>
    /// Piles up blunt four-sided gems and closes them with a pointed cap. The cap does not follow
    /// the constants: the last course ends at 0.14 + 2.7 = 2.84 with a corner radius of about 0.45,
    /// and the cap starts at 2.82 with 0.47, so that it just covers the top. After a change to
    /// courses or high, the cap must be set anew.
    /// </summary>
    public static Mesh GreatPyramid()
    {
        var pyramid = new MeshBuilder().Add(Shape.Box(3.3f, 0.16f, 3.3f, 0.05f), Rgb(0xE88A34));
        // Courses of stone, each a little smaller than the one below.
        const int courses = 6;
        const float high = 2.7f;
        for (int i = 0; i < courses; i++)
        {
            // Corner radii at the foot and the top of a course. The first course shrinks from 2.16
            // to about 1.91 and the next starts at about 1.87; counting 0.86 of a step instead of
            // a whole one leaves this ledge. The extra 1.4 keeps the last course from ending in a
            // point, so that the cap has a top to sit on. Being a float, it also prevents a
            // whole-number division, which would make low the same for each course.
            float low = 2.16f * (1 - i / (courses + 1.4f));
            float up = 2.16f * (1 - (i + 0.86f) / (courses + 1.4f));
            pyramid.Add(
                Shape.Gem(4, (low, 0), (up, high / courses)),
                i % 2 == 0 ? Rgb(0xFFB84A) : Rgb(0xFFA63A),
                at: new(0, 0.14f + high / courses * i, 0),
                turn: new(0, 45, 0)
            );
        }
        // The doorway and the door are outlines stood up by the turn of -90. The doorway runs from
        // z = -0.94 to -1.64 and the door from -1.58 to -1.68, so the door shows 0.04 in front.
        return pyramid
            .Add(Shape.Gem(4, (0.47f, 0), (0, 0.74f)), Rgb(0x35C4C9), at: new(0, 2.82f, 0), turn: new(0, 45, 0))
            .Add(
                Shape.Extrude(0.7f, 0.03f, 0.05f, (-0.42f, 0), (0.42f, 0), (0.34f, 0.96f), (-0.34f, 0.96f)),
                Rgb(0x35C4C9),
                at: new(0, 0.1f, -0.94f),
                turn: new(-90, 0, 0)
            )
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.05f, (-0.28f, 0), (0.28f, 0), (0.22f, 0.76f), (-0.22f, 0.76f)),
                Rgb(0x7A3F5A),
                at: new(0, 0.12f, -1.58f),
                turn: new(-90, 0, 0)
            )
            .Build();
    }

    /// <summary>A lion of stone with a striped scarf, who smiles.</summary>
    public static Mesh Sphinx()
    {
        var scarf = new MeshBuilder();
        // Widths of the bands from the bottom up. Their number also sets the height of the scarf:
        // six bands, 0.19 apart and 0.22 high, make 0.95 + 0.22 = 1.17. As they are higher than
        // their spacing, neighbours overlap by 0.03 and no gap shows.
        float[] widths = [1.66f, 1.74f, 1.7f, 1.58f, 1.4f, 1.1f];
        for (int i = 0; i < widths.Length; i++)
            scarf.Add(Shape.Box(widths[i], 0.22f, 0.5f, 0.09f), i % 2 == 0 ? LightGold : Lapis, at: new(0, 0.19f * i, 0));
        // The scarf is 0.5 deep round z = 0, while the head is centred on -0.34 and reaches about
        // -0.83. The bands thus frame the face from behind and do not hide it. The smile leans
        // back by 24 degrees to follow the curve of the head.
        return new MeshBuilder()
            .Add(Shape.Box(2, 0.24f, 2.9f, 0.08f), Rgb(0x2FB9C4), at: new(0, 0, 0.1f))
            .Add(Shape.Ball(0.64f), Sand, at: new(0, 0.1f, 0.5f), scale: new(1.08f, 0.9f, 1.5f))
            .AddPair(Shape.Ball(0.4f), Sand, at: new(0.46f, 0.12f, 0.86f), scale: new(0.8f, 0.95f, 1.2f))
            .AddPair(Shape.Tube(0.23f, (0.5f, 0.42f, 0.2f), (0.5f, 0.42f, -1.04f)), Sand)
            .AddPair(Shape.Ball(0.27f), Rgb(0xFFCF80), at: new(0.5f, 0.17f, -1.06f))
            .Add(Shape.Ball(0.46f), Sand, at: new(0, 0.3f, -0.26f), scale: new(1, 1.1f, 0.8f))
            .Add(scarf.Build(), White, at: new(0, 0.76f, 0))
            .Add(Shape.Ball(0.54f), Rgb(0xFFD593), at: new(0, 0.8f, -0.34f), scale: new(1, 0.98f, 0.9f))
            .Add(Shape.Ball(0.5f), Lapis, at: new(0, 1.34f, -0.12f), scale: new(1.14f, 0.66f, 0.98f))
            .Add(Shape.Tube(0.07f, (-0.54f, 1.42f, -0.2f), (-0.4f, 1.62f, -0.66f), (0.4f, 1.62f, -0.66f), (0.54f, 1.42f, -0.2f)), Gold)
            .Add(Shape.Egg(0.1f, 0.34f), Gold, at: new(0, 1.6f, -0.62f), turn: new(10, 0, 0))
            .Add(Shape.Tube(0.09f, 0.12f, (0, 0.94f, -0.8f), (0, 0.62f, -0.94f)), Lapis)
            .Add(Smiles.Smiling(1), White, at: new(0, 1.42f, -0.78f), turn: new(24, 0, 0), scale: new(0.9f))
            .Build();
    }

    /// <summary>
    /// The shaft narrows upwards, so a sign must lie nearer to the axis the higher it sits. At y =
    /// 0.5 the wall is about 0.31 from the axis and the tube lies at 0.32; at y = 1.5 it is about
    /// 0.27 and the tube lies at 0.28. A sign moved up or down needs a new z, or it floats or sinks
    /// in.
    /// </summary>
    public static Mesh Obelisk()
    {
        var rose = Rgb(0xF7907E);
        var sign = Rgb(0x9C3F68);
        // The turn of 45 degrees brings a flat side of the shaft, not an edge, to negative z. The
        // signs are drawn there, and AddAround copies them to the other sides.
        return new MeshBuilder()
            .Add(Shape.Box(0.96f, 0.22f, 0.96f, 0.05f), Rgb(0xD96F6B))
            .Add(Shape.Gem(4, (0.46f, 0), (0.34f, 2.2f)), rose, at: new(0, 0.18f, 0), turn: new(0, 45, 0))
            .Add(Shape.Gem(4, (0.38f, 0), (0, 0.46f)), Gold, at: new(0, 2.36f, 0), turn: new(0, 45, 0))
            .AddAround(4, Shape.Ring(0.1f, 0.06f), sign, at: new(0, 1.9f, -0.24f), turn: new(-90, 0, 0))
            .AddAround(4, Shape.Tube(0.035f, (-0.12f, 1.5f, -0.28f), (0, 1.62f, -0.28f), (0.12f, 1.5f, -0.28f)), sign)
            .AddAround(4, Shape.Tube(0.035f, (-0.12f, 1.34f, -0.29f), (0, 1.46f, -0.29f), (0.12f, 1.34f, -0.29f)), sign)
            .AddAround(4, Shape.Ball(0.08f), sign, at: new(0, 0.94f, -0.3f), scale: new(1.4f, 1, 0.4f))
            .AddAround(4, Shape.Tube(0.035f, (0, 0.5f, -0.32f), (0, 0.78f, -0.32f)), sign)
            .Build();
    }

    /// <summary>A boat of reed that lies sideways.</summary>
    public static Mesh ReedBoat()
    {
        var reed = Rgb(0xFFC94F);
        // The sail is an outline that widens upwards; stood up, it spans z from -0.04 to -0.14,
        // and the stripes reach -0.16 to show in front. Their widths follow the sail: the lowest
        // is 1.02 where the sail measures about 1.07, the highest 1.2 where it measures about
        // 1.22. A new outline needs new stripes.
        var boat = new MeshBuilder()
            .Add(Shape.Tube(0.34f, 0.3f, (-0.8f, 0.24f, 0), (0.8f, 0.24f, 0)), reed, scale: new(1, 0.8f, 1.2f))
            .AddPair(Shape.Tube(0.26f, 0.08f, (0.7f, 0.2f, 0), (1.3f, 0.24f, 0), (1.36f, 1.04f, 0)), reed)
            .Add(Shape.Box(1.3f, 0.08f, 0.56f, 0.03f), Rgb(0xB9773F), at: new(0, 0.4f, 0))
            .AddPair(Shape.Ball(0.1f), Red, at: new(1.34f, 0.94f, 0))
            .Add(Shape.Cylinder(0.05f, 1.9f, 0.02f), Rgb(0x8A5528), at: new(0, 0.3f, 0))
            .Add(Shape.Tube(0.045f, (-0.66f, 2.08f, 0), (0.66f, 2.08f, 0)), Rgb(0x8A5528))
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.1f, (-0.5f, 0), (0.5f, 0), (0.64f, 1.3f), (-0.64f, 1.3f)),
                Cream,
                at: new(0, 0.76f, -0.04f),
                turn: new(-90, 0, 0)
            )
            .Add(Shape.Box(1.02f, 0.2f, 0.06f, 0.02f), Rgb(0xFF7A4A), at: new(0, 1, -0.13f))
            .Add(Shape.Box(1.12f, 0.2f, 0.06f, 0.02f), Rgb(0x2FB9C4), at: new(0, 1.34f, -0.13f))
            .Add(Shape.Box(1.2f, 0.2f, 0.06f, 0.02f), Rgb(0xFF7A4A), at: new(0, 1.68f, -0.13f));
        // Bindings round the hull, stood upright across it by the turn of 90 about z. Scaling
        // comes before turning, so the ring's 0.82 in x ends up as its height. That fits the hull,
        // which is flattened to 0.8 in y and widened to 1.2 in z.
        for (int i = -1; i <= 1; i++)
            boat.Add(Shape.Ring(0.35f, 0.08f), Lapis, at: new(0.5f * i + 0.04f, 0.2f, 0), turn: new(0, 0, 90), scale: new(0.82f, 1, 1.2f));
        return boat.Build();
    }

    /// <summary>Swims to the left, and is only half to be seen.</summary>
    public static Mesh Crocodile()
    {
        var green = Rgb(0x4CC46A);
        // The body begins at y = -0.3, below the level on which other models stand, and rises to
        // about 0.49. The snout and the pale strip of the jaw share the turn of -8 degrees and
        // must keep the same angle.
        var crocodile = new MeshBuilder()
            .Add(Shape.Ball(0.44f), green, at: new(0.3f, -0.3f, 0), scale: new(1.7f, 0.9f, 1.1f))
            .Add(Shape.Tube(0.3f, 0.07f, (0.8f, 0.02f, 0), (1.4f, 0, 0.1f), (1.8f, 0.1f, 0.6f)), green)
            .Add(Shape.Ball(0.4f), green, at: new(-0.5f, -0.16f, -0.1f), scale: new(1, 0.9f, 1))
            .Add(Shape.Box(0.84f, 0.3f, 0.6f, 0.14f), green, at: new(-1.1f, 0, -0.16f), turn: new(0, -8, 0))
            .Add(Shape.Box(0.86f, 0.14f, 0.62f, 0.06f), Rgb(0xD9F5A8), at: new(-1.1f, -0.06f, -0.16f), turn: new(0, -8, 0))
            .Add(Shape.Ball(0.08f), green, at: new(-1.38f, 0.24f, -0.34f))
            .Add(Shape.Ball(0.08f), green, at: new(-1.42f, 0.24f, -0.06f));
        // The teeth are cones turned upside down. They move 0.03 in z for each 0.24 in x, a slant
        // of about 7 degrees, which keeps the row along the side of the turned snout.
        for (int i = 0; i < 3; i++)
            crocodile.Add(
                Shape.Lathe(0.01f, (0.05f, 0), (0, 0.13f)),
                White,
                at: new(-1.36f + 0.24f * i, 0.12f, -0.47f + 0.03f * i),
                turn: new(180, 0, 0)
            );
        // The spines follow the back. The height drops by 0.07 for each step away from i = 1, so y
        // runs 0.37, 0.44, 0.37, 0.3 and 0.23 towards the tail.
        for (int i = 0; i < 5; i++)
            crocodile.Add(
                Shape.Lathe(0.02f, (0.12f, 0), (0, 0.22f)),
                Rgb(0x2C9E62),
                at: new(0.3f * i - 0.1f, 0.44f - 0.07f * MathF.Abs(i - 1), 0),
                scale: new(1, 1, 0.7f)
            );
        return crocodile
            .Add(Shape.Ball(0.19f), White, at: new(-0.6f, 0.34f, -0.3f))
            .Add(Shape.Ball(0.19f), White, at: new(-0.6f, 0.34f, 0.12f))
            .Add(Shape.Ball(0.1f), Ink, at: new(-0.7f, 0.46f, -0.42f))
            .Add(Shape.Ball(0.1f), Ink, at: new(-0.7f, 0.46f, 0))
            .Add(Shape.Ball(0.1f), Rgb(0xFF9FB0), at: new(-0.74f, 0.16f, -0.46f), scale: new(1.2f, 0.8f, 0.5f))
            .Build();
    }

    /// <summary>A golden coffin that stands open. Its lid leans beside it.</summary>
    public static Mesh Coffin()
    {
        (float, float)[] outline =
        [
            (-0.36f, 0),
            (0.36f, 0),
            (0.56f, 1.1f),
            (0.34f, 1.5f),
            (0.3f, 1.9f),
            (-0.3f, 1.9f),
            (-0.34f, 1.5f),
            (-0.56f, 1.1f),
        ];
        // The lid is built lying on its back, feet at z = 0 and head near 1.5, so the eyes are
        // turned by 90 degrees to look up. Only when the whole lid is tipped up at the end does
        // the face come round to the viewer. Lid, case and dark inside use the same outline, so a
        // change to it reaches all three.
        var lid = new MeshBuilder()
            .Add(Shape.Extrude(0.2f, 0.07f, 0.12f, outline), Gold)
            .Add(Shape.Box(0.86f, 0.2f, 0.8f, 0.1f), Lapis, at: new(0, 0.08f, 1.5f))
            .Add(Shape.Ball(0.28f), Rgb(0xFFCF80), at: new(0, 0.06f, 1.46f), scale: new(1, 0.7f, 1.06f))
            .Add(Smiles.Eyes(0.26f), White, at: new(0, 0.44f, 1.5f), turn: new(90, 0, 0), scale: new(0.74f));
        // Bands from the chest down to the feet. Each is 0.1 narrower because the outline tapers:
        // the last one is 0.68 wide at z = 0.27, where the outline measures about 0.82.
        for (int i = 0; i < 4; i++)
            lid.Add(Shape.Box(0.98f - 0.1f * i, 0.1f, 0.15f, 0.04f), i % 2 == 0 ? Lapis : Red, at: new(0, 0.15f, 1.02f - 0.25f * i));
        // A turn of -80 instead of -90 lets the case lean back by 10 degrees. Nothing is hollowed
        // out: the dark inside is a thin plate at 0.88 of the outline's size that lies just in
        // front of the case. Both need the same angle, or the plate sinks in at one end.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.5f, 0.08f, 0.12f, outline), Gold, at: new(0, 0, 0.3f), turn: new(-80, 0, 0), scale: new(1.1f))
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.1f, outline),
                Rgb(0x5B3A94),
                at: new(0, 0.18f, -0.17f),
                turn: new(-80, 0, 0),
                scale: new(0.88f)
            )
            .Add(lid.Build(), White, at: new(0.86f, 0, -0.1f), turn: new(-66, -16, -12), scale: new(0.98f))
            .Build();
    }

    /// <summary>Has slept long enough, and waves.</summary>
    public static Mesh Mummy()
    {
        var linen = Rgb(0xFFF6E2);
        var fold = Rgb(0xE3CDB4);
        // The legs are a mirrored pair, but the arms are written singly, because one is raised to
        // y = 1.3 and the other hangs down to 0.4. The loose bandage added last starts right at
        // the lower hand, so the two must be moved together.
        var mummy = new MeshBuilder()
            .AddPair(Shape.Tube(0.16f, (0.18f, 0.14f, 0), (0.18f, 0.5f, 0)), linen)
            .Add(Shape.Egg(0.38f, 0.86f), linen, at: new(0, 0.26f, 0))
            .Add(Shape.Tube(0.13f, (0.3f, 0.8f, 0), (0.62f, 0.86f, -0.06f), (0.72f, 1.3f, -0.1f)), linen)
            .Add(Shape.Tube(0.13f, (-0.3f, 0.8f, 0), (-0.56f, 0.66f, -0.06f), (-0.66f, 0.4f, -0.16f)), linen)
            .Add(Shape.Ball(0.52f), linen, at: new(0, 0.84f, 0), scale: new(1.1f, 0.94f, 1))
            .Add(Shape.Ball(0.46f), Rgb(0x6A4A9C), at: new(0, 1.1f, -0.12f), scale: new(1.04f, 0.62f, 0.94f));
        for (int i = 0; i < 3; i++)
            mummy.Add(Shape.Ring(0.37f, 0.05f), fold, at: new(0, 0.38f + 0.17f * i, 0), turn: new(0, 0, i % 2 == 0 ? 9 : -9));
        // Each eye is made of layers that come further forward: white at z = -0.48, dark at -0.56
        // and the glint at -0.61. Without these steps the smaller balls would vanish inside the
        // larger ones.
        return mummy
            .Add(Shape.Ring(0.39f, 0.06f), fold, at: new(0, 1.62f, 0.03f), turn: new(-8, 0, 10), scale: new(1, 1, 0.94f))
            .Add(Shape.Ring(0.5f, 0.06f), fold, at: new(0, 1.1f, 0), turn: new(6, 0, -6), scale: new(1.04f, 1, 0.96f))
            .AddPair(Shape.Ball(0.15f), White, at: new(0.18f, 1.27f, -0.48f), scale: new(1, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.09f), Ink, at: new(0.17f, 1.35f, -0.56f), scale: new(1, 1.15f, 0.6f))
            .AddPair(Shape.Ball(0.03f), White, at: new(0.14f, 1.49f, -0.61f))
            .Add(Shape.Tube(0.035f, (-0.15f, 1.11f, -0.53f), (0, 0.88f, -0.58f), (0.15f, 1.11f, -0.53f)), Ink)
            .AddPair(Shape.Ball(0.09f), Rgb(0xFFA6B8), at: new(0.38f, 1.02f, -0.44f), scale: new(1.1f, 0.8f, 0.5f))
            .Add(Shape.Tube(0.07f, (-0.66f, 0.42f, -0.16f), (-0.74f, 0.06f, -0.2f), (-0.96f, 0.06f, 0.06f), (-1.16f, 0.06f, -0.16f)), fold)
            .Build();
    }

    /// <summary>The iron tower on four legs.</summary>
    public static Mesh IronTower()
    {
        var dark = Rgb(0xE0822F);
        // One face of the tower, later set on the four sides. AddPair mirrors a slanting strut,
        // and the two together make a cross. The lower struts come in from z = -0.64 to -0.44 as
        // they climb, because the legs lean inwards.
        var side = new MeshBuilder()
            .Add(Shape.Tube(0.07f, (-0.84f, 0.42f, -0.9f), (-0.6f, 1.14f, -0.76f), (0.6f, 1.14f, -0.76f), (0.84f, 0.42f, -0.9f)), Bronze)
            .AddPair(Shape.Tube(0.045f, (0.5f, 1.26f, -0.64f), (-0.36f, 1.96f, -0.44f)), dark)
            .AddPair(Shape.Tube(0.04f, (0.28f, 2.16f, -0.32f), (-0.2f, 2.7f, -0.24f)), dark)
            .Build();
        // The legs are given on the diagonal, with x equal to z, so that quarter turns bring them
        // to the four corners. Lower and upper legs meet with the same radius of 0.1 and overlap
        // between y = 2 and 2.1, where the second platform covers the joint.
        return new MeshBuilder()
            .AddAround(4, Shape.Box(0.5f, 0.24f, 0.5f, 0.06f), Cream, at: new(1.02f, 0, 1.02f))
            .AddAround(4, Shape.Tube(0.19f, 0.1f, (1.02f, 0.16f, 1.02f), (0.66f, 1.1f, 0.66f), (0.3f, 2.1f, 0.3f)), Bronze)
            .AddAround(4, Shape.Tube(0.1f, 0.07f, (0.32f, 2, 0.32f), (0.16f, 3, 0.16f), (0.06f, 3.9f, 0.06f)), Bronze)
            .Add(Shape.Gem(4, (0.24f, 0), (0.08f, 1.2f)), dark, at: new(0, 2.7f, 0), turn: new(0, 45, 0))
            .AddAround(4, side, White)
            .Add(Shape.Box(1.66f, 0.18f, 1.66f, 0.06f), Rgb(0xFFD783), at: new(0, 1.12f, 0))
            .Add(Shape.Box(0.96f, 0.16f, 0.96f, 0.05f), Rgb(0xFFD783), at: new(0, 2.02f, 0))
            .Add(Shape.Box(0.46f, 0.16f, 0.46f, 0.05f), Rgb(0xFFD783), at: new(0, 3.76f, 0))
            .Add(Shape.Lathe(0.08f, (0.16f, 0), (0.03f, 0.3f), (0.03f, 0.6f)), Bronze, at: new(0, 3.9f, 0))
            .Add(Shape.Ball(0.1f), LightGold, at: new(0, 4.42f, 0))
            .Build();
    }

    /// <summary>A gate as one builds for heroes.</summary>
    public static Mesh Arch()
    {
        var shade = Rgb(0xF0BFA8);
        (float, float)[] gate =
        [
            (-1.05f, 0),
            (-0.44f, 0),
            .. Treasures.Arc(0, 1, 0.44f, 180, 0),
            (0.44f, 0),
            (1.05f, 0),
            (1.05f, 1.9f),
            (-1.05f, 1.9f),
        ];
        // The outline runs along the left foot, up and over the opening, along the right foot and
        // back across the top. The opening is thus a notch in the edge, not a hole. The arc has to
        // go from 180 to 0 degrees, left to right, or the outline would cross itself. Stood up
        // from z = 0.4, the thickness of 0.8 ends at -0.4 and is centred like the boxes.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.8f, 0.03f, 0.03f, gate), Cream, at: new(0, 0.1f, 0.4f), turn: new(-90, 0, 0))
            .AddPair(Shape.Box(0.76f, 0.2f, 0.94f, 0.05f), shade, at: new(0.74f, 0, 0))
            .Add(Shape.Box(2.24f, 0.14f, 0.96f, 0.04f), shade, at: new(0, 1.62f, 0))
            .Add(Shape.Box(2.1f, 0.44f, 0.8f, 0.04f), Cream, at: new(0, 1.74f, 0))
            .Add(Shape.Box(2.26f, 0.14f, 0.98f, 0.04f), shade, at: new(0, 2.16f, 0))
            .Add(Shape.Box(1.96f, 0.1f, 0.7f, 0.04f), Cream, at: new(0, 2.24f, 0))
            .AddPair(Shape.Box(0.36f, 0.66f, 0.08f, 0.04f), shade, at: new(0.75f, 0.5f, -0.41f))
            .AddPair(Shape.Ring(0.13f, 0.07f), Gold, at: new(0.75f, 1.4f, -0.4f), turn: new(-90, 0, 0))
            .AddAround(2, Shape.Ball(0.07f), Gold, at: new(0, 1.88f, -0.42f))
            .AddPair(Shape.Ball(0.07f), Gold, at: new(0.4f, 1.88f, -0.42f))
            .AddPair(Shape.Ball(0.07f), Gold, at: new(0.8f, 1.88f, -0.42f))
            .Build();
    }

    public static Mesh Carousel()
    {
        var pink = Rgb(0xFF78AC);
        var blue = Rgb(0x5FB0FF);
        // The horse looks towards negative x. Placed in front of the axis at z = -0.94 it faces
        // along the circle, so the copies all run the same way round. AddPair gives a front and a
        // hind leg here, since x is the horse's length. The pole ends at 0.22 + 1.7 = 1.92, just
        // inside the roof, whose edge begins at 1.9.
        var horse = new MeshBuilder()
            .Add(Shape.Cylinder(0.035f, 1.7f, 0.01f), Gold)
            .Add(Shape.Ball(0.22f), White, at: new(0, 0.36f, 0), scale: new(1.4f, 0.9f, 0.9f))
            .Add(Shape.Tube(0.13f, 0.11f, (-0.2f, 0.6f, 0), (-0.36f, 0.96f, 0), (-0.58f, 0.84f, 0)), White)
            .Add(Shape.Tube(0.07f, (-0.06f, 0.76f, 0), (-0.24f, 1.04f, 0)), pink)
            .Add(Shape.Tube(0.07f, 0.03f, (0.28f, 0.58f, 0), (0.48f, 0.38f, 0)), pink)
            .Add(Shape.Box(0.22f, 0.1f, 0.42f, 0.04f), Red, at: new(0, 0.68f, 0))
            .AddPair(Shape.Tube(0.06f, (0.18f, 0.46f, 0), (0.28f, 0.16f, 0)), White)
            .Build();
        var carousel = new MeshBuilder()
            .Add(Shape.Cylinder(1.36f, 0.2f, 0.07f), pink)
            .Add(Shape.Cylinder(1.24f, 0.06f, 0.02f), Cream, at: new(0, 0.18f, 0))
            .Add(Shape.Cylinder(0.36f, 1.8f, 0.05f), LightGold, at: new(0, 0.2f, 0))
            .AddAround(5, horse, White, at: new(0, 0.22f, -0.94f))
            .Add(Shape.Lathe(0.05f, (1.22f, 1.9f), (1.22f, 2.1f), (0.06f, 2.8f)), Cream);
        var stripe = Shape.Extrude(0.07f, 0.02f, 0.02f, (-0.31f, 0), (0.31f, 0), (0.03f, 1.34f));
        // A loop instead of AddAround, because the colours alternate. The number must stay even,
        // or two stripes of one colour meet where the circle closes.
        for (int i = 0; i < 6; i++)
        {
            // The place is the point (0, -1.21) in x and z, turned by 60 * i degrees, and the
            // stripe gets the same turn; a different count changes both. The tilt of -31 degrees
            // is the slope of the roof, which rises 0.7 over 1.16.
            var (sin, cos) = MathF.SinCos(MathF.Tau / 6 * i);
            carousel.Add(stripe, i % 2 == 0 ? pink : blue, at: new(-1.21f * sin, 2.08f, -1.21f * cos), turn: new(-31, 60 * i, 0));
        }
        return carousel
            .AddAround(12, Shape.Ball(0.12f), Gold, at: new(0, 1.86f, -1.22f), scale: new(1.4f, 1, 0.6f))
            .Add(Shape.Ball(0.14f), Gold, at: new(0, 2.72f, 0))
            .Build();
    }

    /// <summary>A table in the shade, with a large croissant.</summary>
    public static Mesh Cafe()
    {
        var crust = Rgb(0xF29A3C);
        // The back of the chair is at positive z. The turn of 50 degrees points it outwards, and
        // AddPair mirrors the turn together with the place, so both chairs face the table.
        var chair = new MeshBuilder()
            .Add(Shape.Cylinder(0.32f, 0.1f, 0.04f), Red, at: new(0, 0.42f, 0))
            .AddAround(3, Shape.Tube(0.04f, (0.2f, 0.44f, 0), (0.28f, 0, 0)), Ink)
            .Add(Shape.Tube(0.055f, (-0.26f, 0.46f, 0.14f), (-0.24f, 1.2f, 0.24f), (0.24f, 1.2f, 0.24f), (0.26f, 0.46f, 0.14f)), Red)
            .Build();
        var cafe = new MeshBuilder()
            .AddPair(chair, White, at: new(0.98f, 0, 0.34f), turn: new(0, 50, 0))
            .Add(Shape.Cylinder(0.4f, 0.08f, 0.03f), Ink)
            .Add(Shape.Cylinder(0.08f, 0.66f, 0.02f), Ink)
            .Add(Shape.Cylinder(0.92f, 0.12f, 0.05f), Rgb(0x4FC3C0), at: new(0, 0.62f, 0))
            .Add(Shape.Cylinder(0.8f, 0.04f, 0.02f), White, at: new(0, 0.72f, 0))
            .Add(Shape.Lathe(0.06f, (0.12f, 0), (0.22f, 0.3f), (0.19f, 0.3f), (0.17f, 0.24f)), Rgb(0x5FB0FF), at: new(0.4f, 0.76f, 0.3f))
            .Add(Shape.Cylinder(0.17f, 0.03f, 0.01f), Rgb(0x8A5528), at: new(0.4f, 0.99f, 0.3f))
            .Add(Shape.Lathe(0.05f, (0.1f, 0), (0.07f, 0.34f)), Glass, at: new(-0.3f, 0.76f, 0.4f))
            .Add(Shape.Tube(0.03f, (-0.3f, 1, 0.4f), (-0.3f, 1.34f, 0.4f)), Green)
            .Add(Shape.Ball(0.14f), Rgb(0xFF5F8F), at: new(-0.3f, 1.26f, 0.4f));
        // Balls in a row form the croissant. The radius falls from 0.28 in the middle to 0.13 at
        // the tips, and i * i bends the row: z goes from -0.36 to 0.045 at the ends. For negative
        // odd i the remainder is -1, so comparing with 0 keeps the colours alternating on both
        // sides.
        for (int i = -3; i <= 3; i++)
            cafe.Add(
                Shape.Ball(0.28f - 0.05f * MathF.Abs(i)),
                i % 2 == 0 ? crust : Rgb(0xFFB95E),
                at: new(0.17f * i, 0.7f, -0.36f + 0.045f * i * i),
                turn: new(0, -14 * i, 0),
                scale: new(0.72f, 1, 1.15f)
            );
        return cafe.Build();
    }

    /// <summary>A picture that is still wet, with its paints.</summary>
    public static Mesh Easel()
    {
        // Each layer of the picture lies further forward: the canvas ends at z = -0.05, the sky at
        // -0.07 and the grass at -0.09, with the strokes centred on -0.1. At equal depths the
        // surfaces would flicker through each other. The painted tower is centred on x = -0.16, so
        // its legs are written out and not mirrored.
        var picture = new MeshBuilder()
            .Add(Shape.Box(1.2f, 1, 0.1f, 0.03f), White)
            .Add(Shape.Box(1.06f, 0.86f, 0.1f, 0.02f), Rgb(0x8FD8FF), at: new(0, 0.07f, -0.02f))
            .Add(Shape.Box(1.06f, 0.3f, 0.1f, 0.02f), Green, at: new(0, 0.07f, -0.04f))
            .Add(Shape.Ball(0.14f), Gold, at: new(0.28f, 0.56f, -0.06f), scale: new(1, 1, 0.4f))
            .Add(Shape.Tube(0.045f, (-0.42f, 0.26f, -0.1f), (-0.22f, 0.4f, -0.1f), (-0.16f, 0.86f, -0.1f)), DeepGold)
            .Add(Shape.Tube(0.045f, (0.1f, 0.26f, -0.1f), (-0.1f, 0.4f, -0.1f), (-0.16f, 0.86f, -0.1f)), DeepGold)
            .Add(Shape.Tube(0.035f, (-0.32f, 0.42f, -0.1f), (0, 0.42f, -0.1f)), DeepGold)
            .Add(Shape.Tube(0.03f, (-0.24f, 0.6f, -0.1f), (-0.08f, 0.6f, -0.1f)), DeepGold)
            .Build();
        // The picture stands on the ledge, whose top is at 0.5 + 0.08 = 0.58. It is built with its
        // lower edge at y = 0 and so leans back by 10 degrees about that edge.
        return new MeshBuilder()
            .AddPair(Shape.Tube(0.06f, (0.5f, 0, -0.2f), (0.06f, 1.7f, 0.1f)), LightWood)
            .Add(Shape.Tube(0.06f, (0, 0, 0.6f), (0, 1.6f, 0.1f)), LightWood)
            .Add(Shape.Box(1.2f, 0.08f, 0.24f, 0.03f), LightWood, at: new(0, 0.5f, -0.16f))
            .Add(picture, White, at: new(0, 0.58f, -0.16f), turn: new(10, 0, 0))
            .Build();
    }

    /// <summary>All curls, with a bow.</summary>
    public static Mesh Poodle()
    {
        var skin = Rgb(0xFFCDB4);
        // A loop is narrow at its foot. Turned by -84 degrees it points right and nearly level,
        // its mirror image points left, and the knot covers the place where they meet. The bow is
        // built round its own middle so that it can be set aslant as one piece.
        var bow = new MeshBuilder()
            .AddPair(Shape.Lathe(0.05f, (0.04f, 0), (0.2f, 0.34f)), Red, turn: new(0, 0, -84), scale: new(1, 1, 0.6f))
            .Add(Shape.Ball(0.09f), Rgb(0xC42F48), at: new(0, -0.09f, -0.03f))
            .Build();
        // The poodle faces the viewer squarely with its middle on x = 0, so AddPair can place
        // legs, paws, cheeks and ears. Only the tail and the bow sit to one side.
        return new MeshBuilder()
            .AddPair(Shape.Tube(0.1f, (0.2f, 0.1f, -0.22f), (0.2f, 0.6f, -0.16f)), skin)
            .AddPair(Shape.Ball(0.18f), White, at: new(0.21f, -0.04f, -0.24f))
            .AddPair(Shape.Ball(0.2f), White, at: new(0.32f, -0.04f, 0.4f))
            .Add(Shape.Ball(0.42f), White, at: new(0, 0.28f, 0))
            .Add(Shape.Ball(0.34f), skin, at: new(0, 0.3f, 0.4f))
            .Add(Shape.Tube(0.05f, (0.2f, 0.7f, 0.6f), (0.6f, 1.1f, 0.7f)), skin)
            .Add(Shape.Ball(0.2f), White, at: new(0.64f, 0.98f, 0.7f))
            .Add(Shape.Ball(0.42f), skin, at: new(0, 0.78f, -0.2f))
            .Add(Shape.Ball(0.2f), Rgb(0xFFE2D2), at: new(0, 0.84f, -0.58f), scale: new(1.3f, 0.84f, 1))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, 1.06f, -0.76f), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Shape.Tube(0.03f, (-0.16f, 0.98f, -0.76f), (0, 0.78f, -0.84f), (0.16f, 0.98f, -0.76f)), Ink)
            .Add(Smiles.Eyes(0.36f), White, at: new(0, 1.32f, -0.54f), turn: new(28, 0, 0))
            .AddPair(Shape.Ball(0.08f), Pink, at: new(0.3f, 1, -0.56f), scale: new(1.1f, 0.8f, 0.5f))
            .AddPair(Shape.Ball(0.25f), White, at: new(0.52f, 0.62f, -0.14f), scale: new(0.9f, 1.4f, 0.9f))
            .Add(Shape.Ball(0.36f), White, at: new(0, 1.34f, -0.02f), scale: new(1.1f, 0.9f, 1))
            .Add(bow, White, at: new(-0.38f, 1.62f, -0.3f), turn: new(0, 0, 34))
            .Build();
    }

    /// <summary>A lamp with three lights.</summary>
    public static Mesh StreetLamp() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.24f, 0), (0.08f, 0.26f), (0.06f, 1.7f)), Rgb(0x3F4C9C))
            .Add(Shape.Tube(0.045f, (-0.3f, 1.5f, 0), (-0.26f, 1.3f, 0), (0.26f, 1.3f, 0), (0.3f, 1.5f, 0)), Rgb(0x3F4C9C))
            .AddPair(Shape.Ball(0.15f), Rgb(0xFFF0A0), at: new(0.31f, 1.46f, 0))
            .Add(Shape.Ball(0.19f), Rgb(0xFFF0A0), at: new(0, 1.68f, 0))
            .AddPair(Shape.Ball(0.05f), Gold, at: new(0.31f, 1.73f, 0))
            .Add(Shape.Ball(0.06f), Gold, at: new(0, 2.03f, 0))
            .Build();
}
