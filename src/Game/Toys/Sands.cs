/*
 * Builds the meshes of a desert out of simple coloured solids, which a MeshBuilder moves, turns,
 * scales and joins into one. Each method starts a new builder and returns a new mesh on every
 * call, so nothing is kept between calls; the tied balloon alone starts from a finished mesh, that
 * of Sights. Boxes and balls are placed by their lowest point, with the ground at y = 0, and a
 * tent door or a camel's face looks towards -Z. Neighbouring parts sink a little into each other,
 * so that no gap shows where they meet.
 */
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What rests in the desert.</summary>
static class Sands
{
    /// <summary>A round tent with stripes, open in front.</summary>
    public static Mesh Tent()
    {
        var cloth = Rgb(0x2FB8B0);
        // A long triangle, 1.62 from foot to tip. The roof it lies on slopes for about 1.79, so
        // the tip ends just short of the top.
        var stripe = Shape.Extrude(0.08f, 0.03f, 0.03f, (-0.26f, 0), (0.26f, 0), (0.03f, 1.62f));
        // The teal strips stand on the cream wall: (0.52, -0.9) is 1.04 from the middle, the same
        // as the wall's radius, and 30 degrees off the front. That leaves the front itself free
        // for the door.
        var tent = new MeshBuilder()
            .Add(Shape.Cylinder(1.04f, 1.06f, 0.04f), Cream)
            .AddAround(6, Shape.Box(0.42f, 1, 0.08f, 0.03f), cloth, at: new(0.52f, 0.02f, -0.9f), turn: new(0, -30, 0))
            .Add(Shape.Lathe(0.06f, (1.32f, 0.94f), (0.05f, 2.2f)), Cream);
        for (int i = 0; i < 6; i++)
        {
            float turn = 60 * i;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            // The stripe's foot goes on a circle of 1.31, just inside the roof's edge of 1.32, and
            // -45 degrees follows the roof, which rises 1.26 over 1.27. At 60 degrees the foot is
            // at about (-1.13, 0.96, -0.66). The same angle must serve for place and turn, or the
            // tip no longer points to the middle.
            tent.Add(stripe, cloth, at: new(-1.31f * sin, 0.96f, -1.31f * cos), turn: new(-45, turn, 0));
        }
        // The opening is no hole but a dark triangle set on the front of the wall.
        return tent.Add(Shape.Ring(1.28f, 0.15f), Gold, at: new(0, 0.88f, 0))
            .Add(Shape.Ball(0.11f), Gold, at: new(0, 2.14f, 0))
            .Add(Shape.Cylinder(0.035f, 0.7f, 0.01f), Gold, at: new(0, 2.2f, 0))
            .Add(Shape.Extrude(0.05f, 0, 0.02f, (0, 0), (0, 0.34f), (0.5f, 0.17f)), Red, at: new(0.02f, 2.54f, 0), turn: Shape.Upright)
            .Add(
                Shape.Extrude(0.12f, 0.02f, 0.1f, (-0.4f, 0), (0.4f, 0), (0, 0.86f)),
                Rgb(0x8A3A5E),
                at: new(0, 0, -1),
                turn: Shape.Upright
            )
            .Build();
    }

    /// <summary>A balloon that is tied to the ground.</summary>
    public static Mesh TiedBalloon()
    {
        // White leaves the balloon its own colours. Its basket begins at its origin, so it hangs
        // 1.1 above the ground whatever the scale.
        var balloon = new MeshBuilder().Add(Sights.Balloon, White, at: new(0, 1.1f, 0), scale: new(1.9f));
        // The rope starts at 1.2, inside the basket, and ends at 0.3, inside the post of 0.42, so
        // both ends are hidden. Move the post and the last point of the rope together.
        return balloon
            .Add(Shape.Tube(0.035f, (0, 1.2f, 0), (-0.1f, 0.5f, 0), (0.5f, 0.3f, -0.3f)), Cream)
            .Add(Shape.Cylinder(0.08f, 0.42f, 0.03f), Rgb(0x8A5528), at: new(0.5f, 0, -0.3f))
            .Build();
    }

