/*
 * Pairs each event island with a toy and a ground colour, and holds the picture for doubled
 * earnings. GetTheme searches the table by island name and hands out the shared entry, whose toy
 * portrait is made when first asked for.
 */
using TessaSort.Board;
using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>The looks of the event, one for each of its islands.</summary>
static class SpecialMetaThemeConfig
{
    static readonly SpecialMetaThemeData[] Themes =
    [
        new("bakery", "Cupcake", 0xFFA9D2),
        new("desert", "Tent", 0x79D2F2),
        new("norse", "Viking", 0x9AD4FF),
        new("music", "Maestro", 0xFFC0A8),
        new("dinos", "LittleRex", 0x8FE0B8),
        new("witch", "WitchCat", 0xC9A8FF),
    ];

    // For an island that nobody has given one.
    static readonly SpecialMetaThemeData Plain = new("", "House", 0x7B8CF4);

    /// <summary>Levels bring the double amount.</summary>
    public static Picture Double { get; } =
        new Portrait(
            new Node
            {
                Angles = new(0, 14, 0),
                Children =
                [
                    new Model { Mesh = Pieces.Tile, Color = Paints.Gold },
                    new Model
                    {
                        Mesh = Pieces.Tile,
                        Color = Paints.Gold,
                        Position = new(0.14f, 1.6f * Pieces.TileHeight, 0),
                    },
                ],
            },
            34
        );

    /// <summary>
    /// The name must match exactly, case included: "norse" gives the Viking, while "Norse", null or
    /// an unlisted name falls back to the plain house, so callers get a theme in every case.
    /// </summary>
    public static SpecialMetaThemeData GetTheme(string? metaName) => Array.Find(Themes, theme => theme.MetaName == metaName) ?? Plain;
}
