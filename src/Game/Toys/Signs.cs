/*
 * Draws the pictures of a cup, a clock and a padlock from small meshes. Each property builds its
 * mesh and Portrait when it is first read and keeps the picture in its own backing field, so later
 * reads return the same object and unread signs cost nothing.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What stands for a victory, for time, and for what is still locked.</summary>
static class Signs
{
    // They lie on their backs.
    const float Lying = 72;

    /// <summary>
    /// The handles end at x = 0.52 and 0.46, inside the wall of the cup, so their ends do not show.
    /// The star is turned by -84 rather than a full -90, so it looks slightly upwards.
    /// </summary>
    public static Picture Cup =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(Shape.Cylinder(0.46f, 0.24f, 0.07f), Purple)
                .Add(Shape.Lathe(0.06f, (0.32f, 0.2f), (0.12f, 0.36f), (0.12f, 0.56f), (0.24f, 0.64f)), Gold)
                .Add(Shape.Lathe(0.3f, (0.1f, 0.56f), (0.56f, 0.8f), (0.62f, 1.5f), (0.5f, 1.5f), (0.46f, 0.9f)), Gold)
                .Add(Shape.Ring(0.58f, 0.13f), LightGold, at: new(0, 1.42f, 0))
                .AddPair(Shape.Tube(0.07f, (0.52f, 1.34f, 0), (0.96f, 1.4f, 0), (0.9f, 0.9f, 0), (0.46f, 0.86f, 0)), LightGold)
                .Add(
                    Shape.Extrude(0.1f, 0.04f, 0.06f, Outline.Star(5, 0.26f, 0.14f)),
                    White,
                    at: new(0, 1.14f, -0.54f),
                    turn: new(-84, 0, 0)
                )
                .Build(),
            White,
            24
        );

    /// <summary>
    /// Built flat, with its face up and +Z as the top of the dial. One bent tube makes both hands:
    /// 0.5 long to the top, and about 0.36 on the other side of the bend.
    /// </summary>
    public static Picture Clock =>
        field ??= new Portrait(
            new MeshBuilder()
                .AddPair(Shape.Ball(0.26f), Gold, at: new(0.5f, 0.1f, 0.86f), turn: new(0, 30, 0), scale: new(1.2f, 1, 0.8f))
                .AddPair(Shape.Tube(0.09f, (0.44f, 0.1f, -0.7f), (0.66f, 0.1f, -1.06f)), DeepGold)
                .Add(Shape.Cylinder(1, 0.42f, 0.14f), Red)
                .Add(Shape.Cylinder(0.78f, 0.12f, 0.04f), White, at: new(0, 0.38f, 0))
                .Add(Shape.Tube(0.07f, (0, 0.52f, 0.5f), (0, 0.52f, 0), (0.32f, 0.52f, -0.16f)), Ink)
                .Build(),
            White,
            Lying
        );

    /// <summary>
    /// Also built flat. The body reaches to z = 0.24 and the bow starts at 0.2, so its ends are
    /// sunk in. Disc and slot overlap to form the keyhole and stand 0.06 above the body.
    /// </summary>
    public static Picture Padlock =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(
                    Shape.Tube(
                        0.14f,
                        (-0.42f, 0.2f, 0.2f),
                        (-0.42f, 0.2f, 0.74f),
                        (0, 0.2f, 1.12f),
                        (0.42f, 0.2f, 0.74f),
                        (0.42f, 0.2f, 0.2f)
                    ),
                    Rgb(0xC3CEEC)
                )
                .Add(Shape.Box(1.4f, 0.46f, 1.2f, 0.16f), Gold, at: new(0, 0, -0.36f))
                .Add(Shape.Cylinder(0.17f, 0.1f, 0.03f), Ink, at: new(0, 0.42f, -0.26f))
                .Add(Shape.Box(0.14f, 0.1f, 0.36f, 0.04f), Ink, at: new(0, 0.42f, -0.5f))
                .Build(),
            White,
            Lying
        );
}
