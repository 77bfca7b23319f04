using TessaSort.Economy;

namespace TessaSort.Daily;

/// <summary>What the daily gifts may bring. Each has the name of its <see cref="IAPRewardType"/>; documents hold either name or number.</summary>
public enum DailyRewardType
{
    Coins = 0,
    InfiniteLives = 1,
    IAPRewardType_TwoCardsPack = 2,
    IAPRewardType_ThreeCardsPack = 3,
    IAPRewardType_FourCardsPack = 4,
    IAPRewardType_SixCardsPack = 5,
    IAPRewardType_UniqueSixCardsPack = 6,
    IAPRewardType_MysterySixCardsPack = 7,
    TimedHammer = 8,
    TimedShuffle = 9,
    TimedReplace = 10,
}
