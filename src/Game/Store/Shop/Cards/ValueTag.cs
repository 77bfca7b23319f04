using TessaSort.Engine.Interface;
using static TessaSort.LocalizationKeywords;

namespace TessaSort.Store;

/// <summary>How much more the player gets for his money than usual, or how much less he pays, on a round label.</summary>
sealed class ValueTag : Card, IText
{
    readonly Label _text = new() { Wraps = false };

    public ValueTag(float size, Tone? tone = null)
    {
        Pivot = new(0.5f);
        Size = new(size);
        Angles = new(0, 0, 10);
        Rounding = size / 2;
        Lip = 0.05f * size;
        Tone = tone ?? Palette.Current.Yellow;
        IsTouchable = false;
        _text.Style = Tone.Text(MathF.Max(36, 0.3f * size));
        _text.MostWidth = 0.8f * size;
        Add(_text);
    }

    /// <summary>Nothing where it is not more.</summary>
    public ValueTag(TessaIAPItem item, float size)
        : this(size) => (Text, Visible) = ($"+{GenericPercent.With(item.ExtraValuePct)}", item.ExtraValuePct > 0);

    public string Text
    {
        get => _text.Text;
        set => _text.Text = value;
    }
}
