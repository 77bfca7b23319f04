namespace TessaSort.Social;

/// <summary>What a promotion may bring, by its number or its name.</summary>
public enum LeagueRewardType
{
    Coin,
    Replace,
    Shuffle,
    Hammer,
    InfiniteLives,
    CardPack2,
    CardPack3,
    CardPack4,
    CardPack6,
    CardPackUnique,
    CardPackMystery6,
    TimedHammer,
    TimedShuffle,
    TimedReplace,
}
