using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Daily;

/// <summary>
/// What gifts there are for the player now: free coins, once a day as a rule, and a chain of gifts for films, of which each one unlocks the
/// next. What he takes is promised in the frame in which it is taken.
/// </summary>
public sealed class DailyRewardData(DBInt gameLevel, IRewardManager rewards)
{
    const string Placement = "daily_rewards";

    // With the one that brings cards.
    const int LongestChain = 5;

    public DailyRewardsRemoteConfig RemoteConfig { get; } = new();

    public GiftTimer FreeReward { get; } = new("FreeRewardRefreshTime");

    /// <summary>How many free gifts of the list the player has had.</summary>
    public DBInt FreeRewardCurrentIndex { get; } =
        new("FreeRewardCurrentIndex", DBCollection.UserState) { Join = Join.Greatest, Least = 0 };

    public GiftTimer RvRewards { get; } = new("RvRewardRefreshTime");

    /// <summary>How many gifts of the chain he has had.</summary>
    public DBInt RvRewardCurrentIndex { get; } = new("RvRewardCurrentIndex", DBCollection.UserState) { Join = Join.Greatest, Least = 0 };

    public DBBool DailyRewardFirstRewardCollected { get; } =
        new("DailyRewardFirstRewardCollected", DBCollection.UserState) { Join = Join.Record };

    public DailyRewardConfig Config => RemoteConfig.Data;

    public bool CanShowAsLocked => gameLevel < Config.UnlockLevel;

    /// <summary>There may be none, if that is what comes from afar.</summary>
    public IReadOnlyList<DailyRewardInfo> FreeRewards
    {
        get
        {
            var all = Config.FreeRewards.FindAll(info => info.Count > 0);
            return all.Count == 0 && Config.FreeReward is { Count: > 0 } only ? [only] : all;
        }
    }

    public bool HasCoinReward => FreeRewards.Count > 0 && FreeReward.GetRemainingTime() < 0;

    public int AvailableRvRewardsCount => Math.Max(0, GetRvRewards().Count - RvRewardCurrentIndex);

    /// <summary>The chain as it is for this player. What nobody can give him is not in it.</summary>
    public IReadOnlyList<IAPReward> GetRvRewards()
    {
        bool hasPacks = rewards.CanGiveCardPacks(Feature.DailyReward);
        DailyRewardInfo?[] chain =
        [
            Config.RVReward1,
            Config.RVReward2,
            Config.RVReward3,
            Config.RVReward4,
            hasPacks ? Config.RVReward5 : null,
        ];
        return
        [
            .. chain
                .OfType<DailyRewardInfo>()
                .SelectMany(info => rewards.GetIAPRewards([new(info.Count, $"{info.Type}")], Feature.DailyReward).Take(1))
                .Where(reward => reward.Amount > 0 && rewards.CanGive(reward, Feature.DailyReward)),
        ];
    }

    /// <summary>Takes the free gift.</summary>
    /// <returns>It is the player's, and yet to be shown; null when there is none now.</returns>
    public RewardOptions? ClaimFreeReward()
    {
        if (!HasCoinReward)
            return null;
        var all = FreeRewards;
        int index = FreeRewardCurrentIndex < all.Count ? FreeRewardCurrentIndex : 0;
        var gift = new RewardOptions(Feature.DailyReward, new IAPReward(all[index].Count, RewardTypes.Coins))
        {
            Placement = Placement,
            AnimationType = RewardAnimationType.Economy,
        }.For(ServerTime.Now.Date.ToEpoch(), index);
        rewards.AddPendingRewards(gift);
        FreeRewardCurrentIndex.SetValue(index + 1);
        FreeReward.Begin(all[index].CooldownTime);
        DailyRewardFirstRewardCollected.SetValue(true);
        WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.DailyReward, WeeklyQuestMissionSubType.ClaimFree, 1);
        return gift;
    }

    /// <summary>What the film at a place of the chain brings.</summary>
    public static RewardOptions RvReward(int index, IAPReward reward) =>
        new(Feature.DailyReward, reward) { Placement = $"{Placement}_rv_{index + 1}", AnimationType = RewardAnimationType.Economy };

    /// <summary>The player has earned a gift of the chain with its film.</summary>
    public void RvRewardClaimed(int index)
    {
        // The chain has begun anew while he watched.
        if (index != RvRewardCurrentIndex)
            return;
        if (index == 0)
            RvRewards.Begin(Math.Max(1, Config.RvRewardsResetTime));
        DailyRewardFirstRewardCollected.SetValue(true);
        RvRewardCurrentIndex.ApplyChange(1);
        if (RvRewardCurrentIndex >= LongestChain)
            WeeklyQuestEvents.UpdateMission(WeeklyQuestMissionType.DailyReward, WeeklyQuestMissionSubType.ClaimAllDailyRewards, 1);
    }

    /// <summary>Begins the chain anew if it is time.</summary>
    public void RestartRvRewards()
    {
        if (RvRewardCurrentIndex > 0 && RvRewards.GetRemainingTime() < 0)
            RvRewardCurrentIndex.SetValue(0);
    }
}
