/*
 * Builds fairground toys from coloured primitive shapes, with much of the layout computed from
 * angles. Rides come back as a Figure: a still base, plus joints whose Turns or Leans move the
 * rest; buildings, carts and balloons are plain Meshes. Mind the units: MathF.SinCos takes
 * radians, while every turn given to a MeshBuilder or a Joint is in degrees. The dragon ride
 * depends on one function, Track, which places rails, posts, cars, tail and head, so a change to
 * the curve moves them together.
 */
using System.Numerics;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What turns, slides and floats at a fair.</summary>
static class Fair
{
    public static Figure FerrisWheel()
    {
        // Height of the axle. Together with the radius it places wheel, legs and gondolas, so the
        // ride can be resized here, as long as the lowest gondola still clears the base.
        const float high = 2.5f;
        const float radius = 1.7f;
        // Spokes stand every 45 degrees and lamps every 22.5. The gondolas start half a step off
        // the spokes, so each one hangs at a lamp between two spokes.
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(radius, 0.2f), Rgb(0xFF5F8F))
            .Add(Shape.Ring(0.96f, 0.12f), Rgb(0xFF5F8F), at: new(0, 0.04f, 0))
            .AddAround(8, Shape.Tube(0.06f, (0.2f, 0.1f, 0), (radius, 0.1f, 0)), White)
            .AddAround(16, Shape.Ball(0.08f), Rgb(0xFFF3B8), at: new(radius, 0.12f, 0))
            .Add(Shape.Cylinder(0.4f, 0.34f, 0.06f), Purple)
            .Add(Shape.Cylinder(0.24f, 0.44f, 0.08f), Gold)
            .Build();
        var ferris = new MeshBuilder()
            .Add(Shape.Box(2.5f, 0.18f, 1.1f, 0.08f), Purple)
            .AddPair(Shape.Tube(0.12f, (0.1f, high, -0.44f), (1, 0.14f, -0.4f)), Blue)
            .AddPair(Shape.Tube(0.12f, (0.1f, high, 0.2f), (1, 0.14f, 0.36f)), Blue)
            .Build();
        // The wheel and the gondolas must turn about this same point with the same Turns, or the
        // gondolas would drift off the rim.
        var middle = new Vector3(0, high, 0.1f);
        return new(ferris, [Joint.On(wheel, middle, Shape.Upright) with { Turns = 45 }, .. Enumerable.Range(0, 8).Select(Hang)]);

