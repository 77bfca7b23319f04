using TessaSort.Engine.Input;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>Shows one bubble at a time, which goes with the next tap.</summary>
sealed class StickerHuntSpeechBubble : Node, IFrame
{
    Widget? _bubble;
    Widget? _closed;
    bool _wasLifted;

    /// <summary>A second tap on the same thing closes its bubble.</summary>
    public void ToggleBubble(Widget place, Widget bubble)
    {
        if (_closed == place)
            return;
        Hide();
        // The finger that opens it is still down.
        _wasLifted = false;
        _bubble = place.Add(bubble);
        bubble.Scale = default;
        bubble.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }

    void IFrame.Frame()
    {
        if (!World.Of<Pointer>().IsDown)
            (_wasLifted, _closed) = (true, null);
        else if (_wasLifted && _bubble is not null)
            Hide();
    }

    void Hide()
    {
        _closed = _bubble?.Parent as Widget;
        _bubble?.Destroy();
        _bubble = null;
    }
}
