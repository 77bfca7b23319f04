/*
 * Models toys in code, as meshes put together from simple shapes. Each public method starts a
 * builder, adds shapes with a colour, place, turn and scale, and returns a newly built mesh;
 * nothing is kept between calls. Parts that repeat or tilt together are built first as meshes of
 * their own and then added in White, which leaves their colours as they are. Height is y, the
 * viewer is on the side of negative z, and shapes mostly stand on their origin. Neighbouring parts
 * overlap by a few hundredths, so that no gap opens between them.
 */
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Meta;

/// <summary>What belongs to three journeys: to the beach, to the old west, and to the airport that leads everywhere.</summary>
static class Journeys
{
    /// <summary>
    /// Colours that several models here share. Plain names such as Red or Cream come in through the
    /// static usings, and a colour of one model only stays inside its method.
    /// </summary>
    static readonly Color Sand = Rgb(0xF7C377);
    static readonly Color Glass = Rgb(0x6FD3FF);
    static readonly Color Slate = Rgb(0x5C6496);
    static readonly Color Bark = Rgb(0x8A5528);

    /// <summary>A wave as in a pop-up book: three sheets of water, one before the other, that roll to the left.</summary>
    public static Mesh GreatWave()
    {
        (float, float)[] sheet =
        [
            (2.3f, -0.1f),
            (1.9f, 1.6f),
            (0.7f, 2.9f),
            (-1.3f, 3),
            (-2, 1.3f),
            (-1.3f, 1.8f),
            (-0.3f, 1.9f),
            (-0.1f, 0.7f),
            (-0.8f, 0.36f),
            (-1.5f, 0.3f),
            (-1.6f, -0.1f),
        ];
        (float X, float Y, float Size)[] foam =
        [
            (-1.72f, 1.56f, 0.28f),
            (-1.64f, 2, 0.36f),
            (-1.3f, 2.42f, 0.38f),
            (-0.8f, 2.68f, 0.36f),
            (-0.26f, 2.72f, 0.3f),
            (0.2f, 2.6f, 0.22f),
        ];
        // An outline is drawn lying down, and the turn of -90 stands it up, with its thickness
        // growing towards the viewer: the first sheet reaches from z 0.9 to 0.2. Scale acts before
        // the turn, so its z is the height here. The outline's top at 3 thereby falls to 2.4 and
        // 1.74 on the nearer sheets, and the ones behind stay visible above them.
        var wave = new MeshBuilder()
            .Add(Shape.Extrude(0.7f, 0.1f, Shape.Soft, sheet), Rgb(0x2C86E8), at: new(0, 0, 0.9f), turn: new(-90, 0, 0))
            .Add(
                Shape.Extrude(0.5f, 0.1f, Shape.Soft, sheet),
                Rgb(0x35B4F5),
                at: new(0.1f, 0, 0.3f),
                turn: new(-90, 0, 0),
                scale: new(0.86f, 1, 0.8f)
            )
            .Add(
                Shape.Extrude(0.4f, 0.1f, Shape.Soft, sheet),
                Rgb(0x7ADFFA),
                at: new(0.24f, 0, -0.1f),
                turn: new(-90, 0, 0),
                scale: new(0.7f, 1, 0.58f)
            );
        // A ball stands on its foot, so its size is taken off to put its centre on the listed
        // point: y 2 with size 0.36 gives a foot at 1.64. The points follow the crest of the rear
        // sheet; move them along if that outline changes.
        foreach (var (x, y, size) in foam)
            wave.Add(Shape.Ball(size), White, at: new(x, y - size, 0.36f), scale: new(1, 1, 1.3f));
        return wave.Build();
    }

    /// <summary>A turtle that rides on a board.</summary>
    public static Mesh SurfTurtle()
    {
        var skin = Rgb(0x7BE07A);
        // Built upright and by itself, so that the board can carry it and tilt it as one piece.
        // Limbs are given for the right side only, since AddPair mirrors them to the left.
        var turtle = new MeshBuilder()
            .Add(Shape.Ball(0.58f), Rgb(0x1A9468), at: new(0, 0.06f, 0.24f), scale: new(1.12f, 1.1f, 0.8f))
            .Add(Shape.Ball(0.42f), Rgb(0xFFE9A8), at: new(0, 0.2f, -0.06f), scale: new(1, 1.08f, 0.8f))
            .AddPair(Shape.Tube(0.13f, (0.2f, 0.3f, 0), (0.32f, 0, -0.1f)), skin)
            .AddPair(Shape.Tube(0.13f, 0.11f, (0.4f, 0.78f, 0), (0.72f, 0.8f, -0.06f), (0.96f, 1.06f, -0.1f)), skin)
            .Add(Shape.Ball(0.46f), skin, at: new(0, 0.94f, -0.06f), scale: new(1.1f, 0.92f, 1))
            .Add(Smiles.Smiling(0.84f), White, at: new(0, 1.55f, -0.49f), turn: new(30, 0, 0))
            .Add(Blossom(), White, at: new(0.34f, 1.74f, -0.02f), turn: new(-30, 0, -24))
            .Build();
        (float, float)[] board = [(-1.5f, 0), (-0.8f, -0.42f), (0.9f, -0.4f), (1.2f, 0), (0.9f, 0.4f), (-0.8f, 0.42f)];
        // The board's top is at 0.12 + 0.14 = 0.26, which is where the turtle stands. Both lean by
        // nearly the same angle; change one and the feet leave the board or sink into it. The
        // white balls start below zero, so that only their upper parts show as foam at the right
        // end.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.14f, 0.05f, Shape.Soft, board), Red, at: new(0, 0.12f, 0), turn: new(0, 0, -5))
            .Add(Shape.Box(2.2f, 0.04f, 0.14f, 0.02f), White, at: new(-0.1f, 0.25f, 0), turn: new(0, 0, -5))
            .Add(turtle, White, at: new(0, 0.26f, 0), turn: new(0, 0, -6))
            .Add(Shape.Ball(0.2f), White, at: new(1.1f, -0.06f, -0.2f))
            .Add(Shape.Ball(0.26f), White, at: new(1.36f, -0.06f, 0.1f))
            .Add(Shape.Ball(0.16f), White, at: new(0.8f, -0.06f, -0.42f))
            .Build();
    }

