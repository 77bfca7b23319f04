/*
 * Shows a notice under the caller's title, with fixed words and an egg that is set moving once the
 * view has started; Create may give null, so a caller cannot count on a view.
 */
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.App;

/// <summary>Stands where there is nothing to see yet.</summary>
public sealed class ComingSoonView(LocalizedText headerName)
    : NoticeView(headerName, TessaClubComingSoonTxt, new(Niche.Morning(560), 420), new Portrait(PromptToys.Egg, Color.White, 14), 540)
{
    public static ComingSoonView? Create(LocalizedText headerName) => Open(() => new ComingSoonView(headerName));

    // Something stirs in it.
    protected override void Started() => Toy.Breathe(() => Toy.PunchAngles(new(0, 0, 9), 0.5f));
}
