using System.Text.Json.Serialization;
using TessaSort.Economy;

namespace TessaSort.Daily;

/// <summary>What the daily gifts may bring. Each has the name of its <see cref="IAPRewardType"/>; documents hold either name or number.</summary>
[JsonConverter(typeof(RewardName<DailyRewardType>))]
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
    Hammer = 11,
    Replace = 12,
    Shuffle = 13,
    Vacuum = 14,
    Lives = 15,
    WalletLives = 16,
    PlayOn = 17,
    RemoveAds = 18,
    NoAdsBooster = 19,
    GoldPass = 20,
    UltimateGoldPass = 21,
    SupremeGoldPass = 22,
    DiceRoll = 23,
    Donuts = 24,
    CardFlips = 25,
    IAPRewardType_FiveCardsPack = 26,
}
