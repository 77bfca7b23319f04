/*
 * Builds models for a western scene, from a rock with rails to a foal. Each public method fills a
 * MeshBuilder and returns the Mesh, or a Figure when it has a moving head or a Mouth point.
 * Private helpers make the layered rock and the solid round arch round their own origin, and the
 * tunnel puts both together. No method keeps state, but some numbers depend on another method: the
 * cactus stands on the height that the layers of the rock add up to.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>The old west, and its railway.</summary>
static class Prairie
{
    static readonly Color Bark = Rgb(0x8A5528);

    /// <summary>A red rock with a tunnel, a smaller one behind it, and the rails that come out. They end 4.7 before its middle.</summary>
    public static Mesh RockTunnel()
    {
        // Built once and added twice. The second is smaller and turned by 70 degrees, so that it
        // does not look like a copy.
        var rock = Rock();
        // No hole is cut. Two solid arches are set into the front, and the dark one reaches to z
        // -1.26 while the brown one ends at -1.2, so the dark face looks like the opening. Arch
        // lists its lower corners twice to keep them square. The cactus stands at 2.8 because the
        // rock ends at 2.86.
        var tunnel = new MeshBuilder()
            .Add(rock, White)
            .Add(rock, White, at: new(-1.9f, 0, 0.2f), turn: new(0, 70, 0), scale: new(0.62f, 0.7f, 0.62f))
            .Add(Sands.Cactus(), White, at: new(0.3f, 2.8f, 0.1f), turn: new(0, -50, 0), scale: new(0.42f))
            .Add(Arch(0.86f, 1.5f, 0.3f), Rgb(0x9A5B3A), at: new(0, 0, -0.9f))
            .Add(Arch(0.66f, 1.3f, 0.34f), Rgb(0x4A2A50), at: new(0, 0, -0.92f));
        // The sleepers lie from z -1.4 to -4.55, under the whole length of the rails.
        for (int i = 0; i < 8; i++)
            tunnel.Add(Shape.Box(1.1f, 0.08f, 0.2f, 0.02f), Bark, at: new(0, 0, -1.4f - 0.45f * i));
        // 3.6 long round z -2.9, so the rails start at -1.1, within the arches, and end at -4.7,
        // just past the last sleeper.
        return tunnel.AddPair(Shape.Box(0.1f, 0.14f, 3.6f, 0.03f), Toybox.Steel, at: new(0.36f, 0.03f, -2.9f)).Build();
    }

    // Layer upon layer, steep above a broad foot.
    static Mesh Rock()
    {
        (float, float)[] outline = [(-1.6f, -0.9f), (-0.3f, -1.2f), (1.4f, -0.9f), (1.7f, 0.3f), (0.8f, 1.2f), (-1.1f, 1)];
        (uint Color, float Breadth, float Height)[] layers =
        [
            (0xC9543F, 1.1f, 0.62f),
            (0xE9774F, 1.02f, 0.62f),
            (0xD05A42, 0.84f, 0.56f),
            (0xF79A62, 0.81f, 0.24f),
            (0xD9654A, 0.79f, 0.5f),
            (0xFFB074, 0.82f, 0.22f),
        ];
        var rock = new MeshBuilder();
        // The height at which the next layer starts: 0, 0.62, 1.24, 1.8, 2.04, 2.54.
        float foot = 0;
        foreach (var (color, breadth, height) in layers)
        {
            // Each layer is 0.1 taller than its step, so it runs into the next and their rounded
            // edges leave no gap. The last one ends at 2.54 + 0.32 = 2.86. The breadth scales x
            // and z only, so it does not disturb the heights.
            rock.Add(Shape.Extrude(height + 0.1f, 0.1f, 0.6f, outline), Rgb(color), at: new(0, foot, 0), scale: new(breadth, 1, breadth));
            foot += height;
        }
        return rock.Build();
    }

    /// <summary>
    /// The engine drives to negative z. Chimney, first puff and Mouth belong together: the Mouth is
    /// the point on which that puff stands.
    /// </summary>
    public static Figure SteamEngine()
    {
        var teal = Rgb(0x1FA79B);
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.36f, 0.14f, 0.04f), Red).Add(Shape.Cylinder(0.14f, 0.2f, 0.04f), Gold).Build();
        // Shape.Upright lays a cylinder along negative z from its point. The boiler is 1.6 long
        // and starts at z 0.4, so it ends at -1.2, inside the black disc that starts at -1.14. The
        // gold piece at the very front is not turned: it lies flat and narrows forward.
        var engine = new MeshBuilder()
            .Add(Shape.Box(0.86f, 0.2f, 2.5f, 0.05f), Red, at: new(0, 0.4f, 0))
            .Add(Shape.Cylinder(0.42f, 1.6f, 0.08f), teal, at: new(0, 0.98f, 0.4f), turn: Shape.Upright)
            .Add(Shape.Cylinder(0.45f, 0.12f, 0.03f), Gold, at: new(0, 0.98f, -0.2f), turn: Shape.Upright)
            .Add(Shape.Cylinder(0.45f, 0.14f, 0.04f), Ink, at: new(0, 0.98f, -1.14f), turn: Shape.Upright)
            .Add(Shape.Cylinder(0.3f, 0.1f, 0.04f), Gold, at: new(0, 0.98f, -1.24f), turn: Shape.Upright)
            .Add(Shape.Lathe(0.05f, (0.14f, 0), (0.14f, 0.34f), (0.36f, 0.62f), (0.24f, 0.82f)), Ink, at: new(0, 1.3f, -0.8f))
            .Add(Shape.Ring(0.33f, 0.09f), Gold, at: new(0, 1.88f, -0.8f))
            .Add(Shape.Lathe(0.12f, (0.18f, 0), (0.18f, 0.3f)), Gold, at: new(0, 1.34f, -0.14f))
            .Add(Shape.Box(0.3f, 0.3f, 0.24f, 0.05f), Red, at: new(0, 1.36f, -1.12f))
            .Add(Shape.Cylinder(0.12f, 0.08f, 0.03f), Rgb(0xFFF3A8), at: new(0, 1.51f, -1.2f), turn: Shape.Upright)
            .Add(Shape.Box(1, 1.2f, 0.84f, 0.06f), Red, at: new(0, 0.5f, 0.78f))
            .AddPair(Shape.Box(0.08f, 0.42f, 0.46f, 0.04f), Rgb(0xFFE7A0), at: new(0.5f, 1.08f, 0.78f))
            .Add(Shape.Box(1.24f, 0.14f, 1.1f, 0.06f), Ink, at: new(0, 1.66f, 0.76f))
            .Add(
                Shape.Extrude(0.42f, 0.05f, 0.06f, (-0.5f, 0), (0.5f, 0), (0.14f, -0.5f), (-0.14f, -0.5f)),
                Gold,
                at: new(0, 0.08f, -1.24f)
            )
            .Add(Shape.Ball(0.24f), White, at: new(0.06f, 2.1f, -0.76f))
            .Add(Shape.Ball(0.3f), White, at: new(0.1f, 2.34f, -0.5f))
            .Add(Shape.Ball(0.38f), White, at: new(0.16f, 2.6f, -0.1f));
        // The wheels stand at z -0.7, 0.08 and 0.86. The turn of -90 points the axis outward,
        // which brings the gold hub to the outside. Radius and height are both 0.36, so the rim
        // touches the ground.
        for (int i = 0; i < 3; i++)
            engine.AddPair(wheel, White, at: new(0.42f, 0.36f, 0.78f * i - 0.7f), turn: new(0, 0, -90));
        return new(engine.Build()) { Mouth = new(0.06f, 2.1f, -0.76f) };
    }

    /// <summary>The sheriff's house. The star tells.</summary>
    public static Mesh StarHouse()
    {
        (float, float)[] front =
        [
            (-1.2f, 0),
            (1.2f, 0),
            (1.2f, 2),
            (0.76f, 2),
            (0.76f, 2.4f),
            (0, 2.74f),
            (-0.76f, 2.4f),
            (-0.76f, 2),
            (-1.2f, 2),
        ];
        // Frame and pane are equally deep, so the pane is moved 0.03 forward; otherwise it would
        // vanish in the frame.
        var window = new MeshBuilder()
            .Add(Shape.Box(0.46f, 0.56f, 0.1f, 0.03f), Cream)
            .Add(Shape.Box(0.34f, 0.44f, 0.1f, 0.02f), Rgb(0xFFD95C), at: new(0, 0.06f, -0.03f))
            .Build();
        // The same front is used twice. The scale works before the turn, so its third number is
        // the height. The larger cream one ends at z -0.6 and the smaller one at -0.7, which
        // leaves the cream as a border. Star, door and windows have to reach past -0.7 to be seen.
        return new MeshBuilder()
            .Add(Shape.Box(2.1f, 1.2f, 1.2f, 0.05f), Rgb(0x3FA79D), at: new(0, 0, 0.1f))
            .Add(Shape.Extrude(0.14f, 0.04f, 0.06f, front), Cream, at: new(0, 0, -0.46f), turn: Shape.Upright, scale: new(1.06f, 1, 1.04f))
            .Add(
                Shape.Extrude(0.16f, 0.04f, 0.05f, front),
                Rgb(0x6CCFC0),
                at: new(0, 0, -0.54f),
                turn: Shape.Upright,
                scale: new(0.97f, 1, 0.97f)
            )
            .Add(Shape.Extrude(0.14f, 0.05f, 0.04f, Outline.Star(5, 0.42f, 0.2f)), Gold, at: new(0, 1.96f, -0.68f), turn: Shape.Upright)
            .Add(Shape.Box(2.5f, 0.12f, 1, 0.04f), LightWood, at: new(0, 0, -1.1f))
            .Add(Shape.Box(2.5f, 0.1f, 0.7f, 0.04f), Red, at: new(0, 1.26f, -1.04f), turn: new(-14, 0, 0))
            .AddPair(Shape.Cylinder(0.07f, 1.2f, 0.02f), Cream, at: new(1.1f, 0.06f, -1.3f))
            .Add(Shape.Box(0.5f, 0.86f, 0.1f, 0.03f), Bark, at: new(0, 0.1f, -0.72f))
            .AddPair(window, White, at: new(0.68f, 0.36f, -0.72f))
            .Build();
    }

    public static Mesh WaterTower()
    {
        // The parts overlap on purpose: the tank starts at 1.46 in a disc that ends at 1.48, and
        // its top at 2.56 is inside the roof, which starts at 2.52.
        var tower = new MeshBuilder()
            .AddAround(4, Shape.Tube(0.08f, (0.66f, 0, 0.66f), (0.46f, 1.4f, 0.46f)), Bark)
            .AddAround(4, Shape.Box(1.1f, 0.1f, 0.08f, 0.02f), Toybox.Wood, at: new(0, 0.6f, 0.58f))
            .Add(Shape.Cylinder(0.86f, 0.12f, 0.04f), Bark, at: new(0, 1.36f, 0))
            .Add(Shape.Lathe(0.06f, (0.76f, 0), (0.7f, 1.1f)), LightWood, at: new(0, 1.46f, 0))
            .Add(Shape.Lathe(0.08f, (0.92f, 0), (0, 0.6f)), Rgb(0x3E7FD9), at: new(0, 2.52f, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 3.04f, 0))
            .Add(Shape.Tube(0.08f, (-0.6f, 1.66f, -0.3f), (-1, 1.6f, -0.4f), (-1.06f, 1.1f, -0.4f)), Ink);
        // The upper hoop is smaller, 0.7 after 0.73, because the tank narrows from 0.76 to 0.7.
        for (int i = 0; i < 2; i++)
            tower.Add(Shape.Ring(0.73f - 0.03f * i, 0.08f), Rgb(0x3E7FD9), at: new(0, 1.66f + 0.56f * i, 0));
        return tower.Build();
    }

    /// <summary>Its shaft points to the left.</summary>
    public static Mesh CoveredWagon()
    {
        (float, float)[] bow = [.. Treasures.Arc(0, 0, 0.7f, 0, 180)];
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(0.36f, 0.1f), Red)
            .Add(Shape.Box(0.7f, 0.07f, 0.08f, 0.02f), LightWood)
            .Add(Shape.Box(0.08f, 0.07f, 0.7f, 0.02f), LightWood)
            .Add(Shape.Cylinder(0.1f, 0.14f, 0.03f), Gold)
            .Build();
        // Built on end, with its length going up and the hoops at 0.2, 0.89 and 1.58 along it.
        // They are 1.05 times as wide, so they stand out from the cloth.
        var cover = new MeshBuilder().Add(Shape.Extrude(1.9f, 0.08f, Shape.Soft, bow), Cream);
        for (int i = 0; i < 3; i++)
            cover.Add(
                Shape.Extrude(0.12f, 0.04f, Shape.Soft, bow),
                Rgb(0xE9C48E),
                at: new(0, 0.2f + 0.69f * i, 0),
                scale: new(1.05f, 1, 1.05f)
            );
        // The turn of (-90, 90, 0) lays the cover along x, from 0.95 to -0.95. An upright wheel
        // grows toward negative z on both sides of the wagon, so the front ones start at -0.56 but
        // the rear ones at 0.66, to stay clear of the box, whose sides are at 0.55.
        return new MeshBuilder()
            .Add(Shape.Box(2, 0.4f, 1.1f, 0.06f), Blue, at: new(0, 0.42f, 0))
            .Add(Shape.Box(2.1f, 0.1f, 1.2f, 0.04f), LightWood, at: new(0, 0.78f, 0))
            .Add(cover.Build(), White, at: new(0.95f, 0.84f, 0), turn: new(-90, 90, 0))
            .Add(Shape.Tube(0.06f, (-0.9f, 0.46f, 0), (-1.8f, 0.1f, 0)), Bark)
            .Add(wheel, White, at: new(-0.62f, 0.4f, -0.56f), turn: Shape.Upright)
            .Add(wheel, White, at: new(0.62f, 0.4f, -0.56f), turn: Shape.Upright)
            .Add(wheel, White, at: new(-0.62f, 0.4f, 0.66f), turn: Shape.Upright)
            .Add(wheel, White, at: new(0.62f, 0.4f, 0.66f), turn: Shape.Upright)
            .Build();
    }

    /// <summary>A foal with a hat that is too large for it.</summary>
    public static Figure Foal()
    {
        var (coat, mane) = (Rgb(0xC97B45), Rgb(0xFFE3B0));
        var leg = new MeshBuilder().Add(Shape.Cylinder(0.13f, 0.6f, 0.05f), coat).Add(Shape.Cylinder(0.15f, 0.18f, 0.05f), mane).Build();
        // Stands on its own origin, so it can be tilted on the head in one piece. The two discs
        // turned by 20 degrees bend the brim up at the sides.
        var hat = new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.08f, 0.04f), Red, scale: new(1, 1, 1.1f))
            .AddPair(Shape.Cylinder(0.4f, 0.1f, 0.05f), Red, at: new(0.4f, 0.04f, 0), turn: new(0, 0, 20), scale: new(0.86f, 1, 1.1f))
            .AddPair(Shape.Egg(0.25f, 0.54f), Red, at: new(0.1f, 0, 0), turn: new(0, 0, -4), scale: new(0.9f, 1, 1.1f))
            .Add(Shape.Cylinder(0.35f, 0.12f, 0.03f), Gold, at: new(0, 0.07f, 0), scale: new(1, 1, 0.9f))
            .Build();
        // Made round its own foot and looking to negative z, as the joint gives it place and turn.
        // The hat at 0.77 sinks a little into the ball, which ends at 0.8.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.4f), coat, scale: new(1, 1, 0.95f))
            .Add(Shape.Ball(0.31f), mane, at: new(0, -0.02f, -0.3f), scale: new(1.05f, 0.8f, 0.9f))
            .AddPair(Shape.Ball(0.04f), Bark, at: new(0.1f, 0.3f, -0.56f))
            .Add(Shape.Tube(0.03f, (-0.12f, 0.18f, -0.56f), (0, 0.08f, -0.6f), (0.12f, 0.18f, -0.56f)), Bark)
            .Add(Smiles.Eyes(0.4f), White, at: new(0, 0.6f, -0.34f))
            .AddPair(Shape.Egg(0.1f, 0.34f), coat, at: new(0.34f, 0.56f, 0.06f), turn: new(0, 0, -50))
            .Add(Shape.Ball(0.15f), mane, at: new(0, 0.62f, -0.2f), scale: new(1.2f, 1, 1))
            .Add(hat, White, at: new(0, 0.77f, 0.12f), turn: new(6, 0, -8), scale: new(1, 1, 0.9f))
            .Build();
        // The body points to negative x while the face looks to the front. It is not centred on x,
        // so AddPair cannot place the legs and each has its own position.
        var foal = new MeshBuilder()
            .Add(Shape.Ball(0.46f), coat, at: new(0.1f, 0.42f, 0.1f), scale: new(1.4f, 0.9f, 0.95f))
            .Add(leg, White, at: new(-0.3f, 0, -0.14f))
            .Add(leg, White, at: new(0.48f, 0, -0.14f))
            .Add(leg, White, at: new(-0.26f, 0, 0.32f))
            .Add(leg, White, at: new(0.52f, 0, 0.32f))
            .Add(Shape.Tube(0.24f, 0.2f, (-0.3f, 0.86f, 0), (-0.56f, 1.4f, -0.1f)), coat)
            .Add(Shape.Ring(0.26f, 0.16f), Blue, at: new(-0.46f, 1.06f, -0.08f), turn: new(-10, 0, 20))
            .Add(Shape.Tube(0.13f, 0.05f, (0.7f, 0.96f, 0.1f), (1.04f, 0.96f, 0.1f), (1.06f, 0.4f, 0.1f)), mane)
            .Build();
        // Joint.On takes the place and the turn of the head, and with makes a copy that also
        // leans. The neck ends at (-0.56, 1.4), inside the head that starts at 1.14; if one moves,
        // the other must follow.
        return new(foal, Joint.On(head, new(-0.58f, 1.14f, -0.14f), new(18, 0, 0)) with { Leans = 14 });
    }

    // Upright, and round above.
    static Mesh Arch(float halfWidth, float height, float depth) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(
                    depth,
                    0.04f,
                    halfWidth * 0.96f,
                    (-halfWidth, 0),
                    (-halfWidth, 0),
                    (halfWidth, 0),
                    (halfWidth, 0),
                    (halfWidth, height),
                    (-halfWidth, height)
                ),
                White,
                turn: Shape.Upright
            )
            .Build();
}
