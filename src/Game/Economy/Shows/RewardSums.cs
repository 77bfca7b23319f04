namespace TessaSort.Economy;

public static class RewardSums
{
    /// <summary>One reward for each type, in the order in which the types first come.</summary>
    public static IReadOnlyList<IAPReward> SumByType(this IEnumerable<IAPReward> rewards) =>
        [
            .. rewards
                .GroupBy(reward => reward.RewardType)
                .Select(group => new IAPReward((int)Math.Min(int.MaxValue, group.Sum(reward => (long)reward.Amount)), group.Key)),
        ];
}
