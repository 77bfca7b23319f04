using System.Numerics;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Mechanics;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>An old town on a white coast.</summary>
static class Hellas
{
    static readonly Color Marble = Rgb(0xFFF9F0);
    static readonly Color Cobalt = Rgb(0x2F6FEA);
    static readonly Color Clay = Rgb(0xE8804E);
    static readonly Color Leaf = Rgb(0x3CC46B);
    static readonly Color Blossom = Rgb(0xFF5FA2);

    /// <summary>A temple on its rock, with steps that lead up to it.</summary>
    public static Mesh Temple()
    {
        (float, float)[] foot =
        [
            (-2, -1.1f),
            (-0.9f, -1.5f),
            (1.1f, -1.5f),
            (2.1f, -0.9f),
            (2, 1.1f),
            (0.9f, 1.5f),
            (-1.1f, 1.4f),
            (-2.1f, 0.8f),
        ];
        var column = new MeshBuilder()
            .Add(Shape.Lathe(0.02f, (0.18f, 0), (0.14f, 1.3f)), Marble)
            .Add(Shape.Box(0.4f, 0.14f, 0.4f, 0.04f), Marble, at: new(0, 1.24f, 0))
            .Build();
        var temple = new MeshBuilder()
            .Add(Shape.Extrude(0.5f, 0.12f, 0.5f, foot), Rgb(0xE9A97A))
            .Add(Shape.Extrude(0.46f, 0.12f, 0.5f, foot), Rgb(0xF7C294), at: new(0, 0.42f, 0.06f), scale: new(0.9f, 1, 0.88f))
            .Add(Shape.Box(3.1f, 0.16f, 1.9f, 0.04f), Rgb(0xE9E2F2), at: new(0, 0.86f, 0.1f))
            .Add(Shape.Box(2.86f, 0.16f, 1.66f, 0.04f), Marble, at: new(0, 1, 0.1f))
            .Add(Shape.Box(2, 1.4f, 0.9f, 0.03f), Rgb(0x4F7DF0), at: new(0, 1.1f, 0.3f))
            .Add(Masonry.Arch(0.27f, 1.06f), Gold, at: new(0, 1.12f, -0.1f));
        for (int i = 0; i < 5; i++)
            temple
                .Add(Shape.Box(0.9f, 0.2f, 0.34f, 0.04f), Marble, at: new(0, 0.17f * i, -2.1f + 0.2f * i))
                .Add(column, White, at: new(0.6f * (i - 2), 1.14f, -0.5f));
        for (int i = 0; i < 2; i++)
            temple.AddPair(column, White, at: new(1.2f, 1.14f, 0.1f + 0.56f * i));
        var gable = Shape.Extrude(1.6f, 0.03f, 0.03f, (-1.4f, 0), (1.4f, 0), (0, 0.6f));
        var slope = Shape.Extrude(
            1.8f,
            0.05f,
            0.05f,
            (-1.64f, -0.1f),
            (0, 0.62f),
            (1.64f, -0.1f),
            (1.64f, 0.08f),
            (0, 0.82f),
            (-1.64f, 0.08f)
        );
        temple
            .Add(Shape.Box(2.84f, 0.2f, 1.62f, 0.03f), Marble, at: new(0, 2.5f, 0.1f))
            .Add(Shape.Box(2.9f, 0.18f, 1.68f, 0.03f), Cobalt, at: new(0, 2.68f, 0.1f))
            .Add(gable, Rgb(0x8FB4FF), at: new(0, 2.84f, 0.9f), turn: Shape.Upright)
            .Add(slope, Clay, at: new(0, 2.88f, 1), turn: Shape.Upright);
        for (int i = 0; i < 5; i++)
            temple.AddPair(
                Shape.Box(1.74f, 0.08f, 0.12f, 0.04f),
                Rgb(0xFFA877),
                at: new(0.82f, 3.29f, 0.39f * (i - 2) + 0.1f),
                turn: new(0, 0, -24.3f)
            );
        return temple
            .Add(Shape.Cylinder(0.21f, 0.14f, 0.05f), Gold, at: new(0, 3.12f, -0.66f), turn: Shape.Upright)
            .Add(Shape.Ball(0.14f), Gold, at: new(0, 3.66f, -0.74f))
            .AddPair(Shape.Ball(0.12f), Gold, at: new(1.58f, 2.9f, -0.74f))
            .Build();
    }

