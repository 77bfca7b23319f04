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
    /// <param name="isSudden">At once, as before the first frame.</param>
    public void Show(IslandRecipe island, bool isSudden = false)
    {
        var before = _shown;
        var (top, bottom) = (IslandRecipe.ColorOf(island.Sky[0]), IslandRecipe.ColorOf(island.Sky[^1]));
        _shown = Add(new Widget { Anchor = Anchor.Fill, Picture = new Gradient(top, Color.Mix(top, bottom, 0.6f), bottom) });
        if (isSudden || before is null)
        {
            before?.Destroy();
            return;
        }
        _shown.Alpha = 0;
        _shown.FadeTo(1, Seconds).OnComplete(before.Destroy);
    }
}