    /// <summary>
    /// The body lies along X, seen from the side, while the face is turned to -Z.
    /// </summary>
    public static Mesh Camel()
    {
        var fur = Rgb(0xE8AC66);
        var leg = Shape.Tube(0.13f, 0.1f, (0, 0.7f, 0), (0, 0.1f, 0));
        // The saddle sits at x = -0.05, halfway between the humps at -0.36 and 0.26. The legs at
        // the back stand 0.06 further along X than those in front, so they are not hidden straight
        // behind them.
        return new MeshBuilder()
            .Add(Shape.Ball(0.5f), fur, at: new(0, 0.56f, 0), scale: new(1.5f, 0.84f, 0.9f))
            .Add(Shape.Ball(0.28f), fur, at: new(-0.36f, 1.08f, 0), scale: new(1, 1.2f, 1))
            .Add(Shape.Ball(0.28f), fur, at: new(0.26f, 1.08f, 0), scale: new(1, 1.2f, 1))
            .Add(
                Shape.Extrude(0.1f, 0.04f, 0.1f, (-0.2f, -0.46f), (0.2f, -0.46f), (0.2f, 0.46f), (-0.2f, 0.46f)),
                Red,
                at: new(-0.05f, 1.26f, 0)
            )
            .Add(Shape.Box(0.42f, 0.5f, 0.08f, 0.04f), Red, at: new(-0.05f, 0.82f, -0.46f))
            .Add(Shape.Box(0.42f, 0.08f, 0.1f, 0.03f), Gold, at: new(-0.05f, 0.82f, -0.47f))
            .Add(leg, fur, at: new(-0.5f, 0, -0.2f))
            .Add(leg, fur, at: new(0.46f, 0, -0.2f))
            .Add(leg, fur, at: new(-0.44f, 0, 0.24f))
            .Add(leg, fur, at: new(0.52f, 0, 0.24f))
            .Add(Shape.Tube(0.2f, 0.15f, (0.56f, 0.92f, 0), (1, 0.86f, 0), (1.06f, 1.6f, -0.02f)), fur)
            .Add(Shape.Ball(0.27f), fur, at: new(1.12f, 1.5f, -0.06f), scale: new(1, 0.95f, 1.05f))
            .Add(Shape.Ball(0.18f), Cream, at: new(1.14f, 1.54f, -0.3f), scale: new(1.1f, 0.9f, 0.9f))
            .Add(Smiles.Eyes(0.26f), White, at: new(1.13f, 1.94f, -0.28f), scale: new(0.9f))
            .Add(Shape.Ball(0.07f), fur, at: new(0.94f, 1.96f, 0.04f))
            .Add(Shape.Ball(0.07f), fur, at: new(1.3f, 1.96f, 0.04f))
            .Build();
    }

    public static Mesh Cactus()
    {
        var green = Rgb(0x3DBE7A);
        // Both arms start on the axis of the trunk, so their open ends are buried in it.
        return new MeshBuilder()
            .Add(Shape.Tube(0.25f, (0, 0.1f, 0), (0, 1.5f, 0)), green)
            .Add(Shape.Tube(0.15f, (0, 0.6f, 0), (0.58f, 0.6f, 0), (0.58f, 1.2f, 0)), green)
            .Add(Shape.Tube(0.14f, (0, 0.9f, 0), (-0.52f, 0.9f, 0), (-0.52f, 1.36f, 0)), green)
            .AddAround(5, Shape.Ball(0.09f), Rgb(0xFF7FB0), at: new(0.1f, 1.66f, 0))
            .Add(Shape.Ball(0.08f), Rgb(0xFFE07A), at: new(0, 1.72f, 0))
            .Build();
    }

    public static Mesh Pyramid()
    {
        var pyramid = new MeshBuilder();
        // Each step is 0.5 narrower than the one below, from 2.6 down to 0.6. It is 0.44 high but
        // only 0.4 above the last, so 0.04 of it overlaps.
        for (int i = 0; i < 5; i++)
            pyramid.Add(
                Shape.Box(2.6f - 0.5f * i, 0.44f, 2.6f - 0.5f * i, 0.05f),
                i % 2 == 0 ? Rgb(0xF2B25E) : Rgb(0xFFC878),
                at: new(0, 0.4f * i, 0)
            );
        // The top step ends at 2.04, and the gold tip starts at 2.03. A gem with four sides has
        // its corners on the axes, so 45 degrees lines it up with the steps. The door is 0.5 deep,
        // from z = -0.84 to -1.34, which carries it through the two lowest steps and 0.04 out of
        // the front.
        return pyramid
            .Add(Shape.Gem(4, (0.36f, 0), (0, 0.44f)), Gold, at: new(0, 2.03f, 0), turn: new(0, 45, 0))
            .Add(
                Shape.Extrude(0.5f, 0.02f, 0.1f, (-0.26f, 0), (0.26f, 0), (0.2f, 0.7f), (-0.2f, 0.7f)),
                Rgb(0x8A4A3E),
                at: new(0, 0, -0.84f),
                turn: Shape.Upright
            )
            .Build();
    }

    /// <summary>A carpet with cushions and tea.</summary>
    public static Mesh Carpet() =>
        new MeshBuilder()
            .Add(Shape.Box(1.8f, 0.07f, 1.2f, 0.03f), Purple)
            .Add(Shape.Box(1.5f, 0.05f, 0.92f, 0.02f), Rgb(0xFF8FA8), at: new(0, 0.04f, 0))
            .Add(Shape.Extrude(0.06f, 0.01f, 0.04f, (-0.5f, 0), (0, -0.34f), (0.5f, 0), (0, 0.34f)), LightGold, at: new(0, 0.05f, 0))
            .AddPair(Shape.Box(0.1f, 0.05f, 1.1f, 0.02f), LightGold, at: new(0.92f, 0, 0))
            .Add(Shape.Box(0.5f, 0.26f, 0.5f, 0.13f), Blue, at: new(-0.52f, 0.08f, 0.24f), turn: new(0, 20, 0))
            .Add(Shape.Box(0.46f, 0.24f, 0.46f, 0.12f), Rgb(0x37C9B0), at: new(0.56f, 0.08f, 0.24f), turn: new(0, -24, 0))
            .Add(Shape.Lathe(0.1f, (0.12f, 0), (0.22f, 0.16f), (0.08f, 0.42f)), Gold, at: new(0.02f, 0.1f, -0.02f))
            .Add(Shape.Tube(0.04f, (0.16f, 0.26f, 0), (0.34f, 0.32f, 0), (0.38f, 0.5f, 0)), Gold)
            .Add(Shape.Ball(0.05f), Red, at: new(0.02f, 0.5f, -0.02f))
            .Build();
}
