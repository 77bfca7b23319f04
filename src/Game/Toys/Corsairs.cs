/*
 * Models pirate toys in code: a MeshBuilder gathers primitive shapes, each with a colour, a place,
 * a turn in degrees and a scale, and Build joins them into one mesh. Toys that need neither joints
 * nor a Mouth point come back as a Mesh, the others as a Figure. Here x runs to the right, y up,
 * and the viewer looks from negative z, so details meant to be seen lie at low z. Sail and Skull
 * are made mainly in White, and the colour their caller adds them with tints them.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What pirates hide in their cove.</summary>
static class Corsairs
{
    static readonly Color Bone = Rgb(0xF3EBD8);
    static readonly Color Night = Rgb(0x3B3560);

    /// <summary>A ship that lies sideways, its bow on the right.</summary>
    public static Mesh PirateShip()
    {
        (float, float)[] hull = [(-1.5f, -0.46f), (0.7f, -0.54f), (1.7f, 0), (0.7f, 0.54f), (-1.5f, 0.46f)];
        // One pole serves both masts. At a scale of 0.8 the rear one is 2.16 long and, standing at
        // 0.9, ends at 3.06, below the 3.4 of the main mast.
        var mast = Shape.Cylinder(0.07f, 2.7f, 0.03f);
        // The same outline makes the body, a rail scaled up so that it juts out, and a deck scaled
        // down to lie inside the rail. Sails, skull and pennant have places of their own, so
        // whoever moves a mast must move them too.
        var ship = new MeshBuilder()
            .Add(Shape.Extrude(0.72f, 0.24f, 0.2f, hull), Rgb(0x8A5528))
            .Add(Shape.Extrude(0.2f, 0.06f, 0.2f, hull), Toybox.Wood, at: new(0, 0.6f, 0), scale: new(1.05f, 1, 1.1f))
            .Add(Shape.Extrude(0.06f, 0.02f, 0.2f, hull), LightWood, at: new(0, 0.76f, 0), scale: new(0.9f, 1, 0.84f))
            .Add(Shape.Box(0.9f, 0.6f, 1.1f, 0.08f), Toybox.Wood, at: new(-1.14f, 0.7f, 0))
            .Add(Shape.Box(1, 0.12f, 1.2f, 0.05f), Gold, at: new(-1.14f, 1.26f, 0))
            .Add(Shape.Tube(0.06f, (1.4f, 0.8f, 0), (2.3f, 1.2f, 0)), LightWood)
            .Add(mast, LightWood, at: new(0.3f, 0.7f, 0))
            .Add(mast, LightWood, at: new(-1.04f, 0.9f, 0), scale: new(0.8f))
            .Add(Sail(1.7f, 1.5f), Night, at: new(0.36f, 1.3f, -0.1f))
            .Add(Sail(0.9f, 0.84f), Red, at: new(-1.04f, 1.8f, -0.1f))
            .Add(Skull(), Bone, at: new(0.36f, 1.68f, -0.26f), scale: new(0.42f))
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.4f), (-0.6f, 0.2f)), Red, at: new(0.28f, 3.06f, 0), turn: Shape.Upright);
        // Gun ports at x -0.5, 0.12 and 0.74, on the viewer's side only. The dark cylinder is
        // thinner but longer, 0.2 against 0.16, so that it comes out in front of the gold one and
        // looks like a hole.
        for (int i = 0; i < 3; i++)
            ship.Add(Shape.Cylinder(0.12f, 0.16f, 0.03f), Gold, at: new(0.62f * i - 0.5f, 0.38f, -0.44f), turn: Shape.Upright)
                .Add(Shape.Cylinder(0.08f, 0.2f, 0.02f), Ink, at: new(0.62f * i - 0.5f, 0.38f, -0.44f), turn: Shape.Upright);
        return ship.Build();
    }

    /// <summary>A cave that looks like a skull.</summary>
    public static Mesh SkullRock() =>
        new MeshBuilder()
            .Add(Skull(), Rgb(0xD9CFE8), scale: new(1.5f))
            .Add(Shape.Ball(0.34f), Rgb(0x9B96C4), at: new(-1.1f, -0.14f, -0.6f))
            .Add(Shape.Ball(0.26f), Rgb(0x9B96C4), at: new(1.1f, -0.1f, -0.66f))
            .Add(Plants.Bush, White, at: new(0.5f, 2.62f, 0.2f), scale: new(0.9f))
            .Build();

    public static Figure TreasureChest()
    {
        (float, float)[] bow = [.. Treasures.Arc(0, 0, 0.42f, 0, 180)];
        // Extrude pulls the half circle along y, so the lid is built lying on end. Its bands take
        // 0.08 to 0.28 and 1.02 to 1.22 of the 1.3 length, equally far from both ends.
        var lying = new MeshBuilder()
            .Add(Shape.Extrude(1.3f, 0.05f, 0.06f, bow), Toybox.Wood)
            .Add(Shape.Extrude(0.2f, 0.05f, 0.06f, bow), Gold, at: new(0, 0.08f, 0), scale: new(1.08f, 1, 1.08f))
            .Add(Shape.Extrude(0.2f, 0.05f, 0.06f, bow), Gold, at: new(0, 1.02f, 0), scale: new(1.08f, 1, 1.08f))
            .Build();
        // Lays the length along x and shifts the lid until its origin is the middle of its rear
        // edge. The joint swings it about that origin, so another shift would tear it off the
        // chest.
        var lid = new MeshBuilder().Add(lying, White, at: new(-0.65f, 0, -0.42f), turn: new(-90, -90, 0)).Build();
        var chest = new MeshBuilder()
            .Add(Shape.Box(1.3f, 0.7f, 0.84f, 0.06f), Toybox.Wood)
            .AddPair(Shape.Box(0.2f, 0.74f, 0.9f, 0.05f), Gold, at: new(0.5f, 0, 0))
            .Add(Shape.Box(0.26f, 0.3f, 0.12f, 0.04f), LightGold, at: new(0, 0.42f, -0.42f))
            .Add(Shape.Ball(0.4f), DeepGold, at: new(0, 0.34f, 0), scale: new(1.4f, 0.9f, 0.9f));
        var coin = Shape.Cylinder(0.19f, 0.08f, 0.03f);
        for (int i = 0; i < 9; i++)
        {
            // Spreads the coins like sunflower seeds: 2.4 radians is about 137.5 degrees, and the
            // root spaces them evenly over the area. Coin 0 lies flat in the middle at 1.04; coin
            // 8 has far 0.32, lies at 0.784 and tilts by 22.4 degrees. The turn of 137 * i follows
            // the same angle in degrees, so coins tilt outwards.
            var (sin, cos) = MathF.SinCos(2.4f * i);
            float far = 0.32f * MathF.Sqrt(i / 8f);
            chest.Add(
                coin,
                i % 2 == 0 ? Gold : LightGold,
                at: new(1.5f * far * sin, 1.04f - 0.8f * far, far * cos),
                turn: new(70 * far, 137 * i, 0)
            );
        }
        chest.Add(Shape.Gem(6, (0, 0), (0.2f, 0.18f), (0.12f, 0.28f)), Rgb(0x34D0DE), at: new(0.2f, 1, -0.2f));
        // The hinge is the top rear edge of a box 0.7 high and 0.84 deep, hence 0.7 and 0.42. That
        // edge runs along x, and so must the axis.
        return new(chest.Build(), Joint.On(lid, new(0, 0.7f, 0.42f), new(64, 0, 0)) with { Axis = Vector3.UnitX, Leans = -22 })
        {
            Mouth = new(0, 1.1f, -0.1f),
        };
    }

    public static Figure Cannon()
    {
        // Built lying flat. Upright points its thickness towards negative z, so the wheel at -0.22
        // reaches to -0.36 and the one at 0.36 to 0.22, flush with both sides of the 0.44 wide
        // carriage.
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.3f, 0.14f, 0.05f), Toybox.Wood)
            .Add(Shape.Cylinder(0.12f, 0.18f, 0.04f), Gold)
            .Build();
        var cannon = new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.26f, 0.44f, 0.06f), LightWood, at: new(-0.1f, 0.26f, 0))
            .Add(
                Shape.Lathe(0.06f, (0.16f, 0), (0.34f, 0.1f), (0.24f, 1.2f), (0.32f, 1.24f), (0.32f, 1.4f), (0.2f, 1.4f), (0.18f, 1.1f)),
                Night,
                at: new(-0.5f, 0.5f, 0),
                turn: new(0, 0, -72)
            )
            .Add(wheel, White, at: new(-0.1f, 0.3f, -0.22f), turn: Shape.Upright)
            .Add(wheel, White, at: new(-0.1f, 0.3f, 0.36f), turn: Shape.Upright)
            .Add(Shape.Ball(0.17f), Night, at: new(0.66f, 0, -0.3f))
            .Add(Shape.Ball(0.17f), Night, at: new(0.96f, 0, -0.14f))
            .Add(Shape.Ball(0.17f), Night, at: new(0.8f, 0.26f, -0.2f))
            .Build();
        // Just beyond the muzzle: a barrel 1.4 long that starts at (-0.5, 0.5) and tips by 72
        // degrees ends near (0.83, 0.93). Move this point whenever the barrel changes.
        return new(cannon) { Mouth = new(0.9f, 0.95f, 0) };
    }

    /// <summary>Looks out of the water with four of its arms.</summary>
    public static Figure Octopus()
    {
        var pink = Rgb(0xFF6F9E);
        // Modelled where it sits on the body, so it goes into a plain Joint with its root as the
        // pivot, and not through Joint.On, which would move it. The two smaller arms belong to the
        // body and keep still.
        var arm = new MeshBuilder()
            .Add(Shape.Tube(0.17f, 0.08f, (0.5f, -0.1f, -0.1f), (1, 0.1f, -0.2f), (1.02f, 0.8f, -0.2f), (0.74f, 0.84f, -0.2f)), pink)
            .Build();
        var other = new MeshBuilder().Add(arm, White, scale: new(-1, 1, 1)).Build();
        var octopus = new MeshBuilder()
            .Add(Shape.Egg(0.6f, 1.3f), pink, at: new(0, -0.14f, 0))
            .Add(Smiles.Smiling(0.86f), White, at: new(0, 0.74f, -0.58f), turn: new(10, 0, 0))
            .AddPair(Shape.Tube(0.14f, 0.07f, (0.3f, -0.1f, -0.5f), (0.6f, 0.16f, -0.8f), (0.86f, 0.3f, -0.72f)), pink)
            .AddPair(Shape.Ball(0.08f), Rgb(0xFFB3CB), at: new(0.22f, 0.96f, -0.3f))
            .Build();
        return new(
            octopus,
            new Joint(arm, new(0.5f, 0, -0.1f)) { Leans = 20, Times = 4 },
            new Joint(other, new(-0.5f, 0, -0.1f)) { Leans = -20, Times = 4 }
        );
    }

    /// <summary>
    /// Cuts the sail lying flat and tips it up by 74 degrees, so it leans back by 16. The foot is
    /// 0.88 of the width, and its notch stays 0.14 high at any size.
    /// </summary>
    static Mesh Sail(float width, float height) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(
                    0.14f,
                    0.06f,
                    0.14f,
                    (-0.44f * width, 0),
                    (0, 0.14f),
                    (0.44f * width, 0),
                    (0.5f * width, height),
                    (-0.5f * width, height)
                ),
                White,
                turn: new(-74, 0, 0)
            )
            .Build();

    // Looks towards the viewer, two units wide. Its mouth is open down to the ground.
    static Mesh Skull()
    {
        var skull = new MeshBuilder()
            .Add(Shape.Ball(0.95f), White, at: new(0, 0.34f, 0.2f), scale: new(1.1f, 0.86f, 0.95f))
            .Add(Shape.Box(1.5f, 0.7f, 1.1f, 0.3f), White, at: new(0, 0.44f, 0))
            .AddPair(Shape.Box(0.3f, 0.7f, 0.7f, 0.12f), White, at: new(0.5f, 0, 0))
            .Add(Shape.Box(0.9f, 0.6f, 0.5f, 0.05f), Ink, at: new(0, 0, 0.06f))
            .AddPair(Shape.Ball(0.33f), Ink, at: new(0.42f, 0.52f, -0.62f), scale: new(1, 1, 0.45f))
            .AddPair(Shape.Egg(0.08f, 0.24f), Ink, at: new(0.07f, 0.48f, -0.6f), turn: new(0, 0, 16), scale: new(1, 1, 0.6f));
        // Teeth 0.2 wide at x -0.33, -0.11, 0.11 and 0.33, which leaves gaps of 0.02. They stand
        // in front of the dark box that serves as the open mouth.
        for (int i = 0; i < 4; i++)
            skull.Add(Shape.Box(0.2f, 0.26f, 0.2f, 0.06f), White, at: new(0.22f * (i - 1.5f), 0.32f, -0.36f));
        // It leans back, because one looks down on it.
        return new MeshBuilder().Add(skull.Build(), White, at: new(0, 0, -0.14f), turn: new(24, 0, 0)).Build();
    }
}