    /// <summary>Two white houses, one with a blue dome. Flowers grow over their wall.</summary>
    public static Mesh DomeHouse()
    {
        return new MeshBuilder()
            .Add(Shape.Box(1.5f, 1.3f, 1.4f, 0.1f), White, at: new(-0.3f, 0, 0.3f))
            .Add(Shape.Cylinder(0.62f, 0.26f, 0.04f), White, at: new(-0.3f, 1.26f, 0.3f))
            .Add(Masonry.Dome(0.62f), Cobalt, at: new(-0.3f, 1.5f, 0.3f))
            .Add(Shape.Ball(0.09f), Gold, at: new(-0.3f, 2.08f, 0.3f))
            .Add(Shape.Box(1, 0.84f, 1.1f, 0.08f), White, at: new(0.72f, 0, -0.2f))
            .Add(Shape.Box(0.8f, 0.06f, 0.9f, 0.02f), Rgb(0xFFD9B0), at: new(0.72f, 0.82f, -0.2f))
            .Add(Masonry.Arch(0.2f, 0.76f), Cobalt, at: new(-0.5f, 0, -0.36f))
            .Add(Masonry.Arch(0.13f, 0.34f), Cobalt, at: new(-0.02f, 0.6f, -0.36f))
            .Add(Masonry.Arch(0.15f, 0.42f), Cobalt, at: new(0.82f, 0.12f, -0.7f))
            .Add(Vine(), White, at: new(0.24f, 0.84f, -0.72f))
            .Build();

        // Grows along the edge of the roof, and down at its end.
        static Mesh Vine()
        {
            var vine = new MeshBuilder().Add(Shape.Tube(0.13f, 0.08f, (0, -0.5f, -0.02f), (-0.02f, 0, 0), (0.96f, 0, 0)), Leaf);
            for (int i = 0; i < 9; i++)
            {
                float along = 0.17f * i - 0.4f;
                vine.Add(
                    Shape.Ball(i % 2 == 0 ? 0.12f : 0.1f),
                    i % 2 == 0 ? Blossom : Rgb(0xFF93C6),
                    at: new(MathF.Max(0, along) + 0.05f * (i % 2), MathF.Min(0, along) - 0.08f - 0.08f * (i % 2), -0.1f)
                );
            }
            return vine.Build();
        }
    }

    /// <summary>A round white mill with sails of cloth.</summary>
    public static Figure SailMill()
    {
        var sail = Shape.Extrude(0.05f, 0.02f, 0.03f, (0, 0.2f), (0, 0.92f), (0.44f, 0.78f));
        var mill = new MeshBuilder()
            .Add(Shape.Lathe(0.08f, (0.74f, 0), (0.6f, 2)), White)
            .Add(Shape.Lathe(0.08f, (0.74f, 1.96f), (0, 2.74f)), Rgb(0xE0904A))
            .Add(Masonry.Arch(0.2f, 0.7f), Cobalt, at: new(0, 0, -0.64f))
            .Add(Shape.Cylinder(0.08f, 0.5f, 0.03f), Toybox.Wood, at: new(0, 1.76f, -0.5f), turn: new(-80, 0, 0));
        var wheel = new MeshBuilder().Add(Shape.Cylinder(0.13f, 0.14f, 0.05f), Gold);
        for (int i = 0; i < 8; i++)
            wheel
                .Add(Shape.Tube(0.03f, (0, 0.04f, 0), (0, 0.04f, 0.96f)), Toybox.Wood, turn: new(0, 45 * i, 0))
                .Add(sail, i % 2 == 0 ? Cream : Rgb(0x4F8DFF), at: new(0, 0.04f, 0), turn: new(0, 45 * i, 0));
        var lying = new Vector3(-80, 0, 0);
        var axis = Vector3.Transform(Vector3.UnitY, Space.Turned(lying));
        return new(mill.Build(), Joint.On(wheel.Build(), new(0, 1.84f, -0.92f), lying) with { Axis = axis, Turns = 90 });
    }

    public static Mesh OliveTree()
    {
        var (dark, light) = (Rgb(0x7FB069), Rgb(0xA5CC85));
        return new MeshBuilder()
            .Add(Shape.Tube(0.2f, 0.1f, (0, 0, 0), (0.14f, 0.4f, 0), (-0.12f, 0.8f, 0), (-0.36f, 1.2f, 0)), Rgb(0xA9795A))
            .Add(Shape.Tube(0.12f, 0.08f, (0.04f, 0.5f, 0), (0.36f, 0.8f, 0), (0.4f, 1.1f, 0)), Rgb(0xA9795A))
            .Add(Shape.Ball(0.46f), dark, at: new(-0.42f, 0.92f, 0), scale: new(1.1f, 0.84f, 1))
            .Add(Shape.Ball(0.42f), dark, at: new(0.44f, 0.86f, 0.04f), scale: new(1.1f, 0.84f, 1))
            .Add(Shape.Ball(0.44f), light, at: new(0.02f, 1.26f, 0.04f), scale: new(1.1f, 0.84f, 1))
            .AddPair(Shape.Ball(0.08f), DeepPurple, at: new(0.4f, 1.04f, -0.42f))
            .Add(Shape.Ball(0.08f), DeepPurple, at: new(0.06f, 1.5f, -0.38f))
            .Build();
    }

