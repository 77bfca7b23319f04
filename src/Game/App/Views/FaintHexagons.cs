/*
 * Lays twelve faint white hexagons over its whole area, each placed by shares of that area but
 * sized in fixed units, so that a wider sky spreads them without enlarging them.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.App;

/// <summary>What hangs in every calm sky of the game.</summary>
public sealed class FaintHexagons : Widget
{
    // Across and up in shares of the sky, then the radius.
    static readonly (float X, float Y, float Radius)[] Places =
    [
        (-0.4f, 0.49f, 70),
        (0.2f, 0.48f, 60),
        (0.3f, 0.4f, 130),
        (-0.42f, 0.24f, 90),
        (-0.14f, 0.32f, 80),
        (0.48f, 0.04f, 100),
        (0.3f, -0.05f, 140),
        (-0.3f, -0.1f, 110),
        (-0.05f, -0.13f, 120),
        (-0.38f, -0.36f, 130),
        (0.24f, -0.41f, 90),
        (0.46f, -0.46f, 110),
    ];

    public FaintHexagons()
    {
        Anchor = Anchor.Fill;
        // One picture serves all the widgets; only their sizes differ.
        var hexagon = new Hexagon(Color.White) { Lip = 0 };
        // Places count from the middle: (-0.4, 0.49, 70) becomes the anchor (0.1, 0.99) and 1.4
        // times the picture's size.
        foreach (var (x, y, radius) in Places)
            Add(
                new Widget
                {
                    Anchor = Anchor.At(0.5f + x, 0.5f + y),
                    Pivot = new(0.5f),
                    Size = hexagon.Size * radius / 50,
                    Picture = hexagon,
                    Color = Color.White.Fade(0.1f),
                }
            );
    }
}
