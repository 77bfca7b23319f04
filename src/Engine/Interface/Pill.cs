using System.Numerics;
using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>An amount, or a few words, on a round bar.</summary>
public class Pill : Card, IText
{
    float _textSize = 84;

    public Pill()
    {
        Size = new(573, 140);
        Rounding = 70;
        Lip = 10;
        IconSize = 112;
        Tone = Palette.Current.Inlay;
        Add(Caption);
    }

    public string Text
    {
        get => Caption.Text;
        set => Caption.Text = value;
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
        get => Caption.Icon;
        set => Caption.Icon = value;
    }

    /// <summary>Colours a white icon.</summary>
    public Color IconColor
    {
        get => Caption.IconColor;
        set => Caption.IconColor = value;
    }

    /// <summary>The height of its icon.</summary>
    public float IconSize
    {
        get => Caption.IconSize;
        set => Caption.IconSize = value;
    }

    protected Caption Caption { get; } = new();

    protected override void Redraw()
    {
        base.Redraw();
        Caption.Style = Shown.Text(TextSize);
        Caption.Room = Face.Size - new Vector2(MathF.Max(40, 1.2f * MathF.Min(Rounding, Face.Height / 2)), 24);
    }
}