    /// <summary>A hut under straw that sells juice.</summary>
    public static Mesh JuiceBar()
    {
        // One cone of straw serves for the two lower tiers of the roof. The upper tier is scaled
        // to 0.76 and begins at 1.72, below the lower one's top at 1.98, so it seems to be tucked
        // in.
        var straw = Shape.Lathe(0.08f, (1.3f, 0), (0.5f, 0.62f));
        // The four posts are 1.5 high and end inside the roof, which begins at 1.36. What stands
        // on the counter has its foot at 0.8, just under the counter's top at 0.82, so nothing
        // floats. The slats reach 0.03 out of the front wall; flush with it, they would flicker.
        return new MeshBuilder()
            .AddAround(4, Shape.Cylinder(0.08f, 1.5f, 0.03f), Bark, at: new(0.74f, 0, 0.74f))
            .Add(Shape.Box(1.7f, 0.74f, 1.3f, 0.06f), Rgb(0x2FC4B5))
            .Add(Shape.Box(1.9f, 0.12f, 1.5f, 0.05f), Cream, at: new(0, 0.7f, 0))
            .Add(Shape.Box(0.2f, 0.5f, 0.08f, 0.03f), Cream, at: new(-0.5f, 0.1f, -0.64f))
            .Add(Shape.Box(0.2f, 0.5f, 0.08f, 0.03f), Cream, at: new(0, 0.1f, -0.64f))
            .Add(Shape.Box(0.2f, 0.5f, 0.08f, 0.03f), Cream, at: new(0.5f, 0.1f, -0.64f))
            .Add(straw, Rgb(0xF0A63C), at: new(0, 1.36f, 0))
            .Add(straw, Rgb(0xFFC356), at: new(0, 1.72f, 0), scale: new(0.76f, 0.9f, 0.76f))
            .Add(Shape.Lathe(0.1f, (0.66f, 0), (0, 0.6f)), Rgb(0xFFD67C), at: new(0, 2.06f, 0))
            .Add(Slice(), White, at: new(0, 1.6f, -1.1f), turn: new(-62, 0, 0))
            .Add(Shape.Lathe(0.03f, (0.1f, 0), (0.14f, 0.3f)), Rgb(0xFF7FB0), at: new(0.4f, 0.8f, -0.5f))
            .Add(Shape.Tube(0.025f, (0.4f, 1, -0.5f), (0.54f, 1.34f, -0.5f)), White)
            .Add(Shape.Ball(0.17f), Bark, at: new(-0.36f, 0.8f, -0.5f))
            .Add(Shape.Tube(0.025f, (-0.36f, 1, -0.5f), (-0.24f, 1.34f, -0.5f)), Red)
            .Build();
    }