    public static Mesh Amphoras()
    {
        var pot = new MeshBuilder()
            .Add(Shape.Lathe(0.2f, (0.16f, 0), (0.44f, 0.6f), (0.36f, 0.92f), (0.14f, 1.04f), (0.13f, 1.26f)), Clay)
            .Add(Shape.Ring(0.16f, 0.1f), Ink, at: new(0, 1.22f, 0))
            .Add(Shape.Ring(0.37f, 0.1f), Ink, at: new(0, 0.4f, 0))
            .Add(Shape.Ring(0.38f, 0.08f), Cream, at: new(0, 0.68f, 0))
            .AddPair(Shape.Tube(0.05f, (0.13f, 1.16f, 0), (0.42f, 1.2f, 0), (0.38f, 0.8f, 0)), Ink)
            .Build();
        return new MeshBuilder()
            .Add(pot, White, at: new(-0.3f, 0, 0.1f))
            .Add(pot, Rgb(0xFFE0B0), at: new(0.46f, 0, -0.14f), scale: new(0.74f))
            .Build();
    }

    /// <summary>A wise owl with a wreath, on what is left of a column.</summary>
    public static Mesh Owl()
    {
        var (brown, light) = (Rgb(0xA9744F), Rgb(0xFFE6C2));
        var owl = new MeshBuilder()
            .Add(Shape.Egg(0.5f, 1.16f), brown)
            .Add(Shape.Egg(0.36f, 0.7f), light, at: new(0, 0.04f, -0.22f))
            .AddPair(Shape.Egg(0.18f, 0.74f), Rgb(0x8A5A3E), at: new(0.44f, 0.12f, 0.02f), turn: new(0, 0, 12), scale: new(0.7f, 1, 1.3f))
            .AddPair(Shape.Cylinder(0.25f, 0.12f, 0.05f), White, at: new(0.21f, 0.82f, -0.36f), turn: new(-66, 0, 0))
            .AddPair(Shape.Ball(0.13f), Ink, at: new(0.18f, 0.72f, -0.5f), scale: new(1, 1.1f, 0.6f))
            .AddPair(Shape.Ball(0.045f), White, at: new(0.14f, 0.88f, -0.58f))
            .Add(Shape.Lathe(0.02f, (0.09f, 0), (0.01f, 0.2f)), Gold, at: new(0, 0.72f, -0.5f), turn: new(-150, 0, 0))
            .AddPair(Shape.Lathe(0.04f, (0.13f, 0), (0.02f, 0.3f)), brown, at: new(0.3f, 1, -0.04f), turn: new(0, 0, -24))
            .AddPair(Shape.Ball(0.1f), Gold, at: new(0.14f, -0.04f, -0.4f), scale: new(1, 0.7f, 1.3f));
        for (int i = 0; i < 10; i++)
            owl.Add(
                Shape.Ball(0.1f),
                i % 2 == 0 ? Leaf : Rgb(0x6FDD7E),
                at: new(0.34f * MathF.Sin(0.63f * i + 0.3f), 0.98f, 0.02f - 0.34f * MathF.Cos(0.63f * i + 0.3f)),
                turn: new(0, -36 * i - 17, i % 2 == 0 ? 20 : -20),
                scale: new(1.5f, 0.7f, 0.6f)
            );
        return new MeshBuilder()
            .Add(Shape.Cylinder(0.56f, 0.18f, 0.05f), Marble)
            .Add(Shape.Cylinder(0.42f, 0.6f, 0.03f), Rgb(0xE9E2F2), at: new(0, 0.14f, 0))
            .AddAround(10, Shape.Cylinder(0.09f, 0.6f, 0.03f), Marble, at: new(0.38f, 0.14f, 0))
            .Add(owl.Build(), White, at: new(0, 0.74f, 0))
            .Build();
    }

