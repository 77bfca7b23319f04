using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>The animals as whom players show themselves.</summary>
static class Faces
{
    static readonly Color Orange = Rgb(0xFF9A2E);
    static readonly Color Rose = Rgb(0xFF9DB8);
    static readonly Color Night = Rgb(0x4A4272);

    static readonly Mesh Fox = new MeshBuilder()
        .AddPair(FoxEar(), White, at: new(0.42f, 0.1f, 0.42f), turn: new(0, 16, 0))
        .Add(Shape.Ball(0.6f), Rgb(0xFF8A3D), scale: new(1.08f, 0.62f, 0.96f))
        .AddPair(Shape.Egg(0.3f, 0.7f), Cream, at: new(0.08f, 0.34f, -0.26f), turn: new(0, -14, -76), scale: new(1.06f, 1, 0.9f))
        .Add(Shape.Ball(0.26f), Cream, at: new(0, 0.4f, -0.24f), scale: new(0.95f, 0.9f, 0.8f))
        .Add(Shape.Ball(0.1f), Ink, at: new(0, 0.74f, -0.14f), scale: new(1.25f, 0.8f, 0.9f))
        .AddPair(Shape.Ball(0.1f), Ink, at: new(0.27f, 0.6f, 0.1f), scale: new(0.9f, 0.7f, 1.25f))
        .AddPair(Shape.Ball(0.036f), White, at: new(0.25f, 0.72f, 0.15f))
        .Build();

    static readonly Mesh Bear = new Head(Rgb(0xC98450))
        .RoundEars(Rgb(0xB5713F), Rgb(0xF3C08E))
        .Muzzle(Rgb(0xFFE3C2), Ink)
        .Eyes(0.26f, 0.08f)
        .Cheeks(0xFF9678)
        .Build();

    static readonly Mesh Panda = new Head(Rgb(0xFAF7FF))
        .RoundEars(Night, Rgb(0x6A6198))
        .Spot(Night, 0.27f, 0.06f, 0.17f, 0.21f, 0.04f, turn: -28)
        .Muzzle(White, Ink, 0.22f)
        .Eyes(0.25f, 0.07f, 0.085f, 0.03f)
        .Cheeks()
        .Build();

    static readonly Mesh Cat = new Head(Rgb(0xA9A4E6), 0.72f, 0.56f)
        .PointedEars(Rgb(0x958FDB), Rose)
        .Spot(Rgb(0x7F78C9), 0, 0.4f, 0.05f, 0.16f, 0.03f)
        .Spot(Rgb(0x7F78C9), 0.14f, 0.38f, 0.045f, 0.12f, 0.03f)
        .Muzzle(Rgb(0xF0EEFF), Rgb(0xFF7E9E), 0.21f, -0.22f)
        .Eyes(0.29f, 0.02f, 0.105f)
        .Cheeks(x: 0.5f)
        .Build();

    static readonly Mesh Dog = new Head(Rgb(0xFFE2B8), 0.62f)
        .Spot(Rgb(0xE0985A), 0.26f, 0.12f, 0.2f, 0.24f, 0.03f)
        .Add(
            Shape.Extrude(0.26f, 0.11f, 0.2f, (-0.2f, 0.3f), (0.14f, 0.34f), (0.26f, -0.4f), (0, -0.62f), (-0.16f, -0.4f)),
            Rgb(0xB96F3C),
            new(0.55f, 0.36f, 0.2f),
            new(0, -12, 0)
        )
        .Muzzle(White, Ink, 0.27f)
        .Spot(Rgb(0xFF6F87), 0, -0.4f, 0.08f, 0.12f, 0.05f, 0.05f)
        .Eyes(0.25f, 0.1f, lift: 0.02f)
        .Build();

    static readonly Mesh Rabbit = new Head(Rgb(0xFFF3F6), 0.64f, 0.54f)
        .Add(
            Shape.Extrude(0.24f, 0.11f, 0.16f, (-0.16f, 0), (0.16f, 0), (0.18f, 0.6f), (0, 0.86f), (-0.18f, 0.6f)),
            Rgb(0xFFE7EE),
            new(0.26f, 0.2f, 0.36f),
            new(0, 10, 0)
        )
        .Add(
            Shape.Extrude(0.08f, 0.03f, 0.08f, (-0.08f, 0), (0.08f, 0), (0.1f, 0.5f), (0, 0.66f), (-0.1f, 0.5f)),
            Rose,
            new(0.27f, 0.39f, 0.44f),
            new(0, 10, 0)
        )
        .Muzzle(White, Rgb(0xFF6F91), 0.21f)
        .Eyes(0.27f, 0.04f)
        .Cheeks()
        .Build();

