/*
 * Builds the toys of a dinosaur land from coloured primitive shapes. Nearly all of them are
 * Figures: a still body, to which Joint.On fastens parts that move. Such a part is modelled round
 * its own origin, which comes to lie on the given point and is what the part swings or turns
 * about, so shifting shapes inside it also shifts its hinge. The volcano has no joints, only a
 * Mouth above its crater, and the fern is a plain Mesh. Colours used by a single toy are written
 * where they are used, and the shared ones are fields.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>Whoever lived here long before the player.</summary>
static class Dinos
{
    static readonly Color Rock = Rgb(0x9A7CA8);
    static readonly Color Lava = Rgb(0xFF7A2E);
    /// <summary>
    /// Colours both the eggshell and the posts of the stone car, so a change shows in two toys.
    /// </summary>
    static readonly Color Bone = Rgb(0xFFF3DC);
    static readonly Color Leaf = Rgb(0x3CC46B);

    public static Figure Volcano()
    {
        // The profile climbs to the rim at 2.5 and then drops inwards to 2.3, which forms the
        // crater's lip. The lava disc ends at 2.48, just below that rim.
        var volcano = new MeshBuilder()
            .Add(Shape.Lathe(0.3f, (1.8f, 0), (1.3f, 0.7f), (0.86f, 1.7f), (0.6f, 2.5f), (0.4f, 2.3f)), Rock)
            .Add(Shape.Ring(0.54f, 0.24f), Rgb(0x7D6090), at: new(0, 2.36f, 0))
            .Add(Shape.Cylinder(0.5f, 0.12f, 0.03f), Lava, at: new(0, 2.36f, 0));
        (float Turn, float Reach)[] streams = [(-36, 1), (4, 0.55f), (40, 0.8f)];
        // Each stream is laid out down the front and then turned about y by its own angle. Reach
        // sets how far it runs: 1 ends at height 1 and 1.2 from the middle, 0.55 at about 1.5 and
        // 1. Both numbers change together because the slope widens by about 0.44 for each unit
        // down; otherwise the lava would sink into the rock or float off it.
        foreach (var (turn, reach) in streams)
            volcano.Add(
                Shape.Tube(
                    0.17f,
                    0.2f,
                    (0, 2.54f, -0.3f),
                    (0, 2.56f, -0.6f),
                    (0, 2.2f, -0.74f),
                    (0, 2.1f - 1.1f * reach, -0.76f - 0.44f * reach)
                ),
                Lava,
                turn: new(0, turn, 0)
            );
        return new(
            volcano
                .AddPair(Shape.Ball(0.3f), Rock, at: new(1.5f, -0.1f, -0.8f), scale: new(1.2f, 0.9f, 1))
                .Add(Shape.Ball(0.24f), Leaf, at: new(1.2f, -0.08f, -1.2f), scale: new(1.3f, 0.9f, 1))
                .Build()
        )
        {
            // Lies a little above the lava, whose surface is at 2.48.
            Mouth = new(0, 2.6f, 0),
        };
    }

    /// <summary>Looks over everybody, and is glad to see them.</summary>
    public static Figure LongNeck()
    {
        var (skin, belly, spot) = (Rgb(0x58C9E8), Rgb(0xD8F8FF), Rgb(0x2FA3D0));
        // Starts at (0, 0, 0), the root of the neck, because the joint puts that point on the
        // shoulder and swings neck and head about it.
        var neck = new MeshBuilder()
            .Add(Shape.Tube(0.3f, 0.2f, (0, 0, 0), (-0.34f, 0.7f, 0), (-0.36f, 1.5f, 0)), skin)
            .Add(Shape.Ball(0.42f), skin, at: new(-0.5f, 1.24f, -0.04f), scale: new(1.24f, 0.92f, 1))
            .Add(Smiles.Smiling(0.8f), White, at: new(-0.54f, 1.84f, -0.44f), turn: new(26, 0, 0))
            .Build();
        var dino = new MeshBuilder()
            .Add(Shape.Ball(0.8f), skin, at: new(0.2f, 0.3f, 0), scale: new(1.3f, 0.9f, 0.94f))
            .Add(Shape.Ball(0.66f), belly, at: new(0.16f, 0.28f, -0.2f), scale: new(1.3f, 0.8f, 0.9f))
            .Add(Shape.Tube(0.34f, 0.07f, (0.9f, 0.9f, 0), (1.6f, 0.6f, 0.06f), (2.1f, 0.7f, 0), (2.3f, 1.1f, 0)), skin);
        // Makes a pair of legs at each x. The far one is darker and stands 0.1 further right, so
        // that it shows behind the near one; toes are put only on the near leg.
        foreach (float x in new[] { -0.44f, 0.8f })
            dino.Add(Shape.Lathe(0.1f, (0.27f, 0), (0.24f, 0.7f)), skin, at: new(x, 0, -0.42f))
                .Add(Shape.Lathe(0.1f, (0.27f, 0), (0.24f, 0.7f)), spot, at: new(x + 0.1f, 0, 0.4f))
                .Add(Shape.Ball(0.08f), White, at: new(x - 0.12f, 0, -0.64f))
                .Add(Shape.Ball(0.08f), White, at: new(x + 0.08f, 0, -0.66f));
        (float X, float Y, float Z)[] spots = [(0.1f, 1.5f, -0.4f), (0.62f, 1.42f, -0.38f), (0.36f, 1.66f, 0), (0.9f, 1.2f, -0.3f)];
        // The listed heights are lowered by the ball's radius of 0.16, so 1.66 becomes 1.5. This
        // sinks the flattened balls into the back, and only low bumps remain.
        foreach (var (x, y, z) in spots)
            dino.Add(Shape.Ball(0.16f), spot, at: new(x, y - 0.16f, z), scale: new(1.1f, 0.6f, 1));
        return new(dino.Build(), Joint.On(neck, new(-0.6f, 1, 0)) with { Leans = 9, Times = 2 });
    }

    /// <summary>Would like to be fearsome.</summary>
    public static Figure LittleRex()
    {
        var (skin, belly) = (Rgb(0xFF8F4A), Rgb(0xFFE9B8));
        // The origin lies within the head, close to its lower end, so the head nods on the body
        // and not about its own middle. The teeth are pointed gems turned by 180 degrees to hang
        // down from the mouth line.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.54f), skin, at: new(0, -0.2f, 0), scale: new(1.1f, 0.9f, 0.96f))
            .Add(Shape.Ball(0.36f), skin, at: new(0, -0.16f, -0.36f), scale: new(1.2f, 0.8f, 0.9f))
            .Add(Smiles.Eyes(0.46f), White, at: new(0, 0.52f, -0.42f), turn: new(20, 0, 0), scale: new(1.2f))
            .AddPair(Shape.Ball(0.035f), Ink, at: new(0.1f, 0.26f, -0.64f))
            .Add(Shape.Tube(0.035f, (-0.3f, 0.08f, -0.62f), (0, -0.02f, -0.7f), (0.3f, 0.08f, -0.62f)), Ink)
            .AddPair(Shape.Gem(4, (0.07f, 0), (0.01f, 0.13f)), White, at: new(0.15f, 0.04f, -0.69f), turn: new(180, 0, 0))
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF6F7E), at: new(0.46f, 0.1f, -0.36f), scale: new(1, 0.8f, 0.5f))
            .Build();
        var rex = new MeshBuilder()
            .Add(Shape.Egg(0.52f, 1.14f), skin, at: new(0, 0.16f, 0))
            .Add(Shape.Ball(0.4f), belly, at: new(0, 0.28f, -0.26f), scale: new(0.96f, 1.06f, 0.7f))
            .AddPair(Shape.Ball(0.28f), skin, at: new(0.34f, 0.02f, 0), scale: new(0.9f, 1.1f, 1.1f))
            .AddPair(Shape.Ball(0.2f), skin, at: new(0.34f, -0.06f, -0.3f), scale: new(1, 0.8f, 1.4f))
            .AddPair(Shape.Tube(0.09f, (0.4f, 0.9f, -0.2f), (0.56f, 0.78f, -0.4f), (0.46f, 0.8f, -0.56f)), skin)
            .Add(Shape.Tube(0.3f, 0.06f, (0, 0.4f, 0.3f), (0.5f, 0.2f, 0.7f), (1.06f, 0.36f, 0.5f)), skin);
        // Spikes down the back, from height 1.3 at z 0.3 to 0.52 at z 0.51. They move backwards as
        // they go down because the body is wider there, and the turn of 50 degrees points them up
        // and back.
        for (int i = 0; i < 4; i++)
            rex.Add(
                Shape.Gem(4, (0.13f, 0), (0.02f, 0.26f)),
                Rgb(0xF4485E),
                at: new(0, 1.3f - 0.26f * i, 0.3f + 0.07f * i),
                turn: new(50, 0, 0)
            );
        return new(rex.Build(), Joint.On(head, new(0, 1.24f, -0.06f)) with { Leans = 12, Times = 2 });
    }

    /// <summary>Somebody is about to see the world.</summary>
    public static Figure EggNest()
    {
        var nest = new MeshBuilder();
        // Stacks three rings that narrow from 0.84 to 0.74 while they rise from -0.08 to 0.2, in
        // alternating colours, so the rim looks woven and slopes inwards.
        for (int i = 0; i < 3; i++)
            nest.Add(Shape.Ring(0.84f - 0.05f * i, 0.3f), i % 2 == 0 ? Rgb(0xC98A4E) : Rgb(0xE3A868), at: new(0, 0.14f * i - 0.08f, 0));
        nest.Add(Shape.Cylinder(0.7f, 0.2f, 0.04f), Rgb(0x9A6436))
            .Add(Egg(Rgb(0xFFC6DE), Rgb(0xFF7FB0)), White, at: new(-0.36f, 0.16f, 0.12f), turn: new(0, 30, 12))
            .Add(Egg(Rgb(0xC9F2FF), Rgb(0x43B8E8)), White, at: new(0.4f, 0.16f, 0.16f), turn: new(0, 80, -12));
        var green = Rgb(0x62D84E);
        // An open bowl with seven points round its edge, as if broken. It joins the still nest,
        // while the baby has a joint of its own.
        var shell = new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.24f, 0), (0.4f, 0.3f), (0.38f, 0.5f)), Bone)
            .AddAround(7, Shape.Gem(4, (0.14f, 0), (0.01f, 0.2f)), Bone, at: new(0.31f, 0.44f, 0))
            .Build();
        // Its joint shares the shell's x and z and lies at 0.46, below the shell's edge at about
        // 0.64. The baby therefore rocks about a point hidden in the shell, and no gap opens under
        // it. The tilted piece on its head moves along with it.
        var baby = new MeshBuilder()
            .Add(Shape.Ball(0.34f), green, scale: new(1.06f, 0.96f, 1))
            .Add(Smiles.Smiling(0.62f), White, at: new(0, 0.5f, -0.33f), turn: new(24, 0, 0), scale: new(0.9f))
            .Add(Shape.Lathe(0.05f, (0.27f, 0), (0.2f, 0.2f), (0.02f, 0.26f)), Bone, at: new(0.04f, 0.54f, 0.02f), turn: new(0, 0, -12))
            .Build();
        return new(
            nest.Add(shell, White, at: new(0, 0.14f, -0.34f)).Build(),
            Joint.On(baby, new(0, 0.46f, -0.34f)) with
            {
                Leans = 16,
                Times = 4,
            }
        );

        // Puts two rows of spots round the egg, four low and three high. They are squeezed along
        // x, which points outwards before AddAround turns them, so they lie flat on the surface.
        // The upper row sits closer in, at 0.27 instead of 0.32, because the egg narrows.
        static Mesh Egg(Color color, Color spots) =>
            new MeshBuilder()
                .Add(Shape.Egg(0.36f, 0.96f), color)
                .AddAround(4, Shape.Ball(0.1f), spots, at: new(0.32f, 0.24f, 0), scale: new(0.5f, 1, 1))
                .AddAround(3, Shape.Ball(0.09f), spots, at: new(0.27f, 0.56f, 0.1f), scale: new(0.6f, 1, 1))
                .Build();
    }

    /// <summary>Runs as fast as whoever sits in it.</summary>
    public static Figure StoneCar()
    {
        var (wood, light) = (Rgb(0xC98A4E), Rgb(0xEDB878));
        // Lies flat, with its studs on the upper face; Upright later turns that face to the
        // viewer.
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.3f, 0.1f), Rgb(0xB4BAD2))
            .Add(Shape.Cylinder(0.17f, 0.36f, 0.05f), Rgb(0x8D95B4))
            .AddAround(5, Shape.Ball(0.06f), Rgb(0x8D95B4), at: new(0.33f, 0.24f, 0))
            .Build();
        var car = new MeshBuilder()
            .Add(Shape.Box(2.3f, 0.56f, 0.96f, 0.26f), wood, at: new(0, 0.36f, 0))
            .Add(Shape.Box(1.1f, 0.08f, 0.66f, 0.03f), Rgb(0x8A5528), at: new(0.1f, 0.87f, 0))
            .Add(Shape.Box(0.24f, 0.6f, 0.8f, 0.1f), light, at: new(0.6f, 0.8f, 0))
            .AddPair(Shape.Ball(0.14f), Gold, at: new(1.1f, 0.5f, -0.3f))
            .Add(Shape.Ring(0.2f, 0.08f), light, at: new(-0.42f, 1.1f, 0), turn: new(0, 0, 60));
        // Four posts from 0.8 to 2, which end inside the roof that begins at 1.94. If the roof is
        // raised by more than 0.06, they no longer reach it.
        foreach (float z in new[] { -0.36f, 0.36f })
            car.AddPair(Shape.Cylinder(0.06f, 1.2f, 0.02f), Bone, at: new(0.82f, 0.8f, z));
        car.Add(Shape.Box(2.1f, 0.16f, 1.1f, 0.07f), Red, at: new(0, 1.94f, 0));
        // Scallops from x -0.9 to 0.9 along the front edge of the roof. Their number is odd, so
        // both ends are red.
        for (int i = 0; i < 7; i++)
            car.Add(Shape.Ball(0.16f), i % 2 == 0 ? Red : White, at: new(0.3f * (i - 3), 1.78f, -0.5f), scale: new(1, 0.9f, 0.5f));
        return new(car.Build(), Turning(-0.72f), Turning(0.72f));

        // The height of 0.5 equals the wheel's radius, so the wheel just touches the ground. Both
        // wheels are on the viewer's side and share one mesh.
        Joint Turning(float x) => Joint.On(wheel, new(x, 0.5f, -0.42f), Shape.Upright) with { Turns = 72 };
    }

    /// <summary>With red fruit in its middle.</summary>
    public static Mesh Fern()
    {
        // The inner fronds are steeper and lighter and reach 0.66 instead of 0.98. Seven and five
        // have no common divisor, so the two rows hardly line up and the plant looks full.
        var fern = new MeshBuilder()
            .AddAround(7, Shape.Tube(0.16f, 0.04f, (0.1f, 0.1f, 0), (0.5f, 0.7f, 0), (0.98f, 0.5f, 0)), Leaf)
            .AddAround(5, Shape.Tube(0.14f, 0.04f, (0.04f, 0.2f, 0.06f), (0.3f, 0.94f, 0.1f), (0.66f, 0.98f, 0.16f)), Rgb(0x6FE08A));
        return fern.AddAround(3, Shape.Ball(0.13f), Red, at: new(0.13f, 0.5f, 0)).Build();
    }
}
