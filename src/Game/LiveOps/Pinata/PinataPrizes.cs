/*
 * Builds a bubble of rewards: a small tilted card as its tip, and a wide card with the row of
 * items, which pop up together once started. Only the wide card moves aside to stay on the screen;
 * the tip keeps pointing at its place.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;
using TessaSort.Engine.Tweens;

namespace TessaSort.LiveOps;

/// <summary>Says over a piñata's place on the bar all that is in it.</summary>
sealed class PinataPrizes : Widget
{
    const float ItemSize = 150;
    const float Gap = 30;
    const int Most = 6;

    // It stays on the screen.
    const float MostX = 590;

    public PinataPrizes(IReadOnlyList<IAPReward> rewards, float x)
    {
        rewards = [.. rewards.Take(Most)];
        // Six items make 6 * 180 + 50 = 1130, and half of that, 565, is still below MostX. Seven
        // would make 1310, and Math.Clamp below throws when its lower bound is above its upper
        // one, so Most and the sizes depend on each other.
        float width = rewards.Count * (ItemSize + Gap) + Gap + 20;
        (Anchor, Pivot, Offset) = (Anchor.Top, new(0.5f, 0), new(0, 26));
        IsTouchable = false;
        Add(
            new Card
            {
                Anchor = Anchor.Bottom,
                Pivot = new(0.5f),
                Offset = new(0, 10),
                Angles = new(0, 0, 45),
                Size = new(60),
                Rounding = 12,
                Lip = 0,
            }
        );
        var row = new Row { Spacing = Gap };
        foreach (var reward in rewards)
            row.Add(new RewardItem(reward, ItemSize));
        // With six items the card's middle may be at most 25 from the screen's: for x = 300 it
        // moves by -275.
        Add(
            new Card
            {
                Anchor = Anchor.Bottom,
                Offset = new(Math.Clamp(x, width / 2 - MostX, MostX - width / 2) - x, 0),
                Size = new(width, 240),
                Rounding = 56,
                Lip = 12,
                Children = [row],
            }
        );
        row.Offset = new(0, 26);
    }

    protected override void Started()
    {
        Scale = default;
        this.ScaleTo(1, 0.2f).Eased(Ease.OutBack);
    }
}
