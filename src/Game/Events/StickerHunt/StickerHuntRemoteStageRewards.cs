using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>What a stage brings.</summary>
public sealed class StickerHuntRemoteStageRewards
{
    /// <summary>Its stage, in <see cref="StickerHuntRemoteData.CollectionRewards"/>.</summary>
    public int Index;

    public List<LiveOpsRewardItem> RewardsForStage = [];
}
