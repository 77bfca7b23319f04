using System.Numerics;

namespace TessaSort.Engine.Interface;

/// <summary>A card that says something about the thing to which its tail points. It hangs there by its tail, and no tap is meant for it.</summary>
public class Bubble : Widget
{
    const float Tail = 30;

    /// <param name="tail">Where along its edge the tail is, from 0 to 1.</param>
    /// <param name="isBelow">It lies below that thing, and not above it.</param>
    public Bubble(Widget content, float tail = 0.5f, bool isBelow = false)
    {
        Pivot = new(tail, isBelow ? 1 : 0);
        IsTouchable = false;
        var tip = Add(
            new Card
            {
                Anchor = Anchor.At(tail, isBelow ? 1 : 0),
                Pivot = new(0.5f),
                Offset = new(0, isBelow ? -Tail - 6 : Tail + 6),
                Angles = new(0, 0, 45),
                Size = new(56),
                Rounding = 12,
                Lip = 0,
            }
        );
        if (!isBelow)
            tip.Tone = tip.Tone with { Top = tip.Tone.Lip, Bottom = tip.Tone.Lip };
        var card = Add(
            new Card
            {
                Anchor = isBelow ? Anchor.Bottom : Anchor.Top,
                Rounding = 52,
                Lip = 12,
                Padding = new(34, 26, 34, 42),
                Children = [content],
            }
        );
        Size = card.Size + new Vector2(0, Tail);
    }
}
