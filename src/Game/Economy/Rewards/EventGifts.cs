namespace TessaSort.Economy;

/// <summary>What the gift of an event brings.</summary>
public static class EventGifts
{
    const int CoinsPerCard = 10;

    /// <summary>As the player gets it now, and so as he is shown it before.</summary>
    public static IReadOnlyList<IAPReward> GetGift(this IRewardManager rewards, IReadOnlyList<IAPReward> gift, Feature feature) =>
        rewards.GetFilteredRewards(ExchangeCards(rewards, gift, feature), feature);

    /// <summary>The same as it is promised: while there are no cards for the player, he gets coins for them.</summary>
    public static IReadOnlyCollection<OwedStep> ExchangeCards(this IRewardManager rewards, IEnumerable<OwedStep> steps, Feature feature) =>
        [.. steps.Select(step => step with { Rewards = ExchangeCards(rewards, step.Rewards, feature) })];

    static IReadOnlyList<IAPReward> ExchangeCards(IRewardManager rewards, IReadOnlyList<IAPReward> gift, Feature feature)
    {
        return gift.Any(IsWithheld) ? gift.Select(Exchange).SumByType() : gift;

        IAPReward Exchange(IAPReward reward) =>
            IsWithheld(reward) ? new(reward.Amount * reward.RewardType.Cards * CoinsPerCard, RewardTypes.Coins) : reward;

        bool IsWithheld(IAPReward reward) => reward.RewardType.IsCardPack && !rewards.CanGive(reward, feature);
    }
}
