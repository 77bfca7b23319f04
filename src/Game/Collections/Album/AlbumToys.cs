/*
 * Builds the decorations of the album's screens: a picture of a book that is made once and shared,
 * and a street that Town puts together anew at each call, so that every caller may anchor its own.
 * Shapes become pictures through Seen, which stands a mesh in a small scene of its own. Town then
 * sets most of its pieces in place with Standing, while the green hill is written out, because it
 * is wider than high and Standing makes only squares.
 */
using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using TessaSort.Store;
using TessaSort.Toys;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Collections;

/// <summary>What the album's screens are decorated with.</summary>
static class AlbumToys
{
    /// <summary>A thick book with a star on it.</summary>
    public static readonly Picture Album = Seen(
        new MeshBuilder()
            .Add(Shape.Box(1.3f, 0.1f, 1.6f, 0.05f), Rgb(0x7A3FD0))
            .Add(Shape.Box(1.2f, 0.26f, 1.48f, 0.03f), Cream, at: new(0.02f, 0.07f, 0))
            .Add(Shape.Box(1.3f, 0.12f, 1.6f, 0.05f), Purple, at: new(0, 0.3f, 0))
            .Add(Shape.Box(0.2f, 0.42f, 1.62f, 0.06f), Rgb(0x7A3FD0), at: new(-0.62f, 0, 0))
            .Add(Shape.Extrude(0.12f, 0.05f, 0.08f, Outline.Star(5, 0.46f, 0.25f)), Gold, at: new(0.08f, 0.38f, 0))
            .Build(),
        60,
        18
    );

    /// <summary>The street from which the album has its name, above the ribbon that says it. Its origin is the middle of its lower edge.</summary>
    public static Widget Town() =>
        new()
        {
            Size = new(1150, 290),
            Children =
            [
                Standing(Seen(Sights.Cloud, 10), -372, 196, 200),
                Standing(Seen(Sights.Cloud, 10, 180), 420, 226, 170),
                Standing(Seen(Sights.Balloon, 14), 346, 70, 180),
                new Widget
                {
                    Anchor = Anchor.Top,
                    Offset = new(0, -282),
                    Size = new(720, 150),
                    Picture = new Disc(),
                    Color = Rgb(0x6CD66E),
                },
                Standing(Seen(Plants.GreenTree, 16), -262, 150, 180),
                Standing(Seen(Plants.Fir, 16), 232, 150, 180),
                Standing(Stall.Icon, -136, 144, 210),
                Standing(Sights.HouseIcon, 68, 46, 290),
                Standing(Seen(Plants.Bush, 16), 284, 276, 80),
            ],
        };

    /// <summary>
    /// The turn goes to the node around the model and the tilt to the portrait. Town uses the same
    /// cloud twice, once turned by 180, so that its two clouds show different sides.
    /// </summary>
    public static Portrait Seen(Mesh mesh, float tilt, float turn = 0) =>
        new(new Node { Angles = new(0, turn, 0), Children = [new Model { Mesh = mesh }] }, tilt);

    /// <summary>
    /// Counts x from the middle of the upper edge and below downwards, so below is negated for the
    /// offset: the stall with -136 and 144 gets the offset (-136, -144).
    /// </summary>
    static Widget Standing(Picture picture, float x, float below, float size) =>
        new()
        {
            Anchor = Anchor.Top,
            Offset = new Vector2(x, -below),
            Size = new(size),
            Picture = picture,
        };
}
