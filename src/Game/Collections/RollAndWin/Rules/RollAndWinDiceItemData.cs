using TessaSort.Economy;

namespace TessaSort.Collections;

/// <summary>A face of the dice.</summary>
public sealed class RollAndWinDiceItemData
{
    public int Index;

    /// <summary>What three of them bring; nothing on the card's face.</summary>
    public RewardData RewardItem;
    public bool IsCard;
}
