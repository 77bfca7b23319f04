using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>So much of something. A value: whoever caps, sums or exchanges it makes another one.</summary>
public sealed record IAPReward(int Amount, IAPRewardType RewardType, float ExtraPercentage = 0)
{
    /// <summary>As in "X5" or "30M".</summary>
    public string GetRewardAmountText() =>
        RewardType.IsTimeBasedReward ? CustomUtilities.TimeFromSecondsSingleLetter(Amount) : $"X{Amount}";
}
