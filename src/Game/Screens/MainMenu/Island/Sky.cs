using TessaSort.App;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Screens;

/// <summary>Warm light in the middle of the sky, and a sea of clouds below: what floats between them looks light.</summary>
sealed class Sky : Canvas
{
    public Sky()
    {
        Order = -1;
        FillsWindow = true;
        Add(Light(1700, 0.3f));
        Add(Light(1100, 0.35f));
        Add(Clouds(840, 0.6f, Color.Rgb(0xDAD5FF, 0.6f), Color.Rgb(0xC9B8FF, 0.1f)));
        Add(Clouds(620, 2.1f, Color.Rgb(0xF6F0FF, 0.75f), Color.Rgb(0xE2CDFF, 0.25f)));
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
