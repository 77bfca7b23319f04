using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Board;

/// <summary>What boards stand before: a calm gradient with faint hexagons in it, by day or by night.</summary>
public sealed class Ground : Canvas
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

    readonly Widget _night = new()
    {
        Anchor = Anchor.Fill,
        Picture = new Gradient(Color.Rgb(0x2C2467), Color.Rgb(0x453696), Color.Rgb(0x6A4BB0)),
        Children =
        [
            new Widget
            {
                Anchor = Anchor.At(0.5f, 0.56f),
                Pivot = new(0.5f),
                Size = new(1500, 1300),
                Picture = new Spot(0),
                Color = Color.Rgb(0xB9A8FF, 0.45f),
            },
        ],
    };

    public Ground(bool isDark = false)
    {
        Order = -1;
        FillsWindow = true;
        var gradient = new Gradient(Color.Rgb(0x7FB8FF), Color.Rgb(0xA9B6FF), Color.Rgb(0xD3B4FF));
        Add(new Widget { Anchor = Anchor.Fill, Picture = gradient });
        Add(_night);
        _night.Alpha = isDark ? 1 : 0;
        var hexagon = new Hexagon(Color.White) { Lip = 0 };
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

    public void DarkMode(float seconds) => _night.FadeTo(1, seconds);

    public void LightMode(float seconds) => _night.FadeTo(0, seconds);
}
