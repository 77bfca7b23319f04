/*
 * Builds models for a Paris scene in code. Each public method places simple shapes in a
 * MeshBuilder and returns the finished Mesh, or a Figure where a part moves or a Mouth point is
 * needed. The methods keep no state and do not call each other, so one can be changed alone. They
 * share one habit: y is up, the front is at negative z, and a Box, Ball or Cylinder stands with
 * its foot on the point given by at. Smaller parts are built round their own origin first and then
 * added in White, which leaves their colours as they are.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What one goes to Paris for.</summary>
static class Paris
{
    static readonly Color Glass = Rgb(0xBFE8FF);
    static readonly Color Bronze = Rgb(0xFFB13D);

    /// <summary>The iron tower on four legs.</summary>
    public static Mesh IronTower()
    {
        var dark = Rgb(0xE0822F);
        // One face of the tower, made for the side at negative z and repeated four times below.
        // AddPair adds each slanted tube again with x mirrored, so the tube from (0.5, 1.26) to
        // (-0.36, 1.96) and its twin make an X.
        var side = new MeshBuilder()
            .Add(Shape.Tube(0.07f, (-0.84f, 0.42f, -0.9f), (-0.6f, 1.14f, -0.76f), (0.6f, 1.14f, -0.76f), (0.84f, 0.42f, -0.9f)), Bronze)
            .AddPair(Shape.Tube(0.045f, (0.5f, 1.26f, -0.64f), (-0.36f, 1.96f, -0.44f)), dark)
            .AddPair(Shape.Tube(0.04f, (0.28f, 2.16f, -0.32f), (-0.2f, 2.7f, -0.24f)), dark)
            .Build();
        // Everything is stacked by absolute height. The lower legs end at 2.1 and the upper ones
        // start at 2, so they overlap inside the platform at 2.02. The gem runs from 2.7 to 3.9,
        // where the spire begins. To move one level, move what stands on it too.
        return new MeshBuilder()
            .AddAround(4, Shape.Box(0.5f, 0.24f, 0.5f, 0.06f), Cream, at: new(1.02f, 0, 1.02f))
            .AddAround(4, Shape.Tube(0.19f, 0.1f, (1.02f, 0.16f, 1.02f), (0.66f, 1.1f, 0.66f), (0.3f, 2.1f, 0.3f)), Bronze)
            .AddAround(4, Shape.Tube(0.1f, 0.07f, (0.32f, 2, 0.32f), (0.16f, 3, 0.16f), (0.06f, 3.9f, 0.06f)), Bronze)
            .Add(Shape.Gem(4, (0.24f, 0), (0.08f, 1.2f)), dark, at: new(0, 2.7f, 0), turn: new(0, 45, 0))
            .AddAround(4, side, White)
            .Add(Shape.Box(1.66f, 0.18f, 1.66f, 0.06f), Rgb(0xFFD783), at: new(0, 1.12f, 0))
            .Add(Shape.Box(0.96f, 0.16f, 0.96f, 0.05f), Rgb(0xFFD783), at: new(0, 2.02f, 0))
            .Add(Shape.Box(0.46f, 0.16f, 0.46f, 0.05f), Rgb(0xFFD783), at: new(0, 3.76f, 0))
            .Add(Shape.Lathe(0.08f, (0.16f, 0), (0.03f, 0.3f), (0.03f, 0.6f)), Bronze, at: new(0, 3.9f, 0))
            .Add(Shape.Ball(0.1f), LightGold, at: new(0, 4.42f, 0))
            .Build();
    }

    /// <summary>A gate as one builds for heroes.</summary>
    public static Mesh Arch()
    {
        // The outline below runs once round the gate: along the left foot, up and over the
        // opening, down again, and back over the top. The arc goes from 180 to 0 degrees and so
        // starts at (-0.44, 1), above the left pillar's inner edge. The other direction would make
        // the outline cross itself.
        var shade = Rgb(0xF0BFA8);
        (float, float)[] gate =
        [
            (-1.05f, 0),
            (-0.44f, 0),
            .. Treasures.Arc(0, 1, 0.44f, 180, 0),
            (0.44f, 0),
            (1.05f, 0),
            (1.05f, 1.9f),
            (-1.05f, 1.9f),
        ];
        // Extrude grows upward, and Shape.Upright lays that growth along negative z. The gate is
        // 0.8 deep, so it starts at z 0.4 to end at -0.4, with its middle over the origin.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.8f, 0.03f, 0.03f, gate), Cream, at: new(0, 0.1f, 0.4f), turn: Shape.Upright)
            .AddPair(Shape.Box(0.76f, 0.2f, 0.94f, 0.05f), shade, at: new(0.74f, 0, 0))
            .Add(Shape.Box(2.24f, 0.14f, 0.96f, 0.04f), shade, at: new(0, 1.62f, 0))
            .Add(Shape.Box(2.1f, 0.44f, 0.8f, 0.04f), Cream, at: new(0, 1.74f, 0))
            .Add(Shape.Box(2.26f, 0.14f, 0.98f, 0.04f), shade, at: new(0, 2.16f, 0))
            .Add(Shape.Box(1.96f, 0.1f, 0.7f, 0.04f), Cream, at: new(0, 2.24f, 0))
            .AddPair(Shape.Box(0.36f, 0.66f, 0.08f, 0.04f), shade, at: new(0.75f, 0.5f, -0.41f))
            .AddPair(Shape.Ring(0.13f, 0.07f), Gold, at: new(0.75f, 1.4f, -0.4f), turn: Shape.Upright)
            .AddAround(2, Shape.Ball(0.07f), Gold, at: new(0, 1.88f, -0.42f))
            .AddPair(Shape.Ball(0.07f), Gold, at: new(0.4f, 1.88f, -0.42f))
            .AddPair(Shape.Ball(0.07f), Gold, at: new(0.8f, 1.88f, -0.42f))
            .Build();
    }

    /// <summary>
    /// The ground stays still, and all that goes into the carousel builder turns as one mesh.
    /// </summary>
    public static Figure SmallCarousel()
    {
        var pink = Rgb(0xFF78AC);
        var blue = Rgb(0x5FB0FF);
        // The horse looks to negative x, so at z -0.94 it faces along the circle and not outward.
        // Its rod reaches from 0.22 to 1.92, just into the roof at 1.9.
        var horse = new MeshBuilder()
            .Add(Shape.Cylinder(0.035f, 1.7f, 0.01f), Gold)
            .Add(Shape.Ball(0.22f), White, at: new(0, 0.36f, 0), scale: new(1.4f, 0.9f, 0.9f))
            .Add(Shape.Tube(0.13f, 0.11f, (-0.2f, 0.6f, 0), (-0.36f, 0.96f, 0), (-0.58f, 0.84f, 0)), White)
            .Add(Shape.Tube(0.07f, (-0.06f, 0.76f, 0), (-0.24f, 1.04f, 0)), pink)
            .Add(Shape.Tube(0.07f, 0.03f, (0.28f, 0.58f, 0), (0.48f, 0.38f, 0)), pink)
            .Add(Shape.Box(0.22f, 0.1f, 0.42f, 0.04f), Red, at: new(0, 0.68f, 0))
            .AddPair(Shape.Tube(0.06f, (0.18f, 0.46f, 0), (0.28f, 0.16f, 0)), White)
            .Build();
        var ground = new MeshBuilder()
            .Add(Shape.Cylinder(1.36f, 0.2f, 0.07f), pink)
            .Add(Shape.Cylinder(1.24f, 0.06f, 0.02f), Cream, at: new(0, 0.18f, 0))
            .Build();
        var carousel = new MeshBuilder()
            .Add(Shape.Cylinder(0.36f, 1.8f, 0.05f), LightGold, at: new(0, 0.2f, 0))
            .AddAround(5, horse, White, at: new(0, 0.22f, -0.94f))
            .Add(Shape.Lathe(0.05f, (1.22f, 1.9f), (1.22f, 2.1f), (0.06f, 2.8f)), Cream);
        // Fits the slope of the roof: from radius 1.22 at 2.1 to 0.06 at 2.8 is about 1.35 long
        // and 31 degrees steep, hence the length of 1.34 and the turn of -31. A new roof needs
        // both changed.
        var stripe = Shape.Extrude(0.07f, 0.02f, 0.02f, (-0.31f, 0), (0.31f, 0), (0.03f, 1.34f));
        for (int i = 0; i < 6; i++)
        {
            // Begins in front: i = 0 gives x 0 and z -1.21, i = 3 gives z 1.21. The turn of 60 * i
            // follows the same angle, so the narrow ends meet at the middle.
            var (sin, cos) = MathF.SinCos(MathF.Tau / 6 * i);
            carousel.Add(stripe, i % 2 == 0 ? pink : blue, at: new(-1.21f * sin, 2.08f, -1.21f * cos), turn: new(-31, 60 * i, 0));
        }
        carousel
            .AddAround(12, Shape.Ball(0.12f), Gold, at: new(0, 1.86f, -1.22f), scale: new(1.4f, 1, 0.6f))
            .Add(Shape.Ball(0.14f), Gold, at: new(0, 2.72f, 0));
        // 72 is 360 / 5, the step between two horses, so one such turn brings each horse to the
        // place of its neighbour. Another number of horses needs another angle.
        return new(ground, new Joint(carousel.Build(), default) { Axis = Vector3.UnitY, Turns = 72 });
    }

    /// <summary>A table in the shade, with a large croissant.</summary>
    public static Figure Cafe()
    {
        var crust = Rgb(0xF29A3C);
        // Its back is at positive z. The turn of 50 degrees below moves the back outward, so both
        // chairs face the table.
        var chair = new MeshBuilder()
            .Add(Shape.Cylinder(0.32f, 0.1f, 0.04f), Red, at: new(0, 0.42f, 0))
            .AddAround(3, Shape.Tube(0.04f, (0.2f, 0.44f, 0), (0.28f, 0, 0)), Ink)
            .Add(Shape.Tube(0.055f, (-0.26f, 0.46f, 0.14f), (-0.24f, 1.2f, 0.24f), (0.24f, 1.2f, 0.24f), (0.26f, 0.46f, 0.14f)), Red)
            .Build();
        // The table ends at 0.76, and cup and vase stand on that height. The cup's profile goes up
        // the outside, over the rim and down the inside, which makes it hollow; the brown disc at
        // 0.99 fills it.
        var cafe = new MeshBuilder()
            .AddPair(chair, White, at: new(0.98f, 0, 0.34f), turn: new(0, 50, 0))
            .Add(Shape.Cylinder(0.4f, 0.08f, 0.03f), Ink)
            .Add(Shape.Cylinder(0.08f, 0.66f, 0.02f), Ink)
            .Add(Shape.Cylinder(0.92f, 0.12f, 0.05f), Rgb(0x4FC3C0), at: new(0, 0.62f, 0))
            .Add(Shape.Cylinder(0.8f, 0.04f, 0.02f), White, at: new(0, 0.72f, 0))
            .Add(Shape.Lathe(0.06f, (0.12f, 0), (0.22f, 0.3f), (0.19f, 0.3f), (0.17f, 0.24f)), Rgb(0x5FB0FF), at: new(0.4f, 0.76f, 0.3f))
            .Add(Shape.Cylinder(0.17f, 0.03f, 0.01f), Rgb(0x8A5528), at: new(0.4f, 0.99f, 0.3f))
            .Add(Shape.Lathe(0.05f, (0.1f, 0), (0.07f, 0.34f)), Glass, at: new(-0.3f, 0.76f, 0.4f))
            .Add(Shape.Tube(0.03f, (-0.3f, 1, 0.4f), (-0.3f, 1.34f, 0.4f)), Green)
            .Add(Shape.Ball(0.14f), Rgb(0xFF5F8F), at: new(-0.3f, 1.26f, 0.4f));
        // Seven balls make the croissant. The radius falls from 0.28 in the middle to 0.13 at both
        // ends, and i * i bends the ends back from z -0.36 to 0.045. For odd negative i the
        // remainder is -1, so the test against 0 colours both halves alike.
        for (int i = -3; i <= 3; i++)
            cafe.Add(
                Shape.Ball(0.28f - 0.05f * MathF.Abs(i)),
                i % 2 == 0 ? crust : Rgb(0xFFB95E),
                at: new(0.17f * i, 0.7f, -0.36f + 0.045f * i * i),
                turn: new(0, -14 * i, 0),
                scale: new(0.72f, 1, 1.15f)
            );
        // Lies on the drink in the cup and has to move with it.
        return new(cafe.Build()) { Mouth = new(0.4f, 1, 0.3f) };
    }

    /// <summary>A picture that is still wet, with its paints.</summary>
    public static Mesh Easel()
    {
        // The layers step forward, at z 0, -0.02 and -0.04, so that their front faces do not share
        // a plane and each shows before the last.
        var picture = new MeshBuilder()
            .Add(Shape.Box(1.2f, 1, 0.1f, 0.03f), White)
            .Add(Shape.Box(1.06f, 0.86f, 0.1f, 0.02f), Rgb(0x8FD8FF), at: new(0, 0.07f, -0.02f))
            .Add(Shape.Box(1.06f, 0.3f, 0.1f, 0.02f), Green, at: new(0, 0.07f, -0.04f))
            .Add(Shape.Ball(0.14f), Gold, at: new(0.28f, 0.56f, -0.06f), scale: new(1, 1, 0.4f))
            .Add(Shape.Tube(0.045f, (-0.42f, 0.26f, -0.1f), (-0.22f, 0.4f, -0.1f), (-0.16f, 0.86f, -0.1f)), DeepGold)
            .Add(Shape.Tube(0.045f, (0.1f, 0.26f, -0.1f), (-0.1f, 0.4f, -0.1f), (-0.16f, 0.86f, -0.1f)), DeepGold)
            .Add(Shape.Tube(0.035f, (-0.32f, 0.42f, -0.1f), (0, 0.42f, -0.1f)), DeepGold)
            .Add(Shape.Tube(0.03f, (-0.24f, 0.6f, -0.1f), (-0.08f, 0.6f, -0.1f)), DeepGold)
            .Build();
        // The ledge ends at 0.58, where the picture stands. Turned by 10 degrees about its foot,
        // it leans back toward the legs.
        return new MeshBuilder()
            .AddPair(Shape.Tube(0.06f, (0.5f, 0, -0.2f), (0.06f, 1.7f, 0.1f)), LightWood)
            .Add(Shape.Tube(0.06f, (0, 0, 0.6f), (0, 1.6f, 0.1f)), LightWood)
            .Add(Shape.Box(1.2f, 0.08f, 0.24f, 0.03f), LightWood, at: new(0, 0.5f, -0.16f))
            .Add(picture, White, at: new(0, 0.58f, -0.16f), turn: new(10, 0, 0))
            .Build();
    }

    /// <summary>All curls, with a bow.</summary>
    public static Figure Poodle()
    {
        var skin = Rgb(0xFFCDB4);
        // Each loop is a cone that opens upward, and the turn of -84 lays it on its side.
        var bow = new MeshBuilder()
            .AddPair(Shape.Lathe(0.05f, (0.04f, 0), (0.2f, 0.34f)), Red, turn: new(0, 0, -84), scale: new(1, 1, 0.6f))
            .Add(Shape.Ball(0.09f), Rgb(0xC42F48), at: new(0, -0.09f, -0.03f))
            .Build();
        var poodle = new MeshBuilder()
            .AddPair(Shape.Tube(0.1f, (0.2f, 0.1f, -0.22f), (0.2f, 0.6f, -0.16f)), skin)
            .AddPair(Shape.Ball(0.18f), White, at: new(0.21f, -0.04f, -0.24f))
            .AddPair(Shape.Ball(0.2f), White, at: new(0.32f, -0.04f, 0.4f))
            .Add(Shape.Ball(0.42f), White, at: new(0, 0.28f, 0))
            .Add(Shape.Ball(0.34f), skin, at: new(0, 0.3f, 0.4f))
            .Add(Shape.Ball(0.42f), skin, at: new(0, 0.78f, -0.2f))
            .Add(Shape.Ball(0.2f), Rgb(0xFFE2D2), at: new(0, 0.84f, -0.58f), scale: new(1.3f, 0.84f, 1))
            .Add(Shape.Ball(0.08f), Ink, at: new(0, 1.06f, -0.76f), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Shape.Tube(0.03f, (-0.16f, 0.98f, -0.76f), (0, 0.78f, -0.84f), (0.16f, 0.98f, -0.76f)), Ink)
            .Add(Smiles.Eyes(0.36f), White, at: new(0, 1.32f, -0.54f), turn: new(28, 0, 0))
            .AddPair(Shape.Ball(0.08f), Pink, at: new(0.3f, 1, -0.56f), scale: new(1.1f, 0.8f, 0.5f))
            .AddPair(Shape.Ball(0.25f), White, at: new(0.52f, 0.62f, -0.14f), scale: new(0.9f, 1.4f, 0.9f))
            .Add(Shape.Ball(0.36f), White, at: new(0, 1.34f, -0.02f), scale: new(1.1f, 0.9f, 1))
            .Add(bow, White, at: new(-0.38f, 1.62f, -0.3f), turn: new(0, 0, 34))
            .Build();
        // Built in its place on the body, not round its own origin. The tube starts at the point
        // that the joint gets below, so the root stays put while the tail leans; change both
        // together.
        var tail = new MeshBuilder()
            .Add(Shape.Tube(0.05f, (0.2f, 0.7f, 0.6f), (0.6f, 1.1f, 0.7f)), skin)
            .Add(Shape.Ball(0.2f), White, at: new(0.64f, 0.98f, 0.7f))
            .Build();
        return new(poodle, new Joint(tail, new(0.2f, 0.7f, 0.6f)) { Leans = 24, Times = 4 });
    }

    /// <summary>A lamp with three lights.</summary>
    public static Figure StreetLamp() =>
        new(
            new MeshBuilder()
                .Add(Shape.Lathe(0.05f, (0.24f, 0), (0.08f, 0.26f), (0.06f, 1.7f)), Rgb(0x3F4C9C))
                .Add(Shape.Tube(0.045f, (-0.3f, 1.5f, 0), (-0.26f, 1.3f, 0), (0.26f, 1.3f, 0), (0.3f, 1.5f, 0)), Rgb(0x3F4C9C))
                .AddPair(Shape.Ball(0.15f), Rgb(0xFFF0A0), at: new(0.31f, 1.46f, 0))
                .Add(Shape.Ball(0.19f), Rgb(0xFFF0A0), at: new(0, 1.68f, 0))
                .AddPair(Shape.Ball(0.05f), Gold, at: new(0.31f, 1.73f, 0))
                .Add(Shape.Ball(0.06f), Gold, at: new(0, 2.03f, 0))
                .Build()
        )
        {
            // Inside the middle light, which reaches from 1.68 to 2.06.
            Mouth = new(0, 1.84f, 0),
        };
}
