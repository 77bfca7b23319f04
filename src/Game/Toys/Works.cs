/*
 * Builds the toys of a building site from shapes and from the game's own tile, Pieces.Tile;
 * ToyShelf finds the methods by reflection and names the toys after them. Crane returns a Figure,
 * since its arm is a Joint that moves apart from the mast, while the others return one still Mesh.
 * Loops build what repeats, with steps chosen so that neighbouring pieces meet.
 */
using System.Numerics;
using TessaSort.Board;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What stands where an island is still being made.</summary>
static class Works
{
    static readonly Color Steel = Rgb(0x5B6BC8);

    /// <summary>Lifts a tile high over the island.</summary>
    public static Figure Crane()
    {
        var mast = new MeshBuilder()
            .Add(Shape.Box(1.5f, 0.3f, 1.5f, 0.08f), Steel)
            .AddAround(4, Shape.Cylinder(0.07f, 3.5f, 0), Gold, at: new(0.27f, 0.2f, 0.27f));
        // Six levels of braces, each beginning where the one below ends: 0.36 to 0.92, then 0.92
        // to 1.48. The last ends at 3.72, at the top of the posts.
        for (int i = 0; i < 6; i++)
            mast.AddAround(4, Shape.Tube(0.045f, (-0.27f, 0.36f + 0.56f * i, -0.27f), (0.27f, 0.92f + 0.56f * i, -0.27f)), DeepGold);
        // Kept apart from the mast because it moves. Its parts stand at their final height and
        // around x = z = 0, so the cab stays on the mast as the arm turns about the vertical axis.
        // The tile hangs at x -2.3, midway between its two ropes; if the arm's reach changes,
        // cord, ropes and tile must move together.
        var arm = new MeshBuilder()
            .Add(Shape.Box(0.84f, 0.2f, 0.84f, 0.06f), Steel, at: new(0, 3.66f, 0))
            .Add(Shape.Box(0.66f, 0.6f, 0.6f, 0.12f), Gold, at: new(0, 3.84f, 0))
            .Add(Shape.Box(0.44f, 0.3f, 0.1f, 0.05f), LightBlue, at: new(0, 4, -0.28f))
            .Add(Shape.Tube(0.06f, (-3, 4.5f, -0.14f), (1.4f, 4.5f, -0.14f)), Gold)
            .Add(Shape.Tube(0.06f, (-3, 4.5f, 0.14f), (1.4f, 4.5f, 0.14f)), Gold)
            .Add(Shape.Tube(0.045f, (-2.6f, 4.52f, 0), (0, 5.2f, 0), (1.2f, 4.52f, 0)), Ink)
            .Add(Shape.Cylinder(0.1f, 0.9f, 0.04f), Gold, at: new(0, 4.4f, 0))
            .Add(Shape.Box(0.6f, 0.6f, 0.5f, 0.08f), Steel, at: new(1.2f, 4, 0))
            .Add(Shape.Tube(0.03f, (-2.3f, 4.5f, 0), (-2.3f, 3.5f, 0)), Ink)
            .Add(Shape.Tube(0.025f, (-2.8f, 3.05f, 0), (-2.3f, 3.55f, 0)), Ink)
            .Add(Shape.Tube(0.025f, (-1.8f, 3.05f, 0), (-2.3f, 3.55f, 0)), Ink)
            .Add(Pieces.Tile, Rgb(0xFF6F9E), at: new(-2.3f, 2.84f, 0), turn: new(0, 20, 0), scale: new(0.9f));
        return new(
            mast.Build(),
            new Joint(arm.Build(), default)
            {
                Axis = Vector3.UnitY,
                Leans = 16,
                Times = 2,
            }
        );
    }

