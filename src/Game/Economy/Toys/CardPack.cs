/*
 * Builds the meshes of card packs, all through With, which fans the cards out and lays wrapper,
 * toothed edges and an emblem over them. Of, Unique and Mystery differ only in the number of
 * cards, the colours and the emblem, and Mystery also hides the backs of its cards.
 */
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>Cards that look out of their wrapper, so that one can count them.</summary>
static class CardPack
{
    /// <summary>
    /// Shared by the wrapper and Crimp, so that the teeth end where the wrapper does.
    /// </summary>
    const float Width = 1.2f;

    /// <summary>
    /// Indexed by the card's place in the fan, so a pack with open backs can have six cards at
    /// most.
    /// </summary>
    static readonly Color[] Backs = [Blue, Red, Green, Purple, Gold, Rgb(0x34D0DE)];

    public static Mesh Of(int cards, Color wrapper, Color light) => With(cards, wrapper, light, Star(0.34f, light));

    /// <summary>One sees that they are rare.</summary>
    public static Mesh Unique() =>
        With(
            6,
            Rgb(0xE8407A),
            LightGold,
            new MeshBuilder().Add(Star(0.52f, Gold), White).Add(Star(0.3f, LightGold), White, at: new(0, 0.1f, 0)).Build()
        );

    /// <summary>Nobody knows what is in it.</summary>
    public static Mesh Mystery()
    {
        (float, float, float)[] hook =
        [
            (-0.21f, 0.08f, 0.2f),
            (-0.16f, 0.08f, 0.46f),
            (0.24f, 0.08f, 0.46f),
            (0.2f, 0.08f, 0.1f),
            (0, 0.08f, 0.08f),
            (0, 0.08f, -0.1f),
        ];
        return With(
            6,
            Rgb(0x4D3F9E),
            LightGold,
            new MeshBuilder().Add(Shape.Tube(0.09f, hook), Gold).Add(Shape.Ball(0.11f), Gold, at: new(0, 0, -0.36f)).Build(),
            isHidden: true
        );
    }

    static Mesh With(int cards, Color wrapper, Color light, Mesh emblem, bool isHidden = false)
    {
        var card = Shape.Box(0.74f, 0.07f, 1.1f, 0.03f);
        var back = Shape.Box(0.6f, 0.04f, 0.96f, 0.02f);
        var pack = new MeshBuilder();
        // They fan out from a point in the pack.
        float step = cards < 4 ? 22 : 17;
        for (int i = 0; i < cards; i++)
        {
            // Centres the fan on zero: three cards stand at -22, 0 and 22 degrees, six from -42.5
            // to 42.5.
            float turn = step * (i - (cards - 1) / 2f);
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            // Each card lies a little higher than the one before, so that overlapping cards do not
            // share a plane.
            float height = 0.05f * i;
            pack.Add(card, White, at: new(0.92f * sin, height, 0.92f * cos - 0.5f), turn: new(0, turn, 0));
            pack.Add(back, isHidden ? Purple : Backs[i], at: new(0.92f * sin, height + 0.045f, 0.92f * cos - 0.5f), turn: new(0, turn, 0));
        }
        // Grows with the stack, 0.19 for three cards and 0.34 for six. Wrapper, edges and emblem
        // are all placed from it and so rise together.
        float top = 0.05f * cards + 0.04f;
        return pack.Add(Shape.Box(Width, 0.34f, 1.16f, 0.1f), wrapper, at: new(0, top, -0.44f))
            .Add(Crimp(), light, at: new(0, top + 0.08f, 0.06f))
            .Add(Crimp(), light, at: new(0, top + 0.08f, -0.94f), turn: new(0, 180, 0))
            .Add(emblem, White, at: new(0, top + 0.32f, -0.46f))
            .Build();
    }

    static Mesh Star(float size, Color paint) =>
        new MeshBuilder().Add(Shape.Extrude(0.12f, 0.05f, 0.08f, Outline.Star(5, size, 0.54f * size)), paint).Build();

    // The pressed edge of foil, cut in teeth.
    static Mesh Crimp()
    {
        const int teeth = 7;
        // The outline runs round once: along the straight side from right to left, then back from
        // left to right over the teeth.
        var line = new List<(float, float)> { (Width / 2, 0), (-Width / 2, 0) };
        // Fifteen points alternate between 0.14 and 0.24 and both begin and end low, which gives
        // seven whole teeth.
        for (int i = 0; i <= 2 * teeth; i++)
            line.Add((Width * (i / (2f * teeth) - 0.5f), i % 2 == 0 ? 0.14f : 0.24f));
        return Shape.Extrude(0.18f, 0.03f, 0.03f, [.. line]);
    }
}
