using TessaSort.Engine.Pictures;

namespace TessaSort.Engine.Interface;

/// <summary>An amount, or a few words, on a round bar.</summary>
public class Pill : Card, IText
{
    // It stands still while the seconds of a countdown change.
    const float GrowthStep = 20;

    float _textSize = 84;
    float _growth;
    float _width;
    float _grown = -1;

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

    /// <summary>How much wider than its size it may become for words that need it.</summary>
    public float Growth
    {
        get => _growth;
        set
        {
            _growth = value;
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

    protected override void ChildrenChanged()
    {
        base.ChildrenChanged();
        Grow();
    }

    protected override void Redraw()
    {
        base.Redraw();
        if (Size.X != _grown)
            _width = Size.X;
        Caption.Style = Shown.Text(TextSize);
        // A low one has a single line, which brings air of its own.
        Caption.Room = new((Growth > 0 ? _width + Growth : Face.Width) - Ends, Face.Height - (Face.Height < 96 ? 12 : 24));
        Grow();
    }

    // Letters are lower than the pill, and reach into its round ends.
    float Ends => MathF.Max(40, 0.85f * MathF.Min(Rounding, Face.Height / 2));

    void Grow()
    {
        if (Growth == 0)
            return;
        float more = MathF.Max(0, Caption.Size.X + Ends - _width);
        _grown = _width + GrowthStep * MathF.Ceiling(more / GrowthStep);
        Size = Size with { X = _grown };
    }
}
