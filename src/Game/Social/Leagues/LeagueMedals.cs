/*
 * Supplies the pictures and colours that mark the places of a league: chests, medals, laurels and
 * the style of a medal's number. Places is the table behind them. The static fields below read it
 * while they are initialized, in the order of the text, so it has to stay above them. Ranks count
 * from 1; Of and StyleOf also take those beyond the third, while LightOf, ChestOf and LaurelOf
 * throw there.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Social;

/// <summary>Gold, silver and copper for the first three places, each with a stone in the colour of its chest.</summary>
static class LeagueMedals
{
    /// <summary>
    /// In order of rank, with rank 1 at index 0. The length also decides where Of and StyleOf
    /// change over to the common purple medal.
    /// </summary>
    static readonly (Color Metal, Color Light, Color Stone, ChestType Chest)[] Places =
    [
        (Rgb(0xFFB92E), LightGold, Red, ChestType.Gold),
        (Rgb(0xA9B6E0), Rgb(0xF4F7FF), Blue, ChestType.Silver),
        (Rgb(0xEE9560), Rgb(0xFFC59A), Rgb(0x2FB574), ChestType.Bronze),
    ];

    static readonly Portrait[] Chests = [.. Places.Select(static place => Seen(place.Chest))];

    /// <summary>For who goes up.</summary>
    public static readonly Portrait PromotionChest = Seen(ChestType.Default);

    static readonly Portrait[] Medals = [.. Places.Select(static place => new Portrait(Medal(place.Stone, place.Light), White, 84))];

    static readonly Portrait Other = new(Medal(Purple, Rgb(0xDCC4FF)), White, 84);

    /// <summary>
    /// Framed by Frames.Reach, which those who show a laurel put into the widget's size again, so
    /// that the twigs fit round the face.
    /// </summary>
    static readonly Portrait[] Laurels =
    [
        .. Places.Select(static (place, index) => Faces.Seen(Laurel(place.Metal, place.Light, hasCrown: index == 0), Frames.Reach)),
    ];

    public static Color LightOf(int rank) => Places[rank - 1].Light;

    /// <summary>Without its number. All from the fourth on have the same.</summary>
    public static Picture Of(int rank) => rank <= Places.Length ? Medals[rank - 1] : Other;

    /// <summary>How its number is written.</summary>
    public static TextStyle StyleOf(int rank, float size) =>
        new(size, White) { Outline = (rank <= Places.Length ? Places[rank - 1].Stone : Purple).Shaded() };

    /// <summary>What the place brings.</summary>
    public static Picture ChestOf(int rank) => Chests[rank - 1];

    /// <summary>Two twigs round a player's face, whatever frame that has. The first one is also crowned.</summary>
    public static Picture LaurelOf(int rank) => Laurels[rank - 1];

    static Portrait Seen(ChestType type) => new(new Node { Angles = new(0, 24, 0), Children = [new Chest(type)] }, 30);

    static Mesh Medal(Color stone, Color light) =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.4f, 0.16f, 0.2f, Outline.Polygon(6, 1)), light)
            .Add(Shape.Extrude(0.1f, 0.04f, 0.16f, Outline.Polygon(6, 0.78f)), stone, at: new(0, 0.34f, 0))
            .Build();

    static Mesh Laurel(Color metal, Color light, bool hasCrown)
    {
        var leaf = Shape.Egg(0.13f, 0.42f);
        var laurel = new MeshBuilder();
        for (int i = 0; i < 7; i++)
        {
            // Degrees along a circle of radius 1.34, counted from its lower end: 16 for the first
            // leaf, 16 + 19 * 6 = 130 for the last. That leaves a gap at the top, where the crown
            // sits at z = 1.2.
            float turn = 16 + 19 * i;
            var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
            laurel.AddPair(
                leaf,
                i % 2 == 0 ? metal : light,
                at: new(1.34f * sin, 0.1f, -1.34f * cos),
                turn: new(90, 104 - turn, 0),
                scale: new(1, 1, 0.7f)
            );
        }
        if (hasCrown)
            laurel.Add(Crown(), White, at: new(0, 0.16f, 1.2f));
        return laurel.Build();
    }

    /// <summary>
    /// The red balls sit by the three tips of the outline: the pair by the outer ones, the single
    /// ball by the middle one.
    /// </summary>
    static Mesh Crown()
    {
        (float, float)[] outline = [(-0.36f, 0), (0.36f, 0), (0.5f, 0.5f), (0.2f, 0.26f), (0, 0.62f), (-0.2f, 0.26f), (-0.5f, 0.5f)];
        return new MeshBuilder()
            .Add(Shape.Extrude(0.26f, 0.08f, 0.06f, outline), Gold)
            .AddPair(Shape.Ball(0.1f), Red, at: new(0.44f, 0.04f, 0.44f))
            .Add(Shape.Ball(0.11f), Red, at: new(0, 0.03f, 0.54f))
            .Add(Shape.Box(0.72f, 0.1f, 0.12f, 0.04f), LightGold, at: new(0, 0.2f, 0.08f))
            .Build();
    }
}
