namespace TessaSort.Economy;

/// <summary>One reward of a document.</summary>
public readonly record struct LiveOpsRewardItem(LiveOpsRewardType Type, int Amount)
{
    /// <summary>The pack of five does not count as one.</summary>
    public bool IsCardPack =>
        Type
            is LiveOpsRewardType.TwoCardsPack
                or LiveOpsRewardType.ThreeCardsPack
                or LiveOpsRewardType.FourCardsPack
                or LiveOpsRewardType.SixCardsPack
                or LiveOpsRewardType.UniqueSixCardsPack
                or LiveOpsRewardType.MysterySixCardsPack;
}
