using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>A still winter evening: snow on hills and firs, and more of it on its way.</summary>
public sealed class ChristmasBackground : Widget
{
    static readonly Spot Flake = new(0.4f);

    // From the middle to both sides, also where only a wide window shows them; then how high they stand and how large they are.
    static readonly (float X, float Height, float Size)[] Firs =
    [
        (-1780, 0.42f, 240),
        (-1500, 0.43f, 300),
        (-1250, 0.41f, 200),
        (-820, 0.425f, 260),
        (-590, 0.42f, 250),
        (-450, 0.4f, 190),
        (400, 0.41f, 180),
        (560, 0.43f, 270),
        (900, 0.42f, 220),
        (1080, 0.435f, 290),
        (1600, 0.42f, 250),
    ];

    public ChristmasBackground()
    {
        Anchor = Anchor.Fill;
        Add(new Widget { Anchor = Anchor.Fill, Picture = new Gradient(Color.Rgb(0x4A62C8), Color.Rgb(0x8FA0F0), Color.Rgb(0xE6DCFF)) });
        AddSnow(14, 15, 0.035f);
        AddHills("M0 120C200 0 420 20 620 110S1000 190 1200 60", 0xB9C2F6, 0xD3D6FC, 0.47f);
        foreach (var (x, height, size) in Firs)
            Add(
                new Widget
                {
                    Anchor = Anchor.At(0.5f, height),
                    Pivot = new(0.5f, 0.2f),
                    Offset = new(x, 0),
                    Size = new(size, 1.4f * size),
                    Picture = new Art("fir"),
                }
            );
        AddHills("M0 60C260 -20 420 130 640 130S980 -10 1200 50", 0xEEF0FF, 0xD5D3FA, 0.4f);
        AddSnow(22, 26, 0.055f);
    }

    void AddSnow(int count, float width, float speed)
    {
        // These steps spread any number of flakes evenly, but in no pattern that the eye would find.
        var flakes = new (float, float, float)[count];
        for (int i = 0; i < count; i++)
            flakes[i] = (0.7549f * i % 1, 0.5698f * i % 1, width * (1 + 0.15f * (i % 3)));
        // They fall because the window through which they are seen rises.
        Add(
            new BackgroundScroller(Flake, flakes)
            {
                Anchor = Anchor.Fill,
                Color = Color.White.Fade(0.9f),
                X = speed / 5,
                Y = speed,
            }
        );
    }

    void AddHills(string ridge, uint top, uint bottom, float height) =>
        Add(new Widget { Anchor = new(Vector2.Zero, new(1, height)), Picture = new SnowyHills(ridge, Color.Rgb(top), Color.Rgb(bottom)) });
}
