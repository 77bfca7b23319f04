using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Meta;

/// <summary>The event's bar in the main menu, as long as the player can win something there.</summary>
sealed class SpecialMetaSign : Widget, IFrame
{
    readonly SpecialMetaSystem _system;
    readonly Action _tapped;
    SpecialMetaProgressBar? _bar;

    public SpecialMetaSign(SpecialMetaSystem system, Action tapped) => (_system, _tapped, Anchor) = (system, tapped, Anchor.Fill);

    protected override void Enabled() => Show();

    void IFrame.Frame() => Show();

    void Show()
    {
        if (_system.IsEligibleForReward == _bar is not null)
            return;
        _bar?.Destroy();
        _bar = null;
        if (_system.IsEligibleForReward)
            _bar = Add(new SpecialMetaProgressBar(_system, canShowTimer: true) { Offset = new(0, -196), Clicked = _tapped });
    }
}
