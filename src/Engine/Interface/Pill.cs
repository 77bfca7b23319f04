using System.Numerics;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>An amount, or a few words, on a round bar.</summary>
public class Pill : Card
{
    readonly Caption _caption = new();
    float _textSize = 84;

    public Pill()
    {
        Size = new(573, 140);
        Rounding = 70;
        Lip = 10;
        IconSize = 112;
        Tone = Palette.Current.Inlay;
        Add(_caption);
    }

    public string Text
    {
        get => _caption.Text;
        set => _caption.Text = value;
    }

    public float TextSize
    {
        get => _textSize;
        set
        {
            _textSize = value;
            Redraw();
        }
    }

    public Picture? Icon
    {
        get => _caption.Icon;
        set => _caption.Icon = value;
    }

    /// <summary>The height of its icon.</summary>
    public float IconSize
    {
        get => _caption.IconSize;
        set => _caption.IconSize = value;
    }

    protected override void Redraw()
    {
        base.Redraw();
        _caption.Style = Shown.Text(TextSize);
        _caption.Room = Face.Size - new Vector2(MathF.Max(40, 1.2f * MathF.Min(Rounding, Face.Height / 2)), 24);
    }
}
