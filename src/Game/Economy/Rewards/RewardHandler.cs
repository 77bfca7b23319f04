namespace TessaSort.Economy;

/// <summary>
/// Gives rewards their effect. Whoever keeps a thing of the player's says here what happens when he gets more of it, and lets nobody else add
/// to it.
/// </summary>
public sealed class RewardHandler
{
    // Of boosters, which count for nothing in such numbers.
    const int MostBoosters = 40;

    readonly Dictionary<string, Action<int>> _effects = [];
    readonly Dictionary<string, Func<int>> _counts = [];

    /// <param name="count">How many the player has, where they can be counted.</param>
    public void Add(IAPRewardType type, Action<int> effect, Func<int>? count = null)
    {
        _effects.Add(type.Name, effect);
        if (count is not null)
            _counts.Add(type.Name, count);
    }

    /// <summary>How many of it the player has now.</summary>
    public int CountOf(IAPRewardType type) => _counts.TryGetValue(type.Name, out var count) ? count() : 0;

    public bool Takes(IAPRewardType type) => _effects.ContainsKey(type.Name);

    /// <summary>All coins come at once. An effect that fails keeps none of the others back.</summary>
    internal void GiveRewards(IEnumerable<IAPReward> rewards)
    {
        // A document may say anything, but takes nothing away.
        var gains = rewards.Where(reward => reward.Amount >= 0 && Takes(reward.RewardType)).ToLookup(reward => reward.RewardType.IsCoins);
        foreach (var reward in gains[false].Concat(gains[true].SumByType()))
            _effects[reward.RewardType.Name].Tell(AmountOf(reward));
    }

    static int AmountOf(IAPReward reward) =>
        reward.RewardType is { IsBooster: true, IsTimeBasedReward: false } ? Math.Min(reward.Amount, MostBoosters) : reward.Amount;
}
