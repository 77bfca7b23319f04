using TessaSort.Economy;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Toys;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Quests;

/// <summary>What stands in the scenes of the seasons.</summary>
static class SeasonToys
{
    static readonly Color Sand = Rgb(0xFFD28A);
    static readonly Color DarkSand = Rgb(0xF0B262);
    static readonly Color Vermilion = Rgb(0xF2553D);

    public static Mesh Pumpkin { get; } =
        new MeshBuilder()
            .AddAround(8, Shape.Ball(0.52f), Rgb(0xFF8A1F), at: new(0.4f, 0, 0), scale: new(0.9f, 1.05f, 0.72f))
            .Add(Shape.Tube(0.13f, 0.09f, (0, 0.9f, 0), (0.02f, 1.2f, 0), (0.2f, 1.34f, 0)), Rgb(0x5FA84A))
            .Build();

    public static Mesh Palm()
    {
        var leaf = new MeshBuilder()
            .Add(Shape.Tube(0.1f, 0.03f, (0, 0, 0), (0.5f, 0.36f, 0), (1, 0.16f, 0), (1.16f, -0.34f, 0)), White, scale: new(1, 1, 2.4f))
            .Build();
        var crown = new MeshBuilder()
            .AddAround(5, leaf, Rgb(0x35BC6B))
            .AddAround(5, leaf, Rgb(0x62DB82), at: new(0, 0.1f, 0), turn: new(0, 36, 14), scale: new(0.86f))
            .AddAround(3, Shape.Ball(0.15f), Rgb(0x8A5528), at: new(0.17f, -0.26f, 0.06f))
            .Build();
        return new MeshBuilder()
            .Add(Shape.Tube(0.2f, 0.12f, (-0.3f, 0, 0), (-0.24f, 1, 0), (0.16f, 1.9f, 0), (0.3f, 2.3f, 0)), LightWood)
            .Add(crown, White, at: new(0.3f, 2.3f, 0), turn: new(0, 12, 0))
            .Build();
    }

