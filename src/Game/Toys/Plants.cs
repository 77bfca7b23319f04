/*
 * Builds the plants once, as static meshes that all users share. Each goes through Shape.Roughly,
 * which gets a lambda that makes the shapes and hands back the open MeshBuilder, so Build is not
 * called here. The two trees differ only in the colours they pass to one method.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What grows on islands.</summary>
static class Plants
{
    // They are small, and there are many.
    const float Rough = 2;

    /// <summary>
    /// Has to stay above the meshes: static fields are set in the order they are written, and a
    /// mesh built earlier would read an unset colour.
    /// </summary>
    static readonly Color Trunk = Rgb(0xB97842);

    public static readonly Mesh GreenTree = Tree(0x4FCB6B, 0x6FDD7E);
    public static readonly Mesh PinkTree = Tree(0xFF9AC2, 0xFFBAD6);

    /// <summary>
    /// Each cone starts below the tip of the one before, 0.72 under 1.1 and 1.14 under 1.46, so no
    /// trunk shows between them.
    /// </summary>
    public static readonly Mesh Fir = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .Add(Shape.Cylinder(0.12f, 0.4f, 0.04f), Trunk)
                .Add(Shape.Lathe(0.1f, (0.56f, 0.3f), (0, 1.1f)), Rgb(0x2FB574))
                .Add(Shape.Lathe(0.1f, (0.46f, 0.72f), (0, 1.46f)), Rgb(0x3FC983))
                .Add(Shape.Lathe(0.1f, (0.34f, 1.14f), (0, 1.8f)), Rgb(0x5BDB97))
    );

    public static readonly Mesh Bush = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .Add(Shape.Ball(0.24f), Rgb(0x4FCB6B), at: new(-0.2f, 0, 0))
                .Add(Shape.Ball(0.3f), Rgb(0x5FD67F), at: new(0.1f, 0, 0.08f))
                .Add(Shape.Ball(0.2f), Rgb(0x4FCB6B), at: new(0.36f, 0, -0.04f))
    );

    /// <summary>Its leaves take the colour of the model.</summary>
    public static readonly Mesh Flower = Shape.Roughly(
        Rough,
        () =>
            new MeshBuilder()
                .AddAround(5, Shape.Ball(0.07f), White, at: new(0.08f, 0.06f, 0))
                .Add(Shape.Ball(0.06f), Rgb(0xFFC62E), at: new(0, 0.1f, 0))
    );

    static Mesh Tree(uint leaves, uint light) =>
        Shape.Roughly(
            Rough,
            () =>
                new MeshBuilder()
                    .Add(Shape.Cylinder(0.12f, 0.6f, 0.04f), Trunk)
                    .Add(Shape.Ball(0.5f), Rgb(leaves), at: new(0, 0.4f, 0))
                    .Add(Shape.Ball(0.36f), Rgb(light), at: new(0.1f, 1, 0.04f))
                    .Add(Shape.Ball(0.26f), Rgb(light), at: new(-0.34f, 0.78f, -0.16f))
        );
}
