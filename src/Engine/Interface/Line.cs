using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>A line of a card: a symbol, its name, and at the far end what can be done about it.</summary>
public sealed class Line : Widget, IText
{
    const float Indent = 112;

    readonly Widget _icon = new() { Anchor = Anchor.Left, Size = new(84) };
    readonly Label _label;
    readonly Widget _control;

    public Line(Picture icon, float width, Widget control)
    {
        _icon.Picture = icon;
        _control = control;
        _control.Anchor = Anchor.Right;
        _label = new()
        {
            Anchor = Anchor.Left,
            Offset = new(Indent, 0),
            Style = new(50, Palette.Current.Card.Ink) { Align = Align.Left },
            MostWidth = width - Indent - 40 - control.Size.X,
            MostHeight = 112,
        };
        Size = new(width, 125);
        Add(_icon);
        Add(_label);
        Add(_control);
    }

    public string Text
    {
        get => _label.Text;
        set => _label.Text = value;
    }
}
