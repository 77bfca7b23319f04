/*
 * Makes northern toys from simple solids gathered in MeshBuilder objects. DragonShip returns one
 * rigid mesh, while the other public methods return a Figure: a still body, in some cases a Mouth
 * for effects, and Joints for what moves, such as an arm, a head or hanging fish. A moving part is
 * modelled about its pivot at the origin, then put in place by Joint.On. Round supplies the
 * shields of house, ship and sailor, already painted, so they are added in White.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>Sailors of the north, at home.</summary>
static class Fjord
{
    static readonly Color Timber = Rgb(0xB06F3E);
    static readonly Color LightTimber = Rgb(0xDB9A5C);
    static readonly Color Steel = Rgb(0xB8C2DC);
    static readonly Color Turf = Rgb(0x57C46A);

    /// <summary>Grass grows on its roof, and two dragons watch over it.</summary>
    public static Figure LongHouse()
    {
        var house = new MeshBuilder()
            .Add(Shape.Box(2.9f, 0.2f, 2, 0.07f), Rgb(0xA9B0C9))
            .Add(Shape.Box(2.6f, 0.9f, 1.6f, 0.06f), LightTimber, at: new(0, 0.14f, 0));
        // Taking 2.5 off centres the six posts, from x = -1.25 to 1.25, just inside the ends of
        // the wall. The two at -0.25 and 0.25 vanish behind the door frame added below.
        for (int i = 0; i < 6; i++)
            house.Add(Shape.Cylinder(0.1f, 0.92f, 0.03f), Timber, at: new(0.5f * (i - 2.5f), 0.14f, -0.8f));
        (float, float)[] gable = [(-1.16f, 0), (1.16f, 0), (0.9f, 0.5f), (0.4f, 1.1f), (0, 1.4f), (-0.4f, 1.1f), (-0.9f, 0.5f)];
        // The outline shows the house from its end, and the turn by 90 degrees about y makes the
        // roof run along x, from 1.5 to -1.5. The timber rims reuse the outline at 1.06 times its
        // size, so their ridge at about 2.40 stands above the turf at 2.36.
        house
            .Add(Shape.Extrude(3, 0.06f, 0.06f, gable), Turf, at: new(1.5f, 0.96f, 0), turn: new(-90, 90, 0))
            .AddPair(Shape.Extrude(0.14f, 0.03f, 0.06f, gable), Timber, at: new(1.6f, 0.92f, 0), turn: new(-90, 90, 0), scale: new(1.06f))
            .AddPair(Shape.Tube(0.13f, 0.1f, (1.4f, 2.24f, 0), (1.74f, 2.5f, 0), (1.8f, 2.84f, 0), (2.1f, 2.9f, 0)), Timber)
            .AddPair(Shape.Ball(0.07f), LightGold, at: new(1.92f, 2.86f, -0.12f))
            .Add(Shape.Box(0.74f, 0.96f, 0.16f, 0.08f), Timber, at: new(0, 0.14f, -0.86f))
            .Add(Shape.Box(0.56f, 0.84f, 0.16f, 0.08f), Red, at: new(0, 0.14f, -0.92f))
            .Add(Shape.Ball(0.05f), Gold, at: new(0.17f, 0.5f, -1.02f))
            .Add(Round(Blue, 0.34f), White, at: new(-0.86f, 0.66f, -0.9f), turn: Shape.Upright)
            .Add(Round(Gold, 0.34f), White, at: new(0.86f, 0.66f, -0.9f), turn: Shape.Upright);
        (float X, float Y, float Z)[] flowers = [(-0.9f, 1.62f, -0.74f), (-0.3f, 1.86f, -0.56f), (0.5f, 1.6f, -0.76f), (1, 1.9f, -0.5f)];
        foreach (var (i, (x, y, z)) in flowers.Index())
            house.Add(Shape.Ball(0.1f), i % 2 == 0 ? White : LightGold, at: new(x, y, z));
        // By default Mouth is the top of the body, which here means the dragons' heads near 2.9.
        // At 2.3 it is just under the ridge, so smoke comes out of the roof.
        return new(house.Build()) { Mouth = new(0, 2.3f, 0) };
    }

    // A shield, lying.
    static Mesh Round(Color color, float radius) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(radius, 0.1f, 0.04f), color)
            .AddAround(2, Shape.Box(0.9f * radius, 0.04f, 0.3f * radius, 0.01f), White, at: new(0.46f * radius, 0.075f, 0))
            .Add(Shape.Ring(0.94f * radius, 0.09f), Steel, at: new(0, 0.04f, 0))
            .Add(Shape.Ball(0.26f * radius), Steel, at: new(0, 0.02f, 0))
            .Build();

    /// <summary>A ship with a dragon's head, on its way to the left.</summary>
    public static Mesh DragonShip()
    {
        (float, float)[] hull =
        [
            (-1.7f, 0.9f),
            (-1.3f, 0.2f),
            (-0.6f, -0.1f),
            (0.6f, -0.1f),
            (1.3f, 0.2f),
            (1.7f, 0.9f),
            (1.1f, 0.56f),
            (0, 0.46f),
            (-1.1f, 0.56f),
        ];
        // Both layers of the hull use one outline. The dark one is 0.9 deep; the light one is 0.6
        // deep, a little shorter and raised by 0.06, so it shows above the rim as the inside of
        // the ship.
        var ship = new MeshBuilder()
            .Add(Shape.Extrude(0.9f, 0.12f, 0.12f, hull), Timber, at: new(0, 0, 0.45f), turn: Shape.Upright)
            .Add(Shape.Extrude(0.6f, 0.04f, 0.1f, hull), LightTimber, at: new(0, 0.06f, 0.3f), turn: Shape.Upright, scale: new(0.94f, 1, 1))
            .Add(Shape.Tube(0.16f, 0.13f, (-1.5f, 0.7f, 0), (-1.86f, 1.2f, 0), (-1.66f, 1.7f, 0)), Timber)
            .Add(Shape.Ball(0.26f), Rgb(0x3FC98A), at: new(-1.74f, 1.52f, 0), scale: new(1.3f, 0.9f, 1))
            .Add(Shape.Ball(0.17f), Rgb(0x3FC98A), at: new(-2.04f, 1.5f, -0.02f), scale: new(1.2f, 0.8f, 1))
            .Add(Shape.Ball(0.08f), LightGold, at: new(-1.8f, 1.72f, -0.2f))
            .Add(Shape.Ball(0.045f), Ink, at: new(-1.84f, 1.76f, -0.26f))
            .Add(Shape.Gem(4, (0.1f, 0), (0.01f, 0.3f)), Red, at: new(-1.56f, 1.9f, 0), turn: new(0, 0, -30))
            .Add(Shape.Tube(0.15f, 0.08f, (1.5f, 0.7f, 0), (1.84f, 1.2f, 0), (1.6f, 1.56f, 0), (1.42f, 1.3f, 0)), Timber)
            .Add(Shape.Cylinder(0.08f, 2.7f, 0.03f), LightTimber, at: new(0.1f, 0.3f, 0))
            .Add(Shape.Tube(0.06f, (-0.96f, 2.74f, -0.04f), (1.16f, 2.74f, -0.04f)), LightTimber);
        // Five strips make the sail, centred on the mast at x = 0.1. They are 0.41 wide but 0.4
        // apart, so neighbours overlap by 0.01 and no gap opens between the colours.
        for (int i = 0; i < 5; i++)
            ship.Add(
                Shape.Box(0.41f, 1.56f, 0.14f, 0.06f),
                i % 2 == 0 ? Red : Cream,
                at: new(0.1f + 0.4f * (i - 2), 1.16f, -0.12f),
                turn: new(-6, 0, 0)
            );
        // The loop below reads one colour for each of its four shields, so a higher count needs a
        // longer list.
        Color[] colors = [Blue, Gold, Red, Rgb(0x34C6E0)];
        for (int i = 0; i < 4; i++)
            ship.Add(Round(colors[i], 0.26f), White, at: new(0.56f * (i - 1.5f), 0.4f, -0.48f), turn: Shape.Upright);
        return ship.Build();
    }

    /// <summary>Waves to whoever comes from the sea.</summary>
    public static Figure Viking()
    {
        var (skin, beard) = (Rgb(0xFFCDA6), Rgb(0xFF9A3E));
        // The shoulder is at the origin because Joint.On sets that point on the body; shift the
        // arm within its mesh and it no longer swings from the shoulder.
        var arm = new MeshBuilder()
            .Add(Shape.Tube(0.15f, (0, 0, 0), (0.3f, 0.1f, -0.06f), (0.42f, 0.42f, -0.1f)), Rgb(0x3F8FD8))
            .Add(Shape.Ball(0.16f), skin, at: new(0.43f, 0.42f, -0.12f))
            .Build();
        return new(
            new MeshBuilder()
                .AddPair(Shape.Ball(0.22f), Rgb(0x8A5528), at: new(0.23f, -0.04f, -0.1f), scale: new(1, 0.9f, 1.3f))
                .Add(Shape.Egg(0.56f, 1), Rgb(0x3F8FD8), at: new(0, 0.14f, 0))
                .Add(Shape.Ring(0.52f, 0.14f), Rgb(0x8A5528), at: new(0, 0.42f, 0))
                .Add(Shape.Box(0.24f, 0.2f, 0.1f, 0.04f), Gold, at: new(0, 0.4f, -0.58f))
                .Add(Shape.Ball(0.48f), skin, at: new(0, 0.92f, -0.04f), scale: new(1.08f, 0.92f, 0.96f))
                .Add(Shape.Ball(0.4f), beard, at: new(0, 0.66f, -0.24f), scale: new(1.14f, 0.94f, 0.8f))
                .AddPair(Shape.Tube(0.12f, 0.05f, (0.06f, 1.2f, -0.54f), (0.26f, 1.16f, -0.54f), (0.4f, 1.26f, -0.44f)), Rgb(0xFFB45E))
                .Add(Shape.Ball(0.1f), Rgb(0xFFA98A), at: new(0, 1.22f, -0.6f))
                .Add(Smiles.Eyes(0.4f), White, at: new(0, 1.48f, -0.49f), turn: new(16, 0, 0))
                .Add(Shape.Lathe(0.2f, (0.54f, 0), (0.5f, 0.26f), (0.1f, 0.5f)), Steel, at: new(0, 1.62f, 0.04f))
                .Add(Shape.Ring(0.5f, 0.13f), Gold, at: new(0, 1.6f, 0.04f))
                .AddPair(Shape.Tube(0.14f, 0.03f, (0.44f, 1.82f, 0), (0.76f, 1.86f, 0), (0.86f, 2.26f, 0)), Cream)
                .Add(Shape.Tube(0.15f, (-0.44f, 0.8f, 0), (-0.64f, 0.6f, -0.2f)), Rgb(0x3F8FD8))
                .Add(Round(Red, 0.44f), White, at: new(-0.66f, 0.56f, -0.34f), turn: new(-90, 12, 0))
                .Build(),
            Joint.On(arm, new(0.44f, 0.84f, 0)) with
            {
                Leans = 26,
                Times = 4,
            }
        );
    }

    /// <summary>Its signs glow at night.</summary>
    public static Figure RuneStone()
    {
        var (stone, glow) = (Rgb(0x9AA3C4), Rgb(0x8FF5FF));
        (float, float)[] shape = [(-0.56f, 0), (0.56f, 0), (0.5f, 1.3f), (0.16f, 1.9f), (-0.3f, 1.76f), (-0.54f, 1.1f)];
        // The strokes have radius 0.05 and run at z = -0.28, while the face of the slab is at
        // -0.25, so they are partly sunk and do not float before the stone. Two strokes make one
        // sign.
        return new(
            new MeshBuilder()
                .AddPair(Shape.Ball(0.26f), Rgb(0x7C86AA), at: new(0.6f, -0.08f, -0.1f), scale: new(1.1f, 0.8f, 1))
                .Add(Shape.Extrude(0.5f, 0.12f, 0.14f, shape), stone, at: new(0, 0, 0.25f), turn: Shape.Upright)
                .Add(Shape.Tube(0.05f, (-0.14f, 1.24f, -0.28f), (-0.14f, 1.6f, -0.28f)), glow)
                .Add(Shape.Tube(0.05f, (-0.14f, 1.58f, -0.28f), (0.12f, 1.44f, -0.28f), (-0.14f, 1.36f, -0.28f)), glow)
                .Add(Shape.Tube(0.05f, (0, 0.74f, -0.28f), (0, 1.08f, -0.28f)), glow)
                .Add(Shape.Tube(0.05f, (-0.2f, 1.08f, -0.28f), (0, 0.9f, -0.28f), (0.2f, 1.08f, -0.28f)), glow)
                .Add(Shape.Tube(0.05f, (-0.16f, 0.3f, -0.28f), (0.16f, 0.58f, -0.28f)), glow)
                .Add(Shape.Tube(0.05f, (0.16f, 0.3f, -0.28f), (-0.16f, 0.58f, -0.28f)), glow)
                .Build()
        )
        {
            // In front of the signs and about halfway up them, not at the default on top, so that
            // the light comes from the writing.
            Mouth = new(0, 1, -0.4f),
        };
    }

    /// <summary>Chews.</summary>
    public static Figure Ram()
    {
        var (wool, face) = (Rgb(0xFFFAF0), Rgb(0x6B5A8C));
        // The head is modelled about x = 0, so that AddPair can set eyes and horns evenly. Only
        // the joint carries it to the left end of the body, at x = -0.52.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.32f), face, at: new(0, -0.26f, -0.1f), scale: new(0.96f, 1.04f, 1))
            .Add(Shape.Ball(0.26f), wool, at: new(0, 0.14f, -0.02f), scale: new(1.2f, 0.7f, 1))
            .AddPair(Shape.Ball(0.09f), White, at: new(0.13f, 0.06f, -0.38f), scale: new(1, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.055f), Ink, at: new(0.12f, 0.1f, -0.44f), scale: new(0.9f, 1.1f, 0.6f))
            .AddPair(Shape.Tube(0.11f, 0.05f, (0.24f, 0.3f, 0), (0.54f, 0.34f, 0), (0.6f, 0, -0.06f), (0.4f, -0.06f, -0.14f)), LightGold)
            .Build();
        var ram = new MeshBuilder()
            .Add(Shape.Ball(0.5f), wool, at: new(0.1f, 0.34f, 0), scale: new(1.3f, 0.9f, 0.94f))
            .AddPair(Shape.Cylinder(0.1f, 0.44f, 0.03f), face, at: new(0.34f, 0, -0.22f))
            .AddPair(Shape.Cylinder(0.1f, 0.44f, 0.03f), face, at: new(0.34f, 0, 0.22f));
        // Nine steps of 0.7 radians make 6.3, almost a full turn of 6.28, so the tufts close
        // evenly round the body. They follow an ellipse about x = 0.1, and i % 3 repeats three
        // heights. For i = 4 the angle is 2.8 and the tuft lands near (-0.43, 0.64, 0.12).
        for (int i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(0.7f * i);
            ram.Add(Shape.Ball(0.24f), wool, at: new(0.1f + 0.56f * cos, 0.5f + 0.14f * (i % 3), 0.36f * sin));
        }
        return new(ram.Build(), Joint.On(head, new(-0.52f, 0.86f, -0.24f)) with { Leans = 12, Times = 2 });
    }

    /// <summary>What the sea has given today.</summary>
    public static Figure FishRack()
    {
        var rack = new MeshBuilder()
            .AddPair(Shape.Tube(0.07f, (0.9f, 0, -0.3f), (0.8f, 1.5f, 0)), Timber)
            .AddPair(Shape.Tube(0.07f, (0.9f, 0, 0.3f), (0.8f, 1.5f, 0)), Timber)
            .Add(Shape.Tube(0.07f, (-1, 1.42f, 0), (1, 1.42f, 0)), LightTimber);
        Color[] colors = [Rgb(0xFF8F7A), Rgb(0x5CC8F0), Rgb(0xFFC65A)];
        // Select passes the index as the second argument of Hang, which spaces the fish 0.5 apart.
        // Figure.WithSmall matches joints by position and drops those without a partner, so a
        // simpler rack has to list as many fish in the same order.
        return new(rack.Build(), [.. colors.Select(Hang)]);

        static Joint Hang(Color color, int number)
        {
            // The string starts at the origin, where the joint holds it, and the fish hangs head
            // down. Its lowest point, 0.84 under the bar at 1.42, stays 0.58 above the ground.
            var fish = new MeshBuilder()
                .Add(Shape.Tube(0.02f, (0, 0, 0), (0, -0.2f, 0)), Ink)
                .Add(Shape.Egg(0.2f, 0.7f), color, at: new(0, -0.84f, 0), scale: new(1, 1, 0.6f))
                .Add(Shape.Gem(3, (0.22f, 0), (0.03f, 0.2f)), color, at: new(0, -0.28f, 0), scale: new(1, 1, 0.4f), turn: new(180, 0, 0))
                .Add(Shape.Ball(0.05f), Ink, at: new(0.06f, -0.74f, -0.12f))
                .Build();
            return Joint.On(fish, new(0.5f * (number - 1), 1.42f, -0.04f)) with { Leans = 16, Times = 2 };
        }
    }
}
