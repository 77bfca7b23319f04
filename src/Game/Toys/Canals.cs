/*
 * Builds the sights of a canal town as coloured models. Each method fills a MeshBuilder with
 * shapes, some of them ready-made arches, domes and eyes from helper classes, and ends with Build.
 * Parts that turn or tilt together are built as a mesh of their own first and then added as one
 * piece. Villa, oven and gondola return a Figure with a Mouth point, given in the model's own
 * coordinates, so it has to be moved by hand along with the chimney or beak it belongs to. Nothing
 * is kept between calls except fixed colours.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What stands beside a canal, and who sings on it.</summary>
static class Canals
{
    static readonly Color Marble = Rgb(0xFFF9F0);
    static readonly Color Clay = Rgb(0xE8804E);
    static readonly Color Leaf = Rgb(0x3CC46B);
    static readonly Color Blossom = Rgb(0xFF5FA2);
    /// <summary>
    /// Serves both as window light in the villa and as the scooter's lamp.
    /// </summary>
    static readonly Color Lit = Rgb(0xFFDF7A);

    /// <summary>A tower that has begun to lean, and thought better of it.</summary>
    public static Mesh LeaningTower()
    {
        // The tower is built straight up, and the lean comes at the very end, so all heights below
        // can be read as plain storeys.
        var tower = new MeshBuilder()
            .Add(Shape.Cylinder(0.94f, 0.7f, 0.04f), Marble)
            .AddAround(10, Masonry.Arch(0.14f, 0.5f), Rgb(0xD9B8C8), at: new(0, 0.06f, -0.86f));
        for (int i = 0; i < 5; i++)
        {
            // Floors start at 0.66, 1.18, 1.7, 2.22 and 2.74. The core is 0.5 high in a step of
            // 0.52; the slab of the next floor starts 0.04 early and hides the gap. The slab at
            // 3.22 after the loop continues the same series, so a change in the number of floors
            // or the step must shift everything above it.
            float low = 0.66f + 0.52f * i;
            // The columns stand at radius 0.82, between the core at 0.66 and the slab's edge at
            // 0.96, and both their ends sink into slabs.
            tower
                .Add(Shape.Cylinder(0.96f, 0.12f, 0.05f), White, at: new(0, low - 0.04f, 0))
                .Add(Shape.Cylinder(0.66f, 0.5f, 0), Rgb(0xE3A0A0), at: new(0, low, 0))
                .AddAround(12, Shape.Cylinder(0.09f, 0.46f, 0), Marble, at: new(0.82f, low + 0.04f, 0));
        }
        tower
            .Add(Shape.Cylinder(0.96f, 0.14f, 0.05f), White, at: new(0, 3.22f, 0))
            .Add(Shape.Cylinder(0.64f, 0.52f, 0.04f), Marble, at: new(0, 3.32f, 0))
            .AddAround(6, Masonry.Arch(0.14f, 0.38f), Rgb(0xC98A92), at: new(0, 3.38f, -0.54f))
            .Add(Shape.Cylinder(0.72f, 0.12f, 0.05f), White, at: new(0, 3.8f, 0))
            .Add(Shape.Lathe(0.04f, (0.6f, 0), (0.04f, 0.3f)), Clay, at: new(0, 3.9f, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 4.14f, 0));
        // The finished tower is tilted as one piece by 9 degrees to the right, while the base
        // plate stays level. Starting at x -0.1 makes up for part of the shift of the top, which
        // is about 0.6.
        return new MeshBuilder()
            .Add(Shape.Cylinder(1.26f, 0.14f, 0.05f), Rgb(0xD8D0E8))
            .Add(tower.Build(), White, at: new(-0.1f, 0.02f, 0), turn: new(0, 0, -9))
            .Build();
    }

    /// <summary>A house with a balcony, on which somebody listens.</summary>
    public static Figure Villa()
    {
        var (wall, dove) = (Rgb(0xFF9A86), Rgb(0xFFF3F8));
        var shutter = Shape.Box(0.2f, 0.56f, 0.08f, 0.02f);
        // Four sides make a pyramid, and the 45 degrees bring its edges in line with the walls. It
        // is built separately so that the later scale of 0.8 in z acts on the turned square and
        // fits the shallower house. White leaves the colour to be chosen when it is added.
        var roof = new MeshBuilder().Add(Shape.Gem(4, (1.66f, 0), (1.66f, 0.1f), (0.24f, 1.12f)), White, turn: new(0, 45, 0)).Build();
        var villa = new MeshBuilder()
            .Add(Shape.Box(2, 2.1f, 1.5f, 0.06f), wall)
            .Add(Shape.Box(2.02f, 0.14f, 0.2f, 0.04f), Cream, at: new(0, 0, -0.7f))
            .Add(Shape.Box(2.06f, 0.12f, 1.56f, 0.04f), Cream, at: new(0, 2.02f, 0))
            .Add(Shape.Box(0.3f, 0.7f, 0.3f, 0.04f), Cream, at: new(0.56f, 2.5f, 0.1f))
            .Add(Shape.Box(0.4f, 0.12f, 0.4f, 0.05f), Clay, at: new(0.56f, 3.16f, 0.1f))
            .Add(roof, Rgb(0xE0603F), at: new(0, 2.1f, 0), scale: new(1, 1, 0.8f))
            .Add(Masonry.Arch(0.25f, 0.84f), Cream, at: new(0.5f, 0.08f, -0.66f))
            .Add(Masonry.Arch(0.19f, 0.76f), Rgb(0x2FA88C), at: new(0.5f, 0.08f, -0.7f))
            .Add(Masonry.Arch(0.22f, 0.56f), Lit, at: new(-0.42f, 0.24f, -0.68f))
            .Add(Masonry.Arch(0.26f, 0.78f), Rgb(0x8A4A6E), at: new(-0.34f, 1.16f, -0.68f))
            .Add(Masonry.Arch(0.17f, 0.5f), Lit, at: new(0.6f, 1.26f, -0.68f))
            .Add(Shape.Box(1.16f, 0.1f, 0.56f, 0.04f), Cream, at: new(-0.34f, 1.06f, -1))
            .Add(Shape.Box(1.16f, 0.08f, 0.08f, 0.03f), Cream, at: new(-0.34f, 1.4f, -1.22f));
        // The first two shutters flank the balcony door at x -0.34, each 0.42 away, the last two
        // the window at 0.6, each 0.28 away.
        foreach (float x in new[] { -0.76f, 0.08f, 0.32f, 0.88f })
            villa.Add(shutter, Rgb(0x2FA88C), at: new(x, 1.24f, -0.76f));
        // Six posts spread evenly around the balcony's middle, from x -0.84 to 0.16, each with a
        // flower in front, red and gold in turn. They reach 1.42, just into the handrail that
        // starts at 1.4.
        for (int i = 0; i < 6; i++)
            villa
                .Add(Shape.Cylinder(0.035f, 0.3f, 0), Cream, at: new(0.2f * (i - 2.5f) - 0.34f, 1.12f, -1.22f))
                .Add(Shape.Ball(0.12f), i % 2 == 0 ? Red : Gold, at: new(0.2f * (i - 2.5f) - 0.34f, 1, -1.3f));
        // The dove is part of the house mesh and has no joint. The halves of its bow are added
        // singly, since a pair would mirror around x 0 and not around the dove at -0.34.
        return new(
            villa
                .Add(Shape.Egg(0.26f, 0.6f), dove, at: new(-0.34f, 1.14f, -0.98f))
                .Add(Shape.Ball(0.24f), dove, at: new(-0.34f, 1.54f, -1))
                .Add(Smiles.Eyes(0.24f), White, at: new(-0.34f, 1.86f, -1.2f), turn: new(24, 0, 0), scale: new(0.7f))
                .Add(Shape.Lathe(0.02f, (0.06f, 0), (0.01f, 0.14f)), Gold, at: new(-0.34f, 1.74f, -1.2f), turn: Shape.Upright)
                .Add(Shape.Ball(0.1f), Blossom, at: new(-0.44f, 1.96f, -1.02f), turn: new(0, 0, -20), scale: new(1.3f, 0.9f, 0.8f))
                .Add(Shape.Ball(0.1f), Blossom, at: new(-0.24f, 1.96f, -1.02f), turn: new(0, 0, 20), scale: new(1.3f, 0.9f, 0.8f))
                .Build()
        )
        {
            // Lies in the chimney's cap, which starts at 3.16.
            Mouth = new(0.56f, 3.2f, 0.1f),
        };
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
        // The wall outline runs counterclockwise: along the ground, over the arch from left to
        // right, then back across the top. The arc therefore goes from 170 down to 10 degrees,
        // which leaves its feet about 0.125 above the ground. The rails start 0.02 below the
        // wall's top so that no slit shows, and stand out 0.06 beyond it at front and back.
        return new MeshBuilder()
            .Add(Shape.Extrude(1, 0.03f, 0.06f, side), Rgb(0xF0D3B4), at: new(0, 0, 0.5f), turn: Shape.Upright)
            .Add(Shape.Extrude(0.14f, 0.04f, 0.08f, rail), Marble, at: new(0, 0, 0.56f), turn: Shape.Upright)
            .Add(Shape.Extrude(0.14f, 0.04f, 0.08f, rail), Marble, at: new(0, 0, -0.42f), turn: Shape.Upright)
            .Build();
    }

    /// <summary>
    /// The crown is a profile of radius and height turned around the trunk. It starts at 0.24 while
    /// the trunk reaches 0.4, so the two overlap.
    /// </summary>
    public static Mesh Cypress() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.1f, 0.4f, 0.03f), Rgb(0x9A6238))
            .Add(Shape.Lathe(0.5f, (0.2f, 0), (0.4f, 0.5f), (0.3f, 1.5f), (0, 2.5f)), Rgb(0x2F9E62), at: new(0, 0.24f, 0))
            .Build();

    public static Figure PizzaOven()
    {
        // The layers all start at the same level and differ in height, 0.1, 0.12 and 0.15, so each
        // topping shows just above the one below it.
        var pizza = new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.1f, 0.04f), Rgb(0xE9A55A))
            .Add(Shape.Cylinder(0.42f, 0.12f, 0.03f), Rgb(0xFFD95C))
            .AddAround(5, Shape.Cylinder(0.09f, 0.15f, 0.02f), Red, at: new(0.26f, 0, 0))
            .AddAround(4, Shape.Ball(0.05f), Leaf, at: new(0.14f, 0.08f, 0.1f))
            .Build();
        // From the opening's cream frame to its dark inside and the flame, each part sits further
        // forward, or the frame would cover the rest. The flame is flattened to 0.4 in z. The
        // pizza's tilt of -14 degrees raises its far edge and shows its top to the front.
        return new(
            new MeshBuilder()
                .Add(Shape.Cylinder(0.96f, 0.5f, 0.06f), Rgb(0xF0D3B4))
                .Add(Masonry.Dome(0.9f), Clay, at: new(0, 0.46f, 0))
                .Add(Shape.Cylinder(0.17f, 0.5f, 0.04f), Rgb(0xC9623E), at: new(0.2f, 1, 0.4f))
                .Add(Shape.Cylinder(0.24f, 0.12f, 0.04f), Cream, at: new(0.2f, 1.46f, 0.4f))
                .Add(Masonry.Arch(0.5f, 0.66f), Cream, at: new(0, 0.44f, -0.74f))
                .Add(Masonry.Arch(0.38f, 0.54f), Rgb(0x6B2F3E), at: new(0, 0.46f, -0.8f))
                .Add(
                    Shape.Lathe(0.14f, (0.12f, 0), (0.26f, 0.16f), (0, 0.46f)),
                    Rgb(0xFF9A2E),
                    at: new(0, 0.5f, -0.96f),
                    scale: new(1, 1, 0.4f)
                )
                .Add(Shape.Box(1.1f, 0.12f, 0.7f, 0.04f), Cream, at: new(0, 0.4f, -1.1f))
                .Add(Shape.Box(1, 0.42f, 0.6f, 0.04f), Rgb(0xF0D3B4), at: new(0, 0, -1.1f))
                .Add(pizza, White, at: new(0, 0.52f, -1.2f), turn: new(-14, 0, 0))
                .Build()
        )
        {
            // Just above the chimney's cap, which ends at 1.58.
            Mouth = new(0.2f, 1.6f, 0.4f),
        };
    }

    /// <summary>Stands sideways and looks to the right.</summary>
    public static Mesh Scooter()
    {
        var paint = Rgb(0x2FC8B8);
        // The radius of 0.27 is also the height at which the wheels are placed, so they touch the
        // ground at zero. Change both together.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.27f, 0.18f, 0.08f), Ink).Add(Shape.Cylinder(0.14f, 0.22f, 0.04f), Cream).Build();
        return new MeshBuilder()
            .Add(wheel, White, at: new(-0.62f, 0.27f, 0.1f), turn: Shape.Upright)
            .Add(wheel, White, at: new(0.74f, 0.27f, 0.1f), turn: Shape.Upright)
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
    public static Figure Gondola()
    {
        var (feather, light) = (Rgb(0x8FA6E8), Rgb(0xC4D2FF));
        // It rises towards its ends.
        static float Rise(float x, float most) => most * MathF.Pow(MathF.Abs(x) / 2, 3);
        // The points lie closer together towards the ends, where the curve bends most. Rise is
        // cubic: with a most of 1 it gives 0 in the middle, 0.125 at x 1 and 1 at x 2.
        float[] along = [-2, -1.7f, -1.4f, -1, -0.5f, 0, 0.5f, 1, 1.4f, 1.7f, 2];
        (float, float)[] side = [.. along.Select(x => (x, Rise(x, 1))), .. along.Reverse().Select(x => (0.98f * x, 0.46f + Rise(x, 0.9f)))];
        var boat = new MeshBuilder()
            .Add(Shape.Extrude(0.7f, 0.06f, 0.06f, side), Ink, at: new(0, 0, 0.35f), turn: Shape.Upright)
            .Add(Shape.Box(1.7f, 0.08f, 0.5f, 0.03f), LightWood, at: new(0, 0.42f, 0))
            .Add(Shape.Tube(0.055f, [.. along.Select(x => (0.96f * x, 0.46f + Rise(x, 0.9f), -0.35f))]), Gold)
            .Add(Shape.Box(0.5f, 0.26f, 0.5f, 0.1f), Red, at: new(0.56f, 0.46f, 0))
            .Add(Shape.Box(0.18f, 0.6f, 0.5f, 0.08f), Red, at: new(0.9f, 0.46f, 0))
            .Add(Shape.Tube(0.08f, (1.9f, 1.1f, 0), (2.1f, 1.66f, 0), (1.8f, 1.9f, 0)), Gold)
            .Add(Shape.Ball(0.13f), Gold, at: new(-1.94f, 1.22f, 0))
            .Add(Shape.Tube(0.06f, (-0.86f, 1.4f, -0.4f), (-1.34f, 0, -0.76f)), LightWood);
        var bird = new MeshBuilder().Add(Shape.Egg(0.48f, 1.1f), White);
        // The lowest stripe gets a smaller ring because the egg narrows towards its base.
        for (int i = 0; i < 3; i++)
            bird.Add(Shape.Ring(i == 0 ? 0.435f : 0.45f, 0.1f), Red, at: new(0, 0.15f + 0.22f * i, 0));
        // Built around the pivot of the neck and kept out of the boat's mesh so that it can move.
        // The two beak halves point 24 degrees up and 32 degrees down, which holds the beak open
        // by 56 degrees with the dark red throat between them.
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
            .Add(Shape.Egg(0.16f, 0.6f), light, at: new(0, 0.1f, 0.3f), turn: new(60, 0, 0));
        // The bird goes in only now, once its wings and tail are on. The notes are modelled in
        // White and so take the colour given here.
        boat.Add(bird.Build(), White, at: new(-0.5f, 0.44f, 0))
            .Add(Note(), Red, at: new(0.36f, 1.7f, 0), scale: new(1.3f))
            .Add(Note(), Purple, at: new(1.06f, 2.1f, 0), scale: new(1.1f));
        // The joint uses the boat's coordinates: x -0.5 matches the place of the bird's body, so
        // moving the bird means moving the joint and Mouth as well.
        return new(boat.Build(), Joint.On(head, new(-0.5f, 1.66f, -0.04f), new(24, 0, 0)) with { Leans = 12, Times = 2 })
        {
            Mouth = new(-0.3f, 1.7f, -0.6f),
        };
    }

    // A note that flies through the air.
    internal static Mesh Note() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.15f), White, at: new(0, -0.14f, 0), scale: new(1.2f, 0.9f, 0.7f))
            .Add(Shape.Tube(0.04f, (0.14f, 0, 0), (0.14f, 0.6f, 0), (0.34f, 0.44f, 0)), White)
            .Build();
}
