/*
 * Builds a speech bubble in its constructor: a card with a grid of rewards, and a turned square at
 * its foot as the tail.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.LiveOps;

/// <summary>Says what is in a chest.</summary>
sealed class StackStreakRewardBubble : Widget
{
    const float ItemSize = 130;
    const int MostInRow = 3;

    public StackStreakRewardBubble(IReadOnlyList<IAPReward> rewards)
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
                Size = new(56),
                Rounding = 12,
                Lip = 0,
            }
        );
        // The tail sticks out under the card's lip, so its face takes the lip's colour throughout.
        tail.Tone = tail.Tone with { Top = tail.Tone.Lip, Bottom = tail.Tone.Lip };
        var card = Add(
            new Card
            {
                Anchor = Anchor.Top,
                Rounding = 52,
                Lip = 12,
                Padding = new(34, 26, 34, 40),
            }
        );
        // Two rewards make two columns, five make rows of three and two.
        var items = new Grid { Columns = Math.Min(rewards.Count, MostInRow), Spacing = 40 };
        foreach (var reward in rewards)
            items.Add(new RewardItem(reward, ItemSize));
        card.Add(items);
        // Read once the items are in; the extra 30 leave room below the card for the tail's tip.
        Size = card.Size + new System.Numerics.Vector2(0, 30);
    }
}
