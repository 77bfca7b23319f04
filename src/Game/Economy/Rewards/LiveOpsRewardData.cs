using static TessaSort.Economy.LiveOpsRewardType;

namespace TessaSort.Economy;

/// <summary>Finds what players are given for the rewards of documents.</summary>
public static class LiveOpsRewardData
{
    public static List<IAPReward> GetRewardList(LiveOpsReward reward) => [.. reward.RewardsList.Select(GetIAPReward).OfType<IAPReward>()];

    /// <returns>Nothing for what this game does not have.</returns>
    public static IAPReward? GetIAPReward(LiveOpsRewardItem item) => TypeOf(item.Type) is { } type ? new(item.Amount, type) : null;

    static IAPRewardType? TypeOf(LiveOpsRewardType type) =>
        type switch
        {
            LiveOpsRewardType.Coin => RewardTypes.Coins,
            Replace => RewardTypes.Replace,
            Shuffle => RewardTypes.Shuffle,
            Hammer => RewardTypes.Hammer,
            Lives => RewardTypes.Lives,
            FourCardsPack => RewardTypes.FourCardsPack,
            SixCardsPack => RewardTypes.SixCardsPack,
            ThreeCardsPack => RewardTypes.ThreeCardsPack,
            TwoCardsPack => RewardTypes.TwoCardsPack,
            UniqueSixCardsPack => RewardTypes.UniqueSixCardsPack,
            MysterySixCardsPack => RewardTypes.MysterySixCardsPack,
            TimedHammer => RewardTypes.TimedHammer,
            TimedShuffle => RewardTypes.TimedShuffle,
            TimedReplace => RewardTypes.TimedReplace,
            PlayOn or FiveCardsPack => null,
            // Also what only newer versions know.
            _ => RewardTypes.InfiniteLives,
        };
}
