/*
 * Builds the moon toys by chaining coloured shapes onto a MeshBuilder, whose Build gives a Mesh.
 * Rocket, Dish and Rover wrap theirs in a Figure, which adds a Joint or a Mouth to the body.
 * Garden, Glass and Frame are made apart but share one origin and must keep fitting: the glass has
 * a radius of 1.24 from height 0.3, and the ribs of the frame stand at 1.26. The viewer is on the
 * side of negative z, so details that must be seen get a smaller z. The methods share only the
 * three colours and can be called in any order.
 */
using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What was brought to the moon, and who was there already.</summary>
static class Moons
{
    /// <summary>
    /// Steel, Slate and Sky each serve more than one toy, so a new value recolours them all: Slate
    /// alone is in the rocket, the dish, the sun panel and the rover.
    /// </summary>
    static readonly Color Steel = Rgb(0xE6E9FF);
    static readonly Color Slate = Rgb(0x8E93D6);
    static readonly Color Sky = Rgb(0x5AD7F2);

    public static Figure Rocket()
    {
        (float, float)[] fin = [(0, 0), (0.62f, -0.3f), (0.66f, 0.42f), (0.1f, 1.1f)];
        // Heights overlap so that no gap shows: the nose begins at 2.62 though the hull ends at
        // 2.9, and the gold ring at 2.54 covers the seam. The fin outline is drawn flat, stood
        // upright and repeated four times. Its thickness of 0.16 grows towards the viewer, so z =
        // 0.08 centres it, from 0.08 to -0.08.
        var rocket = new MeshBuilder()
            .Add(Shape.Cylinder(0.95f, 0.14f, 0.05f), Slate)
            .Add(Shape.Lathe(0.05f, (0.3f, 0), (0.42f, 0.34f)), Ink, at: new(0, 0.14f, 0))
            .Add(Shape.Lathe(Shape.Soft, (0.46f, 0.4f), (0.72f, 1.2f), (0.66f, 2.3f), (0.42f, 2.9f)), White)
            .Add(Shape.Lathe(0.3f, (0.5f, 2.62f), (0.36f, 3.1f), (0, 3.7f)), Red)
            .Add(Shape.Ring(0.52f, 0.14f), Gold, at: new(0, 2.54f, 0))
            .Add(Shape.Ring(0.54f, 0.14f), Red, at: new(0, 0.66f, 0))
            .AddAround(4, Shape.Extrude(0.16f, 0.06f, 0.12f, fin), Red, at: new(0.46f, 0.5f, 0.08f), turn: Shape.Upright)
            .Add(Shape.Cylinder(0.3f, 0.12f, 0.04f), Gold, at: new(0, 1.86f, -0.6f), turn: new(-84, 0, 0))
            .Add(Shape.Cylinder(0.22f, 0.16f, 0.06f), Sky, at: new(0, 1.86f, -0.6f), turn: new(-84, 0, 0))
            .Add(Shape.Ball(0.05f), White, at: new(-0.08f, 1.9f, -0.76f))
            .Build();
        // No joint is given, only a Mouth. It lies low, just under the nozzle that begins at 0.14,
        // and has to follow if the hull is moved.
        return new(rocket) { Mouth = new(0, 0.1f, -0.5f) };
    }

