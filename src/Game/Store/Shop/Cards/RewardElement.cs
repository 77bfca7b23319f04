/*
 * Draws one reward as a square card on which picture, corners, lip and text are shares of the
 * given side, so that one number scales the whole.
 */
using TessaSort.Economy;
using TessaSort.Engine.Interface;

namespace TessaSort.Store;

/// <summary>One of several things that come together.</summary>
sealed class RewardElement : Card
{
    public RewardElement(IAPReward reward, float size)
    {
        Size = new(size);
        Rounding = 0.27f * size;
        Lip = 0.053f * size;
        Shadow = 0;
        Add(
            new Widget
            {
                Size = new(0.74f * size),
                Offset = new(0, 0.04f * size),
                Picture = reward.RewardType.Icon,
            }
        );
        // The text is 0.32 of the side but at least 36: a side of 100 gives 36 and not 32, and
        // from 112.5 on it grows.
        Add(
            new Label
            {
                // Coins come in numbers as wide as the whole card.
                Anchor = reward.RewardType.IsCoins ? Anchor.Bottom : Anchor.BottomRight,
                Offset = new(reward.RewardType.IsCoins ? 0 : -0.06f * size, -0.03f * size),
                Text = CardRewards.TextOf(reward),
                Style = Palette.Current.Violet.Text(MathF.Max(36, 0.32f * size)),
                MostWidth = 1.1f * size,
                Wraps = false,
            }
        );
    }
}
