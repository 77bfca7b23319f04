using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Meta;

/// <summary>The event's bar in the main menu, as long as the player can win something there.</summary>
sealed class SpecialMetaSign : Widget, IFrame
{
    readonly SpecialMetaSystem _system;
    readonly Action _tapped;
    readonly Action _ended;
    SpecialMetaProgressBar? _bar;

    /// <param name="ended">Its time has ended before the player's eyes.</param>
    public SpecialMetaSign(SpecialMetaSystem system, Action tapped, Action ended) =>
        (_system, _tapped, _ended, Anchor) = (system, tapped, ended, Anchor.Fill);

    protected override void Enabled() => Show();

    void IFrame.Frame() => Show();

    void Show()
    {
        if (_system.IsEligibleForReward == _bar is not null)
            return;
        if (_bar is not null)
        {
            _bar.Destroy();
            _bar = null;
            _ended();
        }
        else
            _bar = Add(new SpecialMetaProgressBar(_system, canShowTimer: true) { Offset = new(0, -196), Clicked = _tapped });
    }
}