    /// <summary>Of these the island will be made.</summary>
    public static Mesh TilePile()
    {
        Color[] colors = [Rgb(0xF4485E), Rgb(0xFFC62E), Rgb(0x43C968), Rgb(0x34D0DE), Rgb(0x3D8BFF), Rgb(0xA45CF0)];
        var pile = new MeshBuilder();
        // Stacks of 4, 3 and 2 tiles. Each starts two colours further on, so tiles at the same
        // height differ: the lowest take colours 0, 2 and 4. The factor stack - 1 is -1, 0 or 1,
        // so the outer stacks twist opposite ways and the middle one stays straight, nearer to the
        // viewer.
        for (int stack = 0; stack < 3; stack++)
        for (int i = 0; i < 4 - stack; i++)
            pile.Add(
                Pieces.Tile,
                colors[(2 * stack + i) % 6],
                at: new(1.05f * (stack - 1), 0.2f * i, stack == 1 ? -0.6f : 0),
                turn: new(0, 7 * i * (stack - 1), 0),
                scale: new(0.62f, 1, 0.62f)
            );
        return pile.Build();
    }

    /// <summary>The plan of a house, held down by a stone.</summary>
    public static Mesh Blueprint()
    {
        (float, float, float)[] house =
        [
            (-0.5f, 0, -0.4f),
            (-0.5f, 0, 0.1f),
            (0, 0, 0.5f),
            (0.5f, 0, 0.1f),
            (0.5f, 0, -0.4f),
            (-0.5f, 0, -0.4f),
        ];
        // Each layer lies slightly higher than the one below, so that none is hidden: the light
        // sheet ends at 0.08, the door at 0.115.
        var plan = new MeshBuilder()
            .Add(Shape.Box(2, 0.06f, 1.5f, 0.02f), Blue)
            .Add(Shape.Box(1.8f, 0.04f, 1.3f, 0.01f), Rgb(0x5FA2FF), at: new(0, 0.04f, 0))
            .Add(Shape.Tube(0.13f, (-1, 0.08f, -0.74f), (-1, 0.08f, 0.74f)), LightBlue)
            .Add(Shape.Box(0.24f, 0.04f, 0.3f, 0.01f), White, at: new(0, 0.075f, -0.25f));
        // One tube for each side. The first corner is repeated at the end of the list, so six
        // points give five sides and a closed outline.
        for (int i = 1; i < house.Length; i++)
            plan.Add(Shape.Tube(0.035f, house[i - 1], house[i]), White, at: new(0, 0.09f, 0));
        return plan.Add(Shape.Box(0.3f, 0.16f, 0.22f, 0.05f), Red, at: new(0.74f, 0.06f, 0.5f), turn: new(0, 20, 0)).Build();
    }

    public static Mesh Barrier()
    {
        var barrier = new MeshBuilder()
            .AddPair(Shape.Box(0.12f, 0.9f, 0.4f, 0.04f), Ink, at: new(0.7f, 0, 0))
            .AddPair(Shape.Ball(0.11f), Rgb(0xFFB23E), at: new(0.7f, 0.86f, 0));
        // The factor i - 2.5 centres the six boards, from -0.775 to 0.775. They are 0.32 wide but
        // 0.31 apart, so they overlap a little and leave no gap.
        for (int i = 0; i < 6; i++)
            barrier.Add(Shape.Box(0.32f, 0.34f, 0.12f, 0.03f), i % 2 == 0 ? Red : White, at: new(0.31f * (i - 2.5f), 0.42f, -0.16f));
        return barrier.Build();
    }

    /// <summary>
    /// The three sections overlap by 0.02 in height and carry on each other's slope: the white one
    /// starts at 0.155, the radius the orange one has at that height.
    /// </summary>
    public static Mesh Cone() =>
        new MeshBuilder()
            .Add(Shape.Box(0.6f, 0.08f, 0.6f, 0.03f), Rgb(0xFF7A2E))
            .Add(Shape.Lathe(0.03f, (0.22f, 0.06f), (0.15f, 0.34f)), Rgb(0xFF7A2E))
            .Add(Shape.Lathe(0.02f, (0.155f, 0.32f), (0.11f, 0.52f)), White)
            .Add(Shape.Lathe(0.04f, (0.115f, 0.5f), (0.06f, 0.76f)), Rgb(0xFF7A2E))
            .Build();
}
