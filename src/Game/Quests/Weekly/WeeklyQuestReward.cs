using TessaSort.Economy;

namespace TessaSort.Quests;

/// <summary>A chest of the week.</summary>
public sealed class WeeklyQuestReward
{
    /// <summary>How many of the week's stars open it, in percent. No other chest of the week has the same.</summary>
    public int RewardAtStarsCount;

    public List<LiveOpsRewardItem> Reward = [];
}
