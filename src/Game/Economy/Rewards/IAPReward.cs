using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>So much of something. A value: whoever caps, sums or exchanges it makes another one.</summary>
public sealed record IAPReward(int Amount, IAPRewardType RewardType, float ExtraPercentage = 0)
{
    // Of boosters, which count for nothing in such numbers.
    const int MostBoosters = 40;

    /// <summary>So much of it the player really gets, whatever a document says.</summary>
    public IAPReward Capped =>
        RewardType is { IsBooster: true, IsTimeBasedReward: false } && Amount > MostBoosters ? this with { Amount = MostBoosters } : this;

    /// <summary>As in "X5" or "30M".</summary>
    public string GetRewardAmountText() =>
        RewardType.IsTimeBasedReward ? CustomUtilities.TimeFromSecondsSingleLetter(Amount) : $"X{Amount}";
}