        Joint Hang(int number)
        {
            // The angle runs clockwise from the top. Number 0 is at 22.5 degrees, so its hook lies
            // at x 1.7 * 0.383 = 0.65 and y 2.5 + 1.7 * 0.924 = 4.07.
            var (sin, cos) = MathF.SinCos(MathF.Tau * (number + 0.5f) / 8);
            var hook = new Vector3(radius * sin, high + radius * cos, -0.34f);
            // Gondola has its origin at its floor, so it is placed 0.66 below the hook. Pivot is
            // the axle it travels round, Hook the point on the rim it hangs from. Rainbow needs at
            // least eight colours here.
            return Joint.On(Gondola(Rainbow[number]), hook - new Vector3(0, 0.66f, 0), scale: 1.2f) with
            {
                Pivot = middle,
                Hook = hook,
                Turns = 45,
            };
        }
    }

    /// <summary>
    /// The pole runs from 0.3 to 0.7 and so joins the bucket, which ends at 0.34, to the roof,
    /// which begins at 0.62. The disc in a lighter tint closes the bucket just above its rim.
    /// </summary>
    static Mesh Gondola(Color color) =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.12f, (0.22f, 0), (0.33f, 0.34f)), color)
            .Add(Shape.Ring(0.3f, 0.07f), White, at: new(0, 0.29f, 0))
            .Add(Shape.Cylinder(0.27f, 0.03f, 0), Mix(color, White, 0.45f), at: new(0, 0.325f, 0))
            .Add(Shape.Cylinder(0.045f, 0.4f, 0), White, at: new(0, 0.3f, 0))
            .Add(Shape.Lathe(0.06f, (0.28f, 0.62f), (0.05f, 0.82f)), color)
            .Build();

    public static Figure Carousel()
    {
        const float eave = 1.78f;
        // A wedge for the white roof, which rises by 0.66 over a run of 1.23: that slope is about
        // 1.4 long and 28 degrees steep, hence the wedge's length and its turn of -27.5. Six
        // wedges 0.68 wide cover about half of the eave. Change them along with the roof.
        var stripe = Shape.Extrude(0.06f, 0.02f, 0.03f, (-0.34f, 0), (0.34f, 0), (0.03f, 1.4f));
        var ground = new MeshBuilder()
            .Add(Shape.Cylinder(1.34f, 0.24f, 0.07f), Rgb(0xFF7FB0))
            .Add(Shape.Ring(1.28f, 0.09f), Gold, at: new(0, 0.2f, 0))
            .Build();
        var carousel = new MeshBuilder()
            .Add(Shape.Cylinder(0.42f, 1.7f, 0.05f), Cream, at: new(0, 0.1f, 0))
            .AddAround(6, Shape.Box(0.18f, 1.2f, 0.05f, 0.02f), Rgb(0x34C6E0), at: new(0, 0.3f, -0.42f))
            .Add(Shape.Lathe(0.06f, (1.28f, eave), (0.05f, eave + 0.66f)), White)
            .Add(Shape.Cylinder(1.36f, 0.14f, 0.06f), Gold, at: new(0, eave - 0.09f, 0));
        for (int i = 0; i < 6; i++)
        {
            // Degrees from the front towards the left. The 12 keeps a horse from standing exactly
            // in front; i = 0 puts its stripe at x -0.27, z -1.25. The same turn makes the stripe
            // point to the middle and the horse run along the circle.
            float turn = 60 * i + 12;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            carousel.Add(stripe, Red, at: new(-1.28f * sin, eave + 0.005f, -1.28f * cos), turn: new(-27.5f, turn, 0));
            // The step of 3 through eight colours gives 4, 7, 2, 5, 0, 3, so no two horses share a
            // saddle colour. Every other horse is raised by 0.12.
            carousel.Add(
                Horse(Rainbow[(3 * i + 4) % 8]),
                White,
                at: new(-0.96f * sin, 0.26f + 0.12f * (i % 2), -0.96f * cos),
                turn: new(0, turn, 0),
                scale: new(1.14f)
            );
        }
        carousel
            .Add(Shape.Ball(0.15f), Gold, at: new(0, eave + 0.58f, 0))
            .Add(Shape.Cylinder(0.035f, 0.6f, 0.01f), Gold, at: new(0, eave + 0.7f, 0))
            .Add(
                Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.32f), (0.48f, 0.16f)),
                Blue,
                at: new(0.02f, eave + 0.96f, 0),
                turn: Shape.Upright
            );
        // Only the upper part turns. It was built round the y axis, so the default pivot, the
        // origin, is already its middle.
        return new(ground, new Joint(carousel.Build(), default) { Axis = Vector3.UnitY, Turns = 60 });
    }

    // Runs to the right, on its pole.
    static Mesh Horse(Color saddle) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.03f, 1.2f, 0), Gold)
            .Add(Shape.Ball(0.17f), White, at: new(0, 0.28f, 0), scale: new(1.7f, 0.9f, 0.9f))
            .Add(Shape.Tube(0.1f, 0.08f, (0.2f, 0.46f, 0), (0.34f, 0.74f, 0)), White)
            .Add(Shape.Tube(0.09f, 0.07f, (0.32f, 0.76f, 0), (0.52f, 0.68f, 0)), White)
            .Add(Shape.Box(0.2f, 0.13f, 0.34f, 0.05f), saddle, at: new(-0.02f, 0.5f, 0))
            .Add(Shape.Tube(0.05f, (0.12f, 0.6f, 0), (0.24f, 0.88f, 0)), saddle)
            .Add(Shape.Tube(0.05f, 0.03f, (-0.26f, 0.46f, 0), (-0.44f, 0.3f, 0)), saddle)
            .Add(Shape.Tube(0.045f, (0.2f, 0.36f, -0.06f), (0.36f, 0.14f, -0.06f)), White)
            .Add(Shape.Tube(0.045f, (-0.2f, 0.36f, -0.06f), (-0.3f, 0.1f, -0.06f)), White)
            .Build();

    /// <summary>A dragon that carries children round on a track with a hill.</summary>
    public static Figure DragonRide()
    {
        var (green, light) = (Rgb(0x45CF6A), Rgb(0x7BE36F));
        var sleeper = Shape.Box(0.22f, 0.08f, 0.5f, 0.03f);
        var car = new MeshBuilder()
            .Add(Shape.Box(0.64f, 0.42f, 0.58f, 0.17f), White)
            .Add(Shape.Box(0.4f, 0.05f, 0.36f, 0.1f), Rgb(0x4FA878), at: new(-0.02f, 0.39f, 0))
            .Build();
        // Lay puts a part's origin on the track and has no offset of its own. The spike's place on
        // the car is therefore built into its mesh, and so it tilts with the car on the hill.
        var spike = new MeshBuilder().Add(Shape.Lathe(0.03f, (0.12f, 0), (0.02f, 0.28f)), Gold, at: new(0.26f, 0.36f, 0)).Build();
        var ride = new MeshBuilder();
        // 30 sleepers of 12 degrees close the circle, and since 30 is even, the two colours still
        // alternate where it closes.
        for (int i = 0; i < 30; i++)
            Lay(sleeper, i % 2 == 0 ? Purple : Rgb(0xC08BFF), 12 * i, 0);
        // One rail 0.16 inside the middle line and one 0.16 outside. The points run from 0 to 375
        // degrees, one step past the full circle, so that the ends of the tube overlap and leave
        // no gap.
        for (int side = -1; side <= 1; side += 2)
            ride.Add(Shape.Tube(0.045f, [.. Enumerable.Range(0, 26).Select(i => Track(15 * i, 0.16f * side, 0.12f))]), Gold);
        for (int i = 0; i < 7; i++)
        {
            // Posts from -30 to 210 degrees, under the hill and its ends. Each is as tall as the
            // track is high at that place: 0.3 at -30, 1.3 at 90.
            var (x, y, z) = Track(40 * i - 30, 0);
            ride.Add(Shape.Cylinder(0.09f, y, 0.02f), White, at: new(x, 0, z));
        }
        for (int i = 0; i < 4; i++)
        {
            // The cars stand at 256, 230.7, 205.4 and 180.1 degrees, from first to last. Growing
            // degrees are forwards, so the head at 284 leads them and the tail at 166 follows.
            // Whoever changes the spacing must adjust both of these.
            Lay(car, i % 2 == 0 ? green : light, 256 - 25.3f * i, 0.12f);
            Lay(spike, White, 256 - 25.3f * i, 0.12f);
        }
        var (tailX, tailY, tailZ) = Track(166, 0);
        var (headX, headY, headZ) = Track(284, 0);
        ride.Add(
            Shape.Tube(
                0.15f,
                0.06f,
                (tailX, tailY + 0.3f, tailZ - 0.1f),
                (tailX, tailY + 0.5f, tailZ + 0.16f),
                (tailX - 0.24f, tailY + 0.9f, tailZ + 0.16f)
            ),
            green
        );
        var head = Joint.On(DragonHead(green), new(headX + 0.06f, headY + 0.68f, headZ - 0.06f), new(26, -10, 0), 1.16f);
        return new(ride.Build(), head with { Leans = 14 });

        // Lets a part look along the track.
        void Lay(Mesh part, Color color, float degrees, float above)
        {
            // Compares the place with one 4 degrees behind it to find the direction of travel. The
            // z difference is reversed because a positive turn about y takes x towards negative z.
            // The slope uses the level distance, so it is right in any direction. At 270 degrees,
            // in front, the turn is about 1 degree and the slope 0.
            var (x, y, z) = Track(degrees, 0, above);
            var (fromX, fromY, fromZ) = Track(degrees - 4, 0, above);
            float level = MathF.Sqrt((x - fromX) * (x - fromX) + (z - fromZ) * (z - fromZ));
            float turn = MathF.Atan2(fromZ - z, x - fromX) * 180 / MathF.PI;
            ride.Add(part, color, at: new(x, y, z), turn: new(0, turn, MathF.Atan2(y - fromY, level) * 180 / MathF.PI));
        }
    }

    // A place on the track by its turn, clockwise from the right, and how far outside the middle. The hill is at the back.
    static (float X, float Y, float Z) Track(float degrees, float outside, float above = 0)
    {
        // An oval: 0 is the right, 90 the back, 180 the left and 270 the front. The hill is 0
        // where the sine is below -0.25, about 194 to 346 degrees, and 1 at the back, so the track
        // rises from 0.3 to 1.3. Squaring lets it start without a kink: at 0 degrees 0.2 becomes
        // 0.04, a height of 0.34.
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        float hill = MathF.Max(0, sin + 0.25f) / 1.25f;
        return ((1.6f + outside) * cos, 0.3f + hill * hill + above, (0.9f + outside) * sin);
    }

    /// <summary>
    /// Modelled round the middle of the head, with the large ball starting 0.42 below the origin,
    /// so it leans about its centre when the joint moves it.
    /// </summary>
    static Mesh DragonHead(Color green) =>
        new MeshBuilder()
            .Add(Shape.Ball(0.46f), green, at: new(0, -0.42f, 0), scale: new(1.1f, 0.92f, 0.96f))
            .Add(Shape.Ball(0.3f), Rgb(0x8BEB8F), at: new(0, -0.46f, -0.34f), scale: new(1.3f, 0.8f, 0.9f))
            .AddPair(Shape.Ball(0.04f), Rgb(0x1F7E4C), at: new(0.12f, -0.12f, -0.56f))
            .Add(Shape.Tube(0.03f, (-0.2f, -0.22f, -0.58f), (0, -0.36f, -0.63f), (0.2f, -0.22f, -0.58f)), Ink)
            .AddPair(Shape.Ball(0.19f), green, at: new(0.22f, 0.2f, -0.2f))
            .AddPair(Shape.Ball(0.16f), White, at: new(0.22f, 0.21f, -0.28f))
            .Add(Smiles.Eyes(0.42f), White, at: new(0, 0.36f, -0.41f))
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF8FA8), at: new(0.42f, -0.18f, -0.3f), scale: new(1, 0.8f, 0.5f))
            .AddPair(Shape.Lathe(0.03f, (0.1f, 0), (0.02f, 0.34f)), Gold, at: new(0.3f, 0.3f, 0.1f), turn: new(10, 0, -24))
            .Add(Shape.Lathe(0.03f, (0.12f, 0), (0.02f, 0.26f)), Rgb(0xFF7FB0), at: new(0, 0.38f, 0.04f))
            .Build();

    /// <summary>Three cups that turn round their pot.</summary>
    public static Figure TeaCups()
    {
        var plate = new MeshBuilder()
            .Add(Shape.Cylinder(1.16f, 0.16f, 0.06f), Blue)
            .Add(Shape.Cylinder(1.02f, 0.05f, 0.02f), Rgb(0xBFE8FF), at: new(0, 0.14f, 0))
            .Build();
        var ride = new MeshBuilder()
            .Add(Shape.Lathe(Shape.Soft, (0.2f, 0), (0.34f, 0.3f), (0.14f, 0.6f)), Cream, at: new(0, 0.16f, 0.1f))
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 0.72f, 0.1f));
        Color[] colors = [Rgb(0xFF6F9E), Rgb(0xFFC93E), Rgb(0x3FCFA8)];
        for (int i = 0; i < 3; i++)
        {
            // Three places 120 degrees apart, the first about 29 degrees to the right of the
            // front. The cups themselves turn by -30, 120 and 270 degrees, so their handles point
            // different ways.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / 3 + 0.5f);
            ride.Add(Cup(colors[i]), White, at: new(0.62f * sin, 0.18f, -0.62f * cos), turn: new(0, 150 * i - 30, 0));
        }
        // The plate stays still, while pot and cups turn as one mesh about the y axis.
        return new(plate, new Joint(ride.Build(), default) { Axis = Vector3.UnitY, Turns = 120 });
    }

    /// <summary>
    /// The profile goes up the outside, over the rim and back down inside, so the cup has a real
    /// wall. It has no inner floor; the brown disc covers that opening.
    /// </summary>
    static Mesh Cup(Color color) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.42f, 0.07f, 0.03f), White)
            .Add(Shape.Lathe(0.04f, (0.2f, 0), (0.4f, 0.2f), (0.43f, 0.5f), (0.36f, 0.5f), (0.32f, 0.24f)), color, at: new(0, 0.05f, 0))
            .Add(Shape.Ring(0.4f, 0.08f), White, at: new(0, 0.5f, 0))
            .Add(Shape.Cylinder(0.34f, 0.04f, 0), Rgb(0x8A5528), at: new(0, 0.26f, 0))
            .Add(Shape.Ring(0.13f, 0.08f), color, at: new(0.48f, 0.34f, 0.04f), turn: Shape.Upright)
            .Build();

    /// <summary>A tower with a slide that winds down round it.</summary>
    public static Mesh SlideTower()
    {
        var tower = new MeshBuilder().Add(Shape.Cylinder(1.06f, 0.12f, 0.05f), Rgb(0xFFB84A));
        // Five pieces, each 0.5 high and starting with the radius the one below ends with: 0.62 to
        // 0.57, then 0.57 to 0.52. Step and height must match these numbers, or ledges appear.
        for (int i = 0; i < 5; i++)
            tower.Add(
                Shape.Lathe(0.02f, (0.62f - 0.05f * i, 0), (0.57f - 0.05f * i, 0.5f)),
                i % 2 == 0 ? Rgb(0x34C6E0) : White,
                at: new(0, 0.1f + 0.5f * i, 0)
            );
        (float X, float Y, float Z) Down(int i, float lift)
        {
            // Point i of the slide. From 0 to 33 it winds about 2.2 times round, drops from 2.36
            // to 0.18 and moves out from 0.62 to 0.98, which keeps it clear of a tower that widens
            // downwards.
            var (sin, cos) = MathF.SinCos(0.42f * i + 0.5f);
            float far = 0.62f + 0.011f * i;
            return (far * sin, 2.36f - 0.066f * i + lift, far * cos);
        }
        // The same path twice: the paler tube is thinner, but lifted by 0.1, so it reaches 0.2
        // above the path against 0.17 and shows as a lane on top of the wider one.
        return tower
            .Add(Shape.Tube(0.17f, [.. Enumerable.Range(0, 34).Select(i => Down(i, 0))]), Rgb(0xFF5F8F))
            .Add(Shape.Tube(0.1f, [.. Enumerable.Range(0, 34).Select(i => Down(i, 0.1f))]), Rgb(0xFFD0E0))
            .Add(Shape.Cylinder(0.56f, 0.12f, 0.05f), Purple, at: new(0, 2.56f, 0))
            .AddAround(6, Shape.Cylinder(0.05f, 0.5f, 0.02f), White, at: new(0.42f, 2.64f, 0))
            .Add(Shape.Lathe(0.06f, (0.64f, 3.1f), (0.04f, 3.86f)), Purple)
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 3.78f, 0))
            .Add(Shape.Cylinder(0.03f, 0.5f, 0.01f), Gold, at: new(0, 3.9f, 0))
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.3f), (0.46f, 0.15f)), Gold, at: new(0.02f, 4.1f, 0), turn: Shape.Upright)
            .Build();
    }

    public static Mesh PopcornCart()
    {
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(0.26f, 0.09f), Gold)
            .AddAround(6, Shape.Tube(0.025f, (0, 0.045f, 0), (0.26f, 0.045f, 0)), Gold)
            .Build();
        var cart = new MeshBuilder()
            .Add(Shape.Box(1.1f, 0.5f, 0.7f, 0.07f), Red, at: new(0, 0.3f, 0))
            .Add(Shape.Box(1.16f, 0.08f, 0.76f, 0.03f), White, at: new(0, 0.76f, 0))
            .Add(Shape.Box(0.94f, 0.6f, 0.56f, 0.05f), Rgb(0xFFEFB0), at: new(0, 0.8f, 0))
            .AddPair(Shape.Cylinder(0.04f, 0.74f, 0), Gold, at: new(0.5f, 0.8f, -0.3f))
            .Add(wheel, White, at: new(-0.3f, 0.3f, -0.36f), turn: Shape.Upright)
            .Add(wheel, White, at: new(0.34f, 0.3f, -0.36f), turn: Shape.Upright);
        // i * 7 % 3 runs 0, 1, 2 over and over, so the heights are 0.84, 0.97 and 1.1. The yellow
        // ones, where i divides by 3, are the lowest.
        for (int i = 0; i < 9; i++)
            cart.Add(Shape.Ball(0.12f), i % 3 == 0 ? Rgb(0xFFD867) : White, at: new(0.11f * (i - 4), 0.84f + 0.13f * (i * 7 % 3), -0.25f));
        // The strips are 0.25 wide but 0.24 apart, so they overlap slightly and no gap shows. Five
        // of them give a red one at both ends.
        for (int i = 0; i < 5; i++)
            cart.Add(Shape.Box(0.25f, 0.16f, 0.86f, 0.07f), i % 2 == 0 ? Red : White, at: new(0.24f * (i - 2), 1.48f, 0));
        return cart.Build();
    }

    /// <summary>They pull at their strings.</summary>
    public static Mesh Balloons()
    {
        var bunch = new MeshBuilder().Add(Shape.Box(0.3f, 0.26f, 0.3f, 0.06f), Gold);
        (float X, float Y, float Z)[] places =
        [
            (-0.5f, 1.1f, 0),
            (0.5f, 1.16f, 0),
            (0, 1.04f, -0.34f),
            (-0.3f, 1.66f, 0.14f),
            (0.34f, 1.7f, 0.1f),
            (0, 2.1f, 0.2f),
        ];
        // Steps of 3 through eight colours give 0, 3, 6, 1, 4, 7, all different. With more than
        // eight balloons, colours would repeat.
        for (int i = 0; i < places.Length; i++)
        {
            var (x, y, z) = places[i];
            // The egg is turned upside down to put its narrow end below, so it is lifted by its
            // height of 0.78 and y means its lower end. It tilts by 14 degrees per unit of x,
            // which is 7 at 0.5. The string starts inside the box, bends at 0.3 of the way out and
            // ends 0.04 above y, so that it meets the balloon.
            bunch
                .Add(Shape.Egg(0.32f, 0.78f), Rainbow[(3 * i) % 8], at: new(x, y + 0.78f, z), turn: new(180, 0, 14 * x))
                .Add(Shape.Tube(0.015f, (0, 0.2f, 0), (0.3f * x, 0.6f, 0.3f * z), (x, y + 0.04f, z)), White);
        }
        return bunch.Build();
    }
}
