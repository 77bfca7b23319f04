/*
 * Covers the window with one gradient and lays twelve faint white hexagons over it, all made once
 * in the constructor from the table of places and radii.
 */
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>A calm gradient with faint hexagons drifting in it.</summary>
public sealed class Sky : Canvas
{
    // Across and up in shares of the canvas, then the radius.
    static readonly (float X, float Y, float Radius)[] Hexagons =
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

    public Sky()
    {
        Order = -1;
        FillsWindow = true;
        var gradient = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF));
        Add(new Widget { Anchor = Anchor.Fill, Picture = gradient });
        // One picture serves all hexagons. They differ in the place and size of their widgets.
        var hexagon = new Hexagon(Color.White) { Lip = 0 };
        // The shares count from the middle, hence the added 0.5. The first entry, (-0.4, 0.49,
        // 70), is anchored at (0.1, 0.99) and is 70 / 50 = 1.4 times the picture's size.
        foreach (var (x, y, radius) in Hexagons)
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
