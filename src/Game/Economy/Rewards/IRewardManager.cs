using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>
/// The one way in which players get anything. What is earned now and shown at once is given with <see cref="GiveReward"/>. What waits for a
/// screen or a tap is promised in the frame in which it is earned, together with the feature's own new state: both are kept, or neither.
/// Screens only show; paying a promise removes it, and one that was paid already is not paid again. What is never paid, because the game was
/// closed, the next main menu pays; so it does what failed, and what a filter holds back or nobody takes yet, once that has changed. A feature
/// that hands over its rewards itself, on some later day, keeps in its own record that it owes them, and promises them when the player takes
/// them.
/// </summary>
public interface IRewardManager
{
    void GiveReward(RewardOptions options);

    /// <summary>The same, over when everything has been shown.</summary>
    IEnumerator<Wait> GiveRewardRoutine(RewardOptions options);

    /// <summary>Promises something.</summary>
    void AddPendingRewards(RewardOptions options);

    /// <summary>Something that was promised with the same feature and rewards has not been paid, and could be now.</summary>
    bool IsOwed(RewardOptions promise);

    /// <summary>How many of a thing the player was promised and does not have yet, whatever for.</summary>
    long CountOwed(IAPRewardType type);

    /// <summary>The player has had a step of a run, on whatever device. By a wrong clock he may come to it again.</summary>
    bool HasGiven(Feature feature, int run, string step);

    /// <summary>Pays what was promised with the same feature and rewards, and shows it. What is not owed any more has been paid and shown elsewhere.</summary>
    IEnumerator<Wait> PayRoutine(RewardOptions options);

    /// <summary>The same without waiting for it.</summary>
    void Pay(RewardOptions options);

    /// <summary>
    /// An event says what a run owes that is over. So the player gets what he has won on one device when another had begun the next run already:
    /// in the frame in which the two meet, and without what he has been given for that run elsewhere.
    /// </summary>
    /// <param name="record">Keeps the last run.</param>
    /// <param name="settle">Brings a run to its end, and says what the player has won and not taken; null while that is not known.</param>
    void AddRuns<TRun>(DBString record, Feature feature, Func<TRun, IEnumerable<OwedStep>?> settle)
        where TRun : EventRun, new();

    /// <summary>Pays what runs owe that were left like that.</summary>
    void PayEarlierRuns();

    /// <summary>Pays every promise that is left, and shows all together.</summary>
    IEnumerator<Wait> GivePendingRewards();

    /// <summary>The same before another player comes, and without a word. What cannot be given now goes with him to his other devices.</summary>
    void PayBeforeLeaving();

    /// <summary>The player would have it at once. Other promises wait.</summary>
    bool CanGive(IAPReward reward, Feature feature);

    /// <summary>There are cards for the player, and the feature may give them.</summary>
    bool CanGiveCardPacks(Feature feature);

    void AddRewardFilter(IRewardFilter filter);

    /// <summary>What a feature may give of a list.</summary>
    IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature);

    /// <summary>The same for rewards from a document. What nobody knows is left out.</summary>
    IReadOnlyList<IAPReward> GetIAPRewards(IReadOnlyList<RewardData> rewards, Feature feature);
}
