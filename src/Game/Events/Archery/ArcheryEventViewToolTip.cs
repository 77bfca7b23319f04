using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Routines;
using TessaSort.Engine.Tweens;

namespace TessaSort.Events;

/// <summary>Says something about what the player has tapped, for a while. There is only one at a time.</summary>
sealed class ArcheryEventViewToolTip : Widget
{
    const float FADE_DURATION = 0.1f;
    const float TOOL_TIP_DURATION = 2.5f;

    Bubble? _bubble;
    Widget? _thing;

    public ArcheryEventViewToolTip() => Anchor = Anchor.Fill;

    /// <param name="make">Makes what it says, by where its tail is and whether it lies below the thing.</param>
    public void ShowToolTip(Widget thing, Func<float, bool, Bubble> make)
    {
        bool isSame = _bubble is not null && _thing == thing;
        Hide();
        // Who taps it again wants to be rid of it.
        if (isSame)
            return;
        _thing = thing;
        var point = FromWorld(new(thing.Middle, 0));
        float reach = thing.ActualSize.Y / 2;
        bool isBelow = point.Y > 0;
        // It leans to where there is room.
        float side = point.X / ActualSize.X;
        var bubble = _bubble = make(Math.Clamp(0.5f + side, 0.15f, 0.85f), isBelow);
        bubble.Offset = new Vector2(point.X, point.Y + (isBelow ? -reach : reach));
        bubble.Scale = default;
        Add(bubble).ScaleTo(1, 2 * FADE_DURATION).Eased(Ease.OutBack);
        this.After(
            TOOL_TIP_DURATION,
            () =>
            {
                if (_bubble == bubble)
                    Hide();
            }
        );
    }

    public void Hide()
    {
        if (_bubble is not { } bubble)
            return;
        _bubble = null;
        bubble.StopAll();
        bubble.ScaleTo(0, FADE_DURATION).OnKill(bubble.Destroy);
    }
}
