using System.Numerics;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Collections;

/// <summary>What the dice are made of, and where they are thrown.</summary>
static class RollAndWinToys
{
    /// <summary>How high the ground is on which the dice fall.</summary>
    public const float Ground = 1.14f;

    public static readonly Vector3 Lift = new(0, 3, 0);

    const float Relief = 0.16f;

    /// <summary>What tells the cards of the dice from those of an album, and the colour that only they have.</summary>
    public static readonly Mesh Sign = MakeSign();
    public static readonly Color Teal = Rgb(0x14A89C);

    /// <summary>What the player collects with his dice.</summary>
    public static readonly Portrait Card = new(
        new MeshBuilder()
            .Add(Shape.Box(1.1f, 0.1f, 1.5f, 0.05f), White)
            .Add(Shape.Box(0.94f, 0.06f, 1.34f, 0.03f), Teal, at: new(0, 0.07f, 0))
            .Add(Sign, White, at: new(0, 0.11f, 0))
            .Build(),
        White,
        70,
        -12
    );

    static readonly Color[] Grounds = [Rgb(0x8A5BF0), Rgb(0x3FA9FF), Rgb(0x27B8B0), Rgb(0xF59A3C), Rgb(0x5BC46A), Rgb(0xFF7FA8)];

    // Where the faces are: above, in front, right, behind, left, below.
    static readonly Quaternion[] Sides =
    [
        Quaternion.Identity,
        Space.Turned(-90, 0, 0),
        Space.Turned(-90, -90, 0),
        Space.Turned(-90, 180, 0),
        Space.Turned(-90, 90, 0),
        Space.Turned(180, 0, 0),
    ];

    public static Mesh Podium { get; } = Shape.Roughly(2, MakePodium);

    /// <summary>How a die stands when a face is up, and can be read.</summary>
    public static Quaternion Showing(int face) => Quaternion.Conjugate(Sides[face]);

    /// <summary>
    /// A die with these faces, two units wide. Its middle is <see cref="Lift"/> above its origin: what is below that is darker, and a die has no foot.
    /// </summary>
    public static Mesh Die(IReadOnlyList<RollAndWinDiceItemData> faces)
    {
        var die = new MeshBuilder().Add(Shape.Box(2, 2, 2, 0.34f), Rgb(0xFFF7EC), at: new(0, -1, 0));
        foreach (var (index, side) in Sides.Index())
            if (faces.ElementAtOrDefault(index) is { } face)
                die.Add(Face(face), White, at: Vector3.Transform(new(0, 0.97f, 0), side), turn: side.ToAngles());
        return new MeshBuilder().Add(die.Build(), White, at: Lift).Build();
    }

    /// <summary>What three of a face bring.</summary>
    public static Picture IconOf(RollAndWinDiceItemData face) =>
        face.IsCard || RewardTypes.Find(face.RewardItem.Type) is not { } type ? Card : type.Icon;

    static Mesh Face(RollAndWinDiceItemData face)
    {
        var ground = Grounds[face.Index % Grounds.Length];
        var plate = new MeshBuilder().Add(Plate(0.08f, 0.75f), ground.Shaded()).Add(Plate(0.1f, 0.69f), ground);
        if (IconOf(face) is Portrait toy)
            plate.Add(toy.ToRelief(Relief), White, at: new(0, 0.09f, 0), scale: new(0.56f));
        return plate.Build();
    }

    // The five of a die.
    static Mesh MakeSign()
    {
        const float half = 0.34f;
        var pip = Shape.Cylinder(0.085f, 0.04f, 0.01f);
        var die = new MeshBuilder()
            .Add(Shape.Extrude(0.14f, 0.05f, 0.12f, (-half, -half), (half, -half), (half, half), (-half, half)), White)
            .Add(pip, Red, at: new(0, 0.13f, 0));
        foreach (int side in new[] { -1, 1 })
        foreach (int end in new[] { -1, 1 })
            die.Add(pip, Red, at: new(0.19f * side, 0.13f, 0.19f * end));
        return die.Build();
    }

    static Mesh Plate(float height, float half) =>
        Shape.Extrude(height, 0.03f, 0.28f, (-half, -half), (half, -half), (half, half), (-half, half));

    static MeshBuilder MakePodium() =>
        new MeshBuilder()
            .Add(Shape.Lathe(0.14f, (5.7f, 0), (5.7f, 0.5f)), Rgb(0x6A3FD0))
            .Add(Shape.Ring(5.42f, 0.34f), Rgb(0xFFC62E), at: new(0, 0.36f, 0))
            .Add(Shape.Lathe(0.14f, (5.1f, 0), (5.1f, 1)), Rgb(0x8A5BF0))
            .Add(Shape.Ring(4.94f, 0.3f), Rgb(0xFFC62E), at: new(0, 0.86f, 0))
            .Add(Shape.Lathe(0.04f, (4.86f, 0), (4.86f, 1.1f)), Rgb(0xC9B0FF))
            .Add(Shape.Extrude(0.03f, 0.01f, 0.3f, Outline.Polygon(6, 4.2f)), Rgb(0xD9C6FF), at: new(0, 1.09f, 0))
            .AddAround(36, Shape.Ball(0.13f), Rgb(0xFFF3C4), at: new(0, 0.58f, -5.42f));
}
