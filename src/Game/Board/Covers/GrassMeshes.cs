/*
 * Builds the meshes of the grass cover once, when the class is first used, so that all cells share
 * them. Lawn makes the turf and its blades, WithFlowers adds blossoms to the same builder, and
 * Flower makes a single blossom. Static fields are set in the order in which they stand, so the
 * colours must stay above the meshes, and High above Icon, which is a picture of it.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;

namespace TessaSort.Board;

/// <summary>A small lawn for a cell, mown short or grown high, and the flowers that show it on top of a stack.</summary>
static class GrassMeshes
{
    static readonly Color Turf = Color.Rgb(0x8CCB3E);
    static readonly Color Blade = Color.Rgb(0xC2EE62);
    static readonly Color DarkBlade = Color.Rgb(0x9EDB49);
    static readonly Color Yolk = Color.Rgb(0xFFC62E);

    public static readonly Mesh Short = Lawn(0.26f).Build();

    public static readonly Mesh High = WithFlowers(Lawn(0.46f)).Build();

    public static readonly Color Trail = Blade;
    public static readonly Picture Icon = new Portrait(High, Color.White);

    /// <summary>For the near corners of a top tile.</summary>
    public static readonly Mesh Petals = new MeshBuilder()
        .Add(Flower(Color.White), Color.White, at: new(-0.5f, 0, -0.42f))
        .Add(Flower(Color.Rgb(0xFFB3CB)), Color.White, at: new(0.5f, 0, -0.42f), scale: new(0.85f))
        .Build();

    /// <summary>Four leaves, on a stalk as high as the blades.</summary>
    public static readonly Mesh Clover = new MeshBuilder()
        .Add(Shape.Tube(0.03f, (0, 0, 0), (0, 0.3f, 0)), DarkBlade)
        .AddAround(4, Shape.Ball(0.1f), Color.Rgb(0x3FA63C), at: new(0, 0.27f, 0.12f), scale: new(1.15f, 0.4f, 1))
        .AddAround(4, Shape.Ball(0.05f), Color.Rgb(0xD4F48C), at: new(0, 0.325f, 0.1f), scale: new(0.6f, 0.3f, 1.3f))
        .Build();

    static MeshBuilder Lawn(float height)
    {
        var blade = Shape.Gem(4, (0.085f, 0), (0.06f, height * 0.5f), (0, height));
        var lawn = new MeshBuilder().Add(Shape.HexTile(1.03f, 0.1f, 0.17f, 0.04f), Turf);
        // Along the six sides, so that it frames a stack.
        for (int side = 0; side < 6; side++)
        for (int i = 0; i < 5; i++)
        {
            // Five places 0.2 apart, from -0.4 to 0.4 along a side and 0.86 out from the middle,
            // turned by 60 degrees for each further side.
            var place = Vector3.Transform(new Vector3((i - 2) * 0.2f, 0.06f, 0.86f), Matrix4x4.CreateRotationY(MathF.PI / 3 * side));
            // A fixed pattern rather than chance, in steps of 6 from -12 to 12: the last blade (i
            // = 4) of side 1 gives 31 % 5 = 1, so it leans by -6.
            float lean = (i * 7 + side * 3) % 5 * 6 - 12;
            lawn.Add(blade, (i + side) % 2 == 0 ? Blade : DarkBlade, place, new(lean, 40 * i + 60 * side, lean * 0.7f));
        }
        // A stack covers these.
        return lawn.AddAround(5, blade, Blade, at: new(0, 0.06f, 0.42f), turn: new(14, 20, 0), scale: new(1, 0.3f, 1))
            .AddAround(3, blade, DarkBlade, at: new(0.1f, 0.06f, 0.14f), turn: new(-10, 0, 8), scale: new(1, 0.26f, 1));
    }

    /// <summary>
    /// The blossoms hang at fixed heights from 0.3 to 0.34, among blades whose tips reach about
    /// 0.52 in High; another height of the lawn needs other numbers here.
    /// </summary>
    static MeshBuilder WithFlowers(MeshBuilder lawn) =>
        lawn.Add(Flower(Color.White), Color.White, at: new(-0.52f, 0.34f, -0.72f))
            .Add(Flower(Color.Rgb(0xFFB3CB)), Color.White, at: new(0.86f, 0.3f, -0.1f), scale: new(0.9f))
            .Add(Flower(Color.Rgb(0xFFF3B8)), Color.White, at: new(0.3f, 0.34f, 0.82f), scale: new(0.8f));

    static Mesh Flower(Color color) =>
        new MeshBuilder()
            .AddAround(5, Shape.Cylinder(0.085f, 0.05f, 0.025f), color, at: new(0, 0, 0.1f))
            .Add(Shape.Cylinder(0.07f, 0.09f, 0.04f), Yolk)
            .Build();
}
