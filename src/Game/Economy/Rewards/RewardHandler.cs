using TessaSort.Engine.Nodes;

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

    public void Add(IAPRewardType type, Action<int> effect) => _effects.Add(type.Name, effect);

    /// <summary>All coins come at once, with the last of them. An effect that fails keeps none of the others back.</summary>
    internal void GiveRewards(IReadOnlyList<IAPReward> rewards)
    {
        int coins = rewards.Where(reward => reward.RewardType.IsCoins).Sum(reward => reward.Amount);
        var lastCoins = rewards.LastOrDefault(reward => reward.RewardType.IsCoins);
        foreach (var reward in rewards)
            if (!reward.RewardType.IsCoins)
                Give(reward.RewardType, AmountOf(reward));
            else if (ReferenceEquals(reward, lastCoins))
                Give(reward.RewardType, coins);
    }

    static int AmountOf(IAPReward reward) =>
        reward.RewardType is { IsBooster: true, IsTimeBasedReward: false } ? Math.Min(reward.Amount, MostBoosters) : reward.Amount;

    void Give(IAPRewardType type, int amount)
    {
        // A document may say anything, but takes nothing away.
        if (amount < 0)
            return;
        if (_effects.TryGetValue(type.Name, out var effect))
            effect.Tell(amount);
        else if (!type.IsCardPack)
            Log.Error("RM", $"Nobody takes {type.Name}; {amount} of it are lost.");
    }
}