    public static Mesh Parasol() =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.06f, 1.9f, 0.03f), Cream)
            .Add(Shape.Ball(0.1f), Gold, at: new(0, 2.2f, 0))
            .AddAround(4, Shape.Ball(0.6f), Red, at: new(0.5f, 1.34f, 0), turn: new(0, 0, -24), scale: new(1, 0.5f, 0.78f))
            .AddAround(4, Shape.Ball(0.6f), White, at: new(0.355f, 1.34f, 0.355f), turn: new(0, -45, -24), scale: new(1, 0.5f, 0.78f))
            .Build();

    public static Mesh BeachBall() =>
        new MeshBuilder()
            .AddAround(3, Shape.Ball(0.5f), Red, at: new(0.1f, 0, 0), scale: new(1, 1, 0.8f))
            .AddAround(3, Shape.Ball(0.5f), White, at: new(0.05f, 0, 0.087f), turn: new(0, -60, 0), scale: new(1, 1, 0.8f))
            .Add(Shape.Cylinder(0.16f, 0.06f, 0.03f), Gold, at: new(0, 0.97f, 0))
            .Build();

    public static Mesh SandCastle()
    {
        return new MeshBuilder()
            .Add(Shape.Lathe(0.1f, (1.1f, 0), (0.9f, 0.16f)), DarkSand)
            .Add(Shape.Box(1.1f, 0.66f, 0.8f, 0.06f), Sand, at: new(0, 0.1f, 0))
            .Add(Tower(0.36f, 1.3f, Red), White, at: new(0, 0.1f, 0.2f))
            .AddPair(Tower(0.26f, 0.86f, Blue), White, at: new(0.6f, 0.1f, -0.24f))
            .Add(
                Shape.Extrude(0.1f, 0.02f, 0.14f, (-0.17f, 0), (0.17f, 0), (0.17f, 0.42f), (-0.17f, 0.42f)),
                Rgb(0x9A5B2E),
                at: new(0, 0.12f, -0.34f),
                turn: new(-90, 0, 0)
            )
            .Build();

        static Mesh Tower(float radius, float height, Color flag) =>
            new MeshBuilder()
                .Add(Shape.Lathe(0.05f, (radius * 1.12f, 0), (radius, height)), Sand)
                .Add(Shape.Cylinder(radius * 1.18f, 0.14f, 0.04f), DarkSand, at: new(0, height - 0.1f, 0))
                .AddAround(6, Shape.Box(0.13f, 0.18f, 0.13f, 0.04f), Sand, at: new(0, height, -radius))
                .Add(Shape.Cylinder(0.025f, 0.56f, 0.01f), Cream, at: new(0, height, 0))
                .Add(
                    Shape.Extrude(0.05f, 0.02f, 0.03f, (0, 0), (0.36f, 0.12f), (0, 0.26f)),
                    flag,
                    at: new(0, height + 0.3f, 0),
                    turn: new(-90, 0, 0)
                )
                .Build();
    }

    public static Mesh Snowman() =>
        new MeshBuilder()
            .Add(Shape.Ball(0.66f), White)
            .Add(Shape.Ball(0.48f), White, at: new(0, 0.94f, 0))
            .Add(Shape.Ring(0.36f, 0.2f), Red, at: new(0, 1.56f, 0))
            .Add(Shape.Box(0.2f, 0.5f, 0.12f, 0.05f), Red, at: new(0.3f, 1.14f, -0.44f), turn: new(0, 0, 14))
            .Add(Shape.Ball(0.4f), White, at: new(0, 1.66f, 0))
            .Add(Shape.Lathe(0.05f, (0.1f, 0), (0.02f, 0.4f)), Rgb(0xFF8A1F), at: new(0, 2.04f, -0.34f), turn: new(-90, 0, 0))
            .AddPair(Shape.Ball(0.06f), Ink, at: new(0.15f, 2.12f, -0.35f))
            .Add(Shape.Cylinder(0.42f, 0.08f, 0.03f), DeepPurple, at: new(0, 2.34f, 0))
            .Add(Shape.Cylinder(0.28f, 0.42f, 0.05f), DeepPurple, at: new(0, 2.36f, 0))
            .Add(Shape.Ring(0.28f, 0.08f), Gold, at: new(0, 2.42f, 0))
            .AddPair(Shape.Tube(0.05f, (0.42f, 1.36f, 0), (0.92f, 1.7f, 0)), Rgb(0x8A5528))
            .Build();

    /// <summary>A fir with snow on it, or with lights.</summary>
    public static Mesh DressedFir()
    {
        var fir = new MeshBuilder()
            .Add(Shape.Cylinder(0.18f, 0.4f, 0.04f), Rgb(0x9A5B2E))
            .Add(Shape.Lathe(0.1f, (0.86f, 0.3f), (0, 1.4f)), Rgb(0x2FA56C))
            .Add(Shape.Lathe(0.1f, (0.7f, 0.9f), (0, 1.9f)), Rgb(0x38B87A))
            .Add(Shape.Lathe(0.1f, (0.52f, 1.46f), (0, 2.4f)), Rgb(0x4FCB8C))
            .Add(Shape.Extrude(0.14f, 0.05f, 0.06f, Outline.Star(5, 0.3f, 0.16f)), Gold, at: new(0, 2.5f, 0), turn: new(-90, 0, 0));
        Color[] lights = [Red, LightGold, LightBlue];
        foreach (var (i, (radius, height)) in new[] { (0.8f, 0.42f), (0.64f, 1), (0.46f, 1.56f) }.Index())
            fir.AddAround(7 - i, Shape.Ball(0.1f), lights[i], at: new(0, height, -radius));
        return fir.Build();
    }

    public static Mesh Gate() =>
        new MeshBuilder()
            .AddPair(Shape.Cylinder(0.14f, 1.9f, 0.03f), Vermilion, at: new(0.76f, 0, 0))
            .AddPair(Shape.Cylinder(0.2f, 0.2f, 0.05f), Ink, at: new(0.76f, 0, 0))
            .Add(Shape.Box(1.9f, 0.16f, 0.16f, 0.04f), Vermilion, at: new(0, 1.36f, 0))
            .Add(Shape.Box(2.3f, 0.2f, 0.28f, 0.05f), Vermilion, at: new(0, 1.84f, 0))
            .Add(Shape.Box(2.5f, 0.12f, 0.36f, 0.05f), Ink, at: new(0, 2.02f, 0))
            .Add(Shape.Box(0.24f, 0.36f, 0.1f, 0.03f), Gold, at: new(0, 1.5f, -0.04f))
            .Build();

    public static Mesh Rabbit() =>
        new MeshBuilder()
            .Add(Shape.Egg(0.58f, 1.3f), Rgb(0xFFF3F6))
            .Add(Shape.Ball(0.3f), Rgb(0xFFD3E0), at: new(0, 0.2f, -0.36f), scale: new(1.2f, 1.3f, 0.8f))
            .Add(Shape.Ball(0.48f), Rgb(0xFFF3F6), at: new(0, 1, 0))
            .AddPair(Shape.Egg(0.16f, 0.9f), Rgb(0xFFF3F6), at: new(0.2f, 1.76f, 0.04f), turn: new(0, 0, -10), scale: new(1, 1, 0.6f))
            .AddPair(Shape.Egg(0.08f, 0.6f), Rgb(0xFF9DB8), at: new(0.21f, 1.88f, -0.06f), turn: new(0, 0, -10), scale: new(1, 1, 0.6f))
            .AddPair(Shape.Ball(0.07f), Ink, at: new(0.18f, 1.44f, -0.43f))
            .Add(Shape.Ball(0.07f), Rgb(0xFF6F91), at: new(0, 1.32f, -0.48f))
            .AddPair(Shape.Ball(0.24f), White, at: new(0.34f, 0, -0.36f), scale: new(1, 0.6f, 1.4f))
            .AddPair(Shape.Ball(0.14f), White, at: new(0.4f, 0.66f, -0.44f))
            .Build();

    public static Mesh TallSunflower() =>
        new MeshBuilder()
            .Add(Shape.Tube(0.08f, (0, 0, 0), (0.06f, 1, 0), (0, 1.9f, 0)), Rgb(0x3FA85A))
            .AddPair(Shape.Ball(0.3f), Rgb(0x5FD67F), at: new(0.34f, 0.6f, 0), turn: new(0, 0, 34), scale: new(1.3f, 0.3f, 0.7f))
            .Add(SeasonKeys.Sunflower(), White, at: new(0, 2.1f, 0), turn: new(-78, 0, 0), scale: new(0.72f))
            .Build();

    public static Mesh Ship()
    {
        (float, float)[] hull = [(-0.9f, 0.56f), (1, 0.6f), (0.7f, -0.06f), (-0.66f, -0.06f)];
        (float, float)[] sail = [(0.06f, 0), (0.94f, 0.06f), (0.06f, 1.5f)];
        return new MeshBuilder()
            .Add(Shape.Extrude(0.7f, 0.12f, 0.08f, hull), Red, at: new(0, 0.04f, 0.35f), turn: new(-90, 0, 0))
            .Add(Shape.Box(1.8f, 0.12f, 0.8f, 0.05f), Cream, at: new(0.04f, 0.56f, 0))
            .Add(Shape.Cylinder(0.06f, 2, 0.02f), LightWood, at: new(0, 0.6f, 0))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.05f, sail), White, at: new(0, 0.84f, 0), turn: new(-90, 0, 0))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.05f, sail), Rgb(0x7FC4FF), at: new(0, 0.9f, 0.1f), turn: new(-90, 180, 0), scale: new(0.78f))
            .Add(Shape.Extrude(0.05f, 0.02f, 0.03f, (0, 0), (0.4f, 0.13f), (0, 0.28f)), Gold, at: new(0, 2.36f, 0), turn: new(-90, 0, 0))
            .AddPair(Shape.Ring(0.13f, 0.06f), Gold, at: new(0.34f, 0.36f, -0.36f), turn: new(-90, 0, 0))
            .Build();
    }

    public static Mesh Lighthouse()
    {
        var tower = new MeshBuilder().Add(Shape.Lathe(0.1f, (0.8f, 0), (0.6f, 0.2f)), Rgb(0x9AA6D0));
        for (int i = 0; i < 4; i++)
            tower.Add(
                Shape.Lathe(0.02f, (0.5f - 0.05f * i, 0), (0.46f - 0.05f * i, 0.44f)),
                i % 2 == 0 ? White : Red,
                at: new(0, 0.14f + 0.42f * i, 0)
            );
        return tower
            .Add(Shape.Cylinder(0.46f, 0.1f, 0.04f), Rgb(0x4D5FA8), at: new(0, 1.84f, 0))
            .Add(Shape.Cylinder(0.24f, 0.4f, 0.04f), LightGold, at: new(0, 1.9f, 0))
            .Add(Shape.Lathe(0.06f, (0.36f, 2.28f), (0, 2.66f)), Red)
            .Build();
    }

    public static Mesh Tent()
    {
        (float, float)[] side = [(-1.1f, 0), (1.1f, 0), (0, 1.36f)];
        return new MeshBuilder()
            .Add(Shape.Extrude(1.5f, 0.05f, 0.08f, side), Rgb(0xFF8A3D), at: new(0, 0, 0.75f), turn: new(-90, 0, 0))
            .Add(
                Shape.Extrude(0.5f, 0.05f, 0.08f, side),
                Rgb(0xFFC46B),
                at: new(0, 0.01f, 0.25f),
                turn: new(-90, 0, 0),
                scale: new(1.02f, 1.02f, 1)
            )
            .Add(
                Shape.Extrude(0.08f, 0.02f, 0.05f, (-0.36f, 0), (0.36f, 0), (0, 0.96f)),
                Rgb(0x5A3B7A),
                at: new(0, 0, -0.73f),
                turn: new(-90, 0, 0)
            )
            .AddPair(
                Shape.Extrude(0.08f, 0.03f, 0.04f, (0.1f, 0), (0.44f, 0), (0, 0.98f)),
                Cream,
                at: new(0, 0, -0.76f),
                turn: new(-90, 0, 0)
            )
            .Add(Shape.Ball(0.08f), Gold, at: new(0, 1.3f, -0.7f))
            .Build();
    }

    public static Mesh Campfire() =>
        new MeshBuilder()
            .AddAround(7, Shape.Ball(0.2f), Rgb(0x8E93B8), at: new(0.74f, 0, 0), scale: new(1, 0.8f, 1))
            .AddAround(3, Shape.Tube(0.12f, (-0.56f, 0.1f, 0), (0.5f, 0.36f, 0)), Rgb(0x9A5B2E))
            .Add(Shape.Lathe(0.2f, (0.2f, 0.2f), (0.42f, 0.5f), (0, 1.5f)), Rgb(0xFF6B35))
            .Add(Shape.Lathe(0.16f, (0.14f, 0.2f), (0.28f, 0.46f), (0, 1.1f)), LightGold, at: new(0, 0, -0.22f))
            .Build();

    public static Mesh Lantern()
    {
        var eye = Shape.Extrude(0.14f, 0.03f, 0.04f, (-0.17f, 0), (0.17f, 0), (0, 0.28f));
        return new MeshBuilder()
            .Add(Pumpkin, White)
            .AddPair(eye, LightGold, at: new(0.3f, 0.54f, -0.72f), turn: new(-84, 0, 0))
            .Add(
                Shape.Extrude(
                    0.14f,
                    0.03f,
                    0.04f,
                    (-0.46f, 0.16f),
                    (-0.2f, 0.06f),
                    (0, 0.12f),
                    (0.2f, 0.06f),
                    (0.46f, 0.16f),
                    (0.24f, -0.12f),
                    (-0.24f, -0.12f)
                ),
                LightGold,
                at: new(0, 0.34f, -0.76f),
                turn: new(-90, 0, 0)
            )
            .Build();
    }

    public static Mesh BigHeart() => new MeshBuilder().Add(Treasures.Heart(), White, at: new(0, 1, 0), turn: new(-74, 0, 0)).Build();

    public static Mesh Fountain() => new MeshBuilder().Add(Sights.Fountain, Rgb(0xE9E2FF), scale: new(1.4f)).Build();
}
