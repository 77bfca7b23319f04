/*
 * Models the animal heads that serve as avatars and lists them in All with their ground, type and
 * level. All only names the builders: Face keeps each one as Head and calls it again inside
 * Drawing, so no mesh is made until one of the two is run. Drawing passes the mesh to Seen, which
 * places it for the portrait. All animals but the fox are put together by Head, to which they add
 * their own shapes. The builders share their axes: x goes to the side, y out of the face and z to
 * the crown.
 */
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
    /// <summary>
    /// Both the penguin's and the owl's beak take this colour, so a change shows on two faces.
    /// </summary>
    static readonly Color Orange = Rgb(0xFF9A2E);
    static readonly Color Rose = Rgb(0xFF9DB8);
    static readonly Color Night = Rgb(0x4A4272);

    /// <summary>
    /// Built without Head, so the whole face is spelled out here. What lies further out in y covers
    /// what is behind it: the head reaches 0.6 * 0.62 = 0.37, the muzzle 0.4 + 0.26 * 0.9 = 0.63,
    /// and the nose sits at 0.74. The ears are given White so that they keep the two colours they
    /// were built with.
    /// </summary>
    public static Mesh Fox() =>
        new MeshBuilder()
            .AddPair(FoxEar(), White, at: new(0.42f, 0.1f, 0.42f), turn: new(0, 16, 0))
            .Add(Shape.Ball(0.6f), Rgb(0xFF8A3D), scale: new(1.08f, 0.62f, 0.96f))
            .AddPair(Shape.Egg(0.3f, 0.7f), Cream, at: new(0.08f, 0.34f, -0.26f), turn: new(0, -14, -76), scale: new(1.06f, 1, 0.9f))
            .Add(Shape.Ball(0.26f), Cream, at: new(0, 0.4f, -0.24f), scale: new(0.95f, 0.9f, 0.8f))
            .Add(Shape.Ball(0.1f), Ink, at: new(0, 0.74f, -0.14f), scale: new(1.25f, 0.8f, 0.9f))
            .AddPair(Shape.Ball(0.1f), Ink, at: new(0.27f, 0.6f, 0.1f), scale: new(0.9f, 0.7f, 1.25f))
            .AddPair(Shape.Ball(0.036f), White, at: new(0.25f, 0.72f, 0.15f))
            .Build();

    /// <summary>
    /// The plainest use of Head: most numbers are left out, so a change to its defaults shows here
    /// at once. The calls form a chain that Build has to end.
    /// </summary>
    public static Mesh Bear() =>
        new Head(Rgb(0xC98450))
            .RoundEars(Rgb(0xB5713F), Rgb(0xF3C08E))
            .Muzzle(Rgb(0xFFE3C2), Ink)
            .Eyes(0.26f, 0.08f)
            .Cheeks(0xFF9678)
            .Build();

    /// <summary>
    /// The last number of Eyes belongs to the patch beneath them and is 0.01 less than the patch's
    /// fifth: 0.03 on 0.04 here, 0.05 on 0.06 for the penguin. The dog, the monkey and the owl keep
    /// to this too. Make a patch thicker without the eyes, and it may swallow them.
    /// </summary>
    public static Mesh Panda() =>
        new Head(Rgb(0xFAF7FF))
            .RoundEars(Night, Rgb(0x6A6198))
            .Spot(Night, 0.27f, 0.06f, 0.17f, 0.21f, 0.04f, turn: -28)
            .Muzzle(White, Ink, 0.22f)
            .Eyes(0.25f, 0.07f, 0.085f, 0.03f)
            .Cheeks()
            .Build();

    public static Mesh Cat() =>
        new Head(Rgb(0xA9A4E6), 0.72f, 0.56f)
            .PointedEars(Rgb(0x958FDB), Rose)
            .Spot(Rgb(0x7F78C9), 0, 0.4f, 0.05f, 0.16f, 0.03f)
            .Spot(Rgb(0x7F78C9), 0.14f, 0.38f, 0.045f, 0.12f, 0.03f)
            .Muzzle(Rgb(0xF0EEFF), Rgb(0xFF7E9E), 0.21f, -0.22f)
            .Eyes(0.29f, 0.02f, 0.105f)
            .Cheeks(x: 0.5f)
            .Build();

    /// <summary>
    /// The ear's outline runs from 0.34 above its origin to 0.62 below, which makes it hang. From
    /// its place at 0.2 the tip comes down to -0.42, beside the mouth.
    /// </summary>
    public static Mesh Dog() =>
        new Head(Rgb(0xFFE2B8), 0.62f)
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

    /// <summary>
    /// Ear and lining have the same turn, so they stay in line when both are changed together. The
    /// lining lies further out in y, 0.39 against 0.2, and its tip ends at 0.44 + 0.66 = 1.1, below
    /// the ear's 0.36 + 0.86 = 1.22, which leaves a rim. Such height is why the rabbit's entry in
    /// All has a low of 0.16.
    /// </summary>
    public static Mesh Rabbit() =>
        new Head(Rgb(0xFFF3F6), 0.64f, 0.54f)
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

    /// <summary>
    /// The nostrils take a sixth number, 0.16, to bring them out onto the snout, which is 0.2
    /// thick. Without it they would lie inside. The unicorn and the dragon do the same on their own
    /// snouts.
    /// </summary>
    public static Mesh Pig() =>
        new Head(Rgb(0xFFABC6), 0.7f)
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

    /// <summary>
    /// Eyes is not used: each eye is three balls, one before the other. Their fronts are at 0.3 +
    /// 0.25 = 0.55 for the lid, 0.5 + 0.18 = 0.68 for the white and 0.69 + 0.1 = 0.79 for the
    /// pupil, and that order keeps all three in sight.
    /// </summary>
    public static Mesh Frog() =>
        new Head(Rgb(0x6FD66B), 0.76f, 0.52f)
            .Add(Shape.Ball(0.25f), Rgb(0x6FD66B), new(0.38f, 0.3f, 0.42f))
            .Spot(Rgb(0xD8F7B0), 0, -0.3f, 0.5f, 0.2f, 0.05f)
            .Add(Shape.Ball(0.18f), White, new(0.38f, 0.5f, 0.43f))
            .Add(Shape.Ball(0.11f), Ink, new(0.36f, 0.69f, 0.43f), scale: new(1, 0.9f, 1.1f))
            .Smile(-0.14f, 0.2f, 0.06f)
            .Cheeks(x: 0.54f, z: -0.06f)
            .Build();

    /// <summary>
    /// The nose is a spot and not a Muzzle, so the mouth has to be added with Smile.
    /// </summary>
    public static Mesh Koala() =>
        new Head(Rgb(0xAEBBD6), 0.66f)
            .RoundEars(Rgb(0x97A6C6), Rgb(0xFFD3DF), 0.54f, 0.34f, 0.3f)
            .Spot(Rgb(0x4D5575), 0, -0.06f, 0.13f, 0.2f, 0.14f)
            .Eyes(0.29f, 0.04f, 0.09f)
            .Smile(-0.32f, 0.1f)
            .Cheeks(x: 0.42f, z: -0.2f)
            .Build();

    /// <summary>
    /// The mane is a star of 11 points round the whole head, with tips at 0.94. At the size of 1.1
    /// from All they come to about 1.03, just past the frame's hole of radius 1. At the usual 1.32
    /// they would reach 1.24, so the lion is kept smaller than the rest.
    /// </summary>
    public static Mesh Lion() =>
        new Head(Rgb(0xFFC95A), 0.56f, 0.52f)
            .Add(Shape.Extrude(0.34f, 0.14f, 0.16f, Outline.Star(11, 0.94f, 0.74f)), Rgb(0xE8762C), new(0, 0.05f, 0))
            .RoundEars(Rgb(0xFFB63E), Rgb(0xFFE2A8), 0.46f, 0.44f, 0.18f)
            .Muzzle(Rgb(0xFFF0CF), Rgb(0x9C4A2A), 0.23f)
            .Eyes(0.24f, 0.08f, 0.09f)
            .Build();

    public static Mesh Monkey() =>
        new Head(Rgb(0x9C6244), 0.62f)
            .RoundEars(Rgb(0x8A5339), Rgb(0xFFCFA6), 0.6f, 0.06f, 0.22f)
            .Spot(Rgb(0xFFD9B3), 0.18f, 0.08f, 0.24f, 0.26f, 0.05f)
            .Spot(Rgb(0xFFD9B3), 0, -0.26f, 0.4f, 0.26f, 0.12f)
            .Eyes(0.2f, 0.08f, 0.09f, 0.04f)
            .Spot(Rgb(0x8A5339), 0.05f, -0.12f, 0.025f, 0.02f, 0.03f, 0.1f)
            .Smile(-0.24f, 0.16f, 0.12f)
            .Build();

    /// <summary>
    /// Both feathers start at the same point and bend to opposite sides, one higher than the other.
    /// Their paths are already in the head's coordinates, so their place is the default. The deer's
    /// antlers start at zero instead and are moved into place.
    /// </summary>
    public static Mesh Chick() =>
        new Head(Rgb(0xFFD84A), 0.62f)
            .Add(Shape.Tube(0.07f, 0.05f, (0, 0.4f, 0.5f), (0.02f, 0.4f, 0.74f), (0.16f, 0.4f, 0.8f)), Rgb(0xFFC02B), default)
            .Add(Shape.Tube(0.07f, 0.05f, (0, 0.4f, 0.5f), (-0.04f, 0.4f, 0.68f), (-0.16f, 0.4f, 0.68f)), Rgb(0xFFC02B), default)
            .Spot(Rgb(0xFF7A2E), 0, -0.1f, 0.15f, 0.1f, 0.17f)
            .Eyes(0.27f, 0.06f)
            .Cheeks(0xFF9A5C)
            .Build();

    /// <summary>
    /// The cheeks lie on the lower white patch, which is 0.08 thick, and so are lifted by 0.07.
    /// </summary>
    public static Mesh Penguin() =>
        new Head(Rgb(0x4C63B8), 0.64f)
            .Spot(White, 0.17f, 0.02f, 0.25f, 0.3f, 0.06f)
            .Spot(White, 0, -0.2f, 0.4f, 0.3f, 0.08f)
            .Spot(Orange, 0, -0.1f, 0.14f, 0.09f, 0.18f)
            .Eyes(0.22f, 0.06f, 0.09f, 0.05f)
            .Cheeks(x: 0.28f, z: -0.2f, lift: 0.07f)
            .Build();

    public static Mesh Owl() =>
        new Head(Rgb(0xA873E8), 0.66f)
            .PointedEars(Rgb(0x8B55D3), Rgb(0xC79BFA), 34)
            .Spot(Rgb(0xF1E2FF), 0.23f, 0.04f, 0.25f, 0.26f, 0.05f)
            .Spot(Orange, 0, -0.14f, 0.08f, 0.12f, 0.13f)
            .Eyes(0.22f, 0.05f, 0.13f, 0.04f)
            .Spot(Rgb(0xC79BFA), 0.13f, -0.4f, 0.09f, 0.07f, 0.03f)
            .Build();

    /// <summary>
    /// The horn is a profile turned round its axis, from a radius of 0.12 at the foot to 0 at 0.62,
    /// which closes it in a point. The pink lock has an x below zero, unlike parts such as the ears
    /// and eyes, of which one side is written for both.
    /// </summary>
    public static Mesh Unicorn() =>
        new Head(Rgb(0xFFF6FB), 0.62f)
            .PointedEars(Rgb(0xF3E3F6), Rose, 26)
            .Add(Shape.Lathe(0.04f, (0.12f, 0), (0, 0.62f)), Gold, new(0, 0.5f, 0.42f), new(62, 0, 0))
            .Add(Shape.Ball(0.2f), Rgb(0xFF8FC0), new(-0.2f, 0.42f, 0.4f))
            .Spot(Rgb(0xFFD0E2), 0, -0.28f, 0.3f, 0.2f, 0.1f)
            .Spot(Rgb(0xD9699A), 0.1f, -0.24f, 0.03f, 0.04f, 0.03f, 0.09f)
            .Eyes(0.28f, 0.02f)
            .Build();

    /// <summary>
    /// The trunk's path goes out to y = 1, down to z = -0.72 and aside at its end. It hangs where a
    /// mouth would be, so there is no Smile.
    /// </summary>
    public static Mesh Elephant() =>
        new Head(Rgb(0x8FB6F0), 0.6f)
            .RoundEars(Rgb(0x7AA3E2), Rgb(0xFFC4D8), 0.54f, 0.18f, 0.33f)
            .Add(
                Shape.Tube(0.16f, 0.11f, (0, 0.7f, -0.02f), (0, 1, -0.3f), (0.02f, 0.9f, -0.62f), (0.2f, 1, -0.72f)),
                Rgb(0x9EC2F7),
                default
            )
            .Eyes(0.27f, 0.08f, 0.09f)
            .Cheeks(x: 0.36f, z: -0.14f)
            .Build();

    /// <summary>
    /// The small branch has to start on the antler. The antler's second point is at (0.2 + 0.08,
    /// 0.3, 0.4 + 0.26) = (0.28, 0.3, 0.66), and the branch begins just beyond it at (0.34, 0.3,
    /// 0.68). Move one, and the other must follow.
    /// </summary>
    public static Mesh Deer() =>
        new Head(Rgb(0xDB9A62), 0.6f, 0.56f)
            .Add(
                Shape.Tube(0.07f, 0.05f, (0, 0, 0), (0.08f, 0, 0.26f), (0.3f, 0, 0.36f), (0.34f, 0, 0.6f)),
                Rgb(0x8A5A45),
                new(0.2f, 0.3f, 0.4f)
            )
            .Add(Shape.Tube(0.06f, 0.045f, (0, 0, 0), (-0.04f, 0, 0.24f)), Rgb(0x8A5A45), new(0.34f, 0.3f, 0.68f))
            .Add(Shape.Egg(0.17f, 0.46f), Rgb(0xC98450), new(0.44f, 0.24f, 0.26f), new(90, 66, 0), new(1, 1, 0.6f))
            .Add(Shape.Egg(0.1f, 0.32f), Rgb(0xFFC9B0), new(0.5f, 0.34f, 0.29f), new(90, 66, 0), new(1, 1, 0.5f))
            .Spot(Rgb(0xFFE9CF), 0.12f, 0.36f, 0.05f, 0.05f, 0.02f)
            .Spot(Rgb(0xFFE9CF), 0, 0.44f, 0.05f, 0.05f, 0.02f)
            .Muzzle(Rgb(0xFFF0DC), Rgb(0x6B3F3A), 0.24f, -0.22f)
            .Eyes(0.27f, 0.06f)
            .Cheeks(0xFF9678)
            .Build();

    /// <summary>
    /// The three gills on a side open like a fan. A turn of 0 would point straight up, so 38 and 68
    /// lean outwards, and 100 is past the level and droops a little.
    /// </summary>
    public static Mesh Axolotl() =>
        new Head(Rgb(0xFFB3D1), 0.72f, 0.54f)
            .Add(Gill(), White, new(0.5f, 0.26f, 0.34f), new(0, 38, 0))
            .Add(Gill(), White, new(0.62f, 0.24f, 0.12f), new(0, 68, 0))
            .Add(Gill(), White, new(0.62f, 0.22f, -0.12f), new(0, 100, 0))
            .Eyes(0.38f, 0.05f, 0.095f)
            .Smile(-0.12f, 0.14f)
            .Cheeks(0xFF7FA8, 0.44f, -0.18f)
            .Build();

    /// <summary>
    /// The crest is two spots on the middle line, the upper one larger. Nostrils and smile lie on a
    /// snout 0.14 thick, hence their last numbers of 0.12 and 0.13.
    /// </summary>
    public static Mesh Dragon() =>
        new Head(Rgb(0x4FD0B0), 0.66f, 0.56f)
            .Add(Shape.Tube(0.13f, 0.05f, (0, 0, 0), (0.08f, 0, 0.2f), (0.02f, 0, 0.42f)), Rgb(0xFFE7B0), new(0.3f, 0.36f, 0.42f))
            .Add(Shape.Egg(0.16f, 0.44f), Rgb(0x3DB89A), new(0.5f, 0.2f, 0.2f), new(90, 62, 0), new(1, 1, 0.6f))
            .Add(Shape.Egg(0.1f, 0.3f), Rgb(0xFFB07A), new(0.55f, 0.3f, 0.23f), new(90, 62, 0), new(1, 1, 0.5f))
            .Spot(Rgb(0xFF8A4C), 0, 0.46f, 0.1f, 0.09f, 0.14f)
            .Spot(Rgb(0xFF8A4C), 0, 0.28f, 0.08f, 0.07f, 0.1f)
            .Spot(Rgb(0xB4F5DE), 0, -0.24f, 0.36f, 0.21f, 0.14f)
            .Spot(Rgb(0x2B8F7C), 0.12f, -0.16f, 0.035f, 0.045f, 0.03f, 0.12f)
            .Eyes(0.29f, 0.08f)
            .Smile(-0.3f, 0.14f, 0.13f)
            .Cheeks(x: 0.48f, z: -0.1f)
            .Build();

    /// <summary>How much of the world a face's picture shows, in radii of a frame's hole. Ears may look out of the frame.</summary>
    public const float Reach = 1.4f;

    /// <summary>All of them. Their positions are stored and sent to others: new ones go to the end.</summary>
    public static readonly IReadOnlyList<AvatarInfo> All =
    [
        Face(Fox, 0x7B8CF4, AvatarType.Male, size: 1.28f, low: 0.06f),
        Face(Panda, 0xFF9DB8, AvatarType.Female, low: 0.05f),
        Face(Chick, 0x6FC8FF, AvatarType.Female),
        Face(Cat, 0xFFD77A, AvatarType.Female, low: 0.07f),
        Face(Frog, 0xC79BFA, AvatarType.Male, size: 1.26f, low: 0.08f),
        Face(Bear, 0x8FE0B0, AvatarType.Male, low: 0.05f),
        Face(Rabbit, 0x8FB0FF, AvatarType.Female, low: 0.16f),
        Face(Lion, 0x74D3E8, AvatarType.Male, size: 1.1f),
        Face(Penguin, 0xFFC2A0, AvatarType.Male, size: 1.42f),
        Face(Pig, 0xA5DF8E, AvatarType.Female),
        Face(Koala, 0xFFB0C8, AvatarType.Female, 38),
        Face(Monkey, 0xFFE08A, AvatarType.Male, 54),
        Face(Owl, 0x9FE3D0, AvatarType.Female, 74),
        Face(Unicorn, 0xB79BFF, AvatarType.Female, 93, low: 0.1f),
        Face(Elephant, 0xFFD0A0, AvatarType.Male, 110),
        Face(Dog, 0x7FC4FF, AvatarType.Male, 130),
        Face(Sheep, 0x9BDD84, AvatarType.Female, 160),
        Face(Deer, 0x86D6E8, AvatarType.Male, 190, low: 0.16f),
        Face(Axolotl, 0x6FD0E0, AvatarType.Female, 230, size: 1.18f, low: 0.08f),
        Face(Dragon, 0xFFA3B4, AvatarType.Male, 280, low: 0.1f),
    ];

    /// <summary>What is within a reach of a thing's middle. It leans so far back that the light comes from above, and yet looks at the viewer.</summary>
    public static Portrait Seen(Mesh mesh, float reach, float size = 1, float low = 0) =>
        new(
            new Node
            {
                Children =
                [
                    new Model
                    {
                        // Only the head is scaled, not the reach or the shift: the fox's half
                        // width of 0.6 * 1.08 grows by 1.28 to 0.83 and stays within the hole,
                        // while a low of 0.16 remains 0.16 at whatever size.
                        Mesh = mesh,
                        Position = new(0, -low, 0),
                        Angles = new(-46, 0, 0),
                        Scale = new(size),
                    },
                ],
            },
            42,
            reach: reach
        );

    /// <param name="level">Where it opens.</param>
    /// <param name="low">How far its middle lies below that of the frame, to make room for what it has on its head.</param>
    static AvatarInfo Face(Func<Mesh> make, uint ground, AvatarType type, int level = 0, float size = 1.32f, float low = 0) =>
        new()
        {
            Type = type,
            UnlockAmount = level,
            NotchColor = Rgb(ground),
            Head = make,
            Drawing = () => Seen(make(), Reach, size, low),
        };

    /// <summary>
    /// The first turn of 90 stands the eggs upright along z, so that the axolotl has only to tilt
    /// the finished gill about y. The lighter egg is smaller and set forward to show on the darker
    /// one.
    /// </summary>
    static Mesh Gill() =>
        new MeshBuilder()
            .Add(Shape.Egg(0.15f, 0.46f), Rgb(0xFF6F9F), turn: new(90, 0, 0), scale: new(1, 1, 0.6f))
            .Add(Shape.Egg(0.08f, 0.3f), Rgb(0xFFA3C4), at: new(0, 0.08f, 0.1f), turn: new(90, 0, 0), scale: new(1, 1, 0.5f))
            .Build();

    public static Mesh Sheep()
    {
        var (wool, shade) = (Rgb(0xFFFBF4), Rgb(0xEFE6F2));
        var head = new Head(Rgb(0xFFD9C2), 0.54f, 0.52f);
        // Six balls of wool go round the head on a radius of 0.56, from the crown at 0 degrees to
        // 135, which leaves the chin free. The last is at (0.4, 0.12, -0.4). Neighbours are 0.26
        // apart and 0.44 thick, so they overlap; fewer or wider steps would open gaps. The sine is
        // never negative here, so one side only is written.
        for (int i = 0; i <= 5; i++)
        {
            var (sin, cos) = MathF.SinCos(27 * i * MathF.PI / 180);
            // Even balls are white and odd ones darker, as a fleece of one colour would hide where
            // one tuft ends.
            head.Add(Shape.Ball(0.22f), i % 2 == 0 ? wool : shade, new(0.56f * sin, 0.12f, 0.56f * cos));
        }
        // The ears are turned by 108, past the level of 90, and so droop, where the deer's 66
        // lifts them.
        return head.Add(Shape.Ball(0.19f), wool, new(0.17f, 0.46f, 0.4f))
            .Add(Shape.Ball(0.17f), wool, new(0, 0.54f, 0.34f))
            .Add(Shape.Egg(0.13f, 0.4f), Rgb(0xF2B79C), new(0.44f, 0.56f, 0.12f), new(90, 108, 0), new(1, 1, 0.6f))
            .Spot(Rgb(0xE98A8A), 0, -0.16f, 0.07f, 0.045f, 0.05f)
            .Smile(-0.24f, 0.08f)
            .Eyes(0.24f, 0.02f, 0.09f)
            .Cheeks(x: 0.36f, z: -0.16f)
            .Build();
    }

    /// <summary>
    /// The dark inside has a smaller outline, with its tip at 0.38 against 0.62, and stands 0.19
    /// forward, so that an orange rim is left and the ear does not cover it.
    /// </summary>
    static Mesh FoxEar() =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.26f, 0.1f, 0.12f, (-0.32f, -0.2f), (0.3f, -0.2f), (0.08f, 0.62f)), Rgb(0xFF8A3D))
            .Add(Shape.Extrude(0.1f, 0.04f, 0.08f, (-0.17f, -0.14f), (0.17f, -0.14f), (0.05f, 0.38f)), Rgb(0x7A3B5E), at: new(0, 0.19f, 0))
            .Build();
}
