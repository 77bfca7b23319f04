using TessaSort.Economy;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Events;

/// <summary>A kind of donut.</summary>
/// <param name="type">Its number, by which it is kept.</param>
public sealed class DonutColorInfo(int type)
{
    public int Type => type;

    public Picture Sprite => field ??= type == 1 ? RewardTypes.Donuts.Icon : new Portrait(Donut.Make(type - 1), Color.White, 68);

    /// <summary>What splashes when it lies in the wrong place.</summary>
    public Color Icing => Donut.Icings[type - 1];
}
