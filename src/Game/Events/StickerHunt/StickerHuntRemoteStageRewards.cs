using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>What a stage brings.</summary>
public sealed class StickerHuntRemoteStageRewards
{
    public List<LiveOpsRewardItem> RewardsForStage = [];
}
