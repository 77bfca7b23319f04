using TessaSort.App;
using TessaSort.Economy;

namespace TessaSort.Social;

/// <summary>Says which leagues there are, and from which level on.</summary>
public sealed class LeaguesConfig() : FirebaseJsonRemoteConfig<LeaguesData>(new("LeaguesConfig", DBCollection.RemoteConfig))
{
    /// <summary>A game without a league has none.</summary>
    public bool IsEnabled => Data is { IsEnabled: true, LeaguesInfos.Count: > 0 };

    public static IAPReward GetIAPReward(LeaguesRewardItem item) => new(item.Amount, TypeOf(item.Type));

    static IAPRewardType TypeOf(LeagueRewardType type) =>
        type switch
        {
            LeagueRewardType.Coin => RewardTypes.Coins,
            LeagueRewardType.Replace => RewardTypes.Replace,
            LeagueRewardType.Shuffle => RewardTypes.Shuffle,
            LeagueRewardType.Hammer => RewardTypes.Hammer,
            LeagueRewardType.CardPack2 => RewardTypes.TwoCardsPack,
            LeagueRewardType.CardPack3 => RewardTypes.ThreeCardsPack,
            LeagueRewardType.CardPack4 => RewardTypes.FourCardsPack,
            LeagueRewardType.CardPack6 => RewardTypes.SixCardsPack,
            LeagueRewardType.CardPackUnique => RewardTypes.UniqueSixCardsPack,
            LeagueRewardType.CardPackMystery6 => RewardTypes.MysterySixCardsPack,
            LeagueRewardType.TimedHammer => RewardTypes.TimedHammer,
            LeagueRewardType.TimedShuffle => RewardTypes.TimedShuffle,
            LeagueRewardType.TimedReplace => RewardTypes.TimedReplace,
            // Also what only newer versions know.
            _ => RewardTypes.InfiniteLives,
        };
}
