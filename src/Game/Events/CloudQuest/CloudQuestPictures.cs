/*
 * Makes the quest's stones, clouds and framed scenes from code, without loading artwork. A
 * property builds its value at the first read and keeps it in its backing field, so later readers
 * share that one instance. The meshes come first in the chain: the stone goes into the won and the
 * lost picture, and the puff into the clouds of the treasure and of the fall. A change to either
 * mesh therefore shows in more than one picture.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>The quest's toys. Each is made when it is first seen.</summary>
static class CloudQuestPictures
{
    /// <summary>From the lowest point of a stone to its lawn.</summary>
    public const float StoneHeight = 1.15f;

    /// <summary>A floating stone with a radius of 1.</summary>
    public static Mesh StoneMesh => field ??= MakeStone();

    /// <summary>
    /// Its diameter is 1, so a scale given to it is also the width of the cloud in the scene.
    /// </summary>
    public static Mesh Puff => field ??= Shape.Ball(0.5f);

    /// <summary>What a won level brings.</summary>
    public static Picture Stone =>
        field ??= new Portrait(
            new Node
            {
                Children =
                [
                    new Model { Mesh = StoneMesh },
                    new Model
                    {
                        Mesh = Plants.GreenTree,
                        Position = new(0.34f, StoneHeight, 0.2f),
                        Scale = new(0.5f),
                    },
                ],
            },
            36
        );

    /// <summary>The chest in its cloud.</summary>
    public static Picture Treasure =>
        field ??= new Portrait(
            new Node
            {
                Children =
                [
                    new Chest(ChestType.Default) { Angles = new(0, 22, 0), Openness = 1 },
                    Cloud(-1.5f, -0.8f, 1.5f),
                    Cloud(-0.5f, -1.3f, 1.4f),
                    Cloud(0.6f, -1.3f, 1.6f),
                    Cloud(1.6f, -0.7f, 1.4f),
                ],
            },
            28
        );

    /// <summary>Where who has lost ends up.</summary>
    public static Picture Fall =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(StoneMesh, White, at: new(-0.3f, 0.9f, 0), turn: new(0, 0, -26))
                .Add(Puff, White, at: new(-0.8f, 0.3f, -0.7f), scale: new(1.1f))
                .Add(Puff, White, at: new(0, 0, -0.9f), scale: new(1.4f))
                .Add(Puff, White, at: new(0.8f, 0.2f, -0.7f), scale: new(1.2f))
                .Build(),
            White,
            20
        );

    static Model Cloud(float x, float z, float size) =>
        new()
        {
            Mesh = Puff,
            Position = new(x, -0.5f, z),
            Scale = new(size),
        };

    /// <summary>
    /// Stacks six hexagonal slabs that widen upwards, then lays a paler hexagon on the lawn.
    /// Everything is modelled four times too large and scaled back by 1 / full.
    /// </summary>
    static Mesh MakeStone()
    {
        // Large, so that its edges are smooth where it fills the screen.
        const float full = 4;
        // From the point that hangs down to the lawn.
        (float Share, float Height, uint Color)[] slabs =
        [
            (0.28f, 0.8f, 0x7F8CFF),
            (0.5f, 0.84f, 0xB07BEA),
            (0.7f, 0.84f, 0xF78FA7),
            (0.86f, 0.84f, 0xFFB98C),
            (0.94f, 0.56f, 0xFFE7B8),
            (1, 0.72f, 0x6CD66E),
        ];
        var stone = new MeshBuilder();
        // Counts in the large units. The heights add up to 4.6, and 4.6 / 4 is the 1.15 of
        // StoneHeight, so that constant has to follow when a slab changes.
        float foot = 0;
        foreach (var (share, height, color) in slabs)
        {
            float size = share * full;
            // The extra 0.02 lets a slab reach a little into the next one, which starts at the
            // plain height, and leaves no gap between them.
            stone.Add(
                Shape.Extrude(height + 0.02f, 0.1f, 0.25f * size, Outline.Polygon(6, size)),
                Rgb(color),
                at: new(0, foot / full, 0),
                scale: new(1 / full)
            );
            foot += height;
        }
        // Sunk by 0.005 so that it does not float. Its top comes to 1.145 + 0.05 / 4 = 1.1575,
        // just above the lawn's 1.155, so the two faces do not coincide.
        return stone
            .Add(
                Shape.Extrude(0.05f, 0.02f, 0.8f, Outline.Polygon(6, 0.84f * full)),
                Rgb(0x8DE587),
                at: new(0, foot / full - 0.005f, 0),
                scale: new(1 / full)
            )
            .Build();
    }
}
