/*
 * Builds the toy models for a day out as meshes: the bus station, the harbour city and the tale
 * wood. A public method stacks shapes in a MeshBuilder, giving each a paint, place, turn and
 * scale, and returns the built mesh; the private ones make parts that several toys share. The
 * ground is y = 0 and the viewer stands on the side of negative z. Turns are given in degrees,
 * while MathF and Matrix4x4 work in radians. The paint given with a mesh tints it, so parts that
 * already have their colours are added with White.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using TessaSort.Toys;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>What one sees on a day out: the bus station, the city at the harbour, the wood where the tales live.</summary>
static class Tales
{
    /// <summary>
    /// Building Pane reads none of these paints, so they may stand in any order with it.
    /// </summary>
    static readonly Color Glass = Rgb(0xBFE8FF);
    static readonly Color Teal = Rgb(0x21B3A6);
    static readonly Color Leaf = Rgb(0x3CC46B);
    static readonly Color LightLeaf = Rgb(0x6FE08A);
    static readonly Color Copper = Rgb(0x74DDBE);
    static readonly Color LightCopper = Rgb(0x9DF0D6);
    static readonly Color Page = Rgb(0xFFF6DA);

    // A square that looks towards the viewer, for windows. Its lower edge is on the ground.
    static readonly Mesh Pane = MakePane();

    /// <summary>A bus with two decks that smiles.</summary>
    public static Mesh DoubleDecker() => Bus(Red, Cream, 2.7f, 2);

    /// <summary>
    /// With one deck, the body ends at 0.2 + 0.4 + 0.84 = 1.44, and Bus leaves out the board that
    /// says where it goes.
    /// </summary>
    public static Mesh MiniBus() => Bus(Teal, White, 2, 1);

    public static Mesh BusStop()
    {
        // The sign is made lying down, face up: what is higher in y comes nearer to the viewer
        // later, and positive z becomes the top. That is why the windows of the little bus are at
        // z = 0.06 and its wheels at z = -0.14.
        var sign = new MeshBuilder()
            .Add(Shape.Cylinder(0.46f, 0.12f, 0.05f), White)
            .Add(Shape.Cylinder(0.38f, 0.15f, 0.05f), Blue)
            .Add(Shape.Box(0.44f, 0.06f, 0.3f, 0.03f), White, at: new(0, 0.13f, 0.02f))
            .AddPair(Shape.Box(0.14f, 0.04f, 0.11f, 0.02f), Blue, at: new(0.1f, 0.17f, 0.06f))
            .AddPair(Shape.Cylinder(0.06f, 0.06f, 0.02f), White, at: new(0.12f, 0.13f, -0.14f))
            .Build();
        // The turn of -72 rather than -90 degrees stands the sign up but leaves it leaning back a
        // little. It sits at 1.66 so that the pole, 1.7 high, ends inside it and no gap shows.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.26f, 0.1f, 0.04f), Ink)
            .Add(Shape.Cylinder(0.06f, 1.7f, 0.02f), Ink)
            .Add(Shape.Box(0.44f, 0.5f, 0.08f, 0.03f), LightGold, at: new(0, 0.62f, -0.06f))
            .Add(Shape.Box(0.32f, 0.06f, 0.05f, 0.01f), Ink, at: new(0, 0.94f, -0.1f))
            .Add(Shape.Box(0.32f, 0.06f, 0.05f, 0.01f), Ink, at: new(0, 0.8f, -0.1f))
            .Add(sign, White, at: new(0, 1.66f, 0), turn: new(-72, 0, 0))
            .Build();
    }

    /// <summary>A bench under a roof.</summary>
    public static Mesh Shelter()
    {
        // One shape serves for all four posts.
        var post = Shape.Cylinder(0.06f, 1.5f, 0.02f);
        // The roof falls by 10 degrees towards the viewer. Over the front posts, at z = -0.34, it
        // reaches from about 1.38 to 1.54, so the posts of 1.5 end inside it. Posts and roof must
        // change together.
        return new MeshBuilder()
            .Add(Shape.Box(2.2f, 0.1f, 1, 0.04f), Rgb(0xD9D3FF))
            .AddPair(post, Ink, at: new(0.96f, 0, 0.36f))
            .AddPair(post, Ink, at: new(0.96f, 0, -0.34f))
            .Add(Shape.Box(1.84f, 0.96f, 0.06f, 0.02f), Glass, at: new(0, 0.4f, 0.36f))
            .Add(Shape.Box(1.6f, 0.1f, 0.4f, 0.04f), LightWood, at: new(0, 0.46f, 0.08f))
            .AddPair(Shape.Box(0.1f, 0.42f, 0.3f, 0.02f), Ink, at: new(0.6f, 0.08f, 0.1f))
            .Add(Shape.Box(2.3f, 0.16f, 1.14f, 0.07f), Gold, at: new(0, 1.44f, 0), turn: new(-10, 0, 0))
            .Add(Shape.Box(2.1f, 0.1f, 0.94f, 0.05f), LightGold, at: new(0, 1.54f, 0), turn: new(-10, 0, 0))
            .Build();
    }

    /// <summary>A dog that waits for the bus beside its case.</summary>
    public static Mesh Traveller()
    {
        var fur = Rgb(0xFFC27A);
        var dark = Rgb(0xA8623A);
        // The ears are eggs that stand upright until the turn of -140 degrees lets them hang: the
        // tip of one at (0.34, 1.3) comes to about (0.66, 0.92), outwards and down. The case is a
        // mesh of its own, turned a little so that it does not stand in line with the dog.
        return new MeshBuilder()
            .Add(Shape.Egg(0.36f, 0.86f), fur)
            .Add(Shape.Egg(0.25f, 0.6f), White, at: new(0, 0.04f, -0.16f))
            .AddPair(Shape.Ball(0.13f), fur, at: new(0.18f, -0.04f, -0.34f), scale: new(1, 0.8f, 1.3f))
            .Add(Shape.Ring(0.26f, 0.14f), Blue, at: new(0, 0.66f, 0))
            .Add(Shape.Ball(0.42f), fur, at: new(0, 0.7f, -0.04f), scale: new(1.08f, 0.92f, 0.96f))
            .Add(Shape.Ball(0.2f), White, at: new(0, 0.82f, -0.4f), scale: new(1.15f, 0.75f, 0.8f))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, 1, -0.56f), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Smiles.Eyes(0.4f), White, at: new(0, 1.2f, -0.4f))
            .AddPair(Shape.Egg(0.15f, 0.5f), dark, at: new(0.34f, 1.3f, 0), turn: new(0, 0, -140), scale: new(1, 1, 0.6f))
            .Add(Shape.Tube(0.08f, 0.05f, (0.1f, 0.14f, 0.2f), (0.5f, 0.16f, 0.3f), (0.56f, 0.6f, 0.2f)), fur)
            .Add(Case(), White, at: new(-0.84f, 0, -0.02f), turn: new(0, -12, 0))
            .Build();
    }

    /// <summary>A hall of glass with a clock tower.</summary>
    public static Mesh Station()
    {
        (float, float)[] wall = [(-1.3f, 0), (1.3f, 0), .. Treasures.Arc(0, 0.8f, 1.3f, 0, 180)];
        (float, float)[] pane = [(-1.06f, 0), (1.06f, 0), .. Treasures.Arc(0, 0.8f, 1.06f, 0, 180)];
        (float, float)[] roof =
        [
            (1.5f, 0.5f),
            .. Treasures.Arc(0, 0.8f, 1.5f, 0, 180),
            (-1.5f, 0.5f),
            (-1.26f, 0.5f),
            .. Treasures.Arc(0, 0.8f, 1.26f, 180, 0),
            (1.26f, 0.5f),
        ];
        // The outlines are drawn flat with their height along z. A turn of -90 about x stands them
        // up and makes the extruded length run towards the viewer: the wall starts at z = 0.9 and
        // ends at -0.9, the pane ends at -0.96 before it, and the roof at -1.1 covers both. The
        // roof is a band, its outer arc running one way and its inner arc back; the inner radius
        // of 1.26 is less than the 1.3 of the wall, so the two overlap.
        var hall = new MeshBuilder()
            .Add(Shape.Extrude(1.8f, 0.02f, 0.02f, wall), Cream, at: new(0, 0, 0.9f), turn: new(-90, 0, 0))
            .Add(Shape.Extrude(0.1f, 0.02f, 0.02f, pane), Glass, at: new(0, 0, -0.86f), turn: new(-90, 0, 0))
            .Add(Shape.Extrude(2.1f, 0.06f, 0.06f, roof), Rgb(0xFF7A5C), at: new(0, 0, 1), turn: new(-90, 0, 0))
            .Add(Shape.Box(2.2f, 0.1f, 0.08f, 0.02f), White, at: new(0, 0.82f, -0.96f))
            .Add(Shape.Box(0.6f, 0.74f, 0.12f, 0.04f), Blue, at: new(0, 0, -0.96f))
            .Add(Shape.Box(0.04f, 0.7f, 0.14f, 0.01f), White, at: new(0, 0, -0.98f));
        // Three ribs over the roof, at z = 1.02, 0.08 and -0.86. They use the roof's own outline
        // scaled by 1.04, which also lifts the top from 2.3 to 2.39; the shift of -0.02 takes a
        // little of that back.
        for (int i = 0; i < 3; i++)
            hall.Add(
                Shape.Extrude(0.16f, 0.05f, 0.05f, roof),
                Rgb(0xFFA184),
                at: new(0, -0.02f, 1.02f - 0.94f * i),
                turn: new(-90, 0, 0),
                scale: new(1.04f)
            );
        // The bars of the window fan out from one point at -46, 0 and 46 degrees. The upright one
        // ends at 0.86 + 1 = 1.86, just where the arch of the pane does (0.8 + 1.06).
        for (int i = -1; i <= 1; i++)
            hall.Add(Shape.Box(0.07f, 1, 0.07f, 0.02f), White, at: new(0, 0.86f, -0.96f), turn: new(0, 0, 46 * i));
        // Made lying down like the sign of the bus stop. The hands lie at y = 0.15 because the
        // dial reaches up to 0.14; lower, they would sink into it.
        var clock = new MeshBuilder()
            .Add(Shape.Cylinder(0.44f, 0.1f, 0.04f), Gold)
            .Add(Shape.Cylinder(0.36f, 0.14f, 0.03f), White)
            .Add(Shape.Tube(0.035f, (0, 0.15f, 0), (0, 0.15f, 0.25f)), Ink)
            .Add(Shape.Tube(0.035f, (0, 0.15f, 0), (0.17f, 0.15f, 0.06f)), Ink)
            .Build();
        // The hall moves to x = -0.6, so its roof ends at 0.9 while the tower begins at 1.3 - 0.52
        // = 0.78. They run into each other and no slit is left between them.
        return new MeshBuilder()
            .Add(hall.Build(), White, at: new(-0.6f, 0, 0))
            .Add(Shape.Box(1.04f, 2.7f, 1.04f, 0.08f), Cream, at: new(1.3f, 0, 0))
            .Add(Shape.Box(1.24f, 0.24f, 1.24f, 0.06f), Rgb(0xFFB59A), at: new(1.3f, 0, 0))
            .Add(Shape.Box(1.2f, 0.16f, 1.2f, 0.06f), Rgb(0xFF7A5C), at: new(1.3f, 1.5f, 0))
            .Add(Shape.Box(1.14f, 0.16f, 1.14f, 0.06f), Rgb(0xFF7A5C), at: new(1.3f, 2.64f, 0))
            .Add(Shape.Lathe(Shape.Soft, (0.8f, 0), (0.8f, 0), (0.36f, 0.5f), (0.06f, 1.4f)), Teal, at: new(1.3f, 2.76f, 0))
            .Add(Shape.Ball(0.12f), Gold, at: new(1.3f, 4.08f, 0))
            .Add(clock, White, at: new(1.3f, 2.14f, -0.5f), turn: new(-90, 0, 0))
            .Add(Shape.Box(0.3f, 0.7f, 0.1f, 0.04f), Glass, at: new(1.3f, 0.56f, -0.51f))
            .Build();
    }

    /// <summary>Carry an island that would like to be a bus. Their axles are level with its ground.</summary>
    public static Mesh IslandWheels()
    {
        // Each smaller disc is 0.05 thicker than the one round it, so it stands out and can be
        // seen from the front.
        var tyre = new MeshBuilder()
            .Add(Shape.Cylinder(0.68f, 0.5f, 0.16f), Ink)
            .Add(Shape.Cylinder(0.42f, 0.55f, 0.05f), White)
            .Add(Shape.Cylinder(0.24f, 0.6f, 0.06f), Gold)
            .Build();
        // The turn points the axles at the viewer. From z = -3.04 the tyres reach out to -3.54, so
        // this distance has to suit the size of the island they are put under.
        var side = new MeshBuilder()
            .Add(tyre, White, at: new(-1.08f, 0, -3.04f), turn: new(-90, 0, 0))
            .Add(tyre, White, at: new(1.08f, 0, -3.04f), turn: new(-90, 0, 0))
            .Build();
        // The same pair of wheels stands on two neighbouring sides of a six-sided island, 60
        // degrees apart, with one corner between them towards the viewer.
        return new MeshBuilder().Add(side, White, turn: new(0, 30, 0)).Add(side, White, turn: new(0, -30, 0)).Build();
    }

    /// <summary>A house of bricks with its water tank on the roof.</summary>
    public static Mesh BrickHouse() =>
        new MeshBuilder()
            .Add(Shape.Box(1.4f, 1.9f, 1.2f, 0.04f), Rgb(0xF0705C))
            .Add(Shape.Box(1.52f, 0.14f, 1.32f, 0.05f), Cream, at: new(0, 1.84f, 0))
            .Add(Shape.Box(1.46f, 0.12f, 1.26f, 0.05f), Cream, at: new(0, 0.54f, 0))
            .Add(Windows(3, 2, 1.2f, 1), White, at: new(0, 0.76f, -0.61f))
            .Add(Windows(3, 2, 1, 1), White, at: new(0.71f, 0.76f, 0), turn: new(0, -90, 0))
            .Add(Windows(3, 2, 1, 1), White, at: new(-0.71f, 0.76f, 0), turn: new(0, 90, 0))
            .Add(Shape.Box(1, 0.12f, 0.34f, 0.05f), Teal, at: new(0, 0.42f, -0.7f), turn: new(-20, 0, 0))
            .Add(Shape.Box(0.34f, 0.4f, 0.06f, 0.02f), Ink, at: new(0, 0, -0.6f))
            .AddAround(4, Shape.Cylinder(0.04f, 0.4f, 0.01f), Ink, at: new(0.2f, 1.94f, 0.2f))
            .Add(Shape.Cylinder(0.36f, 0.5f, 0.05f), LightWood, at: new(0, 2.26f, 0))
            .Add(Shape.Ring(0.36f, 0.06f), Toybox.Wood, at: new(0, 2.46f, 0))
            .Add(Shape.Lathe(0.04f, (0.44f, 0), (0, 0.34f)), Toybox.Wood, at: new(0, 2.74f, 0))
            .Build();

    /// <summary>
    /// The windows hang at 0.58, a hundredth before the walls at 0.57; in the same plane, wall and
    /// pane would flicker through each other. A turn of -90 makes a pane look to positive x, one of
    /// 90 to negative x. The back has no windows.
    /// </summary>
    public static Mesh GlassTower() =>
        new MeshBuilder()
            .Add(Shape.Box(1.14f, 3, 1.14f, 0.08f), Rgb(0x4C74E8))
            .Add(Windows(4, 8, 0.96f, 2.6f), White, at: new(0, 0.26f, -0.58f))
            .Add(Windows(4, 8, 0.96f, 2.6f), White, at: new(0.58f, 0.26f, 0), turn: new(0, -90, 0))
            .Add(Windows(4, 8, 0.96f, 2.6f), White, at: new(-0.58f, 0.26f, 0), turn: new(0, 90, 0))
            .Add(Shape.Box(0.8f, 0.2f, 0.8f, 0.05f), Rgb(0x8FB0FF), at: new(0, 2.96f, 0))
            .Add(Shape.Cylinder(0.04f, 0.6f, 0.01f), White, at: new(0.2f, 3.1f, 0))
            .Add(Shape.Ball(0.07f), Red, at: new(0.2f, 3.68f, 0))
            .Build();

    /// <summary>The highest house of the city, which grows thinner by steps.</summary>
    public static Mesh Spire()
    {
        // One builder gathers all the steps, and the loop adds to it from the ground up.
        var house = new MeshBuilder();
        // Widths and heights belong together by index and must stay equally long; the loop counts
        // by the widths.
        float[] widths = [1.3f, 1, 0.72f];
        float[] heights = [1.9f, 0.95f, 0.6f];
        // Height at which the next step stands: 0, then 1.9, then 2.85, and 3.45 for the top when
        // the loop is done.
        float foot = 0;
        for (int i = 0; i < widths.Length; i++)
        {
            var (width, height) = (widths[i], heights[i]);
            // The ledge starts 0.06 below the top of its step and is 0.1 thick, so it also hides
            // the joint with the step above.
            house
                .Add(Shape.Box(width, height, width, 0.05f), Rgb(0xFFE3C2), at: new(0, foot, 0))
                .Add(Shape.Box(width + 0.1f, 0.1f, width + 0.1f, 0.04f), Rgb(0xFF9F80), at: new(0, foot + height - 0.06f, 0));
            // Left, front and right wall; the back stays bare.
            for (int side = -1; side <= 1; side++)
            {
                // The place on the front wall is carried round to its side by the same angle as
                // the turn on the next line, here in radians and there in degrees. For side = 1
                // and a width of 1.3 it goes from z = -0.66 to x = 0.66. Change one angle without
                // the other and the windows leave their wall.
                var at = Vector3.Transform(new(0, foot + 0.14f, -width / 2 - 0.01f), Matrix4x4.CreateRotationY(-side * MathF.PI / 2));
                // The grids are 4 by 5, 3 by 3 and 2 by 1. A fourth step would come to 5 - 6 = -1
                // rows, and so to a wall without windows.
                house.Add(Windows(4 - i, 5 - 2 * i, 0.84f * width, height - 0.3f), White, at, new(0, -90 * side, 0));
            }
            foot += height;
        }
        // Here foot is the top of the last step, 3.45; the tip of the rod ends at 4.4.
        return house
            .Add(Shape.Lathe(0.1f, (0.32f, 0), (0.26f, 0.3f), (0.05f, 0.6f)), Gold, at: new(0, foot, 0))
            .Add(Shape.Tube(0.05f, 0.02f, (0, foot + 0.5f, 0), (0, foot + 0.95f, 0)), Gold)
            .Build();
    }

    /// <summary>Its front looks to the viewer.</summary>
    public static Mesh Taxi()
    {
        // Two boxes make the glass of the cabin: one is 0.02 wider than it on either side, the
        // other 0.03 longer at either end. Both fall short in the other direction, so the corners
        // stay gold and look like posts.
        var car = new MeshBuilder()
            .Add(Shape.Box(0.92f, 0.42f, 1.8f, 0.14f), Gold, at: new(0, 0.2f, 0))
            .Add(Shape.Box(0.8f, 0.42f, 0.9f, 0.14f), Gold, at: new(0, 0.52f, 0.1f))
            .Add(Shape.Box(0.84f, 0.24f, 0.66f, 0.05f), Rgb(0x4A5FB8), at: new(0, 0.6f, 0.1f))
            .Add(Shape.Box(0.62f, 0.24f, 0.96f, 0.05f), Rgb(0x4A5FB8), at: new(0, 0.6f, 0.1f))
            .Add(Shape.Box(0.4f, 0.14f, 0.18f, 0.04f), White, at: new(0, 0.93f, 0.1f))
            .AddPair(Shape.Ball(0.1f), White, at: new(0.3f, 0.32f, -0.86f))
            .Add(Shape.Box(0.8f, 0.1f, 0.1f, 0.04f), White, at: new(0, 0.24f, -0.87f))
            .AddPair(Wheel(0.22f, 0.16f), White, at: new(0.42f, 0.22f, -0.54f), turn: new(0, 0, 90))
            .AddPair(Wheel(0.22f, 0.16f), White, at: new(0.42f, 0.22f, 0.56f), turn: new(0, 0, 90));
        // A chequered band. Each pane is 0.16 wide and 0.07 high, just the steps by which it moves
        // along and up, so neighbours touch at their corners. With x at 0.465 they lie a little
        // outside the body, which ends at 0.46.
        for (int i = 0; i < 7; i++)
            car.AddPair(
                Pane,
                Ink,
                at: new(0.465f, 0.42f + 0.07f * (i % 2), 0.16f * (i - 3)),
                turn: new(0, -90, 0),
                scale: new(0.16f, 0.07f, 1)
            );
        return car.Build();
    }

    /// <summary>Warm sausages under a parasol.</summary>
    public static Mesh SausageCart()
    {
        // The wheels stand before the body, whose front is at z = -0.35, with their axles pointing
        // at the viewer. Their middle is at 0.26, equal to their radius, so they touch the ground.
        var cart = new MeshBuilder()
            .Add(Shape.Box(1.2f, 0.56f, 0.7f, 0.08f), Rgb(0x3FA9F5), at: new(0, 0.24f, 0))
            .Add(Shape.Box(1.3f, 0.1f, 0.8f, 0.04f), White, at: new(0, 0.78f, 0))
            .Add(Wheel(0.26f, 0.1f), White, at: new(-0.3f, 0.26f, -0.38f), turn: new(90, 0, 0))
            .Add(Wheel(0.26f, 0.1f), White, at: new(0.3f, 0.26f, -0.38f), turn: new(90, 0, 0))
            .Add(Shape.Tube(0.15f, (-0.3f, 0, 0), (0.3f, 0, 0)), Rgb(0xF2B566), at: new(-0.16f, 0.98f, -0.06f))
            .Add(Shape.Tube(0.09f, (-0.42f, 0, 0), (0.42f, 0, 0)), Rgb(0xE2553F), at: new(-0.16f, 1.1f, -0.1f))
            .Add(Shape.Cylinder(0.04f, 1.5f, 0.01f), White, at: new(0.44f, 0.8f, 0.1f));
        // One cloth of the parasol: 0.84 wide at the rim, almost a point at the pole. Six sides at
        // a distance of 0.72 need a width of about 0.83, so neighbours just overlap.
        var cloth = Shape.Extrude(0.06f, 0.02f, 0.04f, (-0.42f, 0), (0.42f, 0), (0.02f, 0.84f), (-0.02f, 0.84f));
        // Six is even, so red and gold still alternate where the ring closes.
        for (int i = 0; i < 6; i++)
        {
            float turn = 60 * i + 30;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            // The rim of the cloth is put 0.72 from the pole at (0.44, 0.1), and its point looks
            // inwards. The turn of -28 lifts the point by 0.84 * sin 28 = 0.39 to about 2.31,
            // where the pole ends at 2.3.
            cart.Add(cloth, i % 2 == 0 ? Red : LightGold, at: new(0.44f - 0.72f * sin, 1.92f, 0.1f - 0.72f * cos), turn: new(-28, turn, 0));
        }
        // Covers the place where the six points meet.
        return cart.Add(Shape.Ball(0.08f), Gold, at: new(0.44f, 2.28f, 0.1f)).Build();
    }

    /// <summary>A tug that smiles. Its bow looks to the viewer.</summary>
    public static Mesh Tug()
    {
        (float, float)[] hull = [(0, -1.1f), (0.66f, -0.3f), (0.6f, 0.9f), (-0.6f, 0.9f), (-0.66f, -0.3f)];
        // Made upright round its own middle, so that it can lean back as a whole below; the face
        // then looks up a little.
        var head = new MeshBuilder()
            .Add(Shape.Box(0.94f, 0.84f, 0.76f, 0.16f), White)
            .Add(Shape.Box(0.78f, 0.36f, 0.1f, 0.06f), Glass, at: new(0, 0.38f, -0.38f))
            .Add(Face(), White, at: new(0, 0.58f, -0.47f), scale: new(1, 1, 0.6f))
            .Add(Shape.Box(1.1f, 0.14f, 0.96f, 0.07f), Red, at: new(0, 0.8f, 0))
            .Build();
        // Hull, rim and deck share one outline and differ by their scale. The deck ends at 0.54,
        // above the rim at 0.52; lower, the rim would cover it, since all three are filled shapes.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.5f, 0.16f, 0.3f, hull), Red, at: new(0, -0.06f, 0))
            .Add(Shape.Extrude(0.14f, 0.05f, 0.3f, hull), White, at: new(0, 0.38f, 0), scale: new(1.08f, 1, 1.05f))
            .Add(Shape.Extrude(0.06f, 0.02f, 0.3f, hull), LightWood, at: new(0, 0.48f, 0), scale: new(0.88f, 1, 0.9f))
            .Add(head, White, at: new(0, 0.5f, 0.04f), turn: new(12, 0, 0))
            .Add(Shape.Cylinder(0.2f, 0.9f, 0.04f), Gold, at: new(0, 0.9f, 0.56f))
            .Add(Shape.Cylinder(0.22f, 0.2f, 0.05f), Ink, at: new(0, 1.72f, 0.56f))
            .Add(Shape.Ball(0.2f), White, at: new(0.08f, 1.94f, 0.6f))
            .Add(Shape.Ball(0.27f), White, at: new(0.3f, 2.2f, 0.7f))
            .AddPair(Shape.Ring(0.16f, 0.1f), Ink, at: new(0.68f, 0.3f, 0.3f), turn: new(0, 0, 90))
            .Build();
    }

    /// <summary>The lady with the torch, on her pedestal.</summary>
    public static Mesh Lady()
    {
        (float, float)[] star =
        [
            .. Enumerable
                .Range(0, 16)
                .Select(i => (Turn: MathF.Tau * i / 16, Far: i % 2 == 0 ? 1.36f : 1.04f))
                .Select(p => (p.Far * MathF.Sin(p.Turn), p.Far * MathF.Cos(p.Turn))),
        ];
        // The twelve folds follow the gown a little inside its outline, at 0.58, 0.45 and 0.41
        // where it has 0.62, 0.46 and 0.42, so they stand out as ridges rather than float before
        // it. The yellow flame is set nearer to the viewer than the orange one, or it would vanish
        // inside it.
        var lady = new MeshBuilder()
            .Add(Shape.Lathe(0.16f, (0.62f, 0), (0.46f, 0.8f), (0.42f, 1.3f), (0.16f, 1.56f)), Copper)
            .AddAround(12, Shape.Tube(0.07f, 0.04f, (0, 0.04f, -0.58f), (0, 0.8f, -0.45f), (0, 1.2f, -0.41f)), LightCopper)
            .Add(Shape.Tube(0.11f, (-0.36f, 0.72f, -0.2f), (0, 0.9f, -0.46f), (0.38f, 1.34f, -0.16f)), LightCopper)
            // The arm that holds the torch, and the one with the tablet.
            .Add(Shape.Tube(0.15f, 0.11f, (-0.32f, 1.22f, 0), (-0.78f, 1.4f, 0), (-0.84f, 2.3f, 0)), Copper)
            .Add(Shape.Ball(0.14f), Copper, at: new(-0.84f, 2.22f, 0))
            .Add(Shape.Tube(0.14f, (0.34f, 1.26f, 0), (0.6f, 0.9f, -0.06f), (0.4f, 0.78f, -0.4f)), Copper)
            .Add(Shape.Box(0.46f, 0.64f, 0.12f, 0.04f), Rgb(0xC9FBEA), at: new(0.46f, 0.66f, -0.54f), turn: new(-10, 0, -12))
            .Add(Shape.Lathe(0.04f, (0.07f, 0), (0.1f, 0.3f), (0.24f, 0.42f), (0.22f, 0.52f)), Gold, at: new(-0.84f, 2.2f, 0))
            .Add(Shape.Lathe(0.2f, (0.12f, 0), (0.3f, 0.26f), (0, 0.86f)), Rgb(0xFF8A2E), at: new(-0.84f, 2.66f, 0))
            .Add(Shape.Lathe(0.14f, (0.08f, 0), (0.2f, 0.18f), (0, 0.56f)), Rgb(0xFFE45A), at: new(-0.84f, 2.68f, -0.16f))
            .Add(Shape.Ring(0.58f, 0.16f), LightCopper, at: new(0, -0.02f, 0));
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.48f), Rgb(0x4FC2A2), at: new(0, 0, 0.1f), scale: new(1.06f, 1, 0.94f))
            .Add(Shape.Ball(0.44f), LightCopper, at: new(0, 0, -0.06f))
            .Add(Face(), White, at: new(0, 0.48f, -0.47f), turn: new(6, 0, 0))
            .Add(Shape.Tube(0.09f, (-0.45f, 0.56f, -0.06f), (-0.3f, 0.88f, -0.2f), (0.3f, 0.88f, -0.2f), (0.45f, 0.56f, -0.06f)), Copper);
        // Seven rays, 0.42 radians or about 24 degrees apart, spread to 72 degrees on either side
        // of the upright one. They start 0.4 from the middle of the head at y = 0.48, inside its
        // radius of 0.44, so that they grow out of it.
        for (int i = -3; i <= 3; i++)
        {
            var (sin, cos) = MathF.SinCos(0.42f * i);
            head.Add(Shape.Tube(0.08f, 0.02f, (0.4f * sin, 0.48f + 0.4f * cos, 0), (0.84f * sin, 0.48f + 0.84f * cos, 0)), Copper);
        }
        // The head sits at 1.38 although the gown goes up to 1.56, so the shoulders close round
        // it.
        lady.Add(head.Build(), White, at: new(0, 1.38f, -0.02f), scale: new(1.16f));
        // From the star to the lady, the parts of the pedestal begin a little below the top of the
        // one beneath: the star ends at 0.34 and the first box starts at 0.3. Whoever changes a
        // height must move all that is above it.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.34f, 0.06f, 0.06f, star), Rgb(0xE7A880))
            .Add(Shape.Box(1.3f, 0.2f, 1.3f, 0.06f), Cream, at: new(0, 0.3f, 0))
            .Add(Shape.Gem(4, (0.78f, 0), (0.68f, 0.8f)), Rgb(0xFFD9B5), at: new(0, 0.5f, 0), turn: new(0, 45, 0))
            .Add(Shape.Box(1.2f, 0.16f, 1.2f, 0.06f), Cream, at: new(0, 1.24f, 0))
            .Add(lady.Build(), White, at: new(0, 1.38f, 0), scale: new(1.08f))
            .Build();
    }

    /// <summary>Six-sided books below an island that is one itself. They hang down from the ground.</summary>
    public static Mesh BookPile() =>
        new MeshBuilder()
            .Add(Book(3.98f, 0.98f, Red), White, at: new(0, -0.98f, 0), turn: new(0, -60, 0))
            .Add(Book(3.3f, 0.86f, Blue), White, at: new(0.1f, -1.84f, 0), turn: new(0, 9, 0))
            .Add(Book(2.5f, 0.8f, Gold), White, at: new(0, -2.64f, 0), turn: new(0, -67, 0))
            .Build();

    /// <summary>Lies open before the viewer. Its tale begins with a star.</summary>
    public static Mesh OpenBook()
    {
        (float, float)[] leaves = [(0, 0.06f), (1.16f, 0.06f), (1.16f, 0.16f), (0.7f, 0.34f), (0.2f, 0.34f), (0, 0.16f)];
        // The outline is half of the open book seen from its lower edge, with x = 0 as the fold.
        // It is extruded over 1.5 from z = 0.75, so it lies evenly round the middle.
        var page = new MeshBuilder()
            .Add(Shape.Extrude(1.5f, 0.02f, 0.2f, leaves), Page, at: new(0, 0, 0.75f), turn: new(-90, 0, 0))
            .Build();
        var book = new MeshBuilder().Add(Shape.Box(2.5f, 0.1f, 1.66f, 0.05f), Purple).AddPair(page, White);
        // Four lines of writing on the page at positive x, 0.24 apart, tilted because the page
        // falls off towards its edge.
        for (int i = 0; i < 4; i++)
            book.Add(Shape.Box(0.62f, 0.03f, 0.06f, 0.01f), Rgb(0xB79BE0), at: new(0.62f, 0.31f, 0.36f - 0.24f * i), turn: new(0, 0, -10));
        (float, float)[] star =
        [
            .. Enumerable
                .Range(0, 10)
                .Select(i => (Turn: MathF.Tau * i / 10, Far: i % 2 == 0 ? 0.4f : 0.2f))
                .Select(p => (p.Far * MathF.Sin(p.Turn), p.Far * MathF.Cos(p.Turn))),
        ];
        // The star lies face up on the other page and leans the other way. Its first point is
        // along positive z, which is the top of the page for the viewer.
        book.Add(Shape.Extrude(0.08f, 0.03f, 0.06f, star), Gold, at: new(-0.62f, 0.3f, 0), turn: new(0, 0, 8))
            .Add(Shape.Box(0.16f, 0.06f, 0.5f, 0.02f), Red, at: new(0.1f, 0.12f, -0.9f));
        // The book is finished lying flat and then tilted as one piece. The turn lowers the near
        // edge of the cover, at z = -0.83, by about 0.26; the lift of 0.24 brings it back to the
        // ground.
        return new MeshBuilder().Add(book.Build(), White, at: new(0, 0.24f, 0), turn: new(-18, 0, 0)).Build();
    }

    public static Mesh MushroomHouse()
    {
        // A disc that lies face up; it is stood up and then turned to follow the round wall when
        // it is placed.
        var window = new MeshBuilder()
            .Add(Shape.Cylinder(0.22f, 0.1f, 0.03f), Toybox.Wood)
            .Add(Shape.Cylinder(0.16f, 0.13f, 0.03f), Rgb(0xFFE07A))
            .Build();
        // Frame and door have the same shape, the door smaller and 0.06 nearer to the viewer, so a
        // rim of wood stays visible. The chimney begins at 1.9, well inside the cap, which hides
        // its lower end.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (1, 0), (0.78f, 0.7f), (0.74f, 1.6f)), Cream)
            .Add(Cap(1.42f, 9), White, at: new(0, 1.4f, 0))
            .Add(Door(0.62f, 0.94f), Toybox.Wood, at: new(-0.1f, 0, -0.8f))
            .Add(Door(0.48f, 0.86f), Rgb(0x4C8DF0), at: new(-0.1f, 0, -0.86f))
            .Add(Shape.Ball(0.05f), Gold, at: new(0.04f, 0.36f, -1.02f))
            .Add(window, White, at: new(0.54f, 0.62f, -0.6f), turn: new(-90, -42, 0))
            .Add(window, White, at: new(-0.62f, 0.62f, -0.52f), turn: new(-90, 50, 0))
            .Add(Shape.Tube(0.17f, (0.7f, 1.9f, 0.3f), (0.74f, 2.6f, 0.3f), (0.96f, 3, 0.3f)), Rgb(0x9A8FC0))
            .Add(Shape.Ring(0.16f, 0.12f), Rgb(0x7A6FA8), at: new(0.94f, 2.94f, 0.3f), turn: new(0, 0, -26))
            .Build();
    }

    /// <summary>
    /// The stalk reaches 0.6 and the cap starts at 0.4, so the stalk runs up into it.
    /// </summary>
    public static Mesh Toadstool() =>
        new MeshBuilder().Add(Shape.Lathe(0.1f, (0.2f, 0), (0.13f, 0.6f)), Cream).Add(Cap(0.46f, 5), White, at: new(0, 0.4f, 0)).Build();

    /// <summary>Climbs to a cloud with a castle.</summary>
    public static Mesh Beanstalk()
    {
        var bean = new MeshBuilder();
        // Two strands wind round each other: the second is half a turn further on. Each has 15
        // points, 0.22 higher and 0.85 radians further round every time, up to a height of 3.08,
        // while the distance from the middle shrinks from 0.34 to 0.17.
        for (int strand = 0; strand < 2; strand++)
        {
            (float, float, float)[] line =
            [
                .. Enumerable
                    .Range(0, 15)
                    .Select(i => (Height: 0.22f * i, Turn: 0.85f * i + strand * MathF.PI, Far: 0.34f - 0.012f * i))
                    .Select(p => (p.Far * MathF.Sin(p.Turn), p.Height, p.Far * MathF.Cos(p.Turn))),
            ];
            bean.Add(Shape.Tube(0.2f, 0.12f, line), strand == 0 ? Leaf : LightLeaf);
        }
        // The leaves climb in a spiral. Place and turn must go round together: 2.2 radians are
        // about 126 degrees. The turn of -66 tips a leaf outwards, and its scale makes it flat.
        for (int i = 0; i < 6; i++)
            bean.Add(
                Shape.Egg(0.24f, 0.8f),
                i % 2 == 0 ? LightLeaf : Leaf,
                at: Vector3.Transform(new(0, 0.5f + 0.42f * i, -0.24f), Matrix4x4.CreateRotationY(2.2f * i)),
                turn: new(-66, 126 * i, 0),
                scale: new(1, 1, 0.4f)
            );
        // The cloud is placed at 2.75, below the ends of the strands at 3.08, so that the stalk
        // grows into it.
        return bean.Add(Sights.Cloud, White, at: new(-0.1f, 2.75f, 0), scale: new(0.92f))
            .Add(Castle(), White, at: new(-0.1f, 3.66f, 0.02f))
            .Build();
    }

    /// <summary>A frog with a crown, and the ball of gold.</summary>
    public static Mesh FrogKing()
    {
        var skin = Rgb(0x62D84E);
        // An eye is four balls, each smaller than the last and nearer to the viewer, from z =
        // -0.12 to -0.42; that way each shows before the one behind it. Their order in the code
        // does not matter, but their depths do.
        return new MeshBuilder()
            .Add(Shape.Ball(0.52f), skin, at: new(0, -0.04f, 0), scale: new(1.1f, 0.86f, 1))
            .Add(Shape.Ball(0.4f), Rgb(0xE9FBC0), at: new(0, 0, -0.22f), scale: new(1.04f, 0.84f, 0.9f))
            .AddPair(Shape.Ball(0.26f), skin, at: new(0.5f, -0.06f, 0.04f), scale: new(0.9f, 1.2f, 1.2f))
            .AddPair(Shape.Ball(0.15f), Rgb(0x4CC23C), at: new(0.42f, -0.06f, -0.46f), scale: new(1.3f, 0.5f, 1.2f))
            .Add(Shape.Ball(0.5f), skin, at: new(0, 0.54f, -0.06f), scale: new(1.16f, 0.78f, 0.96f))
            .AddPair(Shape.Ball(0.21f), skin, at: new(0.32f, 1.02f, -0.12f))
            .AddPair(Shape.Ball(0.17f), White, at: new(0.32f, 1.08f, -0.22f))
            .AddPair(Shape.Ball(0.1f), Ink, at: new(0.3f, 1.15f, -0.36f), scale: new(0.9f, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.035f), White, at: new(0.27f, 1.27f, -0.42f))
            .Add(Shape.Tube(0.04f, (-0.3f, 0.94f, -0.45f), (0, 0.72f, -0.62f), (0.3f, 0.94f, -0.45f)), Ink)
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF9FB4), at: new(0.42f, 0.8f, -0.38f), scale: new(1.1f, 0.8f, 0.5f))
            .Add(Crown(), White, at: new(0, 1.24f, 0.04f), scale: new(1.15f))
            .Build();
    }

    /// <summary>A pumpkin that became a coach.</summary>
    public static Mesh PumpkinCoach()
    {
        var orange = Rgb(0xFF9130);
        // Ring and ball are lowered by half their height, so the middle of the wheel is at the
        // origin and it can be turned in place. The three bars go through that middle and give six
        // spokes.
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(0.32f, 0.1f), Gold, at: new(0, -0.05f, 0))
            .AddAround(3, Shape.Tube(0.035f, (-0.3f, 0, 0), (0.3f, 0, 0)), LightGold, turn: new(0, 15, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, -0.1f, 0))
            .Build();
        // Ten balls stand in a ring, narrowed to 0.74 across, so they overlap and leave the
        // grooves of a pumpkin. The doors lean back by 8 degrees with its belly.
        return new MeshBuilder()
            .AddAround(10, Shape.Ball(0.46f), orange, at: new(0.44f, 0.36f, 0), scale: new(1, 1.2f, 0.74f))
            .Add(Shape.Tube(0.12f, 0.07f, (0, 1.36f, 0), (0, 1.62f, 0), (0.2f, 1.76f, 0)), Leaf)
            .AddAround(5, Shape.Ball(0.2f), Leaf, at: new(0.22f, 1.34f, 0), scale: new(1.3f, 0.4f, 0.8f))
            .Add(Door(0.56f, 0.86f), LightGold, at: new(0, 0.46f, -0.8f), turn: new(8, 0, 0))
            .Add(Door(0.42f, 0.74f), Rgb(0x8A4BD0), at: new(0, 0.5f, -0.86f), turn: new(8, 0, 0))
            .Add(Shape.Box(1.7f, 0.1f, 0.5f, 0.04f), Gold, at: new(0, 0.28f, 0))
            .AddPair(wheel, White, at: new(0.72f, 0.36f, -0.62f), turn: new(90, 0, 0))
            .AddPair(wheel, White, at: new(0.72f, 0.36f, 0.62f), turn: new(90, 0, 0))
            .Build();
    }

    /// <summary>
    /// Builds a bus from the ground up; everything on the front is measured from front, so any
    /// length keeps its face in place. The body ends at 0.6 + 0.84 * decks, which is 2.28 for two
    /// decks. The board at 1.38 to 1.62 fits between the lower windows, which end near 1.3, and the
    /// upper ones, which start at 1.68; a single deck ends at 1.44 and has no room for it.
    /// </summary>
    static Mesh Bus(Color paint, Color stripe, float length, int decks)
    {
        // Height of one deck. Body, roof and windows all use it and so stay in step.
        const float deck = 0.84f;
        float front = -length / 2;
        var bus = new MeshBuilder()
            .Add(Shape.Box(1.26f, 0.4f + deck * decks, length, 0.18f), paint, at: new(0, 0.2f, 0))
            .Add(Shape.Box(1.1f, 0.12f, length - 0.2f, 0.06f), stripe, at: new(0, 0.56f + deck * decks, 0))
            .Add(Shape.Box(1.3f, 0.1f, length - 0.3f, 0.05f), stripe, at: new(0, 0.64f, 0));
        // Each deck gets a band of glass that goes through the whole body, and a pane in front.
        for (int i = 0; i < decks; i++)
        {
            float foot = 0.86f + deck * i;
            bus.Add(Shape.Box(1.3f, 0.42f, length - 0.44f, 0.06f), Glass, at: new(0, foot, 0.04f))
                .Add(Shape.Box(1.06f, 0.46f, 0.2f, 0.08f), Glass, at: new(0, foot - 0.02f, front + 0.06f));
            // Panes are about 0.55 long: a length of 2.7 gives 2.3 / 0.55 = 4.2, so 4 panes with 3
            // posts between them, and a length of 2 gives 3 panes with 2 posts.
            int panes = (int)MathF.Round((length - 0.4f) / 0.55f);
            // Starts at 1 and stops before the last, since the ends of the band need no post. The
            // cast to float matters: as whole numbers, post / panes would be 0 and all posts would
            // stand in one place. They are 0.03 wider than the glass, so they show on both sides.
            for (int post = 1; post < panes; post++)
                bus.Add(
                    Shape.Box(1.33f, 0.42f, 0.09f, 0.02f),
                    paint,
                    at: new(0, foot, 0.04f + (length - 0.44f) * ((float)post / panes - 0.5f))
                );
        }
        // Where it goes is written between its decks.
        if (decks > 1)
            bus.Add(Shape.Box(0.76f, 0.24f, 0.1f, 0.05f), LightGold, at: new(0, 1.38f, front - 0.01f))
                .Add(Shape.Box(0.5f, 0.07f, 0.06f, 0.02f), Ink, at: new(0, 1.465f, front - 0.06f));
        // The wheels are turned by 90 degrees to lay their axles across the bus. Their middle is
        // at their radius of 0.28, so they stand on the ground, and their distance apart grows
        // with the length.
        return bus.Add(Smiles.Eyes(0.3f), White, at: new(0, 1.08f, front - 0.05f), scale: new(1.85f, 1.75f, 1.6f))
            .Add(Shape.Tube(0.055f, (-0.25f, 0.58f, front - 0.04f), (0, 0.3f, front - 0.05f), (0.25f, 0.58f, front - 0.04f)), Ink)
            .AddPair(Shape.Ball(0.13f), LightGold, at: new(0.42f, 0.34f, front), scale: new(1, 1, 0.6f))
            .Add(Shape.Box(0.92f, 0.12f, 0.12f, 0.05f), stripe, at: new(0, 0.16f, front + 0.035f))
            .AddPair(Wheel(0.28f, 0.22f), White, at: new(0.56f, 0.28f, 0.27f * length), turn: new(0, 0, 90))
            .AddPair(Wheel(0.28f, 0.22f), White, at: new(0.56f, 0.28f, -0.27f * length), turn: new(0, 0, 90))
            .Build();
    }

    // Turns round its middle; its axis is upright.
    static Mesh Wheel(float radius, float width) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(radius, width, 0.06f), Ink, at: new(0, -width / 2, 0))
            .Add(Shape.Cylinder(0.5f * radius, width + 0.06f, 0.03f), White, at: new(0, -width / 2 - 0.03f, 0))
            .Build();

    /// <summary>
    /// The handle begins at 0.5, inside the case that ends at 0.54. The bands are a little higher
    /// and deeper than the case, so they lie round it.
    /// </summary>
    static Mesh Case() =>
        new MeshBuilder()
            .Add(Shape.Box(0.74f, 0.54f, 0.28f, 0.07f), Red)
            .AddPair(Shape.Box(0.1f, 0.56f, 0.32f, 0.02f), LightGold, at: new(0.2f, 0, 0))
            .Add(Shape.Tube(0.04f, (-0.13f, 0.5f, 0), (-0.13f, 0.68f, 0), (0.13f, 0.68f, 0), (0.13f, 0.5f, 0)), Ink)
            .Build();

    // Rows of windows on a wall, most of them lit.
    static Mesh Windows(int columns, int rows, float width, float height)
    {
        var windows = new MeshBuilder();
        // Size of the cell that belongs to one window. For 3 columns and 2 rows on 1.2 by 1 it is
        // 0.4 by 0.5, and the pane takes 0.64 of that: 0.256 by 0.32.
        var (across, up) = (width / columns, height / rows);
        // The grid is centred in x and starts at y = 0: three columns of 0.4 stand at -0.4, 0 and
        // 0.4. Here 2f keeps the half column that whole numbers would drop. The light comes from a
        // fixed pattern, not from chance, so a house looks the same each time; for three columns
        // the lowest row is lit, dark, lit. With no rows or no columns nothing is added.
        for (int row = 0; row < rows; row++)
        for (int column = 0; column < columns; column++)
            windows.Add(
                Pane,
                (3 * row + 5 * column + row * column) % 7 < 4 ? Rgb(0xFFE07A) : Rgb(0x8FD0FF),
                at: new(across * (column + 0.5f - columns / 2f), up * row + 0.15f * up, 0),
                scale: new(0.64f * across, 0.64f * up, 1)
            );
        return windows.Build();
    }

    /// <summary>
    /// The pane is one unit wide and high, so the scale given to it is its size. It is flat and has
    /// a front but no back, so whoever places it must turn it outwards.
    /// </summary>
    static Mesh MakePane()
    {
        var pane = new MeshBuilder();
        var front = -Vector3.UnitZ;
        // The triangles count on from this index, so the four corners must be added one after
        // another.
        int first = pane.Add(new(-0.5f, 0, 0), front);
        pane.Add(new(0.5f, 0, 0), front);
        pane.Add(new(0.5f, 1, 0), front);
        pane.Add(new(-0.5f, 1, 0), front);
        // Both triangles run round in the same sense and share the edge from the first corner to
        // the third. If one ran the other way, the two halves would face opposite ways.
        pane.Triangle(first, first + 1, first + 2);
        pane.Triangle(first, first + 2, first + 3);
        return pane.Build();
    }

    // Its back is on the left, its leaves on the right.
    static Mesh Book(float radius, float height, Color color)
    {
        // One cover, used below and above. A book stands on y = 0 and ends at height, so BookPile
        // can hang them by adding up: 0.98, then 0.98 + 0.86 = 1.84, then 2.64.
        var cover = Shape.Extrude(0.16f, 0.06f, 0.3f, Outline(radius));
        var back = new MeshBuilder()
            .Add(Shape.Box(0.98f * radius, height, 0.24f, 0.08f), color)
            .AddPair(Shape.Box(0.14f, height + 0.02f, 0.3f, 0.04f), LightGold, at: new(0.3f * radius, -0.01f, 0))
            .Build();
        // The leaves are 0.2 smaller in radius than the covers and reach from 0.1 to height - 0.1.
        // As the covers are 0.16 thick, the leaves go 0.06 into both of them.
        var leaves = new MeshBuilder().Add(
            Shape.Extrude(height - 0.2f, 0.02f, 0.2f, Outline(radius - 0.2f)),
            Rgb(0xFFEDBE),
            at: new(0, 0.1f, 0)
        );
        // Two lines at one and two thirds of the leaves; for a height of 0.98 they are at 0.36 and
        // 0.62. They stand out 0.03 in radius, or the leaves would hide them.
        for (int i = 1; i < 3; i++)
            leaves.Add(
                Shape.Extrude(0.035f, 0, 0.2f, Outline(radius - 0.17f)),
                Rgb(0xFFD58A),
                at: new(0, 0.1f + i * (height - 0.2f) / 3, 0)
            );
        // The sides of a six-sided shape lie 0.866 times its radius from the middle, that is cos
        // 30. The back is put a little inside that and swung by 30 degrees to the side at the
        // left. Its own turn below must be the same, so that it lies along that side.
        var side = Vector3.Transform(new(0, 0, 0.1f - 0.866f * radius), Space.Turned(0, 30, 0));
        return leaves.Add(cover, color).Add(cover, color, at: new(0, height - 0.16f, 0)).Add(back, White, side, new(0, 30, 0)).Build();

        // Six corners, 60 degrees apart, the first one towards the viewer. A side is as long as
        // the radius, which is why the back is 0.98 of it wide.
        static (float, float)[] Outline(float radius) =>
            [.. Enumerable.Range(0, 6).Select(i => MathF.SinCos(MathF.PI / 3 * i)).Select(p => (radius * p.Sin, -radius * p.Cos))];
    }

    // Half a ball with spots, flat below.
    static Mesh Cap(float radius, int spots)
    {
        // A quarter circle from the rim to the top, spun round and pressed to 0.8 of its height.
        // The pale disc closes it below.
        var cap = new MeshBuilder()
            .Add(Shape.Lathe(0.12f * radius, [.. Treasures.Arc(0, 0, radius, 0, 90)]), Red, scale: new(1, 0.8f, 1))
            .Add(Shape.Cylinder(0.9f * radius, 0.08f * radius, 0.02f), Rgb(0xFFD9C4), at: new(0, -0.03f * radius, 0));
        // They lie flat on it: one on top, and two rows of them.
        var spot = Shape.Ball(0.2f * radius);
        // Spot 0 sits near the top at 78 degrees; after it, odd ones go to the lower row at 22 and
        // even ones to the upper row at 50.
        for (int i = 0; i < spots; i++)
        {
            float high =
                i == 0 ? 78
                : i % 2 == 0 ? 50
                : 22;
            // Spreads the spots after the first evenly round the cap: 9 spots give steps of 45
            // degrees, 5 give 90. There must be more than one, because a single spot would divide
            // by zero and have no valid place.
            float turn = 360f * i / (spots - 1) + 10;
            var place = Space.Turned(0, turn, 0);
            var (sin, cos) = MathF.SinCos(high * MathF.PI / 180);
            // A point on the pressed half ball, carried round by the turn. The 0.8 is the scale of
            // the cap above; if one changes without the other, the spots float or sink.
            var at = Vector3.Transform(new(0, 0.8f * sin * radius, -cos * radius), place);
            // Pressed to 0.3, the ball is 0.12 * radius high. Lowering it by half of that puts its
            // middle on the surface, so one half shows.
            var flat = new MeshBuilder().Add(spot, Cream, at: new(0, -0.06f * radius, 0), scale: new(1, 0.3f, 1)).Build();
            // Tips the spot from lying flat towards the slope: by 12 degrees near the top, by 68
            // in the lower row. Then it goes round with its place.
            cap.Add(flat, White, at, new(high - 90, turn, 0));
        }
        return cap.Build();
    }

    /// <summary>
    /// Stands on the ground and comes 0.16 towards the viewer from where it is put. It is white so
    /// that the paint given by the caller decides its colour.
    /// </summary>
    static Mesh Door(float width, float height)
    {
        float half = width / 2;
        // The corners at the foot are listed twice and the upper ones once: a doubled corner stays
        // sharp, while half the width as rounding makes the top an arch.
        return new MeshBuilder()
            .Add(
                Shape.Extrude(0.16f, 0.03f, half, (-half, 0), (-half, 0), (half, 0), (half, 0), (half, height), (-half, height)),
                White,
                turn: new(-90, 0, 0)
            )
            .Build();
    }

    // Smiles more broadly than others do, on a head about as wide as one unit.
    static Mesh Face() =>
        new MeshBuilder()
            .Add(Smiles.Eyes(0.36f), White, scale: new(1.15f))
            .Add(Shape.Tube(0.035f, (-0.14f, -0.12f, -0.01f), (0, -0.32f, -0.02f), (0.14f, -0.12f, -0.01f)), Ink)
            .AddPair(Shape.Ball(0.09f), Rgb(0xFF9FA8), at: new(0.3f, -0.25f, 0.1f), scale: new(1.1f, 0.8f, 0.6f))
            .Build();

    static Mesh Castle()
    {
        // The roof begins at 0.78, just under the top of the wall at 0.8, so no gap shows.
        var tower = new MeshBuilder()
            .Add(Shape.Cylinder(0.2f, 0.8f, 0.03f), Cream)
            .Add(Shape.Lathe(0.04f, (0.29f, 0), (0, 0.5f)), Rgb(0x8A5BE8), at: new(0, 0.78f, 0))
            .Build();
        // The same tower three times; the middle one stands higher and larger behind the others
        // and rises above them.
        return new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.54f, 0.5f, 0.04f), Rgb(0xFFD3E6))
            .AddPair(tower, White, at: new(0.5f, 0, -0.06f))
            .Add(tower, White, at: new(0, 0.3f, 0.1f), scale: new(1.2f, 1.1f, 1.2f))
            .Build();
    }

    /// <summary>
    /// The five points start at 0.16, below the rim at 0.2, so they grow out of the band. The red
    /// stone sits on the front, outside the band.
    /// </summary>
    static Mesh Crown() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.24f, 0), (0.3f, 0.2f)), Gold)
            .AddAround(5, Shape.Gem(4, (0.13f, 0), (0, 0.26f)), LightGold, at: new(0, 0.16f, -0.22f))
            .Add(Shape.Ball(0.07f), Red, at: new(0, 0.03f, -0.29f))
            .Build();
}
