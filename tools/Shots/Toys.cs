/*
 * Builds small coloured meshes out of simple shapes, one toy for each method. The methods share
 * only the colours; each call joins its parts in a new MeshBuilder and returns the built mesh.
 * Heights count up from a ground at y 0, and parts reach into one another so that no gap shows at
 * a joint. Some toys are first built as a mesh of their own and then added to a second builder,
 * which tilts, scales or repeats them whole. Such a mesh is passed White, where a bare shape is
 * passed its colour.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Shots;

/// <summary>Ten toys, each made for a cell of the board and for a viewer who looks down on it.</summary>
static class Toys
{
    static readonly Color Ink = Rgb(0x3A2C77);
    static readonly Color Cream = Rgb(0xFFF1DC);
    static readonly Color Gold = Rgb(0xFFC62E);
    static readonly Color Red = Rgb(0xF4485E);
    static readonly Color Wood = Rgb(0xB97842);
    static readonly Color LightWood = Rgb(0xD9A066);

    public static Mesh HoneyPot()
    {
        // Both drips start at the same point inside the rim, go over it and hang down outside,
        // this one to 0.3 and the short one to 0.52. Their points lie away from the middle, so a
        // turn about the upright axis moves them along the rim without a new position.
        var longDrip = Shape.Tube(0.1f, 0.085f, (0, 0.78f, -0.46f), (0, 0.8f, -0.68f), (0, 0.3f, -0.72f));
        var shortDrip = Shape.Tube(0.1f, 0.09f, (0, 0.78f, -0.46f), (0, 0.8f, -0.66f), (0, 0.52f, -0.68f));
        return new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.5f, 0), (0.74f, 0.3f), (0.62f, 0.75f), (0.4f, 0.8f)), Rgb(0xE8793A))
            .Add(Shape.Ring(0.46f, 0.2f), Gold, at: new(0, 0.68f, 0))
            .Add(Shape.Cylinder(0.42f, 0.1f, 0.05f), Rgb(0xFFA91F), at: new(0, 0.7f, 0))
            .Add(longDrip, Gold, turn: new(0, 8, 0))
            .Add(shortDrip, Gold, turn: new(0, -26, 0))
            .Add(shortDrip, Gold, turn: new(0, 50, 0))
            .Add(Shape.Tube(0.055f, (0.05f, 0.7f, 0.05f), (0.4f, 1.3f, 0.3f)), LightWood)
            .Add(Shape.Ball(0.1f), Wood, at: new(0.4f, 1.22f, 0.3f))
            .Build();
    }

    public static Mesh Nest()
    {
        // Lies across the z axis, so that copies set out along z and carried round the nest follow
        // its rim.
        var twig = Shape.Tube(0.045f, (-0.28f, 0, 0), (0, 0, -0.08f), (0.28f, 0.04f, 0));
        // The floor is 0.14 high, and the eggs stand on it at that same height. Seven twigs above
        // and five below, with opposite slants, keep the two rows from lining up.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.14f, 0.05f), Rgb(0x6E4526))
            .Add(Shape.Ring(0.54f, 0.2f), Rgb(0x94602F))
            .Add(Shape.Ring(0.57f, 0.18f), Wood, at: new(0, 0.14f, 0))
            .AddAround(7, twig, LightWood, at: new(0, 0.3f, -0.56f), turn: new(0, 10, 6))
            .AddAround(5, twig, Rgb(0x94602F), at: new(0, 0.2f, -0.6f), turn: new(0, -8, -8))
            .Add(Shape.Egg(0.2f, 0.5f), Cream, at: new(-0.2f, 0.14f, -0.12f), turn: new(-12, 0, 14))
            .Add(Shape.Egg(0.2f, 0.5f), Rgb(0x8FCBFF), at: new(0.21f, 0.14f, -0.08f), turn: new(-8, 0, -16))
            .Add(Shape.Egg(0.2f, 0.5f), Rgb(0xFFB3CB), at: new(0, 0.14f, 0.22f), turn: new(14, 0, 4))
            .Build();
    }

    public static Mesh Gift()
    {
        // Ends where it begins, at the origin, so both ends vanish in the knot. It reaches only to
        // one side; AddPair supplies the other half of the bow.
        var loop = Shape.Tube(0.095f, (0, 0, 0), (0.3f, 0.34f, 0.24f), (0.68f, 0.24f, 0), (0.3f, 0.12f, -0.24f), (0, 0, 0));
        // The ribbons must stand out from the lid: they are 1.11 wide against its 1.08, and 0.73
        // high against its top at 0.5 + 0.2 = 0.7. With equal sizes the faces would coincide.
        return new MeshBuilder()
            .Add(Shape.Box(0.96f, 0.6f, 0.96f, 0.06f), Rgb(0xF0568F))
            .Add(Shape.Box(1.08f, 0.2f, 1.08f, 0.06f), Rgb(0xFF7FB0), at: new(0, 0.5f, 0))
            .Add(Shape.Box(0.22f, 0.73f, 1.11f, 0.03f), Gold)
            .Add(Shape.Box(1.11f, 0.73f, 0.22f, 0.03f), Gold)
            .AddPair(loop, Rgb(0xFFD95C), at: new(0, 0.74f, 0))
            .AddPair(Shape.Tube(0.07f, 0.05f, (0, 0, 0), (0.16f, 0.06f, -0.2f), (0.3f, 0, -0.42f)), Gold, at: new(0, 0.76f, 0))
            .Add(Shape.Ball(0.14f), Gold, at: new(0, 0.7f, 0))
            .Build();
    }

    public static Mesh Clock()
    {
        // Lies on its back while it is put together.
        var clock = new MeshBuilder()
            .Add(Shape.Cylinder(0.56f, 0.3f, 0.1f), Rgb(0x2FB5C6))
            .Add(Shape.Ring(0.5f, 0.12f), Rgb(0x7BE6EE), at: new(0, 0.22f, 0))
            .Add(Shape.Cylinder(0.46f, 0.06f, 0.02f), Rgb(0xFFFFFF), at: new(0, 0.25f, 0))
            .AddAround(4, Shape.Box(0.05f, 0.03f, 0.11f, 0.015f), Ink, at: new(0, 0.3f, 0.35f))
            .Add(Shape.Box(0.07f, 0.04f, 0.27f, 0.02f), Ink, at: new(-0.08f, 0.31f, 0.08f), turn: new(0, -45, 0))
            .Add(Shape.Box(0.055f, 0.04f, 0.34f, 0.02f), Red, at: new(0.07f, 0.32f, 0.13f), turn: new(0, 28, 0))
            .Add(Shape.Cylinder(0.06f, 0.09f, 0.03f), Ink, at: new(0, 0.3f, 0))
            .AddPair(Shape.Lathe(Shape.Soft, (0.24f, 0), (0.24f, 0), (0.24f, 0.3f)), Gold, at: new(0.3f, 0.15f, 0.5f), turn: new(90, 31, 0))
            .AddPair(Shape.Tube(0.07f, (0.25f, 0.12f, -0.45f), (0.4f, 0.12f, -0.68f)), Gold)
            .Add(Shape.Ball(0.08f), Red, at: new(0, 0.07f, 0.64f))
            .Build();
        // Up to here the face looks upwards and the layers could be stacked by height alone: marks
        // at 0.3, one hand at 0.31, the other at 0.32. The tilt now applies to all of them at
        // once. It swings the feet below the ground, and the lift of 0.55 makes up for that.
        return new MeshBuilder().Add(clock, White, at: new(0, 0.55f, 0.1f), turn: new(-48, 0, 0)).Build();
    }

    public static Mesh Duck()
    {
        // The water is 0.06 high and the duck starts at 0.02, so its lowest 0.04 is under the
        // surface.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.74f, 0.06f, 0.03f), Rgb(0x6FC8FF))
            .Add(Shape.Ring(0.66f, 0.05f), Rgb(0xC9EEFF), at: new(0, 0.035f, 0))
            .Add(Sights.Duck, White, at: new(0, 0.02f, 0.06f), turn: new(0, 36, 0))
            .Build();
    }

    public static Mesh Mushroom()
    {
        var dot = Shape.Cylinder(0.11f, 0.06f, 0.03f);
        // One wide dot sits on top and six smaller ones lean outwards around it. They belong to
        // the cap's mesh, so both mushrooms below get them in the right scale.
        var cap = new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.6f, 0), (0.64f, 0.62f)), Red)
            .Add(dot, White, at: new(0.02f, 0.58f, -0.02f), scale: new(1.4f, 1, 1.4f))
            .AddAround(6, dot, White, at: new(0, 0.48f, -0.44f), turn: new(-28, 0, 0))
            .Build();
        // Each stem goes on into its cap: the large one is 0.7 high with the cap at 0.52, the
        // small one ends at 0.35 with the cap at 0.24.
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.66f, 0.1f, 0.05f), Rgb(0x5FD67F))
            .Add(Shape.Lathe(Shape.Soft, (0.34f, 0), (0.3f, 0.3f), (0.2f, 0.7f)), Cream, at: new(-0.05f, 0, -0.2f), turn: new(14, 0, 0))
            .Add(cap, White, at: new(-0.05f, 0.52f, 0.06f), turn: new(10, 20, 0), scale: new(0.95f))
            .Add(Shape.Cylinder(0.1f, 0.3f, 0.05f), Cream, at: new(0.42f, 0.05f, -0.36f))
            .Add(cap, White, at: new(0.42f, 0.24f, -0.34f), turn: new(0, 50, -8), scale: new(0.38f))
            .Build();
    }

    public static Mesh Gem()
    {
        var cut = Shape.Gem(8, (0, 0), (0.62f, 0.58f), (0.62f, 0.63f), (0.38f, 0.86f));
        // Set at 0.85 and 0.02 high, it ends at 0.87, a hair above the stone's top at 0.86, so the
        // light facet is not hidden in it.
        var table = Shape.Gem(8, (0.33f, 0), (0.33f, 0.02f));
        Mesh Stone(uint color, uint light) => new MeshBuilder().Add(cut, Rgb(color)).Add(table, Rgb(light), at: new(0, 0.85f, 0)).Build();
        return new MeshBuilder()
            .Add(Stone(0x34D0DE, 0xE4FDFF), White, at: new(0.02f, 0.1f, -0.4f), turn: new(34, 12, 0), scale: new(1.1f))
            .Add(Stone(0xFF7FB0, 0xFFECF4), White, at: new(-0.42f, 0.1f, -0.5f), turn: new(30, 20, 20), scale: new(0.42f))
            .Add(Stone(0xFFC62E, 0xFFFBE0), White, at: new(0.46f, 0.08f, -0.48f), turn: new(34, -20, -24), scale: new(0.34f))
            .Build();
    }

    public static Mesh Lock()
    {
        // Lies flat, with the shackle along z. The body reaches from -0.54 to 0.3 in z, so the
        // shackle's ends at 0.2 are buried in it.
        var padlock = new MeshBuilder()
            .Add(
                Shape.Tube(0.1f, (-0.28f, 0.17f, 0.2f), (-0.28f, 0.17f, 0.78f), (0.28f, 0.17f, 0.78f), (0.28f, 0.17f, 0.2f)),
                Rgb(0xC9CCF2)
            )
            .Add(Shape.Box(1.02f, 0.36f, 0.84f, 0.12f), Gold, at: new(0, 0, -0.12f))
            .Add(Shape.Box(0.8f, 0.1f, 0.62f, 0.05f), Rgb(0xFFDF7E), at: new(0, 0.3f, -0.12f))
            .Add(Shape.Cylinder(0.12f, 0.04f, 0.01f), Ink, at: new(0, 0.38f, -0.04f))
            .Add(
                Shape.Extrude(0.04f, 0.01f, 0.02f, (-0.05f, 0), (0.05f, 0), (0.1f, -0.26f), (-0.1f, -0.26f)),
                Ink,
                at: new(0, 0.38f, -0.06f)
            )
            .Build();
        // The tilt lowers the edge at z -0.54 by about 0.31; the lift of 0.36 brings it back above
        // the ground.
        return new MeshBuilder().Add(padlock, White, at: new(0, 0.36f, 0), turn: new(-35, 0, 0)).Build();
    }

    public static Mesh Cactus()
    {
        var green = Rgb(0x43C968);
        // The trunk has no core: seven bent tubes stand so close round the middle that they read
        // as ribs. They start at 0.36, under the top of the soil at 0.33 + 0.06 = 0.39.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.38f, 0), (0.5f, 0.36f)), Rgb(0xE8793A))
            .Add(Shape.Ring(0.5f, 0.16f), Rgb(0xFF9A5C), at: new(0, 0.28f, 0))
            .Add(Shape.Cylinder(0.46f, 0.06f, 0.02f), Rgb(0x7A4A2B), at: new(0, 0.33f, 0))
            .AddAround(7, Shape.Tube(0.15f, 0.12f, (0, 0.36f, -0.16f), (0, 0.8f, -0.26f), (0, 1.2f, -0.06f)), green)
            .AddPair(Shape.Tube(0.125f, (0.2f, 0.62f, 0), (0.62f, 0.62f, 0), (0.62f, 1.04f, 0)), Rgb(0x5FD67F))
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.08f, Outline.Star(5, 0.27f, 0.15f)),
                Rgb(0xFF7FB0),
                at: new(0, 1.25f, 0),
                turn: new(-14, 0, 0)
            )
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 1.27f, -0.02f))
            .Build();
    }
}
