namespace TessaSort.Social;

/// <summary>What a promotion brings.</summary>
public sealed class LeaguesReward
{
    public List<LeaguesRewardItem> RewardsList = [];
}
