using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Offers;

/// <summary>The piggy bank where it is small, with a few steps from empty to full.</summary>
static class PiggyPictures
{
    const int Steps = 8;

    static readonly Dictionary<(int Step, bool IsSuper), Picture> Made = [];

    public static Picture Of(PiggyBankIAPOffer piggy) => Of(piggy.Fullness, piggy.IsSuperPiggyActive);

    /// <param name="share">How full it is, from 0 to 1.</param>
    public static Picture Of(float share, bool isSuper = false)
    {
        // Only a full one looks full, and only an empty one empty.
        int step =
            share <= 0 ? 0
            : share >= 1 ? Steps
            : Math.Clamp((int)(share * Steps), 1, Steps - 1);
        if (!Made.TryGetValue((step, isSuper), out var picture))
        {
            var piggy = new Piggy(isSuper) { Fullness = (float)step / Steps, IsBeaming = step == Steps };
            Made.Add((step, isSuper), picture = new Portrait(piggy, 24));
        }
        return picture;
    }
}
