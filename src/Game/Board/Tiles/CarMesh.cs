/*
 * Builds the car's mesh once and shares it through Car. Make works from small to large: one wheel
 * goes twice into a side, and the side goes as a pair onto the body, which also gets its cabin, a
 * bumper and an arrow on top. The nose points to negative z, where the lamps and the bumper sit.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Board;

/// <summary>The car of a car tile, on its way to the far side of the board.</summary>
static class CarMesh
{
    static readonly Color Ink = Rgb(0x3A2C77);
    static readonly Color Cream = Rgb(0xFFF1DC);
    static readonly Color Gold = Rgb(0xFFC62E);
    static readonly Color Red = Rgb(0xF4485E);

    /// <summary>
    /// Must stay below the colours: static fields are set in the order they are written, so Make
    /// would otherwise read colours not yet set.
    /// </summary>
    public static readonly Mesh Car = Make();

    static Mesh Make()
    {
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.19f, 0.15f, 0.05f), Ink).Add(Shape.Cylinder(0.09f, 0.18f, 0.03f), Cream).Build();
        // Only the side at positive x; the turn of -90 about z lays the wheels' axles across the
        // car.
        var side = new MeshBuilder()
            .Add(wheel, White, at: new(0.33f, 0.19f, -0.36f), turn: new(0, 0, -90))
            .Add(wheel, White, at: new(0.33f, 0.19f, 0.38f), turn: new(0, 0, -90))
            .Add(Shape.Ball(0.08f), Rgb(0xFFF3B8), at: new(0.24f, 0.26f, -0.66f))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Box(0.8f, 0.34f, 1.34f, 0.14f), Red, at: new(0, 0.14f, 0))
            .Add(Shape.Box(0.68f, 0.34f, 0.74f, 0.13f), Rgb(0xBFEFFF), at: new(0, 0.38f, 0.1f))
            .Add(Shape.Box(0.66f, 0.12f, 0.6f, 0.06f), Rgb(0xFF8297), at: new(0, 0.66f, 0.12f))
            .Add(Shape.Box(0.84f, 0.1f, 0.14f, 0.05f), Cream, at: new(0, 0.14f, -0.64f))
            .AddPair(side, White)
            .Add(
                Shape.Extrude(0.07f, 0.03f, Shape.Soft, (0, -0.62f), (0.2f, -0.4f), (0.2f, 0.5f), (-0.2f, 0.5f), (-0.2f, -0.4f)),
                Gold,
                at: new(0, 0.78f, 0.12f)
            )
            .Add(Shape.Box(0.05f, 0.06f, 0.84f, 0.02f), White, at: new(0, 0.8f, 0.12f))
            .Build();
    }
}
