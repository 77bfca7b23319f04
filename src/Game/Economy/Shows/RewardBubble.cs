using TessaSort.Engine.Interface;

namespace TessaSort.Economy;

/// <summary>Says what is in a chest, and points down at it.</summary>
public sealed class RewardBubble : Widget
{
    const float ItemSize = 130;
    const int MostInRow = 3;
    const float TailSize = 56;

    public RewardBubble(IReadOnlyList<IAPReward> rewards)
    {
        Pivot = new(0.5f, 0);
        IsTouchable = false;
        var tail = Add(
            new Card
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 36),
                Angles = new(0, 0, 45),
                Size = new(TailSize),
                Rounding = 12,
                Lip = 0,
            }
        );
        tail.Tone = tail.Tone with { Top = tail.Tone.Lip, Bottom = tail.Tone.Lip };
        var items = new Grid { Columns = Math.Clamp(rewards.Count, 1, MostInRow), Spacing = 40 };
        foreach (var reward in rewards)
            items.Add(new RewardItem(reward, ItemSize));
        var card = Add(
            new Card
            {
                Anchor = Anchor.Top,
                Rounding = 52,
                Lip = 12,
                Padding = new(34, 26, 34, 40),
                Children = [items],
            }
        );
        Size = card.Size + new System.Numerics.Vector2(0, TailSize / 2);
    }
}
