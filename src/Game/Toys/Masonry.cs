using TessaSort.Economy;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What houses of many lands have in common.</summary>
static class Masonry
{
    // Half a ball on its flat side.
    public static Mesh Dome(float radius) => Shape.Lathe(Shape.Soft, [.. Treasures.Arc(0, 0, radius, 0, 90)]);

    // Stands upright and is round above. Its face is 0.16 nearer to the viewer.
    public static Mesh Arch(float half, float height) =>
        new MeshBuilder()
            .Add(
                Shape.Extrude(0.16f, 0.03f, 0.03f, [(-half, 0), (half, 0), .. Treasures.Arc(0, height - half, half, 0, 180)]),
                White,
                turn: Shape.Upright
            )
            .Build();
}
