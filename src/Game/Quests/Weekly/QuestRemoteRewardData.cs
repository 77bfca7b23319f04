namespace TessaSort.Quests;

/// <summary>The chests of a week.</summary>
public sealed class QuestRemoteRewardData
{
    public List<WeeklyQuestReward> RewardsList = [];

    /// <summary>What is in them for players who can have cards. Where there are fewer, the last one is for all others, too.</summary>
    public List<WeeklyQuestReward> CollectionRewardsList = [];

    /// <summary>Every chest has something in it, and a number of stars of its own that can be reached and is not reached from the beginning.</summary>
    public bool IsUsable =>
        RewardsList.DistinctBy(static chest => chest.RewardAtStarsCount).Count() == RewardsList.Count
        && RewardsList.Count > 0
        && RewardsList.TrueForAll(static chest => chest.RewardAtStarsCount is > 0 and <= 100)
        && RewardsList.Concat(CollectionRewardsList).All(static chest => chest.Reward.Count > 0);

    /// <summary>The chests as they are now, the one for the fewest stars first.</summary>
    public IReadOnlyList<WeeklyQuestReward> GetRewardsList(bool isCollectionAvailable) =>
        [
            .. RewardsList
                .Select(
                    (chest, i) =>
                        new WeeklyQuestReward
                        {
                            RewardAtStarsCount = chest.RewardAtStarsCount,
                            Reward =
                                isCollectionAvailable && CollectionRewardsList.Count > 0
                                    ? CollectionRewardsList[Math.Min(i, CollectionRewardsList.Count - 1)].Reward
                                    : chest.Reward,
                        }
                )
                .OrderBy(static chest => chest.RewardAtStarsCount),
        ];
}
