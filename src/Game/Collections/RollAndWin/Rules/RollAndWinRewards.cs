using TessaSort.Economy;

namespace TessaSort.Collections;

public sealed class RollAndWinRewards
{
    /// <summary>Five of them are on the dice of a round.</summary>
    public List<RewardData> RewardsToChooseFrom = [];
    public RewardData ZeroSameReward;
    public RewardData TwoSameReward;

    /// <summary>For the last card of a round.</summary>
    public RewardData FinalReward;
}
