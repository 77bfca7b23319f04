using System.Numerics;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A symbol, a text and something that ends it, side by side; any of them may be missing.</summary>
public sealed class Caption : Row, IText
{
    readonly Label _label = new() { Visible = false };
    readonly Widget _icon = new() { Visible = false };
    float _iconSize = 84;
    Vector2 _room = new(float.PositiveInfinity);

    public Caption()
    {
        Spacing = 20;
        Add(_icon);
        Add(_label);
    }

    public string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            _label.Visible = value.Length > 0;
        }
    }

    public TextStyle Style
    {
        get => _label.Style;
        set => _label.Style = value;
    }

    public Picture? Icon
    {
        get => _icon.Picture;
        set
        {
            _icon.Picture = value;
            _icon.Visible = value is not null;
            Fit();
        }
    }

    public Color IconColor
    {
        get => _icon.Color;
        set => _icon.Color = value;
    }

    /// <summary>The height of the icon.</summary>
    public float IconSize
    {
        get => _iconSize;
        set
        {
            _iconSize = value;
            Fit();
        }
    }

    /// <summary>What stands after the text, such as a price.</summary>
    public Widget? End
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value is not null)
                Add(value);
        }
    }

    /// <summary>A text that needs more shrinks, and goes on in a second line where there is room for one.</summary>
    public Vector2 Room
    {
        get => _room;
        set
        {
            _room = value;
            Fit();
        }
    }

    // What ends it may have become wider.
    protected override void ChildrenChanged()
    {
        Fit();
        base.ChildrenChanged();
    }

    void Fit()
    {
        if (_icon.Picture is { } picture)
            _icon.Size = picture.Size * (_iconSize / picture.Size.Y);
        float taken = (_icon.Visible ? _icon.Size.X + Spacing : 0) + (End is { Visible: true } end ? end.Size.X + Spacing : 0);
        _label.MostWidth = MathF.Max(1, _room.X - taken);
        _label.MostHeight = _room.Y;
        _label.Wraps = _room.Y >= 2 * _label.LeastSize;
    }
}
