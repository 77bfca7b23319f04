using TessaSort.Engine.Interface;
using TessaSort.Engine.Pictures;

namespace TessaSort.Level;

/// <summary>At the corner of a button: what the player gets for pressing it.</summary>
sealed class PromiseTag : Pill
{
    public PromiseTag(Picture icon, string amount)
    {
        Anchor = Anchor.TopLeft;
        Pivot = new(0.5f);
        Offset = new(20, 4);
        Size = new(176, 80);
        Lip = 8;
        Tone = Palette.Current.Dark;
        TextSize = 46;
        IconSize = 70;
        Icon = icon;
        Text = amount;
        IsTouchable = false;
    }
}
