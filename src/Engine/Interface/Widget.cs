using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Nodes;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A box of the interface. It hangs on its parent's box by its <see cref="Anchor"/>; <see cref="Offset"/> moves it from there,
/// in canvas units, y up. Children lie on top of it, the last one uppermost.
/// </summary>
public class Widget : Node
{
    Anchor _anchor = Anchor.Center;
    Vector2? _pivot;
    Vector2 _size;
    Edges _insets;

    public Anchor Anchor
    {
        get => _anchor;
        set => Change(ref _anchor, value);
    }

    /// <summary>The point of the widget that hangs on the anchor and about which it turns and grows; by default it follows the anchor.</summary>
    public Vector2 Pivot
    {
        get => _pivot ?? Anchor.Middle;
        set => Change(ref _pivot, value);
    }

    /// <summary>Its size along the axes on which it is not stretched.</summary>
    public Vector2 Size
    {
        get => _size;
        set => Change(ref _size, value);
    }

    /// <summary>How far it stays from its parent's edges along the axes on which it is stretched.</summary>
    public Edges Insets
    {
        get => _insets;
        set => Change(ref _insets, value);
    }

    /// <summary>How far it lies from where it hangs.</summary>
    public Vector2 Offset
    {
        get => new(Position.X, Position.Y);
        set => Position = new(value, Position.Z);
    }

    /// <summary>What fills its box.</summary>
    public Picture? Picture { get; set; }

    /// <summary>Colours its picture.</summary>
    public Color Color { get; set; } = Color.White;

    /// <summary>How much of it and all below it can be seen, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether it and all below it answer the finger.</summary>
    public bool IsTouchable { get; set; } = true;

    /// <summary>It keeps touches from what lies below it, also when it does nothing with them.</summary>
    public bool StopsTouches { get; set; }

    /// <summary>Cuts off what its children show outside its box.</summary>
    public bool Clips { get; set; }

    /// <summary>Its width and height as they are now, stretched or not.</summary>
    public Vector2 ActualSize
    {
        get
        {
            if (_anchor.Min == _anchor.Max)
                return _size;
            var stretched = ParentSize * (_anchor.Max - _anchor.Min) - _insets.Sum;
            return new(
                _anchor.Min.X < _anchor.Max.X ? MathF.Max(0, stretched.X) : _size.X,
                _anchor.Min.Y < _anchor.Max.Y ? MathF.Max(0, stretched.Y) : _size.Y
            );
        }
    }

    /// <summary>Its box in its own space, whose origin is the pivot.</summary>
    public Box Box
    {
        get
        {
            var size = ActualSize;
            var low = -Pivot * size;
            return new(low.X, low.Y, low.X + size.X, low.Y + size.Y);
        }
    }

    /// <summary>The middle of its box on the canvas, whatever point it hangs on: where things fly to.</summary>
    public Vector2 Middle
    {
        get
        {
            var middle = ToWorld(new(Box.Center, 0));
            return new(middle.X, middle.Y);
        }
    }

    /// <summary>What its children hang on: its whole box, or the part of it in which they shall look centred.</summary>
    protected virtual Box Face => Box;

    /// <summary>Where its picture is shown: in its whole box, unless it has a place of its own there.</summary>
    protected internal virtual Box PictureBox => Box;

    /// <summary>How wide a text in it becomes before it goes on in the next line, unless the text has its own limit.</summary>
    protected internal virtual float TextWidth => float.PositiveInfinity;

    /// <summary>It is as wide as its parent lets it be.</summary>
    protected internal bool IsWide => _anchor.Min.X < _anchor.Max.X;

    protected override Matrix4x4 LocalTransform => Space.Place(Position + new Vector3(Hanging, 0), Rotation, Scale);

    protected override void PlaceAt(Vector3 point) => Position = point - new Vector3(Hanging, 0);

    protected override void ParentChanged() => OuterResized();

    /// <summary>Its size or its parent's may have changed.</summary>
    protected virtual void Resized() { }

    /// <summary>Whether a point of its own space belongs to it; round things may say no to their corners.</summary>
    protected internal virtual bool Covers(Vector2 point) => Box.Contains(point);

    /// <summary>Shows what lies between its own picture and its children.</summary>
    protected internal virtual void Paint(DrawList list, float alpha, Box? clip) { }

    /// <summary>Puts the middle of its box at a point of its parent's space, wherever it hangs.</summary>
    internal void CenterAt(Vector2 point) => PlaceAt(new(point + (Pivot - new Vector2(0.5f)) * ActualSize, Position.Z));

    /// <summary>Its face changed, and all that hangs on it follows.</summary>
    protected void FaceChanged()
    {
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is Widget widget)
                widget.OuterResized();
    }

    void OuterResized()
    {
        Moved();
        Resized();
        FaceChanged();
    }

    Vector2 ParentSize => (Parent as Widget)?.Face.Size ?? Vector2.Zero;

    // Where the pivot rests within the parent's space.
    Vector2 Hanging
    {
        get
        {
            if (Parent is not Widget parent)
                return Vector2.Zero;
            var box = parent.Face;
            var low = new Vector2(box.Left, box.Bottom);
            var place = low + box.Size * Vector2.Lerp(_anchor.Min, _anchor.Max, 0.5f);
            var pivot = Pivot;
            if (_anchor.Min.X < _anchor.Max.X)
                place.X = float.Lerp(
                    low.X + box.Width * _anchor.Min.X + _insets.Left,
                    low.X + box.Width * _anchor.Max.X - _insets.Right,
                    pivot.X
                );
            if (_anchor.Min.Y < _anchor.Max.Y)
                place.Y = float.Lerp(
                    low.Y + box.Height * _anchor.Min.Y + _insets.Bottom,
                    low.Y + box.Height * _anchor.Max.Y - _insets.Top,
                    pivot.Y
                );
            return place;
        }
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        OuterResized();
        (Parent as Widget)?.ChildrenChanged();
    }
}
