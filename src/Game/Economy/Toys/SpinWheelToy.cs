using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>What the wheel is built of. It lies on its back, its pointer at the far side; white parts take the colour of their wheel.</summary>
static class SpinWheelToy
{
    public const float Radius = 3;

    /// <summary>How far from the middle the pegs between the slices stand.</summary>
    public const float PegRadius = 2.86f;

    public static readonly Color Violet = Rgb(0x7A52E8);

    static readonly Color[] Fields = [Rgb(0xFF6B83), Rgb(0x5AA2FF), Rgb(0xB07BF7), Rgb(0x4FD0B5)];
    static readonly Color Vanilla = Rgb(0xFFEBC8);
    static readonly Dictionary<int, Mesh> Slices = [];

    // Made large and then shrunk, circles get the finer curves.
    static readonly Vector3 Half = new(0.5f);

    public static Mesh Frame { get; } =
        new MeshBuilder()
            .Add(
                Shape.Lathe(0, (6.04f, 1.6f), (7.46f, 1.6f), (7.46f, 2.32f), (6.04f, 2.32f), (6.04f, 1.6f)),
                White,
                at: new(0, -0.6f, 0),
                scale: Half
            )
            .Add(
                Shape.Extrude(0.5f, 0.14f, 0.3f, (-1.4f, -3), (1.4f, -3), (2.1f, -4.7f), (-2.1f, -4.7f)),
                Rgb(0xBEAED8),
                at: new(0, -0.5f, 0)
            )
            .Add(
                Shape.Extrude(0.8f, 0.2f, 0.3f, (-2.5f, -4.4f), (2.5f, -4.4f), (2.7f, -5.05f), (-2.7f, -5.05f)),
                White,
                at: new(0, -0.5f, 0)
            )
            .Build();

    public static Mesh Trims { get; } =
        new MeshBuilder()
            .Add(Trim(7.46f, 0.24f), Gold, at: new(0, 0.24f, 0), scale: Half)
            .Add(Trim(6.06f, 0.15f), Gold, at: new(0, 0.46f, 0), scale: Half)
            .Add(Shape.Box(4.9f, 0.2f, 0.16f, 0.07f), Gold, at: new(0, 0.2f, -4.72f))
            .Build();

    public static Mesh Lamp { get; } = Shape.Lathe(Shape.Soft, (0.16f, 0), (0.13f, 0.1f), (0, 0.16f));

    public static Mesh Peg { get; } = new MeshBuilder().Add(Shape.Cylinder(0.1f, 0.3f, 0.08f), LightGold).Build();

    public static Mesh Hub { get; } =
        new MeshBuilder()
            .Add(Shape.Cylinder(0.74f, 0.3f, 0.1f), Gold)
            .Add(Shape.Cylinder(0.58f, 0.1f, 0.04f), Rgb(0x6A45D8), at: new(0, 0.26f, 0))
            .Add(Shape.Extrude(0.2f, 0.08f, 0.1f, Outline.Star(5, 0.46f, 0.26f)), LightGold, at: new(0, 0.32f, 0))
            .Build();

    /// <summary>Hangs on its bolt, and reaches among the pegs.</summary>
    public static Mesh Pointer { get; } =
        new MeshBuilder()
            .Add(Shape.Tube(0.34f, 0.13f, (0, 0.3f, 0), (0, 0.3f, -1.16f)), White)
            .Add(Shape.Cylinder(0.44f, 0.4f, 0.12f), White, at: new(0, 0.1f, 0))
            .Build();

    public static Mesh Bolt { get; } = new MeshBuilder().Add(Shape.Cylinder(0.2f, 0.2f, 0.08f), LightGold).Build();

    /// <summary>As small as a coin, for buttons.</summary>
    public static Picture Icon => field ??= new Portrait(Small, White, 74);

    public static Mesh Slice(int count)
    {
        if (Slices.TryGetValue(count, out var slice))
            return slice;
        float half = 180f / count;
        // Its round edge lies below the frame.
        return Slices[count] = Shape.Extrude(0.2f, 0, 0.04f, [(0, 0), .. Treasures.Arc(0, 0, Radius + 0.14f, 90 - half, 90 + half)]);
    }

    /// <summary>Coloured prizes lie on every second slice, which is pale.</summary>
    public static Color ColorOf(int slice) => IsPale(slice) ? Vanilla : Fields[slice / 2 % Fields.Length];

    public static bool IsPale(int slice) => slice % 2 == 1;

    // A ring with fewer steps round its thickness than it has along its way.
    static Mesh Trim(float radius, float reach) =>
        Shape.Lathe(
            0.1f,
            (radius - reach, 0),
            (radius + reach, 0),
            (radius + reach, 0.4f),
            (radius, 0.52f),
            (radius - reach, 0.4f),
            (radius - reach, 0)
        );

    static Mesh Small => field ??= MakeSmall();

    static Mesh MakeSmall()
    {
        var wheel = new MeshBuilder()
            .Add(Shape.Ring(1, 0.3f), Violet)
            .Add(Shape.Ring(1.1f, 0.12f), Gold, at: new(0, 0.2f, 0))
            .Add(Shape.Cylinder(0.26f, 0.2f, 0.08f), Gold, at: new(0, 0.2f, 0));
        for (int i = 0; i < 8; i++)
            wheel.Add(Slice(8), ColorOf(i), turn: new(0, 45 * i, 0), scale: new(0.3f, 1, 0.3f));
        return wheel.Add(Shape.Extrude(0.3f, 0.08f, 0.08f, (-0.24f, 1.36f), (0.24f, 1.36f), (0, 0.74f)), Red, at: new(0, 0.3f, 0)).Build();
    }
}
