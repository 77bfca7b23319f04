namespace TessaSort.Economy;

/// <summary>Whatever a document says, nobody sees more boosters than he would get: such numbers count for nothing.</summary>
sealed class BoosterLimit : IRewardFilter
{
    const int MostBoosters = 40;

    public IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature) =>
        [
            .. rewards.Select(reward =>
                reward.RewardType is { IsBooster: true, IsTimeBasedReward: false }
                    ? reward with
                    {
                        Amount = Math.Min(reward.Amount, MostBoosters),
                    }
                    : reward
            ),
        ];
}
