/*
 * Assembles farm toys from simple solids: a method adds coloured shapes to a MeshBuilder, with a
 * place, a turn in degrees and a scale, and ends with Build. Parts needed more than once, such as
 * a wheel or a bale, are built first and then added whole. The windmill differs: it joins two
 * meshes from Sights into a Figure whose sails are a Joint. The methods share one colour and do
 * not call one another. Heights grow from the ground near y = 0, and the viewer looks from
 * negative z.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What belongs to a farm.</summary>
static class Fields
{
    static readonly Color Straw = Rgb(0xFFCF5A);

    public static Mesh Barn()
    {
        (float, float)[] front = [(-1.1f, 0), (1.1f, 0), (1.1f, 1.2f), (0.7f, 1.9f), (0, 2.3f), (-0.7f, 1.9f), (-1.1f, 1.2f)];
        (float, float)[] roof =
        [
            (-1.3f, 1.06f),
            (-0.84f, 1.94f),
            (0, 2.44f),
            (0.84f, 1.94f),
            (1.3f, 1.06f),
            (1.44f, 1.16f),
            (0.94f, 2.1f),
            (0, 2.66f),
            (-0.94f, 2.1f),
            (-1.44f, 1.16f),
        ];
        // One beam serves both halves of the cross. At 1.1 long and tilted by 40 degrees it spans
        // about 0.71 sideways and 0.84 upwards, which keeps it within the door of 0.94 by 1.02.
        var beam = Shape.Box(0.1f, 1.1f, 0.08f, 0.03f);
        // An upright extrusion runs from its z towards the viewer, so half the depth as z centres
        // it: the walls go from 1.1 to -1.1, and the roof, from 1.25 to -1.25, overhangs them by
        // 0.15.
        return new MeshBuilder()
            .Add(Shape.Extrude(2.2f, 0.04f, 0.05f, front), Red, at: new(0, 0, 1.1f), turn: Shape.Upright)
            .Add(Shape.Extrude(2.5f, 0.05f, 0.05f, roof), Rgb(0x6B6FA8), at: new(0, 0, 1.25f), turn: Shape.Upright)
            .Add(Shape.Box(1.1f, 1.14f, 0.1f, 0.03f), White, at: new(0, 0, -1.1f))
            .Add(Shape.Box(0.94f, 1.02f, 0.1f, 0.03f), Rgb(0xC93448), at: new(0, 0.02f, -1.14f))
            .AddPair(beam, White, at: new(0.38f, 0.04f, -1.2f), turn: new(0, 0, 40))
            .Add(Shape.Cylinder(0.26f, 0.1f, 0.03f), White, at: new(0, 1.6f, -1.08f), turn: Shape.Upright)
            .Add(Shape.Cylinder(0.18f, 0.14f, 0.03f), Ink, at: new(0, 1.6f, -1.08f), turn: Shape.Upright)
            .Build();
    }

    /// <summary>To be shown in any colour.</summary>
    public static Figure Windmill() => new(Sights.Mill, new Joint(Sights.Sails, new(0, 1.86f, -0.68f)) { Turns = 90 });

    public static Mesh Tractor()
    {
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.5f, 0.26f, 0.1f), Ink).Add(Shape.Cylinder(0.26f, 0.3f, 0.05f), Gold).Build();
        // White keeps the wheel's own colours. The scale counts before the turn, so 0.6 on x and z
        // cuts the radius from 0.5 to 0.3 but not the thickness. The axle's height has to equal
        // the radius, or the wheel leaves the ground.
        return new MeshBuilder()
            .Add(Shape.Box(1.1f, 0.5f, 0.6f, 0.12f), Rgb(0x3CC46B), at: new(0.4f, 0.4f, 0))
            .Add(Shape.Box(0.7f, 0.9f, 0.7f, 0.1f), Rgb(0x3CC46B), at: new(-0.4f, 0.4f, 0))
            .Add(Shape.Box(0.52f, 0.44f, 0.74f, 0.06f), Rgb(0xBFE8FF), at: new(-0.4f, 0.86f, 0))
            .Add(Shape.Box(0.9f, 0.12f, 0.86f, 0.05f), Gold, at: new(-0.4f, 1.34f, 0))
            .Add(Shape.Cylinder(0.06f, 0.6f, 0.02f), Ink, at: new(0.6f, 0.86f, 0))
            .Add(wheel, White, at: new(-0.5f, 0.5f, -0.36f), turn: Shape.Upright)
            .Add(wheel, White, at: new(-0.5f, 0.5f, 0.62f), turn: Shape.Upright)
            .Add(wheel, White, at: new(0.7f, 0.3f, -0.32f), turn: Shape.Upright, scale: new(0.6f, 1, 0.6f))
            .Add(wheel, White, at: new(0.7f, 0.3f, 0.58f), turn: Shape.Upright, scale: new(0.6f, 1, 0.6f))
            .Build();
    }

    public static Mesh Cow()
    {
        var leg = Shape.Cylinder(0.13f, 0.5f, 0.05f);
        // The head sits near x = -0.73, off the middle line, so its ears are placed one by one;
        // AddPair suits the legs, which stand evenly about x = 0.
        return new MeshBuilder()
            .Add(Shape.Ball(0.5f), White, at: new(0, 0.34f, 0), scale: new(1.36f, 0.9f, 0.94f))
            .Add(Shape.Ball(0.3f), Ink, at: new(0.2f, 0.72f, -0.18f), scale: new(1, 0.8f, 0.8f))
            .Add(Shape.Ball(0.24f), Ink, at: new(-0.42f, 0.6f, -0.2f), scale: new(0.8f, 1, 0.8f))
            .AddPair(leg, White, at: new(0.42f, 0, -0.2f))
            .AddPair(leg, White, at: new(0.42f, 0, 0.22f))
            .Add(Shape.Ball(0.36f), White, at: new(-0.72f, 0.7f, -0.3f))
            .Add(Shape.Ball(0.26f), Rgb(0xFFB3CB), at: new(-0.74f, 0.68f, -0.58f), scale: new(1.1f, 0.7f, 0.7f))
            .Add(Smiles.Eyes(0.34f), White, at: new(-0.74f, 1.18f, -0.6f))
            .Add(Shape.Ball(0.12f), Ink, at: new(-1.1f, 1.1f, -0.2f), scale: new(1.4f, 0.7f, 0.8f))
            .Add(Shape.Ball(0.12f), Ink, at: new(-0.36f, 1.1f, -0.2f), scale: new(1.4f, 0.7f, 0.8f))
            .Build();
    }

    public static Mesh HayBales()
    {
        var bale = new MeshBuilder()
            .Add(Shape.Cylinder(0.42f, 0.8f, 0.06f), Straw)
            .Add(Shape.Ring(0.26f, 0.06f), Rgb(0xE8A93A), at: new(0, 0.77f, 0))
            .Build();
        // The bales have radius 0.42. The third is 0.44 aside and 0.74 up from either of the
        // others, about 0.86 away, just over two radii, so it rests on both without cutting in.
        return new MeshBuilder()
            .Add(bale, White, at: new(-0.44f, 0.42f, 0.4f), turn: Shape.Upright)
            .Add(bale, White, at: new(0.44f, 0.42f, 0.4f), turn: Shape.Upright)
            .Add(bale, White, at: new(0, 1.16f, 0.4f), turn: Shape.Upright)
            .Build();
    }

    public static Mesh Sunflower()
    {
        var head = new MeshBuilder()
            .AddAround(10, Shape.Ball(0.13f), Gold, at: new(0.34f, 0, 0), scale: new(1.4f, 0.5f, 0.9f))
            .Add(Shape.Cylinder(0.26f, 0.14f, 0.06f), Rgb(0x8A5528))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Tube(0.05f, (0, 0, 0), (0, 1.2f, 0)), Rgb(0x3CC46B))
            .AddPair(Shape.Ball(0.16f), Rgb(0x3CC46B), at: new(0.18f, 0.4f, 0), scale: new(1.3f, 0.5f, 0.8f))
            .Add(head, White, at: new(0, 1.24f, 0), turn: new(-58, 0, 0))
            .Build();
    }

    public static Mesh Fence()
    {
        var fence = new MeshBuilder();
        // Subtracting 2 centres the five pales, from x = -0.8 to 0.8. Another count needs another
        // offset and other rails.
        for (int i = 0; i < 5; i++)
            fence.Add(
                Shape.Extrude(0.1f, 0.03f, 0.04f, (-0.1f, 0), (0.1f, 0), (0.1f, 0.6f), (0, 0.72f), (-0.1f, 0.6f)),
                White,
                at: new(0.4f * (i - 2), 0, 0),
                turn: Shape.Upright
            );
        return fence
            .Add(Shape.Box(2, 0.1f, 0.06f, 0.02f), White, at: new(0, 0.2f, 0))
            .Add(Shape.Box(2, 0.1f, 0.06f, 0.02f), White, at: new(0, 0.42f, 0))
            .Build();
    }
}
