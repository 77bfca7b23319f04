using System.Numerics;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.Screens;

/// <summary>Where one counter of the header stands. It has a layer of its own, and so can lie in front of a popup or behind it.</summary>
sealed class HeaderSlot : Canvas
{
    const float SlideTime = 0.3f;

    readonly Widget _counter;
    Vector3 _place;
    bool _isShown;
    Tween? _sliding;

    public HeaderSlot(Widget counter)
    {
        _counter = Add(counter);
        _counter.Anchor = Anchor.Top;
        Visible = false;
    }

    // From its place to where it cannot be seen.
    Vector3 Up => new(0, 320 + World.Screen.Margin.Y, 0);

    /// <summary>Slides it there or out of sight, unless it is there already.</summary>
    public void Show(bool isShown, Vector2 place)
    {
        if (isShown == _isShown && (!isShown || _place == new Vector3(place, 0)))
            return;
        _sliding?.Stop();
        if (isShown)
            _place = new(place, 0);
        if (isShown && !Visible)
            _counter.Position = _place + Up;
        _isShown = isShown;
        Visible = true;
        _sliding = isShown
            ? _counter.MoveTo(_place, SlideTime).Eased(Ease.OutBack)
            : _counter.MoveTo(_place + Up, SlideTime).Eased(Ease.InBack).OnComplete(() => Visible = false);
    }

    /// <summary>Another screen comes, and it comes anew.</summary>
    public void Clear()
    {
        _sliding?.Stop();
        _isShown = Visible = false;
    }
}
