using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Toys;

/// <summary>What stands beside the Thames.</summary>
static class London
{
    static readonly Color Stone = Rgb(0xFFE2B0);
    static readonly Color DarkStone = Rgb(0xE9B878);
    static readonly Color Slate = Rgb(0x5670D6);
    static readonly Color Glass = Rgb(0xBFE8FF);

    public static Mesh ClockTower()
    {
        var side = new MeshBuilder()
            .AddPair(Shape.Box(0.14f, 1.9f, 0.1f, 0.03f), DarkStone, at: new(0.2f, 0.36f, -0.58f))
            .AddPair(Shape.Box(0.16f, 2.1f, 0.16f, 0.04f), Stone, at: new(0.52f, 0.26f, -0.54f))
            .Add(Shape.Cylinder(0.54f, 0.1f, 0.03f), Gold, at: new(0, 2.96f, -0.66f), turn: Shape.Upright)
            .Add(Shape.Cylinder(0.45f, 0.14f, 0.03f), Cream, at: new(0, 2.96f, -0.66f), turn: Shape.Upright)
            .Add(Shape.Tube(0.045f, (0, 2.96f, -0.82f), (0, 3.27f, -0.82f)), Ink)
            .Add(Shape.Tube(0.045f, (0, 2.96f, -0.82f), (0.2f, 2.86f, -0.82f)), Ink)
            .Build();
        var dots = new MeshBuilder();
        for (int i = 0; i < 4; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i);
            dots.Add(Shape.Ball(0.035f), Ink, at: new(0.36f * sin, 2.925f + 0.36f * cos, -0.8f));
        }
        return new MeshBuilder()
            .Add(Shape.Box(1.5f, 0.3f, 1.5f, 0.06f), DarkStone)
            .Add(Shape.Box(1.12f, 2.3f, 1.12f, 0.04f), Stone, at: new(0, 0.2f, 0))
            .Add(Shape.Box(1.4f, 1.16f, 1.4f, 0.07f), Stone, at: new(0, 2.36f, 0))
            .Add(Shape.Box(1.54f, 0.14f, 1.54f, 0.05f), DarkStone, at: new(0, 2.3f, 0))
            .Add(Shape.Box(1.54f, 0.14f, 1.54f, 0.05f), DarkStone, at: new(0, 3.46f, 0))
            .AddAround(4, side, White)
            .AddAround(4, dots.Build(), White)
            .Add(Shape.Gem(4, (1.02f, 0), (0.5f, 0.62f)), Slate, at: new(0, 3.58f, 0), turn: new(0, 45, 0))
            .Add(Shape.Box(0.7f, 0.2f, 0.7f, 0.04f), Gold, at: new(0, 4.12f, 0))
            .Add(Shape.Gem(4, (0.46f, 0), (0, 0.74f)), Slate, at: new(0, 4.3f, 0), turn: new(0, 45, 0))
            .AddAround(4, Shape.Lathe(0.03f, (0.1f, 0), (0, 0.36f)), Gold, at: new(0.66f, 3.56f, 0.66f))
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 4.94f, 0))
            .Build();
    }

    /// <summary>A bridge with two towers. It is open, so that ships can pass towards the viewer.</summary>
    public static Figure TowerBridge()
    {
        var stone = Rgb(0xF3EEFF);
        var blue = Rgb(0x4AA3F0);
        var tower = new MeshBuilder()
            .Add(Shape.Box(1.1f, 0.5f, 1.1f, 0.1f), Rgb(0xB9B2E0))
            .Add(Shape.Box(0.7f, 1.7f, 0.8f, 0.05f), stone, at: new(0, 0.4f, 0))
            .Add(Shape.Box(0.92f, 0.12f, 0.98f, 0.04f), Rgb(0xB9B2E0), at: new(0, 1.98f, 0))
            .Add(Shape.Gem(4, (0.56f, 0), (0, 0.78f)), Slate, at: new(0, 2.1f, 0), turn: new(0, 45, 0))
            .AddAround(4, Shape.Lathe(0.03f, (0.12f, 0), (0.11f, 0.2f), (0, 0.5f)), Slate, at: new(0.34f, 2.06f, 0.38f))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 2.82f, 0))
            .Add(
                Shape.Extrude(0.08f, 0.02f, 0.14f, (-0.16f, 0), (0.16f, 0), (0.16f, 0.5f), (-0.16f, 0.5f)),
                Slate,
                at: new(0, 1.1f, -0.38f),
                turn: Shape.Upright
            )
            .Build();
        var leaf = new MeshBuilder()
            .Add(Shape.Box(0.8f, 0.14f, 0.66f, 0.04f), Rgb(0x6B74C9), at: new(-0.4f, 0, 0))
            .Add(Shape.Box(0.8f, 0.2f, 0.08f, 0.03f), blue, at: new(-0.4f, 0.06f, -0.32f))
            .Add(Shape.Box(0.8f, 0.2f, 0.08f, 0.03f), blue, at: new(-0.4f, 0.06f, 0.32f))
            .Build();
        var bridge = new MeshBuilder()
            .AddPair(tower, White, at: new(1.02f, 0, 0))
            .AddPair(Shape.Box(0.8f, 0.6f, 0.7f, 0.05f), Rgb(0xB9B2E0), at: new(1.76f, 0, 0))
            .AddPair(Shape.Box(0.84f, 0.12f, 0.8f, 0.04f), blue, at: new(1.76f, 0.54f, 0))
            .AddPair(Shape.Tube(0.06f, (1.36f, 1.8f, -0.3f), (1.5f, 0.9f, -0.36f), (2.12f, 0.7f, -0.36f)), blue)
            .AddPair(Shape.Tube(0.06f, (1.36f, 1.8f, 0.3f), (1.5f, 0.9f, 0.36f), (2.12f, 0.7f, 0.36f)), blue)
            .Add(Shape.Box(1.5f, 0.14f, 0.2f, 0.04f), blue, at: new(0, 1.66f, -0.32f))
            .Add(Shape.Box(1.5f, 0.14f, 0.2f, 0.04f), blue, at: new(0, 1.66f, 0.24f))
            .Build();
        // They sink for a moment, as if somebody drove over them.
        var right = Joint.On(leaf, new(0.74f, 0.54f, 0), new(0, 0, -46)) with
        {
            Leans = 40,
        };
        var left = new MeshBuilder().Add(right.Mesh, White, scale: new(-1, 1, 1)).Build();
        return new(bridge, right, new Joint(left, right.Pivot with { X = -right.Pivot.X }) { Leans = -40 });
    }

    /// <summary>A red bus of two storeys that drives to the left.</summary>
    public static Mesh Bus()
    {
        var wheel = new MeshBuilder()
            .Add(Shape.Cylinder(0.25f, 0.16f, 0.06f), Ink)
            .Add(Shape.Cylinder(0.12f, 0.19f, 0.04f), Rgb(0xE6E9FF))
            .Build();
        var bus = new MeshBuilder()
            .Add(Shape.Box(2.2f, 1.5f, 0.96f, 0.14f), Red, at: new(0, 0.18f, 0))
            .Add(Shape.Box(2.23f, 0.1f, 0.99f, 0.04f), Cream, at: new(0, 0.92f, 0))
            .Add(Shape.Box(2, 0.1f, 0.8f, 0.05f), Rgb(0xFF7384), at: new(0, 1.64f, 0))
            .AddPair(wheel, White, at: new(0.64f, 0.25f, -0.38f), turn: Shape.Upright)
            .AddPair(wheel, White, at: new(0.64f, 0.25f, 0.54f), turn: Shape.Upright)
            .Add(Shape.Box(0.08f, 0.36f, 0.72f, 0.04f), Glass, at: new(-1.09f, 1.14f, 0))
            .Add(Shape.Box(0.08f, 0.36f, 0.72f, 0.04f), Glass, at: new(-1.09f, 0.52f, 0))
            .Add(Shape.Ball(0.08f), LightGold, at: new(-1.1f, 0.26f, -0.3f))
            .Add(Shape.Ball(0.08f), LightGold, at: new(-1.1f, 0.26f, 0.3f));
        for (int i = 0; i < 4; i++)
        {
            bus.Add(Shape.Box(0.4f, 0.36f, 0.08f, 0.04f), Glass, at: new(0.49f * (i - 1.5f), 1.14f, -0.47f));
            if (i < 3)
                bus.Add(Shape.Box(0.4f, 0.32f, 0.08f, 0.04f), Glass, at: new(0.49f * (i - 1.5f), 0.54f, -0.47f));
        }
        return bus.Add(Shape.Box(0.36f, 0.62f, 0.08f, 0.04f), Ink, at: new(0.76f, 0.26f, -0.46f)).Build();
    }

    public static Mesh PhoneBox()
    {
        var pane = Shape.Box(0.19f, 0.27f, 0.06f, 0.02f);
        var side = new MeshBuilder();
        for (int i = 0; i < 4; i++)
            side.AddPair(pane, Glass, at: new(0.115f, 0.34f + 0.31f * i, -0.37f));
        return new MeshBuilder()
            .Add(Shape.Box(0.9f, 0.14f, 0.9f, 0.04f), Rgb(0xC42F48))
            .Add(Shape.Box(0.76f, 1.76f, 0.76f, 0.05f), Red, at: new(0, 0.1f, 0))
            .AddAround(4, side.Build(), White)
            .AddAround(4, Shape.Box(0.56f, 0.14f, 0.06f, 0.02f), Cream, at: new(0, 1.62f, -0.38f))
            .Add(Shape.Box(0.9f, 0.12f, 0.9f, 0.05f), Red, at: new(0, 1.8f, 0))
            .Add(Shape.Lathe(0.16f, (0.42f, 0), (0.3f, 0.22f)), Red, at: new(0, 1.88f, 0))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 2.06f, 0))
            .Build();
    }

    /// <summary>Tea for one, on a tray.</summary>
    public static Figure TeaTray()
    {
        var china = Rgb(0xFFFFFF);
        var blue = Rgb(0x5AA2F5);
        var tray = new MeshBuilder()
            .Add(Shape.Cylinder(1.02f, 0.12f, 0.05f), Gold)
            .Add(Shape.Cylinder(0.92f, 0.05f, 0.02f), Rgb(0xFFB6C8), at: new(0, 0.1f, 0))
            .Add(Shape.Ball(0.48f), china, at: new(-0.2f, 0.12f, 0.16f), scale: new(1.06f, 0.92f, 1.06f))
            .Add(Shape.Ring(0.5f, 0.1f), blue, at: new(-0.2f, 0.5f, 0.16f))
            .Add(Shape.Cylinder(0.26f, 0.1f, 0.04f), blue, at: new(-0.2f, 0.94f, 0.16f))
            .Add(Shape.Ball(0.1f), Gold, at: new(-0.2f, 1, 0.16f))
            .Add(Shape.Tube(0.12f, 0.07f, (0.14f, 0.4f, 0.16f), (0.46f, 0.5f, 0.12f), (0.56f, 0.9f, 0.1f)), china)
            .Add(Shape.Tube(0.06f, (-0.6f, 0.8f, 0.16f), (-1, 0.86f, 0.16f), (-1, 0.34f, 0.16f), (-0.6f, 0.36f, 0.16f)), blue)
            .Add(Shape.Cylinder(0.32f, 0.05f, 0.02f), china, at: new(0.42f, 0.14f, -0.44f))
            .Add(Shape.Lathe(0.08f, (0.12f, 0), (0.23f, 0.3f), (0.2f, 0.3f), (0.18f, 0.24f)), china, at: new(0.42f, 0.18f, -0.44f))
            .Add(Shape.Cylinder(0.18f, 0.03f, 0.01f), Rgb(0xC9773A), at: new(0.42f, 0.42f, -0.44f))
            .Add(Shape.Ball(0.15f), Rgb(0xF0B060), at: new(-0.34f, 0.12f, -0.6f), scale: new(1.2f, 0.8f, 1.2f))
            .Add(Shape.Ball(0.08f), Red, at: new(-0.34f, 0.28f, -0.6f))
            .Build();
        return new(tray) { Mouth = new(0.56f, 0.95f, 0.1f) };
    }

    /// <summary>He keeps watch and must not laugh.</summary>
    public static Mesh Guard() =>
        new MeshBuilder()
            .AddPair(Shape.Cylinder(0.17f, 0.5f, 0.06f), Ink, at: new(0.18f, 0, 0))
            .Add(Shape.Lathe(0.16f, (0.42f, 0), (0.34f, 0.7f)), Red, at: new(0, 0.34f, 0))
            .Add(Shape.Ring(0.4f, 0.11f), White, at: new(0, 0.48f, 0))
            .Add(Shape.Ball(0.07f), Gold, at: new(0, 0.46f, -0.44f))
            .Add(Shape.Ball(0.045f), Gold, at: new(0, 0.7f, -0.4f))
            .Add(Shape.Ball(0.045f), Gold, at: new(0, 0.86f, -0.36f))
            .AddPair(Shape.Tube(0.12f, (0.36f, 0.9f, 0), (0.5f, 0.66f, -0.04f), (0.46f, 0.44f, -0.1f)), Red)
            .AddPair(Shape.Ball(0.11f), White, at: new(0.46f, 0.28f, -0.1f))
            .Add(Shape.Ball(0.4f), Rgb(0xFFCBA0), at: new(0, 0.92f, -0.04f))
            .Add(Smiles.Smiling(0.9f), White, at: new(0, 1.44f, -0.42f), turn: new(20, 0, 0), scale: new(0.72f))
            .Add(Shape.Lathe(Shape.Soft, (0.44f, 0), (0.47f, 0.4f), (0.36f, 0.86f)), Rgb(0x3B3270), at: new(0, 1.46f, 0.08f))
            .Build();

    /// <summary>A small dog with a big crown. It looks to the left.</summary>
    public static Mesh Corgi()
    {
        var fur = Rgb(0xFFA04A);
        var ear = new MeshBuilder()
            .Add(Shape.Lathe(0.1f, (0.2f, 0), (0, 0.56f)), fur, scale: new(1, 1, 0.6f))
            .Add(Shape.Lathe(0.06f, (0.12f, 0), (0, 0.36f)), Rgb(0xFFC2B0), at: new(0, 0.04f, -0.07f), scale: new(1, 1, 0.5f))
            .Build();
        var crown = new MeshBuilder()
            .Add(Shape.Lathe(0.03f, (0.33f, 0), (0.36f, 0.2f), (0.3f, 0.2f), (0.28f, 0.04f)), Gold)
            .AddAround(5, Shape.Lathe(0.02f, (0.16f, 0), (0.02f, 0.3f)), Gold, at: new(0, 0.14f, -0.32f), scale: new(1, 1, 0.4f))
            .AddAround(5, Shape.Ball(0.06f), Cream, at: new(0, 0.4f, -0.32f))
            .AddAround(5, Shape.Ball(0.055f), Red, at: new(0, 0.08f, -0.35f), turn: new(0, 36, 0))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Ball(0.44f), fur, at: new(0.3f, 0.2f, 0.1f), scale: new(1.6f, 0.9f, 0.96f))
            .Add(Shape.Ball(0.36f), White, at: new(-0.26f, 0.18f, -0.04f), scale: new(1, 1.06f, 1.1f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(-0.32f, 0, -0.28f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(0, 0, -0.26f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(0.72f, 0, -0.2f))
            .Add(Shape.Cylinder(0.13f, 0.34f, 0.06f), White, at: new(0.84f, 0, 0.3f))
            .Add(Shape.Ball(0.15f), White, at: new(1.02f, 0.56f, 0.12f))
            .Add(Shape.Ball(0.5f), fur, at: new(-0.42f, 0.6f, -0.14f), scale: new(1.1f, 0.94f, 0.96f))
            .Add(Shape.Ball(0.3f), White, at: new(-0.42f, 0.68f, -0.48f), scale: new(1.1f, 0.8f, 0.8f))
            .Add(Shape.Tube(0.1f, 0.07f, (-0.42f, 1, -0.56f), (-0.42f, 1.3f, -0.48f), (-0.42f, 1.46f, -0.3f)), White)
            .Add(Smiles.Eyes(0.46f), White, at: new(-0.42f, 1.24f, -0.52f), turn: new(30, 0, 0))
            .Add(Shape.Ball(0.09f), Ink, at: new(-0.42f, 0.98f, -0.72f), scale: new(1.3f, 0.9f, 0.8f))
            .Add(Shape.Tube(0.03f, (-0.58f, 0.9f, -0.7f), (-0.42f, 0.7f, -0.78f), (-0.26f, 0.9f, -0.7f)), Ink)
            .Add(Shape.Ball(0.08f), Rgb(0xFF7F98), at: new(-0.42f, 0.72f, -0.72f), scale: new(1, 1, 0.6f))
            .Add(ear, White, at: new(-0.84f, 1.28f, -0.1f), turn: new(0, 0, 24))
            .Add(ear, White, at: new(0, 1.28f, -0.1f), turn: new(0, 0, -24))
            .Add(crown, White, at: new(-0.42f, 1.5f, -0.12f))
            .Build();
    }
}