    /// <summary>The garden in the dome. The glass over it is a toy of its own.</summary>
    public static Mesh Garden() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(1.36f, 0.3f, 0.08f), Steel)
            .Add(Shape.Ring(1.3f, 0.16f), Gold, at: new(0, 0.2f, 0))
            .Add(Shape.Cylinder(1.2f, 0.08f, 0.03f), Rgb(0x5FD67F), at: new(0, 0.28f, 0))
            .Add(Plants.GreenTree, White, at: new(-0.3f, 0.34f, 0.3f), scale: new(0.8f))
            .Add(Plants.PinkTree, White, at: new(0.5f, 0.34f, 0.2f), scale: new(0.62f))
            .Add(Shape.Cylinder(0.3f, 0.06f, 0.02f), Sky, at: new(0.1f, 0.34f, -0.6f))
            .Add(Plants.Flower, Rgb(0xFFB3CB), at: new(-0.62f, 0.34f, -0.4f), scale: new(1.5f))
            .Add(Plants.Flower, White, at: new(0.74f, 0.34f, -0.42f), scale: new(1.5f))
            .Build();

    /// <summary>To be shown in a colour that one can see through.</summary>
    public static Mesh Glass() =>
        new MeshBuilder().Add(Shape.Lathe(Shape.Soft, [.. Treasures.Arc(0, 0, 1.24f, 0, 90)]), White, at: new(0, 0.3f, 0)).Build();

    /// <summary>What shines on the glass, and holds it.</summary>
    public static Mesh Frame() =>
        new MeshBuilder()
            .AddAround(6, Shape.Tube(0.04f, (1.26f, 0.3f, 0), (1.2f, 1.56f, 0), (0, 1.56f, 0)), White, turn: new(0, 30, 0))
            .Add(Shape.Ball(0.12f), Gold, at: new(0, 1.46f, 0))
            .Build();

    public static Figure Dish()
    {
        // The bowl is drawn about its own origin because the joint sets it in place. Its profile
        // runs out to 0.86 and back inside to the middle, which gives the bowl an inner and an
        // outer wall.
        var dish = new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.1f, 0), (0.62f, 0.16f), (0.86f, 0.42f), (0.8f, 0.42f), (0.56f, 0.22f), (0, 0.1f)), Steel)
            .Add(Shape.Ring(0.84f, 0.1f), Gold, at: new(0, 0.36f, 0))
            .Add(Shape.Tube(0.04f, (0, 0.1f, 0), (0, 0.7f, 0)), Slate)
            .Add(Shape.Ball(0.11f), Red, at: new(0, 0.62f, 0))
            .Build();
        // Its height of 0.9 is also the height of the joint below. Change both, or the bowl floats
        // or sinks.
        var foot = new MeshBuilder().Add(Shape.Lathe(0.05f, (0.5f, 0), (0.2f, 0.3f), (0.14f, 0.9f)), Slate).Build();
        return new(foot, Joint.On(dish, new(0, 0.9f, 0), new(-38, -24, 0)) with { Axis = Vector3.UnitY, Leans = 34, Times = 2 });
    }

    /// <summary>
    /// The one eye is three balls, each nearer to the viewer than the last: z is -0.44, -0.57 and
    /// -0.64. With equal depths the pupil and its glint would vanish inside the white.
    /// </summary>
    public static Mesh Alien()
    {
        var green = Rgb(0x7BE86B);
        return new MeshBuilder()
            .Add(Shape.Egg(0.34f, 0.8f), green)
            .AddPair(Shape.Tube(0.09f, (0.24f, 0.5f, 0), (0.5f, 0.56f, -0.06f), (0.6f, 0.9f, -0.1f)), green)
            .Add(Shape.Ball(0.5f), green, at: new(0, 0.56f, 0), scale: new(1.16f, 0.86f, 0.94f))
            .AddPair(Shape.Tube(0.035f, (0.18f, 1.3f, 0), (0.3f, 1.66f, 0)), green)
            .AddPair(Shape.Ball(0.09f), Rgb(0xFF7FB0), at: new(0.31f, 1.6f, 0))
            .Add(Shape.Ball(0.22f), White, at: new(0, 0.9f, -0.44f), scale: new(1, 1.05f, 0.6f))
            .Add(Shape.Ball(0.12f), Ink, at: new(0, 1, -0.57f), scale: new(1, 1.1f, 0.6f))
            .Add(Shape.Ball(0.04f), White, at: new(-0.05f, 1.14f, -0.64f))
            .Add(Shape.Tube(0.035f, (-0.16f, 0.84f, -0.44f), (0, 0.7f, -0.5f), (0.16f, 0.84f, -0.44f)), Ink)
            .Build();
    }

    public static Mesh SunPanel()
    {
        // The panel is put together lying flat, so that its cells sit on a plain grid. Only the
        // finished piece is tilted.
        var panel = new MeshBuilder().Add(Shape.Box(1.5f, 0.08f, 0.96f, 0.03f), Steel);
        // Three columns by two rows. Columns stand at -0.47, 0 and 0.47 and rows at -0.215 and
        // 0.215, which leaves 0.05 between cells of 0.42 by 0.38. Their tops reach 0.1, just above
        // the tray's 0.08.
        for (int x = -1; x <= 1; x++)
        for (int z = 0; z < 2; z++)
            panel.Add(Shape.Box(0.42f, 0.05f, 0.38f, 0.01f), Blue, at: new(0.47f * x, 0.05f, 0.43f * z - 0.215f));
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.08f, 0.6f, 0.02f), Slate)
            .Add(Shape.Cylinder(0.3f, 0.1f, 0.04f), Slate)
            .Add(panel.Build(), White, at: new(0, 0.56f, 0), turn: new(-34, 0, 0))
            .Build();
    }

    public static Figure Rover()
    {
        // One wheel serves for all six. The hub is 0.24 thick and the tyre 0.2, so the gold stands
        // out.
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.26f, 0.2f, 0.07f), Ink).Add(Shape.Cylinder(0.12f, 0.24f, 0.04f), Gold).Build();
        var rover = new MeshBuilder()
            .Add(Shape.Box(1.4f, 0.34f, 0.74f, 0.12f), White, at: new(0, 0.32f, 0))
            .Add(Shape.Box(0.5f, 0.1f, 0.78f, 0.03f), Red, at: new(-0.36f, 0.5f, 0))
            .Add(Shape.Cylinder(0.05f, 0.5f, 0.02f), Slate, at: new(0.4f, 0.6f, 0));
        // Drawn where it belongs on the rover, not about its own origin. The joint must therefore
        // name the same point, (0.4, 1, 0), to turn the head about its mast.
        var head = new MeshBuilder()
            .Add(Shape.Box(0.5f, 0.28f, 0.3f, 0.1f), Gold, at: new(0.4f, 1, 0))
            .Add(Smiles.Eyes(0.24f), White, at: new(0.4f, 1.16f, -0.15f), scale: new(0.8f))
            .Build();
        // An upright wheel reaches 0.2 from its z towards the viewer. So -0.36 and 0.56 are even
        // after all: the tyres fill -0.36 to -0.56 and 0.56 to 0.36. The height 0.26 is the
        // wheel's radius and sets it on the ground.
        for (int i = -1; i <= 1; i++)
            rover
                .Add(wheel, White, at: new(0.5f * i, 0.26f, -0.36f), turn: Shape.Upright)
                .Add(wheel, White, at: new(0.5f * i, 0.26f, 0.56f), turn: Shape.Upright);
        return new(
            rover.Build(),
            new Joint(head, new(0.4f, 1, 0))
            {
                Axis = Vector3.UnitY,
                Leans = 40,
                Times = 2,
            }
        );
    }

    public static Mesh Saucer() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.2f, (0.4f, 0), (1, 0.26f), (0.4f, 0.5f)), Rgb(0xB78CFF))
            .Add(Shape.Ring(0.92f, 0.13f), Rgb(0x8A5AE8), at: new(0, 0.19f, 0))
            .AddAround(8, Shape.Ball(0.08f), LightGold, at: new(0, 0.2f, -1))
            .Add(Shape.Ball(0.42f), Rgb(0xA9F2FF), at: new(0, 0.22f, 0))
            .Build();

    /// <summary>A planet with its ring, to float beside the island.</summary>
    public static Mesh Planet()
    {
        // The last profile returns to its first point, which closes it into a flat band. Its inner
        // radius of 0.82 leaves a gap of 0.22 around the ball.
        var planet = new MeshBuilder()
            .Add(Shape.Ball(0.6f), Rgb(0xFF9A6B))
            .Add(Shape.Ring(0.58f, 0.1f), Rgb(0xFFC79A), at: new(0, 0.62f, 0))
            .Add(Shape.Lathe(0.02f, (0.82f, 0.56f), (1.14f, 0.56f), (1.14f, 0.62f), (0.82f, 0.62f), (0.82f, 0.56f)), LightGold)
            .Build();
        // Wrapped once more so that ball and rings tilt together.
        return new MeshBuilder().Add(planet, White, turn: new(-14, 0, 20)).Build();
    }

    public static Mesh Crystals()
    {
        // One stone, used in three sizes. Each is sunk by 0.1, which hides the pointed foot below
        // the ground even when the stone leans.
        var stone = Shape.Gem(6, (0, 0), (0.3f, 0.1f), (0.34f, 0.9f), (0, 1.5f));
        return new MeshBuilder()
            .Add(stone, Rgb(0x5AE0F2), at: new(0, -0.1f, 0))
            .Add(stone, Rgb(0xFF8FD0), at: new(0.24f, -0.1f, -0.1f), turn: new(0, 20, -28), scale: new(0.7f))
            .Add(stone, Rgb(0xB78CFF), at: new(-0.24f, -0.1f, -0.1f), turn: new(0, 0, 26), scale: new(0.76f))
            .Build();
    }

    /// <summary>Its colour is that of the ground.</summary>
    public static Mesh Crater() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.06f, (0.7f, 0), (0.56f, 0.16f), (0.44f, 0.14f), (0.36f, 0.03f)), White)
            .Add(Shape.Cylinder(0.4f, 0.05f, 0.01f), Rgb(0xC4BFEE), at: new(0, 0, 0))
            .Build();
}