    /// <summary>A present on wheels. Somebody looks out of its belly.</summary>
    public static Figure WoodenHorse()
    {
        var (dark, light) = (Toybox.Wood, Rgb(0xF0B474));
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.3f, 0.16f, 0.05f), Red)
            .Add(Shape.Cylinder(0.13f, 0.2f, 0.04f), LightGold)
            .Build();
        var horse = new MeshBuilder()
            .Add(Shape.Box(2.2f, 0.16f, 1, 0.06f), dark, at: new(0, 0.3f, 0))
            .AddPair(Shape.Box(0.3f, 0.9f, 0.28f, 0.08f), light, at: new(0.58f, 0.42f, -0.24f))
            .AddPair(Shape.Box(0.3f, 0.9f, 0.28f, 0.08f), dark, at: new(0.58f, 0.42f, 0.26f))
            .Add(Shape.Box(1.76f, 0.94f, 0.96f, 0.3f), light, at: new(0, 1.04f, 0));
        for (int i = 0; i < 2; i++)
            horse
                .Add(wheel, White, at: new(1.4f * i - 0.7f, 0.3f, -0.46f), turn: Shape.Upright)
                .Add(wheel, White, at: new(1.4f * i - 0.7f, 0.3f, 0.62f), turn: Shape.Upright);
        var head = new MeshBuilder()
            .Add(Shape.Box(0.62f, 0.72f, 0.66f, 0.2f), light)
            .Add(Shape.Box(0.66f, 0.42f, 0.5f, 0.18f), Rgb(0xFFD9A8), at: new(0, -0.1f, -0.34f))
            .AddPair(Shape.Ball(0.045f), Toybox.Wood, at: new(0.13f, 0.12f, -0.59f))
            .Add(Smiles.Eyes(0.4f), White, at: new(0, 0.5f, -0.35f), scale: new(1.2f))
            .Add(Shape.Tube(0.03f, (-0.14f, 0.06f, -0.58f), (0, -0.02f, -0.62f), (0.14f, 0.06f, -0.58f)), Ink)
            .AddPair(Shape.Ball(0.08f), Rgb(0xFF9DA0), at: new(0.3f, 0.22f, -0.32f), scale: new(0.7f, 0.8f, 1))
            .AddPair(Shape.Lathe(0.05f, (0.12f, 0), (0.02f, 0.34f)), light, at: new(0.24f, 0.64f, 0.06f), turn: new(0, 0, -12))
            .Add(Shape.Box(0.24f, 0.3f, 0.4f, 0.1f), Red, at: new(0, 0.62f, 0.02f))
            .Build();
        horse
            .Add(Shape.Tube(0.36f, 0.3f, (0.6f, 1.4f, 0), (0.9f, 2, -0.04f), (0.98f, 2.3f, -0.06f)), light)
            .Add(Shape.Tube(0.16f, (0.94f, 2.86f, 0.3f), (0.5f, 2.5f, 0.16f), (0.2f, 1.9f, 0.06f)), Red)
            .Add(Shape.Tube(0.15f, 0.08f, (-0.8f, 1.76f, 0), (-1.2f, 1.7f, 0), (-1.24f, 1, 0)), Red)
            // It is a present, after all.
            .Add(Shape.Box(0.26f, 1, 1.02f, 0.05f), Blue, at: new(-0.5f, 1.01f, 0))
            .Add(Shape.Ball(0.12f), Blue, at: new(-0.5f, 1.98f, -0.04f))
            .Add(Shape.Ball(0.2f), Blue, at: new(-0.76f, 1.94f, -0.04f), turn: new(0, 0, -16), scale: new(1.3f, 0.9f, 0.7f))
            .Add(Shape.Ball(0.2f), Blue, at: new(-0.24f, 1.94f, -0.04f), turn: new(0, 0, 16), scale: new(1.3f, 0.9f, 0.7f))
            .Add(Shape.Box(0.64f, 0.5f, 0.1f, 0.04f), dark, at: new(0.1f, 1.26f, -0.46f))
            .Add(Shape.Box(0.5f, 0.36f, 0.1f, 0.03f), Ink, at: new(0.1f, 1.33f, -0.48f))
            .Add(Shape.Ball(0.1f), White, at: new(0, 1.42f, -0.5f), scale: new(1, 1.1f, 0.6f))
            .Add(Shape.Ball(0.1f), White, at: new(0.2f, 1.42f, -0.5f), scale: new(1, 1.1f, 0.6f))
            .Add(Shape.Ball(0.05f), Ink, at: new(0.02f, 1.46f, -0.57f))
            .Add(Shape.Ball(0.05f), Ink, at: new(0.22f, 1.46f, -0.57f));
        return new(horse.Build(), Joint.On(head, new(1.02f, 2.1f, -0.14f), new(24, -8, 0)) with { Leans = 12 });
    }
}
