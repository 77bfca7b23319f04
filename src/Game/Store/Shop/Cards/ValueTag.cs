using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>How much more the player gets for his money than usual, on a round label; nothing where it is not more.</summary>
sealed class ValueTag : Card
{
    public ValueTag(TessaIAPItem item, float size)
        : this($"+{item.ExtraValuePct}%", size) => Visible = item.ExtraValuePct > 0;

    public ValueTag(string value, float size)
    {
        Pivot = new(0.5f);
        Size = new(size);
        Angles = new(0, 0, 10);
        Rounding = size / 2;
        Lip = 6;
        Tone = Palette.Current.Yellow;
        IsTouchable = false;
        Add(
            new Label
            {
                Text = value,
                Style = Tone.Text(MathF.Max(36, 0.3f * size)),
                MostWidth = 0.86f * size,
                Wraps = false,
            }
        );
    }
}
