/*
 * Builds the airport toys out of simple shapes, in code and without stored models. Each public
 * method starts from a new MeshBuilder and adds painted parts; what stands still comes back as one
 * Mesh, while Helicopter gives a Figure, because its rotor moves apart from the body. Y points up,
 * the viewer is on the side of negative z, and negative x is on his left. Parts that touch overlap
 * by a few hundredths, so that no gap shows between them. Parts built beforehand, such as those of
 * Windsock and Suitcase, bring their own paints and are added with White. Nothing is shared but
 * the two colours.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What belongs to an airport.</summary>
static class Airfield
{
    static readonly Color Glass = Rgb(0x6FD3FF);
    static readonly Color Slate = Rgb(0x5C6496);

    public static Mesh ControlTower()
    {
        // Goes from the ground up, and the heights depend on each other: the glass starts at 2.88
        // and is 0.66 high, so it ends at 3.54, just inside the roof that starts at 3.5. The eight
        // white struts lean outwards like the glass, from 0.74 to 0.95 against its 0.72 to 0.94,
        // so they lie on its outside. Whoever makes one storey higher must lift everything above
        // it.
        var tower = new MeshBuilder()
            .Add(Shape.Box(1.8f, 0.7f, 1.5f, 0.1f), Rgb(0xE8ECFF))
            .Add(Shape.Box(1.9f, 0.14f, 1.6f, 0.06f), Rgb(0xFF7A45), at: new(0, 0.66f, 0))
            .Add(Shape.Box(1.3f, 0.3f, 0.1f, 0.04f), Glass, at: new(0, 0.22f, -0.74f))
            .Add(Shape.Lathe(0.06f, (0.56f, 0.6f), (0.4f, 1.4f), (0.38f, 2.4f), (0.7f, 2.8f)), White)
            .Add(Shape.Ring(0.41f, 0.16f), Rgb(0xFF7A45), at: new(0, 1.56f, 0))
            .Add(Shape.Cylinder(0.98f, 0.16f, 0.06f), Rgb(0xFF7A45), at: new(0, 2.74f, 0))
            .Add(Shape.Lathe(0.05f, (0.72f, 0), (0.94f, 0.66f)), Glass, at: new(0, 2.88f, 0))
            .AddAround(8, Shape.Tube(0.04f, (0.74f, 0, 0), (0.95f, 0.64f, 0)), White, at: new(0, 2.9f, 0))
            .Add(Shape.Lathe(0.08f, (1.08f, 0), (0.86f, 0.24f)), White, at: new(0, 3.5f, 0))
            .Add(Shape.Lathe(0.06f, (0.3f, 0), (0.2f, 0.2f)), Rgb(0xFF7A45), at: new(0, 3.72f, 0))
            .Add(Shape.Cylinder(0.04f, 0.6f, 0.01f), Slate, at: new(0, 3.86f, 0))
            .Add(Shape.Ball(0.11f), Red, at: new(0, 4.4f, 0));
        return tower.Build();
    }

    /// <summary>A passenger plane that looks forward to the journey. Its nose points to the viewer.</summary>
    public static Mesh Jumbo()
    {
        // The outlines are pairs of x and z for the right-hand side, and AddPair mirrors them to
        // the left. The front edge of the wing runs from z -0.5 at the root to 0.44 at the tip,
        // which sweeps it back, away from the nose.
        var (paint, light) = (Rgb(0x3D8BFF), Rgb(0xDDEBFF));
        (float, float)[] wing = [(0.3f, -0.5f), (2.2f, 0.44f), (2.2f, 0.86f), (0.3f, 0.6f)];
        (float, float)[] tail = [(0.1f, 0), (0.9f, 0.4f), (0.9f, 0.66f), (0.1f, 0.5f)];
        // Upright lays a standing shape down so that its height runs towards the viewer. The body
        // starts at z 1.7 and is 3.2 long, so its nose ends at -1.5.
        var plane = new MeshBuilder()
            .Add(
                Shape.Lathe(Shape.Soft, (0.12f, 0), (0.5f, 0.9f), (0.72f, 1.7f), (0.74f, 2.5f), (0.5f, 3.2f)),
                White,
                at: new(0, 0.7f, 1.7f),
                turn: Shape.Upright
            )
            .Add(Shape.Ball(0.7f), light, at: new(0, -0.12f, -0.5f), scale: new(0.94f, 0.94f, 1.3f))
            .AddPair(Shape.Extrude(0.16f, 0.06f, 0.14f, wing), paint, at: new(0.1f, 0.46f, -0.1f), turn: new(0, 0, 6))
            .AddPair(Shape.Cylinder(0.24f, 0.7f, 0.1f), Red, at: new(1.16f, 0.36f, 0.34f), turn: Shape.Upright)
            .AddPair(Shape.Cylinder(0.17f, 0.1f, 0.03f), Ink, at: new(1.16f, 0.36f, -0.32f), turn: Shape.Upright)
            .AddPair(Shape.Extrude(0.12f, 0.04f, 0.1f, tail), paint, at: new(0, 0.76f, 1.1f))
            .Add(
                Shape.Extrude(0.16f, 0.05f, 0.14f, (0.5f, 0), (-0.5f, 0), (-0.74f, 1.1f), (-0.3f, 1.1f)),
                Red,
                at: new(0.08f, 0.86f, 1.1f),
                turn: new(-90, 90, 0)
            )
            .Add(Smiles.Smiling(1.24f), White, at: new(0, 1.36f, -1.2f), turn: new(44, 0, 0), scale: new(1.16f));
        // Four windows on each side, at z -0.4, -0.1, 0.2 and 0.5. They move inwards by 0.03 each
        // time, from x 0.64 to 0.55, because the body gets thinner towards the tail and they would
        // otherwise stand off it.
        for (int i = 0; i < 4; i++)
            plane.AddPair(Shape.Ball(0.09f), Glass, at: new(0.64f - 0.03f * i, 0.86f, 0.3f * i - 0.4f), scale: new(0.5f, 1.1f, 1));
        // The finished plane goes into a second builder, so that one tilt of 10 degrees turns all
        // its parts together.
        return new MeshBuilder().Add(plane.Build(), White, turn: new(10, 0, 0)).Build();
    }

    /// <summary>Where planes begin to fly, towards the viewer. It has lamps on both sides, and a windsock.</summary>
    public static Mesh Runway()
    {
        // The strip is 0.06 high. The markings start at 0.04 and are as thick as that, so they end
        // at 0.08 and show 0.02 above it instead of lying buried.
        var runway = new MeshBuilder().Add(Shape.Box(1.9f, 0.06f, 4.8f, 0.03f), Rgb(0x4E5688));
        // One loop makes two kinds of marking. Across the near end lie four bars, at x -0.57,
        // -0.19, 0.19 and 0.57; 1.5 is the middle of the indices 0 to 3. Along the middle run four
        // dashes, at z -1.1, -0.1, 0.9 and 1.9, each 0.56 long with a gap of 0.44.
        for (int i = 0; i < 4; i++)
            runway
                .Add(Shape.Box(0.2f, 0.04f, 0.6f, 0.015f), White, at: new(0.38f * (i - 1.5f), 0.04f, -1.9f))
                .Add(Shape.Box(0.12f, 0.04f, 0.56f, 0.015f), White, at: new(0, 0.04f, 1 * i - 1.1f));
        // Six lamps on each side, from z -2.2 to 2.2, which keeps them within the strip's ends at
        // 2.4. Their x of 0.95 is half its width, so they sit right on the edge.
        for (int i = 0; i < 6; i++)
            runway.AddPair(Shape.Ball(0.09f), LightGold, at: new(0.95f, 0, 0.88f * i - 2.2f));
        return runway.Add(Windsock(), White, at: new(-1.97f, 0, -2.06f), turn: new(0, -30, 0), scale: new(0.85f)).Build();
    }

    /// <summary>On the round place where it lands.</summary>
    public static Figure Helicopter()
    {
        var yellow = Rgb(0xFFC02B);
        // The short mast at the top belongs to the body and does not turn. It reaches from 1.2 to
        // 1.6, up through the blades at 1.54.
        var body = new MeshBuilder()
            .Add(Shape.Cylinder(1.16f, 0.1f, 0.04f), Rgb(0x7C86BC))
            .Add(Shape.Ring(0.98f, 0.08f), White, at: new(0, 0.05f, 0))
            .AddPair(Shape.Tube(0.05f, (0.34f, 0.2f, -0.6f), (0.34f, 0.2f, 0.5f)), Ink)
            .AddPair(Shape.Tube(0.04f, (0.34f, 0.2f, 0), (0.2f, 0.5f, 0)), Ink)
            .Add(Shape.Ball(0.5f), yellow, at: new(0, 0.34f, 0), scale: new(0.96f, 0.96f, 1.2f))
            .Add(Shape.Ball(0.42f), Glass, at: new(0, 0.46f, -0.28f), scale: new(0.96f, 0.9f, 1))
            .Add(Shape.Tube(0.16f, 0.08f, (0, 0.94f, 0.4f), (0, 1.06f, 1.5f)), yellow)
            .Add(
                Shape.Extrude(0.1f, 0.03f, 0.06f, (0.2f, 0), (-0.2f, 0), (-0.34f, 0.5f), (-0.06f, 0.5f)),
                Red,
                at: new(0.05f, 1, 1.4f),
                turn: new(-90, 90, 0)
            )
            .Add(Shape.Cylinder(0.08f, 0.4f, 0.02f), Ink, at: new(0, 1.2f, 0))
            .Build();
        // Two long boxes, 90 degrees apart, make a cross of four blades. Both have their middle at
        // x 0 and z 0, which must stay so: the rotor turns about the upright line through the
        // origin, and would swing round the mast if it were built off it.
        var rotor = new MeshBuilder()
            .Add(Shape.Box(2.5f, 0.06f, 0.2f, 0.02f), Red, at: new(0, 1.54f, 0), turn: new(0, 30, 0))
            .Add(Shape.Box(2.5f, 0.06f, 0.2f, 0.02f), Red, at: new(0, 1.54f, 0), turn: new(0, 120, 0))
            .Add(Shape.Ball(0.12f), Gold, at: new(0, 1.48f, 0));
        return new(body, new Joint(rotor.Build(), default) { Axis = Vector3.UnitY, Turns = 450 });
    }

    /// <summary>A small red plane looks out of it.</summary>
    public static Mesh Hangar()
    {
        (float, float)[] bow = [.. Treasures.Arc(0, 0, 1.3f, 0, 180)];
        // The bow is a half circle with a radius of 1.3, and its flat side is the floor. Laid
        // down, the shell runs from z 1.1 to -0.8. The dark, smaller bow in front of it passes for
        // the open inside, though the hangar is solid.
        var hangar = new MeshBuilder()
            .Add(Shape.Extrude(1.9f, 0.06f, Shape.Soft, bow), Rgb(0x53C6B4), at: new(0, 0, 1.1f), turn: Shape.Upright)
            .Add(
                Shape.Extrude(0.1f, 0.03f, Shape.Soft, bow),
                Rgb(0x3B4478),
                at: new(0, 0, -0.84f),
                turn: Shape.Upright,
                scale: new(0.84f, 1, 0.84f)
            );
        // Three ribs, starting at z 1.16, 0.24 and -0.68. At 1.05 times the size of the shell they
        // stand out from it by 0.065. The scale leaves y alone, since that is the thickness before
        // the rib is laid down.
        for (int i = 0; i < 3; i++)
            hangar.Add(
                Shape.Extrude(0.2f, 0.06f, Shape.Soft, bow),
                White,
                at: new(0, 0, 1.16f - 0.92f * i),
                turn: Shape.Upright,
                scale: new(1.05f, 1, 1.05f)
            );
        // The plane has no tail: its body reaches from about z -1.41 to -0.39, so the back part is
        // hidden behind the dark bow.
        return hangar
            .Add(Shape.Ball(0.34f), Red, at: new(0, 0.2f, -0.9f), scale: new(1, 1, 1.5f))
            .Add(Shape.Box(1.9f, 0.09f, 0.44f, 0.04f), Red, at: new(0, 0.62f, -0.94f))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 0.44f, -1.48f))
            .Add(Shape.Box(0.8f, 0.12f, 0.05f, 0.02f), Cream, at: new(0, 0.5f, -1.48f), turn: new(0, 0, 30))
            .AddPair(Shape.Cylinder(0.12f, 0.08f, 0.03f), Ink, at: new(0.24f, 0.12f, -1), turn: new(0, 0, -90))
            .Build();
    }

    /// <summary>It flies to the left.</summary>
    public static Mesh Airship()
    {
        // One outline serves for four fins, all at the right-hand end, as the ship flies to the
        // left. Two stand and two lie flat; the scale of -1 on z mirrors one of each kind to the
        // other side. The offsets of 0.05 are half the fin's thickness and bring its middle onto
        // the hull's axis, at height 1.
        var fin = Shape.Extrude(0.1f, 0.04f, 0.1f, (0.7f, 0.2f), (1.5f, 0.3f), (1.5f, 0.84f), (1.16f, 0.84f));
        // The hull is built standing, because lathes and cylinders have their axis along y. The
        // two bands go on before it is laid down, so that the one turn of 90 degrees takes them
        // along.
        var hull = new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.1f, -1.5f), (0.62f, -0.8f), (0.78f, 0.2f), (0.56f, 1.1f), (0.1f, 1.5f)), Rgb(0xFF9A3D))
            .Add(Shape.Cylinder(0.76f, 0.2f, 0.06f), Cream, at: new(0, 0.44f, 0))
            .Add(Shape.Cylinder(0.75f, 0.2f, 0.06f), Cream, at: new(0, -0.64f, 0))
            .Build();
        return new MeshBuilder()
            .Add(hull, White, at: new(0, 1, 0), turn: new(0, 0, 90))
            .Add(fin, Red, at: new(0, 1, 0.05f), turn: Shape.Upright)
            .Add(fin, Red, at: new(0, 1, 0.05f), turn: Shape.Upright, scale: new(1, 1, -1))
            .Add(fin, Red, at: new(0, 0.95f, 0))
            .Add(fin, Red, at: new(0, 0.95f, 0), scale: new(1, 1, -1))
            .Add(Shape.Box(0.9f, 0.34f, 0.44f, 0.12f), Blue, at: new(-0.1f, -0.02f, -0.3f))
            .Add(Shape.Box(0.7f, 0.14f, 0.48f, 0.04f), Rgb(0xFFF3B0), at: new(-0.1f, 0.1f, -0.3f))
            .Build();
    }

    /// <summary>A small tractor on the left, and suitcases behind it.</summary>
    public static Mesh LuggageTrain()
    {
        // The white hub is 0.03 thicker than the tyre, so it shows in front of it. Wheels are put
        // only on the side that the viewer sees.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.17f, 0.1f, 0.04f), Ink).Add(Shape.Cylinder(0.08f, 0.13f, 0.02f), White).Build();
        var cart = new MeshBuilder()
            .Add(Shape.Box(1, 0.1f, 0.74f, 0.04f), Toybox.Steel, at: new(0, 0.2f, 0))
            .Add(wheel, White, at: new(-0.3f, 0.16f, -0.32f), turn: Shape.Upright)
            .Add(wheel, White, at: new(0.3f, 0.16f, -0.32f), turn: Shape.Upright)
            .Build();
        // Each cart is 1 wide, so at x -0.1 and 1.1 they cover -0.6 to 0.4 and 0.6 to 1.6. The
        // dark rod runs from inside the tractor to inside the second cart and couples the three.
        // The suitcases start at 0.28, a little below the top of the carts at 0.3, so that they
        // don't float.
        return new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.34f, 0.7f, 0.1f), Gold, at: new(-1.3f, 0.16f, 0))
            .Add(Shape.Box(0.34f, 0.5f, 0.64f, 0.08f), Gold, at: new(-1.04f, 0.3f, 0))
            .Add(Shape.Ring(0.13f, 0.05f), Ink, at: new(-1.36f, 0.62f, 0), turn: new(0, 0, -30))
            .Add(wheel, White, at: new(-1.56f, 0.16f, -0.34f), turn: Shape.Upright)
            .Add(wheel, White, at: new(-1.04f, 0.16f, -0.34f), turn: Shape.Upright)
            .Add(cart, White, at: new(-0.1f, 0, 0))
            .Add(cart, White, at: new(1.1f, 0, 0))
            .Add(Shape.Tube(0.04f, (-0.9f, 0.24f, 0), (1, 0.24f, 0)), Ink)
            .Add(Suitcase(Red), White, at: new(-0.32f, 0.28f, 0), turn: new(0, 8, 0))
            .Add(Suitcase(Purple), White, at: new(0.14f, 0.28f, 0.04f), turn: new(0, -10, 0), scale: new(0.86f))
            .Add(Suitcase(Rgb(0x2FC4B5)), White, at: new(0.9f, 0.28f, 0), turn: new(0, -8, 0), scale: new(0.9f))
            .Add(Suitcase(Rgb(0xFF7FB0)), White, at: new(1.34f, 0.28f, 0), turn: new(0, 12, 0))
            .Build();
    }

    // It blows to the right.
    static Mesh Windsock()
    {
        var sock = new MeshBuilder();
        // Four rings, orange and white in turn. Each starts as wide as the one before it ends:
        // 0.32 to 0.27, then 0.27 to 0.22, and so on down to 0.12. They are 0.36 high but only
        // 0.34 apart, so they overlap.
        for (int i = 0; i < 4; i++)
            sock.Add(
                Shape.Lathe(0.03f, (0.32f - 0.05f * i, 0), (0.27f - 0.05f * i, 0.36f)),
                i % 2 == 0 ? Rgb(0xFF6B35) : White,
                at: new(0, 0.34f * i, 0)
            );
        // The sock is built standing. A turn of -90 degrees would lay it level to the right; the
        // other 8 let its end droop.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.3f, 0), (0.08f, 0.16f), (0.06f, 1.9f)), White)
            .Add(Shape.Ball(0.09f), Gold, at: new(0, 1.86f, 0))
            .Add(sock.Build(), White, at: new(0.08f, 1.66f, 0), turn: new(0, 0, -98))
            .Build();
    }

    /// <summary>
    /// Stands on its origin, so callers give the height of what it stands on. The strap is 0.03
    /// larger than the case in width and depth and therefore shows all round; the handle starts
    /// inside the case, below its top at 0.56.
    /// </summary>
    static Mesh Suitcase(Color color) =>
        new MeshBuilder()
            .Add(Shape.Box(0.4f, 0.56f, 0.56f, 0.07f), color)
            .Add(Shape.Box(0.43f, 0.08f, 0.59f, 0.03f), Cream, at: new(0, 0.24f, 0))
            .Add(Shape.Tube(0.035f, (0, 0.5f, -0.12f), (0, 0.68f, -0.12f), (0, 0.68f, 0.12f), (0, 0.5f, 0.12f)), Ink)
            .Build();
}
