using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Nodes;

namespace TessaSort.Engine.Input;

/// <summary>The one pointer, mouse or finger: it finds what lies under it and tells it what happens.</summary>
public sealed class Pointer : IWorldPart
{
    /// <summary>Canvas units a finger may slip during a tap.</summary>
    public const float TapSlip = 24;

    // Seconds within which two clicks are one double click.
    const double DoubleClick = 0.3;

    readonly Touch _touch = new();
    Node? _target;
    World _world = null!;
    (Node? Target, Vector2 Point, double Time) _tap = (null, default, double.MinValue);

    public bool IsDown { get; private set; }

    /// <summary>Where it is on the canvas, also while nothing is pressed.</summary>
    public Vector2 Point { get; private set; }

    public void Press(Vector2 point)
    {
        Cancel();
        Point = point;
        IsDown = true;
        (_touch.Point, _touch.Start, _touch.Delta, _touch.IsDrag) = (point, point, default, false);
        _target = Touched(point);
        // The second half of a double click is meant neither for what the first one has uncovered, nor for what it has opened.
        if (
            _world.Clock.Real - _tap.Time < DoubleClick
            && Vector2.Distance(point, _tap.Point) < TapSlip
            && (IsClosed(_tap.Target) || _target?.FindAbove<Popup>() != _tap.Target?.FindAbove<Popup>())
        )
            _target = null;
        Tell(static (target, touch) => target.Pressed(touch));
    }

    public void Move(Vector2 point)
    {
        var delta = point - Point;
        if (delta == Vector2.Zero)
            return;
        Point = point;
        if (!IsDown)
        {
            if (_world.Of<Hovering>() is { IsNeeded: true } hovering)
                hovering.Move(Find(point));
            return;
        }
        _touch.Point = point;
        _touch.Delta = delta;
        if (!_touch.IsDrag && Vector2.Distance(point, _touch.Start) > TapSlip)
        {
            _touch.IsDrag = true;
            OfferAbove();
        }
        Tell(static (target, touch) => target.Dragged(touch));
    }

    public void Release(Vector2 point)
    {
        if (!IsDown)
            return;
        Move(point);
        IsDown = false;
        Tell(static (target, touch) => target.Released(touch));
        if (!_touch.IsDrag)
        {
            if (_target is not null)
                _tap = (_target, point, _world.Clock.Real);
            Tell(static (target, touch) => target.Tapped(touch));
        }
        _target = null;
    }

    /// <summary>The window lost the finger: no release will come, and none is meant.</summary>
    public void Cancel()
    {
        if (!IsDown)
            return;
        IsDown = false;
        Tell(static (target, _) => target.Cancelled());
        _target = null;
    }

    /// <summary>The button that Enter presses: the only one that answers it and that a finger could press now.</summary>
    public Button? FindAnswerToEnter() =>
        _world
            .Root.FindAll<Button>()
            .Where(button =>
                button is { IsActive: true, AnswersEnter: true } && IsInWindow(button.Middle) && Touched(button.Middle) == button
            )
            .ToArray()
            is [var only]
            ? only
            : null;

    public void PressEnter()
    {
        if (IsDown)
            return;
        // Where nothing has a place of its own.
        var edge = new Vector2(1 - _world.Screen.Canvas.X / 2, 0);
        if ((FindAnswerToEnter()?.Middle ?? (Touched(edge) is ITouchable { WaitsForTap: true } ? edge : null)) is not Vector2 point)
            return;
        // Wherever the first one was, the second of two quick ones is half a double click.
        _tap.Point = point;
        Press(point);
        Release(point);
    }

    /// <summary>Tells what lies under the pointer, and then what that lies in, until somebody makes use of it.</summary>
    public void Wheel(Vector2 notches)
    {
        for (var node = IsDown ? null : Find(Point); node is not null; node = node.Parent)
            if (node is ITouchable touchable && touchable.Wheeled(notches))
                return;
    }

    void IWorldPart.Joined(Node node) => _world = node.World;

    // A list takes over the finger that went down on its button once it drags.
    void OfferAbove()
    {
        for (var node = _target?.Parent; node is not null; node = node.Parent)
        {
            if (node is not ITouchable above || !above.Claims(_touch))
                continue;
            Tell(static (target, _) => target.Cancelled());
            _target = node;
            Tell(static (target, touch) => target.Pressed(touch));
            return;
        }
    }

    // What has slid out of it lies below nothing that covers the window.
    bool IsInWindow(Vector2 point) => Vector2.Clamp(point, -_world.Screen.Window / 2, _world.Screen.Window / 2) == point;

    // A badge or a card is part of the button it lies in.
    Node? Touched(Vector2 point)
    {
        var hit = Find(point);
        return hit?.FindAbove<ITouchable>() as Node ?? hit;
    }

    Node? Find(Vector2 point)
    {
        var views = _world.Of<Views>().FromBelow;
        for (int i = views.Length - 1; i >= 0; i--)
            if (views[i].Hit(point) is { } hit)
                return hit;
        return null;
    }

    static bool IsClosed(Node? node)
    {
        for (var above = node; above is not null; above = above.Parent)
            if (above is Widget { IsTouchable: false })
                return true;
        return node is { IsGone: true };
    }

    void Tell(Action<ITouchable, Touch> what)
    {
        if (_target is not ITouchable target)
            return;
        if (!_target.IsActive)
        {
            // It was hidden under the finger. Should it come back, this touch is no longer its own.
            if (!_target.IsGone)
                _world.Guard(target, static target => target.Cancelled());
            _target = null;
            return;
        }
        _world.Guard(_target, _ => what(target, _touch));
    }
}
