namespace TessaSort.Economy;

/// <summary>Rewards of a document, in the order in which they are given and shown.</summary>
public sealed class LiveOpsReward
{
    public List<LiveOpsRewardItem> RewardsList = [];

    /// <summary>For an entry that should have had some.</summary>
    public void SetFallbackValue() => RewardsList = [new(LiveOpsRewardType.Coin, 5), new(LiveOpsRewardType.InfiniteLives, 300)];
}
