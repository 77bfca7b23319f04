/*
 * Builds the padlock's picture from a few simple shapes when it is first asked for and keeps it,
 * so later readers share the same one.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Quests;

/// <summary>Keeps the golden side shut for who has no pass.</summary>
static class Padlock
{
    /// <summary>
    /// The parts rise towards the viewer: the bow lies at a y of 0.17, the pale plate at 0.3 and
    /// both halves of the keyhole at 0.38. Lowering the keyhole alone would sink it into the plate.
    /// </summary>
    public static Picture Icon =>
        field ??= new Portrait(
            new MeshBuilder()
                .Add(
                    Shape.Tube(0.1f, (-0.28f, 0.17f, 0.2f), (-0.28f, 0.17f, 0.78f), (0.28f, 0.17f, 0.78f), (0.28f, 0.17f, 0.2f)),
                    Rgb(0xC9CCF2)
                )
                .Add(Shape.Box(1.02f, 0.36f, 0.84f, 0.12f), Gold, at: new(0, 0, -0.12f))
                .Add(Shape.Box(0.8f, 0.1f, 0.62f, 0.05f), Rgb(0xFFDF7E), at: new(0, 0.3f, -0.12f))
                .Add(Shape.Cylinder(0.12f, 0.04f, 0.01f), Ink, at: new(0, 0.38f, -0.04f))
                .Add(
                    Shape.Extrude(0.04f, 0.01f, 0.02f, (-0.05f, 0), (0.05f, 0), (0.1f, -0.26f), (-0.1f, -0.26f)),
                    Ink,
                    at: new(0, 0.38f, -0.06f)
                )
                .Build(),
            White,
            84
        );
}
