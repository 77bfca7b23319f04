using TessaSort.Engine.Interface;

namespace TessaSort.Offers;

/// <summary>How much more the player gets, or how much less he pays, on a round label.</summary>
sealed class PiggyTag : Card, IText
{
    readonly Label _text = new() { Wraps = false };

    public PiggyTag(float size, Tone tone)
    {
        Pivot = new(0.5f);
        Size = new(size);
        Angles = new(0, 0, 10);
        Rounding = size / 2;
        Lip = 0.05f * size;
        Tone = tone;
        IsTouchable = false;
        _text.Style = tone.Text(MathF.Max(36, 0.3f * size));
        _text.MostWidth = 0.76f * size;
        Add(_text);
    }

    public string Text
    {
        get => _text.Text;
        set => _text.Text = value;
    }
}
