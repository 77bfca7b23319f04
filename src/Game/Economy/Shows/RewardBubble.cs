/*
 * Fills a bubble with a grid of rewards, one column for each up to mostInRow, which must be at
 * least 1 or Math.Clamp throws; an empty list still gets one column.
 */
using TessaSort.Engine.Interface;

namespace TessaSort.Economy;

/// <summary>Says what is in a chest, or in several.</summary>
public sealed class RewardBubble(IReadOnlyList<IAPReward> rewards, int mostInRow = 3, float tail = 0.5f, bool isBelow = false)
    : Bubble(
        new Grid
        {
            Columns = Math.Clamp(rewards.Count, 1, mostInRow),
            Spacing = 40,
            Children = [.. rewards.Select(static reward => new RewardItem(reward, ItemSize))],
        },
        tail,
        isBelow
    )
{
    const float ItemSize = 130;
}
