using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Meta;

/// <summary>What fills the window behind an island, in that island's colours.</summary>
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
        var picture = new SkyPicture(island.SkyTop, island.SkyBottom);
        if (picture.Equals(before?.Picture))
            return;
        _shown = Add(new Widget { Anchor = Anchor.Fill, Picture = picture });
        // These steps spread the stars evenly.
        for (int i = 0; i < 26 && picture.IsNight; i++)
            _shown.Add(
                new Widget
                {
                    Offset = new((0.618f * i % 1 - 0.5f) * 1200, 1000 - 900 * (0.414f * i % 1)),
                    Size = new(16 + 9 * (i % 4)),
                    Picture = new Twinkle(),
                    Alpha = 0.9f,
                }
            );
        if (before is null)
            return;
        _shown.Alpha = 0;
        _shown.FadeTo(1, Seconds).OnComplete(before.Destroy);
    }
}
