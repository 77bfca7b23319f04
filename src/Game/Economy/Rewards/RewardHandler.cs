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
    readonly Dictionary<string, Func<bool>> _doors = [];
    readonly Dictionary<string, DBInt> _purses = [];

    /// <param name="effect">
    /// Keeps the gain before it does anything else. If it fails before that, the player gets the reward later; what fails afterwards takes nothing
    /// from him, and he does not get it twice.
    /// </param>
    /// <param name="count">How many the player has, where they can be counted.</param>
    /// <param name="isOpen">Whether it is taken now. What belongs to an event is not while that rests.</param>
    /// <param name="purse">Where it lies. What two devices have both given is taken out of it once; the rest, as cards, stays.</param>
    public void Add(IAPRewardType type, Action<int> effect, Func<int>? count = null, Func<bool>? isOpen = null, DBInt? purse = null)
    {
        _effects.Add(type.Name, effect);
        if (purse is not null)
            _purses.Add(type.Name, purse);
        if (isOpen is not null)
            _doors.Add(type.Name, isOpen);
        if (count is not null)
            _counts.Add(type.Name, count);
    }

    /// <summary>How many of it the player has now.</summary>
    public int CountOf(IAPRewardType type) => _counts.TryGetValue(type.Name, out var count) ? count() : 0;

    public bool Takes(IAPRewardType type) =>
        _effects.ContainsKey(type.Name) && (!_doors.TryGetValue(type.Name, out var isOpen) || isOpen());

    /// <summary>All coins come at once. An effect that fails keeps none of the others back.</summary>
    /// <returns>False when the player has nothing of it, and still has to get it.</returns>
    internal bool GiveRewards(IEnumerable<IAPReward> rewards)
    {
        // A document may say anything, but takes nothing away.
        List<IAPReward> meant = [.. rewards.Where(static reward => reward.Amount >= 0)];
        // What was given just before may have changed what can be taken.
        var gains = meant.Where(reward => Takes(reward.RewardType)).ToLookup(reward => reward.RewardType.IsCoins);
        List<IAPReward> all = [.. gains[false], .. gains[true].SumByType()];
        return all.Count(Give) > 0 || meant.Count == 0;
    }

    internal void TakeBack(IAPReward reward)
    {
        if (_purses.TryGetValue(reward.RewardType.Name, out var purse))
            purse.SetValue(Math.Max(0, purse - AmountOf(reward)));
    }

    bool Give(IAPReward reward)
    {
        int before = DBManager.Changes;
        bool isOver = false;
        _effects[reward.RewardType.Name]
            .Tell(effect =>
            {
                effect(AmountOf(reward));
                isOver = true;
            });
        return isOver || DBManager.Changes > before;
    }

    static int AmountOf(IAPReward reward) =>
        reward.RewardType is { IsBooster: true, IsTimeBasedReward: false } ? Math.Min(reward.Amount, MostBoosters) : reward.Amount;
}
