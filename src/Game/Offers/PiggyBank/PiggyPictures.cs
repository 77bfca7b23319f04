using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Offers;

/// <summary>The piggy bank where it is small, with a few steps from empty to full.</summary>
static class PiggyPictures
{
    const int Steps = 8;

    static readonly Picture?[] Made = new Picture?[Steps + 1];

    public static Picture Of(PiggyBankIAPOffer piggy) => Of((float)piggy.Coins / Math.Max(1, piggy.MaxAmount));

    /// <param name="share">How full it is, from 0 to 1.</param>
    public static Picture Of(float share)
    {
        // Only a full one looks full, and only an empty one empty.
        int step =
            share <= 0 ? 0
            : share >= 1 ? Steps
            : Math.Clamp((int)(share * Steps), 1, Steps - 1);
        return Made[step] ??= new Portrait(new Piggy { Fullness = (float)step / Steps, IsBeaming = step == Steps }, 24);
    }
}
