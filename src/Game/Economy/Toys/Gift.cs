/*
 * Builds a wrapped box in given colours, and keeps one pink version both as a mesh and, from the
 * first request on, as an icon.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>A box with a bow, in which there may be anything.</summary>
static class Gift
{
    const float Tilt = 34;
    const float Turn = 28;

    public static readonly Mesh Box = Make(Rgb(0xF0568F), Rgb(0xFF7FB0), Gold, Rgb(0xFFD95C));

    public static Picture Icon => field ??= new Portrait(Box, White, Tilt, Turn);

    /// <summary>In any paper, with any ribbon.</summary>
    public static Mesh Make(Color paper, Color lid, Color ribbon, Color bow)
    {
        // Starts and ends at the same point, so that the tube closes to a loop of the bow.
        var loop = Shape.Tube(0.095f, (0, 0, 0), (0.3f, 0.34f, 0.24f), (0.68f, 0.24f, 0), (0.3f, 0.12f, -0.24f), (0, 0, 0));
        // The two ribbons cross as whole boxes through the gift. At 1.11 they are wider than the
        // lid's 1.08, so they stand out by 0.015 on each side instead of sharing its faces.
        return new MeshBuilder()
            .Add(Shape.Box(0.96f, 0.6f, 0.96f, 0.06f), paper)
            .Add(Shape.Box(1.08f, 0.2f, 1.08f, 0.06f), lid, at: new(0, 0.5f, 0))
            .Add(Shape.Box(0.22f, 0.73f, 1.11f, 0.03f), ribbon)
            .Add(Shape.Box(1.11f, 0.73f, 0.22f, 0.03f), ribbon)
            .AddPair(loop, bow, at: new(0, 0.74f, 0))
            .AddPair(Shape.Tube(0.07f, 0.05f, (0, 0, 0), (0.16f, 0.06f, -0.2f), (0.3f, 0, -0.42f)), ribbon, at: new(0, 0.76f, 0))
            .Add(Shape.Ball(0.14f), ribbon, at: new(0, 0.7f, 0))
            .Build();
    }
}
