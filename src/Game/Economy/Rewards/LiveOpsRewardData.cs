namespace TessaSort.Economy;

/// <summary>Finds what players are given for the rewards of documents and letters, and the other way round. What nobody knows is left out.</summary>
public static class LiveOpsRewardData
{
    public static List<IAPReward> GetRewardList(LiveOpsReward reward) => GetRewardList(reward.RewardsList);

    public static List<IAPReward> GetRewardList(IEnumerable<LiveOpsRewardItem> items) =>
        [.. items.Select(GetIAPReward).OfType<IAPReward>()];

    public static IAPReward? GetIAPReward(LiveOpsRewardItem item) => GetIAPReward($"{item.Type}", item.Amount);

    public static IAPReward? GetIAPReward(string name, int amount) => RewardTypes.Find(name) is { } type ? new(amount, type) : null;

    public static LiveOpsRewardItem GetLiveOpsRewardItemFromIAPReward(IAPReward reward) =>
        new(RewardName<LiveOpsRewardType>.Of(reward.RewardType), reward.Amount);
}
