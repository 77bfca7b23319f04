using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>What portraits are framed in. Each lies round a hole with a radius of 1.</summary>
static class Frames
{
    static readonly Mesh Crown = new MeshBuilder()
        .Add(
            Shape.Extrude(
                0.26f,
                0.08f,
                0.06f,
                (-0.36f, 0),
                (0.36f, 0),
                (0.5f, 0.5f),
                (0.2f, 0.26f),
                (0, 0.62f),
                (-0.2f, 0.26f),
                (-0.5f, 0.5f)
            ),
            Gold
        )
        .AddPair(Shape.Ball(0.1f), Red, at: new(0.44f, 0.04f, 0.44f))
        .Add(Shape.Ball(0.11f), Red, at: new(0, 0.03f, 0.54f))
        .Add(Shape.Box(0.72f, 0.1f, 0.12f, 0.04f), LightGold, at: new(0, 0.2f, 0.08f))
        .Build();

    /// <summary>Where a laurel has its stone, which bears a number.</summary>
    public const float StoneAt = -1.16f;

    static readonly Mesh Leaf = Shape.Egg(0.13f, 0.42f);
    static readonly Mesh Flower = new MeshBuilder()
        .AddAround(5, Shape.Ball(0.12f), White, at: new(0.14f, 0, 0), scale: new(1, 0.8f, 1))
        .Add(Shape.Ball(0.1f), Gold, at: new(0, 0.08f, 0))
        .Build();

    static readonly Mesh Plain = Ring(Rgb(0xF4F6FF), White);

    static readonly Mesh Gilded = Ring(Gold, LightGold);

    static readonly Mesh First = Laurel(Gold, LightGold, Rgb(0xFFD65C), Red, hasCrown: true);
    static readonly Mesh Second = Laurel(Rgb(0xC3CEEC), White, Rgb(0xDCE5FA), Blue);
    static readonly Mesh Third = Laurel(Rgb(0xE8935A), Rgb(0xFFC59A), Rgb(0xF4A874), Rgb(0x2FB574));

    static readonly Mesh Candy = MakeCandy();
    static readonly Mesh Meadow = MakeMeadow();
    static readonly Mesh Stars = MakeStars();
    static readonly Mesh Hearts = MakeHearts();
    static readonly Mesh Wings = MakeWings();

    /// <summary>How much of the world a frame's picture shows, in radii of its hole.</summary>
    public const float Reach = 2;

    /// <summary>All of them. Their positions are stored and sent to others: new ones go to the end.</summary>
    public static readonly IReadOnlyList<FrameInfo> All =
    [
        new() { ImageSprite = Seen(Plain), NotchColor = Rgb(0xB9C4F2) },
        new() { ImageSprite = Seen(Meadow), NotchColor = Rgb(0x4FCB6B) },
        new() { ImageSprite = Seen(Hearts), NotchColor = Rgb(0xFF8FB0) },
        new()
        {
            Type = FrameType.BattlePass,
            UnlockingType = UnlockType.OwnedFrame,
            LockTextKeyword = LocalizationKeywords.UserProfileGoldPassFrame,
            ImageSprite = Seen(Wings),
            NotchColor = Gold,
        },
        new()
        {
            Type = FrameType.Vacuum,
            UnlockingType = UnlockType.OwnedFrame,
            CanShowAsLocked = false,
            ImageSprite = Seen(Stars),
            NotchColor = Rgb(0x7A4FE0),
        },
        new()
        {
            UnlockAmount = 60,
            ImageSprite = Seen(Candy),
            NotchColor = Red,
        },
    ];

    static Portrait Seen(Mesh mesh) => Faces.Seen(mesh, Reach);

    /// <summary>A plain frame, as for the driver of a car in these colours.</summary>
    static Mesh Ring(Color color, Color light) => Band(color, light).Build();