    /// <summary>With a towel and a ball below it.</summary>
    public static Mesh Parasol()
    {
        // Of equal things round a middle each is the outermost on its own side.
        var cloth = Shape.Lathe(0.1f, (1.02f, 0), (0.8f, 0.3f), (0.1f, 0.6f));
        var ball = Shape.Ball(0.3f);
        // One colour for each turn of the second loop below, which reads this array by its index.
        // More slices need more entries here.
        var colors = new[] { White, Red, White, Blue, White, Gold };
        var (shade, toy) = (new MeshBuilder(), new MeshBuilder());
        // Eight full cloths, each pushed 0.1 from the middle, make a striped shade without cutting
        // any wedge. The third, for example, stands at an angle of 90 degrees and is moved to
        // (0.1, 0, 0), so it shows on the right. The number must be even, or two equal stripes
        // would meet where the circle closes.
        for (int i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 8);
            shade.Add(cloth, i % 2 == 0 ? Rgb(0xFF5C8A) : White, at: new(0.1f * sin, 0, 0.1f * cos));
        }
        // The same trick with whole balls, and a push of only 0.04, so that the ball still looks
        // round.
        for (int i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 6);
            toy.Add(ball, colors[i], at: new(0.04f * sin, 0, 0.04f * cos));
        }
        // The shade's origin is at the rim of the cloth, so the pole hangs down from it to -1.6
        // and its top end at 0.1 is hidden under the cloth.
        shade.Add(Shape.Ball(0.1f), Gold, at: new(0, 0.54f, 0)).Add(Shape.Cylinder(0.05f, 1.7f, 0.02f), Cream, at: new(0, -1.6f, 0));
        // The shade tilts about the rim, which swings the foot of the pole away. Its place makes
        // up for this: a lean of 12 degrees moves the foot by 1.6 * sin 12 = 0.33 to the left, and
        // 0.34 brings it back to the middle. Another tilt needs another place. The towel's stripe
        // is 0.01 higher than the towel, so that it is seen on top.
        return new MeshBuilder()
            .Add(shade.Build(), White, at: new(0.34f, 1.56f, 0.2f), turn: new(8, 0, -12))
            .Add(Shape.Box(0.8f, 0.08f, 1.5f, 0.03f), Blue, at: new(-0.5f, 0, -0.5f), turn: new(0, 14, 0))
            .Add(Shape.Box(0.2f, 0.09f, 1.52f, 0.03f), White, at: new(-0.5f, 0, -0.5f), turn: new(0, 14, 0))
            .Add(toy.Build(), White, at: new(0.5f, 0, -0.8f), turn: new(30, 20, 16))
            .Build();
    }

    /// <summary>
    /// One tower is modelled and then used five times, four at the corners and a larger one in the
    /// middle.
    /// </summary>
    public static Mesh SandCastle()
    {
        // The rim is wider than the wall below it, and the four battlements begin at 0.7, a little
        // inside its top at 0.74.
        var tower = new MeshBuilder()
            .Add(Shape.Lathe(0.04f, (0.3f, 0), (0.25f, 0.6f), (0.32f, 0.64f), (0.32f, 0.74f)), Sand)
            .AddAround(4, Shape.Box(0.16f, 0.16f, 0.14f, 0.03f), Rgb(0xFFD796), at: new(0, 0.7f, 0.23f))
            .Build();
        // Heights build on each other. The middle tower begins at 0.3, and with a scale of 1.25
        // its rim ends at 0.3 + 0.74 * 1.25 = 1.225, so the flagpole starts at 1.2. The pole ends
        // at 1.8, as does the flag, which is 0.3 high and begins at 1.5. Whoever scales the tower
        // must move both.
        return new MeshBuilder()
            .Add(Shape.Box(1.2f, 0.44f, 1, 0.06f), Rgb(0xFFD796))
            .AddPair(tower, White, at: new(0.6f, 0, -0.46f))
            .AddPair(tower, White, at: new(0.6f, 0, 0.46f))
            .Add(tower, White, at: new(0, 0.3f, 0.06f), scale: new(1.25f))
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.16f, (-0.18f, 0), (0.18f, 0), (0.18f, 0.36f), (-0.18f, 0.36f)),
                Rgb(0xB96F3C),
                at: new(0, 0, -0.45f),
                turn: new(-90, 0, 0)
            )
            .Add(Shape.Cylinder(0.03f, 0.6f, 0.01f), Bark, at: new(0, 1.2f, 0.06f))
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.3f), (0.42f, 0.15f)), Red, at: new(0, 1.5f, 0.08f), turn: new(-90, 0, 0))
            .Add(Shape.Lathe(0.04f, (0.2f, 0), (0.27f, 0.4f), (0.2f, 0.4f), (0.16f, 0.1f)), Blue, at: new(1.2f, 0, -0.5f))
            .Add(Shape.Ring(0.25f, 0.07f), White, at: new(1.2f, 0.36f, -0.5f))
            .Build();
    }

    /// <summary>Three that stand in the sand.</summary>
    public static Mesh Surfboards() =>
        new MeshBuilder()
            .Add(Board(Gold, Red), White, at: new(-0.62f, -0.1f, 0.06f), turn: new(8, 0, 7))
            .Add(Board(Rgb(0xFF5C8A), White), White, at: new(0, -0.1f, 0), turn: new(8, 0, 0), scale: new(1.15f))
            .Add(Board(Purple, LightGold), White, at: new(0.62f, -0.1f, 0.06f), turn: new(8, 0, -7), scale: new(0.95f))
            .Build();

    /// <summary>A swimming ring that looks proudly to the left.</summary>
    public static Mesh FlamingoRing()
    {
        var pink = Rgb(0xFF6FA5);
        // The face is on the side of negative z: a cream beak, and before it a dark tip. It is
        // built round its own origin, so that one scale and one tilt fit the whole head to the
        // neck.
        var head = new MeshBuilder()
            .Add(Shape.Ball(0.27f), pink)
            .Add(Shape.Ball(0.17f), Cream, at: new(0, 0.02f, -0.26f), scale: new(0.9f, 0.9f, 1.2f))
            .Add(Shape.Ball(0.13f), Ink, at: new(0, -0.06f, -0.42f), scale: new(0.8f, 1, 0.9f))
            .Add(Smiles.Eyes(0.3f), White, at: new(0, 0.44f, -0.18f))
            .Build();
        // The neck begins at z -0.62, which is the radius of the ring, so it grows out of the
        // tube. It ends at a height of 1.36, inside the head, whose lower edge is at 1.14. The
        // ball on the far side is the tail.
        return new MeshBuilder()
            .Add(Shape.Ring(0.62f, 0.42f), pink, at: new(0, -0.08f, 0))
            .Add(Shape.Tube(0.17f, 0.14f, (0, 0.2f, -0.62f), (0, 0.5f, -1.06f), (0, 1, -0.6f), (0, 1.36f, -0.7f)), pink)
            .Add(head, White, at: new(0, 1.14f, -0.74f), turn: new(10, 0, 0), scale: new(1.2f))
            .AddPair(Shape.Egg(0.2f, 0.7f), Rgb(0xFFA3C7), at: new(0.66f, 0.2f, -0.2f), turn: new(60, 0, 10), scale: new(0.6f, 1, 1))
            .Add(Shape.Ball(0.22f), Rgb(0xFFA3C7), at: new(0, 0.22f, 0.72f))
            .Build();
    }

    /// <summary>A red rock with a tunnel, a smaller one behind it, and the rails that come out. They end 4.7 before its middle.</summary>
    public static Mesh RockTunnel()
    {
        // Built once and used for both rocks. The second is smaller and turned by 70 degrees, so
        // that it doesn't look like a copy.
        var rock = Rock();
        // No hole is cut. The tunnel is a dark arch whose front, at z -1.26, lies 0.06 before that
        // of the larger, lighter arch, which stays visible as a frame. The cactus stands at 2.8,
        // just below the top of the rock at 2.86; that height is the sum of the layers in Rock,
        // and changes with them.
        var tunnel = new MeshBuilder()
            .Add(rock, White)
            .Add(rock, White, at: new(-1.9f, 0, 0.2f), turn: new(0, 70, 0), scale: new(0.62f, 0.7f, 0.62f))
            .Add(Sands.Cactus(), White, at: new(0.3f, 2.8f, 0.1f), turn: new(0, -50, 0), scale: new(0.42f))
            .Add(Arch(0.86f, 1.5f, 0.3f), Rgb(0x9A5B3A), at: new(0, 0, -0.9f))
            .Add(Arch(0.66f, 1.3f, 0.34f), Rgb(0x4A2A50), at: new(0, 0, -0.92f));
        // The sleepers lie 0.45 apart, from z -1.4 to -4.55, and so the last one ends just before
        // the rails do.
        for (int i = 0; i < 8; i++)
            tunnel.Add(Shape.Box(1.1f, 0.08f, 0.2f, 0.02f), Bark, at: new(0, 0, -1.4f - 0.45f * i));
        // The rails are centred on z -2.9 and 3.6 long, so they reach from -1.1, inside the arch,
        // to -4.7. What continues the track has to meet them there.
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
        // The height at which the next layer begins. It grows in the order of the list, so the
        // list runs from the ground up.
        float foot = 0;
        foreach (var (color, breadth, height) in layers)
        {
            // Each layer is 0.1 thicker than its listed height, and reaches that far into the next
            // one: the first ends at 0.72 while the second begins at 0.62. This hides the rounded
            // edges where they meet. The breadth scales x and z only, so the listed heights stay
            // true.
            rock.Add(Shape.Extrude(height + 0.1f, 0.1f, 0.6f, outline), Rgb(color), at: new(0, foot, 0), scale: new(breadth, 1, breadth));
            foot += height;
        }
        return rock.Build();
    }

    /// <summary>
    /// The engine drives towards the viewer. Its long parts lie along z, and what belongs to both
    /// sides is added in pairs.
    /// </summary>
    public static Mesh SteamEngine()
    {
        var teal = Rgb(0x1FA79B);
        // A wheel is modelled lying down, with its hub 0.06 higher than the rim. That side must be
        // turned outwards.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.36f, 0.14f, 0.04f), Red).Add(Shape.Cylinder(0.14f, 0.2f, 0.04f), Gold).Build();
        // The boiler is a standing cylinder laid down by the turn of -90, from z 0.4 to -1.2. The
        // dark front begins at -1.14 and the golden door at -1.24, so each reaches into the one
        // behind it and ends before it. The chimney starts at 1.3, inside the boiler, whose top is
        // at 1.4. Three balls of steam grow from 0.24 to 0.38 as they rise and drift back, as if
        // the engine were moving.
        var engine = new MeshBuilder()
            .Add(Shape.Box(0.86f, 0.2f, 2.5f, 0.05f), Red, at: new(0, 0.4f, 0))
            .Add(Shape.Cylinder(0.42f, 1.6f, 0.08f), teal, at: new(0, 0.98f, 0.4f), turn: new(-90, 0, 0))
            .Add(Shape.Cylinder(0.45f, 0.12f, 0.03f), Gold, at: new(0, 0.98f, -0.2f), turn: new(-90, 0, 0))
            .Add(Shape.Cylinder(0.45f, 0.14f, 0.04f), Ink, at: new(0, 0.98f, -1.14f), turn: new(-90, 0, 0))
            .Add(Shape.Cylinder(0.3f, 0.1f, 0.04f), Gold, at: new(0, 0.98f, -1.24f), turn: new(-90, 0, 0))
            .Add(Shape.Lathe(0.05f, (0.14f, 0), (0.14f, 0.34f), (0.36f, 0.62f), (0.24f, 0.82f)), Ink, at: new(0, 1.3f, -0.8f))
            .Add(Shape.Ring(0.33f, 0.09f), Gold, at: new(0, 1.88f, -0.8f))
            .Add(Shape.Lathe(0.12f, (0.18f, 0), (0.18f, 0.3f)), Gold, at: new(0, 1.34f, -0.14f))
            .Add(Shape.Box(0.3f, 0.3f, 0.24f, 0.05f), Red, at: new(0, 1.36f, -1.12f))
            .Add(Shape.Cylinder(0.12f, 0.08f, 0.03f), Rgb(0xFFF3A8), at: new(0, 1.51f, -1.2f), turn: new(-90, 0, 0))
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
        // Three axles at z -0.7, 0.08 and 0.86. The wheels sit as high as their radius, 0.36, so
        // they just touch the ground, and the turn of -90 points the hub outwards on the right;
        // the pair mirrors it for the left.
        for (int i = 0; i < 3; i++)
            engine.AddPair(wheel, White, at: new(0.42f, 0.36f, 0.78f * i - 0.7f), turn: new(0, 0, -90));
        return engine.Build();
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
        // The pane has the same depth as its frame but is moved 0.03 towards the viewer, or the
        // frame would cover it.
        var window = new MeshBuilder()
            .Add(Shape.Box(0.46f, 0.56f, 0.1f, 0.03f), Cream)
            .Add(Shape.Box(0.34f, 0.44f, 0.1f, 0.02f), Rgb(0xFFD95C), at: new(0, 0.06f, -0.03f))
            .Build();
        // The front is used twice: a larger cream board behind, and a smaller one whose face is
        // 0.1 nearer to the viewer. What sticks out is the trim, about 1.27 - 1.16 = 0.11 on each
        // side. The star, door and windows must lie before z -0.7, where the second board ends.
        // The posts end at 1.26, where the porch roof begins, and that roof slopes down to the
        // front.
        return new MeshBuilder()
            .Add(Shape.Box(2.1f, 1.2f, 1.2f, 0.05f), Rgb(0x3FA79D), at: new(0, 0, 0.1f))
            .Add(Shape.Extrude(0.14f, 0.04f, 0.06f, front), Cream, at: new(0, 0, -0.46f), turn: new(-90, 0, 0), scale: new(1.06f, 1, 1.04f))
            .Add(
                Shape.Extrude(0.16f, 0.04f, 0.05f, front),
                Rgb(0x6CCFC0),
                at: new(0, 0, -0.54f),
                turn: new(-90, 0, 0),
                scale: new(0.97f, 1, 0.97f)
            )
            .Add(Shape.Extrude(0.14f, 0.05f, 0.04f, Outline.Star(5, 0.42f, 0.2f)), Gold, at: new(0, 1.96f, -0.68f), turn: new(-90, 0, 0))
            .Add(Shape.Box(2.5f, 0.12f, 1, 0.04f), LightWood, at: new(0, 0, -1.1f))
            .Add(Shape.Box(2.5f, 0.1f, 0.7f, 0.04f), Red, at: new(0, 1.26f, -1.04f), turn: new(-14, 0, 0))
            .AddPair(Shape.Cylinder(0.07f, 1.2f, 0.02f), Cream, at: new(1.1f, 0.06f, -1.3f))
            .Add(Shape.Box(0.5f, 0.86f, 0.1f, 0.03f), Bark, at: new(0, 0.1f, -0.72f))
            .AddPair(window, White, at: new(0.68f, 0.36f, -0.72f))
            .Build();
    }

    /// <summary>
    /// Legs, platform, tank and roof are stacked by hand, each one beginning slightly below the top
    /// of the one before; a change of one height moves what is above it.
    /// </summary>
    public static Mesh WaterTower()
    {
        // The legs lean inwards, from 0.66 at the ground to 0.46 at the top. The tank starts at
        // 1.46 in a platform that ends at 1.48, and the roof at 2.52 on a tank that ends at 2.56.
        var tower = new MeshBuilder()
            .AddAround(4, Shape.Tube(0.08f, (0.66f, 0, 0.66f), (0.46f, 1.4f, 0.46f)), Bark)
            .AddAround(4, Shape.Box(1.1f, 0.1f, 0.08f, 0.02f), Toybox.Wood, at: new(0, 0.6f, 0.58f))
            .Add(Shape.Cylinder(0.86f, 0.12f, 0.04f), Bark, at: new(0, 1.36f, 0))
            .Add(Shape.Lathe(0.06f, (0.76f, 0), (0.7f, 1.1f)), LightWood, at: new(0, 1.46f, 0))
            .Add(Shape.Lathe(0.08f, (0.92f, 0), (0, 0.6f)), Rgb(0x3E7FD9), at: new(0, 2.52f, 0))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 3.04f, 0))
            .Add(Shape.Tube(0.08f, (-0.6f, 1.66f, -0.3f), (-1, 1.6f, -0.4f), (-1.06f, 1.1f, -0.4f)), Ink);
        // Two hoops, at 1.66 and 2.22. The tank narrows upwards, so the upper hoop is 0.03
        // smaller; with the same radius it would stand off from the wall.
        for (int i = 0; i < 2; i++)
            tower.Add(Shape.Ring(0.73f - 0.03f * i, 0.08f), Rgb(0x3E7FD9), at: new(0, 1.66f + 0.56f * i, 0));
        return tower.Build();
    }

    /// <summary>Its shaft points to the left.</summary>
    public static Mesh CoveredWagon()
    {
        (float, float)[] bow = [.. Treasures.Arc(0, 0, 0.7f, 0, 180)];
        // Two crossed bars make four spokes. They are 0.7 long, just less than the ring's 0.72
        // across, so their ends vanish in the rim.
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(0.36f, 0.1f), Red)
            .Add(Shape.Box(0.7f, 0.07f, 0.08f, 0.02f), LightWood)
            .Add(Shape.Box(0.08f, 0.07f, 0.7f, 0.02f), LightWood)
            .Add(Shape.Cylinder(0.1f, 0.14f, 0.03f), Gold)
            .Build();
        // The cloth is a half circle drawn out to 1.9, still standing on its end. The hoops are
        // therefore spread along y, at 0.2, 0.89 and 1.58, and are 5 percent larger, so that they
        // show on the outside.
        var cover = new MeshBuilder().Add(Shape.Extrude(1.9f, 0.08f, Shape.Soft, bow), Cream);
        for (int i = 0; i < 3; i++)
            cover.Add(
                Shape.Extrude(0.12f, 0.04f, Shape.Soft, bow),
                Rgb(0xE9C48E),
                at: new(0, 0.2f + 0.69f * i, 0),
                scale: new(1.05f, 1, 1.05f)
            );
        // The two turns lay the cover along x, from 0.95 back to -0.95, so 0.95 is half its
        // length. The wheels grow towards the viewer from the place they are given: the near ones
        // begin at z -0.56 and the far ones at 0.66, so the two rows aren't placed at mirrored
        // numbers.
        return new MeshBuilder()
            .Add(Shape.Box(2, 0.4f, 1.1f, 0.06f), Blue, at: new(0, 0.42f, 0))
            .Add(Shape.Box(2.1f, 0.1f, 1.2f, 0.04f), LightWood, at: new(0, 0.78f, 0))
            .Add(cover.Build(), White, at: new(0.95f, 0.84f, 0), turn: new(-90, 90, 0))
            .Add(Shape.Tube(0.06f, (-0.9f, 0.46f, 0), (-1.8f, 0.1f, 0)), Bark)
            .Add(wheel, White, at: new(-0.62f, 0.4f, -0.56f), turn: new(-90, 0, 0))
            .Add(wheel, White, at: new(0.62f, 0.4f, -0.56f), turn: new(-90, 0, 0))
            .Add(wheel, White, at: new(-0.62f, 0.4f, 0.66f), turn: new(-90, 0, 0))
            .Add(wheel, White, at: new(0.62f, 0.4f, 0.66f), turn: new(-90, 0, 0))
            .Build();
    }

    /// <summary>A foal with a hat that is too large for it.</summary>
    public static Mesh Foal()
    {
        var (coat, mane) = (Rgb(0xC97B45), Rgb(0xFFE3B0));
        // The hoof is wider than the leg by 0.02, so it covers the leg's lower end.
        var leg = new MeshBuilder().Add(Shape.Cylinder(0.13f, 0.6f, 0.05f), coat).Add(Shape.Cylinder(0.15f, 0.18f, 0.05f), mane).Build();
        // Only the middle of the brim is flat. Two more discs, turned by 20 degrees, lift its
        // sides, and two eggs that lean apart leave a dent in the crown.
        var hat = new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.08f, 0.04f), Red, scale: new(1, 1, 1.1f))
            .AddPair(Shape.Cylinder(0.4f, 0.1f, 0.05f), Red, at: new(0.4f, 0.04f, 0), turn: new(0, 0, 20), scale: new(0.86f, 1, 1.1f))
            .AddPair(Shape.Egg(0.25f, 0.54f), Red, at: new(0.1f, 0, 0), turn: new(0, 0, -4), scale: new(0.9f, 1, 1.1f))
            .Add(Shape.Cylinder(0.35f, 0.12f, 0.03f), Gold, at: new(0, 0.07f, 0), scale: new(1, 1, 0.9f))
            .Build();
        // The hat belongs to the head, so it follows when the head is tilted. It sits at 0.77,
        // just under the top of the ball at 0.8.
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
        // The body lies along x with the head on the left, while the face looks at the viewer. So
        // the legs are placed one by one instead of in mirrored pairs. The neck ends at a height
        // of 1.4, inside the head, and the head's turn of 18 degrees lifts the face.
        return new MeshBuilder()
            .Add(Shape.Ball(0.46f), coat, at: new(0.1f, 0.42f, 0.1f), scale: new(1.4f, 0.9f, 0.95f))
            .Add(leg, White, at: new(-0.3f, 0, -0.14f))
            .Add(leg, White, at: new(0.48f, 0, -0.14f))
            .Add(leg, White, at: new(-0.26f, 0, 0.32f))
            .Add(leg, White, at: new(0.52f, 0, 0.32f))
            .Add(Shape.Tube(0.24f, 0.2f, (-0.3f, 0.86f, 0), (-0.56f, 1.4f, -0.1f)), coat)
            .Add(Shape.Ring(0.26f, 0.16f), Blue, at: new(-0.46f, 1.06f, -0.08f), turn: new(-10, 0, 20))
            .Add(Shape.Tube(0.13f, 0.05f, (0.7f, 0.96f, 0.1f), (1.04f, 0.96f, 0.1f), (1.06f, 0.4f, 0.1f)), mane)
            .Add(head, White, at: new(-0.58f, 1.14f, -0.14f), turn: new(18, 0, 0))
            .Build();
    }

    /// <summary>
    /// Built from the ground up on one axis, with round parts above a square house.
    /// </summary>
    public static Mesh ControlTower()
    {
        // The pairs of a Lathe are a radius and a height. The shaft begins at 0.6, hidden in the
        // house, and widens at 2.8 into the platform. The white bars of the cabin lean outwards as
        // its glass does, from 0.74 to 0.95 against 0.72 to 0.94, and so stay just outside it;
        // change both together.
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
        var (paint, light) = (Rgb(0x3D8BFF), Rgb(0xDDEBFF));
        (float, float)[] wing = [(0.3f, -0.5f), (2.2f, 0.44f), (2.2f, 0.86f), (0.3f, 0.6f)];
        (float, float)[] tail = [(0.1f, 0), (0.9f, 0.4f), (0.9f, 0.66f), (0.1f, 0.5f)];
        // The body is turned about an upright axis and then laid down: its foot becomes the tail
        // at z 1.7, and its top the nose at -1.5. The wings, engines and small tail wings come in
        // pairs. The upright fin is 0.16 thick and grows to the left from its place, so x 0.08
        // centres it.
        var plane = new MeshBuilder()
            .Add(
                Shape.Lathe(Shape.Soft, (0.12f, 0), (0.5f, 0.9f), (0.72f, 1.7f), (0.74f, 2.5f), (0.5f, 3.2f)),
                White,
                at: new(0, 0.7f, 1.7f),
                turn: new(-90, 0, 0)
            )
            .Add(Shape.Ball(0.7f), light, at: new(0, -0.12f, -0.5f), scale: new(0.94f, 0.94f, 1.3f))
            .AddPair(Shape.Extrude(0.16f, 0.06f, 0.14f, wing), paint, at: new(0.1f, 0.46f, -0.1f), turn: new(0, 0, 6))
            .AddPair(Shape.Cylinder(0.24f, 0.7f, 0.1f), Red, at: new(1.16f, 0.36f, 0.34f), turn: new(-90, 0, 0))
            .AddPair(Shape.Cylinder(0.17f, 0.1f, 0.03f), Ink, at: new(1.16f, 0.36f, -0.32f), turn: new(-90, 0, 0))
            .AddPair(Shape.Extrude(0.12f, 0.04f, 0.1f, tail), paint, at: new(0, 0.76f, 1.1f))
            .Add(
                Shape.Extrude(0.16f, 0.05f, 0.14f, (0.5f, 0), (-0.5f, 0), (-0.74f, 1.1f), (-0.3f, 1.1f)),
                Red,
                at: new(0.08f, 0.86f, 1.1f),
                turn: new(-90, 90, 0)
            )
            .Add(Smiles.Smiling(1.24f), White, at: new(0, 1.36f, -1.2f), turn: new(44, 0, 0), scale: new(1.16f));
        // The body gets thinner towards the tail, so each window further back sits 0.03 closer to
        // the middle, from x 0.64 at z -0.4 to 0.55 at 0.5. Otherwise the last ones would float
        // beside the body.
        for (int i = 0; i < 4; i++)
            plane.AddPair(Shape.Ball(0.09f), Glass, at: new(0.64f - 0.03f * i, 0.86f, 0.3f * i - 0.4f), scale: new(0.5f, 1.1f, 1));
        // The plane is modelled level and tilted only here, as a whole, so the numbers above can
        // stay simple. The turn of 10 degrees lifts the nose.
        return new MeshBuilder().Add(plane.Build(), White, turn: new(10, 0, 0)).Build();
    }

    /// <summary>Where planes begin to fly, towards the viewer. It has lamps on both sides, and a windsock.</summary>
    public static Mesh Runway()
    {
        var runway = new MeshBuilder().Add(Shape.Box(1.9f, 0.06f, 4.8f, 0.03f), Rgb(0x4E5688));
        // One loop lays two kinds of marks. Across the near end are four stripes, at x -0.57,
        // -0.19, 0.19 and 0.57; i - 1.5 centres them. Along the middle are four dashes, one apart,
        // from z -1.1 to 1.9. Their tops are 0.02 above the ground, so that they are seen.
        for (int i = 0; i < 4; i++)
            runway
                .Add(Shape.Box(0.2f, 0.04f, 0.6f, 0.015f), White, at: new(0.38f * (i - 1.5f), 0.04f, -1.9f))
                .Add(Shape.Box(0.12f, 0.04f, 0.56f, 0.015f), White, at: new(0, 0.04f, 1 * i - 1.1f));
        // Six lamps on each side, from z -2.2 to 2.2. Their x is half the breadth of the runway,
        // so they sit right on its edge.
        for (int i = 0; i < 6; i++)
            runway.AddPair(Shape.Ball(0.09f), LightGold, at: new(0.95f, 0, 0.88f * i - 2.2f));
        // The windsock stands beside the strip, outside its left edge at -0.95, and blows back
        // over it.
        return runway.Add(Windsock(), White, at: new(-1.97f, 0, -2.06f), turn: new(0, -30, 0), scale: new(0.85f)).Build();
    }

    /// <summary>On the round place where it lands.</summary>
    public static Mesh Helicopter()
    {
        var yellow = Rgb(0xFFC02B);
        // The two rotor bars are turned by 30 and 120 degrees, so they cross at a right angle and
        // look like four blades. The tail fin is 0.1 thick and is moved by half of that to the
        // right, which centres it on the boom.
        return new MeshBuilder()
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
            .Add(Shape.Box(2.5f, 0.06f, 0.2f, 0.02f), Red, at: new(0, 1.54f, 0), turn: new(0, 30, 0))
            .Add(Shape.Box(2.5f, 0.06f, 0.2f, 0.02f), Red, at: new(0, 1.54f, 0), turn: new(0, 120, 0))
            .Add(Shape.Ball(0.12f), Gold, at: new(0, 1.48f, 0))
            .Build();
    }

    /// <summary>A small red plane looks out of it.</summary>
    public static Mesh Hangar()
    {
        (float, float)[] bow = [.. Treasures.Arc(0, 0, 1.3f, 0, 180)];
        // The hangar is solid. A dark arch, scaled to 0.84 and ending at z -0.94, lies before the
        // shell's front at -0.8 and passes for the opening.
        var hangar = new MeshBuilder()
            .Add(Shape.Extrude(1.9f, 0.06f, Shape.Soft, bow), Rgb(0x53C6B4), at: new(0, 0, 1.1f), turn: new(-90, 0, 0))
            .Add(
                Shape.Extrude(0.1f, 0.03f, Shape.Soft, bow),
                Rgb(0x3B4478),
                at: new(0, 0, -0.84f),
                turn: new(-90, 0, 0),
                scale: new(0.84f, 1, 0.84f)
            );
        // Three ribs, beginning at z 1.16, 0.24 and -0.68. At 1.05 times the size of the shell
        // they stand out from it, and the last one ends at -0.88, behind the face of the dark
        // arch.
        for (int i = 0; i < 3; i++)
            hangar.Add(
                Shape.Extrude(0.2f, 0.06f, Shape.Soft, bow),
                White,
                at: new(0, 0, 1.16f - 0.92f * i),
                turn: new(-90, 0, 0),
                scale: new(1.05f, 1, 1.05f)
            );
        // Since there is no room inside, the small plane is pushed through the front: its body
        // reaches from about z -0.39 to -1.41, and only the part before the dark arch is seen.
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
        // One fin for all four directions. Its outline starts 0.2 from the axis, which is inside
        // the hull, and lies at x 0.7 to 1.5, where the tail will be.
        var fin = Shape.Extrude(0.1f, 0.04f, 0.1f, (0.7f, 0.2f), (1.5f, 0.3f), (1.5f, 0.84f), (1.16f, 0.84f));
        // Modelled standing, with the tail at the bottom. The bands are plain cylinders, a little
        // wider than the hull is at their height.
        var hull = new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.1f, -1.5f), (0.62f, -0.8f), (0.78f, 0.2f), (0.56f, 1.1f), (0.1f, 1.5f)), Rgb(0xFF9A3D))
            .Add(Shape.Cylinder(0.76f, 0.2f, 0.06f), Cream, at: new(0, 0.44f, 0))
            .Add(Shape.Cylinder(0.75f, 0.2f, 0.06f), Cream, at: new(0, -0.64f, 0))
            .Build();
        // The turn of 90 degrees brings the top of the hull to the left. The fins are moved by
        // half their thickness, 0.05, to be centred on the axis at height 1. A scale of -1 mirrors
        // the outline, so one pair points up and down, the other to the front and the back. The
        // strip of windows is deeper than the cabin by 0.04 and thus shows on its face.
        return new MeshBuilder()
            .Add(hull, White, at: new(0, 1, 0), turn: new(0, 0, 90))
            .Add(fin, Red, at: new(0, 1, 0.05f), turn: new(-90, 0, 0))
            .Add(fin, Red, at: new(0, 1, 0.05f), turn: new(-90, 0, 0), scale: new(1, 1, -1))
            .Add(fin, Red, at: new(0, 0.95f, 0))
            .Add(fin, Red, at: new(0, 0.95f, 0), scale: new(1, 1, -1))
            .Add(Shape.Box(0.9f, 0.34f, 0.44f, 0.12f), Blue, at: new(-0.1f, -0.02f, -0.3f))
            .Add(Shape.Box(0.7f, 0.14f, 0.48f, 0.04f), Rgb(0xFFF3B0), at: new(-0.1f, 0.1f, -0.3f))
            .Build();
    }

    /// <summary>A small tractor on the left, and suitcases behind it.</summary>
    public static Mesh LuggageTrain()
    {
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.17f, 0.1f, 0.04f), Ink).Add(Shape.Cylinder(0.08f, 0.13f, 0.02f), White).Build();
        // It has wheels on the side of the viewer only; turned round, it would show none.
        var cart = new MeshBuilder()
            .Add(Shape.Box(1, 0.1f, 0.74f, 0.04f), Toybox.Steel, at: new(0, 0.2f, 0))
            .Add(wheel, White, at: new(-0.3f, 0.16f, -0.32f), turn: new(-90, 0, 0))
            .Add(wheel, White, at: new(0.3f, 0.16f, -0.32f), turn: new(-90, 0, 0))
            .Build();
        // The carts are 1 long and placed 1.2 apart, which leaves a gap of 0.2. A single rod from
        // the tractor to the second cart runs under both and fills the gaps as a coupling. The
        // suitcases stand at 0.28, just inside the cart's top at 0.3, and are turned by different
        // small angles, so that they look loosely packed.
        return new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.34f, 0.7f, 0.1f), Gold, at: new(-1.3f, 0.16f, 0))
            .Add(Shape.Box(0.34f, 0.5f, 0.64f, 0.08f), Gold, at: new(-1.04f, 0.3f, 0))
            .Add(Shape.Ring(0.13f, 0.05f), Ink, at: new(-1.36f, 0.62f, 0), turn: new(0, 0, -30))
            .Add(wheel, White, at: new(-1.56f, 0.16f, -0.34f), turn: new(-90, 0, 0))
            .Add(wheel, White, at: new(-1.04f, 0.16f, -0.34f), turn: new(-90, 0, 0))
            .Add(cart, White, at: new(-0.1f, 0, 0))
            .Add(cart, White, at: new(1.1f, 0, 0))
            .Add(Shape.Tube(0.04f, (-0.9f, 0.24f, 0), (1, 0.24f, 0)), Ink)
            .Add(Suitcase(Red), White, at: new(-0.32f, 0.28f, 0), turn: new(0, 8, 0))
            .Add(Suitcase(Purple), White, at: new(0.14f, 0.28f, 0.04f), turn: new(0, -10, 0), scale: new(0.86f))
            .Add(Suitcase(Rgb(0x2FC4B5)), White, at: new(0.9f, 0.28f, 0), turn: new(0, -8, 0), scale: new(0.9f))
            .Add(Suitcase(Rgb(0xFF7FB0)), White, at: new(1.34f, 0.28f, 0), turn: new(0, 12, 0))
            .Build();
    }

    /// <summary>
    /// Five balls pressed to half their height are the petals, set round the middle; a small one
    /// above them covers where they meet.
    /// </summary>
    static Mesh Blossom() =>
        new MeshBuilder()
            .AddAround(5, Shape.Ball(0.11f), Rgb(0xFF5C8A), at: new(0.13f, 0, 0), scale: new(1.2f, 0.5f, 1))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 0.04f, 0))
            .Build();

    // It blows to the right.
    static Mesh Windsock()
    {
        var sock = new MeshBuilder();
        // Each piece begins as wide as the one before it ends: the first narrows from 0.32 to
        // 0.27, and the second starts at 0.27. They are 0.36 long but only 0.34 apart, so they
        // overlap by 0.02. The radius is down to 0.12 at the end, so more pieces need a gentler
        // taper.
        for (int i = 0; i < 4; i++)
            sock.Add(
                Shape.Lathe(0.03f, (0.32f - 0.05f * i, 0), (0.27f - 0.05f * i, 0.36f)),
                i % 2 == 0 ? Rgb(0xFF6B35) : White,
                at: new(0, 0.34f * i, 0)
            );
        // A turn of -90 would hold the sock level; the further 8 degrees let its end droop. It is
        // fixed near the top of the pole, which is 1.9 high.
        return new MeshBuilder()
            .Add(Shape.Lathe(0.05f, (0.3f, 0), (0.08f, 0.16f), (0.06f, 1.9f)), White)
            .Add(Shape.Ball(0.09f), Gold, at: new(0, 1.86f, 0))
            .Add(sock.Build(), White, at: new(0.08f, 1.66f, 0), turn: new(0, 0, -98))
            .Build();
    }

    /// <summary>
    /// The colour is given only to the case, so the strap and handle look the same on each. The
    /// strap is 0.03 larger than the case both ways and so shows all round it.
    /// </summary>
    static Mesh Suitcase(Color color) =>
        new MeshBuilder()
            .Add(Shape.Box(0.4f, 0.56f, 0.56f, 0.07f), color)
            .Add(Shape.Box(0.43f, 0.08f, 0.59f, 0.03f), Cream, at: new(0, 0.24f, 0))
            .Add(Shape.Tube(0.035f, (0, 0.5f, -0.12f), (0, 0.68f, -0.12f), (0, 0.68f, 0.12f), (0, 0.5f, 0.12f)), Ink)
            .Build();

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
                turn: new(-90, 0, 0)
            )
            .Build();

    /// <summary>
    /// Standing on its tip, 1.9 high. The board is 0.12 thick and grows towards the viewer. The
    /// stripe's middle is at z -0.11, so it comes 0.02 out of the front and isn't seen from behind.
    /// </summary>
    static Mesh Board(Color color, Color stripe) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(0.12f, 0.05f, 0.4f, (0, 0), (0.34f, 0.5f), (0.32f, 1.3f), (0, 1.9f), (-0.32f, 1.3f), (-0.34f, 0.5f)),
                color,
                turn: new(-90, 0, 0)
            )
            .Add(Shape.Box(0.12f, 1.4f, 0.06f, 0.02f), stripe, at: new(0, 0.2f, -0.11f))
            .Build();

    // A round of an orange, lying.
    static Mesh Slice() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 0.1f, 0.04f), Rgb(0xFF8A2E))
            .Add(Shape.Cylinder(0.3f, 0.12f, 0.02f), Rgb(0xFFF0C9))
            .AddAround(6, Shape.Extrude(0.14f, 0.02f, 0.04f, (0, 0.05f), (0.11f, 0.24f), (-0.11f, 0.24f)), Rgb(0xFFA63D))
            .Build();
}
