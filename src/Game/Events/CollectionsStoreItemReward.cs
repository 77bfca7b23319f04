using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>What a stage brings instead as long as there are cards for the player.</summary>
public sealed class CollectionsStoreItemReward
{
    /// <summary>The stage, from 0.</summary>
    public int Index;

    public List<LiveOpsRewardItem> Rewards = [];
}
