using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;
using TessaSort.Engine.Tweens;

namespace TessaSort.Engine.Interface;

/// <summary>
/// Shows a part of what is longer than itself. A drag moves it, also one that began on a button in it; let go, it glides on, and past
/// its ends it gives way softly and comes back.
/// </summary>
public sealed class ScrollList : Widget, ITouchable, IFrame
{
    // In canvas units a second.
    const float Still = 30;
    const float Flying = 400;

    // What a notch of the mouse wheel adds.
    const float WheelSpeed = 700;

    const float Friction = 3;
    const float Pull = 14;

    // How readily it follows the finger past its ends.
    const float Give = 0.55f;

    const float EndLength = 90;

    readonly Widget _start = new() { Visible = false };
    readonly Widget _end = new() { Visible = false };
    bool _isHeld;
    float _finger;
    float _dragged;
    Tween? _rolling;

    public ScrollList()
    {
        Size = new(900, 1000);
        Clips = true;
        Add(_start);
        Add(_end);
    }

    /// <summary>It runs from left to right instead of from top to bottom.</summary>
    public bool IsSideways
    {
        get;
        set
        {
            field = value;
            Hang();
        }
    }

    /// <summary>It shows something by itself, and no finger pulls at it meanwhile. What lies in it can be used.</summary>
    public bool IsBusy { get; set; }

    /// <summary>What it shows: a column, a row or a grid, stretched across the list.</summary>
    public Widget? Content
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value is not null)
                MoveChild(Add(value), 0);
            Hang();
        }
    }

    /// <summary>The colour behind it. What goes on beyond its ends fades into that.</summary>
    public Color? Backdrop
    {
        get;
        set
        {
            field = value;
            _start.Picture = _end.Picture = value is { } color ? new Gradient(color, color.Fade(0.6f), color.Fade(0)) : null;
        }
    }

    /// <summary>The room before the first and after the last thing in it.</summary>
    public float Margin
    {
        get;
        set
        {
            field = value;
            Place = Place;
        }
    }

    /// <summary>How far it is scrolled from its start.</summary>
    public float Place
    {
        get;
        set
        {
            field = value;
            if (Content is not { } content)
                return;
            // On whole pixels all that is shown moves as one.
            float sharpness = IsActive ? World.Screen.Sharpness : 1;
            float shown = MathF.Round((value - Margin) * sharpness) / sharpness;
            content.Offset = IsSideways ? new(-shown, 0) : new(0, shown);
            _start.Visible = value > 0;
            _end.Visible = value < End;
        }
    }

    /// <summary>The place at which its end is shown.</summary>
    public float End => Content is { } content ? MathF.Max(0, Along(content.ActualSize) + 2 * Margin - Along(ActualSize)) : 0;

    /// <summary>The place at which something in it stands first, or as far up as the end lets it.</summary>
    public float PlaceOf(Widget shown)
    {
        if (Content is not { } content)
            return 0;
        var corner = content.FromWorld(shown.ToWorld(new(shown.Box.Left, shown.Box.Top, 0)));
        return Math.Clamp(IsSideways ? corner.X - content.Box.Left : content.Box.Top - corner.Y, 0, End);
    }

    /// <summary>Rolls to a place by itself, unless the player takes over.</summary>
    public void RollTo(float place, float seconds)
    {
        Stop();
        _rolling = this.Count(Place, Math.Clamp(place, 0, End), seconds, now => Place = now).Eased(Ease.OutCubic);
    }

    bool ITouchable.Claims(Touch touch)
    {
        var way = Vector2.Abs(touch.Point - touch.Start);
        return !IsBusy && End > 0 && Along(way) > Along(new(way.Y, way.X));
    }

    void ITouchable.Pressed(Touch touch)
    {
        if (IsBusy)
            return;
        Stop();
        _isHeld = true;
        _dragged = 0;
        // No finger pulls it past its end by its whole length, but when most of what it shows is taken away, it may stand there.
        float beyond = Math.Clamp(Beyond / Along(ActualSize), -0.9f, 0.9f);
        _finger = Place - Beyond + Along(ActualSize) / Give * beyond / (1 - MathF.Abs(beyond));
    }

    void ITouchable.Dragged(Touch touch)
    {
        if (!_isHeld || End <= 0 || !touch.IsDrag)
            return;
        float before = Place;
        _finger += IsSideways ? -touch.Delta.X : touch.Delta.Y;
        float end = Math.Clamp(_finger, 0, End);
        float beyond = Give * (_finger - end) / Along(ActualSize);
        Place = end + Along(ActualSize) * beyond / (1 + MathF.Abs(beyond));
        _dragged += Place - before;
    }

    void ITouchable.Released(Touch touch) => _isHeld = false;

    void ITouchable.Cancelled() => _isHeld = false;

    bool ITouchable.Wheeled(Vector2 notches)
    {
        if (IsBusy || End <= 0)
            return false;
        _rolling?.Stop();
        Speed -= WheelSpeed * (IsSideways && notches.X != 0 ? notches.X : notches.Y);
        return true;
    }

    void IFrame.Frame()
    {
        float delta = World.Clock.Delta;
        if (delta <= 0)
            return;
        if (_isHeld)
        {
            // A finger that rests before it lets go throws nothing.
            Speed = float.Lerp(Speed, _dragged / delta, 0.4f);
            _dragged = 0;
            return;
        }
        if (Speed == 0 && Beyond == 0)
            return;
        if (Beyond != 0)
        {
            Speed *= MathF.Exp(-Pull * delta);
            float rest = Beyond * MathF.Exp(-Pull * delta);
            Place = (Beyond < 0 ? 0 : End) + (MathF.Abs(rest) < 0.5f ? 0 : rest);
        }
        Place += Speed * delta;
        Speed = MathF.Abs(Speed) < Still ? 0 : Speed * MathF.Exp(-Friction * delta);
    }

    // What it shows may have grown or shrunk.
    protected override void ChildrenChanged() => Place = Place;

    protected override void Resized()
    {
        var size = ActualSize;
        _start.Pivot = _end.Pivot = new(0.5f, 1);
        _start.Size = _end.Size = new(IsSideways ? size.Y : size.X, EndLength);
        Place = Place;
    }

    protected override void Disabled()
    {
        _isHeld = false;
        Speed = 0;
        Place = Math.Clamp(Place, 0, End);
    }

    void Stop()
    {
        _rolling?.Stop();
        Speed = 0;
    }

    // What flies past cannot be aimed at: a touch then only stops the list.
    float Speed
    {
        get;
        set
        {
            field = value;
            Content?.IsTouchable = MathF.Abs(value) < Flying;
        }
    }

    float Beyond => Place < 0 ? Place : MathF.Max(0, Place - End);

    float Along(Vector2 size) => IsSideways ? size.X : size.Y;

    void Hang()
    {
        (_start.Anchor, _end.Anchor) = IsSideways ? (Anchor.Left, Anchor.Right) : (Anchor.Top, Anchor.Bottom);
        // A list may end between two pixels.
        _start.Offset = IsSideways ? new(-2, 0) : new(0, 2);
        _end.Offset = -_start.Offset;
        _start.Angles = new(0, 0, IsSideways ? 90 : 0);
        _end.Angles = new(0, 0, IsSideways ? -90 : 180);
        if (Content is { } content)
            content.Anchor = IsSideways ? Anchor.FillLeft : Anchor.FillTop;
        Resized();
    }
}