    static readonly Mesh Pig = new Head(Rgb(0xFFABC6), 0.7f)
        .Add(
            Shape.Extrude(0.2f, 0.08f, 0.1f, (-0.22f, -0.1f), (0.2f, -0.1f), (0.14f, 0.32f)),
            Rgb(0xF47BA4),
            new(0.4f, 0.34f, 0.44f),
            new(0, 30, 0)
        )
        .Spot(Rgb(0xFFC9DA), 0, -0.12f, 0.25f, 0.19f, 0.2f)
        .Spot(Rgb(0xD9527F), 0.09f, -0.11f, 0.04f, 0.065f, 0.03f, 0.16f)
        .Eyes(0.32f, 0.08f)
        .Smile(-0.38f, 0.1f)
        .Cheeks(0xFF7FA0, 0.46f)
        .Build();

    static readonly Mesh Frog = new Head(Rgb(0x6FD66B), 0.76f, 0.52f)
        .Add(Shape.Ball(0.25f), Rgb(0x6FD66B), new(0.38f, 0.3f, 0.42f))
        .Spot(Rgb(0xD8F7B0), 0, -0.3f, 0.5f, 0.2f, 0.05f)
        .Add(Shape.Ball(0.18f), White, new(0.38f, 0.5f, 0.43f))
        .Add(Shape.Ball(0.11f), Ink, new(0.36f, 0.69f, 0.43f), scale: new(1, 0.9f, 1.1f))
        .Smile(-0.14f, 0.2f, 0.06f)
        .Cheeks(x: 0.54f, z: -0.06f)
        .Build();

    static readonly Mesh Koala = new Head(Rgb(0xAEBBD6), 0.66f)
        .RoundEars(Rgb(0x97A6C6), Rgb(0xFFD3DF), 0.54f, 0.34f, 0.3f)
        .Spot(Rgb(0x4D5575), 0, -0.06f, 0.13f, 0.2f, 0.14f)
        .Eyes(0.29f, 0.04f, 0.09f)
        .Smile(-0.32f, 0.1f)
        .Cheeks(x: 0.42f, z: -0.2f)
        .Build();

    static readonly Mesh Lion = new Head(Rgb(0xFFC95A), 0.56f, 0.52f)
        .Add(Shape.Extrude(0.34f, 0.14f, 0.16f, Outline.Star(11, 0.94f, 0.74f)), Rgb(0xE8762C), new(0, 0.05f, 0))
        .RoundEars(Rgb(0xFFB63E), Rgb(0xFFE2A8), 0.46f, 0.44f, 0.18f)
        .Muzzle(Rgb(0xFFF0CF), Rgb(0x9C4A2A), 0.23f)
        .Eyes(0.24f, 0.08f, 0.09f)
        .Build();

    static readonly Mesh Monkey = new Head(Rgb(0x9C6244), 0.62f)
        .RoundEars(Rgb(0x8A5339), Rgb(0xFFCFA6), 0.6f, 0.06f, 0.22f)
        .Spot(Rgb(0xFFD9B3), 0.18f, 0.08f, 0.24f, 0.26f, 0.05f)
        .Spot(Rgb(0xFFD9B3), 0, -0.26f, 0.4f, 0.26f, 0.12f)
        .Eyes(0.2f, 0.08f, 0.09f, 0.04f)
        .Spot(Rgb(0x8A5339), 0.05f, -0.12f, 0.025f, 0.02f, 0.03f, 0.1f)
        .Smile(-0.24f, 0.16f, 0.12f)
        .Build();

    static readonly Mesh Chick = new Head(Rgb(0xFFD84A), 0.62f)
        .Add(Shape.Tube(0.07f, 0.05f, (0, 0.4f, 0.5f), (0.02f, 0.4f, 0.74f), (0.16f, 0.4f, 0.8f)), Rgb(0xFFC02B), default)
        .Add(Shape.Tube(0.07f, 0.05f, (0, 0.4f, 0.5f), (-0.04f, 0.4f, 0.68f), (-0.16f, 0.4f, 0.68f)), Rgb(0xFFC02B), default)
        .Spot(Rgb(0xFF7A2E), 0, -0.1f, 0.15f, 0.1f, 0.17f)
        .Eyes(0.27f, 0.06f)
        .Cheeks(0xFF9A5C)
        .Build();

    static readonly Mesh Penguin = new Head(Rgb(0x4C63B8), 0.64f)
        .Spot(White, 0.17f, 0.02f, 0.25f, 0.3f, 0.06f)
        .Spot(White, 0, -0.2f, 0.4f, 0.3f, 0.08f)
        .Spot(Orange, 0, -0.1f, 0.14f, 0.09f, 0.18f)
        .Eyes(0.22f, 0.06f, 0.09f, 0.05f)
        .Cheeks(x: 0.28f, z: -0.2f, lift: 0.07f)
        .Build();

