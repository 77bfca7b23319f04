/*
 * Names the kinds of reward a league can pay; values are numbered from 0 by position, so the order
 * matters wherever a number is read.
 */
using System.Text.Json.Serialization;
using TessaSort.Economy;

namespace TessaSort.Social;

/// <summary>What a promotion may bring, by its number or its name.</summary>
[JsonConverter(typeof(RewardName<LeagueRewardType>))]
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
    Lives,
    WalletLives,
    PlayOn,
    Vacuum,
    RemoveAds,
    NoAdsBooster,
    GoldPass,
    UltimateGoldPass,
    SupremeGoldPass,
    DiceRoll,
    Donuts,
    CardFlips,
    /// <summary>
    /// Has number 26. Moved up beside CardPack4, it would shift every number after that.
    /// </summary>
    CardPack5,
}
