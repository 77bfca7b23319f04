using TessaSort.Economy;
using TessaSort.LiveOps;

namespace TessaSort.Events;

/// <summary>The document of an event with tokens: its stages, and what they bring.</summary>
public abstract class TokenEventRules : GameEventRemoteData
{
    /// <inheritdoc cref="CollectionsStoreItemReward"/>
    public List<CollectionsStoreItemReward> CollectionRewards = [];

    public abstract int StagesCount { get; }

    /// <summary>What a stage brings, from 0, if it says so.</summary>
    public abstract List<LiveOpsRewardItem>? RewardsOf(int stage);
}