    static MeshBuilder Band(Color color, Color light) =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.09f, (1.24f, 0), (1.24f, 0.24f), (0.98f, 0.24f), (0.98f, 0), (1.24f, 0)), color)
            .Add(Shape.Ring(1.12f, 0.1f), light, at: new(0, 0.18f, 0));

    // Two twigs that meet below a stone.
    static Mesh Laurel(Color color, Color light, Color leaves, Color stone, bool hasCrown = false)
    {
        var frame = Band(color, light);
        for (int i = 0; i < 6; i++)
        {
            float turn = 34 + 19 * i;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            frame.AddPair(Leaf, leaves, at: new(1.26f * sin, 0.2f, -1.26f * cos), turn: new(90, 104 - turn, 0), scale: new(1, 1, 0.7f));
        }
        if (hasCrown)
            frame.Add(Crown, White, at: new(0, 0.16f, 1.16f), scale: new(0.94f));
        return frame
            .Add(Shape.Extrude(0.24f, 0.07f, 0.1f, Outline.Polygon(6, 0.48f)), light, at: new(0, 0.12f, StoneAt))
            .Add(Shape.Extrude(0.12f, 0.05f, 0.08f, Outline.Polygon(6, 0.37f)), stone, at: new(0, 0.3f, StoneAt))
            .Build();
    }

    static Mesh MakeCandy()
    {
        const int pieces = 16;
        var candy = new MeshBuilder();
        for (int i = 0; i < pieces; i++)
        {
            (float, float, float)[] path =
            [
                .. Treasures.Arc(0, 0, 1.11f, 360f * i / pieces, 360f * (i + 0.8f) / pieces).Select(point => (point.X, 0.15f, point.Y)),
            ];
            candy.Add(Shape.Tube(0.15f, path), i % 2 == 0 ? Red : White);
        }
        return candy.Build();
    }

    static Mesh MakeMeadow() =>
        Band(Rgb(0x4FCB6B), Rgb(0x8DE587))
            .AddPair(Flower, Rgb(0xFFB3CB), at: new(0.86f, 0.22f, -0.86f), scale: new(1.2f))
            .AddPair(Flower, White, at: new(1.16f, 0.22f, -0.32f))
            .Add(Flower, White, at: new(0, 0.22f, -1.2f), scale: new(1.3f))
            .AddPair(Flower, Rgb(0xFFE07A), at: new(0.46f, 0.22f, -1.1f))
            .Build();

    static Mesh MakeStars()
    {
        var star = Shape.Extrude(0.2f, 0.07f, 0.08f, Outline.Star(5, 0.32f, 0.18f));
        return Band(Rgb(0x7A4FE0), Rgb(0xBE9BFF))
            .Add(star, Gold, at: new(0, 0.2f, -1.16f), scale: new(1.4f))
            .AddPair(star, LightGold, at: new(0.7f, 0.2f, -0.96f), turn: new(0, -34, 0))
            .AddPair(star, LightGold, at: new(1.1f, 0.2f, -0.42f), turn: new(0, -66, 0), scale: new(0.8f))
            .Build();
    }

    static Mesh MakeHearts() =>
        Band(Rgb(0xFF8FB0), Rgb(0xFFD0DD))
            .Add(Treasures.Heart(), White, at: new(0, 0.16f, -1.14f), scale: new(0.5f))
            .AddPair(Treasures.Heart(), White, at: new(0.72f, 0.16f, -0.94f), turn: new(0, -36, 0), scale: new(0.34f))
            .Build();

    static Mesh MakeWings()
    {
        var frame = Band(Gold, LightGold);
        for (int i = 0; i < 4; i++)
            frame.AddPair(
                Shape.Egg(0.2f, 0.9f - 0.12f * i),
                i % 2 == 0 ? White : Rgb(0xDCE8FF),
                at: new(1.1f, 0.04f + 0.05f * i, 0.2f - 0.24f * i),
                turn: new(90, 58 + 16 * i, 0),
                scale: new(1, 1, 0.5f)
            );
        return frame.Build();
    }
}
