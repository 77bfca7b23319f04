/*
 * Builds the meshes of medals from extruded outlines. Town and OfSet choose colours and a symbol,
 * and Make puts them on a common body: a thick rim, a stepped plate on either side, the symbol in
 * front and a star behind. The sizes in Make are tied to constants of the classes that show and
 * turn the medal.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Social;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Collections;

/// <summary>Medals to be proud of. They stand upright, can be seen from both sides, and have six corners like everything in this game.</summary>
static class Medals
{
    static readonly Mesh Star = Shape.Extrude(0.16f, 0.07f, 0.12f, Outline.Star(5, 0.5f, 0.28f));

    /// <summary>For the album of the toy town, and for who has filled it twice.</summary>
    public static Mesh Town(BadgeType type) =>
        type == BadgeType.Gold
            ? Make(Gold, LightGold, Purple, Rgb(0xC79BFF), House(Red))
            : Make(Rgb(0xB9C6EA), Rgb(0xF4F7FF), Rgb(0x3D8BFF), Rgb(0x9CC8FF), House(Rgb(0xFF9A3D)));

    /// <summary>For a full set. Neighbours in the album have different ones.</summary>
    public static Portrait OfSet(SetData set)
    {
        // The id picks one of five tones by its remainder, so 7 gives blue and 8 red, and ids that
        // follow each other differ. It must not be negative.
        var palette = Palette.Current;
        Tone[] tones = [palette.Green, palette.Violet, palette.Blue, palette.Red, palette.Teal];
        var tone = tones[set.Id % tones.Length];
        var star = new MeshBuilder().Add(Star, LightGold, scale: new(1.24f)).Build();
        return BadgeInfo.Seen(Make(Gold, LightGold, tone.Bottom, tone.Top, star));
    }

    static Mesh Make(Color rim, Color light, Color face, Color edge, Mesh symbol)
    {
        // Three hexagons, each narrower and set higher than the last (1.02, 0.89, 0.79), so that a
        // border of every lower one stays in sight.
        var plate = new MeshBuilder()
            .Add(Shape.Extrude(0.1f, 0.06f, 0.24f, Outline.Polygon(6, 1.02f)), light, at: new(0, 0.15f, 0))
            .Add(Shape.Extrude(0.08f, 0.04f, 0.2f, Outline.Polygon(6, 0.89f)), edge, at: new(0, 0.21f, 0))
            .Add(Shape.Extrude(0.06f, 0.03f, 0.18f, Outline.Polygon(6, 0.79f)), face, at: new(0, 0.26f, 0))
            .Build();
        // The middle is at 1.1 and the rim has a radius of 1.16. CollectionBadgeAnimator.Middle
        // and CollectionBadgeInteractionHandler.Radius repeat these numbers: if one changes alone,
        // the medal turns off its centre or no longer fits its box. The rim is moved by 0.2, half
        // its depth of 0.4.
        return new MeshBuilder()
            .Add(Shape.Extrude(0.4f, 0.14f, 0.26f, Outline.Polygon(6, 1.16f)), rim, at: new(0, 1.1f, 0.2f), turn: Shape.Upright)
            .Add(plate, White, at: new(0, 1.1f, 0), turn: Shape.Upright)
            .Add(symbol, White, at: new(0, 1.1f, -0.3f), turn: Shape.Upright)
            .Add(plate, White, at: new(0, 1.1f, 0), turn: new(90, 0, 0))
            .Add(Star, rim, at: new(0, 1.1f, 0.3f), turn: new(90, 0, 0))
            .Build();
    }

    /// <summary>
    /// The roof starts at 0.04, below the top of the wall at 0.1, so no gap shows between them.
    /// </summary>
    static Mesh House(Color roof) =>
        new MeshBuilder()
            .Add(Shape.Extrude(0.14f, 0.05f, 0.06f, (-0.3f, -0.36f), (0.3f, -0.36f), (0.3f, 0.1f), (-0.3f, 0.1f)), Cream)
            .Add(Shape.Extrude(0.2f, 0.07f, 0.08f, (-0.48f, 0.04f), (0.48f, 0.04f), (0, 0.5f)), roof)
            .Add(
                Shape.Extrude(0.06f, 0.03f, 0.06f, (-0.1f, -0.36f), (0.1f, -0.36f), (0.1f, -0.08f), (-0.1f, -0.08f)),
                Purple,
                at: new(0, 0.12f, 0)
            )
            .Build();
}
