using TessaSort.Economy;

namespace TessaSort.Events;

/// <summary>What a place or a checkpoint brings.</summary>
public sealed class ArcheryEventReward
{
    /// <summary>The place, or the points that the checkpoint needs.</summary>
    public int Key;
    public List<RewardData> Rewards = [];
}