    static readonly Mesh Owl = new Head(Rgb(0xA873E8), 0.66f)
        .PointedEars(Rgb(0x8B55D3), Rgb(0xC79BFA), 34)
        .Spot(Rgb(0xF1E2FF), 0.23f, 0.04f, 0.25f, 0.26f, 0.05f)
        .Spot(Orange, 0, -0.14f, 0.08f, 0.12f, 0.13f)
        .Eyes(0.22f, 0.05f, 0.13f, 0.04f)
        .Spot(Rgb(0xC79BFA), 0.13f, -0.4f, 0.09f, 0.07f, 0.03f)
        .Build();

    static readonly Mesh Unicorn = new Head(Rgb(0xFFF6FB), 0.62f)
        .PointedEars(Rgb(0xF3E3F6), Rose, 26)
        .Add(Shape.Lathe(0.04f, (0.12f, 0), (0, 0.62f)), Gold, new(0, 0.5f, 0.42f), new(62, 0, 0))
        .Add(Shape.Ball(0.2f), Rgb(0xFF8FC0), new(-0.2f, 0.42f, 0.4f))
        .Spot(Rgb(0xFFD0E2), 0, -0.28f, 0.3f, 0.2f, 0.1f)
        .Spot(Rgb(0xD9699A), 0.1f, -0.24f, 0.03f, 0.04f, 0.03f, 0.09f)
        .Eyes(0.28f, 0.02f)
        .Build();

    static readonly Mesh Elephant = new Head(Rgb(0x8FB6F0), 0.6f)
        .RoundEars(Rgb(0x7AA3E2), Rgb(0xFFC4D8), 0.54f, 0.18f, 0.33f)
        .Add(Shape.Tube(0.16f, 0.11f, (0, 0.7f, -0.02f), (0, 1, -0.3f), (0.02f, 0.9f, -0.62f), (0.2f, 1, -0.72f)), Rgb(0x9EC2F7), default)
        .Eyes(0.27f, 0.08f, 0.09f)
        .Cheeks(x: 0.36f, z: -0.14f)
        .Build();

    /// <summary>How much of the world a face's picture shows, in radii of a frame's hole.</summary>
    public const float Reach = 1.25f;

    // A face in its own units fills the hole.
    const float Zoom = 1.32f;

    /// <summary>All of them. Their positions are stored and sent to others: new ones go to the end.</summary>
    public static readonly IReadOnlyList<AvatarInfo> All =
    [
        Face(Fox, 0x7B8CF4, AvatarType.Male),
        Face(Panda, 0xFF9DB8, AvatarType.Female),
        Face(Chick, 0x6FC8FF, AvatarType.Female),
        Face(Cat, 0xFFD77A, AvatarType.Female),
        Face(Frog, 0xC79BFA, AvatarType.Male),
        Face(Bear, 0x8FE0B0, AvatarType.Male),
        Face(Rabbit, 0x8FB0FF, AvatarType.Female),
        Face(Lion, 0x74D3E8, AvatarType.Male),
        Face(Penguin, 0xFFC2A0, AvatarType.Male),
        Face(Pig, 0xA5DF8E, AvatarType.Female),
        Face(Koala, 0xFFB0C8, AvatarType.Female, 38),
        Face(Monkey, 0xFFE08A, AvatarType.Male, 54),
        Face(Owl, 0x9FE3D0, AvatarType.Female, 74),
        Face(Unicorn, 0xB79BFF, AvatarType.Female, 93),
        Face(Elephant, 0xFFD0A0, AvatarType.Male, 110),
        Face(Dog, 0x7FC4FF, AvatarType.Male, 130),
    ];

    static AvatarInfo Face(Mesh mesh, uint ground, AvatarType type, int level = 0) =>
        new()
        {
            Type = type,
            UnlockAmount = level,
            NotchColor = Rgb(ground),
            ImageSprite = Seen(mesh, Reach / Zoom),
        };

    // It leans so far back that the light comes from above, and yet looks at the viewer.
    internal static Portrait Seen(Mesh mesh, float reach) =>
        new(new Node { Children = [new Model { Mesh = mesh, Angles = new(-46, 0, 0) }] }, 42, 0, reach);

    static Mesh FoxEar() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.26f, 0.1f, 0.12f, (-0.32f, -0.2f), (0.3f, -0.2f), (0.08f, 0.62f)), Rgb(0xFF8A3D))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.08f, (-0.17f, -0.14f), (0.17f, -0.14f), (0.05f, 0.38f)), Rgb(0x7A3B5E), at: new(0, 0.19f, 0))
            .Build();
}
