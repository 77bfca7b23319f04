using static TessaSort.Economy.LiveOpsRewardType;

namespace TessaSort.Economy;

/// <summary>Finds what players are given for the rewards of documents and letters, and the other way round.</summary>
public static class LiveOpsRewardData
{
    // In the order in which a name is tried: "TimedHammer" is a hammer, too.
    static readonly (string Word, LiveOpsRewardType Type)[] Words =
    [
        ("coin", LiveOpsRewardType.Coin),
        ("timedhammer", TimedHammer),
        ("timedreplace", TimedReplace),
        ("timedshuffle", TimedShuffle),
        ("hammer", Hammer),
        ("replace", Replace),
        ("shuffle", Shuffle),
        ("infinite", InfiniteLives),
        ("live", Lives),
    ];

    public static List<IAPReward> GetRewardList(LiveOpsReward reward) => [.. reward.RewardsList.Select(GetIAPReward)];

    public static IAPReward GetIAPReward(LiveOpsRewardItem item) => new(item.Amount, TypeOf(item.Type));

    /// <summary>What a letter brings, by the word that it uses.</summary>
    /// <returns>Nothing for a word that nobody knows.</returns>
    public static IAPReward? GetIAPReward(string mailboxKey, int amount)
    {
        var type = mailboxKey switch
        {
            "Coin" => RewardTypes.Coins,
            "HammerCount" => RewardTypes.Hammer,
            "ShuffleCount" => RewardTypes.Shuffle,
            "ReplaceCount" => RewardTypes.Replace,
            "LivesInfinityEndTime" => RewardTypes.InfiniteLives,
            "RemoveAds" => RewardTypes.RemoveAds,
            "NoAdsBoosterActive" => RewardTypes.NoAdsBooster,
            "TwoCardsPackRewardType" => RewardTypes.TwoCardsPack,
            "ThreeCardsPackRewardType" => RewardTypes.ThreeCardsPack,
            "FourCardsPackRewardType" => RewardTypes.FourCardsPack,
            "SixCardsPackRewardType" => RewardTypes.SixCardsPack,
            "UniqueSixCardsPackRewardType" => RewardTypes.UniqueSixCardsPack,
            "MysterySixPackRewardType" => RewardTypes.MysterySixCardsPack,
            "DonutCrazeDonuts" => RewardTypes.Donuts,
            "StickerHuntFlipTokens" => RewardTypes.CardFlips,
            "DiceRoll" => RewardTypes.DiceRoll,
            "TimedHammer" => RewardTypes.TimedHammer,
            "TimedShuffle" => RewardTypes.TimedShuffle,
            "TimedReplace" => RewardTypes.TimedReplace,
            _ => null,
        };
        return type is null ? null : new(amount, type);
    }

    public static LiveOpsRewardType GetRewardTypeFromName(string rewardName)
    {
        foreach (var (word, type) in Words)
            if (rewardName.Contains(word, StringComparison.OrdinalIgnoreCase))
                return type;
        return Enum.GetValues<LiveOpsRewardType>().Where(type => rewardName == $"IAPRewardType_{type}").DefaultIfEmpty(PlayOn).First();
    }

    public static LiveOpsRewardItem GetLiveOpsRewardItemFromIAPReward(IAPReward reward) =>
        new(GetRewardTypeFromName(reward.RewardType.Name), reward.Amount);

    static IAPRewardType TypeOf(LiveOpsRewardType type) =>
        type switch
        {
            LiveOpsRewardType.Coin => RewardTypes.Coins,
            Replace => RewardTypes.Replace,
            Shuffle => RewardTypes.Shuffle,
            Hammer => RewardTypes.Hammer,
            Lives => RewardTypes.Lives,
            PlayOn => RewardTypes.PlayOn,
            FourCardsPack => RewardTypes.FourCardsPack,
            SixCardsPack => RewardTypes.SixCardsPack,
            ThreeCardsPack => RewardTypes.ThreeCardsPack,
            TwoCardsPack => RewardTypes.TwoCardsPack,
            UniqueSixCardsPack => RewardTypes.UniqueSixCardsPack,
            FiveCardsPack => RewardTypes.FiveCardsPack,
            MysterySixCardsPack => RewardTypes.MysterySixCardsPack,
            TimedHammer => RewardTypes.TimedHammer,
            TimedShuffle => RewardTypes.TimedShuffle,
            TimedReplace => RewardTypes.TimedReplace,
            // Also what only newer versions know.
            _ => RewardTypes.InfiniteLives,
        };
}
