/*
 * Builds the calendar from stacked sheets, a red head, two rings and the coin of Treasures, and
 * keeps one portrait of it as the icon.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Shapes;
using static TessaSort.Economy.Paints;
using static TessaSort.Engine.Pictures.Color;

namespace TessaSort.Economy;

/// <summary>A calendar on which today is a coin. It lies on its back.</summary>
static class CoinCalendar
{
    /// <summary>
    /// Made at the first request and then kept, so the mesh is built only once.
    /// </summary>
    public static Picture Icon => field ??= new Portrait(Make(), White, 66, -8);

    static Mesh Make()
    {
        // One sheet serves three times. Each lies 0.13 above the last and is 0.16 thick, so no gap
        // shows between them.
        var sheet = Shape.Box(1.7f, 0.16f, 1.66f, 0.07f);
        var ring = Shape.Tube(0.07f, (0, 0.3f, 0.62f), (0, 0.66f, 0.74f), (0, 0.6f, 1), (0, 0.2f, 1.02f));
        return new MeshBuilder()
            .Add(sheet, Rgb(0xC9CFF2), at: new(0.05f, 0, -0.06f))
            .Add(sheet, Rgb(0xE3E7FB), at: new(0.02f, 0.13f, -0.03f))
            .Add(sheet, White, at: new(0, 0.26f, 0))
            .Add(Shape.Box(1.74f, 0.3f, 0.46f, 0.09f), Red, at: new(0, 0.2f, 0.64f))
            .AddPair(ring, LightGold, at: new(0.46f, 0, 0))
            .Add(Treasures.Coin, White, at: new(0, 0.42f, -0.2f), scale: new(1.06f))
            .Build();
    }
}
