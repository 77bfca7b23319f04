using TessaSort.App;

namespace TessaSort.Economy;

/// <summary>So much of something. A value: whoever caps, sums or exchanges it makes another one.</summary>
public sealed record IAPReward(int Amount, IAPRewardType RewardType, float ExtraPercentage = 0)
{
    const int Minute = 60;
    const int Hour = 60 * Minute;
    const int Day = 24 * Hour;

    /// <summary>As in "X5", "30M" or "1H 15M".</summary>
    public string GetRewardAmountText() =>
        this switch
        {
            { RewardType.IsTimeBasedReward: false } => $"X{Amount}",
            // What is more than whole days is told in hours, and what is more than whole hours in both units, so that nobody seems to get
            // less.
            { Amount: > Day } when Amount % Day >= Hour => $"{Amount / Hour}H",
            { Amount: > Hour and < Day } when Amount % Hour >= Minute => CustomUtilities.TimeFromSecondsDoubleLetter(Amount),
            _ => CustomUtilities.TimeFromSecondsSingleLetter(Amount),
        };
}
