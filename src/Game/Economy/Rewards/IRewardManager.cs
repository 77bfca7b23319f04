using TessaSort.Engine.Routines;

namespace TessaSort.Economy;

/// <summary>
/// The one way in which players get anything. A feature promises a reward in the frame in which it is earned, together with its own new
/// state; both are kept, or neither. Screens afterwards only show. Giving it pays the promise, and what is never given, because the game was
/// closed, the next main menu pays.
/// </summary>
public interface IRewardManager
{
    /// <summary>Promises what will be given later, with the same feature and rewards.</summary>
    void AddPendingRewards(RewardOptions options);

    /// <summary>Something that was promised for a feature has not been given yet.</summary>
    bool IsOwed(Feature feature);

    /// <summary>Gives it now, promised or not, and shows it.</summary>
    void GiveReward(RewardOptions options);

    /// <summary>The same, over when everything has been shown.</summary>
    IEnumerator<Wait> GiveRewardRoutine(RewardOptions options);

    /// <summary>Gives whatever is still promised.</summary>
    IEnumerator<Wait> GivePendingRewards();

    void AddRewardFilter(IRewardFilter filter);

    /// <summary>What a feature may give of a list.</summary>
    IReadOnlyList<IAPReward> GetFilteredRewards(IReadOnlyList<IAPReward> rewards, Feature feature);

    /// <summary>The same for rewards from a document. What nobody knows is left out.</summary>
    IReadOnlyList<IAPReward> GetIAPRewards(IReadOnlyList<RewardData> rewards, Feature feature);
}
