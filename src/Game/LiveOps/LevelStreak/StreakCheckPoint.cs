using TessaSort.Economy;

namespace TessaSort.LiveOps;

/// <summary>A chest on the way up.</summary>
public sealed class StreakCheckPoint
{
    /// <summary>How many levels have to be won for it since the one before.</summary>
    public int Count;

    public LiveOpsRewardItem[] Rewards = [];
}
