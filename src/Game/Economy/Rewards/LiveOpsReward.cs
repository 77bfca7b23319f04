namespace TessaSort.Economy;

/// <summary>Rewards of a document, in the order in which they are given and shown.</summary>
public sealed class LiveOpsReward
{
    public List<LiveOpsRewardItem> RewardsList = [];
}
