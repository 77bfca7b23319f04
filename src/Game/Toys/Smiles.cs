using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>Eyes and a mouth for whoever lives on an island. They look towards the viewer.</summary>
static class Smiles
{
    public static Mesh Eyes(float distance) =>
        new MeshBuilder()
            .AddPair(Shape.Ball(0.1f), Ink, at: new(distance / 2, -0.1f, 0), scale: new(0.9f, 1.25f, 0.6f))
            .AddPair(Shape.Ball(0.035f), White, at: new(distance / 2 - 0.03f, 0.04f, -0.06f))
            .Build();

    /// <param name="width">How far the cheeks are from each other.</param>
    public static Mesh Smiling(float width) =>
        new MeshBuilder()
            .Add(Eyes(0.55f * width), White)
            .Add(Shape.Tube(0.035f, (-0.13f * width, -0.1f, -0.03f), (0, -0.26f, -0.05f), (0.13f * width, -0.1f, -0.03f)), Ink)
            .AddPair(Shape.Ball(0.1f), Rgb(0xFF8FA8), at: new(0.42f * width, -0.26f, 0.06f), scale: new(1.1f, 0.8f, 0.5f))
            .Build();
}
