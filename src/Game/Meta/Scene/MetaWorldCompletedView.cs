/*
 * Shows a finished world's name on a banner over confetti, then removes itself. The constructor
 * builds the widgets. Once started, a single tween sequence grows the banner, holds it and shrinks
 * it, and the end of that sequence destroys the whole canvas, so no caller has to close it.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Meta;

/// <summary>Paper in the air and the name of a world that is finished, until its chest comes.</summary>
sealed class MetaWorldCompletedView : Canvas
{
    /// <summary>
    /// Seconds at full size; with 0.35 to grow and 0.2 to shrink, the banner lasts 3.25.
    /// </summary>
    const float Stay = 2.7f;

    readonly Banner _banner = new()
    {
        Anchor = Anchor.Top,
        Pivot = new(0.5f),
        Offset = new(0, -230),
        Size = new(820, 164),
    };

    public MetaWorldCompletedView(string name, Tone tone)
    {
        Order = 2;
        IsTouchable = false;
        (_banner.Text, _banner.Tone) = (name, tone);
        Add(new Confetti { Delay = 0 });
        Add(_banner);
        _banner.Add(
            new Label
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f, 1),
                Offset = new(0, -30),
                KeyWord = MetaUpgradeViewTxt,
                Style = Palette.Current.Yellow.Text(72),
            }
        );
    }

    protected override void Started()
    {
        // Set before the first tween, which would otherwise start at full size and have nothing to
        // grow.
        _banner.Scale = default;
        _banner
            .Sequence()
            .Append(_banner.ScaleTo(1, 0.35f).Eased(Ease.OutBack))
            .Wait(Stay)
            .Append(_banner.ScaleTo(0, 0.2f).Eased(Ease.InBack))
            .OnKill(Destroy);
    }
}
