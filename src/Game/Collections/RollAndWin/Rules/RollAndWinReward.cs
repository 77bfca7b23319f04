using TessaSort.Economy;

namespace TessaSort.Collections;

/// <summary>What a roll has won: a reward, a card, or both with the last card.</summary>
public sealed class RollAndWinReward
{
    public RewardData RewardItem;
    public bool IsCard;
}
