using System.Numerics;
using TessaSort.Engine.Drawing;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>
/// A text. It is as large as its letters, which wrap and shrink to stay within the room they have: <see cref="MostWidth"/> and
/// <see cref="MostHeight"/>, or the widget's own box where that is stretched by its anchor.
/// </summary>
/// <remarks>
/// Tags change the look of single words: <c>size=80</c> or <c>size=120%</c>, <c>color=#RRGGBB</c>, <c>b</c> (heavy), <c>sup</c>
/// (raised), <c>link=id</c>, each in angle brackets with its closing tag, and <c>br</c>.
/// </remarks>
public class Label : Widget, IText, ITouchable
{
    string _text = "";
    TextStyle _style = new(50, Color.White);
    Room _limits = Room.Endless;
    Room _room;
    Lettering? _lettering;
    bool _isLiteral;

    /// <summary>The player tapped the words of a link.</summary>
    public event Action<string>? LinkTapped;

    public string Text
    {
        get => _text;
        set => Change(ref _text, value);
    }

    public TextStyle Style
    {
        get => _style;
        set => Change(ref _style, value);
    }

    public float MostWidth
    {
        get => _limits.Width;
        set => Change(ref _limits, _limits with { Width = value });
    }

    public float MostHeight
    {
        get => _limits.Height;
        set => Change(ref _limits, _limits with { Height = value });
    }

    /// <summary>The letters never shrink below this size.</summary>
    public float LeastSize
    {
        get => _limits.LeastSize;
        set => Change(ref _limits, _limits with { LeastSize = value });
    }

    /// <summary>Whether a line that is too long goes on in the next one, or only shrinks.</summary>
    public bool Wraps
    {
        get => _limits.Wraps;
        set => Change(ref _limits, _limits with { Wraps = value });
    }

    /// <summary>For what others wrote, such as their names: letter by letter in one line, whatever tags or breaks are in it, and no
    /// longer than its place.</summary>
    public bool IsLiteral
    {
        get => _isLiteral;
        set => Change(ref _isLiteral, value);
    }

    protected internal override Box PictureBox
    {
        get
        {
            var box = Box;
            if (_lettering is not { Size: var size })
                return box;
            float left = _style.Align switch
            {
                Align.Left => box.Left,
                Align.Right => box.Right - size.X,
                _ => box.Center.X - size.X / 2,
            };
            float top = box.Center.Y + size.Y / 2;
            return new(left, top - size.Y, left + size.X, top);
        }
    }

    /// <summary>Only links answer the finger; elsewhere it reaches what lies below.</summary>
    protected internal override bool Covers(Vector2 point) => LinkAt(point) is not null;

    void ITouchable.Tapped(Touch touch)
    {
        var inside = FromWorld(new(touch.Point, 0));
        if (LinkAt(new(inside.X, inside.Y)) is { } link)
            World.Tell(LinkTapped, listener => listener(link));
    }

    protected override void Resized()
    {
        if (_room != RoomNow)
            Set();
    }

    Room RoomNow
    {
        get
        {
            var limits = _limits with { Wraps = Wraps && !_isLiteral };
            if (Parent is not Widget parent)
                return limits;
            var size = ActualSize;
            return limits with
            {
                Width = MathF.Min(IsWide ? size.X : parent.TextWidth, _limits.Width),
                Height = Anchor.Min.Y < Anchor.Max.Y ? MathF.Min(size.Y, _limits.Height) : _limits.Height,
            };
        }
    }

    string? LinkAt(Vector2 point)
    {
        var box = PictureBox;
        return _lettering?.LinkAt(new(point.X - box.Left, box.Top - point.Y));
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Set();
    }

    void Set()
    {
        _room = RoomNow;
        _lettering =
            _text.Length == 0 ? null
            : _isLiteral ? Lettering.Literal(_text, _style, _room)
            : new(_text, _style, _room);
        Picture = _lettering is { Size.X: > 0 } ? _lettering : null;
        Size = _lettering?.Size ?? default;
    }
}
