using System.Text.Json.Serialization;

namespace TessaSort.Economy;

/// <summary>What documents of events and the like may give, by its number or its name. Records keep the numbers.</summary>
[JsonConverter(typeof(RewardName<LiveOpsRewardType>))]
public enum LiveOpsRewardType
{
    Coin = 0,
    Replace = 1,
    Shuffle = 2,
    Hammer = 3,
    InfiniteLives = 4,
    Lives = 5,
    PlayOn = 6,
    FourCardsPack = 7,
    SixCardsPack = 8,
    ThreeCardsPack = 9,
    TwoCardsPack = 10,
    UniqueSixCardsPack = 11,
    FiveCardsPack = 12,
    MysterySixCardsPack = 13,
    TimedHammer = 14,
    TimedShuffle = 15,
    TimedReplace = 16,
    Vacuum = 17,
    WalletLives = 18,
    RemoveAds = 19,
    NoAdsBooster = 20,
    GoldPass = 21,
    UltimateGoldPass = 22,
    SupremeGoldPass = 23,
    DiceRoll = 24,
    Donuts = 25,
    CardFlips = 26,
}
