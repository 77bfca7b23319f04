using System.Numerics;
using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>What fills the window behind an island, in that island's colours: warm light, a sea of clouds, and stars where it is night.</summary>
public sealed class MetaSky : Canvas
{
    const float Seconds = 1;

    Widget? _shown;

    public MetaSky()
    {
        Order = -2;
        FillsWindow = true;
    }

    /// <summary>Turns into the sky of an island.</summary>
    public void Show(IslandRecipe island)
    {
        var before = _shown;
        _shown = Add(Make(island.SkyTop, island.SkyBottom));
        if (before is null)
            return;
        _shown.Alpha = 0;
        _shown.FadeTo(1, Seconds).OnComplete(before.Destroy);
    }

    static Widget Make(Color top, Color bottom)
    {
        bool isNight = top.Brightness < 0.3f;
        var (near, far) = (Color.Mix(bottom, Color.White, isNight ? 0.2f : 0.72f), Color.Mix(bottom, Color.White, isNight ? 0.1f : 0.4f));
        var sky = new Widget { Anchor = Anchor.Fill, Picture = new Gradient(top, Color.Mix(top, bottom, 0.6f), bottom) };
        sky.Add(Light(1700, isNight ? 0.1f : 0.3f));
        sky.Add(Light(1100, isNight ? 0.12f : 0.35f));
        // By night there are stars. These steps spread them evenly.
        for (int i = 0; i < 26 && isNight; i++)
            sky.Add(
                new Widget
                {
                    Offset = new((0.618f * i % 1 - 0.5f) * 1200, 1000 - 900 * (0.414f * i % 1)),
                    Size = new(16 + 9 * (i % 4)),
                    Picture = new Twinkle(),
                    Alpha = 0.9f,
                }
            );
        sky.Add(Clouds(840, 0.6f, far.Fade(0.6f), far.Fade(0.1f)));
        sky.Add(Clouds(620, 2.1f, near.Fade(0.75f), near.Fade(0.25f)));
        return sky;
    }

    static Widget Light(float size, float strength) =>
        new()
        {
            Offset = new(0, 180),
            Size = new(size),
            Picture = new Spot(0),
            Color = Color.Rgb(0xFFF6E8, strength),
        };

    static Widget Clouds(float height, float start, Color top, Color bottom) =>
        new()
        {
            Anchor = Anchor.FillBottom,
            Size = new(0, height),
            Picture = new CloudBank(start, top, bottom),
        };
}
