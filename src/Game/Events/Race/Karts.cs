/*
 * Builds the racing cars from simple shapes, with an animal's head as the driver. Make joins a
 * head from the caller to a body that Body builds once per paint and Bodies keeps. ColorOf gives
 * the same paint's colour for use elsewhere, so a lane and its car match if both use one index.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Social;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Events;

/// <summary>Toy cars. They drive away from the viewer, and so their rear is their face.</summary>
static class Karts
{
    // One sees them from afar, and five of them at once.
    const float Rough = 2;

    /// <summary>
    /// Paints, Bodies and Icon must stay in this order. Static fields are set from top to bottom:
    /// Bodies takes its length from Paints, and Icon already calls Make, which reads both.
    /// </summary>
    static readonly (uint Color, uint Light)[] Paints =
    [
        (0x3D8BFF, 0xFFFFFF),
        (0xF4485E, 0xFFE07A),
        (0xA45CF0, 0xFFC9DA),
        (0xFF9A2E, 0xFFF1DC),
        (0x34C98A, 0xFFF6C9),
    ];

    /// <summary>
    /// Filled on first use, one mesh per paint, shared by all cars of that paint. An index outside
    /// 0 to 4 throws.
    /// </summary>
    static readonly Mesh?[] Bodies = new Mesh?[Paints.Length];

    /// <summary>From the front, as it waits for the player.</summary>
    public static readonly Picture Icon = new Portrait(new Node { Angles = new(0, 148, 0), Children = [Make(0, Faces.Fox())] }, 24);

    public static Color ColorOf(int lane) => Rgb(Paints[lane].Color);

    /// <param name="head">That of an animal, on its back.</param>
    public static Node Make(int paint, Mesh head) =>
        new()
        {
            Children =
            [
                new Model { Mesh = Bodies[paint] ??= Body(Rgb(Paints[paint].Color), Rgb(Paints[paint].Light)) },
                new Model
                {
                    Mesh = head,
                    Position = new(0, 0.92f, 0.26f),
                    Angles = new(-90, 180, 0),
                    Scale = new(0.72f),
                },
            ],
        };

    /// <summary>
    /// The front is at positive z, with the round lamps at 1.02, and the rear wing at -0.98.
    /// </summary>
    static Mesh Body(Color color, Color light) =>
        Shape.Roughly(
            Rough,
            () =>
            {
                // Made inside the callback too, so that Rough holds for the wheels as for the
                // rest. The hub is 0.4 long and the tyre 0.34, so it sticks out. The wheel is
                // built lying flat, and the turn of -90 below sets it upright; at scale 0.92 the
                // front one has a radius of 0.33, which is its height above the ground.
                var wheel = new MeshBuilder()
                    .Add(Shape.Cylinder(0.36f, 0.34f, 0.12f), Rgb(0x463C78))
                    .Add(Shape.Cylinder(0.19f, 0.4f, 0.05f), Rgb(0xE6EDFF))
                    .Build();
                return new MeshBuilder()
                    .Add(
                        Shape.Extrude(
                            0.46f,
                            0.16f,
                            0.2f,
                            (-0.5f, -0.92f),
                            (0.5f, -0.92f),
                            (0.56f, 0.1f),
                            (0.34f, 1.1f),
                            (-0.34f, 1.1f),
                            (-0.56f, 0.1f)
                        ),
                        color,
                        at: new(0, 0.2f, 0)
                    )
                    .Add(Shape.Box(0.3f, 0.05f, 1, 0.02f), light, at: new(0, 0.63f, 0.5f))
                    .Add(Shape.Box(0.92f, 0.5f, 0.3f, 0.14f), light, at: new(0, 0.42f, -0.5f))
                    .Add(Shape.Box(1.5f, 0.12f, 0.4f, 0.05f), light, at: new(0, 0.98f, -0.98f), turn: new(-14, 0, 0))
                    .AddPair(Shape.Box(0.1f, 0.46f, 0.3f, 0.04f), color, at: new(0.46f, 0.56f, -0.92f))
                    .AddPair(Shape.Cylinder(0.11f, 0.2f, 0.04f), Rgb(0xC9CFF0), at: new(0.24f, 0.4f, -0.88f), turn: Shape.Upright)
                    .AddPair(Shape.Box(0.16f, 0.12f, 0.08f, 0.03f), Rgb(0xFFE07A), at: new(0.42f, 0.42f, -0.9f))
                    .AddPair(Shape.Ball(0.1f), Rgb(0xFFF6C9), at: new(0.22f, 0.34f, 1.02f))
                    .AddPair(wheel, White, at: new(0.44f, 0.36f, -0.6f), turn: new(0, 0, -90), scale: new(1.1f))
                    .AddPair(wheel, White, at: new(0.4f, 0.33f, 0.7f), turn: new(0, 0, -90), scale: new(0.92f));
            }
        );
}
