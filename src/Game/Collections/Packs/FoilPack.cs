/*
 * Builds the three pictures of a large pack from simple extruded shapes, and keeps one set for
 * each pack type. Of picks the foil colour and builds the set at its first call; later calls for
 * that type get the same object. The constructor puts the meshes together from two outlines, Bag
 * for the body and Band for the toothed strips, with an Emblem on top, and Seen turns each mesh
 * into a portrait. All share one angle of view, so that one picture can take the place of another.
 */
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Collections;

/// <summary>A bag of shiny foil with cards in it, as large as a hand: closed, torn open, and the strip that is torn off. Small ones are a <see cref="CardPack"/>.</summary>
sealed class FoilPack
{
    const int Teeth = 10;
    const float FromAbove = 66;

    /// <summary>
    /// Filled by Of as types are asked for; nothing is taken out again.
    /// </summary>
    static readonly Dictionary<CardPackType, FoilPack> Packs = [];
    static readonly Mesh Star = new MeshBuilder().Add(Shape.Extrude(0.2f, 0.08f, 0.1f, Outline.Star(5, 0.45f, 0.26f)), Paints.Gold).Build();

    /// <param name="sign">What stands on it.</param>
    public FoilPack(Color foil, Mesh sign)
    {
        var edge = Mix(foil, White, 0.5f);
        // One strip mesh serves three times: at both ends of the closed bag, and alone as the
        // piece that is torn off. It carries its edge colour already, hence White where it is
        // added.
        var strip = new MeshBuilder().Add(Shape.Extrude(0.1f, 0.03f, 0.03f, Band(-0.14f, 0.14f, hasLowTeeth: false)), edge).Build();
        Strip = Seen(strip);
        Closed = Seen(
            new MeshBuilder()
                .Add(strip, White, at: new(0, 0.2f, 1.14f))
                .Add(strip, White, at: new(0, 0.2f, -1.14f), turn: new(0, 180, 0))
                .Add(Shape.Extrude(0.6f, 0.27f, 0.3f, Bag(1.1f, 1.04f)), foil)
                .Add(Emblem(edge, sign), White, at: new(0, 0, -0.2f))
                .Add(Shape.Tube(0.04f, 0.02f, (-0.68f, 0.56f, -0.2f), (-0.7f, 0.57f, 0.3f), (-0.68f, 0.54f, 0.7f)), White)
                .Build()
        );
        // The front ends at 0.62 instead of 1.1, so the darker back, up to 1.02, and the still
        // darker inside show above it. Only the lower strip is left.
        Open = Seen(
            new MeshBuilder()
                .Add(Shape.Extrude(0.08f, 0.02f, 0.03f, Band(0.3f, 1.02f, hasLowTeeth: false)), Mix(foil, Paints.Ink, 0.2f))
                .Add(
                    Shape.Extrude(0.06f, 0.02f, 0.08f, (-0.8f, 0), (0.8f, 0), (0.76f, 0.9f), (-0.76f, 0.9f)),
                    Mix(foil, Paints.Ink, 0.6f),
                    at: new(0, 0.06f, 0)
                )
                .Add(Shape.Extrude(0.56f, 0.27f, 0.3f, Bag(0.62f, 0.5f)), foil, at: new(0, 0.04f, 0))
                .Add(Shape.Extrude(0.1f, 0.03f, 0.03f, Band(-1.3f, -1.02f, hasLowTeeth: true)), edge, at: new(0, 0.2f, 0))
                .Add(Emblem(edge, sign), White, at: new(0, 0, -0.26f))
                .Add(Shape.Tube(0.04f, 0.02f, (-0.66f, 0.58f, -0.4f), (-0.7f, 0.58f, 0), (-0.66f, 0.56f, 0.3f)), White)
                .Build()
        );
    }

    public Picture Closed { get; }

    public Picture Open { get; }

    public Picture Strip { get; }

    /// <summary>In the colour that the pack has everywhere.</summary>
    public static FoilPack Of(CardPackType type)
    {
        // Types without a colour of their own, Four and One, share purple but still get separate
        // entries.
        if (!Packs.TryGetValue(type, out var pack))
            Packs[type] = pack = new(
                type switch
                {
                    CardPackType.Two => Rgb(0x35B95C),
                    CardPackType.Three => Paints.Blue,
                    CardPackType.Five => Paints.Red,
                    CardPackType.Six => Rgb(0xF58A1F),
                    CardPackType.UniqueSix => Rgb(0xE8407A),
                    CardPackType.MysterySix => Rgb(0x4D3F9E),
                    _ => Paints.Purple,
                },
                Star
            );
        return pack;
    }

    static Portrait Seen(Mesh mesh) => new(mesh, White, FromAbove);

    static Mesh Emblem(Color ground, Mesh sign) =>
        new MeshBuilder()
            .Add(Shape.Cylinder(0.5f, 0.08f, 0.04f), ground, at: new(0, 0.57f, 0))
            .Add(sign, White, at: new(0, 0.62f, -0.02f))
            .Build();

    /// <summary>
    /// Eight points round the bag. The sides draw in from 0.93 to 0.88, and the upper edge sags
    /// where middle is less than top.
    /// </summary>
    static (float, float)[] Bag(float top, float middle) =>
        [(-0.93f, -1.1f), (0, -1.04f), (0.93f, -1.1f), (0.88f, -0.1f), (0.93f, top), (0, middle), (-0.93f, top), (-0.88f, -0.1f)];

    // It is cut in teeth along one side.
    static (float, float)[] Band(float low, float high, bool hasLowTeeth) =>
        [
            .. Enumerable.Range(0, 2 * Teeth + 1).Select(i => (X(i), low + (hasLowTeeth && i % 2 > 0 ? 0.08f : 0))),
            .. Enumerable.Range(0, 2 * Teeth + 1).Reverse().Select(i => (X(i), high - (!hasLowTeeth && i % 2 > 0 ? 0.08f : 0))),
        ];

    /// <summary>
    /// Runs from -0.86 at 0 through 0 at 10 to 0.86 at 20. Band takes these 21 points along one
    /// edge and backwards along the other, which closes the outline; each odd point on the toothed
    /// edge is set 0.08 inwards. The cast keeps the division from dropping the fraction.
    /// </summary>
    static float X(int tooth) => 0.86f * (tooth / (float)Teeth - 1);
}
